namespace Vantrel.Engine;

/// <summary>What an event has to tell.</summary>
public abstract class EventArgumentBase;

/// <summary>Something that happened in a battle.</summary>
public abstract class EventBase
{
    /// <summary>The group of events that it belongs to.</summary>
    public virtual int Tag => 0;

    /// <summary>Its kind within the group.</summary>
    public virtual int EventCode => 0;
    public virtual EventArgumentBase? Argument => null;
}

/// <summary>Hears every event of one tag.</summary>
public abstract class EventListenerBase
{
    public virtual int Tag => 0;

    public virtual void CatchEvent(EventBase caught) { }
}
