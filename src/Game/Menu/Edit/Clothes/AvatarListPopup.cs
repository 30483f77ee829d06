/*
 * Remembers the slot it was opened for, lists the clothes in storage, and writes the choice to the
 * deck once the verify popup confirms it.
 */
using Vantrel.Records;

namespace Menu;

/// <summary>Picks the piece of clothing of one slot.</summary>
public class AvatarListPopup : EditListPopup<EditAvatarListData>
{
    private AvatarVerifyPopup? mVerifyPopup;
    /// <summary>
    /// Read when an entry is tapped or a choice confirmed, so callbacks registered once serve every
    /// slot.
    /// </summary>
    private int mAvatarIndex;

    public AvatarListPopup(EditStorage storage)
        : base(storage, "アバター一覧(編成)", EditLists.Avatars)
    {
        AddEntry("mcAvaterPnlRelease", () => Deck.SetAvatarData(mAvatarIndex, EditConst.BLANK_ID));
        AddCells<AvatarListPopupPanel>(
            (cell, avatar, value) => cell.SetInformation(avatar, value, Deck.AvatarList.Contains(avatar.UserAvatarId))
        );
    }

    public void OpenPopup(int slot)
    {
        mAvatarIndex = slot;
        Open(storage.avatarList);
    }

    /// <summary>
    /// Tapping the piece reopens this list for slot 0, which also moves mAvatarIndex there.
    /// </summary>
    protected override void Choose(EditAvatarListData avatar) =>
        (mVerifyPopup ??= new() { OnPanelTapped = () => OpenPopup(0) }).OpenPopup(
            avatar,
            isMain: mAvatarIndex == 0,
            () =>
            {
                storage.Edit(() => Deck.PutAvatar(mAvatarIndex, avatar.UserAvatarId));
                HidePopup();
            }
        );
}
