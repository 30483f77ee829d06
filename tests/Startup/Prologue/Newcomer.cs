namespace Vantrel.Tests.Startup;

/// <summary>A new player on his way through the prologue and the tutorial, as a <see cref="Novice"/> takes it.</summary>
internal sealed class Newcomer(Player player)
{
    private const int MostMoves = 1500;

    private readonly Novice mNovice = new();

    /// <summary>The steps that the server has had, in their order.</summary>
    public List<int> Steps { get; } = [];

    /// <summary>The pages and layers that have told him what to do.</summary>
    public List<string> Lessons => mNovice.Lessons;

    public int Progress =>
        player.Server.Realm.Enter(() =>
            player.Server.Realm.Accounts.Find(account => !account.IsResident)?.Get<Vantrel.Server.Accounts.Player>().Progress ?? 0
        );

    public void PlaysTo(int progress) => PlaysUntil(() => Progress >= progress);

    public void PlaysUntil(Func<bool> isThere)
    {
        for (int moves = 0; moves < MostMoves; moves++)
        {
            if (Steps.Count == 0 || Steps[^1] != Progress)
                Steps.Add(Progress);
            if (isThere())
                return;
            Move(new Sight());
        }
        player.WaitsUntil(isThere, within: 0, $"He gets past step {Progress}.");
    }

    private void Move(Sight sight)
    {
        if (mNovice.Choose(sight, Progress) is not { } choice)
        {
            player.Idles(0.3f, isNoted: false);
            return;
        }
        // He looks twice at what is new to him.
        if (choice.IsNew)
        {
            player.Picture($"{Progress} {choice.Lesson}");
            return;
        }
        player.Tap(choice.Target);
        player.Idles(0.2f, isNoted: false);
    }
}
