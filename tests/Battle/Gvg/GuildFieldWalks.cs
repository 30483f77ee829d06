/*
 * Runs the client's guild battle against a server in the same process, mostly by calling action
 * triggers directly instead of tapping buttons. Arranges changes the battle's own records, the
 * waiting methods let the client catch up, and the checks read client state or, through OnServer,
 * the records again. Watch finds a queued command and gives it to Film, which takes pictures until
 * a condition holds and fails if it takes too long. Steps within a test build on each other: Bp,
 * chain and visibility carry over from one action to the next.
 */
using Vantrel.Battle;
using Vantrel.Battle.ActionCommand;
using Vantrel.Battle.Gvg;
using Vantrel.Battle.Gvg.ActionCommand;
using Vantrel.DevTools;
using Vantrel.Records;
using static Vantrel.Battle.BattleManager;
using static Vantrel.Tests.Battle.GuildBattleSteps;

namespace Vantrel.Tests.Battle;

/// <summary>What a player does and sees on the field, outside his duels.</summary>
public class GuildFieldWalks
{
    private const int DownOnAllOpponents = 513;

    /// <summary>
    /// Read anew at each use, so a test gets the actions of the battle that is running now.
    /// </summary>
    private static ActionTrigger_Gvg Actions => GvgBattleManager.Actions;

    [Fact]
    public void TheNamesStayWhileSomebodyElseCallsATactic()
    {
        using var player = InStillBattle();
        // Film expects the names to vanish when the camera is free and he is busy. Here the camera
        // is free but he does nothing, so they must stay.
        Game.GvgCamera.PushCameraState(EUserCameraState.Free);
        player.Idles(0.1f);
        Assert.NotEmpty(new Sight().Showing("mcUserNameText"));
    }

    [Fact]
    public void HeUsesATactic_ShootsPastAKeeper_Drinks_Heals_RestsAndReturns()
    {
        using var player = InStillBattle();
        player.Arranges(
            (_, me) =>
            {
                // Full Tp and a tactic with one use in slot 0 give TriggerTacticsSkill(null, 0)
                // something to fire.
                me.Tp = 100;
                me.Tactics[0] = new()
                {
                    Id = DownOnAllOpponents,
                    Level = 1,
                    UsesLeft = 1,
                };
            }
        );
        Actions.TriggerTacticsSkill(null, 0);
        Watch<Command_Tactics>(player);
        player.Idles(0.5f);
        player.Picture("lines", atOnce: true);
        // The tactic is his, but it works on the opponents, so it is listed with their team.
        Assert.Single(Game.OpponentTeam.ActiveTacticsInfoList);

        // With nine links in the chain the next attack becomes a shot at the core, which is why a
        // Command_CoreAssault is awaited and no duel.
        MakeNineLinks(player);
        StandIn.Attack(StandIn.ChooseDolls());
        Watch<Command_CoreAssault>(player);
        Assert.True(Game.OwnTeam.Score > 0 && Means.RecastTime_Attack == 0);
        Assert.DoesNotContain(Own.SlaveList, doll => doll.IsVisible);

        Actions.TriggerUseBpRecoveryItem();
        Watch<Command_UseRecoveryItem>(player);
        Assert.Equal((100, 2), (Means.Bp, Means.RecoveryItemNumber));

        player.Arranges((_, me) => me.Dolls[0].Hp = 0);
        // The client has to see the doll fall before healing is asked for, or there would be
        // nothing to heal.
        player.WaitsUntil(() => !Own.SlaveList[0].IsEnabled());
        Actions.TriggerUseHpRecoveryItem();
        Watch<Command_UseBpForRecovery>(player);
        // Healing costs 30 Bp: the 100 from the drink become 70, and the doll stands again.
        Assert.Equal((70, true), (Means.Bp, Own.SlaveList[0].IsEnabled()));

        Actions.TriggerChangeFormation(FormationId.Backward, false);
        player.WaitsUntil(() => !Own.IsVisible);
        player.Picture("resting", atOnce: true);
        // The request to come back is sent by hand, so the client's clock must first pass the end
        // of the rest.
        player.WaitsUntil(() => Game.BattleTimeSinceStartup > Means.RestRecoveryTime);
        GvgBattleManager.Server!.Uplink_Recover(isResume: true, null);
        player.WaitsUntil(() => Own.IsVisible && Vector3.Distance(Own.Body.Transform.Position, Own.SpawnPosition) < 3);
        GvgBattleManager.Actions.TriggerChangeCameraView();
        player.Idles(2);
        player.Picture("near", atOnce: true);
        // The rest itself has filled Bp from 70 to 100.
        Assert.Equal((100, false), (Means.Bp, Game.GvgCamera.IsFree));
    }

    [Fact]
    public void HeIsBroken_CheersWhileHisCoreIsShotAt_AndIsRevived()
    {
        using var player = InStillBattle();
        player.Arranges(
            (battle, me) =>
            {
                // With all his mates sent back and one doll left at 1 Hp, the single attack of the
                // rival who is due breaks him. That empties his side's front and starts the rush.
                foreach (var mate in battle.SideOf(me).Members.Where(mate => mate != me))
                {
                    mate.IsInFront = false;
                    mate.WaitsUntil = 999;
                }
                foreach (var doll in me.Dolls)
                    doll.Hp = doll == me.Dolls[0] ? 1 : 0;
                battle.Against(me).Members[0].NextTurn = 0;
            }
        );
        player.Awaits(EStateType.CoreAttackStartPrepare);
        player.Idles(0.6f);
        player.Picture("rush banner", atOnce: true);
        Assert.InRange(Watch<Command_CoreAttack>(player), 1, 2);
        Assert.True(Own.IsDead() && !Own.IsVisible);

        Actions.TriggerEncouragement();
        player.WaitsUntil(() => player.OnServer((_, me) => me.Support) == 1);
        player.Awaits(EStateType.CoreAttackEnd);
        Film(player, "back", () => Game.CurrentStateType == EStateType.BattleLoop);

        Assert.All(Game.OwnTeam.CharacterList, mate => Assert.True(mate.IsEnabled() && mate.IsVisible));
        Assert.All(Own.SlaveList, doll => Assert.True(doll.IsEnabled()));
        // Bp can rise above 100 here, unlike after a drink.
        Assert.Equal(105, Means.Bp);
    }

    [Fact]
    public void HisMatesAttackAndShoot_AndARushBeginsBeforeItsFirstShot()
    {
        using var player = InStillBattle();
        player.Arranges((battle, me) => battle.SideOf(me).Members[^1].NextTurn = 0);
        Watch<Command_NormalAttack>(player);
        MakeNineLinks(player);
        // The chain stands at nine, so this mate shoots at the core where the last one made a
        // normal attack.
        player.Arranges((battle, me) => battle.SideOf(me).Members[1].NextTurn = 0);
        Watch<Command_CoreAssault>(player);

        player.EmptiesTheOtherSide();
        player.Awaits(EStateType.CoreAttackStartPrepare);
        player.Picture("rush banner", atOnce: true);
        player.Awaits(EStateType.CoreAttackStart);
        Assert.InRange(Film(player, "rush", () => Game.CurrentStateType == EStateType.CoreAttack), 1, 5);
        player.Idles(0.5f);
        StandIn.Attack(StandIn.ChooseDolls());
        // He must be seen first: he is hidden during the rush, so the film's condition would
        // otherwise hold at once and nothing would be filmed.
        player.WaitsUntil(() => Own.IsVisible);
        Film(player, "own shot", () => !Own.IsVisible);
        Assert.Equal(1, player.OnServer((_, me) => me.Shots));
        Assert.Null(Own.GetComponent<GvgLocalPlayerAttackingTargetComponent>().AttackingTarget);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ARushIsSeenToItsEndWhateverHeDoesMeanwhile(bool shootsFirst)
    {
        using var player = InStillBattle();
        player.Arranges((_, me) => me.Tp = 100);
        player.EmptiesTheOtherSide();
        player.Awaits(EStateType.CoreAttack);
        player.Idles(0.5f);
        var eye = Game.GvgCamera.Body.Transform;
        // The camera's place in the rush, kept to show that it comes back to exactly this point
        // after both deeds.
        var place = eye.Position;

        Action[] deeds = [() => StandIn.Attack(StandIn.ChooseDolls()), () => Actions.TriggerTacticsSkill(null, 0)];
        // The two lines that use deeds run both entries once, in either order: true shoots and
        // then uses the tactic, false the reverse.
        deeds[shootsFirst ? 0 : 1]();
        // The camera has to leave first, so that the second deed falls into the showing of the
        // first.
        player.WaitsUntil(() => eye.Position != place);
        player.Idles(0.6f);
        // A mate's turn is thrown in between, so that his command has to be shown among the
        // player's own.
        player.Arranges((battle, me) => battle.SideOf(me).Members[^1].NextTurn = 0);
        deeds[shootsFirst ? 1 : 0]();
        player.WaitsUntil(() => player.OnServer((_, me) => me is { Shots: 1, Support: 1 }));
        player.WaitsUntil(() => ServiceLocator.Require<ActionCommandManager>().IsCommandListEmpty);
        Assert.Equal(place, eye.Position);
        Assert.False(Own.IsVisible);
    }

    [Fact]
    public void TheBestOfAllIsPraisedByHisClub()
    {
        using var player = InStillBattle();
        player.Arranges((_, me) => me.Score = 1_000_000);
        player.LetPass(TimeSpan.FromSeconds(300));
        player.Awaits(EStateType.BattleClear);
        Film(player, "won", () => Game._StateMachine.CurrentState is GvgBattleManager.State_PraiseMvp);
        // Counted from the moment the state is reached until it is left, so a repeated pose would
        // give 2.
        int poses = 0;
        ((GvgBattleManager.State_PraiseMvp)Game._StateMachine.CurrentState).OnCharacterDoPoseCallback += () => poses++;
        Film(player, "mvp", () => Game._StateMachine.CurrentState is GvgBattleManager.State_Exit);
        Assert.Equal(1, poses);
    }

    /// <summary>
    /// Brings the chain to nine, one short of ten, and returns when the client shows that a shot is
    /// due. Breaking first drops older links, which would otherwise add to the nine mates. The
    /// side's first member makes no link.
    /// </summary>
    private static void MakeNineLinks(Player player)
    {
        player.Arranges(
            (battle, me) =>
            {
                var side = battle.SideOf(me);
                side.Chain.Break();
                foreach (var mate in side.Members.Skip(1))
                    side.Chain.Link(mate, battle.Second);
            }
        );
        player.WaitsUntil(() => Own.GetComponent<GvgPlayerDriveComponent>().IsPressAttack);
    }

    /// <returns>The seconds from its being queued to its end.</returns>
    private static float Watch<T>(Player player)
        where T : Command
    {
        var commands = ServiceLocator.Require<ActionCommandManager>();
        player.WaitsUntil(() => commands.Commands.OfType<T>().Any());
        // Holds on to this one command, so that a later one of the same type does not prolong the
        // film.
        var shown = commands.Commands.OfType<T>().First();
        return Film(player, typeof(T).Name, () => !commands.Commands.Contains(shown));
    }

    /// <summary>
    /// Returns the seconds until isOver holds, and 0 without a picture if it holds already. Begun
    /// at 10, it takes pictures at 10.8, 11.6 and so on, and fails at about 30. The unscaled clock
    /// keeps this independent of the game's speed.
    /// </summary>
    private static float Film(Player player, string name, Func<bool> isOver)
    {
        const float BetweenPictures = 0.8f;
        const float Longest = 20;
        float began = App.Clock.Unscaled;
        for (float next = began + BetweenPictures; ; next += BetweenPictures)
        {
            // Wakes at the end as well as at the next picture, so the returned time is not rounded
            // up to 0.8 steps.
            player.WaitsUntil(() => isOver() || App.Clock.Unscaled >= next);
            if (isOver())
                return App.Clock.Unscaled - began;
            Assert.True(next < began + Longest, $"{name} does not end.");
            player.Picture(name, atOnce: true);
            if (Game.GvgCamera.IsFree && Own.IsBusy())
                Assert.Empty(new Sight().Showing("mcUserNameText"));
        }
    }
}
