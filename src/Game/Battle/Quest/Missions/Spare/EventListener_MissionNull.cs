namespace Vantrel.Battle.Quest;

/// <summary>Hears nothing of a battle, for missions that only its end decides.</summary>
public class EventListener_MissionNull : EventListenerBase
{
    public override int Tag => BattleEventConstant.EventTag;

    public override void CatchEvent(EventBase caught) { }
}
