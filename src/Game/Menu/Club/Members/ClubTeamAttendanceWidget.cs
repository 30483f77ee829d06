using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>Who means to take part in the club's two battles on each day of the week, and how many do.</summary>
public class ClubTeamAttendanceWidget : FrameImage
{
    private readonly ListWidget<UserInfoData> mScrollParent;

    public ClubTeamAttendanceWidget()
    {
        for (int day = 0; day < WeekPlan.Days; day++)
            SetFrame($"mcWeekName{day}", day);
        mScrollParent = Bind<ListWidget<UserInfoData>>("mcScrollParent");
        mScrollParent.Rows.Add<FrameImage>("MenuClub.swf:mcPnlAttendance", Draw);
    }

    private static IEnumerable<(int Battle, int Day)> Week =>
        Enumerable.Range(0, 2).SelectMany(battle => Enumerable.Range(0, WeekPlan.Days).Select(day => (battle, day)));

    public void SetData(IReadOnlyList<UserInfoData> members)
    {
        foreach (var (battle, day) in Week)
            SetNumber($"txtWeekCount{battle}{day}", members.Count(member => Entry(member, battle, day) == WeekPlan.TakesPart));
        mScrollParent.Show(members);
    }

    /// <summary>For a page that closes by itself. This one goes with the list of members.</summary>
    public void ClosePopup() { }

    /// <summary>For a button that leads back to the list; the tabs above the page do.</summary>
    public void OnChangeModeBtn() => IsVisible = false;

    private static int Entry(UserInfoData member, int battle, int day)
    {
        var entries = battle == 0 ? member.GvgEntryList1List : member.GvgEntryList2List;
        return day < entries.Count ? entries[day] : WeekPlan.StaysAway;
    }

    private static void Draw(FrameImage row, UserInfoData member)
    {
        row.SetText("txtUserName", member.UserName);
        row.SetNumber("txtLv", member.UserLevel);
        row.SetFrame("mcPositionMark", member.Position - 1);
        row.Bind<FrameImage>("mcAvaterIconPosition").ShowPortrait(member);
        foreach (var (battle, day) in Week)
            row.SetFrame($"mcAttendanceMark{battle}{day}", Entry(member, battle, day) == WeekPlan.StaysAway ? 0 : 1);
    }
}
