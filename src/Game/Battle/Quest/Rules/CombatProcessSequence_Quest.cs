/*
 * Makes the general attack sequences build quest versions of their parts by overriding their
 * factory methods. A chain creates a drive or a joint blow for a place in its order, the joint
 * blow creates child drives, and both end in single normal attacks. A drive also gives its attack
 * the lookup for extra damage against certain enemies, which reads the attacker's status effects.
 */
namespace Vantrel.Battle.Quest;

/// <summary>A chain of normal attacks in a quest battle.</summary>
public class CombatProcessSequence_Attack_List_Quest(CombatProcessSequence_Attack_List.Arguments arguments)
    : CombatProcessSequence_Attack_List(arguments)
{
    /// <summary>
    /// Handed to the drives and the joint blow alike, so the whole chain draws from one random
    /// source. Field initialisers run before the base constructor, so it is set even if that calls
    /// the factories.
    /// </summary>
    private readonly RandomValue mRandom = arguments.Random;

    protected override CombatProcessSequence_Attack_Drive CreateCombatProcessSequence_Attack_Drive(
        CombatResultData_Attack_List result,
        int attackOrder,
        CombatResultCache cache
    ) => new CombatProcessSequence_Attack_Drive_Quest(new(result.DriveResultDataList[attackOrder], attackOrder, mRandom, cache));

    /// <summary>
    /// Takes the result at its own place in the order, as a drive does, and the chain's doll list
    /// besides.
    /// </summary>
    protected override CombatProcessSequence_Attack_Synchro CreateCombatProcessSequence_Attack_Synchro(
        CombatResultData_Attack_List result,
        int attackOrder,
        CombatResultCache cache
    ) =>
        new CombatProcessSequence_Attack_Synchro_Quest(
            new(result.DollList, result.DriveResultDataList[attackOrder], attackOrder, mRandom, cache)
        );
}

/// <summary>One drive in a quest battle, where dolls may hit certain enemies harder.</summary>
public class CombatProcessSequence_Attack_Drive_Quest(CombatProcessSequence_Attack_Drive.Arguments arguments)
    : CombatProcessSequence_Attack_Drive(arguments)
{
    protected override CombatProcessSequence_NormalAttack CreateCombatProcessSequence(
        CombatProcessSequence_NormalAttack.Arguments attack
    )
    {
        // Must come before the sequence is created, so that its constructor already receives
        // arguments that carry the lookup.
        attack.BaseArguments.SetGetAttackRateForSpecialTargetFunc(
            CombatProcessSequence_Utility_Quest.GetAttackRateForSpecialTarget
        );
        return new CombatProcessSequence_NormalAttack_Quest(attack);
    }
}

/// <summary>The joint blow of a chain in a quest battle.</summary>
public class CombatProcessSequence_Attack_Synchro_Quest(CombatProcessSequence_Attack_Synchro.Arguments arguments)
    : CombatProcessSequence_Attack_Synchro(arguments)
{
    /// <summary>
    /// Children are quest drives, so their attacks get the special-target lookup too.
    /// </summary>
    protected override CombatProcessSequence_Attack_Drive CreateChildCombatProcessSequence(
        CombatProcessSequence_Attack_Drive.Arguments child
    ) => new CombatProcessSequence_Attack_Drive_Quest(child);

    protected override CombatResultData_Attack_Synchro CreateResultData(List<CombatResultData_Attack_Drive> children) =>
        new(children);

    protected override CombatProcessSequence_NormalAttack CreateCombatProcessSequence(
        CombatProcessSequence_NormalAttack.Arguments attack
    ) => new CombatProcessSequence_NormalAttack_Quest(attack);
}

/// <summary>One normal attack in a quest battle.</summary>
public class CombatProcessSequence_NormalAttack_Quest(CombatProcessSequence_NormalAttack.Arguments arguments)
    : CombatProcessSequence_NormalAttack(arguments);

/// <summary>Knows how much harder a doll hits certain enemies.</summary>
public static class CombatProcessSequence_Utility_Quest
{
    /// <summary>
    /// The two rates add up: 0.2 for the enemy's id and 0.1 for its ethnic type give 0.3. With no
    /// match, or a defender that is null or no enemy, the sum is 0 and not 1.
    /// </summary>
    public static float GetAttackRateForSpecialTarget(BattleCharacter attacker, BattleCharacter? defender) =>
        GetAttackRateByEnemyId(attacker, defender) + GetAttackRateByEthnicType(attacker, defender);

    /// <summary>
    /// An id without an entry yields 0. The attacker's status is read only once the defender has
    /// proved to be an enemy.
    /// </summary>
    public static float GetAttackRateByEnemyId(BattleCharacter attacker, BattleCharacter? defender) =>
        defender is BattleCharacter_Enemy enemy ? StatusOf(attacker).AttackUpByEnemyId.GetValueOrDefault(enemy.EnemyId) : 0;

    public static float GetAttackRateByEthnicType(BattleCharacter attacker, BattleCharacter? defender) =>
        defender is BattleCharacter_Enemy enemy ? StatusOf(attacker).AttackUpByEthnicType.GetValueOrDefault(enemy.EthnicType) : 0;

    private static StatusEffectGoodBadParameter StatusOf(BattleCharacter attacker) =>
        attacker.GetComponent<StatusComponent>().GetEffectedParameter().GoodBadParameter;
}
