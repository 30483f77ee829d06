/*
 * Plays one quest battle in a shown window and measures four spells of it: waiting, a skill, a
 * burst and auto play. Each goes through Measure, which gathers the game's frames until its
 * condition holds and then prints a line. They share one battle, so each starts from what the one
 * before has left, and auto play, once on, is not turned off again.
 */
using Vantrel.Battle;
using Vantrel.Battle.ActionCommand;
using Vantrel.Battle.Quest;
using Vantrel.DevTools;
using Vantrel.Engine;
using Vantrel.Runtime.Device;

namespace Vantrel.Bench.Window;

/// <summary>The frames of five dolls against six enemies, from the first turn on and with nothing played before.</summary>
internal static class BattleFrames
{
    private const int TrainingGround = 109990102;
    private const int LeastRate = 30, LongestFrame = 100;

    private static QuestBattleManager Battle => QuestBattleManager.Instance;

    private static bool IsWaiting => Battle is { IsInitialized: true, CurrentStateType: BattleManager.EStateType.BattleLoop }
        && ServiceLocator.Require<ActionCommandManager>().IsCommandListEmpty;

    public static bool Run()
    {
        using var game = new ShownGame(Smoothing.None, "veteran", QuestStarter.Scenes(TrainingGround));
        game.PlayUntil(() => IsWaiting);
        var (dolls, target) = (Battle.Dolls, Battle.Enemies[0]);
        // A single & runs all four even when one has missed its limits, so every line is printed.
        return Measure(game, "waiting", () => { }, frames => frames == 60)
            & Measure(game, "skill", () => dolls[0].GetComponent<SkillComponent>().Trigger(target, 0, Battle.RandomSeed), _ => IsWaiting)
            & Measure(game, "burst", () => dolls[^1].GetComponent<BurstComponent>().Trigger(target, Battle.RandomSeed), _ => IsWaiting)
            & Measure(game, "auto play", () => Battle.IsLocalPlayerAutoEnabled = true, frames => frames == 400);
    }

    private static bool Measure(ShownGame game, string name, Action begin, Func<int, bool> isOver)
    {
        var frames = new List<(double Took, double Worked)>();
        void Note(TimeSpan took, TimeSpan worked) => frames.Add((took.TotalMilliseconds, worked.TotalMilliseconds));
        game.FrameShown += Note;
        var processor = Environment.CpuUsage.TotalTime;
        begin();
        // At least two frames are asked for, so the averages below have something to divide by
        // even if the condition holds at once.
        game.PlayUntil(() => frames.Count > 1 && isOver(frames.Count));
        game.FrameShown -= Note;
        // Counts all threads of the process, so it can exceed the time a frame took: 1200 ms over
        // 60 frames are 20 ms each.
        double busy = (Environment.CpuUsage.TotalTime - processor).TotalMilliseconds / frames.Count;
        double rate = 1000 / frames.Average(frame => frame.Took), longest = frames.Max(frame => frame.Took);
        Console.WriteLine(FormattableString.Invariant(
            $"{name}: {busy:0.0} ms of processor time a frame, {rate:0} frames a second; longest {longest:0} ms, most work of the game's thread {frames.Max(frame => frame.Worked):0} ms"));
        return rate >= LeastRate && longest <= LongestFrame;
    }
}
