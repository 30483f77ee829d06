/*
 * Supplies the two phases of a quest battle, the player's listed before the enemies'; each object
 * is made once and reused, so comparing references tells whose phase it is.
 */
namespace Vantrel.Battle.Quest;

/// <summary>The player's phase and the enemies' phase.</summary>
public class PhaseProvider_Quest : PhaseProviderBase
{
    public static PhaseProvider_Quest Instance => ServiceLocator.Require<PhaseProvider_Quest>();

    public QuestBattleManager.PlayerPhase _PlayerPhase { get; } = new();
    public QuestBattleManager.EnemyPhase _EnemyPhase { get; } = new();
    public bool IsPlayerPhase => CurrentPhase == _PlayerPhase;

    protected override BattleManager.Phase[] CreatePhaseList() => [_PlayerPhase, _EnemyPhase];
}
