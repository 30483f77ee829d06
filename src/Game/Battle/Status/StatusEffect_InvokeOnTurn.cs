using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>Holds for a turn after the character has made so many normal attacks.</summary>
public sealed class StatusEffect_InvokeOnAttackCount(
    EArtEffectId id,
    float[] values,
    EEnableType enableType,
    float enableTime,
    EArtEffectId invokeArtEffectId
) : StatusEffect_InvokeArtBase(id, values, enableType, enableTime, invokeArtEffectId)
{
    public int InvokeAttackCount => (int)EffectValueList[1];
    protected override (EEnableType, float) Invoked => (EEnableType.Limited, 1);
}

/// <summary>Holds while the character has no more than a part of its HP.</summary>
public sealed class StatusEffect_InvokeOnRestHp(
    EArtEffectId id,
    float[] values,
    EEnableType enableType,
    float enableTime,
    EArtEffectId invokeArtEffectId
) : StatusEffect_InvokeArtBase(id, values, enableType, enableTime, invokeArtEffectId)
{
    public float InvokeRestHpRate => EffectValueList[1];
    protected override (EEnableType, float) Invoked => (EEnableType.Static, 0);
}

/// <summary>Holds while the character has all of its HP.</summary>
public sealed class StatusEffect_InvokeOnMaxHp(
    EArtEffectId id,
    float[] values,
    EEnableType enableType,
    float enableTime,
    EArtEffectId invokeArtEffectId
) : StatusEffect_InvokeArtBase(id, values, enableType, enableTime, invokeArtEffectId)
{
    protected override (EEnableType, float) Invoked => (EEnableType.Static, 0);

    public override EMiniWindowMessageId GetMiniWindowMessageId() => EMiniWindowMessageId.None;
}
