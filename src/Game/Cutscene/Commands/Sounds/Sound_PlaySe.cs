/*
 * Starts a sound and arranges up to two ways to stop it: the end of the process and a count of
 * timer updates.
 */
using Vantrel.Media;

namespace Vantrel.Cutscene;

/// <summary>Plays a sound effect: to its own end, to that of the scene, or for a number of frames.</summary>
public sealed class Sound_PlaySe : InstantCommand
{
    public static readonly string StaticName = "Sound/Play SE";

    [Authored]
    private int mId;

    [Authored]
    private bool mStopOnFinished;

    [Authored]
    private bool mUseDuration;

    [Authored]
    private Frame mDuration;

    public override string Name => StaticName;

    protected override void OnExecute(Thread thread, RuntimeData_CommandBase data)
    {
        var sound = SystemSound.Play(mId);
        // A sound with a duration is also tied to the process, so an early end of the scene cuts
        // it short.
        if (mStopOnFinished || mUseDuration)
            thread.Process.OnFinished += _ => sound.Stop();
        if (mUseDuration)
            StopLater(sound.Stop);
    }

    private void StopLater(Action stop)
    {
        var timers = ServiceLocator.Require<TimerManager>();
        int count = 0;
        timers.RegisterUpdate(Update, EUpdateFrequency.Frequency_1);

        void Update()
        {
            // A duration of 3 stops the sound on the third update; 0 and 1 both stop it on the
            // first.
            if (++count < mDuration)
                return;
            timers.UnregisterUpdate(Update);
            stop();
        }
    }
}
