using Vantrel.Records;

namespace Menu;

/// <summary>Picks the piece of clothing of one slot.</summary>
public class AvatarListPopup : EditListPopup<EditAvatarListData>
{
    private AvatarVerifyPopup? mVerifyPopup;
    private int AvatarIndex;

    public AvatarListPopup(EditStorage storage)
        : base(storage, "アバター一覧(編成)", EditLists.Avatars)
    {
        AddEntry("mcAvaterPnlRelease", () => Deck.SetAvatarData(AvatarIndex, EditConst.BLANK_ID));
        AddCells<AvatarListPopupPanel>(
            (cell, avatar, value) => cell.SetInformation(avatar, value, Deck.AvatarList.Contains(avatar.UserAvatarId))
        );
    }

    public void OpenPopup(int slot)
    {
        AvatarIndex = slot;
        Open(storage.avatarList);
    }

    protected override void Choose(EditAvatarListData avatar) =>
        (mVerifyPopup ??= new()).OpenPopup(
            avatar,
            isMain: AvatarIndex == 0,
            () =>
            {
                storage.Edit(() => Deck.PutAvatar(AvatarIndex, avatar.UserAvatarId));
                HidePopup();
            }
        );
}
