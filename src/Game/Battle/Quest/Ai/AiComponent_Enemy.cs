/*
 * Limits how often an enemy acts in a phase: normal attacks and skills raise the same count, and
 * CanAttack compares it with the limit of the character. The choice of attackers reads CanAttack,
 * and a new enemy phase sets the count back to zero.
 */
namespace Vantrel.Battle.Quest;

/// <summary>Counts the attacks that an enemy has started in this enemy phase.</summary>
public class AiComponent_Enemy : AiComponent
{
    private readonly PhaseProviderBase mPhases = ServiceLocator.Require<PhaseProviderBase>();

    /// <summary>
    /// Raised as soon as an attack is triggered and counted, not when its scene ends.
    /// </summary>
    public Action<AiComponent_Enemy>? OnAttackFinishedCallback;

    public AiComponent_Enemy(BattleCharacter_Enemy enemy)
        : base(enemy)
    {
        CharacterPrivate = enemy;
        mPhases.OnEnterPhaseCallback += OnPhaseEntered;
        GetComponent<NormalAttackTriggerComponent>().OnTriggeredCallback += _ => IncrementAttackCount();
        GetComponent<SkillComponent>().OnTriggeredCallback += (_, _) => IncrementAttackCount();
    }

    public BattleCharacter_Enemy CharacterPrivate { get; }
    public int AttackCount { get; private set; }
    /// <summary>
    /// With a limit of 2, counts of 0 and 1 allow another attack and 2 does not.
    /// </summary>
    public bool CanAttack => AttackCount < CharacterPrivate.AttackCount;

    public void SetAttackCount(int count) => AttackCount = count;

    public void ResetAttackCount() => AttackCount = 0;

    /// <summary>
    /// Without this the phase provider would go on calling a destroyed component.
    /// </summary>
    protected override void OnDestroy() => mPhases.OnEnterPhaseCallback -= OnPhaseEntered;

    private void OnPhaseEntered(BattleManager.Phase phase)
    {
        // Other phases leave the count alone, and so does an enemy phase for an enemy that is not
        // standing.
        if (phase is QuestBattleManager.EnemyPhase && QuestBattleManager.IsStanding(CharacterPrivate))
            ResetAttackCount();
    }

    private void IncrementAttackCount()
    {
        AttackCount++;
        OnAttackFinishedCallback?.Invoke(this);
    }
}
