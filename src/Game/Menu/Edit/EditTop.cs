/*
 * Runs the screen on which a team is viewed, changed through popups and saved. The kind of team
 * picks the symbol, the help page and the optional controls from sKinds. The constructor hooks the
 * screen into the shared EditStorage, whose Redraw then calls SetViewDeckInfoAll after each edit
 * or load. Saving sends the team in hand; the answer becomes the storage's new data, and the shown
 * team is loaded again from it. Paging and going back pass through LeaveDeck, which asks before
 * changes are dropped.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>
/// The screen of a team, be it for quests, for guild battles or for lending. Popups change the team; it shows and saves it.
/// </summary>
public class EditTop : FrameImage, IService
{
    private const int DeckShown = 9;

    private static readonly Dictionary<EditType, Kind> sKinds = new()
    {
        [EditType.Quest] = new("mcMainQuest", "navi_110", SystemSound.Cancel, HasClothes: true, HasPager: true),
        [EditType.Gvg] = new("mcMainGvg", "navi_050", SystemSound.Confirm, HasClothes: true, HasTactics: true),
        [EditType.Support] = new("mcSupportEdit", "navi_060", SystemSound.Cancel),
    };

    private readonly EditStorage mStorage;
    private readonly RequestGuard mRequest = new();
    private readonly AnimationWidget mDeckAll;
    private readonly ButtonWidget mGreenButton;
    private readonly List<DollPanelWidget> mDollPanelWidgets;
    private AvatarEditPopup? mAvatarEditPopup;
    private EditTacticsPopup? mEditTacticsPopup;
    private int mDeckCurrentIndex;
    /// <summary>
    /// Set on destruction, because the answer to a save may come after the screen is gone.
    /// </summary>
    private bool mIsGone;

    public EditTop(EditStorage storage)
        : base($"{MenuEdit.SwfName}:{sKinds[storage.editType].Symbol}")
    {
        mStorage = storage;
        var kind = sKinds[storage.editType];
        mDeckAll = Bind<AnimationWidget>("mcDeckAll");
        // Panel names count from 01 while slots count from 0, so mcPinoPanel01 gets PanelIndex 0.
        mDollPanelWidgets = mDeckAll.LoadWidgetListByName<DollPanelWidget>("mcPinoPanel", firstIndex: 1, digits: 2);
        foreach (var (slot, panel) in mDollPanelWidgets.Index())
        {
            panel.PanelIndex = slot;
            panel.OnTapped = OnDollPanel;
        }

        mGreenButton = BindButton("mcBtnGreen00", SystemSound.Confirm, () => RequestDecisionDeck(null));
        BindButton("mcBtnWhite00", () => filmEditPopup.OpenPopup());
        BindButton("mcHelpBtn", () => WebViewClosePopupWidget.ShowWebViewClosePopup($"/html/navi/{kind.HelpPage}.html", null));
        BindButton("mcBackBtn", kind.BackSound, BackKeyTop);
        TakeBackKey(BackKeyTop);
        if (kind.HasClothes)
            BindClothesAndTotal();
        if (kind.HasPager)
            BindPager();
        if (kind.HasTactics)
            BindButton("mcBtnTactics", OpenTactics);

        // The hooks and bindings above come before LoadDeck, which ends in a redraw that uses the
        // panels, the green button and the total. LoadDeck does nothing while the storage has no
        // data.
        storage.SetDollAction = SetViewDeckInfoAll;
        storage.actionRequestForFixDeck = RequestDecisionDeck;
        storage.LoadDeck(mDeckCurrentIndex);
    }

    public FilmEditPopup filmEditPopup => field ??= new(mStorage);

    protected override void OnDestroy() => mIsGone = true;

    // While a team is being saved, only the back key gets here.
    private void BackKeyTop()
    {
        if (!mRequest.IsBusy)
            mStorage.LeaveDeck(() => CommonUtility.GoTo(MenuDoll.SceneName));
    }

    /// <summary>
    /// Without these two fields, as for the support team, UpdateTotalStatusData returns at once and
    /// no total is worked out.
    /// </summary>
    private void BindClothesAndTotal()
    {
        BindButton("mcBtnWhite01", () => (mAvatarEditPopup ??= new(mStorage)).OpenPopup());
        mStorage.TotalDeckField = Bind<TextField>("mcNotesTotal/txtTotal");
        mStorage.TotalDeckRank = Bind<FrameImage>("mcNotesTotal/mcRankMark");
    }

    private void BindPager()
    {
        // The index moves inside the action given to LeaveDeck, so a player who keeps his changes
        // stays on the same team.
        BindButton("mcArrowAll/mcArrowL", SystemSound.Choose, () => mStorage.LeaveDeck(() => ChangeDeck(ArrowType.left)));
        BindButton("mcArrowAll/mcArrowR", SystemSound.Choose, () => mStorage.LeaveDeck(() => ChangeDeck(ArrowType.right)));
        DeckPager.Show(this, mDeckCurrentIndex);
    }

    private void ChangeDeck(ArrowType arrow)
    {
        // Step keeps the index within 0 to 4: a step to the right from 4 gives 4 again.
        mDeckCurrentIndex = DeckPager.Step(mDeckCurrentIndex, arrow);
        DeckPager.Show(this, mDeckCurrentIndex);
        mStorage.LoadDeck(mDeckCurrentIndex);
    }

    private void SetViewDeckInfoAll()
    {
        foreach (var panel in mDollPanelWidgets)
            panel.ShowSlot();
        // Stops at the last frame if the animation is shorter: with 6 frames it plays to 5, with
        // 20 to 9.
        mDeckAll.PlayAnimation(0, Math.Min(DeckShown, mDeckAll.TotalFrames - 1));
        CheckDecision();
    }

    /// <summary>
    /// Nothing watches these two conditions, so whatever changes either must call this again: a
    /// redraw, a request just sent or a refusal does.
    /// </summary>
    private void CheckDecision() => mGreenButton.IsButtonEnabled = mStorage.isDecisionDeck && !mRequest.IsBusy;

    private void OnDollPanel(DollPanelWidget panel) => mStorage.dollListPopup.OpenPopup(panel.PanelIndex);

    /// <summary>
    /// Works on the team in hand, unsaved changes included, and makes the popup at the first use.
    /// </summary>
    private void OpenTactics() =>
        (mEditTacticsPopup ??= new()).OpenPopup(EditUtil.CalcTacticsList(mStorage.DeckDolls, mStorage.DeckFilms));

    /// <param name="isSendOnlyAction">Runs whatever the outcome, which is then not shown.</param>
    private void RequestDecisionDeck(Action? isSendOnlyAction)
    {
        var call = mStorage.editType == EditType.Support ? Calls.EditSupportTeam : Calls.EditTeam;
        var team = mStorage.temporarySaveData.ToRequest();
        // With an action the answer is not stored: the action runs after success and refusal
        // alike, and getData stays as it was. Without one, the answer is taken over and announced.
        if (isSendOnlyAction == null)
            mRequest.Send(call, team, OnPutResultDecisionDeck, onRefused: CheckDecision);
        else
            mRequest.Send(call, team, _ => isSendOnlyAction(), onRefused: isSendOnlyAction);
        // Comes after Send, so that the button is disabled while the request is under way.
        CheckDecision();
    }

    private void OnPutResultDecisionDeck(EditTeamData teams)
    {
        // A late answer is dropped whole, so no message appears over another screen.
        if (mIsGone)
            return;
        // The setter rebuilds the dictionaries by which LoadDeck recognises ids, so it must come
        // first. LoadDeck then clears the unsaved mark and redraws.
        mStorage.getData = teams;
        mStorage.LoadDeck(mDeckCurrentIndex);
        // The tutorial decides what follows when the message is closed, and passes null outside
        // its lessons.
        ServiceLocator.Require<EditTutorial>().OnSaved(onClose => Messages.Show("編成完了", "編成を変更しました", onClose));
    }

    private sealed record Kind(
        string Symbol,
        string HelpPage,
        int BackSound,
        bool HasClothes = false,
        bool HasPager = false,
        bool HasTactics = false
    );
}
