/*
 * Gives the screen tests short ways into and through a quest battle. The properties look up the
 * running battle each time they are read, so they follow a change of battle but need one to be
 * running. Enter prepares the account, then calls Begin, which waits for the battle scene; Aim and
 * AwaitTurn wait until input is accepted, whereas Attack expects that to be so already.
 */
using Vantrel.Battle;
using Vantrel.Battle.ActionCommand;
using Vantrel.Battle.Quest;
using Vantrel.Battle.Quest.Gui;
using Vantrel.Net;
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;

namespace Vantrel.Tests.Battle;

/// <summary>What a player does again and again in a quest battle.</summary>
internal static class Hand
{
    public static QuestBattleManager Fight => QuestBattleManager.Instance;
    public static QuestHud Overlay => (QuestHud)ServiceLocator.Require<BattleGui>()._Hud;
    public static List<TargetWidget> Markers => Overlay._TargetWidgetManager.GetActiveTargetWidgetList();
    public static IEnumerable<CharacterInfo3d> Boxes =>
        new Sight().Things.Select(thing => thing.Object.UserData).OfType<CharacterInfo3d>();
    public static bool IsOver =>
        Fight.CurrentStateType is BattleManager.EStateType.BattleClear or BattleManager.EStateType.BattleFailed;
    public static bool IsWaiting =>
        LocalSide.IsChoosing
        && LocalSide.Battle.CanAcceptInput
        && ServiceLocator.Require<ActionCommandManager>().IsCommandListEmpty;

    /// <summary>A player at the start of a quest, with the first five dolls.</summary>
    public static Player Enter(int quest, int level = 1, int gems = 100, int seed = 1)
    {
        var player = Player.Start(seed: seed);
        player.Server.With(account =>
        {
            var owned = account.Get<Dolls>();
            // A doll that the account already owns is reused and only its level changed, so no
            // second copy is made. All five go into team 1, the team that Begin sends.
            foreach (var (place, id) in Proving.FirstFive.Index())
            {
                var doll = owned.Find(id) ?? owned.Add(id);
                doll.Level = level;
                account.Get<Teams>()[1].Dolls[place] = doll.Number;
            }
            // Pays away whatever gems the account starts with, so that it holds exactly the number
            // asked for.
            account.Pay(Item.Gems(account.Count(Item.Gems(1))));
            account.Grant(Item.Gems(gems));
        });
        player.Begin(quest);
        return player;
    }

    public static void Begin(this Player player, int quest)
    {
        Calls.GetInitializeData.Send(new() { StoryId = quest, TeamId = 1 }, QuestEntry.Begin);
        player.Reaches(QuestBattleSceneManager.SceneName);
    }

    public static void AwaitTurn(this Player player)
    {
        player.WaitsUntil(() => IsWaiting);
        player.Sees("mcDrivePosition1");
    }

    public static void Aim(this Player player, BattleCharacter enemy)
    {
        player.AwaitTurn();
        // Single fails if the enemy has no active marker or more than one, so a wrong aim cannot
        // pass unnoticed.
        player.Tap(Markers.Single(marker => marker.TargetCharacter == enemy).Position);
    }

    /// <summary>Picks the first three drives.</summary>
    public static void Attack(this Player player)
    {
        for (int drive = 1; drive <= 3; drive++)
            player.Tap($"mcDrivePosition{drive}");
        // The third pick closes the choice; if a tap missed its drive, this fails here and not
        // somewhere later.
        Assert.False(LocalSide.IsChoosing);
    }
}
