/*
 * Gives each battle announcement a class that builds its own argument object and hands it, with an
 * EBattleEventType, to Event_BattleBase. The base turns these into the tag, code and argument of
 * an EventBase, so a subclass is nothing but a constructor call. BattleListener subscribes under
 * the same tag and passes on only the argument, so its callback tells events apart by the
 * argument's class. A new kind of event takes an enum value, an argument class and an event class
 * that joins the two.
 */
using Vantrel.Records;
using Trigger = Vantrel.Battle.EBattleTriggerType;
using Type = Vantrel.Battle.EBattleEventType;

namespace Vantrel.Battle;

/// <summary>Something that a battle announces. Listeners hear it before the announcing step goes on.</summary>
public abstract class Event_BattleBase(Type type, EventArgumentBase_Battle argument) : EventBase
{
    /// <summary>
    /// BattleListener uses this same tag and casts what it catches to Event_BattleBase, so whatever
    /// carries the tag must derive from this class, or the cast throws.
    /// </summary>
    public override int Tag => BattleEventConstant.EventTag;
    /// <summary>
    /// The bare number of the enum value: it tells the kinds apart only as long as no two members
    /// of EBattleEventType share a number.
    /// </summary>
    public override int EventCode => (int)type;
    /// <summary>
    /// The one object made when the event was constructed, so listeners share it. Its declared type
    /// is the wide one, but the constructor takes only an EventArgumentBase_Battle, so AttackType
    /// can be read after a cast.
    /// </summary>
    public override EventArgumentBase Argument => argument;
}

/// <inheritdoc cref="EventArgument_CharacterDead"/>
public class Event_CharacterDead(BattleCharacter attacker, BattleCharacter defender, Trigger type)
    : Event_BattleBase(Type.CharacterDead, new EventArgument_CharacterDead(attacker, defender, type));

/// <inheritdoc cref="EventArgument_UseChain"/>
public class Event_UseChain(BattleCharacter attacker, BattleCharacter defender, Trigger type, int count)
    : Event_BattleBase(Type.UseChain, new EventArgument_UseChain(attacker, defender, type, count));

/// <inheritdoc cref="EventArgument_TriggeredAttack"/>
public class Event_TriggeredAttack(BattleCharacter attacker, BattleCharacter defender, Trigger type)
    : Event_BattleBase(Type.TriggeredAttack, new EventArgument_TriggeredAttack(attacker, defender, type));

/// <inheritdoc cref="EventArgument_TriggeredBurst"/>
public class Event_TriggeredBurst(BattleCharacter attacker, BattleCharacter? defender)
    : Event_BattleBase(Type.TriggeredBurst, new EventArgument_TriggeredBurst(attacker, defender));

/// <inheritdoc cref="EventArgument_TriggeredSkill"/>
public class Event_TriggeredSkill(BattleCharacter attacker, BattleCharacter? defender)
    : Event_BattleBase(Type.TriggeredSkill, new EventArgument_TriggeredSkill(attacker, defender));

/// <inheritdoc cref="EventArgument_TriggeredTribute"/>
public class Event_TriggeredTribute(BattleCharacter attacker)
    : Event_BattleBase(Type.TriggeredTribute, new EventArgument_TriggeredTribute(attacker));

/// <inheritdoc cref="EventArgument_TriggeredCritical"/>
public class Event_TriggeredCritical(BattleCharacter attacker, BattleCharacter defender, Trigger type)
    : Event_BattleBase(Type.TriggeredCritical, new EventArgument_TriggeredCritical(attacker, defender, type));

/// <inheritdoc cref="EventArgument_StatusAdded"/>
public class Event_StatusAdded(BattleCharacter attacker, BattleCharacter defender, EArtEffectId artId, Trigger type)
    : Event_BattleBase(Type.StatusAdded, new EventArgument_StatusAdded(attacker, defender, artId, type));

/// <inheritdoc cref="EventArgument_ApplyDamage"/>
public class Event_ApplyDamage(BattleCharacter attacker, BattleCharacter defender, Trigger type)
    : Event_BattleBase(Type.ApplyDamage, new EventArgument_ApplyDamage(attacker, defender, type));

/// <inheritdoc cref="EventArgument_HealHp"/>
public class Event_HealHp(BattleCharacter attacker, BattleCharacter defender, int hp)
    : Event_BattleBase(Type.HealHp, new EventArgument_HealHp(attacker, defender, hp));

/// <inheritdoc cref="EventArgument_CharacterRevived"/>
public class Event_CharacterRevived(BattleCharacter attacker, BattleCharacter defender, int hp)
    : Event_BattleBase(Type.CharacterRevived, new EventArgument_CharacterRevived(attacker, defender, hp));

/// <inheritdoc cref="EventArgument_ChainCountChanged"/>
public class Event_ChainCountChanged(int count)
    : Event_BattleBase(Type.ChainCountChanged, new EventArgument_ChainCountChanged(count));
