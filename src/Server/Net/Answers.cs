using Vantrel.Server.Accounts;
using Vantrel.Server.Storage;

namespace Vantrel.Server.Net;

/// <summary>The last answers to calls that must not be carried out twice, by the numbers of their requests.</summary>
internal sealed class Answers(Account account) : ISubject
{
    private const int Kept = 8;

    /// <summary>Each answer is a row of its own, so that a call writes only one of them.</summary>
    public List<string> Keys { get; } = [];

    public byte[] Once(string path, ulong number, Func<byte[]> answer)
    {
        string key = $"{account.UserId} {path} {number}";
        if (account.Realm.Find<KeptAnswer>(key) is { } kept)
            return kept.Bytes;
        byte[] bytes = account.Realm.Add(key, new KeptAnswer(answer())).Bytes;
        Keys.Add(key);
        if (Keys.Count > Kept)
        {
            account.Realm.Remove<KeptAnswer>(Keys[0]);
            Keys.RemoveAt(0);
        }
        return bytes;
    }

    private sealed record KeptAnswer(byte[] Bytes) : IKept;
}
