using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>
/// A screen's calls: one that spends goes out once, and an answer for what is no longer shown is dropped. Unlike with a bare
/// <see cref="RequestGuard"/>, questions go out side by side, and turning away does not free the way for a second spending.
/// </summary>
public sealed class ScreenCalls
{
    private readonly RequestGuard mSpending = new();
    private int mShowing;

    public bool IsSpending => mSpending.IsBusy;

    /// <summary>The screen has turned to something else.</summary>
    public void Forget() => mShowing++;

    public void Ask<TView, TRequest, TAnswer, TWriter>(
        TwoWayCall<TView, TRequest, TAnswer, TWriter> call,
        TRequest request,
        Action<TAnswer> onAnswer
    )
        where TView : BinarizedData, new()
        where TRequest : BinarizedDataGenerator
        where TAnswer : BinarizedData, new()
        where TWriter : BinarizedDataGenerator => call.Send(request, IfStillShown(onAnswer));

    /// <summary>Does nothing while another is under way.</summary>
    public void Spend<TView, TRequest, TAnswer, TWriter>(
        TwoWayCall<TView, TRequest, TAnswer, TWriter> call,
        TRequest request,
        Action<TAnswer> onAnswer
    )
        where TView : BinarizedData, new()
        where TRequest : BinarizedDataGenerator
        where TAnswer : BinarizedData, new()
        where TWriter : BinarizedDataGenerator => mSpending.Send(call, request, IfStillShown(onAnswer));

    private Action<T> IfStillShown<T>(Action<T> onAnswer)
    {
        int showing = mShowing;
        return Callback.While(() => showing == mShowing, onAnswer);
    }
}
