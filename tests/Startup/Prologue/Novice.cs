using Vantrel.Adventure;
using Vantrel.Battle.Quest;
using Vantrel.Runtime.Clips;
using Vantrel.Tests.Battle;

namespace Vantrel.Tests.Startup;

/// <summary>What somebody taps who knows nothing of the game: he agrees, skips, and tries whatever is left open to him.</summary>
internal sealed class Novice
{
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

    /// <summary>The pages and layers that have told him what to do.</summary>
    public List<string> Lessons { get; } = [];

    /// <summary>None while he has to wait.</summary>
    /// <param name="step">At each step of his way he looks at everything anew.</param>
    public Choice? Choose(Sight sight, int step)
    {
        if (Sight.IsLoading || Find(sight, step) is not { } target)
            return null;
        string? lesson = sight
            .Texts.SelectMany(text => Thing.Upwards(text.Object))
            .Select(holder => (holder as MovieClip)?.Linkage)
            .LastOrDefault(name => name != null && (name.Contains("Tuto0") || name.Contains("mcTutorial")))
            ?.Split(':')[^1]
            .Split('/')[0];
        if (lesson != null && Lessons.LastOrDefault() != lesson)
            Lessons.Add(lesson);
        string key = KeyOf(target, step);
        bool isNew = mTaps.TryAdd(key, 0);
        if (!isNew)
            mTaps[key]++;
        return new Choice(target, lesson, isNew);
    }

    private string KeyOf(Target target, int step) => $"{step} {Lessons.LastOrDefault()} {target.Thing.Path}";

    private Target? Find(Sight sight, int step)
    {
        List<Target> open = [.. sight.Touchables()];
        if (sWelcome.Select(name => sight.ToTouch(name)).FirstOrDefault(target => target != null) is { } welcome)
            return welcome;
        if (ServiceLocator.Get<AdventureExecutor>() is { IsFinished: false })
            return null;
        if (QuestBattleManager.Instance is { IsInitialized: true } && !Hand.IsOver)
            return Hand.IsWaiting ? sight.ToTouch($"mcDrivePosition{mDrive++ % 3 + 1}") : null;
        return open.Count == 0 ? null : open.MinBy(target => mTaps.GetValueOrDefault(KeyOf(target, step)));
    }
}

/// <summary>Something to tap, and the lesson that is on the screen with it.</summary>
/// <param name="IsNew">He has not seen it at this step, so it may still be moving.</param>
internal readonly record struct Choice(Target Target, string? Lesson, bool IsNew);
