/*
 * Stands in for a played cut scene by delivering its results without showing anything. The
 * constructor collects a thread for each registered actor, so that callers can attach damage
 * results and callbacks to it. The first FixedUpdate settles the ledger, reports the damage and
 * raises the callbacks; the second marks the process as finished.
 */
using GameEngine.SharedData;
using Vantrel.Battle;

namespace Vantrel.Cutscene;

/// <summary>A cut scene of which only its effect on the battle is left.</summary>
internal sealed class InstantProcess : Process
{
    private readonly List<Thread> mThreads = [];
    private bool mHasPlayed;
    private bool mIsFinished;

    /// <summary>Makes a thread for every registered actor, so that results can be attached to it.</summary>
    public InstantProcess(
        CutSceneScriptId selfId,
        OrderedDictionary<CutSceneScriptId, Script?> scripts,
        OrderedDictionary<CutSceneScriptId, SceneObject> dynamicTargets,
        ISceneLedger? ledger
    )
        : base(null, selfId, false, scripts, dynamicTargets, ledger)
    {
        if (scripts.Count + dynamicTargets.Count == 0)
            return;
        // An id can be in both dictionaries, and the base may already know its thread; neither
        // case may give a second thread, or results would be split.
        foreach (var id in scripts.Keys.Concat(dynamicTargets.Keys).Distinct())
            mThreads.Add(FindThread(id) ?? new Thread(null, id, this, null));
    }

    public override bool IsFinished => mIsFinished;

    public override void FixedUpdate()
    {
        if (mHasPlayed)
        {
            mIsFinished = true;
            return;
        }
        mHasPlayed = true;
        // Set before Settle, so the ledger is already quiet while it settles.
        Ledger?.IsQuiet = true;
        Ledger?.Settle();
        // Results of all threads are reported before any callback runs, so a callback finds the
        // damage of the whole scene reported.
        foreach (var thread in mThreads)
            ReportResults(thread);
        foreach (var thread in mThreads)
            RaiseCallbacks(thread);
    }

    public override void Update() { }

    private static void ReportResults(Thread thread)
    {
        foreach (var result in thread.GetSharedData<IEnumerable<IDamageResultData>>(SharedDataKey.DamageResultDataList, []))
            PlayDamageEffect.Report(result);
    }

    private static void RaiseCallbacks(Thread thread)
    {
        // Copied first, because a callback may change the shared data, which would break a loop
        // over the live collection.
        foreach (var shared in thread.SharedData.Values.ToArray())
            if (shared is Action<SceneObject?> callback)
                Multicast.Raise(callback, thread.GetDynamicTarget(CutSceneScriptId.Type_Self));
    }
}
