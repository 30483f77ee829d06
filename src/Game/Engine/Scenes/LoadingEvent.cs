namespace Vantrel.Engine;

/// <summary>A moment of a scene change: it tells those who always listen, and then those who asked for once.</summary>
public sealed class LoadingEvent
{
    public Action? Permanent;
    public Action? Once;

    public void Raise()
    {
        Multicast.Raise(Permanent);
        Multicast.Raise(Once);
        Once = null;
    }
}
