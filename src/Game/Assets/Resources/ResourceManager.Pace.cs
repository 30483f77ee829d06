namespace GameEngine.Resource;

// A list that opens asks for all of its pictures at once, which would hold up its first frame.
public partial class ResourceManager
{
    /// <summary>After so much work since a frame's first request the others wait for the next one.</summary>
    private static readonly TimeSpan sMostOfAFrame = TimeSpan.FromMilliseconds(8);

    private int mLastFrame;
    private TimeSpan mFirstRequest;

    /// <summary>Never under a loading screen, nor where the time is stepped.</summary>
    private bool IsFrameFull()
    {
        if (App.Screen.IsCovered || GameRuntime.Current.Platform.LoadingPerFrame == null)
            return false;
        if (mLastFrame == App.Clock.Frame)
            return ThreadTime.Worked - mFirstRequest > sMostOfAFrame;
        (mLastFrame, mFirstRequest) = (App.Clock.Frame, ThreadTime.Worked);
        return false;
    }
}
