/*
 * Edits a week's attendance for two battles a day. OpenPopup(profile) copies the server's lists
 * into mPlan, the day cells choose mTargetWeek, and the join and stay-away buttons write into
 * mPlan at that day. SetView redraws the marks and buttons after each change. Nothing is sent
 * until ClosePopup, which sends the whole plan and lets the callback run once the server has
 * answered.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Social;

/// <summary>
/// Lets the player plan in which of his club's battles he takes part. The plan is sent whenever the popup closes.
/// </summary>
public class ProfileTimeChangePopup : ProfilePopupBase
{
    private const string Planner = "mcPopupTimeChange/";
    private const int Games = 2;
    private const float MarkerSeconds = 0.1f;

    private readonly Action mOnSaved;
    private readonly WeekPlanWidget mWeek;
    private readonly FrameImage mWeekdaySelect;

    /// <summary>By game and day.</summary>
    private int[][] mPlan = [];
    /// <summary>
    /// The chosen day as an index into both rows of mPlan, with 0 for Monday.
    /// </summary>
    private int mTargetWeek;

    public ProfileTimeChangePopup(Action onSaved)
        : base("mcPopupProfileAttendance")
    {
        mOnSaved = onSaved;
        mWeek = Bind<WeekPlanWidget>(Planner + "mcProfileAstroTime");
        mWeekdaySelect = mWeek.Bind<FrameImage>("mcWeekdaySelect");
        // Foreach gives each handler its own day. The counter of a for loop would be shared, and
        // every cell would choose the value it ended on.
        foreach (int day in Enumerable.Range(0, WeekPlan.Days))
            BindDay(day);
        foreach (int game in Enumerable.Range(0, Games))
        {
            BindButton(PathOf(game, "mcJoinBtn"), SystemSound.Confirm, () => Plan(game, WeekPlan.TakesPart));
            BindButton(PathOf(game, "mcUnJoinBtn"), SystemSound.Confirm, () => Plan(game, WeekPlan.StaysAway));
        }
        BindButton(Planner + "mcBtnClose", SystemSound.Cancel, ClosePopup);
    }

    public void OpenPopup(Downlink_Profile profile)
    {
        // Must come before SetView, which reads both rows. Each row gets exactly one entry per
        // day: a missing day reads as 0, and whatever is not StaysAway becomes TakesPart.
        mPlan = [Week(profile.GvgEntry.FirstGameListList), Week(profile.GvgEntry.SecondGameListList)];
        foreach (var (game, slot) in new[] { profile.ClubGvgTime1, profile.ClubGvgTime2 }.Index())
            SetText(PathOf(game, "mcSwith/txtGvgTime"), ProfilePage.StartOf(slot));
        mTargetWeek = 0;
        SetView();
        // Puts the marker on Monday before the popup opens, without the 0.1 second glide that a
        // tap on a day gets.
        mWeekdaySelect.FinishMoveTo(mWeek.MarkOf(0, mTargetWeek).Position);
        OpenPopup();

        static int[] Week(IReadOnlyList<int> days) =>
            [
                .. Enumerable
                    .Range(0, WeekPlan.Days)
                    .Select(day => days.ElementAtOrDefault(day) == WeekPlan.StaysAway ? WeekPlan.StaysAway : WeekPlan.TakesPart),
            ];
    }

    public override void ClosePopup()
    {
        // Before the first opening mPlan is empty and mPlan[0] would throw; a popup that is not
        // open has no plan to send either.
        if (!IsOpen)
            return;
        Calls.UpdateGvgTimeShift.Send(
            new()
            {
                GvgEntry = new() { FirstGameList = [.. mPlan[0]], SecondGameList = [.. mPlan[1]] },
            },
            mOnSaved
        );
        base.ClosePopup();
    }

    /// <summary>
    /// Games count from 0 here but from 1 in the symbol: game 0 with "mcJoinBtn" gives
    /// "mcPopupTimeChange/mcGameAttendance1/mcJoinBtn".
    /// </summary>
    private static string PathOf(int game, string part) => $"{Planner}mcGameAttendance{game + 1}/{part}";

    private void BindDay(int day)
    {
        foreach (var cell in new[] { mWeek.NameOf(day), mWeek.MarkOf(0, day), mWeek.MarkOf(1, day) })
            cell.OnTap(SystemSound.Confirm, () => ChnageTargetWeek(day));
    }

    private void ChnageTargetWeek(int day)
    {
        mTargetWeek = day;
        SetView();
        mWeekdaySelect.MoveTo(mWeek.MarkOf(0, day).Position, MarkerSeconds);
    }

    private void Plan(int game, int value)
    {
        mPlan[game][mTargetWeek] = value;
        SetView();
    }

    private void SetView()
    {
        mWeek.Show(mPlan);
        for (int game = 0; game < Games; game++)
        {
            // Only the button that would change the chosen day can be pressed, so the disabled one
            // also tells the present choice.
            bool staysAway = mPlan[game][mTargetWeek] == WeekPlan.StaysAway;
            Bind<ButtonWidget>(PathOf(game, "mcJoinBtn")).IsButtonEnabled = staysAway;
            Bind<ButtonWidget>(PathOf(game, "mcUnJoinBtn")).IsButtonEnabled = !staysAway;
        }
    }
}
