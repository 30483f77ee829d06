namespace Vantrel.Battle;

/// <summary>The tag under which battles announce what happens in them.</summary>
public static class BattleEventConstant
{
    public static readonly int EventTag = HashCodeUtility.GetHashCode("Battle");
}

/// <summary>What happened in a battle.</summary>
public enum EBattleEventType
{
    CharacterDead,
    UseChain,
    TriggeredAttack,
    TriggeredBurst,
    TriggeredSkill,
    TriggeredTribute,
    TriggeredCritical,
    StatusAdded,
    ApplyDamage,
    HealHp,
    CharacterRevived,
    ChainCountChanged,
}

/// <summary>Announces events of battles.</summary>
public static class BattleEvents
{
    public static void Post(EventBase happened) =>
        GameManager.Instance._EventSystem.PostEvnet(happened, EEventCallType.Synchronously);
}
