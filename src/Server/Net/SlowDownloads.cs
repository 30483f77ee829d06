using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Vantrel.Runtime;
using Vantrel.Server.Accounts;

namespace Vantrel.Server.Net;

/// <summary>Lets the files of a download trickle while the server is slow. What the game is waiting for comes at once.</summary>
internal static class SlowDownloads
{
    private const int PiecesOfASound = 20;

    private static readonly TimeSpan sPause = TimeSpan.FromMilliseconds(50);
    private static readonly TimeSpan sPauseInPrologue = TimeSpan.FromSeconds(5);

    public static IApplicationBuilder UseSlowness(this IApplicationBuilder app, Realm realm) =>
        app.UseWhen(
            context =>
                realm.Condition == ServerCondition.Slow
                && context.Request.Headers[FileTransfer.PriorityHeader] == FileTransfer.LowestPriority,
            slow => slow.Use((context, next) => Trickle(context, next, realm))
        );

    private static async Task Trickle(HttpContext context, RequestDelegate next, Realm realm)
    {
        using var whole = new MemoryStream();
        var wire = context.Response.Body;
        context.Response.Body = whole;
        await next(context).ConfigureAwait(false);
        bool isSound = context.Request.Path.Value?.Contains("/cri/", StringComparison.Ordinal) == true;
        foreach (byte[] piece in whole.ToArray().Chunk((int)whole.Length / (isSound ? PiecesOfASound : 1) + 1))
        {
            await Task.Delay(isSound && IsInPrologue(realm) ? sPauseInPrologue : sPause, context.RequestAborted)
                .ConfigureAwait(false);
            await wire.WriteAsync(piece, context.RequestAborted).ConfigureAwait(false);
        }
    }

    // The second download begins with the first story, and something of it must be left for the opening movie.
    private static bool IsInPrologue(Realm realm) =>
        realm.Enter(() =>
            realm
                .Accounts.Where(account => account.Beginning == Beginning.New)
                .MaxBy(account => account.UserId)
                ?.Get<Player>()
                .Progress
                is >= 20
                    and < 90
        );
}
