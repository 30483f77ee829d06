using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;
using Vantrel.Title;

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

    private readonly EditStorage storage;
    private readonly RequestGuard mRequest = new();
    private readonly AnimationWidget mcDeckAll;
    private readonly ButtonWidget mcCommonMBtnGreen;
    private readonly List<DollPanelWidget> dollPanelWidgets;
    private AvatarEditPopup? avatarEditPopup;
    private EditTacticsPopup? editTacticsPopup;
    private int deckCurrentIndex;
    private bool mIsGone;

    public EditTop(EditStorage storage)
        : base($"{MenuEdit.SwfName}:{sKinds[storage.editType].Symbol}")
    {
        this.storage = storage;
        var kind = sKinds[storage.editType];
        mcDeckAll = Bind<AnimationWidget>("mcDeckAll");
        dollPanelWidgets = mcDeckAll.LoadWidgetListByName<DollPanelWidget>("mcPinoPanel", firstIndex: 1, digits: 2);
        foreach (var (slot, panel) in dollPanelWidgets.Index())
            (panel.PanelIndex, panel.OnTapped) = (slot, OnDollPanel);

        mcCommonMBtnGreen = BindButton("mcBtnGreen00", SystemSound.Confirm, () => RequestDecisionDeck(null));
        BindButton("mcBtnWhite00", () => filmEditPopup.OpenPopup());
        BindButton("mcHelpBtn", () => WebViewClosePopupWidget.ShowWebViewClosePopup($"/html/navi/{kind.HelpPage}.html", null));
        BindButton("mcBackBtn", kind.BackSound, () => storage.LeaveDeck(BackKeyTop));
        TakeBackKey(BackKeyTop);
        if (kind.HasClothes)
            BindClothesAndTotal();
        if (kind.HasPager)
            BindPager();
        if (kind.HasTactics)
            BindButton("mcBtnTactics", OpenTactics);

        storage.SetDollAction = SetViewDeckInfoAll;
        storage.actionRequestForFixDeck = RequestDecisionDeck;
        storage.LoadDeck(deckCurrentIndex);
    }

    public FilmEditPopup filmEditPopup => field ??= new(storage);

    protected override void OnDestroy() => mIsGone = true;

    private static void BackKeyTop() => CommonUtility.GoTo("MenuDoll");

    private void BindClothesAndTotal()
    {
        BindButton("mcBtnWhite01", () => (avatarEditPopup ??= new(storage)).OpenPopup());
        storage.TotalDeckField = Bind<TextField>("mcNotesTotal/txtTotal");
        storage.TotalDeckRank = Bind<FrameImage>("mcNotesTotal/mcRankMark");
    }

    private void BindPager()
    {
        BindButton("mcArrowAll/mcArrowL", SystemSound.Choose, () => storage.LeaveDeck(() => ChangeDeck(-1)));
        BindButton("mcArrowAll/mcArrowR", SystemSound.Choose, () => storage.LeaveDeck(() => ChangeDeck(1)));
        DeckPager.Show(this, deckCurrentIndex);
    }

    private void ChangeDeck(int step)
    {
        deckCurrentIndex = DeckPager.Step(deckCurrentIndex, step);
        DeckPager.Show(this, deckCurrentIndex);
        storage.LoadDeck(deckCurrentIndex);
    }

    private void SetViewDeckInfoAll()
    {
        foreach (var panel in dollPanelWidgets)
            panel.ShowSlot();
        mcDeckAll.PlayAnimation(0, Math.Min(DeckShown, mcDeckAll.TotalFrames - 1));
        CheckDecision();
    }

    private void CheckDecision() => mcCommonMBtnGreen.IsButtonEnabled = storage.isDecisionDeck && !mRequest.IsBusy;

    private void OnDollPanel(DollPanelWidget panel) => storage.dollListPopup.OpenPopup(panel.PanelIndex);

    private void OpenTactics() =>
        (editTacticsPopup ??= new()).OpenPopup(EditUtil.CalcTacticsList(storage.DeckDolls, storage.DeckFilms));

    private void RequestDecisionDeck(Action? isSendOnlyAction)
    {
        var call = storage.editType == EditType.Support ? Calls.EditSupportTeam : Calls.EditTeam;
        var team = storage.temporarySaveData.ToRequest();
        if (isSendOnlyAction == null)
            mRequest.Send(call, team, OnPutResultDecisionDeck, onRefused: CheckDecision);
        else
            mRequest.Send(call, team, _ => isSendOnlyAction(), onRefused: isSendOnlyAction);
        CheckDecision();
    }

    private void OnPutResultDecisionDeck(EditTeamData teams)
    {
        if (mIsGone)
            return;
        storage.getData = teams;
        storage.LoadDeck(deckCurrentIndex);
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
