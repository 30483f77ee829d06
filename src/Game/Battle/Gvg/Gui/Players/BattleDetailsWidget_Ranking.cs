/*
 * Fills the ranking view from the running battle and sorts it again as the players' figures
 * change. The root pairs each team widget with a club; the team widget then listens to its members
 * and writes the sorted members into its rows from top to bottom. Changes only ask for a sorting
 * through RankSoon, and the timer runs it later.
 */
using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>Both clubs in the order of their scores.</summary>
public class BattleDetailsWidget_Ranking : GvgRankingRootWidget
{
    public BattleDetailsWidget_Ranking()
    {
        foreach (var (rows, club) in TeamList.Cast<BattleDetailsWidget_Ranking_Team>().Zip(Clubs))
            rows.InitializeTeam(club);
    }

    /// <summary>
    /// The spread builds a list of the base type around the battle's own widgets, which is why the
    /// constructor may cast them back.
    /// </summary>
    protected override List<GvgRankingTeamWidget> LoadTeamWidgetList(string name) =>
        [.. LoadWidgetListByName<BattleDetailsWidget_Ranking_Team>(name)];
}

/// <summary>Keeps the rows of one club in order.</summary>
public class BattleDetailsWidget_Ranking_Team : GvgRankingTeamWidget
{
    private Team_Gvg mTeam = null!;
    private bool mIsDirtyRanking;

    public void InitializeTeam(Team_Gvg team)
    {
        mTeam = team;
        foreach (var member in team.CharacterList)
        {
            member.GetComponent<ScoreComponent>().OnScoreChangedCallback += _ => RankSoon();
            member.GetComponent<BasicInformationComponent_Player>().OnInformationChangedCallback += _ => RankSoon();
            member.GetComponent<FormationComponent>().OnFormationIdChangedCallback += (_, _) => RankSoon();
        }
        UpdateRanking();
    }

    public void UpdateRanking()
    {
        // Cleared before the rows are filled, so that a change arriving from here on can book
        // another sorting.
        mIsDirtyRanking = false;
        // Rows and members are paired until the shorter list ends.
        var members = mTeam.GetBattleCharacterListSortedByScore();
        foreach (var (row, member) in PlayerWidgetList.Cast<BattleDetailsWidget_Ranking_Item>().Zip(members))
            row.SetCharacter(member);
    }

    protected override List<GvgRankingPlayerWidget> LoadPlayerWidgetList(string name) =>
        [.. LoadWidgetListByName<BattleDetailsWidget_Ranking_Item>(name)];

    // One update changes ten players.
    private void RankSoon()
    {
        // Only the first change books a tick. If ten scores change before it comes, nine find the
        // flag set, and the club is sorted once.
        if (!mIsDirtyRanking)
            GvgBattleManager.Timers.RegisterOneTick(UpdateRanking);
        mIsDirtyRanking = true;
    }
}

/// <summary>What one player of the running battle has done.</summary>
public class BattleDetailsWidget_Ranking_Item : GvgRankingPlayerWidget
{
    public void SetCharacter(BattleCharacter member)
    {
        var counts = member.GetComponent<BasicInformationComponent_Player>();
        SetName(member.Name);
        SetPoint(member.GetComponent<ScoreComponent>().Score);
        SetCounts(counts.AttackedCount, counts.KilledCount, counts.ShootedCount);
        SetFormation(member.Slot(), member.IsLocalPlayer(), !member.IsForward());
    }
}
