namespace Vantrel.Engine;

public partial class LoadingManager
{
    private readonly LoadingEvent mOnFadeInStart = new(),
        mOnFadeInFinish = new();
    private readonly LoadingEvent mOnFadeOutStart = new(),
        mOnFadeOutFinish = new();
    private readonly LoadingEvent mOnLoadingStart = new(),
        mOnLoadingFinished = new();

    /// <summary>The covering of the screen begins.</summary>
    public ref Action? OnFadeInStartPermanentCallback => ref mOnFadeInStart.Permanent;

    /// <summary>The screen is covered.</summary>
    public ref Action? OnFadeInFinishPermanentCallback => ref mOnFadeInFinish.Permanent;

    /// <summary>The uncovering of the screen begins.</summary>
    public ref Action? OnFadeOutStartPermanentCallback => ref mOnFadeOutStart.Permanent;

    /// <summary>The new scene is in full view.</summary>
    public ref Action? OnFadeOutFinishPermanentCallback => ref mOnFadeOutFinish.Permanent;

    /// <summary>The old scene has let go, and the new one is about to be loaded.</summary>
    public ref Action? OnLoadingStartPermanentCallback => ref mOnLoadingStart.Permanent;

    /// <summary>The new scene is there, but it may still prepare itself.</summary>
    public ref Action? OnLoadingFinishedPermanentCallback => ref mOnLoadingFinished.Permanent;

    public void RegisterOnFadeInStartCallback(Action callback) => mOnFadeInStart.Once += callback;

    public void RegisterOnFadeInFinishCallback(Action callback) => mOnFadeInFinish.Once += callback;

    public void RegisterOnFadeOutStartCallback(Action callback) => mOnFadeOutStart.Once += callback;

    public void RegisterOnFadeOutFinishCallback(Action callback) => mOnFadeOutFinish.Once += callback;

    public void RegisterOnLoadingStartCallback(Action callback) => mOnLoadingStart.Once += callback;

    public void RegisterOnLoadingFinishedCallback(Action callback) => mOnLoadingFinished.Once += callback;

    public void TickOnFadeInStart() => mOnFadeInStart.Raise();

    public void TickOnFadeInFinish() => mOnFadeInFinish.Raise();

    public void TickOnFadeOutStart() => mOnFadeOutStart.Raise();

    public void TickOnFadeOutFinish() => mOnFadeOutFinish.Raise();

    public void TickOnLoadingStart() => mOnLoadingStart.Raise();

    public void TickLoadingFinished() => mOnLoadingFinished.Raise();
}
