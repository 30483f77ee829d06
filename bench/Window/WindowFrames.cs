using System.Diagnostics;
using Vantrel.Bench.Runtime;
using Vantrel.Common;
using Vantrel.Engine;
using Vantrel.Runtime.Device;

namespace Vantrel.Bench.Window;

/// <summary>What the game costs in the real window. Each measure prints one line and says whether it met its goal.</summary>
internal static class WindowFrames
{
    private const int Frames = 150,
        FirstFrames = 90;
    private const int Changes = 50,
        MostMegabytes = 450;
    private const int LongestFrame = 100;

    public static readonly Dictionary<string, Func<bool>> Measures = new()
    {
        ["field"] = () => Field(() => BattleField.Fill()),
        ["pond"] = () => Field(FillPond),
        ["battle"] = BattleFrames.Run,
        ["battle-memory"] = BattleFrames.Memory,
        ["guild"] = GuildBattleFrames.Run,
        ["guild-memory"] = GuildBattleFrames.Memory,
        ["title"] = () => Title(GameConfig.GraphicQualityType.Middle),
        ["title-low"] = () => Title(GameConfig.GraphicQualityType.Low),
        ["home"] = HomeFrames.Measure,
        ["room"] = RoomFrames.Measure,
        ["club"] = ClubFrames.Measure,
        ["lobby"] = LobbyFrames.Measure,
        ["memory"] = Memory,
        ["start"] = Start,
        ["island"] = QuestFrames.Island,
        ["quests"] = QuestFrames.Memory,
        ["story"] = StoryFrames.Measure,
        ["download"] = StoryFrames.BehindADownload,
        ["films"] = FilmList.Run,
        ["archive"] = ArchiveFrames.Measure,
        ["archive-memory"] = ArchiveFrames.Memory,
        ["gacha"] = GachaFrames.Show,
        ["gacha-memory"] = GachaFrames.Memory,
        ["mall"] = MallFrames.Run,
        ["friends"] = FriendList.Run,
    };

    private static bool Field(Action fill)
    {
        using var window = DesktopWindow.Open("Vantrel");
        using var game = new GameRuntime(
            new Platform { Content = BattleField.Content(), Graphics = new RaylibGraphics(Smoothing.None) }
        );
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

    private static bool Title(GameConfig.GraphicQualityType quality)
    {
        using var game = new ShownGame(Smoothing.None);
        game.PlayToTitle();
        CommonUtility.Instance.SetGraphicQuality(quality, true, true);
        return Count(game.Runtime);
    }

    private static bool Memory()
    {
        using var game = new ShownGame();
        game.PlayToTitle();
        long first = Environment.WorkingSet >> 20;
        for (int i = 0; i < Changes; i++)
            game.Visit(i % 2 == 0 ? "MenuMain" : "SceneTitle");
        long last = Environment.WorkingSet >> 20;
        Console.WriteLine($"{first} MB on the title, {last} MB after {Changes} changes between title and home");
        return last < MostMegabytes;
    }

    private static bool Start()
    {
        using var game = new ShownGame();
        var frames = new List<(double Took, double Worked)>();
        game.FrameShown += (took, worked) =>
        {
            if (frames.Count > 0)
                frames.Add((took.TotalMilliseconds, worked.TotalMilliseconds));
            else if (ShownGame.ShowsSplash)
                frames.Add(default);
        };
        game.PlayToTitle();
        string Longest(Func<(double Took, double Worked), double> time) =>
            string.Join(", ", frames.Select(time).OrderDescending().Take(4).Select(found => (int)found));
        Console.WriteLine(
            $"longest frames {Longest(frame => frame.Took)} ms; most work of the game's thread {Longest(frame => frame.Worked)} ms"
        );
        return frames.All(frame => frame.Took <= LongestFrame);
    }

    public static bool Count(GameRuntime game)
    {
        for (int i = 0; i < FirstFrames; i++)
            game.Step();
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
        return rate >= 30;
    }
}
