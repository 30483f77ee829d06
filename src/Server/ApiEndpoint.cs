/*
 * Carries one HTTP request from its raw body to its status and answer. Handle checks the server's
 * condition, finds the call by its path and reads the body; CarryOut parses the envelope and runs
 * the call; Wrap puts the bytes of the record into the response envelope. Exceptions thrown in
 * CarryOut become status codes there. Condition can be changed between requests and is read anew
 * for each.
 */
using Microsoft.AspNetCore.Http;
using Vantrel.Records;
using Vantrel.Server.Accounts;

namespace Vantrel.Server;

/// <summary>Takes the game's requests out of their envelopes and puts the answers into theirs.</summary>
internal sealed class ApiEndpoint(Api api, AccountStore accounts, string assetVersion, Action<string> log)
{
    /// <summary>
    /// Sent as the least app version under OldGame, high enough that the game's own falls below it.
    /// </summary>
    private const string FarVersion = "999.0";

    /// <summary>
    /// Added to UTC, so the time sent does not depend on the time zone of the host.
    /// </summary>
    private static readonly TimeSpan sTimeZone = TimeSpan.FromHours(9);

    public ServerCondition Condition { get; set; }

    public async Task Answer(HttpContext context)
    {
        var (status, body) = await Handle(context.Request).ConfigureAwait(false);
        // Status and length must be set before the body is written, since the headers go out with
        // its first bytes.
        context.Response.StatusCode = status;
        context.Response.ContentLength = body.Length;
        await context.Response.Body.WriteAsync(body).ConfigureAwait(false);
    }

    private async Task<(int Status, byte[] Body)> Handle(HttpRequest request)
    {
        // Maintenance and Banned answer before the path is looked at. OldAssets and OldGame let
        // the call run and show only in the envelope that Wrap writes.
        if (Condition == ServerCondition.Maintenance) return (StatusCodes.Status503ServiceUnavailable, []);
        if (Condition == ServerCondition.Banned) return (Refused.NotLoggedIn, []);
        string path = request.Path.Value!.TrimStart('/');
        if (api.Find(path) is not { } call) return Failed(path, StatusCodes.Status501NotImplemented, "there is no such call yet");
        return CarryOut(path, call, await Read(request).ConfigureAwait(false));
    }

    private (int Status, byte[] Body) CarryOut(string path, Call call, byte[] body)
    {
        // The envelope is parsed inside the try, so a body that cannot be read also ends as a
        // status. A refusal goes out with its message and is not logged; the other failures are
        // logged and go out with an empty body.
        try
        {
            var request = new HttpRequestPackage(body, 0);
            // With a login, the call runs inside ByToken, which supplies the account. Without one
            // the account is null, and the handlers made by Api.Open ignore it.
            byte[] answer = call.NeedsLogin
                ? accounts.ByToken(request.Token, account => call.Answer(account, request))
                : call.Answer(null!, request);
            return (StatusCodes.Status200OK, Wrap(answer));
        }
        catch (Refused refusal)
        {
            return (refusal.Status, System.Text.Encoding.UTF8.GetBytes(refusal.Message));
        }
        catch (RecordException error)
        {
            return Failed(path, Refused.Damaged, error.Message);
        }
        catch (Exception error)
        {
            return Failed(path, StatusCodes.Status500InternalServerError, $"{error.GetType().Name}: {error.Message}");
        }
    }

    private byte[] Wrap(byte[] answer)
    {
        var writer = new ByteBufferWriter();
        new HttpResponsePackageGenerator
        {
            ServerTime = DateTime.UtcNow + sTimeZone,
            AssetVersion = assetVersion,
            Data = new WrittenRecord(answer),
            AssetMinVersion = Condition is ServerCondition.OldAssets ? assetVersion : "",
            AssetLatestVersion = "",
            AppMinVersion = Condition is ServerCondition.OldGame ? FarVersion : "",
            AppLatestVersion = "",
        }.Generate(writer);
        return writer.Buffer;
    }

    private (int, byte[]) Failed(string path, int status, string reason)
    {
        // Line breaks in the path become spaces, so that it cannot spread one entry over several
        // lines.
        log($"Server: {path.ReplaceLineEndings(" ")}: {reason}");
        return (status, []);
    }

    private static async Task<byte[]> Read(HttpRequest request)
    {
        using var body = new MemoryStream();
        await request.Body.CopyToAsync(body).ConfigureAwait(false);
        return body.ToArray();
    }

    /// <summary>
    /// Lets an answer that is already bytes stand where the envelope expects a record; they are
    /// written as they are.
    /// </summary>
    private sealed class WrittenRecord(byte[] bytes) : BinarizedDataGenerator
    {
        public override void GenerateStaticField(ByteBufferWriter writer) => writer.Write(bytes);
    }
}
