/*
 * Fetches one doll's quests and shows her picture, her names and the quest that DollStory picks.
 * Request leads to SetView, which fills the panels before it plays the opening in two parts, with
 * her voice in between. The owner gets control back through mOnClosed, both when the player closes
 * the screen and when the request is refused. The last answer is kept for the memory button.
 */
using Vantrel.Assets;
using Vantrel.Common;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>One doll with the next quest of her story.</summary>
public class PinoQuestWidget : AnimationWidget
{
    private const string Controls = "mcPopupPlace01/";
    /// <summary>
    /// Frames 0 to 10 bring in the doll, and 11 to 29 the rest.
    /// </summary>
    private const int DollShown = 10;
    private const int AllShown = 29;

    private readonly QuestSceneDataService mRouting;
    private readonly Action mOnClosed;
    private readonly RequestGuard mRequest = new();
    private readonly PinoQuestTitlePanelWidget mTitlePanel = new();
    private readonly PinoQuestPanelWidget mQuestPanel;
    private DollQuestData mQuests = new();

    public PinoQuestWidget(QuestSceneDataService routing, Action onClosed)
        : base($"{MenuQuest.SwfName}:mcPinoQuest")
    {
        mRouting = routing;
        mOnClosed = onClosed;
        mQuestPanel = new() { OnTapped = routing.CheckLastQuest };
        // The background takes the touches that miss a button, so they do not reach what lies
        // below.
        Bind<FrameImage>("mcBg").MouseEnabled = true;
        Bind<FrameImage>(Controls + "mcStoryTitlePnlPosition").AddChild(mTitlePanel);
        Bind<FrameImage>(Controls + "mcQuestPnlPosition").AddChild(mQuestPanel);
        // The story is built at the tap from mQuests, so the list matches the doll shown last,
        // though the popup itself is reused.
        BindButton(Controls + "mcMemoryBtn", () => popupPinoMemoryWidget.SetView(new DollStory(mQuests)));
        BindButton(Controls + "mcCloseBtn", SystemSound.Cancel, Close);
    }

    private static ResourceManager Resources => ResourceManager.Instance;

    private PopupPinoMemoryWidget popupPinoMemoryWidget => field ??= new(mRouting);

    public void Request(int dollId)
    {
        // Stored when asking, not when the answer comes.
        mRouting.questSceneParamDoll.dollId = dollId;
        mRequest.Send(Calls.GetDollQuest, new() { DollId = dollId }, quests => SetView(dollId, quests), mOnClosed);
    }

    private static void SetSpacer(SpacerType type) => ServiceLocator.Get<SpacerManager>()?.UpdateSpacerType(type);

    private void SetView(int dollId, DollQuestData quests)
    {
        mQuests = quests;
        foreach (string place in (string[])["mcDollImagePosition", "mcComImagePosition"])
            Bind<FrameImage>(place).ShowPicture(done => Resources.GetDollCardIllustNamePictureAsync(dollId, done));
        Bind<FrameImage>("mcPinoTitlePosition").ShowPicture(done => Resources.GetDollAnotherNameImgAsync(dollId, done));
        Bind<FrameImage>("mcPinoNamePosition").ShowPicture(done => Resources.GetStoryHelperAsync(dollId, done));
        // With two open quests and a locked third, the second is chosen; once it is cleared, the
        // third is, provided it has an UnlockInfo. The doll needs at least one quest, since the
        // list is indexed even if none is open.
        var (episode, quest) = new DollStory(quests).GetViewStoryData();
        mTitlePanel.SetData(episode);
        mQuestPanel.SetView(quest);

        ServiceLocator.Require<GuiManager>().Root.AddChild(this);
        IsVisible = true;
        TakeBackKey(Close);
        // The spacer is taken away for the opening and comes back after frame 29 or in Close.
        SetSpacer(SpacerType.None);
        this.PlayThen(
            0,
            DollShown,
            () =>
            {
                // The episode's index, counted from 0, picks the voice line.
                ServiceLocator.Require<SoundManager>().PlayVoice(dollId, episode.Index, VoiceType.Story);
                this.PlayThen(DollShown + 1, AllShown, () => SetSpacer(SpacerType.FooterOnly));
            }
        );
    }

    private void Close()
    {
        // The widget is hidden, not destroyed, so it is rewound to frame 0 and can serve the next
        // Request.
        IsVisible = false;
        CurrentFrame = 0;
        SetSpacer(SpacerType.FooterOnly);
        mOnClosed();
    }
}
