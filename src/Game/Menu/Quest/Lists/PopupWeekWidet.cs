/*
 * Shows one day's quests at a time, with a countdown and a button for each day. Request loads the
 * week, resets the elapsed time, picks a day and starts a clock that redraws the countdown.
 * Tapping an open day goes through SetWeekState, while a closed one opens the key popup, whose
 * callback extends that day and then chooses it. The chosen day lives in the routing service's
 * data and not in this widget, so the countdown and the scroll positions both depend on it. Hiding
 * or destroying the popup stops the clock.
 */
using GameEngine.SharedData;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>The quests of each day of the week, and for how long they are open. A key opens a closed day.</summary>
public class PopupWeekWidet : FrontPopupBaseWidget
{
    private const string Week = "mcPopupBase/mcWeek/";
    /// <summary>
    /// What a key adds, in seconds: 21600, which TimeText shows as 06:00.
    /// </summary>
    private const int KeySeconds = 6 * 60 * 60;

    private static readonly string[] sWeekQuestName =
    [
        "月曜日クエスト",
        "火曜日クエスト",
        "水曜日クエスト",
        "木曜日クエスト",
        "金曜日クエスト",
        "週末クエスト",
    ];
    /// <summary>
    /// In the order of WeekType, like the quest names, because the position of a button is cast to
    /// its day.
    /// </summary>
    private static readonly string[] sButtons = ["mcMonday", "mcTuesday", "mcWednesday", "mcThursday", "mcFriday", "mcWeekend"];

    private readonly QuestSceneDataService mRouting;
    private readonly RequestGuard mRequest = new();
    private readonly ListWidget<StoryData> mList;
    private readonly PopupUseWeekKey mKeyPopup = new();
    private readonly WeekButtonPanelWidget[] mWeekButtonList;
    private WeeklyInfo mResponse = new();

    /// <summary>For each day, the elapsed time at which it closes.</summary>
    private int[] mRemainingTimeList = [];
    /// <summary>
    /// Set to 0 by each response and raised by each Tick; closing times are measured on this scale.
    /// </summary>
    private int mElapsedTime;

    public PopupWeekWidet(QuestSceneDataService routing)
        : base($"{MenuQuest.SwfName}:mcPopupWeek")
    {
        mRouting = routing;
        mList = Bind<ListWidget<StoryData>>("mcPopupBase/mcScrollParent");
        mList.Rows.Add(() => new WeekPanelWidget { OnTapped = _ => SaveScroll() }, (row, story) => row.SetView(story));
        mList.RestoreScrollPositionFromSaveData(
            SharedDataKey.SaveData.QuestWeekScrollPosition,
            (int)WeekType.MONDAY,
            autoRelease: false
        );
        mWeekButtonList = Array.ConvertAll(sButtons, name => Bind<WeekButtonPanelWidget>(Week + name));
        foreach (var (day, button) in mWeekButtonList.Index())
            button.Bind<FrameImage>("mcBtn").OnTap(() => OnDayClicked((WeekType)day));
        BindButton("mcPopupBase/mcCloseBtn", ClosePopup);
        BindButton(
            "mcPopupBase/mcHelpBtn",
            SystemSound.Open,
            () => OpenContentsController.ShowNavi(OpenContentsType.Quest_Weekly, null)
        );
    }

    private QuestSceneParamWeek Saved => mRouting.questSceneParamWeek;

    /// <summary>
    /// Monday to Friday become 0 to 4, as Friday is 5 - 1. Sunday is 0 in DayOfWeek and would give
    /// -1, so the weekend is matched first.
    /// </summary>
    private static WeekType Today =>
        HttpRequest.LastAccessedServerTime.DayOfWeek switch
        {
            DayOfWeek.Saturday or DayOfWeek.Sunday => WeekType.WEEKEND,
            var day => (WeekType)(day - DayOfWeek.Monday),
        };

    /// <summary>
    /// Whole minutes only: 5430 gives 01:30 and 59 gives 00:00. Zero and below, as for a closed
    /// day, give dashes.
    /// </summary>
    public static string TimeText(int seconds) => seconds < 1 ? "--:--" : $"{seconds / 3600:D2}:{seconds / 60 % 60:D2}";

    public void Request() =>
        mRequest.Send(
            Calls.GetWeeklyInfo,
            week =>
            {
                mResponse = week;
                mElapsedTime = 0;
                // Must be filled before SetWeekState, which reads an entry for each of the six
                // buttons.
                mRemainingTimeList = [.. week.WeeklyListList.Select(day => day.RemainingTime)];
                mKeyPopup.SetWeekKeyCount(week.WeekKeyCount);
                // A saved day outside the enum's range falls back to today. A valid one is kept
                // even if it has closed since, and then shows as both chosen and locked.
                SetWeekState(Saved.WeekType is >= WeekType.MONDAY and <= WeekType.WEEKEND ? Saved.WeekType : Today);
                // Drops a registration left by an earlier request, so that Tick does not run twice
                // per update.
                StopClock();
                ServiceLocator.Require<TimerManager>().RegisterUpdate(Tick, EUpdateFrequency.Frequency_30);
                ShowPopup();
            }
        );

    public override void HidePopup()
    {
        SaveScroll();
        StopClock();
        base.HidePopup();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        StopClock();
    }

    private void OnDayClicked(WeekType day)
    {
        // Must come before SetWeekState changes the saved day, or the position would be filed
        // under the new day.
        SaveScroll();
        if (mRemainingTimeList[(int)day] > 0)
        {
            SystemSound.Play(SystemSound.Choose);
            SetWeekState(day);
        }
        else
            mKeyPopup.OpenPopup(day, () => AddRemainingTime(day));
    }

    private void AddRemainingTime(WeekType day)
    {
        // Closing times count from the last response, so the time already elapsed is added. After
        // 100, the entry becomes 21700 and the countdown starts at 21700 - 100 = 21600.
        mRemainingTimeList[(int)day] = mElapsedTime + KeySeconds;
        SetWeekState(day);
    }

    private void SetWeekState(WeekType day)
    {
        // Set first, because ShowTime reads the day from here.
        Saved.WeekType = day;
        foreach (var (index, button) in mWeekButtonList.Index())
            button.SetState(isOpen: mRemainingTimeList[index] > 0, isChosen: index == (int)day);
        SetText(Week + "txtWeekName", sWeekQuestName[(int)day]);
        ShowTime();
        mList.ShowTab((int)day, mResponse.GetWeeklyList((int)day).StoryListList);
    }

    private void ShowTime() => SetText(Week + "txtCounts", TimeText(mRemainingTimeList[(int)Saved.WeekType] - mElapsedTime));

    private void Tick()
    {
        ShowTime();
        mElapsedTime++;
    }

    /// <summary>
    /// Uses Get and not Require, so that a missing timer manager is passed over, for example while
    /// the scene is torn down.
    /// </summary>
    private void StopClock() => ServiceLocator.Get<TimerManager>()?.UnregisterUpdate(Tick);

    private void SaveScroll()
    {
        mList.SaveScrollPosition((int)Saved.WeekType);
        mList.SaveScrollPositionToSaveData(SharedDataKey.SaveData.QuestWeekScrollPosition);
    }
}

/// <summary>A day of the week, which is open or locked.</summary>
public class WeekButtonPanelWidget : FrameImage
{
    private const int OpenFrame = 0;
    private const int LockedFrame = 2;

    public void SetState(bool isOpen, bool isChosen)
    {
        SetFrame("mcBtn", isOpen ? OpenFrame : LockedFrame);
        SetVisible("mcRock", !isOpen);
        SetVisible("mcChosen", isChosen);
    }
}
