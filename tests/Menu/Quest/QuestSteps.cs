using Vantrel.Battle;
using Vantrel.Battle.Quest;
using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;
using Vantrel.Tests.Server;

namespace Vantrel.Tests;

/// <summary>The steps that every quest takes, for walks that are about something else.</summary>
internal static class QuestSteps
{
    private const int MostResultTaps = 60;

    public static readonly Vector2 FirstHelper = new(300, 480);

    /// <summary>Gives the account dolls that win any battle of the story at once.</summary>
    public static ServerAccount Strong(this ServerAccount account)
    {
        foreach (var doll in account.Get<Dolls>().All)
        {
            doll.LimitBreaks = 4;
            doll.Level = 80;
        }
        return account;
    }

    public static void ToTheIsland(this Player player)
    {
        player.Tap("mcFooter/mcQuestBtn");
        player.Reaches("MenuQuest");
        player.Sees("txtQuest");
    }

    /// <summary>To the island, where the story goes on with a battle.</summary>
    public static void ToTheNextBattle(this Player player)
    {
        player.Server.With(account =>
        {
            var ahead = account.World.All<MainQuest>().Except(account.Get<Voyage>().Cleared);
            account.SkipTo(ahead.First(step => !step.IsTale).Id);
        });
        player.ToTheIsland();
    }

    /// <summary>From a quest's panel back to the quest menu.</summary>
    public static void Plays(this Player player, string panel)
    {
        player.Tap(panel);
        player.SetsOut();
        player.WinsTheBattle();
        player.LeavesTheResult("MenuQuest");
    }

    /// <summary>From the choice of the team into the battle. Returns the dolls as they stand there.</summary>
    public static List<BattleCharacter> SetsOut(this Player player)
    {
        player.Tap("決定");
        player.Sees("出発");
        player.Tap(FirstHelper);
        player.Tap("出発");
        ComesToTheBattle(player);
        return QuestBattleManager.Instance.Dolls;
    }

    /// <summary>Leaves the fighting to the dolls; the next step has to wait for its end.</summary>
    public static void WinsTheBattle(this Player player, Action? beforeTheReport = null)
    {
        ComesToTheBattle(player);
        beforeTheReport?.Invoke();
        QuestBattleManager.Instance.IsLocalPlayerAutoEnabled = true;
    }

    public static void LeavesTheResult(this Player player, string scene)
    {
        player.SkipsStoriesUntil(sight => sight.Showing("ドロップアイテム").Any(), within: 600);
        player.Tap("閉じる");
        for (int taps = 0; taps < MostResultTaps && !ServiceLocator.Require<LoadingManager>().IsLoading; taps++)
            player.Tap(new Vector2(320, 1060));
        player.SkipsStoriesUntil(_ => Sight.Scene == scene);
        player.Reaches(scene);
    }

    public static void ReadsTheRefusal(this Player player, string text)
    {
        player.Sees(text, within: 600);
        player.Picture("refusal");
        player.Tap("閉じる");
    }

    public static void ReadsTheGuide(this Player player)
    {
        player.Finds<global::Menu.WebViewClosePopupWidget>();
        player.Escape();
    }

    public static void WatchesTheVoyage(this Player player, string field)
    {
        player.WaitsUntil(() => App.Scenes.Active.Name == field);
        foreach (float seconds in new[] { 1.5f, 1.5f, 2 })
        {
            player.Idles(seconds);
            player.Picture("voyage", atOnce: true);
        }
        player.WaitsUntil(() => App.Scenes.Get(field) == null);
    }

    private static void ComesToTheBattle(Player player)
    {
        player.SkipsStoriesUntil(_ => Sight.Scene == "SceneQuestBattle");
        player.Reaches("SceneQuestBattle");
        player.WaitsUntil(() => QuestBattleManager.Instance is { IsInitialized: true });
    }
}
