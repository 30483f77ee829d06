using Vantrel.Records;
using Trigger = Vantrel.Battle.EBattleTriggerType;

namespace Vantrel.Battle;

/// <summary>What every battle event tells: the kind of action behind it.</summary>
public abstract class EventArgumentBase_Battle(Trigger attackType) : EventArgumentBase
{
    public Trigger AttackType => attackType;
}

/// <summary>Something that one character does to another.</summary>
public abstract class EventArgumentBase_Attack(BattleCharacter attacker, BattleCharacter defender, Trigger type)
    : EventArgumentBase_Battle(type)
{
    public BattleCharacter Attacker => attacker;
    public BattleCharacter Defender => defender;
}

/// <summary>A character was defeated.</summary>
public class EventArgument_CharacterDead(BattleCharacter attacker, BattleCharacter defender, Trigger type)
    : EventArgumentBase_Attack(attacker, defender, type);

/// <summary>An attack gained by the chain before it and ended it.</summary>
public class EventArgument_UseChain(BattleCharacter attacker, BattleCharacter defender, Trigger type, int usedChainCount)
    : EventArgumentBase_Attack(attacker, defender, type)
{
    public int UsedChainCount => usedChainCount;
}

/// <summary>An attack begins.</summary>
public class EventArgument_TriggeredAttack(BattleCharacter attacker, BattleCharacter defender, Trigger type)
    : EventArgumentBase_Attack(attacker, defender, type);

/// <summary>A burst begins; it need not have a chosen target.</summary>
public class EventArgument_TriggeredBurst(BattleCharacter attacker, BattleCharacter? defender)
    : EventArgumentBase_Battle(Trigger.Smash)
{
    public BattleCharacter Attacker => attacker;
    public BattleCharacter? Defender => defender;
}

/// <summary>A skill begins; it need not have a chosen target.</summary>
public class EventArgument_TriggeredSkill(BattleCharacter attacker, BattleCharacter? defender)
    : EventArgumentBase_Battle(Trigger.ActiveSkill)
{
    public BattleCharacter Attacker => attacker;
    public BattleCharacter? Defender => defender;
}

/// <summary>A tribute begins.</summary>
public class EventArgument_TriggeredTribute(BattleCharacter attacker) : EventArgumentBase_Battle(Trigger.Tribute)
{
    public BattleCharacter Attacker => attacker;
}

/// <summary>A hit was critical.</summary>
public class EventArgument_TriggeredCritical(BattleCharacter attacker, BattleCharacter defender, Trigger type)
    : EventArgumentBase_Attack(attacker, defender, type);

/// <summary>A hit has left an ailment.</summary>
public class EventArgument_StatusAdded(BattleCharacter attacker, BattleCharacter defender, EArtEffectId artId, Trigger type)
    : EventArgumentBase_Attack(attacker, defender, type)
{
    public EArtEffectId ArtId => artId;
}

/// <summary>A character is about to lose HP.</summary>
public class EventArgument_ApplyDamage(BattleCharacter attacker, BattleCharacter defender, Trigger type)
    : EventArgumentBase_Attack(attacker, defender, type);

/// <summary>A character is about to gain HP.</summary>
public class EventArgument_HealHp(BattleCharacter attacker, BattleCharacter defender, int healedHp)
    : EventArgumentBase_Attack(attacker, defender, Trigger.Empty)
{
    public int HealedHp => healedHp;
}

/// <summary>A defeated character is about to stand up again.</summary>
public class EventArgument_CharacterRevived(BattleCharacter attacker, BattleCharacter defender, int healedHp)
    : EventArgumentBase_Attack(attacker, defender, Trigger.Empty)
{
    public int HealedHp => healedHp;
}

/// <summary>The player's chain has grown or ended.</summary>
public class EventArgument_ChainCountChanged(int chainCount) : EventArgumentBase_Battle(Trigger.Empty)
{
    public int ChainCount => chainCount;
}
