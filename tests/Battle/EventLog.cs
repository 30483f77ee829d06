/*
 * Records the type and trigger of each battle event it catches, and the defender of each death, so
 * that a test can check them afterwards.
 */
using Vantrel.Battle;

namespace Vantrel.Tests.Battle;

/// <summary>Notes what a battle announces.</summary>
internal sealed class EventLog : EventListenerBase
{
    /// <summary>
    /// Listens from construction on, so the GameManager must exist by then and earlier events are
    /// missed.
    /// </summary>
    public EventLog() => GameManager.Instance._EventSystem.AddListener(this, 0);

    public List<(EBattleEventType Type, EBattleTriggerType By)> Events { get; } = [];

    /// <summary>Who was defeated, in order.</summary>
    public List<BattleCharacter> Fallen { get; } = [];

    public override int Tag => BattleEventConstant.EventTag;

    public override void CatchEvent(EventBase caught)
    {
        // An event without a battle argument throws here.
        Events.Add(((EBattleEventType)caught.EventCode, ((EventArgumentBase_Battle)caught.Argument!).AttackType));
        if (caught.Argument is EventArgument_CharacterDead death)
            Fallen.Add(death.Defender);
    }
}
