using System.Collections;

namespace Vantrel.Battle;

/// <summary>Spreads the building of a screen over several frames.</summary>
internal static class Steps
{
    /// <summary>A routine that waits a frame before each step, and leaves out those that come too late.</summary>
    public static IEnumerator OnePerFrame(Action[] steps, Func<bool> isTooLate)
    {
        foreach (var step in steps)
        {
            yield return null;
            if (isTooLate())
                yield break;
            step();
        }
    }
}
