/*
 * Plays the same battle fifty times in a shown game and returns whether the memory held afterwards
 * stays within a fixed growth. Measure starts from the quest scene, and each call of Play goes
 * through a battle and ends back at that scene, so every Leftovers count is taken at the same
 * place.
 */
using Menu;
using Vantrel.Battle.Quest;
using Vantrel.Engine;
using Vantrel.Gui;
using Vantrel.Net;
using Vantrel.Records;
using Vantrel.Server.Accounts;

namespace Vantrel.Bench.Window;

/// <summary>What the way from the island to a result and back leaves behind.</summary>
internal static class QuestMemory
{
    private const int FirstBattle = 101010102;
    private const int Quests = 50;
    private const int WarmingQuests = 5;
    private const int MostGrowthInMegabytes = 8;
    private const int Haste = 8;

    private static QuestManager? Manager => ServiceLocator.Get<QuestManager>();

    public static bool Measure()
    {
        using var game = new ShownGame();
        game.PlayToTitle();
        game.Visit(MenuQuest.SceneName);
        List<Leftovers> left = [];
        for (int quest = 1; quest <= Quests; quest++)
        {
            Play(game);
            left.Add(Leftovers.After($"quest {quest}"));
        }
        // Now and then the last battle is still held when the island is there, so the least of several counts.
        long Least(Range quests) => left[quests].Min(figures => figures.Megabytes);
        // With five warming quests, the first ten and the last ten counts are compared, each by
        // its least. The first ten therefore reach past the warming, and a single high count
        // decides nothing.
        return Least(^(2 * WarmingQuests)..) - Least(..(2 * WarmingQuests)) <= MostGrowthInMegabytes;
    }

    /// <summary>
    /// Leaves the game as it found it, with the quest manager's response there and nothing loading,
    /// which the next round relies on.
    /// </summary>
    private static void Play(ShownGame game)
    {
        var loading = ServiceLocator.Require<LoadingManager>();
        game.Serve(account => account.Get<Ap>().Add(10));
        Calls.GetInitializeData.Send(
            new() { StoryId = FirstBattle, TeamId = 1 },
            setUp => QuestHelper.OfThisScene().StartBattle(setUp, storyId: null)
        );
        game.PlayUntil(() => QuestBattleManager.Instance is { IsInitialized: true } && !loading.IsLoading);
        // Set only after the battle is initialized, as the instance may be null before. The battle
        // then plays itself, at eight times the speed.
        QuestBattleManager.Instance.IsLocalPlayerAutoEnabled = true;
        QuestBattleManager.Instance.GlobalTimeScale = Haste;
        var popups = ServiceLocator.Require<GuiManager>().Root_Popup;
        game.PlayUntil(() =>
        {
            for (int i = 0; i < popups.GetChildCount(); i++)
                (popups.GetChildAtIndex(i) as AbstractQuestResultPopup)?.ClosePopup();
            return Manager?.response != null && !loading.IsLoading;
        });
    }
}
