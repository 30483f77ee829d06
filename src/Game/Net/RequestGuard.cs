using Vantrel.Records;

namespace Vantrel.Net;

/// <summary>
/// Lets one request be on its way at a time; what is sent meanwhile is dropped. An answer frees it, and so do a refusal and the
/// next scene, with which all other failures end.
/// </summary>
public sealed class RequestGuard
{
    private bool mIsWaiting;

    /// <summary>A guard that outlives its scene must not keep all that was in it.</summary>
    private readonly WeakReference<VantrelSceneManager?> mScene = new(null);

    /// <summary>Grows when the request on its way is given up.</summary>
    private int mTurn;

    public bool IsBusy => mIsWaiting && Scene == VantrelSceneManager.CurrentScene;

    private VantrelSceneManager? Scene => mScene.TryGetTarget(out var scene) ? scene : null;

    public void Send(PlainCall call, Action? onDone = null, Action? onRefused = null)
    {
        if (Take())
            call.Send(Freed(onDone), Freed(onRefused));
    }

    public void Send<TAnswer, TWriter>(AskingCall<TAnswer, TWriter> call, Action<TAnswer> onAnswer, Action? onRefused = null)
        where TAnswer : BinarizedData, new()
        where TWriter : BinarizedDataGenerator
    {
        if (Take())
            call.Send(Freed(onAnswer), Freed(onRefused));
    }

    public void Send<TView, TRequest>(
        TellingCall<TView, TRequest> call,
        TRequest request,
        Action? onDone = null,
        Action? onRefused = null
    )
        where TView : BinarizedData, new()
        where TRequest : BinarizedDataGenerator
    {
        if (Take())
            call.Send(request, Freed(onDone), Freed(onRefused));
    }

    public void Send<TView, TRequest, TAnswer, TWriter>(
        TwoWayCall<TView, TRequest, TAnswer, TWriter> call,
        TRequest request,
        Action<TAnswer> onAnswer,
        Action? onRefused = null
    )
        where TView : BinarizedData, new()
        where TRequest : BinarizedDataGenerator
        where TAnswer : BinarizedData, new()
        where TWriter : BinarizedDataGenerator
    {
        if (Take())
            call.Send(request, Freed(onAnswer), Freed(onRefused));
    }

    /// <summary>Frees the guard; nobody will hear what becomes of the request that is on its way.</summary>
    public void Abandon()
    {
        mIsWaiting = false;
        mTurn++;
    }

    private bool Take()
    {
        if (IsBusy)
            return false;
        mScene.SetTarget(VantrelSceneManager.CurrentScene);
        mIsWaiting = true;
        return true;
    }

    private Action Freed(Action? then)
    {
        var freed = Freed<bool>(_ => then?.Invoke());
        return () => freed(true);
    }

    private Action<T> Freed<T>(Action<T> then)
    {
        int turn = mTurn;
        return answer =>
        {
            if (turn != mTurn)
                return;
            mIsWaiting = false;
            then(answer);
        };
    }
}
