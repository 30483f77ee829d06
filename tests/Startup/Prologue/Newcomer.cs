using Vantrel.Adventure;
using Vantrel.Battle.Quest;
using Vantrel.Runtime.Clips;
using Vantrel.Tests.Battle;

namespace Vantrel.Tests.Startup;

/// <summary>Somebody who knows nothing of the game: he agrees, skips, and taps whatever is left open to him.</summary>
internal sealed class Newcomer(Player player)
{
    private const int MostMoves = 1500;

    private static readonly string[] sWelcome =
    [
        "mcAdvanceBtn",
        "mcGreenBtn",
        "同意する",
        "はい",
        "はじめる",
        "本当に確定",
        "確定",
        "次へ",
        "mcSkipBtn",
        "スキップ",
        "mcTapArea",
        "mcTouchEvent",
        "TAP TO START",
        "mcEnterBtn",
        "装備する",
        "決定",
        "閉じる",
    ];

    private readonly Dictionary<string, int> mTaps = [];
    private int mDrive;

    /// <summary>The steps that the server has had, in their order.</summary>
    public List<int> Steps { get; } = [];

    /// <summary>The pages and layers that have told him what to do.</summary>
    public List<string> Lessons { get; } = [];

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
        if (Sight.IsLoading || Choose(sight) is not { } target)
        {
            player.Idles(0.3f, isNoted: false);
            return;
        }
        string? lesson = sight
            .Texts.SelectMany(text => Thing.Upwards(text.Object))
            .Select(holder => (holder as MovieClip)?.Linkage)
            .LastOrDefault(name => name != null && (name.Contains("Tuto0") || name.Contains("mcTutorial")))
            ?.Split(':')[^1]
            .Split('/')[0];
        if (lesson != null && Lessons.LastOrDefault() != lesson)
            Lessons.Add(lesson);
        // He looks twice at what is new to him, since it may still be moving.
        if (mTaps.TryAdd(KeyOf(target), 0))
        {
            player.Picture($"{Progress} {lesson}");
            return;
        }
        mTaps[KeyOf(target)]++;
        player.Tap(target);
        player.Idles(0.2f, isNoted: false);
    }

    private string KeyOf(Target target) => $"{Progress} {Lessons.LastOrDefault()} {target.Thing.Path}";

    private Target? Choose(Sight sight)
    {
        List<Target> open = [.. sight.Touchables()];
        if (sWelcome.Select(name => sight.ToTouch(name)).FirstOrDefault(target => target != null) is { } welcome)
            return welcome;
        if (ServiceLocator.Get<AdventureExecutor>() is { IsFinished: false })
            return null;
        if (QuestBattleManager.Instance is { IsInitialized: true } && !Hand.IsOver)
            return Hand.IsWaiting ? sight.ToTouch($"mcDrivePosition{mDrive++ % 3 + 1}") : null;
        return open.Count == 0 ? null : open.MinBy(target => mTaps.GetValueOrDefault(KeyOf(target)));
    }
}
