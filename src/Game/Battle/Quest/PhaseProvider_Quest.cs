namespace Vantrel.Battle.Quest;

/// <summary>The player's phase and the enemies' phase.</summary>
public class PhaseProvider_Quest : PhaseProviderBase
{
    protected override BattleManager.Phase[] CreatePhaseList() => [new QuestBattleManager.PlayerPhase(), new QuestBattleManager.EnemyPhase()];
}
