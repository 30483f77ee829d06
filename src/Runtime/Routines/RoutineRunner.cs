/*
 * Keeps started routines in one list that shrinks only at the end of Run: stopping merely marks a
 * routine as done, so indices stay valid while routine code starts or stops others.
 */
using System.Collections;

namespace Vantrel.Runtime;

/// <summary>Advances all routines, at most one step each a frame, in the order in which they were started.</summary>
public sealed class RoutineRunner
{
    private readonly GameRuntime mGame;
    private readonly List<Routine> mRoutines = [];

    internal RoutineRunner(GameRuntime game) => mGame = game;

    public int Count => mRoutines.Count;

    public Routine Start(Component host, IEnumerator body)
    {
        var routine = new Routine(host, body);
        mRoutines.Add(routine);
        routine.Advance(mGame);
        return routine;
    }

    public void Stop(IEnumerator body)
    {
        // Stopping runs waiters at once, and these may start routines, so a copy is walked.
        foreach (var routine in mRoutines.ToArray())
            if (routine.Holds(body))
                routine.Stop();
    }

    public void StopAll(Component host)
    {
        for (int i = mRoutines.Count - 1; i >= 0; i--)
            if (mRoutines[i].Host == host)
                mRoutines[i].Stop();
    }

    internal void Run()
    {
        // Routines started during the loop lie beyond this count; Start has already given them
        // their first step.
        int count = mRoutines.Count;
        for (int i = 0; i < count; i++)
            if (mRoutines[i].IsDue(mGame.Clock))
                mRoutines[i].Advance(mGame);
        mRoutines.RemoveAll(static routine => routine.IsDone);
    }
}
