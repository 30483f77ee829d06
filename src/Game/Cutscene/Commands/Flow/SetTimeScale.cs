/*
 * Holds a scale on game time from OnBegin until the command ends or its process finishes,
 * whichever comes first. Both ways out call Remove, which works from the key kept in the runtime
 * data.
 */
using Vantrel.Net;

namespace Vantrel.Cutscene;

/// <summary>Slows down or speeds up the game for its duration.</summary>
public sealed class SetTimeScale : CommandBase<SetTimeScale.PrivateRuntimeData>
{
    public static readonly string StaticName = "System/Set Time Scale";

    [Authored]
    private float mScale;

    public override string Name => StaticName;

    protected override void OnBegin(Thread thread, PrivateRuntimeData data)
    {
        if (mScale <= 0)
        {
            thread.Report(this, "would stop the time in which it counts its own end. It does nothing.");
            data.IsCompleted = true;
            return;
        }
        data.TimeScaleKey = ServiceLocator.Get<TimeManager>()?.AppendTimeScale(mScale);
        // Kept in the data because OnEnd can only unsubscribe an equal delegate; the same lambda
        // written anew there would not match.
        data.OnProcessFinished ??= _ => Remove(data);
        thread.Process.OnFinished += data.OnProcessFinished;
    }

    protected override void OnEnd(Thread thread, PrivateRuntimeData data)
    {
        // After a refused scale the handler and the key may both still be null: removing a null
        // handler changes nothing, and Remove returns at once.
        thread.Process.OnFinished -= data.OnProcessFinished;
        Remove(data);
    }

    // Keys are given out again, so each is given back only once.
    private static void Remove(PrivateRuntimeData data)
    {
        if (data.TimeScaleKey is not { } key)
            return;
        data.TimeScaleKey = null;
        ServiceLocator.Get<TimeManager>()?.RemoveTimeScale(key);
    }

    public sealed class PrivateRuntimeData : RuntimeData_CommandBase
    {
        public int? TimeScaleKey;
        public Action<Thread>? OnProcessFinished;
    }
}
