using System.Collections.Concurrent;
using System.Net;

namespace Vantrel.Tests;

/// <summary>
/// One game's connection to the server. A request is carried out while the game waits, so that its time stands still
/// meanwhile and every answer comes in the same frame, however busy the machine is.
/// </summary>
internal sealed partial class Line(Playground ground, Watch watch) : HttpMessageHandler
{
    public const string Broken = "The test has broken the connection";

    private const float Forever = 1e6f;
    private const string CallFolder = "/api/";
    private const string BundleFolder = "/assetbundle/";

    /// <summary>All servers of a run hand out the same bundles, and a game asks for dozens of them.</summary>
    private static readonly ConcurrentDictionary<string, byte[]> sBundles = [];

    private readonly List<Mishap> mMishaps = [];
    private readonly List<(long Frame, Action Deliver)> mLate = [];

    public bool IsCut { get; set; }
    public bool IsAwaiting => mLate.Count > 0;

    /// <summary>The paths of the calls that have reached the server, in their order.</summary>
    public List<string> Calls { get; } = [];

    /// <summary>
    /// The files that have reached him, below the folder of the assets; each with whether the game was waiting for it.
    /// </summary>
    public List<(string Path, bool IsAwaited)> Files { get; } = [];

    /// <summary>The files of a download get no answer, not even when this ends.</summary>
    public bool StallsDownloads { get; set; }

    public void Prepare(Mishap mishap) => mMishaps.Add(mishap);

    public void DeliverWhatIsDue()
    {
        while (mLate.FindIndex(late => late.Frame <= ground.Frame) is >= 0 and var due)
        {
            var deliver = mLate[due].Deliver;
            mLate.RemoveAt(due);
            deliver();
        }
    }

    public void ForgetLateAnswers() => mLate.Clear();

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
    {
        string path = request.RequestUri!.AbsolutePath;
        string? call = path.Split(CallFolder) is [_, var end] ? end : null;
        var mishap = mMishaps.Find(next => next.Path == "" ? call != null : path.EndsWith(next.Path, StringComparison.Ordinal));
        if (mishap != null)
            mMishaps.Remove(mishap);
        if (IsCut || ground.Connection is not { } server || mishap is { IsRequestLost: true })
            throw new HttpRequestException(Broken);

        bool isAwaited = !request.Headers.Contains(FileTransfer.PriorityHeader);
        if (StallsDownloads && !isAwaited)
            await Later(Forever, cancel);
        if (path.StartsWith(BundleFolder, StringComparison.Ordinal))
            Files.Add((path[BundleFolder.Length..], isAwaited));
        int logged = ground.Server.Log.Count;
        var answer = await Ask(server, request, path);
        if (call != null)
        {
            Calls.Add(call);
            Coverage.Note(call);
        }
        Check(answer.StatusCode, call, path, string.Join(' ', ground.Server.Log.Skip(logged)));
        if (mishap?.Body is { } body)
            answer.Content = new ByteArrayContent(body);
        if (mishap is { Delay: > 0 })
            await Later(mishap.Delay, cancel);
        return IsCut || mishap is { IsAnswerLost: true } ? throw new HttpRequestException(Broken) : answer;
    }

    private static async Task<HttpResponseMessage> Ask(Network server, HttpRequestMessage request, string path)
    {
        if (sBundles.TryGetValue(path, out byte[]? known))
            return new() { Content = new ByteArrayContent(known) };
        using var copy = await Copy(request, server.Server);
        var answer = server.Http.Send(copy, CancellationToken.None);
        if (answer.IsSuccessStatusCode && path.StartsWith(BundleFolder, StringComparison.Ordinal))
            sBundles[path] = await answer.Content.ReadAsByteArrayAsync();
        return answer;
    }

    // The server may have another port after a restart.
    private static async Task<HttpRequestMessage> Copy(HttpRequestMessage request, Uri server)
    {
        var copy = new HttpRequestMessage(request.Method, new Uri(server, request.RequestUri!.PathAndQuery));
        foreach (var (name, values) in request.Headers)
            copy.Headers.Add(name, values);
        if (request.Content == null)
            return copy;
        copy.Content = new ByteArrayContent(await request.Content.ReadAsByteArrayAsync());
        foreach (var (name, values) in request.Content.Headers)
            copy.Content.Headers.Add(name, values);
        return copy;
    }

    private void Check(HttpStatusCode status, string? call, string path, string logged)
    {
        if (status is HttpStatusCode.InternalServerError or HttpStatusCode.NotImplemented || logged != "")
            watch.Notice($"{call ?? path} was answered with {(int)status}. {logged}");
        else if (status == HttpStatusCode.NotFound && call == null)
            watch.Notice($"The server has no file {path}.");
    }

    // Goes on inside the call that delivers it, and so on the game's thread between two frames.
    private Task Later(float seconds, CancellationToken cancel)
    {
        var due = new TaskCompletionSource();
        cancel.Register(() => due.TrySetCanceled(cancel));
        mLate.Add((ground.Frame + Playground.FramesOf(seconds), () => due.TrySetResult()));
        return due.Task;
    }
}

/// <summary>What will befall the next request whose path ends like this; without a path, the next call.</summary>
internal sealed record Mishap(
    string Path,
    bool IsRequestLost = false,
    bool IsAnswerLost = false,
    float Delay = 0,
    byte[]? Body = null
);
