/*
 * Plays quest battles by taps, keys and double clicks, and checks what the panels, markers, popups
 * and messages show against the state of the running battle. A walk enters a quest, waits for a
 * turn, acts, and waits again before it looks. Hit points, drives, lanes and burst points are
 * often forced, so that a case comes up at once and does not hang on the course of the fight.
 * Where single frames matter, Watch opens a battle whose pictures are drawn, and
 * SeesNoGlimpseOfTheField steps it to its end and judges how long the camera rests on the whole
 * field.
 */
using GameEngine.SharedData;
using Menu;
using Vantrel.Battle;
using Vantrel.Battle.ActionCommand;
using Vantrel.Battle.Quest;
using Vantrel.Battle.Quest.Gui;
using Vantrel.Gui;
using Vantrel.Records;
using Vantrel.Runtime.Audio;
using static Vantrel.Tests.Battle.Hand;

namespace Vantrel.Tests.Battle;

public class QuestHudWalks
{
    [Fact]
    public void TheSampleFightIsWonByTaps()
    {
        using var player = Enter(Proving.SampleFight, level: 5);
        player.Sees("mcEnemyDetail02/txtName", "アカプルン");
        player.Picture("wave", atOnce: true);
        player.Sees("mcTurn", "1");
        player.Picture("turn", atOnce: true);

        foreach (var enemy in Fight.Enemies)
        {
            player.Aim(enemy);
            // Comparing with a list of one checks two things: the aimed enemy has the target icon,
            // and no other marker has kept it.
            Assert.Equal([enemy], Markers.Where(marker => marker._TargetIcon.IsVisible).Select(marker => marker.TargetCharacter));
            // The arrows depend on the enemy aimed at, so they are checked anew for each one,
            // against the damage type of the doll's force over the enemy's.
            foreach (var icon in Overlay._PanelBase._DrivePanelWidget._DriveIconList)
                Assert.Equal(DamageType.GetDamageType(icon.mCharacter!.ForceType, enemy.ForceType), ArrowOf(icon._TouchIcon));
        }
        player.Picture("choosing");

        player.Tap("mcDrivePosition2");
        player.Sees("mcDriveSet00/mcDriveNameSet");
        player.Tap("mcDrivePosition4");
        player.Picture("two picks");
        // The skill list stays shut while drives are picked. Both picks are taken back below, and
        // the same button works in the next turn.
        player.CannotTap("mcSkillBtnAll");
        // Position 2 is taken back while position 4 is still picked: the later pick must not move
        // up, so mcDriveSet00 has to show its bare background again.
        player.Tap("mcDrivePosition2");
        player.SeesNo("mcDriveSet00/mcDriveNameSet");
        player.Sees("mcDriveSet00/mcBackground");
        player.Tap("mcDrivePosition4");
        // Drives and lanes are forced just before the attack, so that a chain comes about whatever
        // the battle has dealt.
        LocalSide.Drives.ForceSetDrive([2, 2, 1, 1]);
        LocalSide.Drives.ForceSetLane([.. Enumerable.Repeat(new Vantrel.Battle.DriveLane(EDriveType.Chain, EForceType.All), 3)]);
        player.Attack();
        player.Sees("mcChainCounts", "2");
        player.Picture("chain", atOnce: true);

        player.AwaitTurn();
        var skills = Fight.Dolls[2].GetComponent<SkillComponent_Doll>();
        // Kept to show further down that looking through the skill panels and using a skill do not
        // end the turn.
        int before = Fight.Turn;
        player.Tap("mcSkillBtnAll");
        player.Tap("mcPinoPnl03");
        player.Sees(skills.GetSkill(0).Name);
        player.Escape();
        player.Tap("mcSkillPnl00");
        player.Tap("mcSkillBtnAll");
        // The count is still the full RecastTime, because no turn has passed since the skill was
        // used.
        player.Sees("mcPinoPnl03/mcRecastCount01", $"{((Skill_Active)skills.GetSkill(0)).RecastTime}");
        player.Picture("party");
        player.Tap("mcPinoPnl03");
        player.CannotTap("mcSkillPnl00");
        player.CannotTap("mcBurstlPnl");
        player.Tap("もどる");
        // Back and Escape together must lead to the opened drive panel and no further: one step
        // too many would open the menu with its retire button.
        player.Escape();
        // No picture has the lanes without the drives below them.
        Assert.Equal(Overlay._PanelBase._DrivePanelWidget.Keyframe_Opened, Overlay._PanelBase._DrivePanelWidget.CurrentFrame);
        player.SeesNo<SkillBurstPanelWidget>();
        player.SeesNo("リタイア");
        Assert.Equal(before, Fight.Turn);

        while (Fight.WaveCount == 0)
        {
            player.Attack();
            // The new wave ends the wait as well. Waiting for the next turn alone would run past
            // the boss banner, which is looked for right after the loop.
            player.WaitsUntil(() => IsWaiting || Fight.WaveCount == 1);
        }
        player.Sees("txtBossName");
        player.Picture("boss banner", atOnce: true);
        player.AwaitTurn();
        player.Sees("mcBoss");
        player.Picture("boss");
        // Burst points and the own skill's counter are filled by force, so that the pictures have
        // everything ready. The burst below must use the points up, which CanUseBurst shows in the
        // turn after.
        Fight.Debug_DoMaxBurstPoint();
        LocalSide.OwnSkill.ForceChangeSkillCounter();
        player.Tap("mcSkillBtnAll");
        player.Picture("all ready");
        player.Tap("mcVantrelBtn");
        player.Picture("own skill");
        player.Tap("mcPopupVantrelBtn");
        player.Tap("mcSkillBtnAll");
        Assert.Equal(1, LocalSide.OwnSkill.UsageCount);
        player.Tap("mcPinoPnl01");
        player.Picture("doll");
        player.Tap("mcBurstlPnl");
        player.AwaitTurn();
        Assert.False(Fight.Dolls[0].GetComponent<BurstComponent>().CanUseBurst);

        while (!IsOver)
        {
            player.Attack();
            player.WaitsUntil(() => IsWaiting || IsOver);
        }
        Assert.Equal(BattleManager.EStateType.BattleClear, Fight.CurrentStateType);
        // Guards the next check: a count of 0 would say little about whether the chests are shown.
        Assert.NotEqual(0, Fight.ChestCount);
        player.Sees("mcTreasureCountAll", $"{Fight.ChestCount}");
        // Once the battle is won, Escape must not open the menu over the result.
        player.Press(Key.Escape, atOnce: true);
        player.SeesNo("リタイア");
        player.Finds<AbstractQuestResultPopup>();
        player.SeesNo("mcAutoButton");
        player.SeesNo("mcBoss");
    }

    [Fact]
    public void AutoPlayGoesFromSceneToSceneWithoutAGlimpseOfTheFieldOrTheDrives()
    {
        using var player = Watch(Proving.TrainingGround);
        // The first enemy gets 0 hit points and the others 1: indexes 0, 1, 2 give 0, 1, 1. One is
        // thus down from the start, and the rest fall at the first hit that hurts.
        foreach (var (i, enemy) in Fight.Enemies.Index())
            enemy.GetComponent<DamageableComponent>().Hp = Math.Min(i, 1);
        player.Tap("mcAutoButton");
        SeesNoGlimpseOfTheField(player, () => Assert.Empty(new Sight().Showing("mcDrivePosition1")));
    }

    [Fact]
    public void TheDrivesComeBackOnceWhoeverABurstHasFelledIsGone()
    {
        using var player = Enter(Proving.SampleFight);
        player.AwaitTurn();
        // With 1 hit point left, whoever the burst strikes is felled, while the others stand and
        // keep the battle going.
        Fight.Enemies.ForEach(enemy => enemy.GetComponent<DamageableComponent>().Hp = 1);
        Fight.Debug_DoMaxBurstPoint();
        player.Tap("mcSkillBtnAll");
        player.Tap("mcPinoPnl03");
        player.Tap("mcBurstlPnl");
        while (!IsWaiting)
        {
            // Looked at after each fixed step, since drives that showed for a moment and went
            // again would slip through a longer wait.
            Assert.Empty(new Sight().Showing("mcDrivePosition1"));
            player.Idles(Clock.FixedStep, isNoted: false);
        }
        // Proves that the burst did fell someone, and just one; otherwise the loop above would
        // have passed without its case.
        Assert.Single(Fight.Enemies, enemy => !QuestBattleManager.IsStanding(enemy));
        player.Sees("mcDrivePosition1");
    }

    [Fact]
    public void ABossFallsRightAfterTheSmallOneWhoWasHitLast()
    {
        using var player = Watch(Proving.SampleFight);
        // Empties the first wave without a fight, because the boss stands in the second, where
        // WaveCount is 1.
        Fight.Enemies.ForEach(enemy => enemy.GetComponent<DamageableComponent>().Hp = 0);
        player.WaitsUntil(() => Fight.WaveCount == 1);
        player.AwaitTurn();
        Fight.Enemies.ForEach(enemy => enemy.GetComponent<DamageableComponent>().Hp = 1);
        player.Aim(Fight.Enemies.Single(enemy => enemy is BattleCharacter_Enemy { IsBoss: true }));
        LocalSide.Drives.ForceSetDrive([0, 1, 2, 3]); // three strikes, where the same doll twice would strike once
        player.Attack();
        SeesNoGlimpseOfTheField(player);
    }

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(0, 1, 2)]
    public void OverDrivesAndSynchrosCountTheirChain(int first, int second, int third)
    {
        // The rows set one doll three times against three different dolls. The chain shown has to
        // reach 2 in both, though the same doll in a row strikes once.
        using var player = Enter(Proving.TrainingGround);
        player.AwaitTurn();
        LocalSide.Drives.ForceSetDrive([first, second, third, 0]);
        LocalSide.Drives.ForceSetLane([.. Enumerable.Repeat(new Vantrel.Battle.DriveLane(EDriveType.Chain, EForceType.All), 3)]);
        player.Attack();
        player.Sees("mcChainCounts", "2");
        player.Picture("chain", atOnce: true);
    }

    [Theory]
    [InlineData(ETutorialProgress.TU130, false)]
    [InlineData(ETutorialProgress.TU140, true)]
    public void TheMenuBarComesLateInTheTutorial(ETutorialProgress progress, bool isThere)
    {
        using var player = Player.Start();
        // Set before the battle begins, so that its panels are built with this progress.
        ServiceLocator.Require<SharedDataManager>().RuntimeData.Set(SharedDataKey.TutorialProgress, (int)progress);
        player.Begin(Proving.OneSlime);
        player.AwaitTurn();
        Assert.Equal(isThere, new Sight().Showing("mcAutoButton").Any());
        // Escape has to obey the same rule as the bar: at TU130 it opens no menu, at TU140 the
        // retire button appears.
        player.Escape();
        player.Idles(1);
        Assert.Equal(isThere, new Sight().Showing("リタイア").Any());
    }

    [Fact]
    public void TheMenuComesAndGoesAndARetireIsNotResumed()
    {
        using var player = Enter(Proving.SampleFight);
        // Pressed before the first turn is awaited, so the menu has to open and close while the
        // battle is still starting.
        player.Press(Key.Escape, atOnce: true);
        player.Tap("mcPopupMenu/mcCloseBtn");
        player.AwaitTurn();
        for (int i = 0; i < 2; i++)
        {
            player.Tap("mcMenuButton");
            player.Sees("txtQuestTitle", "草原の火竜");
            player.Tap("mcPopupMenu/mcCloseBtn");
        }
        player.Escape();
        Assert.Contains("9", player.Reads("txtMission01"));
        player.Picture("menu");
        player.Escape();
        player.SeesNo("リタイア");
        player.Escape();
        // The second click must not confirm the question that the first one opens. The Escape
        // below leaves it again, and the battle can still be resumed.
        player.DoubleClick("リタイア");
        player.Picture("retire");
        player.Escape();
        player.SeesNo("リタイア");
        Assert.True(QuestEntry.CanResume);

        player.Escape();
        player.Tap("リタイア");
        player.Tap("リタイアする");
        // An Escape right after the confirmation must not hold up the way to the menu.
        player.Press(Key.Escape, atOnce: true);
        player.Reaches("MenuQuest");
        player.KillAndRestart();
        Assert.False(QuestEntry.CanResume);
    }

    [Fact]
    public void TheMenuStaysOpenUntilAStoryBegins()
    {
        using var player = Player.Start("veteran");
        player.Begin(101010401);
        // Opened before the turn is there; the start of the turn must not close it.
        player.Tap("mcMenuButton");
        player.AwaitTurn();
        player.Sees("リタイア");
        Fight.Enemies.ForEach(enemy => enemy.GetComponent<DamageableComponent>().Hp = 0);
        player.WaitsUntil(() => Fight.WaveCount == 1);
        player.Tap("mcMenuButton");
        player.Tap("リタイア");
        player.Sees("リタイアする");
        // The story begins while the question about retiring is open and has to close it. Had the
        // menu stayed beneath, the Escape after the story would shut it, and its retire button
        // would not be seen.
        player.SkipsStory();
        player.AwaitTurn();
        player.Escape();
        player.Sees("mcPopupMenu/mcRetireBtn");
    }

    [Fact]
    public void AContinueCostsItsGemsOnceAndGivingUpEndsTheBattle()
    {
        // Nine gems pay for one continue and not for two: the popup shows 9 at first and 4 later,
        // so one costs 5.
        using var player = Enter(Proving.NeedsContinue, gems: 9);
        player.Tap("mcSpeedBtn");
        player.Tap("mcAutoButton");
        player.Sees("あきらめる", within: 300);
        player.Sees("mcAppleCount", "9");
        player.Escape();
        player.SeesNo("リタイア");
        player.Picture("continue");

        int turn = Fight.Turn;
        player.LoseAnswer("questContinue");
        // In spite of its name, this button asks for the continue: the lost answer to
        // questContinue is what brings up the retry.
        player.Tap("mcPopupVerify/mcRetireBtn");
        player.Sees("リトライ");
        // The delay keeps the second request open long enough for the extra click to fall into it.
        player.DelayAnswer(1, "questContinue");
        player.Tap("リトライ");
        // An impatient player, past whatever covers the popup while the server is asked.
        var confirm = player.Finds<ContinuePopupWidget>().ConfirmButton;
        // Calls the callback directly, since a tap would be caught by whatever lies on top. The
        // click must send nothing: the lost request and its retry make 2 calls, and a third would
        // fail the count below.
        confirm.OnButtonClickedCallback!(confirm);
        player.WaitsUntil(() => Fight.CurrentStateType == BattleManager.EStateType.BattleLoop);
        Assert.Equal((1, turn + 1), (Fight.ContinueCount, Fight.Turn));
        Assert.Equal(2, player.Calls.Count(call => call.EndsWith("questContinue")));
        player.Sees("mcAutoButton");

        // Fells the whole team again, now with 4 gems left, so that the continue can't be paid.
        foreach (var doll in Fight.Dolls)
            doll.GetComponent<DamageableComponent>().Debug_ForceKillCharacter();
        player.Sees("ジェムが足りません");
        player.Picture("too few gems");
        player.Tap("もう一度確認");
        player.Sees("mcAppleCount", "4");
        player.Tap("あきらめる");
        player.Idles(1.4f);
        player.Picture("game over", atOnce: true);
        player.Tap(Sight.Middle(Sight.Screen));
        player.Reaches("MenuQuest");
        player.Sees("mcTxtApple", "4");

        player.KillAndRestart();
        Assert.False(QuestEntry.CanResume);
        player.Begin(Proving.OneSlime);
        // Speed and auto play were tapped in the battle before; both must hold in another quest,
        // also after the game was killed.
        Assert.Equal((2, true), (Fight.GlobalTimeScale, Fight.IsLocalPlayerAutoEnabled));
        player.Sees("mcSpeedBtn", "×2");
    }

    [Fact]
    public void AStunnedEnemyHangsItsHeadAndAPausedGameSavesItsBattle()
    {
        using var player = Enter(Proving.SampleFight);
        player.AwaitTurn();
        var enemy = Fight.Enemies[0];
        enemy.AddOrReplaceComponent(new StunnableComponent_Enemy(enemy, 3));
        // Takes off the 3 points that the new component was given, so the enemy is stunned without
        // a fight.
        enemy.GetComponent<StunnableComponent>().SubStunPoint(3);
        player.Idles(1);
        player.Picture("stunned", atOnce: true);
        Assert.NotEqual(PlayerStatus.Stopped, App.Scenes.FindTagged("SceneManager")!.Get<CommonBattleSfxComponent>()!.PlayStatus);

        // The snapshot from the turn's start is dropped first, so that the save found below can
        // only come from minimising.
        QuestSaves.DropSnapshot();
        player.Minimises(true);
        Assert.True(BattleSaveData.LoadSaveData()?.IsEnable);
        player.Minimises(false);
    }

    [Fact]
    public void TwoBossesKeepTheirBoxesOneBelowTheOther()
    {
        using var player = Enter(Proving.TwinDrakes);
        player.AwaitTurn();
        player.Picture("bosses");
        var boxes = Places();
        Assert.True(boxes[0].Intersect(boxes[1]).IsEmpty);

        var first = Fight.Enemies[0];
        first.GetComponent<DamageableComponent>().Hp = 1;
        player.Aim(first);
        player.Attack();
        player.AwaitTurn();
        player.Picture("one has fallen");
        Assert.False(QuestBattleManager.IsStanding(first));
        // The whole list is compared, so the fallen boss must keep his box and the other box must
        // not move up into its place.
        Assert.Equal(boxes, Places());

        static Area[] Places() => [.. new Sight().Showing("mcCharaIconBoss/mcBoss").Select(box => box.Whole)];
    }

    [Fact]
    public void AResumedBattleShowsWhatItIs()
    {
        using var player = Player.InQuest(Proving.SampleFight);
        player.AwaitTurn();
        // Goes on while either is missing: with a chest but no fallen enemy it plays another turn.
        // Only then could a resumed screen show a wrong chest count or mark someone who is gone.
        while (Fight.ChestCount == 0 || Fight.Enemies.TrueForAll(QuestBattleManager.IsStanding))
        {
            player.Attack();
            player.AwaitTurn();
        }
        string before = Shown(player);

        player.KillAndRestart(goesIn: false);
        player.Reaches("SceneQuestBattle");
        player.AwaitTurn();
        player.Picture("resumed");
        Assert.Equal(before, Shown(player));
        Assert.Equal(Fight.Enemies.Where(QuestBattleManager.IsStanding), Markers.Select(marker => marker.TargetCharacter));
        // Both sides are sorted by name and hit points, because the boxes need not come in the
        // battle's order.
        Assert.Equal(
            Fight
                .Dolls.Concat(Fight.Enemies)
                .Where(QuestBattleManager.IsStanding)
                .Select(one => (one.Name, one.GetComponent<DamageableComponent>().Hp))
                .Order(),
            Boxes.Select(box => (box._Name.Text, box._HpBar.CurrentValue)).Order()
        );
        player.Attack();

        static string Shown(Player player) =>
            $"{player.Reads("mcCurrent")}/{player.Reads("mcTotal")} {player.Reads("mcTreasureCountAll")}";
    }

    [Fact]
    public void ASkillBehindAnEmptySlotIsTheOneThatIsShown()
    {
        using var player = Enter(Proving.TrainingGround);
        player.AwaitTurn();
        var skills = Fight.Dolls[0].GetComponent<SkillComponent_Doll>();
        // The first slot is empty and the second filled, so the indexes part: panel 00 can't be
        // tapped, while GetSkill(0) is the skill that can.
        skills.SkillStatusList = [DollActiveSkillStatus.Unequipped, DollActiveSkillStatus.Equiped];
        int rest = ((Skill_Active)skills.GetSkill(0)).RecastTime;
        player.Picture("six enemies");
        player.Tap("mcSkillBtnAll");
        player.Sees("mcPinoPnl01/mcSkillEmpty1");
        player.Tap("mcPinoPnl01");
        player.CannotTap("mcSkillPnl00");
        player.Tap(skills.GetSkill(0).Name);
        player.Attack();
        Assert.Equal(rest, skills.GetRecastList()[0]);

        player.WaitsUntil(() => new Sight().Showing("mcTurn").Any());
        var cutin = (Widget)
            new Sight().Things.Select(thing => thing.Object.UserData).First(widget => widget is TurnChangeCutinWidget)!;
        // The small digit shows the count before the turn and the large one the count after it: a
        // RecastTime of 5 would need frames 5 and 4.
        Assert.Equal(
            [rest, rest - 1],
            [cutin.Bind<FrameImage>("mcCounts_S01").CurrentFrame, cutin.Bind<FrameImage>("mcCounts_L01").CurrentFrame]
        );
        player.Idles(0.7f);
        player.Picture("recast", atOnce: true);
        player.SeesNo("mcCounts_L00");
    }

    [Fact]
    public void ASkillIsUsedOnWhomTheTargetListOffers()
    {
        using var player = Enter(Proving.TrainingGround);
        player.AwaitTurn();
        var footer = Overlay._PanelBase;
        var doll = Fight.Dolls[0];
        // Doll and skill are set before the panel is switched, since the target list is opened for
        // them.
        footer.SetActiveDoll(doll);
        footer.SetActiveSkill(doll.GetComponent<SkillComponent>().GetSkill(0)!, 0);
        footer.SetActiveItem(PanelBaseWidget.EPanelType.TargetSelection);
        player.Picture("targets");
        player.Escape();
        player.Tap("mcSkillSelectPnl/mcDriveSetPosition03");
        player.AwaitTurn();
        Assert.NotEqual(0, doll.GetComponent<SkillComponent>().GetRecastList()[0]);
    }

    [Fact]
    public void TributeAndImpactHaveTheirOwnLabels()
    {
        using var player = Enter(Proving.TrainingGround);
        foreach (
            var (type, label) in ((EDriveType, string)[])[(EDriveType.Tribute, "トリビュート"), (EDriveType.Impact, "インパクト")]
        )
        {
            player.AwaitTurn();
            // Forced again in each round, after the turn has come, because the attack at the end
            // of the round uses the turn up. The type under test goes into the first lane, where
            // its label is read.
            LocalSide.Drives.ForceSetLane([new(type, EForceType.All), new(EDriveType.Attribute, EForceType.All), default]);
            player.Sees("mcDriveSet00/mcDriveName", label);
            player.Picture(label);
            player.Attack();
        }
        player.AwaitTurn();
    }

    [Fact]
    public void MessagesKeepTheirLinesAndEndWithTheBattle()
    {
        using var player = Enter(Proving.SampleFight);
        player.AwaitTurn();
        // More than the pool holds, so that windows are used again.
        foreach (int lines in (int[])[0, 7, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 3])
        {
            // Takes that many ids in a row from Guts on; 0 posts an empty list, which must show no
            // line.
            Post([.. Enumerable.Range((int)EMiniWindowMessageId.Guts, lines)]);
            player.Idles(0.4f);
            if (lines > 1)
                player.Picture($"{lines} messages", atOnce: true);
            // A message shows at most 5 lines: 7 ids give 5, 3 give 3. A reused window that kept
            // old lines would show more than 1 after the long message.
            Assert.Equal(Math.Min(lines, 5), new Sight().Showing("txtMiniWin").Count());
            player.SeesNo<MiniWindowWidget>();
        }
        Fight.Retire();
        player.Reaches("MenuQuest");
        // A listener or callback left behind would still be called for a battle that is over.
        Assert.Equal(0, GameManager.Instance._EventSystem.ListenerCount);
        Assert.Null(WaveStartCutinPlayer.OnCutinFinishedCallback);

        static void Post(List<int> ids) => BattleEvents.Post(new MiniWindowMessageEvent(Fight.Enemies[0], ids));
    }

    /// <summary>
    /// Turns the visible arrow into a damage type by its place in the list: mcAtriHighUP has index
    /// 2 and gives 3. With no arrow FindIndex returns -1, the sum is 0, and Max yields Normal. The
    /// order of the names must therefore follow the numbers of DamageType.
    /// </summary>
    private static int ArrowOf(Widget icon) =>
        Math.Max(
            DamageType.Normal,
            1
                + Array.FindIndex(
                    (string[])["mcAtriUP", "mcAtriDOWN", "mcAtriHighUP", "mcAtriHighDOWN"],
                    name => icon.GetChildObjectByName(name)!.Visible
                )
        );

    /// <summary>A quest whose pictures are drawn, up to the first turn.</summary>
    private static Player Watch(int quest)
    {
        var player = Player.InWindow(new NullGraphicsDevice { IsVisible = true }, new SilentOutput(), "ready", seed: 1);
        player.GoIn();
        player.Begin(quest);
        player.AwaitTurn();
        return player;
    }

    /// <summary>Until the battle is over, the whole field shows for a while or not at all.</summary>
    private static void SeesNoGlimpseOfTheField(Player player, Action? checksPicture = null)
    {
        // The fewest frames in a row for which the field may show; 3 would count as a glimpse.
        const int Glimpse = 4;
        const float Near = 3;
        // Bounds the loop, so that a battle that hangs fails the walk.
        const int Longest = 9000;
        var looks = new List<int>();
        // Starts at the limit, because the camera may already have rested on the field before
        // counting began: if it leaves in the first frame, the look is noted as 4 and passes.
        int frames = Glimpse;
        for (int i = 0; !IsOver; i++)
        {
            Assert.True(i < Longest, "The battle does not end.");
            player.Idles(Clock.FixedStep, isNoted: false);
            // A held screen shows no new picture, so the frame neither lengthens a look nor ends
            // one.
            if (App.Screen.IsHeld)
                continue;
            checksPicture?.Invoke();
            if (Vector3.Distance(Camera.Main!.Transform.Position, Fight.GetDefaultCameraTRS().Position) < Near)
                frames++;
            else if (frames > 0)
            {
                // A look is noted when the camera leaves the field; one that still lasts when the
                // battle ends is not judged.
                looks.Add(frames);
                frames = 0;
            }
        }
        Assert.All(looks, look => Assert.InRange(look, Glimpse, int.MaxValue));
    }
}
