namespace Vantrel.Battle;

public abstract partial class CombatProcessSequence_SkillBurst
{
    /// <summary>What a skill or burst needs to know.</summary>
    public new class Arguments(CombatProcessSequence_Attack.Arguments baseArguments, SkillBase skill)
    {
        /// <param name="defender">The chosen target, if the skill needs one.</param>
        public Arguments(BattleCharacter attacker, BattleCharacter? defender, RandomValue randomValue, SkillBase skill)
            : this(new(attacker, defender, EBattleTriggerType.Smash, randomValue, CombatResultCache.Dummy), skill) { }

        public CombatProcessSequence_Attack.Arguments BaseArguments => baseArguments;
        public SkillBase Skill => skill;
    }
}
