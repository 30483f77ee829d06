using System.Collections;

namespace GameEngine.Resource;

// A list that opens asks for all of its pictures at once, and a figure for many models, which would hold up a frame.
public partial class ResourceManager
{
    /// <summary>After so much work since a frame's first request the others wait for the next one.</summary>
    private static readonly TimeSpan sMostOfAFrame = TimeSpan.FromMilliseconds(8);

    private Task mModels = Task.CompletedTask;
    private int mLastWait = -1;
    private int mLastFrame;
    private TimeSpan mFirstRequest;

    /// <summary>
    /// Lets other threads make the models of what is about to be taken. Whoever asks later also waits for these, so that all
    /// are answered in their order.
    /// </summary>
    private IEnumerator MakeModels(AssetBundle? bundle, string resourcePath)
    {
        if (GameRuntime.Current.Platform.LoadingPerFrame == null)
            yield break;
        var making = App.Content.BeginModelsOf(bundle?.PathsOf(AssetBundle.AssetName(resourcePath)) ?? [resourcePath]);
        if (!mModels.IsCompleted)
            making = Task.WhenAll(mModels, making);
        mModels = making;
        // A later one may be ready between two looks of the same frame.
        while (!making.IsCompleted || mLastWait == App.Clock.Frame)
        {
            mLastWait = App.Clock.Frame;
            yield return null;
        }
    }

    /// <summary>
    /// Whether what can wait should wait for the next frame. Never under a loading screen, nor where the time is stepped.
    /// </summary>
    internal bool IsFrameFull()
    {
        if (App.Screen.IsCovered || GameRuntime.Current.Platform.LoadingPerFrame == null)
            return false;
        if (mLastFrame == App.Clock.Frame)
            return ThreadTime.Worked - mFirstRequest >= sMostOfAFrame;
        mLastFrame = App.Clock.Frame;
        mFirstRequest = ThreadTime.Worked;
        return false;
    }

    /// <summary>
    /// To be called after <see cref="IsFrameFull"/>: what else can wait is left to the next frame, as a new picture takes most
    /// of one.
    /// </summary>
    internal void FillFrame() => mFirstRequest -= sMostOfAFrame;
}
