/*
 * Turns one HTTP request into one entry of the Api table, and its result into a status and a body.
 * Handle looks at the server's condition first, then for a bare-word GET query, then for a
 * packaged call. Respond runs either kind and turns exceptions into answers. What touches accounts
 * runs inside Realm.Enter, while reading the body and Call.Prepare come before it, so that a slow
 * sender or a long preparation does not hold up other calls.
 */
using System.Text;
using Microsoft.AspNetCore.Http;
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Storage;

namespace Vantrel.Server.Net;

/// <summary>Takes the game's requests out of their envelopes and puts the answers into theirs.</summary>
internal sealed class ApiEndpoint(Api api, string assetVersion, Action<string> log)
{
    private const string FarVersion = "999.0";

    /// <summary>The game shows the answer's text and then tries again.</summary>
    private const int DataError = 404;

    private ServerCondition Condition => api.Realm.Condition;

    public async Task Answer(HttpContext context)
    {
        var (status, body) = await Handle(context.Request).ConfigureAwait(false);
        context.Response.StatusCode = status;
        context.Response.ContentLength = body.Length;
        await context.Response.Body.WriteAsync(body).ConfigureAwait(false);
    }

    private async Task<(int Status, byte[] Body)> Handle(HttpRequest request)
    {
        // Both conditions are answered with an empty body before the path is looked at, so no
        // session is read and no call is carried out.
        if (Condition == ServerCondition.Maintenance)
            return (StatusCodes.Status503ServiceUnavailable, []);
        if (Condition == ServerCondition.Banned)
            return (Refused.NotLoggedIn, []);
        // The tables are searched without the leading slash, so a path registered with one would
        // not be found.
        string path = request.Path.Value?.TrimStart('/') ?? "";
        if (HttpMethods.IsGet(request.Method) && api.FindQuery(path) is { } query)
            return Respond(path, () => api.Realm.Enter(() => Wrap(Written(query, request))));
        if (api.Find(path) is not { } call)
            return Failed(path, StatusCodes.Status501NotImplemented, "there is no such call");
        // A missing or unreadable number becomes null. Even a call marked Once is then carried out
        // without looking for a kept answer.
        ulong? number = ulong.TryParse(request.Headers[ApiCall.NumberHeader], out ulong sent) ? sent : null;
        byte[] body = await Read(request).ConfigureAwait(false);
        return Respond(
            path,
            () =>
            {
                // This runs beside other calls, and what follows alone.
                var package = new HttpRequestPackage(body, 0);
                // Prepare runs within Respond's function so that its failures, such as the Refused
                // for a missing record, become answers too.
                var answer = call.Prepare(package);
                return api.Realm.Enter(() => Wrap(call.Answer(api.Realm, answer, package, request.Query, number)));
            }
        );
    }

    /// <summary>Turns whatever goes wrong into a status and a text that the game shows.</summary>
    private (int Status, byte[] Body) Respond(string path, Func<byte[]> answer)
    {
        // A RecordException here blames the request. One thrown while a call's answer record is
        // written has already become an InvalidOperationException in Call.Written, and so ends as
        // a 500. Refusals are not logged; the other failures are.
        try
        {
            return (StatusCodes.Status200OK, answer());
        }
        catch (Refused refusal)
        {
            return (refusal.Status, Encoding.UTF8.GetBytes(refusal.Message));
        }
        catch (StoreFailure failure)
        {
            return Failed(
                path,
                DataError,
                failure.Message,
                shown: "サーバーがデータを\n読み書きできません。\nディスクの空きと、書きこみの許可を\nお確かめください。"
            );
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

    private byte[] Written(Func<Account, IQueryCollection, string> query, HttpRequest request)
    {
        // A query has no package, so its token comes in a header.
        var account = Session.ByToken(api.Realm, request.Headers[ApiCall.TokenHeader].ToString());
        // The word ends with a zero byte: "ok" goes out as 6F 6B 00.
        return Encoding.UTF8.GetBytes(query(account, request.Query) + '\0');
    }

    /// <summary>
    /// Only the record comes in, so a kept answer that is sent again still gets the present time
    /// and versions in its envelope.
    /// </summary>
    private byte[] Wrap(byte[] answer)
    {
        var writer = new ByteBufferWriter();
        // Both minimum versions stay empty unless the condition asks for one: OldAssets names the
        // current asset version, OldGame names FarVersion.
        new HttpResponsePackageGenerator
        {
            ServerTime = api.Realm.Clock.Now,
            AssetVersion = assetVersion,
            Data = new WrittenRecord(answer),
            AssetMinVersion = Condition is ServerCondition.OldAssets ? assetVersion : "",
            AssetLatestVersion = "",
            AppMinVersion = Condition is ServerCondition.OldGame ? FarVersion : "",
            AppLatestVersion = "",
        }.Generate(writer);
        return writer.Buffer;
    }

    /// <summary>
    /// The reason goes to the log alone. The player gets only the shown text, which is empty unless
    /// the caller gives one.
    /// </summary>
    private (int, byte[]) Failed(string path, int status, string reason, string shown = "")
    {
        log(Printable($"Server: {path}: {reason}"));
        return (status, Encoding.UTF8.GetBytes(shown));
    }

    // Anybody on this machine can send a path, and a terminal obeys control characters.
    private static string Printable(string line) => string.Concat(line.Select(sign => char.IsControl(sign) ? '?' : sign));

    private static async Task<byte[]> Read(HttpRequest request)
    {
        using var body = new MemoryStream();
        await request.Body.CopyToAsync(body).ConfigureAwait(false);
        return body.ToArray();
    }

    /// <summary>
    /// Puts bytes that are already a written record into the envelope unchanged.
    /// </summary>
    private sealed class WrittenRecord(byte[] bytes) : BinarizedDataGenerator
    {
        public override void GenerateStaticField(ByteBufferWriter writer) => writer.Write(bytes);
    }
}
