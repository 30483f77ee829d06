/*
 * Fetches the player's dolls and keeps the response, so that a new order or filter redraws the
 * list without another request. Both public entries go through Fetch, which stores the response,
 * fills the list, and then either shows the popup or goes on to one doll's screen.
 * SortDollQuestInfo rebuilds the rows from three pieces of state: the response, the hidden
 * attributes and the current order. A tapped card hides this popup and requests the doll's screen,
 * which is handed ShowPopup to bring the list back.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>
/// The player's dolls with how far their stories have come, sorted and filtered. A card opens that doll's screen.
/// </summary>
public class PopupPinoQuestWidget : FrontPopupBaseWidget
{
    private const string Window = "mcPopupPino/";
    private const int ATTRITAB_COUNT = 5;
    private const int CardsInLine = 3;

    /// <summary>
    /// The first key packs the episode states into one number in which earlier episodes weigh more:
    /// states 2, 1, 0 give 2 * 65536 + 1 * 256 + 0 = 131328. This ranking needs states from 0 to
    /// 255, or one episode would spill into the next.
    /// </summary>
    private static readonly (string Label, Func<DollQuestInfoData, long> Key)[] sOrders =
    [
        ("進捗順", doll => PinoQuestTypePanelWidget.StatesOf(doll).Aggregate(0L, (key, state) => key * 256 + state)),
        ("入手順", doll => doll.DollCreatedAt.Ticks),
        ("レアリティ順", doll => doll.DollRarity),
    ];

    private readonly QuestSceneDataService mRouting;
    private readonly RequestGuard mRequest = new();
    private readonly ListWidget<DollQuestInfoData> mList;
    /// <summary>
    /// Holds what is filtered out, so an empty set shows dolls of all attributes.
    /// </summary>
    private readonly HashSet<int> mHiddenAttributes = [];
    private DollQuestTopData mResponse = new();
    private int mCurrentSortType;

    public PopupPinoQuestWidget(QuestSceneDataService routing)
        : base($"{MenuQuest.SwfName}:mcPopupPinoQuest")
    {
        mRouting = routing;
        mList = Bind<ListWidget<DollQuestInfoData>>(Window + "mcScrollParent");
        mList.ScrollArea.ItemNumberInOneLine = CardsInLine;
        mList.EmptyMessage = "";
        mList.Rows.Add<PinoQuestTypePanelWidget>($"{MenuQuest.SwfName}:mcPinoPnl", (card, doll) => card.SetData(doll));
        mList.Rows.OnClicked = OnCardClicked;
        // Attributes count from 1 but the names of the tabs from 00, so attribute 1 belongs to
        // mcAttriBtn00.
        foreach (int attribute in Enumerable.Range(1, ATTRITAB_COUNT))
        {
            var tab = Bind<FrameImage>($"{Window}mcAttriTabAll/mcAttriBtn{attribute - 1:D2}");
            tab.OnTap(SystemSound.Choose, () => Toggle(tab, attribute));
        }
        BindButton(
            Window + "mcSwitchingBtn",
            SystemSound.Choose,
            () =>
            {
                // Wraps around: after the last order, 2, comes (2 + 1) % 3 = 0.
                mCurrentSortType = (mCurrentSortType + 1) % sOrders.Length;
                SortDollQuestInfo();
            }
        );
        BindButton(Window + "mcCloseBtn", ClosePopup);
        BindButton(
            Window + "mcHelpBtn",
            SystemSound.Open,
            () => OpenContentsController.ShowNavi(OpenContentsType.Quest_Pino, null)
        );
    }

    /// <summary>
    /// Made on first use and then kept, so later taps reuse the same screen.
    /// </summary>
    private PinoQuestWidget pinoQuestWidget => field ??= new(mRouting, onClosed: ShowPopup);

    public void Request() => Fetch(ShowPopup);

    /// <summary>Goes straight to the doll of the last quest; the list waits behind her.</summary>
    public void RequestOpenPinoQuest() => Fetch(() => pinoQuestWidget.Request(mRouting.questSceneParamDoll.dollId));

    private void Fetch(Action then) =>
        mRequest.Send(
            Calls.GetDollQuestList,
            dolls =>
            {
                mResponse = dolls;
                SortDollQuestInfo();
                then();
            }
        );

    private void Toggle(FrameImage tab, int attribute)
    {
        // Remove returns false when the attribute was not hidden, and in that case it is added, so
        // each tap flips it.
        if (!mHiddenAttributes.Remove(attribute))
            mHiddenAttributes.Add(attribute);
        tab.CurrentFrame = mHiddenAttributes.Contains(attribute) ? 1 : 0;
        SortDollQuestInfo();
    }

    private void SortDollQuestInfo()
    {
        var (label, key) = sOrders[mCurrentSortType];
        SetText(Window + "mcSwitchingBtn/txtSwitchingBtn", label);
        // The sort is stable, so dolls with equal keys keep the order of the response.
        mList.Show(
            mResponse.DollQuestInfoListList.Where(doll => !mHiddenAttributes.Contains(doll.DollAttribute)).OrderByDescending(key)
        );
    }

    private void OnCardClicked(DollQuestInfoData doll)
    {
        if (!IsOpen)
            return;
        SystemSound.Play(SystemSound.Confirm);
        HidePopup();
        pinoQuestWidget.Request(doll.DollId);
    }
}

/// <summary>The card of a doll, with how far each of her episodes has come.</summary>
public class PinoQuestTypePanelWidget : ButtonWidget
{
    private const int DOLL_EPISODE_COUNT = 3;

    /// <summary>
    /// Shared by the sort key and the card, so both look at the same episodes. A shorter list gives
    /// fewer states and no error.
    /// </summary>
    public static IEnumerable<int> StatesOf(DollQuestInfoData doll) => doll.ChapterStatusListList.Take(DOLL_EPISODE_COUNT);

    public void SetData(DollQuestInfoData doll)
    {
        Bind<FrameImage>("mcIconPosition").ShowIcon(Icon.Item(GenericItemType.Cha_Icon_c, doll.DollId));
        SetText("txtPinoName", doll.DollName);
        foreach (var (episode, state) in StatesOf(doll).Index())
            SetFrame($"mcEpisodeLevelAll/mcEpisodeLevel{episode:D2}", state);
    }
}
