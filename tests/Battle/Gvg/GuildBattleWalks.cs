/*
 * Walks simulated players through guild battles and checks what the game shows and holds against
 * the server's battle. Many walks start from InStillBattle, where the computer's members make no
 * moves, send an attack through StandIn and then wait with Awaits for a state such as DuelCore or
 * BattleLoop. Arranges changes the server's side alone, while Learns also waits until the game has
 * heard of it, so the choice between them decides what the game knows at that point. Whole battles
 * run through PlayToTheEnd, and walks with several players bring them in one by one through Enter.
 */
using Vantrel.Battle;
using Vantrel.Battle.ActionCommand;
using Vantrel.Battle.Gvg;
using Vantrel.Battle.Gvg.ActionCommand;
using Vantrel.Battle.Gvg.Gui;
using Vantrel.DevTools;
using Vantrel.Records;
using Vantrel.Server.Battle.Gvg;
using Vantrel.Tests.Server;
using static Vantrel.Battle.BattleManager;
using static Vantrel.Tests.Battle.GuildBattleSteps;

namespace Vantrel.Tests.Battle;

public class GuildBattleWalks
{
    [Fact]
    public void AnEasyBattleIsWonAndLeadsIntoTheClubRoom()
    {
        using var player = Player.InGuildBattle("easy", "veteran");
        PlayToTheEnd(player, EStateType.BattleClear);
        player.Reaches("MenuClub", within: 30);
        Assert.Null(Game);
    }

    /// <summary>
    /// Unlike the veteran's battle, this one has to be left with a tap, and the way leads to
    /// MenuMain instead of MenuClub.
    /// </summary>
    [Fact]
    public void AHardBattleIsLost_AndWhoHasNoClubGoesHome()
    {
        using var player = Player.InGuildBattle("hard");
        PlayToTheEnd(player, EStateType.BattleFailed);
        player.Tap("閉じる", within: 30);
        player.Reaches("MenuMain");
    }

    [Fact]
    public void TwoPeopleOnOppositeSidesEndWithTheServersScoresAndWinner()
    {
        using var anna = Player.Start();
        using var ben = anna.StartAnother();
        foreach (var player in (Player[])[anna, ben])
        {
            Enter(player);
            player.LetsStandInPlay();
        }
        Assert.Equal(1, Own.TeamId);

        anna.Awaits(EStateType.BattleFinish, WholeBattle);
        // Whatever is not a win for side 0 counts as a win for side 1.
        int winner = anna.OnServer((battle, _) => battle.HasWon(0) ? 0 : 1);
        Assert.True(anna.OnServer((battle, _) => battle.Members.Count(member => member.WasPresent && member.Score > 0)) == 2);
        foreach (var player in (Player[])[anna, ben])
        {
            // The battle's end reaches each player separately, so both are waited for until the
            // result is in and the connection to the battle server is gone.
            player.WaitsUntil(() =>
                Game.CurrentNetworkSequence == BattleNetworkSequence.Result && GvgBattleManager.Server == null
            );
            player.HasTheServersScores();
            Assert.Equal(Own.TeamId == winner, GvgBattleManager.State_BattleFinish.IsAllyTeamVictory());
        }
    }

    [Fact]
    public void ADuelScoresWhatTheGameHasCounted_AndItsDefendersHealOnlyTheirOwn()
    {
        using var player = InStillBattle();
        player.Arranges(
            (battle, me) =>
            {
                // Each opponent's dolls but the last drop to 1 HP, so that hits bring kill points
                // while the last doll keeps its strength.
                foreach (var doll in battle.Against(me).Members.SelectMany(member => member.Dolls.SkipLast(1)))
                    doll.Hp = 1;
            }
        );
        player.Idles(1.5f);
        StandIn.Attack(StandIn.ChooseDolls());
        player.Awaits(EStateType.DuelCore);
        // Kept in locals, because the checks below still need the duel's data after the game has
        // gone back to BattleLoop.
        var duel = DuelData.DuelBeginInfo!;
        var counted = DuelData.DuelCoreInfo!.AttackerResultData;
        // Asked for all allies of one defender, the filter must give exactly the duel's defenders,
        // so a heal reaches nobody outside the duel.
        Assert.Equal(duel.DefenderDollList, ServiceLocator.Require<TargetFilterBase>().GetAllyAllList(duel.DefenderDollList[0]));

        Game.IsLocalPlayerAutoEnabled = true;
        player.Awaits(EStateType.BattleLoop);
        player.Idles(1);
        // Both parts must be above zero, otherwise the equality below could hold with nothing
        // scored.
        Assert.True(counted is { BasePoint: > 0, TotalKillPoint: > 0 });
        Assert.Equal(counted.TotalGvgPoint, player.OnServer((_, me) => me.Score));
        foreach (var doll in duel.Dolls)
            Assert.Equal(
                player.OnServer((battle, _) => battle.Find(doll.Owner!._CharacterId.Id)!.FindDoll(doll._CharacterId.Id)!.Hp),
                DuelBeginInfo.HpOf(doll)
            );
    }

    [Fact]
    public void ADuelWithEveryBurstAndAllTacticsCountsToo()
    {
        using var player = InStillBattle("easy", "veteran");
        player.Learns(
            (battle, me) =>
            {
                foreach (var doll in me.Dolls)
                    doll.Burst = (int)BattleFormulas.GvgBurstPointMax;
                var own = battle.SideOf(me);
                own.Chain.Count = 148;
                own.Chain.Linked = battle.Second;
                // The "or" belongs to the pattern, so an art needs a guild effect and one of the
                // two targets. Rest is a second on the battle's clock: set at second 5, it becomes
                // 205, which leaves the effects in force through the duel.
                foreach (var tactics in SampleWorld.Tables.All<Vantrel.Server.Worlds.Tactics>())
                foreach (
                    var use in tactics.Arts.Where(use =>
                        use.Art.InGuild != EArtEffectId.None
                        && use.Art.Target is ETargetRoleType.Common_Self or ETargetRoleType.Common_AllyAll
                    )
                )
                    own.InForce.Add(
                        new()
                        {
                            Id = tactics.Id,
                            Level = LevelCaps.Tactics,
                            Limit = tactics.Limit,
                            Effects = [new(use.Art.InGuild, use.ValueAt(LevelCaps.Tactics))],
                            Rest = battle.Second + 200,
                        }
                    );
            }
        );
        StandIn.Attack(StandIn.ChooseDolls());
        player.Awaits(EStateType.DuelCore);
        var counted = DuelData.DuelCoreInfo!.AttackerResultData;
        player.LetsStandInPlay();
        player.WaitsUntil(() => player.OnServer((_, me) => me.Score) > 0, within: 90);
        Assert.Equal(counted.TotalGvgPoint, player.OnServer((_, me) => me.Score));
    }

    [Fact]
    public void AutoPlayShowsTheFirstSkillOfADuelInFullAndTheNextShorter()
    {
        using var player = InStillBattle();
        StandIn.Attack(StandIn.ChooseDolls());
        player.Awaits(EStateType.DuelCore);
        // An empty queue before the first measurement keeps leftovers of the duel's opening out of
        // its time.
        player.WaitsUntil(() => LocalSide.IsChoosing && Stagehand.Queue.IsCommandListEmpty);
        var doll = DuelData.DuelBeginInfo!.AttackerDollList[0].GetComponent<SkillComponent>();
        // The order matters: the duel's first skill is the one shown in full, and the second call
        // measures the shortened one.
        var first = Show();
        var second = Show();
        // A first scene of 4 seconds allows the second 1.5 to 3.3 seconds; the lower bound makes
        // sure that it is shortened and not skipped.
        Assert.InRange(second.TotalSeconds, 1.5, first.TotalSeconds - 0.7);

        // Auto play stays on only until the scene has begun, so that it adds nothing of its own.
        TimeSpan Show()
        {
            var begin = player.Played;
            Game.IsLocalPlayerAutoEnabled = true;
            doll.Trigger(Game.OwnPlayer.GetComponent<TargetComponent>().Target, 0, Game.RandomSeed);
            // One fixed step is enough for the scene to begin while auto play is still on.
            player.Idles(Clock.FixedStep);
            Game.IsLocalPlayerAutoEnabled = false;
            player.WaitsUntil(() => Stagehand.Queue.IsCommandListEmpty);
            return player.Played - begin;
        }
    }

    [Fact]
    public void TheDrivesOfADuelStayAwayOnAutoPlay_AndComeBackWholeWithItsEnd()
    {
        using var player = InStillBattle();
        Game.IsLocalPlayerAutoEnabled = true;
        StandIn.Attack(StandIn.ChooseDolls());
        player.Awaits(EStateType.DuelCore);
        // Moves on by one fixed step at a time, so that a panel showing up for a single step is
        // caught. The check of the state fails the walk if the duel ends before two skills were
        // shown, instead of looping on.
        while (GvgBattleManager.DuelPhases.CurrentPhase.ShownSkillCount < 2)
        {
            Assert.Equal(EStateType.DuelCore, Game.CurrentStateType);
            Assert.Empty(new Sight().Showing("mcDrivePosition1"));
            player.Idles(Clock.FixedStep, isNoted: false);
        }
        Game.IsLocalPlayerAutoEnabled = false;
        player.WaitsUntil(() => Hand.IsWaiting);
        // Single fails both when no panel is there and when there is more than one; the frame then
        // tells that the panel has opened fully.
        var drives = new Sight().Things.Select(thing => thing.Object.UserData).OfType<DrivePanelWidget>().Single();
        Assert.Equal(drives.Keyframe_Opened, drives.CurrentFrame);
        player.PicksDrives();
    }

    [Fact]
    public void HeMayThinkForTwoMinutesInADuel_AndTheReportWaitsForItsPoints()
    {
        using var player = InStillBattle();
        StandIn.Attack(StandIn.ChooseDolls());
        player.Awaits(EStateType.DuelCore);
        var counted = DuelData.DuelCoreInfo!.AttackerResultData;
        // More than two minutes go by with no choice made and auto play off; the duel must still
        // be there to be finished afterwards.
        player.Idles(125);
        Game.IsLocalPlayerAutoEnabled = true;
        player.Awaits(EStateType.BattleLoop);
        // On the return to BattleLoop the report is not up yet. It has to come later, and with the
        // duel's points already in it.
        Assert.Empty(new Sight().Showing("中間レポート"));
        player.Picture("result", atOnce: true);

        player.Glimpses("中間レポート", after: 1);
        Assert.True(counted.TotalGvgPoint > 0);
        Assert.Equal(counted.TotalGvgPoint, player.OnServer((_, me) => me.Score));
        Assert.Equal(counted.TotalGvgPoint, player.Finds<ScoreWidget>("mcReportsWin0000/mcGVGscoreAlly").Score);
    }

    [Fact]
    public void ADuelThatCountsNothingShowsNoPoints()
    {
        using var player = InStillBattle();
        StandIn.Attack(StandIn.ChooseDolls());
        player.Awaits(EStateType.DuelCore);
        // The server drops the duel while the game is still playing it, so the result finds
        // nothing to be credited to.
        player.Arranges((_, me) => me.Duel = null);
        Game.IsLocalPlayerAutoEnabled = true;
        player.Sees("ポイントは入りませんでした");
        player.SeesNo("GET POINT");
        player.Picture("dropped");
        player.Tap("閉じる");

        player.Awaits(EStateType.BattleLoop);
        // Prepares a second duel that ends quickly: each opponent is left with one doll at 1 HP,
        // and the points for another attack are filled up. Learns is used because the game itself
        // must know these figures before it attacks.
        player.Learns(
            (battle, me) =>
            {
                me.Bp = 100;
                foreach (var other in battle.Against(me).Members)
                foreach (var doll in other.Dolls)
                    doll.Hp = doll == other.Dolls[0] ? 1 : 0;
            }
        );
        // Subscribed before the attack, so that the list holds each change of state from here to
        // the end of the battle.
        List<EStateType> seen = [];
        Game.OnStateTypeChangedCallback += seen.Add;
        // The first attack's recast time has to run out before another one can be made.
        player.WaitsUntil(() => Means.RecastTime_Attack <= 0);
        StandIn.Attack(StandIn.ChooseDolls());
        player.Awaits(EStateType.DuelBreak);
        // The rest of the battle passes during DuelBreak, so the end of the battle cuts into the
        // duel and DuelEnd must not come up.
        player.LetPass(TimeSpan.FromSeconds(Game.RemainBattleTime));
        player.Awaits(EStateType.BattleFinish);
        Assert.DoesNotContain(EStateType.DuelEnd, seen);
        player.HasTheServersScores();
    }

    [Fact]
    public void ABattleIsFoughtUnseen()
    {
        using var player = Player.Start("veteran");
        GvgBattleSceneManager.Enter(1);
        player.WaitsUntil(() => Game != null);
        // Replaced as soon as the battle exists and before anyone plays; the check further down
        // that there is no BattleGui depends on it.
        Game.Surroundings = new GvgSurroundings();
        player.LetsStandInPlay();
        player.Awaits(EStateType.BattleClear, WholeBattle);
        Assert.Null(ServiceLocator.Get<BattleGui>());
        player.HasTheServersScores();
        player.Reaches("MenuClub", within: 30);
    }

    /// <summary>
    /// Each row gives the dolls sent, the chain, the fallen defenders and the expected total for
    /// 1000 base points. In the first, one doll with a chain of 25 and nobody fallen turns 1000
    /// into 1250.
    /// </summary>
    [Theory]
    [InlineData(1, 25, 0, 1250)]
    [InlineData(2, 25, 1, 2916)]
    [InlineData(3, 75, 0, 4375)]
    [InlineData(3, 25, 3, 5468)]
    public void AThousandPointsGrowWithTheDollsTheChainAndTheFallen(int dolls, int chain, int fallen, int total)
    {
        using var player = InStillBattle();
        player.Arranges(
            (battle, me) =>
            {
                // Set one short of the chain wanted, 24 for 25, because the attack adds its own
                // link.
                battle.SideOf(me).Chain.Count = chain - 1;
                battle.SideOf(me).Chain.Linked = battle.Second;
            }
        );
        StandIn.Attack(Own.SlaveList[..dolls]);
        player.Awaits(EStateType.DuelCore);
        var context = ServiceLocator.Require<DuelContext>();
        context.CoreInfo.AttackerResultData.AddBasePoint(1000);
        // The defenders fall on the game's side, and before the sequence runs, since it counts
        // them when it works out the total.
        foreach (var doll in context.BeginInfo.DefenderDollList[..fallen])
            doll.GetComponent<DamageableComponent>().Hp = 0;

        new CombatProcessSequence_GvgDuel(context).Execute();

        Assert.Equal(total, context.CoreInfo.AttackerResultData.TotalGvgPoint);
    }

    [Fact]
    public void ALockHoldsACharactersFiguresBackButNotHisRow()
    {
        using var player = InStillBattle();
        var mate = Game.OwnTeam.CharacterList[1];
        var locks = new LockDynamicData();
        // The lock must be in place before the first update arrives, or the score of 100 would go
        // through.
        locks.PushLock(mate.GetComponent<NetworkCharacterComponent>());
        // Two updates arrive under the lock, so that the check after unlocking can tell the latest
        // score, 200, from the first one held back, 100.
        foreach (int score in (int[])[100, 200])
        {
            player.Arranges(
                (battle, _) =>
                {
                    battle.Find(mate._CharacterId.Id)!.Score = score;
                    battle.Find(mate._CharacterId.Id)!.IsInFront = false;
                }
            );
            GvgBattleManager.Server!.Uplink_RequestDynamicData(UpdateReason.Resumed);
            player.Idles(1.5f);
        }
        // The score is still the old one, but the move to the back row has gone through despite
        // the lock.
        Assert.Equal((0, false), (mate.GetComponent<ScoreComponent>().Score, mate.IsForward()));

        locks.UnlockAll();
        // Unlocking brings the held score in at once, with no further update and no time passing.
        Assert.Equal(200, mate.GetComponent<ScoreComponent>().Score);
    }

    [Fact]
    public void WhatNamesNobodyIsSkipped_AndAnAttackWithoutATargetIsNotSent()
    {
        using var player = InStillBattle();
        player.Provokes("has skipped an attack");
        // The ids belong to nobody in the battle, while the dynamic data is a proper update from
        // the server, so the unknown ids are what makes the game skip the attack.
        GvgBattleManager.Server!.Downlink_AttackResultData(
            new Downlink_Battle_AttackResultDataGenerator
            {
                _AttackResultData = new()
                {
                    AttackerId = 12345,
                    DefenderId = 1234,
                    DebugData = [],
                    AttackerTeamResultData = new() { TargetResultData = [] },
                    DefenderTeamResultData = new() { TargetResultData = [] },
                },
                DynamicData = player.OnServer((battle, me) => StateRecords.Update(battle, me, 0)),
            }.ToView<Downlink_Battle_AttackResultData>()
        );
        Assert.DoesNotContain(ServiceLocator.Require<ActionCommandManager>().Commands, command => command is IAttacker);

        // With each opponent in the back row there is no target left. The move is made in the game
        // alone, so it is the game that must hold the attack back.
        foreach (var opponent in Game.OpponentTeam.CharacterList)
            opponent.MoveToRow(FormationId.Backward);
        StandIn.Attack(StandIn.ChooseDolls());
        player.Idles(1);
        Assert.DoesNotContain(NetworkOpCode.Uplink_Battle_NormalAttack, player.Packages);
    }

    /// <summary>
    /// No battle is played here: the names of the scripts are looked up in the content folder
    /// beside the tests, and a name without a script fails the walk.
    /// </summary>
    [Fact]
    public void EverySceneHasAllItsScripts()
    {
        using var player = Player.AtFirstSplash();
        var content = new ContentLibrary(typeof(Vantrel.Cutscene.Manager).Assembly);
        content.Add(ContentPack.ReadFolder(Path.Combine(AppContext.BaseDirectory, "content")));
        ScriptSet[] scenes = [.. GvgScripts.Preloaded, GvgScripts.Result, GvgScripts.BattleWin, GvgScripts.BattleLose];
        Assert.DoesNotContain(
            scenes.SelectMany(scene => scene.GetCutSceneScriptNameList()),
            name => content.Find<Vantrel.Cutscene.Script>($"CutSceneScript/{name}") == null
        );
    }

    [Fact]
    public void WhoComesBackAfterTheLastBlowIsToldTheRightWinner()
    {
        using var player = InStillBattle();
        // Arranges leaves the game untold of these 500 points, so it has to learn the winner from
        // the server after the jump in time.
        player.Arranges((battle, me) => battle.Against(me).Members[0].Score = 500);
        player.LetPass(TimeSpan.FromSeconds(302));
        player.Awaits(EStateType.BattleFailed);
        player.HasTheServersScores();
    }

    [Fact]
    public void AfterTheLastSecondOneQuestionIsAskedAtATime()
    {
        using var player = InStillBattle();
        player.LetPass(TimeSpan.FromSeconds(Game.RemainBattleTime - 3));
        player.Idles(1);
        // Noted so that Skip leaves out whatever was sent before the last seconds.
        int before = player.Packages.Count;
        player.LosePackage(Ops.Downlink_Battle_UpdateDynamicData);
        player.Awaits(EStateType.BattleFinish);
        // Losing an update may make the game ask again, but asking at each step would go far
        // beyond two; not asking at all is fine too.
        Assert.InRange(player.Packages.Skip(before).Count(code => code == NetworkOpCode.Uplink_Battle_RequestDynamicData), 0, 2);
    }

    [Fact]
    public void WhoComesLateIsAnnouncedToEachSideInItsColour_AndReadAtOnceInAnOpenLog()
    {
        using var anna = Player.Start();
        using var ben = anna.StartAnother();
        using var bensMate = anna.StartAnother();
        Enter(anna);
        anna.StillsTheComputer();
        Enter(ben);
        // Before the start the battle's time is negative, so skipping to 0 lets just the remaining
        // wait pass.
        ben.SkipsTo(0);
        ben.Awaits(EStateType.BattleLoop);
        bensMate.Reaches("MenuMain");
        // Enter is not used here, because it would wait until the newcomer's own scene is reached,
        // while the cut-ins on the other two screens pass by.
        GvgBattleSceneManager.Enter(1);
        ben.Sees("mcCutinAllyIn");
        ben.Picture("mate", atOnce: true);
        anna.Sees("mcCutinEnemyIn");
        anna.Picture("opponent", atOnce: true);
        bensMate.Awaits(EStateType.BattleLoop);
        bensMate.Idles(1);
        bensMate.Picture("late");

        // With the log open, the newcomer's message counts as read when it arrives, so the mark
        // for unread talk must stay away.
        ben.Tap("mcOpenCloseBtn");
        bensMate.Tap("mcChatInput");
        bensMate.Type("まにあった！");
        bensMate.Tap("送信");
        ben.Sees("まにあった！");
        ben.SeesNo("mcChatExMark");
    }

    [Fact]
    public void WhoHasNoPlaceInTheBattleIsToldSoAndGoesHome()
    {
        using var anna = InStillBattle();
        using var late = anna.StartAnother();
        GvgBattleSceneManager.Enter(1);
        // Two messages follow each other, each with its own button to close it; the first gets 60
        // seconds, as entering the battle comes before it.
        late.Tap("閉じる", within: 60);
        late.Tap("閉じる");
        late.Reaches("MenuMain");
    }

    [Fact]
    public void TheChatKeepsTalkAndHistoriesApart_AndCountsOnlyWhatOthersSay()
    {
        using var player = InStillBattle();
        var chat = ServiceLocator.Require<GvgChatlogManager>();
        player.Tap("mcChatInput");
        player.Type("いくぞ！");
        player.Tap("送信");
        player.WaitsUntil(() => chat._GvgChatLog.ChatlogCount == 1);
        // Fills up the points on the server so that the tactics skill can go through and leave its
        // line in the histories.
        player.Arranges((_, me) => me.Tp = 100);
        GvgBattleManager.Actions.TriggerTacticsSkill(null, 0);
        player.WaitsUntil(() => chat._GvgSelfHistory.ChatlogCount > 0);

        // Neither his own talk nor the lines of the histories may count as unread.
        Assert.False(chat.IsExistUnreadLog);
        Assert.Equal(1, chat._GvgChatLog.ChatlogCount);
        Assert.Contains(chat._GvgHistory.GetLogList(), GvgChatBase.IsSystemInfo);
        // His own history is a part of the whole one, matched by LogId, and the system's lines
        // stay in the whole one.
        Assert.All(chat._GvgSelfHistory.GetLogList(), log => Assert.NotNull(chat._GvgHistory.TryFindLog(log.LogId)));
        Assert.DoesNotContain(chat._GvgSelfHistory.GetLogList(), GvgChatBase.IsSystemInfo);
    }

    [Fact]
    public void TheHistoryLeavesOutWhatHeHasSwitchedOff()
    {
        using var player = InStillBattle();
        var history = ServiceLocator.Require<GvgChatlogManager>()._GvgHistory;
        GameSettingValue.AstroDisplay_EnemyState = false;
        player.Arranges(
            (battle, me) =>
            {
                // InStillBattle has put off the computer's turns, so these two members, one on
                // each side, are given theirs back.
                battle.Against(me).Members[0].NextTurn = 0;
                battle.SideOf(me).Members[1].NextTurn = 0;
            }
        );
        player.WaitsUntil(() => history.GetLogList().Any(GvgChatBase.IsAllyHistory));
        // Gives a line about the opponent time to turn up after the ally's, in case it is not left
        // out.
        player.Idles(2);

        // Without an attack by the opponent, the missing lines below would prove nothing.
        Assert.True(player.OnServer((battle, me) => battle.Against(me).Members[0].Attacks > 0));
        Assert.DoesNotContain(history.GetLogList(), GvgChatBase.IsEnemyHistory);
    }

    [Fact]
    public void TheDevelopersOverlayTellsTheStateFirst()
    {
        using var player = InStillBattle();
        GameManager.Instance.Object.Add<ConstantDebugInfoDisplay>().IsShown = true;
        GameManager.Instance.Object.Add<GvgDebugInfoBehaviour>();
        player.Sees("Team Id : 0,");
        player.Picture("overlay");
        Assert.Equal("State : State_BattleLoop", player.Reads("txtLine"));
    }

    /// <summary>
    /// Ends when the battle's scene is reached, not when the battle has begun; callers wait for the
    /// state they need.
    /// </summary>
    private static void Enter(Player player)
    {
        player.Reaches("MenuMain");
        GvgBattleSceneManager.Enter(1);
        player.Reaches(GvgBattleSceneManager.SceneName);
    }

    private static void PlayToTheEnd(Player player, EStateType end)
    {
        player.LetsStandInPlay();
        HashSet<string> seen = [];
        // The limit counts the time the player has played, not the battle's clock. When it runs
        // out, the loop ends and the check of the state fails, so the walk does not hang.
        while (
            Game.CurrentStateType is not (EStateType.BattleClear or EStateType.BattleFailed)
            && player.Played.TotalSeconds < WholeBattle
        )
        {
            player.Idles(0.5f, isNoted: false);
            string state = Game._StateMachine.CurrentState.GetType().Name;
            // Add gives false for a state already noted, so each state is pictured once.
            if (seen.Add(state))
                player.Picture(state, atOnce: true);
        }
        Assert.Equal(end, Game.CurrentStateType);
        // The first set is the least that must have been seen; further states may be among them.
        Assert.Superset(
            new HashSet<string> { "State_BattlePrepare", "State_BattleStart", "State_DuelPhaseLoop", "State_CoreAttack" },
            seen
        );
        player.HasTheServersScores();
    }
}
