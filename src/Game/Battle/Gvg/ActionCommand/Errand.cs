using Vantrel.Battle.ActionCommand;

namespace Vantrel.Battle.Gvg;

/// <summary>Work that spans frames, written from top to bottom: it yields what it waits for.</summary>
internal sealed class Errand(IEnumerable<Func<bool>> work)
{
    private readonly IEnumerator<Func<bool>> mWork = work.GetEnumerator();
    private Func<bool>? mUntil;

    /// <summary>Goes on as far as it can in this frame. True at its end.</summary>
    public bool GoOn()
    {
        while (mUntil?.Invoke() != false)
        {
            if (!mWork.MoveNext())
                return true;
            mUntil = mWork.Current;
        }
        return false;
    }
}

internal static class SceneSteps
{
    /// <summary>Starts a scene, and returns whether it is over.</summary>
    public static Func<bool> PlayToEnd(this BattleScene scene)
    {
        bool isOver = false;
        scene.Play(() => isOver = true);
        return () => isOver;
    }
}
