/*
 * Opens a popup with the quest's panel and one team of dolls at a time, and hands both on to the
 * helper popup. OpenPopup registers a new EditStorage, shows the current page and then asks for
 * the teams; the answer fills the storage and loads the page again. The storage is given ShowDolls
 * as its SetDollAction, and that method alone reveals the team and enables the green button.
 * HidePopup and OnDestroy give the storage up again.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>Pages through the five quest teams; the one that is shown goes into the battle.</summary>
public class PopupSelectDeck : FrontPopupBaseWidget
{
    private const string Window = "mcSelectWin/";
    private const int DeckShown = 9;

    private readonly RequestGuard mRequest = new();
    private readonly List<DollPanelWidget> mDollPanelWidgets = [];
    private readonly AnimationWidget mDeckAll;
    private readonly ButtonWidget mGreenButton;
    private BattleQuestPanelBaseWidget? mQuestPanel;
    private EditStorage? mStorage;
    /// <summary>
    /// Not reset by OpenPopup, so the popup opens again on the page that was last shown.
    /// </summary>
    private int mDeckCurrentIndex;

    public PopupSelectDeck()
        : this("MenuQuest.swf:mcTeamSelect") { }

    /// <param name="path">A symbol with the same parts.</param>
    public PopupSelectDeck(string path)
        : base(path)
    {
        mDeckAll = Bind<AnimationWidget>(Window + "mcDeckAll");
        for (int slot = 0; slot < EditConst.DECK_MAX_VIEW; slot++)
        {
            // Slot 0 is bound to mcPinoPanel01: the symbol counts from 1, PanelIndex from 0.
            mDollPanelWidgets.Add(mDeckAll.Bind<DollPanelWidget>($"mcPinoPanel{slot + 1:D2}"));
            mDollPanelWidgets[slot].PanelIndex = slot;
        }
        mGreenButton = BindButton(Window + "mcBtnGreen00", SystemSound.Confirm, OnDecisionDeck);
        BindButton(Window + "mcBtnRed00", ClosePopup);
        BindButton(Window + "mcHelpBtn", () => WebViewClosePopupWidget.ShowWebViewClosePopup("/html/navi/navi_130.html", null));
        BindButton(Window + "mcArrowAll/mcArrowL", SystemSound.Choose, () => ChangeDeck(ArrowType.left));
        BindButton(Window + "mcArrowAll/mcArrowR", SystemSound.Choose, () => ChangeDeck(ArrowType.right));
    }

    public void OpenPopup(BattleQuestPanelBaseWidget quest)
    {
        DropStorage();
        mStorage = new EditStorage(EditType.Quest)
        {
            TotalDeckField = Bind<TextField>(Window + "mcNotesTotal/txtTotal"),
            TotalDeckRank = Bind<FrameImage>(Window + "mcNotesTotal/mcRankMark"),
            SetDollAction = ShowDolls,
        };
        ServiceLocator.RegisterService(mStorage);
        mStorage.UpdateTotalStatusData();
        var holder = Bind<FrameImage>(Window + "mcQuestPnlPosition");
        // Destroys the copy from the last opening; the caller's own panel stays where it is, as
        // only a copy is put in here.
        holder.RemoveAllChildren(isDestroy: true);
        mQuestPanel = quest.Copy();
        holder.AddChild(mQuestPanel);
        // Both stay off until ShowDolls, so no team can be confirmed before its dolls are on view.
        mGreenButton.IsButtonEnabled = false;
        mDeckAll.IsVisible = false;
        ShowDeck();
        ShowPopup();
        mRequest.Send(
            Calls.GetQuestTeamList,
            teams =>
            {
                // HidePopup may have dropped the storage by now; then the teams are discarded and
                // ShowDeck only sets the pager.
                mStorage?.getData = teams;
                ShowDeck();
            },
            () =>
            {
                HidePopup();
                // The lesson pointed into this popup.
                QuestPreparationTutorial.Playing?.TutorialStart();
            }
        );
    }

    public override void HidePopup()
    {
        base.HidePopup();
        DropStorage();
        mDeckAll.IsVisible = false;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        DropStorage();
    }

    private void DropStorage()
    {
        // Runs on hiding and again on destruction; the check keeps a second call from
        // unregistering a storage that is not this popup's.
        if (mStorage != null)
            ServiceLocator.UnregisterService<EditStorage>();
        mStorage = null;
    }

    private void ChangeDeck(ArrowType arrow)
    {
        mDeckCurrentIndex = DeckPager.Step(mDeckCurrentIndex, arrow);
        ShowDeck();
    }

    private void ShowDeck()
    {
        DeckPager.Show(Bind<FrameImage>("mcSelectWin"), mDeckCurrentIndex);
        mStorage?.LoadDeck(mDeckCurrentIndex);
    }

    private void ShowDolls()
    {
        foreach (var panel in mDollPanelWidgets)
            panel.ShowSlot();
        mGreenButton.IsButtonEnabled = true;
        mDeckAll.IsVisible = true;
        mDeckAll.PlayAnimation(0, DeckShown);
    }

    private void OnDecisionDeck()
    {
        if (mStorage is not { getData: not null } storage || mQuestPanel is not { } quest)
            return;
        QuestHelper.OfThisScene().popupHelperWidget.OpenPopup(quest, storage);
        ServiceLocator
            .Get<GameObjectCacheService>()
            ?.Doll.UpdateDollListAsync(
                storage.DeckDolls.OfType<EditDollListData>().Select(doll => doll.DollId).ToList(),
                dolls =>
                {
                    // The dolls are only loaded here, so they are hidden as soon as they arrive.
                    foreach (var doll in dolls.Values)
                        doll.SetVisible(false);
                }
            );
    }
}
