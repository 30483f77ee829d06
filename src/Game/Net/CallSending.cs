/*
 * Turns a typed call into a request to its URL and gives the caller a typed answer. The Send
 * methods leave errors to the common handling, and those that expect an answer share Put, which
 * has Read check it. The Attempt methods go past that handling and share one private method, which
 * sorts the raw result into an answer, an error or neither. The call's type arguments let the
 * compiler infer which answer and request belong to it.
 */
using Vantrel.Records;

namespace Vantrel.Net;

/// <summary>
/// Makes the declared <see cref="Calls"/>. The first callback runs once the server has done what was asked, after a retry if need
/// be; the second when it has refused and the player has read why.
/// </summary>
public static class CallSending
{
    public static void Send(this PlainCall call, Action? onDone = null, Action? onRefused = null) =>
        HttpRequest_Vantrel.Put(call.Url(), null, (_, _) => onDone?.Invoke(), onRefused);

    public static void Send<TAnswer, TWriter>(
        this AskingCall<TAnswer, TWriter> call,
        Action<TAnswer> onAnswer,
        Action? onRefused = null
    )
        where TAnswer : BinarizedData, new()
        where TWriter : BinarizedDataGenerator => Put(call, null, onAnswer, onRefused);

    /// <summary>
    /// What the server sends back is ignored here; onDone only learns that the request went
    /// through.
    /// </summary>
    public static void Send<TView, TRequest>(
        this TellingCall<TView, TRequest> call,
        TRequest request,
        Action? onDone = null,
        Action? onRefused = null
    )
        where TView : BinarizedData, new()
        where TRequest : BinarizedDataGenerator =>
        HttpRequest_Vantrel.Put(call.Url(), request, (_, _) => onDone?.Invoke(), onRefused);

    public static void Send<TView, TRequest, TAnswer, TWriter>(
        this TwoWayCall<TView, TRequest, TAnswer, TWriter> call,
        TRequest request,
        Action<TAnswer> onAnswer,
        Action? onRefused = null
    )
        where TView : BinarizedData, new()
        where TRequest : BinarizedDataGenerator
        where TAnswer : BinarizedData, new()
        where TWriter : BinarizedDataGenerator => Put(call, request, onAnswer, onRefused);

    /// <summary>
    /// For a caller that deals with every outcome itself: the answer, the server's error, or neither when the line broke.
    /// </summary>
    public static void Attempt<TAnswer, TWriter>(
        this AskingCall<TAnswer, TWriter> call,
        Action<TAnswer?, HttpRequest.HttpErrorResponse?> onOutcome
    )
        where TAnswer : BinarizedData, new()
        where TWriter : BinarizedDataGenerator => Attempt(call.Url(), null, onOutcome);

    public static void Attempt<TView, TRequest, TAnswer, TWriter>(
        this TwoWayCall<TView, TRequest, TAnswer, TWriter> call,
        TRequest request,
        Action<TAnswer?, HttpRequest.HttpErrorResponse?> onOutcome
    )
        where TView : BinarizedData, new()
        where TRequest : BinarizedDataGenerator
        where TAnswer : BinarizedData, new()
        where TWriter : BinarizedDataGenerator => Attempt(call.Url(), request, onOutcome);

    /// <summary>
    /// Path is joined as it stands: "quest/list" becomes the domain followed by /api/quest/list,
    /// and a leading slash in it would be doubled.
    /// </summary>
    public static string Url(this ApiCall call) => $"{HostConfig.Instance.HttpDomain}/api/{call.Path}";

    /// <summary>
    /// Read is handed over as the parser, and the cast in the callback relies on getting back what
    /// it returned. Read throws rather than return null, which is what allows the "!".
    /// </summary>
    private static void Put<TAnswer>(ApiCall call, BinarizedDataGenerator? request, Action<TAnswer> onAnswer, Action? onRefused)
        where TAnswer : BinarizedData, new() =>
        HttpRequest_Vantrel.Put(call.Url(), request, Read<TAnswer>, (_, answer) => onAnswer((TAnswer)answer!), onRefused);

    /// <summary>
    /// A record gives (answer, null) and an HttpErrorResponse gives (null, error). Anything else
    /// gives (null, null), and so does a record that can't be read, so callers can't take that pair
    /// for a broken line alone.
    /// </summary>
    private static void Attempt<TAnswer>(
        string url,
        BinarizedDataGenerator? request,
        Action<TAnswer?, HttpRequest.HttpErrorResponse?> onOutcome
    )
        where TAnswer : BinarizedData, new() =>
        HttpRequest_Vantrel.PutWithNonCommonErrorHandling(
            url,
            request,
            (_, result) => onOutcome(TryRead<TAnswer>(result), result as HttpRequest.HttpErrorResponse)
        );

    /// <summary>
    /// Throws both when the answer is no record at all and when Whole yields null, so whoever gets
    /// a value can use it without a check.
    /// </summary>
    private static TAnswer Read<TAnswer>(object? answer)
        where TAnswer : BinarizedData, new() =>
        (answer as BinarizedData)?.Whole<TAnswer>()
        ?? throw new RecordException(typeof(TAnswer).Name, null, "the server's answer is empty");

    private static TAnswer? TryRead<TAnswer>(object? answer)
        where TAnswer : BinarizedData, new()
    {
        // Only a RecordException becomes null; other exceptions go on to the caller. An answer
        // that is no record is sorted out before Read, without a throw.
        try
        {
            return answer is BinarizedData ? Read<TAnswer>(answer) : null;
        }
        catch (RecordException)
        {
            return null;
        }
    }
}
