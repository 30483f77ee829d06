using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>Marks a special action of an enemy, which its AI carries out.</summary>
public abstract class StatusEffect_EnemyActionBase(EArtEffectId id, float[] values, EEnableType enableType, float enableTime)
    : StatusEffectGoodBase(id, values, enableType, enableTime)
{
    /// <summary>The enemy skill that the action uses.</summary>
    public int SkillId => (int)EffectValueList[0];
}

/// <summary>The enemy strikes back once its HP has sunk.</summary>
public sealed class StatusEffect_EnemyActionRevenge(EArtEffectId id, float[] values, EEnableType enableType, float enableTime)
    : StatusEffect_EnemyActionBase(id, values, enableType, enableTime)
{
    public float TriggerHpRate => EffectValueList[1];
}

/// <summary>The enemy acts every so many of its phases.</summary>
public sealed class StatusEffect_EnemyActionTurn(EArtEffectId id, float[] values, EEnableType enableType, float enableTime)
    : StatusEffect_EnemyActionBase(id, values, enableType, enableTime)
{
    public float TriggerTurnCount => EffectValueList[1];
}

/// <summary>The enemy answers a hit of a force that beats its own.</summary>
public sealed class StatusEffect_EnemyActionMirror(EArtEffectId id, float[] values, EEnableType enableType, float enableTime)
    : StatusEffect_EnemyActionBase(id, values, enableType, enableTime);

/// <summary>The enemy prepares what it does in its next turn.</summary>
public sealed class StatusEffect_EnemyActionNextTurn(EArtEffectId id, float[] values, EEnableType enableType, float enableTime)
    : StatusEffect_EnemyActionBase(id, values, enableType, enableTime);
