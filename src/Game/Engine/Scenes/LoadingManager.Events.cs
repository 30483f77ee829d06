/*
 * Announces the moments of a loading, each through a LoadingEvent that holds lasting and one-time
 * listeners. ExecuteLoading raises them in the order fade-in start, fade-in finish, loading start,
 * loading finished, fade-out start, fade-out finish; loading finished comes from within LoadStage.
 * The one-time list is emptied after each raise, so a scene's manager registers anew whenever it
 * wakes.
 */
namespace Vantrel.Engine;

public partial class LoadingManager
{
    private readonly LoadingEvent mOnFadeInStart = new();
    private readonly LoadingEvent mOnFadeInFinish = new();
    private readonly LoadingEvent mOnFadeOutStart = new();
    private readonly LoadingEvent mOnFadeOutFinish = new();
    private readonly LoadingEvent mOnLoadingStart = new();
    private readonly LoadingEvent mOnLoadingFinished = new();

    /// <summary>The covering of the screen begins.</summary>
    public event Action OnFadeInStartPermanentCallback
    {
        add => mOnFadeInStart.Permanent += value;
        remove => mOnFadeInStart.Permanent -= value;
    }

    /// <summary>The screen is covered.</summary>
    public event Action OnFadeInFinishPermanentCallback
    {
        add => mOnFadeInFinish.Permanent += value;
        remove => mOnFadeInFinish.Permanent -= value;
    }

    /// <summary>The uncovering of the screen begins.</summary>
    public event Action OnFadeOutStartPermanentCallback
    {
        add => mOnFadeOutStart.Permanent += value;
        remove => mOnFadeOutStart.Permanent -= value;
    }

    /// <summary>The new scene is in full view.</summary>
    public event Action OnFadeOutFinishPermanentCallback
    {
        add => mOnFadeOutFinish.Permanent += value;
        remove => mOnFadeOutFinish.Permanent -= value;
    }

    /// <summary>The old scene has let go, and the new one is about to be loaded.</summary>
    public event Action OnLoadingStartPermanentCallback
    {
        add => mOnLoadingStart.Permanent += value;
        remove => mOnLoadingStart.Permanent -= value;
    }

    /// <summary>The new scene is there, but it may still prepare itself.</summary>
    public event Action OnLoadingFinishedPermanentCallback
    {
        add => mOnLoadingFinished.Permanent += value;
        remove => mOnLoadingFinished.Permanent -= value;
    }

    /// <summary>
    /// A scene's manager registers while its scene loads, when this moment has already passed, so
    /// its callback runs as the next loading begins.
    /// </summary>
    public void RegisterOnFadeInStartCallback(Action callback) => mOnFadeInStart.Once += callback;

    public void RegisterOnFadeInFinishCallback(Action callback) => mOnFadeInFinish.Once += callback;

    public void RegisterOnFadeOutStartCallback(Action callback) => mOnFadeOutStart.Once += callback;

    public void RegisterOnFadeOutFinishCallback(Action callback) => mOnFadeOutFinish.Once += callback;

    public void RegisterOnLoadingStartCallback(Action callback) => mOnLoadingStart.Once += callback;

    /// <summary>
    /// LoadCoroutine does not raise this moment, so the callback is held until a scene change
    /// reaches LoadStage.
    /// </summary>
    public void RegisterOnLoadingFinishedCallback(Action callback) => mOnLoadingFinished.Once += callback;

    /// <summary>
    /// LoadCoroutine raises this even for the type None, whereas fade-in finish and fade-out start
    /// need an effect.
    /// </summary>
    public void TickOnFadeInStart() => mOnFadeInStart.Raise();

    public void TickOnFadeInFinish() => mOnFadeInFinish.Raise();

    public void TickOnFadeOutStart() => mOnFadeOutStart.Raise();

    public void TickOnFadeOutFinish() => mOnFadeOutFinish.Raise();

    /// <summary>
    /// In LoadCoroutine this takes both an effect and isRealLoading.
    /// </summary>
    public void TickOnLoadingStart() => mOnLoadingStart.Raise();

    /// <summary>
    /// Comes before LoadStage looks for the manager, so a retry for a missing manager raises it
    /// again.
    /// </summary>
    public void TickLoadingFinished() => mOnLoadingFinished.Raise();
}
