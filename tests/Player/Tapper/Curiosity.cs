namespace Vantrel.Tests;

/// <summary>What draws the tapper: whatever he has touched least, and the ways into the scenes that he knows least.</summary>
internal sealed class Curiosity
{
    private const float WeakestPull = 0.25f;
    private const float StrongestPull = 10;

    private readonly Dictionary<string, int> mTouched = [];
    private readonly Dictionary<(string Scene, string Key), string> mLeadsTo = [];
    private (string Scene, string Key)? mLast;

    public Dictionary<string, int> TapsByScene { get; } = [];

    /// <summary>Learns where his last touch has led.</summary>
    public void FindsHimselfIn(string scene)
    {
        TapsByScene[scene] = TapsByScene.GetValueOrDefault(scene) + 1;
        if (mLast is { } last)
            mLeadsTo[last] = scene;
    }

    public float About(Target target)
    {
        string scene = Sight.Scene;
        string key = KeyOf(target);
        float novelty = MathF.Pow(1 + mTouched.GetValueOrDefault(key), -2);
        if (!mLeadsTo.TryGetValue((scene, key), out string? next))
            return novelty;
        float pull = Math.Clamp((float)TapsByScene[scene] / TapsByScene[next], WeakestPull, StrongestPull);
        // As novelty wears off with the square, only the cube makes him go that way so many times as often.
        return novelty * MathF.Pow(pull, 3);
    }

    /// <param name="isTapped">Otherwise he does something else there, which tells nothing of where it leads.</param>
    public void Chooses(Target target, bool isTapped)
    {
        string key = KeyOf(target);
        mTouched[key] = mTouched.GetValueOrDefault(key) + 1;
        mLast = isTapped ? (Sight.Scene, key) : null;
    }

    private static string KeyOf(Target target) => target.Thing.Path is { Length: > 0 } path ? path : Sight.Scene;
}
