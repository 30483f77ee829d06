using System.Security.Cryptography;
using Vantrel.Records;
using Vantrel.Server.Accounts;

namespace Vantrel.Server;

/// <summary>What the server does for one path.</summary>
internal sealed class Call(string path, bool needsLogin, Func<Account, HttpRequestPackage, BinarizedDataGenerator> answer)
{
    private string[]? mUntil;

    public bool NeedsLogin => needsLogin;

    /// <summary>
    /// For what must not happen twice, such as a purchase. A player whose connection broke sends the same request again
    /// and gets the first answer again, until one of the given calls shows that it has arrived.
    /// </summary>
    public void Once(params string[] until) => mUntil = until;

    /// <summary>Carries the call out and returns the answer's record.</summary>
    public byte[] Answer(Account account, HttpRequestPackage request)
    {
        if (needsLogin) ForgetAnswers(account);
        if (mUntil == null) return Bytes(answer(account, request));
        byte[] question = SHA256.HashData(request.GetByteData());
        if (account.KeptAnswers.TryGetValue(path, out var kept) && kept.Question.AsSpan().SequenceEqual(question)) return kept.Answer;
        byte[] bytes = Bytes(answer(account, request));
        account.KeptAnswers[path] = new KeptAnswer(question, bytes, mUntil);
        return bytes;
    }

    private void ForgetAnswers(Account account)
    {
        foreach (var (kept, answer) in account.KeptAnswers)
            if (answer.Until.Contains(path)) account.KeptAnswers.Remove(kept);
    }

    private static byte[] Bytes(BinarizedDataGenerator record)
    {
        var writer = new ByteBufferWriter();
        record.Generate(writer);
        return writer.Buffer;
    }
}
