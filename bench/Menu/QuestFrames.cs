/*
 * Measures the quest screens in a shown game. Island checks how soon the quest scene is there and
 * how smoothly its map and doll list scroll; Memory plays one battle over and over and checks how
 * much the managed heap grows. Both start the game as "veteran", go through the title, print their
 * figures and return whether the limits held. Scroll and Play hand PlayUntil conditions that also
 * act on the game, so the waiting itself moves the lists and closes the popups.
 */
using System.Diagnostics;
using Menu;
using Vantrel.Battle.Quest;
using Vantrel.Engine;
using Vantrel.Gui;
using Vantrel.Net;
using Vantrel.Records;
using Vantrel.Runtime.Device;
using Vantrel.Server.Accounts;

namespace Vantrel.Bench.Window;

/// <summary>What the way from the island to a result and back costs in the real window.</summary>
internal static class QuestFrames
{
    private const int FirstBattle = 101010102;
    private const int Quests = 50,
        WarmingQuests = 5,
        MostGrowthInMegabytes = 8,
        Haste = 8;
    private const int ScrolledFrames = 150;

    /// <summary>
    /// Looked up anew on each read, so a wait sees whichever manager is registered at that moment,
    /// or null.
    /// </summary>
    private static QuestManager? Manager => ServiceLocator.Get<QuestManager>();

    public static bool Island()
    {
        using var game = new ShownGame(Smoothing.None, "veteran");
        game.PlayToTitle();
        game.Visit("MenuMain");
        var clock = Stopwatch.StartNew();
        game.Visit(MenuQuest.SceneName);
        game.PlayUntil(() => Manager?.response != null);
        var took = clock.Elapsed;
        Console.WriteLine($"the island is there after {took.TotalMilliseconds:0} ms, with both fades");

        var island = Manager!.islandWidget;
        // Frames 0 to 49 push the island 12 to the left, 50 to 99 push it back, and so on: up to
        // 600 each way. CalculateBorder has its say on every step before it is added.
        bool isSmooth = Scroll(
            game,
            "island",
            frame => island.Position += island.CalculateBorder(new Vector2(frame % 100 < 50 ? -12 : 12, 0))
        );
        var dolls = Manager.questUIWidget.popupPinoQuestWidget;
        dolls.Request();
        game.PlayUntil(() => dolls.IsOpen);
        var list = dolls.Bind<ListWidget<DollQuestInfoData>>("mcPopupPino/mcScrollParent").ScrollArea;
        // The &= runs this scroll even when the island was too slow, so both figures are always
        // printed.
        isSmooth &= Scroll(game, "doll list", frame => list.GotoPosition(frame * 16));
        return isSmooth && took <= TimeSpan.FromSeconds(1);
    }

    public static bool Memory()
    {
        using var game = new ShownGame(Smoothing.None, "veteran");
        game.PlayToTitle();
        game.Visit(MenuQuest.SceneName);
        List<(long Megabytes, int Textures)> held = [];
        for (int quest = 1; quest <= Quests; quest++)
        {
            Play(game);
            // The forced collection leaves only what is still reachable. The shift cuts to whole
            // megabytes.
            held.Add((GC.GetTotalMemory(forceFullCollection: true) >> 20, ((RaylibGraphics)App.Graphics).TextureCount));
            Console.WriteLine(
                $"after quest {quest}: {held[^1].Megabytes} MB of objects, {held[^1].Textures} textures, {Environment.WorkingSet >> 20} MB in all"
            );
        }
        // Now and then the last battle is still held when the island is there, so the least of several counts.
        long Least(Range quests) => held[quests].Min(figures => figures.Megabytes);
        // Compares the least of the last ten counts with the least of the first ten: 120 MB and
        // then 128 MB still passes, 129 MB does not. Textures and the working set are only
        // printed.
        return Least(^(2 * WarmingQuests)..) - Least(..(2 * WarmingQuests)) <= MostGrowthInMegabytes;
    }

    private static bool Scroll(ShownGame game, string what, Action<int> move)
    {
        // The processor time is that of the whole process, so with several threads busy it can
        // exceed the time on the clock.
        var (clock, processor, frame) = (Stopwatch.StartNew(), Environment.CpuUsage.TotalTime, 0);
        game.PlayUntil(() =>
        {
            move(frame);
            return ++frame > ScrolledFrames;
        });
        double rate = ScrolledFrames / clock.Elapsed.TotalSeconds;
        double busy = (Environment.CpuUsage.TotalTime - processor).TotalMilliseconds / ScrolledFrames;
        Console.WriteLine($"{what}: {busy:0.0} ms of processor time a frame, {rate:0} frames a second");
        // For 150 frames this allows five seconds at most.
        return rate >= 30;
    }

    private static void Play(ShownGame game)
    {
        var loading = ServiceLocator.Require<LoadingManager>();
        game.Serve(account => account.Get<Ap>().Add(10));
        Calls.GetInitializeData.Send(
            new() { StoryId = FirstBattle, TeamId = 1 },
            setUp => QuestHelper.Current.StartBattle(setUp, true)
        );
        game.PlayUntil(() => QuestBattleManager.Instance is { IsInitialized: true } && !loading.IsLoading);
        QuestBattleManager.Instance.IsLocalPlayerAutoEnabled = true;
        QuestBattleManager.Instance.GlobalTimeScale = Haste;
        var popups = ServiceLocator.Require<GuiManager>().Root_Popup;
        // Result popups are closed as they turn up, since more than one may follow a battle. Other
        // children fail the cast and are left alone.
        game.PlayUntil(() =>
        {
            for (int i = 0; i < popups.GetChildCount(); i++)
                (popups.GetChildAtIndex(i) as AbstractQuestResultPopup)?.ClosePopup();
            return Manager?.response != null && !loading.IsLoading;
        });
    }
}
