using Vantrel.Server.Accounts;

namespace Vantrel.Server.Startup;

/// <summary>
/// Failed takeovers. An account's id is public, so guessing its password must be slow for one caller and for many.
/// </summary>
internal sealed class TakeoverAttempts(Realm realm) : IShared
{
    private const int MostFailures = 5;

    private static readonly TimeSpan sBar = TimeSpan.FromMinutes(15);

    /// <summary>By caller and by the id that was tried. Each failure keeps the earlier ones for the whole time again.</summary>
    public Dictionary<string, Failures> Counted { get; } = [];

    public void DemandAllowed(Account caller, string triedId)
    {
        foreach (var (key, _) in Counted.Where(pair => pair.Value.Last + sBar <= realm.Clock.Now).ToList())
            Counted.Remove(key);
        if (Keys(caller, triedId).Any(key => Counted.GetValueOrDefault(key)?.Count >= MostFailures))
            throw new Refused(
                $"入力の誤りが続いたため、データ引継を停止しています。\n{sBar.TotalMinutes}分ほどしてからお試しください。"
            );
    }

    public void CountFailure(Account caller, string triedId)
    {
        foreach (string key in Keys(caller, triedId))
            Counted[key] = new((Counted.GetValueOrDefault(key)?.Count ?? 0) + 1, realm.Clock.Now);
    }

    // An unknown id counts like any other. It may be a password in the wrong field, so it is not kept as it is.
    private static string[] Keys(Account caller, string triedId) => [$"{caller.UserId}", Credentials.Hash(triedId)[..16]];

    public sealed record Failures(int Count, DateTime Last);
}
