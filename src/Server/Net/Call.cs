using Microsoft.AspNetCore.Http;
using Vantrel.Records;
using Vantrel.Server.Accounts;

namespace Vantrel.Server.Net;

/// <summary>What the server does for one path.</summary>
internal sealed class Call(string path, bool needsLogin, Func<HttpRequestPackage, Call.Answerer> prepare)
{
    private bool mIsOnce;
    private Guide mGuide;

    public delegate BinarizedDataGenerator Answerer(Account account, HttpRequestPackage request, IQueryCollection query);

    /// <summary>
    /// For what must not happen twice, such as a purchase. A player whose connection broke sends the request again under the
    /// same number, and gets the first answer again.
    /// </summary>
    public Call Once()
    {
        mIsOnce = true;
        return this;
    }

    /// <summary>For a feature's first call: whoever makes it has seen the feature's guide.</summary>
    public Call Entered(Guide guide)
    {
        mGuide = guide;
        return this;
    }

    /// <summary>Does what takes long and needs no account, before the server belongs to the call.</summary>
    public Answerer Prepare(HttpRequestPackage request) => prepare(request);

    /// <summary>Carries the call out and returns the answer's record.</summary>
    public byte[] Answer(Realm realm, Answerer answer, HttpRequestPackage request, IQueryCollection query, ulong? number)
    {
        if (!needsLogin)
            return Bytes(answer(null!, request, query));
        var account = Session.ByToken(realm, request.Token);
        account.Get<Player>().Visit();
        account.Get<Player>().Seen |= mGuide;
        return mIsOnce && number != null ? account.Get<Answers>().Once(path, number.Value, CarryOut) : CarryOut();

        byte[] CarryOut() => Bytes(answer(account, request, query));
    }

    public static byte[] Bytes(BinarizedDataGenerator record) =>
        Written(() =>
        {
            var writer = new ByteBufferWriter();
            record.Generate(writer);
            return writer.Buffer;
        });

    public static byte[] Written(Func<byte[]> write)
    {
        try
        {
            return write();
        }
        catch (RecordException error)
        {
            // The fault is the server's own, and must not pass for a damaged request.
            throw new InvalidOperationException($"The answer cannot be written: {error.Message}", error);
        }
    }
}
