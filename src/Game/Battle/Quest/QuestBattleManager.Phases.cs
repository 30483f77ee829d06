/*
 * Tells whose turn a phase is: each read of CurrentTeam asks the battle manager for the team
 * afresh, so a phase stores none.
 */
namespace Vantrel.Battle.Quest;

public partial class QuestBattleManager
{
    /// <summary>The player's dolls act.</summary>
    public class PlayerPhase : Phase
    {
        public override DuelTeam? CurrentTeam => BattleManager.Instance.GetTeam<DuelTeam>(ETeamId.TeamSelf);
    }

    /// <summary>The enemies act.</summary>
    public class EnemyPhase : Phase
    {
        public override DuelTeam? CurrentTeam => BattleManager.Instance.GetTeam<DuelTeam>(ETeamId.TeamOpponent);
    }
}
