using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>One result of a draw, with its place among the others.</summary>
internal sealed record Drawn(Item Item, int Index, string From, DateTime Date);

/// <summary>The step that is next in one run of a step set.</summary>
/// <param name="RunStart">A moment of the run.</param>
internal sealed record StepReached(DateTime RunStart, int Step);

/// <summary>What an account has drawn, and how far it has come in the step sets.</summary>
internal sealed class Draws(Account account) : ISubject
{
    private const int LongestHistory = 100;

    /// <summary>The newest first.</summary>
    public List<Drawn> History { get; } = [];
    public Dictionary<int, StepReached> Steps { get; } = [];

    /// <summary>From 1. Every run of the set begins there.</summary>
    public int StepOf(GachaSet set) =>
        Steps.GetValueOrDefault(set.Id) is { } reached && reached.RunStart >= RunStart(set) ? reached.Step : 1;

    public void TakeStep(GachaSet set) => Steps[set.Id] = new(account.Clock.Now, StepOf(set) % set.Draws.Length + 1);

    /// <summary>Grants the results of a draw and notes them down.</summary>
    public List<Granted> Receive(IReadOnlyList<Item> items, string from)
    {
        var granted = account.Grant(items);
        foreach (var (index, item) in items.Index())
            History.Insert(0, new Drawn(item, index, from, account.Clock.Now));
        if (History.Count > LongestHistory)
            History.RemoveRange(LongestHistory, History.Count - LongestHistory);
        account.Announce(Happened.DrawMade, count: items.Count);
        return granted;
    }

    private DateTime RunStart(GachaSet set) => set.Open.Run(account.Clock.Now, account.FirstDay).Start;
}
