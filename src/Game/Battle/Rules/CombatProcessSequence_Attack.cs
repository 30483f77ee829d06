using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>An attack of one character. Here are the steps that all kinds of attacks share.</summary>
public abstract partial class CombatProcessSequence_Attack(CombatProcessSequence_Attack.Arguments arguments)
    : CombatProcessSequence
{
    public BattleCharacter Attacker => arguments.Attacker;
    public BattleCharacter? Defender => arguments.Defender;
    public RandomValue RandomValue => arguments.RandomValue;
    public CombatResultCache ResultCache => arguments.ResultCache;

    /// <summary>By <see cref="DamageType"/>, how much the relation of the forces counts.</summary>
    protected abstract float[] ForceDamageRate { get; }

    /// <summary>The defender of an attack that cannot do without.</summary>
    protected BattleCharacter ChosenTarget => Defender ?? throw new InvalidOperationException("The attack is aimed at nobody.");

    /// <summary>The attack with its buffs alone.</summary>
    public float CalculateBuffAttack() => Process_CalculateBuffAttack(Attacker, Process_CalculateAttackRate(Attacker));

    /// <summary>The chosen target's defence with its buffs.</summary>
    public float CalculateBuffDefense() => CalculateBuffDefense(ChosenTarget);

    public float CalculateBuffDefense(BattleCharacter defender) => Process_CalculateBuffDefense(defender);

    /// <summary>What every attack needs to know.</summary>
    public class Arguments(
        BattleCharacter attacker,
        BattleCharacter? defender,
        EBattleTriggerType battleTriggerType,
        RandomValue randomValue,
        CombatResultCache resultCache
    )
    {
        public BattleCharacter Attacker => attacker;

        /// <summary>The chosen target; a skill may need none.</summary>
        public BattleCharacter? Defender => defender;
        public EBattleTriggerType BattleTriggerType => battleTriggerType;
        public RandomValue RandomValue => randomValue;
        public CombatResultCache ResultCache => resultCache;

        /// <summary>How much harder an attacker hits a certain defender.</summary>
        public Func<BattleCharacter, BattleCharacter, float>? GetAttackRateForSpecialTarget { get; private set; }

        public void SetGetAttackRateForSpecialTargetFunc(Func<BattleCharacter, BattleCharacter, float> function) =>
            GetAttackRateForSpecialTarget = function;
    }
}
