/*
 * Shows an event's quests in two lists under two tabs and refuses a start when the list on show
 * has no challenges left. Opening marks a tab, and the answer to Request fills mGetData and runs
 * SetTab again, which then has rows and a count to show. mEventQuestType holds the list on show; a
 * tapped row hands it to QuestUtilty, and HidePopup sets it back to 0 there.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>The two lists of an event's quests, each with the challenges that are left today.</summary>
public class EventReleaseQuestPopup : EventListPopup<StoryData>
{
    private const string Window = "mcQuestListWin/";
    private const int FirstList = 1;
    private const int SecondList = 2;

    private readonly TabRow<int> mTabs;
    private EventReleaseQuestInfo? mGetData;

    /// <summary>The list with which it opens.</summary>
    private int mTabQuestType = FirstList;
    private int mEventQuestType;

    public EventReleaseQuestPopup(EventReleaseStorage storage)
        : base(storage, "mcPopupQuestList", Window + "mcScrollParent", Window + "mcBtnClose")
    {
        mTabs = new(this, [FirstList, SecondList], PathOf, SystemSound.Choose, SetTab) { ChosenFrame = 0, RestingFrame = 1 };
        mcScrollParent.Rows.Add(NewRow, (row, story) => row.SetView(story));
    }

    /// <summary>The challenges that are left in the list that is shown.</summary>
    private int questPlayNum { get; set; }

    private static string PathOf(int list) => Window + (list == FirstList ? "mcQuestBtnA" : "mcQuestBtnB");

    /// <param name="tabQuestReturn">The list from which the last quest was started, or 0.</param>
    public void OpenPopup(int tabQuestReturn)
    {
        // A list given here is kept: after a return with 2, a later opening with 0 starts on the
        // second list again.
        if (tabQuestReturn != 0)
            mTabQuestType = tabQuestReturn;
        SetTab(mTabQuestType);
        Bars.Show(footer: false);
        OpenPopup();
        App.Screen.TurnPage();
    }

    public override void Request() =>
        Ask(
            Calls.GetEventQuestInfo,
            quests =>
            {
                // Stored before SetTab runs, because SetTab shows no rows without it.
                mGetData = quests;
                SetFrame(Window + "mcCountAll1", quests.QuestCount1);
                SetFrame(Window + "mcCountAll2", quests.QuestCount2);
                SystemSound.Play(SystemSound.Choose);
                // Takes the list on show, not the opening one, so a repeated request leaves the
                // player on the tab he chose.
                SetTab(mEventQuestType);
            }
        );

    public override void HidePopup()
    {
        QuestUtilty.SetEventQuest(0);
        Bars.Hide();
        base.HidePopup();
    }

    private EventReleaseQuestPanelWidget NewRow() =>
        new() { MayStart = HasChallenge, OnTapped = _ => QuestUtilty.SetEventQuest(mEventQuestType) };

    private bool HasChallenge()
    {
        if (questPlayNum == 0)
            Messages.Refuse("確認", "挑戦回数が０になりました。");
        return questPlayNum != 0;
    }

    private void SetTab(int list)
    {
        mEventQuestType = list;
        mTabs.Mark(list);
        // Before the first answer there is only a tab to mark; rows and questPlayNum follow when
        // Request's answer calls this again.
        if (mGetData is not { } quests)
            return;
        questPlayNum = list == FirstList ? quests.QuestCount1 : quests.QuestCount2;
        mcScrollParent.Show(list == FirstList ? quests.QuestList1List : quests.QuestList2List);
    }
}

/// <summary>A quest of the event.</summary>
public class EventReleaseQuestPanelWidget() : BattleQuestPanelBaseWidget(new("EventRelease.swf:mcQuestPnl", QuestType.EVENT));
