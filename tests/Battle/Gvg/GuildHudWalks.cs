/*
 * Plays the guild battle through its screen: tests tap, flick and hold widgets by name and check
 * the texts, widgets and requests that follow. Learns and Arranges change the battle's records to
 * bring about a situation quickly, and SkipsTo moves to a second of the battle, where 0 is the
 * start and 300 the end. Client state is read through static shortcuts such as Own, Means, Game
 * and Overlay. The longer tests are one continuous story, so a step often needs the picks, Bp or
 * open popup that an earlier step left behind.
 */
using Vantrel.Battle;
using Vantrel.Battle.Gvg;
using Vantrel.Battle.Gvg.Gui;
using Vantrel.Gui;
using Vantrel.Records;
using Vantrel.Server.Battle.Gvg;
using static Vantrel.Battle.BattleManager;
using static Vantrel.Tests.Battle.GuildBattleSteps;

namespace Vantrel.Tests.Battle;

public class GuildHudWalks
{
    [Fact]
    public void ABattleIsWonByTapsAlone()
    {
        using var player = Player.InGuildBattle("easy", "veteran");
        player.StillsTheComputer();
        player.Sees("txtBPCounts", "100/100");
        player.Sees("開演まで");
        player.Tap("mcSelectBtn00/mcIconBtn");
        // Before the start a doll can be picked, but no attack can be sent.
        player.CannotTap("mcAttackBtn");
        player.Picture("line-up");
        player.Tap("mcOpenCloseBtn");
        player.Picture("greetings");
        player.Tap("mcOpenCloseBtn");
        // Takes the pick back; otherwise the first tap of the loop below would undo it instead of
        // making it.
        player.Tap("mcSelectBtn00/mcIconBtn");
        player.SkipsTo(0);
        player.Glimpses("GO!", after: 0.2f);
        player.Awaits(EStateType.BattleLoop);
        player.SeesNo("開演まで");
        player.SeesNo<CountAnimationWidget>();

        // Three dolls, and no fourth.
        player.Learns(
            (battle, me) =>
            {
                // A full burst now, so that the burst panel can be used later in the duel.
                me.Dolls[0].Burst = (int)BattleFormulas.GvgBurstPointMax;
                foreach (var mate in battle.SideOf(me).Members[1..4])
                    battle.SideOf(me).Chain.Link(mate, battle.Second);
            }
        );
        for (int doll = 0; doll < 4; doll++)
            player.Tap($"mcSelectBtn0{doll}/mcIconBtn");
        // The fourth tap must change nothing, so only the first three dolls are paid for. If they
        // cost 30 together, the display reads 70/100, and 69/100 once Bp drops to 99: news from
        // the server must not forget the picks.
        int cost = Own.SlaveList[..3].Sum(GvgBattleConfigUtility.CalculateBpCost);
        player.Sees("txtBPCounts", $"{100 - cost}/100");
        player.Picture("picked");
        player.Learns((_, me) => me.Bp = 99);
        player.Sees("txtBPCounts", $"{99 - cost}/100");
        player.Tap("mcAttackBtn");
        player.Glimpses("CHAIN!", after: 0.6f);
        // Panel 00 holds the newest link, which is his own attack after those of three mates.
        Assert.Equal(Own.Name, new Sight().Showing("mcChainPnl00/txtUserName").Single().Text);
        player.Glimpses("BATTLE START");

        player.WaitsUntil(() => Hand.IsWaiting);
        player.Picture("duel");
        player.Tap("mcDrivePosition1");
        player.CannotTap("mcSkillBtnAll");
        player.Picture("first pick");
        // The second tap on the same drive takes it back, and that opens the skills again, which
        // were locked by the first pick.
        player.Tap("mcDrivePosition1");
        player.Tap("mcSkillBtnAll");
        player.Picture("dolls");
        player.Tap("mcPinoPnl01");
        player.Picture("skills");
        player.Tap("mcSkillPnl00");
        // A running recast is the proof that the skill was really used, not just tapped.
        player.WaitsUntil(() => Own.SlaveList[0].GetComponent<SkillComponent>().GetRecastList()[0] > 0);
        player.Tap("mcSkillBtnAll");
        player.Tap("mcPinoPnl01");
        player.Tap("mcBurstlPnl");
        player.WaitsUntil(() => !Own.SlaveList[0].GetComponent<BurstComponent>().CanUseBurst);
        // The burst may end the duel or leave it going, so both are accepted, and drives are
        // picked only if he is still asked.
        player.WaitsUntil(() => Hand.IsWaiting || Game.CurrentStateType != EStateType.DuelCore);
        player.Idles(0.2f);
        if (Hand.IsWaiting)
            player.PicksDrives();
        player.Glimpses("GET POINT", after: 1.2f);
        player.Awaits(EStateType.BattleLoop);

        // On a red nine the attack is a shot.
        player.Learns(
            (battle, me) =>
            {
                // The link makes the chain his side's and current; setting Count afterwards saves
                // making the others one by one.
                battle.SideOf(me).Chain.Link(battle.SideOf(me).Members[1], battle.Second);
                battle.SideOf(me).Chain.Count = 9;
                me.Bp = 100;
            }
        );
        player.Sees("SHOOT!");
        player.Picture("nine");
        // The duel's attack left a recast, and no new attack is possible until it has run out.
        player.WaitsUntil(() => Means.RecastTime_Attack <= 0);
        player.AttacksWith(3);
        player.Glimpses("SHOOT CHANCE!");

        // The header's score waits for the shot's points.
        player.Sees("mcAttackBtn");
        player.EmptiesTheOtherSide();
        player.Awaits(EStateType.CoreAttack);
        player.Sees("mcCoreCount/txtCount", "10/10");
        int before = Overlay.Header.Teams[0].ScoreWidget.Score;
        player.AttacksWith(0, 1, 2);
        player.Glimpses("GOAL!", after: 0.6f);
        Assert.Equal(before, Overlay.Header.Teams[0].ScoreWidget.Score);
        player.WaitsUntil(() => Overlay.Header.Teams[0].ScoreWidget.Score > before);
        // The counter is padded to two places, so a single digit after the space means that at
        // least one of ten is gone.
        Assert.Matches(@"^ \d/10$", player.Reads("mcCoreCount/txtCount"));
        player.SkipsTo(Game.CoreAttackEndTime);
        player.SeesWhatTheServerHas();

        // Left open on purpose: the end of the battle has to close it.
        player.Tap("mcTcticsBtn");
        player.SkipsTo(300);
        player.Glimpses("GAME SET");
        player.SeesNo<TacticsPopupWidget>();
        player.Glimpses("WIN!", after: 1);
        Assert.Empty(new Sight().Showing("LOSE..."));
        player.Glimpses("MVP", after: 1);
        player.Reaches("MenuClub", within: 30);
    }

    [Fact]
    public void OnTheOtherTeamHeIsBrokenCheersAndLoses()
    {
        using var anna = Player.Start();
        using var player = anna.StartAnother();
        foreach (var person in (Player[])[anna, player])
        {
            person.Reaches("MenuMain");
            GvgBattleSceneManager.Enter(1);
            person.Reaches(GvgBattleSceneManager.SceneName);
        }
        // The second to enter is placed on the other team, which the rest of the test depends on.
        Assert.Equal(1, Own.TeamId);
        SeesFromHisSide();
        player.StillsTheComputer();
        player.SkipsTo(0);
        player.Awaits(EStateType.BattleLoop);

        // The server's eyes are Anna's, so he is the first of her opponents.
        player.Learns(
            (battle, annas) =>
            {
                // Gives Anna's side a lead that he cannot make up, so that he loses at the end.
                annas.Score = 123456;
                Wound(battle.Find(Own._CharacterId.Id)!, hp: 1);
            }
        );
        player.Sees("mcPlayerDamage");
        player.Glimpses("mcSCountRed");
        // Opened so that his breaking has to close it.
        player.Tap("mcTcticsBtn");
        player.Learns(
            (battle, _) =>
            {
                var me = Wound(battle.Find(Own._CharacterId.Id)!, hp: 0);
                me.IsInFront = false;
                // Sixty seconds from now. The display may already have counted down to 40 when it
                // is read, because the steps between take time.
                me.WaitsUntil = battle.Second + 60;
            }
        );
        player.Glimpses("BREAK...");
        player.SeesNo<TacticsPopupWidget>();
        player.CannotTap("mcEnterBtn");
        Assert.InRange(int.Parse(player.Reads("mcTimeText/mcTime")), 40, 60);
        player.Picture("broken");
        player.Escape();
        player.Tap("mcReaderMenu/mcCloseBtn");

        // Against Anna is his own side. With nobody left in front its core is rushed, and those
        // behind may cheer.
        player.Arranges((battle, annas) => SendBack(battle.Against(annas)));
        player.Sees("mcCheerBtn");
        int bp = Means.Bp;
        player.Tap("mcCheerBtn");
        player.Glimpses("txtBalloon");
        player.CannotTap("mcCheerBtn");
        // Tapped although it is locked: Bp must still rise by 10 and not 20.
        player.Tap("mcCheerBtn");
        player.WaitsUntil(() => Means.Bp == bp + 10);

        player.SkipsTo(Game.CoreAttackEndTime);
        player.Sees("mcAttackBtn");
        // Each player's own team comes first in his header, so Anna's side, Sides[0] on the
        // server, is second here and his own has 0.
        Assert.Equal(
            [0, player.OnServer((battle, _) => battle.Sides[0].Score)],
            Overlay.Header.Teams.Select(team => team.ScoreWidget.Score)
        );
        player.Picture("behind");
        player.SkipsTo(300);
        player.Glimpses("GAME SET");
        SeesFromHisSide();
        player.Glimpses("LOSE...", after: 1);

        // The product is positive when the camera stands on the same side of the field's centre as
        // his spawn place, so the view is from his own end.
        static void SeesFromHisSide() => Assert.True(Vector3.Dot(Camera.Main!.Transform.Position, Own.SpawnPosition) > 0);
    }

    [Fact]
    public void OptionsTargetsAndThePlayerList_AndTheSettingsOutlastARestart()
    {
        using var player = InStillBattle("easy", "veteran");
        var target = LocalSide.Aim.Target;
        player.Flick(new Vector2(320, 560), Way.Right);
        // With the settings as they come, a flick does not change the target.
        Assert.Equal(target, LocalSide.Aim.Target);
        Assert.Equal([false, true, true, false, false, true, false], Settings(player));

        // Flips all seven switches, so the list expected after the restart is the exact opposite
        // of the one above.
        player.SwitchesOptions(0, 1, 2, 3, 4, 5, 6);
        Assert.Equal((2, true), (Game.GlobalTimeScale, Game.IsLocalPlayerAutoEnabled));
        int slot = SlotOf(LocalSide.Aim.Target!);
        player.Flick(new Vector2(320, 560), Way.Right);
        // The aim goes to the next slot and wraps round: after 9 comes 0.
        Assert.Equal((slot + 1) % 10, SlotOf(LocalSide.Aim.Target!));
        player.Picture("aimed");

        player.Learns(
            (battle, me) =>
            {
                // Rivals 0 and 1 stand back, the first of them broken, and rival 4 stays in front
                // with one doll down.
                SendBack(battle.Against(me), 2);
                Wound(battle.Against(me).Members[0], hp: 0);
                battle.Against(me).Members[4].Dolls[1].Hp = 0;
            }
        );
        player.Tap("mcListBtn");
        // Only the first tap may move the aim: rival 1 is not in front, and panel 0 is his own
        // side. The target must still be 7 afterwards.
        foreach (string icon in (string[])["mcSidePanel1/mcIcon7", "mcSidePanel1/mcIcon1", "mcSidePanel0/mcIcon3"])
            player.Tap(icon);
        Assert.Equal(7, SlotOf(LocalSide.Aim.Target!));
        player.Sees("mcSidePanel1/mcIcon7/mcCharaIconTarget");
        player.Sees("mcStar7/mcStarTarget");
        player.Picture("members");
        player.Hold("mcSidePanel1/mcIcon4");
        player.Sees("DOWN");
        player.Picture("dolls");
        player.Escape();
        // One for the details of the member, one for the list beneath.
        player.Escape();
        player.SeesNo<BattleDetailsWidget>();

        player.Escape();
        player.Tap("mcHomeBtn");
        player.Reaches("MenuMain");
        player.KillAndRestart(goesIn: false);
        player.Awaits(EStateType.BattleLoop);
        Assert.Equal([true, false, false, true, true, false, true], Settings(player));
        // The doubled speed is for duels: 1 on the field, 2 in the duel and 1 again after it.
        Assert.Equal(1, Game.GlobalTimeScale);
        player.AttacksWith(0);
        player.Awaits(EStateType.DuelCore);
        Assert.Equal(2, Game.GlobalTimeScale);
        player.Awaits(EStateType.BattleLoop);
        Assert.Equal(1, Game.GlobalTimeScale);
    }

    [Fact]
    public void TacticsItemsHealingAndRest()
    {
        using var player = InStillBattle("easy", "veteran");
        // Picks a tactic that lasts for a time and reaches all allies, so that its icon and
        // remaining time can be looked up with his own team. The reach is read from the server's
        // world.
        var tactic = Own.GetComponent<TacticsComponent>()
            .TacticsSkillList.First(skill =>
                skill.TacticsSkillData.LimitType == (int)ELimitType.Time
                && player.Server.With(account => account.Realm.World.Get<Vantrel.Server.Worlds.Tactics>(skill.SkillId).Reach)
                    == ETargetRoleType.Common_AllyAll
            );
        player.Learns(
            (_, me) =>
            {
                // One Tp short of the cost, and too little Bp for an attack, so both must be
                // refused without a request.
                me.Tp = tactic.TpCost - 1;
                me.Bp = 5;
            }
        );
        player.Tap("mcSelectBtn00/mcIconBtn");
        player.CannotTap("mcAttackBtn");
        player.Tap("mcTcticsBtn");
        player.ScrollTo(tactic.Name);
        player.Tap(tactic.Name);
        Assert.Equal(0, player.Sent(NetworkOpCode.Uplink_Battle_TacticsSkill));
        // Exactly the cost is enough and leaves 00.
        player.Learns((_, me) => me.Tp = tactic.TpCost);
        player.Tap(tactic.Name);
        player.Sees("txtTPCounts", "00/100");
        player.Idles(2);
        player.Tap("mcTcticsBtn");
        player.Sees("mcTacticsIconPosition00");
        player.Picture("tactics");
        player.LetPass(TimeSpan.FromSeconds(Game.OwnTeam.ActiveTacticsInfoList[0].LeastLifeTime));
        player.SeesNo("mcTacticsIconPosition00");
        player.Escape();

        player.Tap("mcRecoveryBtn");
        // Nobody is hurt yet, so only the drink is on offer. After the drink it is the reverse: Bp
        // is full and the dolls are wounded.
        player.CannotTap("mcHPRecoveryBtn");
        player.Picture("recovery");
        player.Tap("mcBPRecoveryBtn");
        player.Sees("txtBPCounts", "100/100");
        player.Learns((_, me) => Wound(me, hp: 50));
        player.Tap("mcRecoveryBtn");
        player.CannotTap("mcBPRecoveryBtn");
        player.Tap("mcHPRecoveryBtn");
        player.Glimpses("回復完了！");
        // The healing took 30 of the 100 Bp.
        player.Sees("txtBPCounts", "70/100");

        // A pause drops the request that would end the rest.
        player.Tap("mcRecoveryBtn");
        player.Tap("mcMoveBtn");
        player.Sees("回復まであと");
        Assert.True(player.Finds<GvgLogView>().IsOpened);
        player.Picture("rest");
        int bp = Means.Bp;
        // Keeps the highest value seen, so that the gain from resting is noticed even if Bp
        // changes again before the check.
        Means.OnBpChangedCallback += means => bp = Math.Max(bp, means.Bp);
        player.LosePackage(Ops.Uplink_Battle_RecoverData);
        player.SkipsTo(Means.RestRecoveryTime);
        // A lost request still counts as sent, so this shows that the client asked before it is
        // minimised.
        player.WaitsUntil(() => player.Sent(NetworkOpCode.Uplink_Battle_RecoverData) > 0);
        Assert.True(bp > 70);
        player.Minimises(true);
        player.LetPass(TimeSpan.FromSeconds(4));
        player.Minimises(false);
        // The prompt must come although the first request was lost, within 4 seconds of his
        // return.
        player.Sees("前衛にもどって戦いましょう", within: 4);
        player.Tap("mcEnterBtn");
        player.Sees("mcAttackBtn");
        Assert.False(player.Finds<GvgLogView>().IsOpened);
        player.SeesWhatTheServerHas();
    }

    [Fact]
    public void TheLogHidesTheFieldOnlyBehindItsLines()
    {
        using var player = InStillBattle();
        player.Tap("mcOpenCloseBtn");
        player.Tap("mcBattleRecordButtonSelf");
        player.SeesNo("mcPaper");
        player.Picture("empty");
        player.Tap("mcBattleRecordButtonAll");
        // The full list gets its paper with the first line, whereas his own list above had none to
        // show.
        AddsLogLines(1000, 1);
        player.Sees("1000行目");
        player.Sees("mcPaper");
        player.Picture("a line");
        AddsLogLines(1001, 30);
        player.Sees("1030行目");
        player.Picture("many lines");
        player.Tap("チャット");
        player.SeesNo("mcPaper");
        player.Tap("mcOpenCloseBtn");
        player.Picture("folded");
    }

    [Theory]
    [InlineData(true, "mcCoreAttackTime", "mcCheerBtn")]
    [InlineData(false, "mcCheerBtn", "mcCoreAttackTime")]
    public void WhoEntersInACoreAttackSeesHisSideOfIt(bool isOwn, string shown, string hidden)
    {
        using var player = InStillBattle();
        player.Arranges(
            (battle, me) =>
            {
                // A score that a freshly started client can know only from the server.
                me.Score = 777;
                // Emptying the other side gives him a rush of his own, emptying his side one that
                // he can only cheer against.
                SendBack(isOwn ? battle.Against(me) : battle.SideOf(me));
            }
        );
        player.Awaits(EStateType.CoreAttackStart);
        // Restarted while the rush is beginning, so he enters a battle already in that state.
        player.KillAndRestart(goesIn: false);
        player.Awaits(EStateType.CoreAttack);
        player.Sees(shown);
        player.SeesNo(hidden);
        player.WaitsUntil(() =>
            Overlay.Header.Teams[0].ScoreWidget.Score == player.OnServer((battle, me) => battle.SideOf(me).Score)
        );
        player.Picture("rush");
    }

    [Fact]
    public void ARestThatEndsDuringTheFinishAsksForNothing()
    {
        using var player = InStillBattle();
        player.Learns(
            (_, me) =>
            {
                me.IsInFront = false;
                // Beyond the end at 300, so that the rest does not finish by itself before the
                // test ends it.
                me.WaitsUntil = 999;
            }
        );
        player.Sees("回復まであと");
        player.SkipsTo(300);
        player.Awaits(EStateType.BattleFinish);
        // Ends the rest by hand during the finish; the second that follows gives a request time to
        // go out.
        Means.RestRecoveryTime = Game.BattleTimeSinceStartup;
        player.Idles(1);
        Assert.Equal(0, player.Sent(NetworkOpCode.Uplink_Battle_RecoverData));
    }

    [Fact]
    public void WhoAimsByHandIsAskedWhomASkillHits_AndBehindAnEmptySlotTheSkillShownIsFired()
    {
        using var player = InStillBattle("hard", "veteran");
        var skills = Own.SlaveList[0].GetComponent<SkillComponent_Doll>();
        // The first slot is empty, so panel 01 shows the only skill there is. Its recast is entry
        // 0, not 1: panels and recasts are numbered differently here.
        skills.SkillStatusList = [DollActiveSkillStatus.Unequipped, DollActiveSkillStatus.Equiped];
        // Switch 3 is off at first; on, it makes him choose targets himself.
        player.SwitchesOptions(3);
        player.AttacksWith(0, 1);
        player.Tap("mcSkillBtnAll");
        player.Tap("mcPinoPnl01");
        player.CannotTap("mcSkillPnl00");
        player.Tap("mcSkillPnl01");
        player.WaitsUntil(() => Hand.IsWaiting && skills.GetRecastList()[0] > 0);

        skills.SkillStatusList = [DollActiveSkillStatus.Equiped, DollActiveSkillStatus.Equiped];
        // The first round cancels and the second picks a target. The recast checked in the loop is
        // still 0 in round two, so cancelling has not fired the skill.
        foreach (string answer in (string[])["mcCancelBtn00", "mcSkillSelectPnl/mcDriveSetPosition02"])
        {
            player.Tap("mcSkillBtnAll");
            player.Tap("mcPinoPnl01");
            player.Tap("流し目");
            player.Picture("targets");
            player.SeesNo("mcDriveSetPosition04");
            Assert.Equal(0, skills.GetRecastList()[1]);
            player.Tap(answer);
        }
        player.WaitsUntil(() => Hand.IsWaiting && skills.GetRecastList()[1] > 0);
        // Position 02 is the second of three rivals, and only that one may have its defence
        // lowered.
        Assert.Equal([false, true, false], DuelData.DuelTargetDollList.Select(IsExposed));

        static bool IsExposed(BattleCharacter doll) =>
            doll.GetComponent<StatusComponent>().GetEffectedParameter().UpDownParameter.DefenseRate < 0;
    }

    [Fact]
    public void SkippingTheTutorialIsAskedOnceMore()
    {
        using var player = InStillBattle();
        var question = Widget.CreateWidget<SkipConfirmWidget>("Hud_GvgTutorial01.swf:mcPopupSkip");
        question.Ask();
        player.Picture("skip");
        // Closing the question must leave him in the battle; only the second asking is answered
        // with a skip.
        player.Tap("mcBtnClose");
        player.SeesNo<SkipConfirmWidget>();
        question.Ask();
        player.Tap("mcBtnSkip");
        player.Reaches("MenuMain");
    }

    [Fact]
    public void ThePlayerListNeedsNoBattle()
    {
        using var player = Player.Before(() => new GvgPlayerListPopup("Hud_GvgMain.swf:mcList"));
        var list = ServiceLocator.Require<GuiManager>().Root_Hud.GetChildAtIndex(0) as GvgPlayerListPopup;
        // The list's widgets are set once it reports that it is ready. The name goes to the last
        // place of the second team, so that the far end of the ranking is reached.
        list!.OnInitializedCallback += () =>
        {
            list.CurrentView = GvgPlayerListPopup.EViewType.Ranking;
            list.RankingRootWidget.TeamList[1].PlayerWidgetList[9].SetName("びりっけつ");
            list.TriggerButton();
        };
        player.Sees("びりっけつ");
        player.Escape();
        player.SeesNo("びりっけつ");
    }

    /// <summary>
    /// Opens the options, reads the seven switches in order and closes them again, so that the
    /// screen is left as it was found.
    /// </summary>
    private static bool[] Settings(Player player)
    {
        player.Tap("mcTopHomeBtn");
        player.Picture("options");
        bool[] settings = [.. Enumerable.Range(0, 7).Select(index => player.Finds<ButtonWidget_OnOff>($"mcONOFF0{index}").IsOn)];
        player.Escape();
        return settings;
    }

    private static int SlotOf(BattleCharacter player) => player.GetComponent<FormationComponent>()._FormationId.Index;

    /// <summary>
    /// Gives all dolls the same Hp and returns the member for further changes. It does not move him
    /// from the front, so whoever sets 0 has to see to that as well.
    /// </summary>
    private static Member Wound(Member member, int hp)
    {
        foreach (var doll in member.Dolls)
            doll.Hp = hp;
        return member;
    }

    /// <summary>
    /// Sends the first count members back, by default a whole side of ten, and needs at least that
    /// many. They wait until 999, past the end at 300, so none of them returns by waiting.
    /// </summary>
    private static void SendBack(Side side, int count = 10)
    {
        foreach (var member in side.Members[..count])
        {
            member.IsInFront = false;
            member.WaitsUntil = 999;
        }
    }
}
