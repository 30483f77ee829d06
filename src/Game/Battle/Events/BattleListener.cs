namespace Vantrel.Battle;

/// <summary>Hears what a battle announces, from its making until it is disposed.</summary>
/// <remarks>Never dispose it while it is being told: the listener after it would miss that event.</remarks>
public sealed class BattleListener : EventListenerBase, IDisposable
{
    private readonly EventSystem mEvents = GameManager.Instance._EventSystem;
    private readonly Action<EventArgumentBase> mHear;

    public BattleListener(Action<EventArgumentBase> hear)
    {
        mHear = hear;
        mEvents.AddListener(this, 1);
    }

    public override int Tag => BattleEventConstant.EventTag;

    public override void CatchEvent(EventBase caught) => mHear(((Event_BattleBase)caught).Argument);

    public void Dispose() => mEvents.RemoveListener(this);
}
