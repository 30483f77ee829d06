namespace Vantrel.Battle.Gvg;

/// <summary>The tag under which a guild battle announces what concerns the whole game.</summary>
public static class GvgSytemEventConstant
{
    public static readonly int EventTag = HashCodeUtility.GetHashCode("Gvg");
}

public enum EGvgEventType
{
    Destroy = 0,
}

/// <summary>An event under that tag.</summary>
public abstract class Event_GvgSystemBase : EventBase
{
    public override int Tag => GvgSytemEventConstant.EventTag;
}

/// <summary>A guild battle and its field are gone.</summary>
public class Event_GvgDestroy : Event_GvgSystemBase
{
    public override int EventCode => (int)EGvgEventType.Destroy;
    public override EventArgumentBase Argument { get; } = new EventArgument_Destroy();
}

/// <summary>What such an event has to tell.</summary>
public abstract class EventArgumentBase_Gvg : EventArgumentBase;

/// <inheritdoc/>
public class EventArgument_Destroy : EventArgumentBase_Gvg;
