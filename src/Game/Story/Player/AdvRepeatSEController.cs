/*
 * Starts one timer on the host for each repeated sound and keeps them together, so that a single
 * call stops them all.
 */
using Vantrel.Media;

namespace Vantrel.Adventure;

/// <summary>Keeps the sounds going that a story repeats, such as steps.</summary>
public sealed class AdvRepeatSEController(Component host)
{
    public const float ShortestInterval = 0.1f;

    private readonly List<Routine> mRoutines = [];

    public void StartRepeatSE(int cueId, float intervalSec)
    {
        // The negated comparison also refuses NaN. A refused sound is not played even once.
        if (intervalSec is not >= ShortestInterval)
        {
            GDebug.LogWarning($"StartRepeatSE(): too frequent intervalSec {intervalSec}");
            return;
        }
        // The timer first fires after a full interval, so the first sound is played here.
        Play();
        mRoutines.Add(host.Every(Play, intervalSec, intervalSec));

        void Play() => ServiceLocator.Require<SoundManager>().PlaySoundEffect(cueId, 0);
    }

    public void StopAllRepeatSE()
    {
        foreach (var routine in mRoutines)
            routine.Stop();
        mRoutines.Clear();
    }
}
