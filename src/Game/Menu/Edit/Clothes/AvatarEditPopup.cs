using Vantrel.Gui;

namespace Menu;

/// <summary>The eleven pieces of clothing of the team in hand, and what they add to each doll.</summary>
public class AvatarEditPopup : FrontPopupBaseWidget
{
    private readonly EditStorage storage;
    private readonly List<AvatarEditDollPanelWidget> dollPanelWidgets;
    private readonly List<AvatarEditSubPanelWidget> mSlots;
    private RecommendPopup? recommendPopup;

    public AvatarEditPopup(EditStorage storage)
        : base("TeamEdit.swf:mcPopupAvater")
    {
        this.storage = storage;
        var mcWin = Bind<FrameImage>("mcWin");
        dollPanelWidgets = mcWin.LoadWidgetListByName<AvatarEditDollPanelWidget>("mcExPinoDetail", digits: 2);
        mSlots =
        [
            mcWin.Bind<AvatarEditMainPanelWidget>("mcMainAvaterPnl"),
            .. mcWin.LoadWidgetListByName<AvatarEditSubPanelWidget>("mcAvaterPnl", digits: 2),
        ];
        foreach (var (slot, panel) in mSlots.Index())
            panel.OnTap(() => storage.AvatarListPopup.OpenPopup(slot));
        mcWin.BindButton("mcCloseBtn", ClosePopup);
        mcWin.BindButton("mcRecommendBtn", () => (recommendPopup ??= new(storage)).OpenPopup(RecommendCategory.Avatar));
    }

    public override void OpenPopup()
    {
        storage.SetAvatarAction = SetPopup;
        SetPopup();
        base.OpenPopup();
    }

    private void SetPopup()
    {
        var (dolls, avatars) = (storage.DeckDolls, storage.DeckAvatars);
        foreach (var (slot, panel) in dollPanelWidgets.Index())
        {
            if (dolls[slot] is { } doll)
                panel.SetViewDoll(doll, avatars);
            else if (storage.temporarySaveData.DollList[slot] == EditConst.HELPER_ID)
                panel.SetHelperView();
            else
                panel.SetEmptyView();
        }
        foreach (var (panel, avatar) in mSlots.Zip(avatars))
            panel.SetView(avatar);
    }
}
