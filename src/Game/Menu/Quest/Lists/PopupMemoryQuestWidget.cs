/*
 * Lists one chapter's cleared battles under their section titles, with arrows to the neighbouring
 * chapters. Each opening and each arrow goes through Request, which fills the list from the answer
 * and keeps the chapter in the routing data. The scroll position is saved on the device for a
 * single chapter and restored when that chapter is shown again. That saved entry also tells which
 * chapter to open when the routing data names none.
 */
using GameEngine.SharedData;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>The cleared battles of the main story, a chapter at a time, to be played again without their stories.</summary>
public class PopupMemoryQuestWidget : FrontPopupBaseWidget
{
    private const string Chapter = "mcPopupBase/mcChapter/";

    private readonly QuestSceneDataService mRouting;
    private readonly RequestGuard mRequest = new();
    private readonly ListWidget<BinarizedData> mList;
    private DownLink_GetMemoryList mResponse = new();

    public PopupMemoryQuestWidget(QuestSceneDataService routing)
        : base($"{MenuQuest.SwfName}:mcPopupMemory")
    {
        mRouting = routing;
        mList = Bind<ListWidget<BinarizedData>>("mcPopupBase/mcScrollParent");
        // Titles and stories share one list. The second kind has no test of its own and casts to
        // StoryData, so Rows must yield nothing but these two types.
        mList.Rows.Add(
            () => new SectionTitlePanelWidget(),
            (row, section) => row.SetData((SectionData)section),
            item => item is SectionData
        );
        // A tap on a quest saves the position as well, without waiting for HidePopup.
        mList.Rows.Add(
            () => new MemoryQuestPanelWidget { OnTapped = _ => SaveScroll() },
            (row, story) => row.SetView((StoryData)story)
        );
        // The neighbour is read at the tap, so it belongs to the chapter shown last.
        BindButton(Chapter + "mcArrowL", SystemSound.Choose, () => Request(mResponse.PrevChapterId));
        BindButton(Chapter + "mcArrowR", SystemSound.Choose, () => Request(mResponse.NextChapterId));
        BindButton("mcPopupBase/mcCloseBtn", ClosePopup);
    }

    private QuestSceneParamMemory Saved => mRouting.questSceneParamMemory;

    private static int ScrollKey => SharedDataKey.SaveData.QuestMemoryScrollPosition;

    public void Request() => Request(Saved.chapterId != 0 ? Saved.chapterId : GetChapterId());

    public override void HidePopup()
    {
        // Saved while the list still has its position.
        SaveScroll();
        base.HidePopup();
    }

    /// <summary>The chapter whose scroll position is kept, or 0.</summary>
    private static int GetChapterId()
    {
        string text = ServiceLocator.Require<SharedDataManager>().SaveData.Get(ScrollKey, "");
        // SaveScroll writes a single entry, so the first key is the chapter: an entry of 12 with
        // 340.5 gives 12.
        return text == "" ? 0 : Serialization<int, float>.FromJson(text).ToDictionary().Keys.FirstOrDefault();
    }

    /// <summary>
    /// The title comes first even if no battle follows. The stories end at the first one without a
    /// battle: battle, battle, none, battle gives two rows.
    /// </summary>
    private static IEnumerable<BinarizedData> Rows(SectionData section) =>
        [section, .. section.StoryListList.TakeWhile(story => story.BattleFlag != 0)];

    private void Request(int chapterId) =>
        mRequest.Send(
            Calls.GetMemoryList,
            new() { ChapterId = chapterId },
            memories =>
            {
                mResponse = memories;
                Saved.chapterId = chapterId;
                // An id of 0 means that there is no neighbour on that side.
                SetVisible(Chapter + "mcArrowL", memories.PrevChapterId != 0);
                SetVisible(Chapter + "mcArrowR", memories.NextChapterId != 0);
                // Frames count from 0, so chapter "1" shows frame 0. The text must be a whole
                // number, or the parsing throws.
                SetFrame(Chapter + "mcChapterNumber", int.Parse(memories.ChapterNumber) - 1);
                SetText(Chapter + "txtChapter", memories.ChapterName);
                mList.Show(memories.SectionListList.SelectMany(Rows));
                // This follows Show, as the position refers to the new rows. A position kept for
                // another chapter is left alone.
                if (GetChapterId() == memories.ChapterId)
                    mList.RestoreScrollPositionFromSaveData(ScrollKey, chapterId, autoRelease: true);
                // After an arrow the popup is already open, and only its content changes.
                if (!IsOpen)
                    ShowPopup();
            }
        );

    private void SaveScroll()
    {
        // A new dictionary replaces the stored one, so the position of the chapter saved before is
        // dropped.
        var position = new Dictionary<int, float> { [Saved.chapterId] = mList.ScrollArea.ScrollPosition_ScrollDirection };
        var store = ServiceLocator.Require<SharedDataManager>().SaveData;
        store.Set(ScrollKey, new Serialization<int, float>(position).ToJson());
        store.Flush();
    }
}
