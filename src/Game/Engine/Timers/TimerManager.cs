namespace Vantrel.Engine;

/// <summary>Runs work by frames: once on the next tick, or again and again at one of nine frequencies.</summary>
public class TimerManager : IService
{
    private static readonly int[] sFrequencies = [1, 2, 5, 10, 30, 60, 120, 300, 600];

    private readonly DoubleBuffer<Action?> mTickOnce = new(null, null);
    private readonly UpdateWithFrequency[] mUpdateList = Array.ConvertAll(sFrequencies, n => new UpdateWithFrequency(n));

    /// <summary>Hooks itself into the two callbacks of every frame.</summary>
    public TimerManager(ref Action? onUpdate, ref Action? onLateUpdate)
    {
        onUpdate += Update;
        onLateUpdate += LateUpdate;
    }

    /// <summary>Runs an action on the next tick; what a running action queues waits for the tick after.</summary>
    public void RegisterOneTick(Action action) => mTickOnce.FrontBuffer += action;

    public void ClearOneTick()
    {
        mTickOnce.BackBuffer = null;
        mTickOnce.FrontBuffer = null;
    }

    /// <summary>Runs an action at a frequency until the scene changes.</summary>
    public void RegisterUpdate(Action action, EUpdateFrequency frequency) => List(frequency).OnUpdateCallback += action;

    public void UnregisterUpdate(Action action)
    {
        foreach (var list in mUpdateList)
            list.OnUpdateCallback -= action;
    }

    public void RegisterLateUpdate(Action action, EUpdateFrequency frequency) => List(frequency).OnLateUpdateCallback += action;

    public void UnregisterLateUpdate(Action action)
    {
        foreach (var list in mUpdateList)
            list.OnLateUpdateCallback -= action;
    }

    /// <summary>Runs an action at a frequency, through scene changes as well.</summary>
    public void RegisterPermanentUpdate(Action action, EUpdateFrequency frequency) =>
        List(frequency).OnPermanantUpdateCallback += action;

    public void UnregisterPermananetUpdate(Action action)
    {
        foreach (var list in mUpdateList)
            list.OnPermanantUpdateCallback -= action;
    }

    public void ClearOnUpdateCallbacks()
    {
        foreach (var list in mUpdateList)
            list.ClearUpdateCallbacks();
    }

    public void Update()
    {
        mTickOnce.Swap();
        var queued = mTickOnce.BackBuffer;
        mTickOnce.BackBuffer = null; // first, so that a failing action is not run again
        Multicast.Raise(queued);
        foreach (var list in mUpdateList)
            list.Update();
    }

    public void LateUpdate()
    {
        foreach (var list in mUpdateList)
            list.LateUpdate();
    }

    private UpdateWithFrequency List(EUpdateFrequency frequency) => mUpdateList[(int)frequency];
}
