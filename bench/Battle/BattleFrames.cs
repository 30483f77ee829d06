/*
 * Plays quest battles in a shown game and judges them against fixed limits. Run opens one battle
 * and passes it through Measure four times, for waiting, a skill, a burst and auto play. Memory
 * instead fights a series of battles through Fight and compares what is left after the early ones
 * with what is left after the late ones. Both return whether the limits were kept, and both rely
 * on IsWaiting to tell when the battle can take the next command.
 */
using Vantrel.Battle;
using Vantrel.Battle.ActionCommand;
using Vantrel.Battle.Quest;
using Vantrel.DevTools;
using Vantrel.Engine;
using Vantrel.Net;
using Vantrel.Records;
using Vantrel.Runtime.Device;

namespace Vantrel.Bench.Window;

/// <summary>The frames of five dolls against six enemies, from the first turn on and with nothing played before.</summary>
internal static class BattleFrames
{
    private const int TrainingGround = 109990102;
    /// <summary>
    /// The rate is in frames a second and the longest frame in milliseconds.
    /// </summary>
    private const int LeastRate = 30,
        LongestFrame = 100;
    /// <summary>
    /// Battles 1 to 5 are compared with battles 16 to 20; those between only add load.
    /// </summary>
    private const int Battles = 20,
        ComparedBattles = 5,
        MostGrowthInMegabytes = 4,
        Haste = 4;

    private static QuestBattleManager Battle => QuestBattleManager.Instance;

    /// <summary>
    /// The pattern is also false while there is no battle, so this can be polled during loading.
    /// </summary>
    private static bool IsWaiting =>
        Battle is { IsInitialized: true, CurrentStateType: BattleManager.EStateType.BattleLoop }
        && ServiceLocator.Require<ActionCommandManager>().IsCommandListEmpty;

    public static bool Run()
    {
        using var game = new ShownGame(Smoothing.None, "veteran", QuestStarter.Scenes(TrainingGround));
        game.PlayUntil(() => IsWaiting);
        var (dolls, target) = (Battle.Dolls, Battle.Enemies[0]);
        // The single & evaluates every operand from left to right, so all four lines are printed
        // even when an early one misses its limit. Auto play comes last because it is left
        // switched on.
        return Measure(game, "waiting", () => { }, frames => frames == 60)
            & Measure(
                game,
                "skill",
                () => dolls[0].GetComponent<SkillComponent>().Trigger(target, 0, Battle.RandomSeed),
                _ => IsWaiting
            )
            & Measure(
                game,
                "burst",
                () => dolls[^1].GetComponent<BurstComponent>().Trigger(target, Battle.RandomSeed),
                _ => IsWaiting
            )
            & Measure(game, "auto play", () => Battle.IsLocalPlayerAutoEnabled = true, frames => frames == 400);
    }

    /// <summary>Each battle has a skill, a burst and a chain, and is then given up.</summary>
    public static bool Memory()
    {
        using var game = new ShownGame(Smoothing.None, "veteran");
        game.PlayToTitle();
        List<(long Megabytes, int Textures, int Listeners)> left = [];
        for (int battle = 1; battle <= Battles; battle++)
        {
            Fight(game);
            int textures = ((RaylibGraphics)App.Graphics).TextureCount;
            // The forced collection leaves only what is still referenced. Shifting by 20 turns
            // bytes into whole megabytes, rounded down.
            left.Add(
                (GC.GetTotalMemory(forceFullCollection: true) >> 20, textures, GameManager.Instance._EventSystem.ListenerCount)
            );
            Console.WriteLine(
                $"after battle {battle}: {left[^1].Megabytes} MB of objects, {textures} textures, {left[^1].Listeners} listeners"
            );
        }
        // If the least of the first five is 210 MB, the last five may have a least of 214 but not
        // of 215. Textures and listeners may not grow by even one.
        return Growth(after => after.Megabytes) <= MostGrowthInMegabytes
            && Growth(after => after.Textures) <= 0
            && Growth(after => after.Listeners) <= 0;

        // What the home screen has painted by then varies, so the least of several battles counts.
        long Growth(Func<(long Megabytes, int Textures, int Listeners), long> of) =>
            left.TakeLast(ComparedBattles).Min(of) - left.Take(ComparedBattles).Min(of);
    }

    private static void Fight(ShownGame game)
    {
        // The account first gets the Ap that the quest costs, so that a long series of battles
        // does not use it up.
        game.Serve(account =>
            account.Get<Vantrel.Server.Accounts.Ap>().Add(account.World.Get<Vantrel.Server.Quest>(TrainingGround).Ap)
        );
        Calls.GetInitializeData.Send(new() { StoryId = TrainingGround, TeamId = 1 }, QuestEntry.Begin);
        game.PlayUntil(() => IsWaiting);
        Battle.GlobalTimeScale = Haste;
        Battle.Dolls[0].GetComponent<SkillComponent>().Trigger(Battle.Enemies[0], 0, Battle.RandomSeed);
        Battle.Dolls[^1].GetComponent<BurstComponent>().Trigger(Battle.Enemies[0], Battle.RandomSeed);
        // Each of the three picks waits until the command list is empty again.
        for (int drive = 0; drive < 3; drive++)
        {
            game.PlayUntil(() => IsWaiting);
            Battle.LocalPlayer!.GetComponent<PlayerDriveComponent>().SelectCharacter(drive);
        }
        game.PlayUntil(() => Battle.CurrentStateType != BattleManager.EStateType.BattleLoop);
        Battle.Retire();
        // The old battle must be gone and the loading finished before the home screen is visited.
        game.PlayUntil(() => Battle == null && !ServiceLocator.Require<LoadingManager>().IsLoading);
        game.Visit("MenuMain");
    }

    public static bool Measure(ShownGame game, string name, Action begin, Func<int, bool> isOver, int leastRate = LeastRate)
    {
        var frames = new List<(double Took, double Worked)>();
        void Note(TimeSpan took, TimeSpan worked) => frames.Add((took.TotalMilliseconds, worked.TotalMilliseconds));
        game.FrameShown += Note;
        var processor = Environment.CpuUsage.TotalTime;
        begin();
        // At least two frames are needed, as the condition may already hold before the command has
        // begun, and the averages below need frames to divide by.
        game.PlayUntil(() => frames.Count > 1 && isOver(frames.Count));
        // Without this, the frames of later measurements would still be added to this list.
        game.FrameShown -= Note;
        // This is the time of the whole process on all its threads, so it can exceed the length of
        // a frame.
        double busy = (Environment.CpuUsage.TotalTime - processor).TotalMilliseconds / frames.Count;
        // An average of 20 ms a frame gives 50 frames a second.
        double rate = 1000 / frames.Average(frame => frame.Took),
            longest = frames.Max(frame => frame.Took);
        Console.WriteLine(
            FormattableString.Invariant(
                $"{name}: {busy:0.0} ms of processor time a frame, {rate:0} frames a second; longest {longest:0} ms, most work of the game's thread {frames.Max(frame => frame.Worked):0} ms"
            )
        );
        // Both limits count: at an average of 25 ms the rate of 40 passes, yet a single frame of
        // 120 ms fails the measurement.
        return rate >= leastRate && longest <= LongestFrame;
    }
}
