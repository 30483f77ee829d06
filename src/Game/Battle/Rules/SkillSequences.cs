using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>An active skill of a doll or an enemy.</summary>
public class CombatProcessSequence_ActiveSkill(CombatProcessSequence_SkillBurst.Arguments arguments)
    : CombatProcessSequence_SkillBurst(arguments)
{
    protected internal override CombatResultDataBase ExecuteInternal()
    {
        BattleEvents.Post(new Event_TriggeredSkill(Attacker, Defender));
        return base.ExecuteInternal();
    }

    protected override float GetSkillEffectRate(BattleCharacter attacker) =>
        BattleFormulas.Planner_Calculate_SkillAttack_EffectRate(
            attacker.GetComponent<SkillComponent>().SkillAttackRate + UpDown(attacker).SkillRate
        );
}

/// <summary>A doll's burst.</summary>
public class CombatProcessSequence_Burst(CombatProcessSequence_SkillBurst.Arguments arguments)
    : CombatProcessSequence_SkillBurst(arguments)
{
    protected override EBattleTriggerType TriggerType => EBattleTriggerType.Smash;

    protected internal override CombatResultDataBase ExecuteInternal()
    {
        BattleEvents.Post(new Event_TriggeredBurst(Attacker, Defender));
        return base.ExecuteInternal();
    }

    protected override float GetSkillEffectRate(BattleCharacter attacker) =>
        BattleFormulas.Planner_Calculate_SkillAttack_EffectRate(
            attacker.GetComponent<BurstComponent>().BurstAttackRate + UpDown(attacker).BurstRate
        );
}

/// <summary>The player's own skill. It has the strength of all dolls, and no status effect changes it.</summary>
public class CombatProcessSequence_PlayerSkill(CombatProcessSequence_SkillBurst.Arguments arguments)
    : CombatProcessSequence_SkillBurst(arguments)
{
    // Nothing ever writes to it, so all battles share it.
    private static readonly StatusEffectParameter sDummyStatusEffectParameter = new();

    protected override StatusEffectParameter GetStatusEffectParameter(BattleCharacter character) => sDummyStatusEffectParameter;

    protected override int GetAttackPoint(BattleCharacter attacker) => attacker.SlaveList.Sum(base.GetAttackPoint);
}
