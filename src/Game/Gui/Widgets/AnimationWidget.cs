using Vantrel.Runtime.Clips;

namespace Vantrel.Gui;

/// <summary>Plays a range of frames, forwards or backwards, and tells when it has been played.</summary>
public class AnimationWidget : FrameImage
{
    public static readonly int STATE_STOPPED = (int)PlayState.Stopped;
    public static readonly int STATE_PLAYING = (int)PlayState.Forwards;
    public static readonly int STATE_PLAYING_REVERSE = (int)PlayState.Backwards;

    public Action<AnimationWidget>? OnAnimationFinishedCallback;

    private int mStopCallbackFrame;

    public AnimationWidget() { }

    public AnimationWidget(string path)
        : base(path) { }

    public AnimationWidget(CustomMovieClip clip)
        : base(clip) { }

    /// <summary>
    /// Plays from one frame to another, both counted from 0. The end of a range that this interrupts is never told.
    /// </summary>
    public void PlayAnimation(int from, int to)
    {
        if (from == to)
        {
            OnAnimationFinished(Clip);
            return;
        }
        int first = Math.Clamp(from, 0, TotalFrames - 1);
        int last = Math.Clamp(to, 0, TotalFrames - 1);
        AddFinishCallback(last);
        CurrentFrame = first;
        if (first == last)
        {
            // Only in the next frame, as some callers begin again at the end.
            Clip.AddListener(ClipEvent.EnterFrame, OnAnimationFinished);
            return;
        }
        Clip.PlayState = last > first ? PlayState.Forwards : PlayState.Backwards;
    }

    public void PlayBackwards(int from) => PlayAnimation(from, 0);

    /// <summary>Plays the clip and all that lie in it, over and over where they were made so.</summary>
    public void PlayAll() => Clip.PlayAll();

    public void Stop() => Clip.Stop();

    public int GetPlayState() => (int)Clip.PlayState;

    /// <summary>Lets the clip take several steps in each frame.</summary>
    public void SetUpdateSpeedRate(int rate) => Clip.UpdateSpeedRate = rate;

    public void AddFinishCallback(int frame)
    {
        RemoveFinishCallback();
        mStopCallbackFrame = frame + 1;
        Clip.AddFrameScript(mStopCallbackFrame, OnAnimationFinished);
    }

    public void RemoveFinishCallback()
    {
        if (mStopCallbackFrame == 0)
            return;
        Clip.RemoveFrameScript(mStopCallbackFrame);
        Clip.RemoveListener(ClipEvent.EnterFrame, OnAnimationFinished);
        mStopCallbackFrame = 0;
    }

    private void OnAnimationFinished(DisplayObject clip)
    {
        Clip.Stop();
        RemoveFinishCallback();
        Multicast.Raise(OnAnimationFinishedCallback, this);
    }
}
