/*
 * Shows the team's clothes and their effect, and leads to the popups that change them. Opening it
 * hands SetPopup to the shared storage, through which the view can be redrawn after a change.
 */
using Vantrel.Gui;

namespace Menu;

/// <summary>The eleven pieces of clothing of the team in hand, and what they add to each doll.</summary>
public class AvatarEditPopup : FrontPopupBaseWidget
{
    private readonly EditStorage mStorage;
    private readonly List<AvatarEditDollPanelWidget> mDollPanelWidgets;
    /// <summary>
    /// Index 0 is the main piece and the rest follow. This index is the slot passed to the list
    /// popup and the place in DeckAvatars, so the order must not change.
    /// </summary>
    private readonly List<AvatarEditSubPanelWidget> mSlots;
    private RecommendPopup? mRecommendPopup;

    public AvatarEditPopup(EditStorage storage)
        : base("TeamEdit.swf:mcPopupAvater")
    {
        mStorage = storage;
        var mcWin = Bind<FrameImage>("mcWin");
        mDollPanelWidgets = mcWin.LoadWidgetListByName<AvatarEditDollPanelWidget>("mcExPinoDetail", digits: 2);
        mSlots =
        [
            mcWin.Bind<AvatarEditMainPanelWidget>("mcMainAvaterPnl"),
            .. mcWin.LoadWidgetListByName<AvatarEditSubPanelWidget>("mcAvaterPnl", digits: 2),
        ];
        foreach (var (slot, panel) in mSlots.Index())
            panel.OnTap(() => storage.AvatarListPopup.OpenPopup(slot));
        mcWin.BindButton("mcCloseBtn", ClosePopup);
        mcWin.BindButton("mcRecommendBtn", () => (mRecommendPopup ??= new(storage)).OpenPopup(RecommendCategory.Avatar));
    }

    public override void OpenPopup()
    {
        mStorage.SetAvatarAction = SetPopup;
        SetPopup();
        base.OpenPopup();
    }

    private void SetPopup()
    {
        var dolls = mStorage.DeckDolls;
        var avatars = mStorage.DeckAvatars;
        foreach (var (slot, panel) in mDollPanelWidgets.Index())
        {
            // A helper has no record among the deck's dolls, so her slot is known only by
            // HELPER_ID (-1) in the saved list. Without that check she would look like an empty
            // slot.
            if (dolls[slot] is { } doll)
                panel.SetViewDoll(doll, avatars);
            else if (mStorage.temporarySaveData.DollList[slot] == EditConst.HELPER_ID)
                panel.SetHelperView();
            else
                panel.SetEmptyView();
        }
        foreach (var (panel, avatar) in mSlots.Zip(avatars))
            panel.SetView(avatar);
    }
}
