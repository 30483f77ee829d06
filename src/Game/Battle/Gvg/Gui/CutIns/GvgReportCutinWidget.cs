/*
 * Shows the interim report at the times the match lays down. Each frame Update takes a time that
 * has passed from the queue and notes it in mIsReportTimeElapsed, and the report plays as soon as
 * nothing is in its way. PlayReportAnimation fills in both clubs, the clock and a line that fits
 * the scores before it starts. A change to a duel, a core attack or the end of the battle cancels
 * a report that is running.
 */
using Vantrel.Gui;
using Vantrel.Localize;
using static Vantrel.Battle.BattleManager;
using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>
/// The interim report: both scores, the best of each club and the time until the bonus. One that falls into a duel or a core
/// attack waits, after a duel until its result has been read and counts. It makes way for windows, and none begins over one.
/// </summary>
public class GvgReportCutinWidget : GvgCutin
{
    public const float CompeteScoreRatio = 0.2f;

    private const EStateType Busy = EStateType.Duel | EStateType.Core;

    /// <summary>
    /// Indexed by the value of EBattleSituation, so the order here must be the same as there.
    /// </summary>
    private static readonly (GvgLocalizeKey Begin, GvgLocalizeKey End)[] sMessageRangeList =
    [
        (GvgLocalizeKey.ReportMessage_Advantage_Begin, GvgLocalizeKey.ReportMessage_Advantage_End),
        (GvgLocalizeKey.ReportMessage_Compete_Begin, GvgLocalizeKey.ReportMessage_Compete_End),
        (GvgLocalizeKey.ReportMessage_Disadvantage_Begin, GvgLocalizeKey.ReportMessage_Disadvantage_End),
    ];

    private readonly Queue<float> mPlayTimeList;
    private readonly FrameImage mBoard;
    private bool mIsReportTimeElapsed;

    public GvgReportCutinWidget()
    {
        mBoard = Bind<FrameImage>("mcReportsWin0000");
        // Times already past are left out, so whoever joins late is not shown old reports. Only
        // the front of the queue is looked at, so the times must be in ascending order.
        mPlayTimeList = new(
            Match
                .ConstantData.ReportTimeSecondsList.Select(time => (float)time)
                .Where(time => time > Match.BattleTimeSinceStartup)
        );
        EachFrame(Update);
        FollowState(state =>
        {
            // A report cut short here is not made up for, as its flag was cleared when it began.
            if (state.IsAnyOf(Busy | EStateType.BattleFinish))
                Cancel();
        });
    }

    public enum EBattleSituation
    {
        Advantage,
        Compete,
        Disadvantage,
        Number,
    }

    /// <summary>
    /// The gap is measured against the lower score: 1000 to 1200 is 200 / 1000 = 0.2 and still
    /// Compete, 1000 to 1300 is 0.3 and is not. Where a score is 0 there is nothing to divide by,
    /// and only the comparison decides.
    /// </summary>
    public static EBattleSituation GetBattleSituation(int own, int other) =>
        Math.Min(own, other) is not 0 and var low && (float)Math.Abs(own - other) / low <= CompeteScoreRatio
            ? EBattleSituation.Compete
        : other < own ? EBattleSituation.Advantage
        : EBattleSituation.Disadvantage;

    public static string ClockOf(float seconds)
    {
        // Fractions are cut off and a time that has passed counts as 0: 75.9 becomes 75 and reads
        // 1:15.
        var span = TimeSpan.FromSeconds((int)Math.Max(seconds, 0));
        return $"{span.Minutes}:{span.Seconds}";
    }

    public void PlayReportAnimation()
    {
        if (IsVisible)
            return;
        var own = Match.OwnTeam;
        var other = Match.OpponentTeam;
        ShowClub(own, "Ally");
        ShowClub(other, "Enemy");
        mBoard.SetText("txtFantasistaTime", ClockOf(own.BonusBeginTime - Match.BattleTimeSinceStartup));
        var (begin, end) = sMessageRangeList[(int)GetBattleSituation(own.Score, other.Score)];
        SetText("mcBalloon0000/txtDJmess0000", AnyLine(begin, end));
        Play();
    }

    private static bool IsBusy =>
        Match.CurrentStateType.IsAnyOf(Busy)
        || GvgHud.Current._DuelResultCutin.IsVisible
        || GvgHud.Current.HasOpenWindow
        || WebSocketClient_Vantrel.IsUpdateAskedFor;

    private void Update()
    {
        if (IsVisible && GvgHud.Current.HasOpenWindow)
            Cancel();
        if (mPlayTimeList.TryPeek(out float time) && Match.BattleTimeSinceStartup > time)
        {
            mPlayTimeList.Dequeue();
            mIsReportTimeElapsed = true;
        }
        // The flag stays set while something is in the way, so the report is put off and not lost.
        // It is no counter: two times that pass during one duel give one report.
        if (!mIsReportTimeElapsed || IsBusy || GvgHud.Current.IsOver)
            return;
        mIsReportTimeElapsed = false;
        PlayReportAnimation();
    }

    private void ShowClub(Team_Gvg club, string side)
    {
        mBoard.SetText($"txt{side}ClubName", club.TeamName);
        mBoard.Bind<FrameImage>($"mcEmblemPosition{side}").ShowIcon(BattlePictures.Emblem(club.LogoId));
        mBoard.Bind<ScoreWidget>($"mcGVGscore{side}").UpdateScore(Math.Abs(club.Score), isCurrent: true);
        var best = club.GetBattleCharacterListSortedByScore();
        // The number of name fields on the board decides how many are listed. Places without a
        // player show a dash.
        foreach (var (i, name) in mBoard.LoadWidgetListByName<TextField>($"txt{side}MemberName", 1).Index())
        {
            name.Text = best.ElementAtOrDefault(i)?.Name ?? "-";
            mBoard.SetFrame($"mcPositionMark{side}{i + 1}", StarFrame.Of(best.ElementAtOrDefault(i)));
        }
    }
}
