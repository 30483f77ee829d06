/*
 * Offers benchmarks by name, each a function that returns its verdict. Those written out here
 * prepare something to draw and hand the runtime to Count, which steps it directly and judges the
 * frame rate. Field builds a bare runtime on a window of its own, while LowTitle first plays the
 * whole game up to the title.
 */
using System.Diagnostics;
using Vantrel.Bench.Runtime;
using Vantrel.Common;
using Vantrel.Engine;
using Vantrel.Runtime.Device;

namespace Vantrel.Bench.Window;

/// <summary>What the game costs in the real window. Each measure prints one line and says whether it met its goal.</summary>
internal static class WindowFrames
{
    private const int Frames = 150;
    private const int FirstFrames = 90;

    public static readonly Dictionary<string, Func<bool>> Measures = new()
    {
        ["field"] = () => Field(() => BattleField.Fill()),
        ["pond"] = () => Field(FillPond),
        ["title-low"] = LowTitle,
        ["room"] = RoomFrames.Measure,
        ["lobby"] = LobbyFrames.Measure,
        ["download"] = DownloadFrames.Measure,
        ["archive-memory"] = ArchiveMemory.Measure,
        ["battle-memory"] = BattleMemory.Measure,
        ["gacha-memory"] = GachaMemory.Measure,
        ["guild-memory"] = GuildBattleMemory.Measure,
        ["quest-memory"] = QuestMemory.Measure,
    };

    private static bool Field(Action fill)
    {
        using var window = DesktopWindow.Open("Vantrel");
        // Declared after the window, so it is disposed before it.
        using var game = new GameRuntime(
            new Platform { Content = BattleField.Content(), Graphics = new WindowGraphics(Smoothing.None) }
        );
        // Filling has to wait for the runtime, as FillPond works through GameRuntime.Current.
        fill();
        return Count(game);
    }

    private static void FillPond()
    {
        App.Scenes.Load("Fie_1007");
        GameRuntime.Current.Step();
        var visitor = App.Scenes.Find("Visitor")!;
        App.Content.Template("Characters/Doll/Dol_1001")!.Clone(visitor);
        visitor.Transform.Child("Viewpoint")!.Object.Add<Camera>().ClearMode = ClearMode.Skybox;
    }

    private static bool LowTitle()
    {
        using var game = new ShownGame("--skip-tutorial");
        game.PlayToTitle();
        CommonUtility.Instance.SetGraphicQuality(GameConfig.GraphicQualityType.Low, true, true);
        return Count(game.Runtime);
    }

    public static bool Count(GameRuntime game)
    {
        // These 90 frames stay out of both figures, so the costs of starting do not weigh on the
        // average.
        for (int i = 0; i < FirstFrames; i++)
            game.Step();
        // This counts all threads of the process, so a frame can cost more than it lasts: two
        // threads busy throughout a 20 ms frame make 40 ms.
        var processor = Environment.CpuUsage.TotalTime;
        long start = Stopwatch.GetTimestamp();
        for (int i = 0; i < Frames; i++)
            game.Step();
        double rate = Frames / Stopwatch.GetElapsedTime(start).TotalSeconds;
        double busy = (Environment.CpuUsage.TotalTime - processor).TotalMilliseconds / Frames;
        Console.WriteLine(
            FormattableString.Invariant(
                $"{busy:0.0} ms of processor time a frame, {rate:0} frames a second on {Environment.ProcessorCount} processors"
            )
        );
        // The 150 frames may thus take 5 seconds at most; processor time is printed but not
        // judged.
        return rate >= 30;
    }
}
