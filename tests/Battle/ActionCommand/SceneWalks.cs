/*
 * Plays the cut scenes of real battles and fails when one runs too long, misses what it should
 * show or leaves the battle changed. The tests each start a Stagehand, which brings a quest to the
 * player's first turn, and set off actions through it. Its Plays takes a limit in seconds and
 * checks the whole battle afterwards, while its Film only runs frames until a condition holds, so
 * that a test can look into the middle of a scene. Fight and Queue are static and read the current
 * battle, so the Stagehand must be made before they are used.
 */
using GameEngine.SharedData;
using Vantrel.Battle;
using Vantrel.Battle.ActionCommand;
using Vantrel.Battle.Quest;
using Vantrel.Battle.Quest.Gui;
using Vantrel.Gui;
using Vantrel.Records;
using static Vantrel.Tests.Battle.Stagehand;

namespace Vantrel.Tests.Battle;

/// <summary>Every family of cut scenes in the real game. ./test pictures SceneWalks shows them as films.</summary>
public class SceneWalks
{
    /// <summary>
    /// These are upper limits in seconds for Plays, not expected lengths: a scene that ends sooner
    /// passes. Deaths that are still queued when the rest is done are not counted in.
    /// </summary>
    private const float Chain = 5;
    private const float Skill = 3;
    private const float SkillOnBothSides = 5;
    private const float Burst = 7;
    private const float EnemyAttack = 2;

    [Theory]
    [InlineData(1001, 1002)]
    [InlineData(1003, 1004)]
    [InlineData(1005, 1006)]
    public void Weapons(int first, int second)
    {
        // The two dolls under test always take places 0 and 1, which the chains below rely on.
        // Taking them out of FirstFive before filling up keeps a doll from standing in the team
        // twice.
        using var stage = new Stagehand(
            Proving.TrainingGround,
            [first, second, .. Proving.FirstFive.Except([first, second]).Take(3)]
        );
        foreach (
            int[] dolls in (int[][])
                [
                    [0, 1, 0],
                    [0, 0, 0],
                    [1, 1, 1],
                ]
        )
        {
            Mend();
            // The sum gives each chain an enemy of its own: 0 1 0 strikes enemy 1, 0 0 0 strikes
            // enemy 0 and 1 1 1 strikes enemy 2. By the count of different dolls, the first is a
            // tandem and the other two are overdrives.
            stage.Plays($"chain {string.Concat(dolls)}", Chain, () => Stagehand.Chain(Fight.Enemies[dolls[1] + dolls[2]], dolls));
        }
    }

    [Fact]
    public void BurstsAndSkills()
    {
        using var stage = new Stagehand(Proving.TrainingGround, Proving.FirstFive);
        var player = Fight.OwnPlayer;
        var target = Fight.Enemies[0];
        stage.Plays("synchro", Chain, () => Stagehand.Chain(target, 0, 2, 4));
        foreach (var doll in (BattleCharacter[])[Fight.Dolls[1], Fight.Dolls[4]])
        {
            Mend();
            stage.Plays("burst", Burst, () => doll.GetComponent<BurstComponent>().Trigger(target, Fight.RandomSeed));
        }
        var hurt = Fight.Dolls[2].GetComponent<DamageableComponent>();
        // Down to 1 first, so that a quarter of the full health or more at the end can only come
        // from the healing in the player's skill.
        hurt.Hp = 1;
        stage.Plays("player's skill", Burst, () => player.GetComponent<SkillComponent>().Trigger(null, 0, Fight.RandomSeed));
        Assert.InRange(hurt.Hp, hurt.MaxHp / 4, hurt.MaxHp);
    }

    [Fact]
    public void AutoPlayShowsTheFirstSkillOfATurnInFullAndTheOthersShorter()
    {
        using var stage = new Stagehand(Proving.TrainingGround, Proving.FirstFive);
        // The spread runs Show for dolls 0, 1 and 2 in that order, which matters because only the
        // first skill of the turn is to be shown in full.
        float[] seconds = [.. Enumerable.Range(0, 3).Select(Show)];
        // If the first skill takes 3 seconds, the second must take between 1.5 and 2.3. So it has
        // to be clearly shorter and still not be skipped.
        Assert.InRange(seconds[1], 1.5f, seconds[0] - 0.7f);
        Assert.Equal(seconds[1], seconds[2], 0.1f);

        // Auto play stays on only until the scene has begun, so that it adds nothing of its own.
        float Show(int doll)
        {
            Fight.IsLocalPlayerAutoEnabled = true;
            Fight.Dolls[doll].GetComponent<SkillComponent>().Trigger(Fight.Enemies[0], 0, Fight.RandomSeed);
            return stage.Film(
                $"skill {doll}",
                () =>
                {
                    // Film runs a frame before it first asks whether it is over, so auto play is
                    // still on during that frame and goes off right after it.
                    Fight.IsLocalPlayerAutoEnabled = false;
                    return Queue.IsCommandListEmpty;
                }
            );
        }
    }

    [Fact]
    public void TheCloudsOfWeakenedEnemiesDoNotHangBeforeTheParty()
    {
        const int WeakensAllAndGuardsAll = 42;
        // The film has to be given here, since the Stagehand puts it into the account before the
        // battle is set up from there.
        using var stage = new Stagehand(Proving.TrainingGround, Proving.FirstFive, film: WeakensAllAndGuardsAll);
        var doll = Fight.Dolls[0].GetComponent<SkillComponent>();
        stage.Plays("skill", SkillOnBothSides, () => doll.Trigger(null, 0, Fight.RandomSeed));
    }

    [Fact]
    public void ABurstAlsoReachesWhomItDoesNotHit()
    {
        using var stage = new Stagehand(Proving.TrainingGround, Proving.FirstFive);
        var doll = Fight.Dolls[0];
        var hit = Fight.Enemies[0];
        var healed = Fight.Enemies[1].GetComponent<DamageableComponent>();
        healed.Hp = 100;
        // The result is written by hand, so that one burst both hurts an enemy and heals another
        // whom it does not hit. The sum at the end is exact: 100 + 777 = 877.
        var result = new CombatResultData_SkillBurst(doll, hit);
        result.GetDamageResultData(hit).AddDamage(10);
        result.GetDefenderResultData(Fight.Enemies[1]).AddHealHp(777);
        bool isOver = false;
        var burst = doll.GetComponent<BurstComponent>().BurstSkill!;
        // The scene is started directly and not through a trigger, so the test waits for the
        // completion callback instead of an empty queue.
        new BurstCutSceneScriptPlayer(new(burst, result, () => { }, () => { }))
        {
            OnScriptCompletedCallback = () => isOver = true,
        }.Execute();
        stage.Film("burst", () => isOver, takesPictures: false);
        Assert.Equal(877, healed.Hp);
    }

    [Fact]
    public void TheLastPictureOfASceneStaysOnlyWhereAnotherFollows()
    {
        using var stage = new Stagehand(Proving.TrainingGround, Proving.FirstFive);
        // The tuple is built from left to right, and each call films until the queue is empty, so
        // the single cover is over before the two are queued.
        Assert.Equal((false, true), (Stays(covers: 1), Stays(covers: 2)));

        bool Stays(int covers)
        {
            // All covers are queued before a frame runs, so the second is already waiting while
            // the first one plays.
            for (int i = 0; i < covers; i++)
                Queue.GenerateCommand(new Command_Protect.InitialData(Fight.Dolls[i]), false);
            bool stays = false;
            stage.Film(
                "covers",
                () =>
                {
                    // This gathers over all frames, because the picture may be held for only some
                    // of them. It stands before the return so that the last frame counts too.
                    stays |= App.Screen.FramesToScene > 0;
                    return Queue.IsCommandListEmpty;
                },
                takesPictures: false
            );
            return stays;
        }
    }

    [Fact]
    public void ABurstAtSpeedThatIsLeftHalfwayGivesBackCameraAirAndTime()
    {
        using var stage = new Stagehand(Proving.TrainingGround, Proving.FirstFive);
        var camera = Camera.Main!.Transform;
        var parent = camera.Parent;
        // The saved speed differs from the 2 that is expected during the burst, so finding 1.5
        // afterwards shows that the speed was given back and not merely left alone.
        ServiceLocator.Require<SharedDataManager>().SaveData.Set(SharedDataKey.QuestBatleSpeed, 1.5f);
        Fight.Dolls[1].GetComponent<BurstComponent>().Trigger(Fight.Enemies[0], Fight.RandomSeed);
        // The camera leaving its usual parent is the sign that the burst has taken it, which is
        // the halfway point where the battle is to be left.
        stage.Film("burst", () => camera.Parent != parent, takesPictures: false);
        Assert.Equal(2, Fight.GlobalTimeScale);
        Fight.Retire();
        // No frame runs between Retire and this check, so speed, camera parent and fog must be
        // back when Retire returns.
        Assert.Equal((1.5f, parent, true), (Fight.GlobalTimeScale, camera.Parent, Surroundings.HasFog));
        stage.Film("leaving", () => Fight == null, takesPictures: false);
        Assert.True(camera.Exists());
    }

    [Fact]
    public void TheFirstPickStepsForwardAndTheChainGoesOnFromThere()
    {
        using var stage = new Stagehand(Proving.TrainingGround, Proving.FirstFive);
        var drives = Fight.OwnPlayer.GetComponent<PlayerDriveComponent>();
        drives.SelectCharacter(0);
        stage.Film("pick", () => Queue.IsCommandListEmpty);
        Assert.Single(Fight.Dolls, doll => doll.IsVisible);
        Assert.DoesNotContain(Hand.Boxes, box => Fight.Dolls.Contains(box._Character!));
        drives.SelectCharacter(1);
        // Only the third pick is timed. The second one is made outside Plays, but its scene, if
        // still running, falls within the same limit.
        stage.Plays("chain", Chain, () => drives.SelectCharacter(2));
    }

    [Fact]
    public void EnemiesStrikeFallAndRise()
    {
        using var stage = new Stagehand(Proving.SampleFight, Proving.FirstFive, showsOpening: true);
        var dolls = Fight.Dolls;
        var enemies = Fight.Enemies;
        stage.Plays("attack", EnemyAttack, () => QuestCommands.NormalAttack(enemies[1], dolls[0]));
        Effects.Give(dolls[3], EArtEffectId.Avoid, 1);
        stage.Plays("dodged", EnemyAttack, () => QuestCommands.NormalAttack(enemies[2], dolls[3]));
        stage.Plays(
            "doll's skill",
            Skill,
            () => dolls[0].GetComponent<SkillComponent>().Trigger(enemies[0], 0, Fight.RandomSeed)
        );
        // Read after the scene is over, so the label must still be in the cut-in's material then.
        Assert.NotNull(Camera.Main!.Get<Vantrel.Media.ScreenEffect_CutIn>()!.CutInMaterial?.Texture("_SkillLabelTex"));
        stage.Plays("cover", EnemyAttack, () => Queue.GenerateCommand(new Command_Protect.InitialData(dolls[1]), false));
        stage.Plays(
            "falls",
            Skill,
            () =>
            {
                // Both sides lose one at once. Plays then expects these two to be out of sight and
                // everybody who stands to be in place.
                dolls[0].GetComponent<DamageableComponent>().Hp = 0;
                enemies[0].GetComponent<DamageableComponent>().Hp = 0;
            }
        );
        stage.Plays(
            "rises",
            Skill,
            () =>
            {
                // Giving health back to the fallen must bring them into sight again at their own
                // places, which Plays checks for whoever stands.
                dolls[0].GetComponent<DamageableComponent>().Hp = 1;
                enemies[0].GetComponent<DamageableComponent>().Hp = 1;
            }
        );
        stage.Plays("flees", Skill, () => QuestCommands.Escape(enemies[2]));
    }

    [Fact]
    public void TheBossEntersAndFalls()
    {
        using var stage = new Stagehand(Proving.SampleFight, Proving.FirstFive);
        Fell();
        // Waiting for the wave count alone would end during the entrance, so the player's turn is
        // asked for as well. The enemies are read only after this, as the wave brings new ones.
        stage.Film("next wave", () => Fight.WaveCount == 1 && IsPlayersTurn);
        var boss = Fight.Enemies[0];
        stage.Plays("attack", EnemyAttack, () => QuestCommands.NormalAttack(boss, Fight.Dolls[2]));
        stage.Plays("skill", Skill, () => boss.GetComponent<SkillComponent>().Trigger(null, 0, Fight.RandomSeed));
        stage.Plays("chain", Chain, () => Stagehand.Chain(boss, 0, 4, 0));
        Fell();
        int frames = 0;
        // The counter moves only while the battle is in its clear state, because && skips it
        // before that. The film ends on the 81st such frame, so that the result has time to
        // appear.
        stage.Film("result", () => Fight.CurrentStateType == BattleManager.EStateType.BattleClear && ++frames > 80);
    }

    [Fact]
    public void AtDoubleSpeedABossIsAnnouncedBeforeTheTurn()
    {
        using var stage = new Stagehand(Proving.SampleFight, Proving.FirstFive);
        LocalSide.SystemCommands.SetGlobalTimeScale(2);
        Fell();
        stage.Film("boss", () => Shown<WaveStartCutinPlayer.SpecialCutinWidget>() != null);
        // Waits until the turn's cut-in is past its first frames, and at that moment the boss's
        // must be gone. If both were visible together, the next line would fail.
        stage.Film("turn", () => Shown<TurnChangeCutinWidget>() is { CurrentFrame: > 1 });
        Assert.Null(Shown<WaveStartCutinPlayer.SpecialCutinWidget>());

        static T? Shown<T>()
            where T : Widget
        {
            // Looks only at direct children of the cut-in layer and passes over hidden ones, so a
            // widget that is kept but not shown counts as absent.
            var layer = ServiceLocator.Require<GuiManager>().Root_CutIn;
            return Enumerable
                .Range(0, layer.GetChildCount())
                .Select(layer.GetChildAtIndex)
                .OfType<T>()
                .FirstOrDefault(it => it.IsVisible);
        }
    }

    [Fact]
    public void TwoBossesWhoFallTogetherDoNotHideEachOther()
    {
        using var stage = new Stagehand(Proving.TwinDrakes, Proving.FirstFive);
        Fell();
        // A hidden doll marks the moment when the picture belongs to the falling bosses. Both must
        // be visible then, though other characters are cleared away.
        stage.Film("falls", () => !Fight.Dolls[0].IsVisible);
        Assert.All(Fight.Enemies, boss => Assert.True(boss.IsVisible));
    }

    [Fact]
    public void AUserBossTakesTheBattleToItsFieldAndFightsLikeADoll()
    {
        using var stage = new Stagehand(Proving.UserBoss, Proving.FirstFive);
        string first = Fight.FieldName;
        Fell();
        // The first film ends as soon as the wave changes and takes no pictures, so that the
        // entrance gets a film of its own.
        stage.Film("next wave", () => Fight.WaveCount == 1, takesPictures: false);
        stage.Film("entrance", () => IsPlayersTurn);
        Assert.NotEqual(first, Fight.FieldName);
        stage.Plays("attack", EnemyAttack, () => QuestCommands.NormalAttack(Fight.Enemies[0], Fight.Dolls[4]));
    }

    [Fact]
    public void AnEnemyChanges()
    {
        using var stage = new Stagehand(Proving.Change, Proving.FirstFive);
        var old = Fight.Enemies[0];
        // The new enemy must be one that the wave lists as an extra. The old one is kept in a
        // variable to show that another object has taken its place.
        stage.Plays("change", Skill, () => QuestCommands.Change(old, Fight.CurrentWaveData.ExtraEnemyDataList.First().EnemyId));
        Assert.NotSame(old, Fight.Enemies[0]);
    }

    [Fact]
    public void NobodyStandsBetweenTheCameraAndTheBackRow()
    {
        using var stage = new Stagehand(Proving.TrainingGround, Proving.FirstFive);
        var front = Fight.Enemies[0];
        var back = Fight.Enemies[3];
        Stagehand.Chain(back, 0, 4, 0);
        stage.Film("chain", () => !front.IsVisible);
        // An empty action lets Plays finish the scene that is already running, with its full check
        // of places, visibility and camera at the end. Its limit covers only the rest of the
        // scene.
        stage.Plays("chain", Chain, () => { });
        Fight.Enemies[5].GetComponent<DamageableComponent>().Hp = 0;
        stage.Film("last words", () => !front.IsVisible && !Fight.Dolls[0].IsVisible && !Fight.OwnPlayer.IsVisible);
        stage.Plays("last words", Skill, () => { });
        stage.Plays("attack", EnemyAttack, () => QuestCommands.NormalAttack(Fight.Enemies[4], Fight.Dolls[3]));
        // Its first blow fells the back one, and the others go to the front.
        Mend();
        var next = front.GetComponent<DamageableComponent>();
        var last = back.GetComponent<DamageableComponent>();
        // This must come after Mend, which would heal it again. Mend also makes the front enemy
        // whole, so any health it lacks below was lost in this chain.
        last.Hp = 1;
        stage.Plays("chain past the fallen", Chain, () => Stagehand.Chain(back, 0, 4, 0));
        Assert.True(last.IsDead && next.Hp < next.MaxHp);
    }

    [Fact]
    public void ThePictureStaysWithASmallEnemyUntilItHasDissolved()
    {
        const float Near = 9;
        using var stage = new Stagehand(Proving.TrainingGround, Proving.FirstFive);
        var enemy = Fight.Enemies[4];
        enemy.GetComponent<DamageableComponent>().Hp = 1;
        Stagehand.Chain(enemy, 0, 0, 0);
        // The renderer going off marks the end of the dissolving. Only then are the camera and the
        // dolls checked, so neither may have gone home earlier.
        stage.Film("falls", () => !enemy.gameObject!.GetInChildren<SkinnedMeshRenderer>()!.Enabled, takesPictures: false);
        Assert.InRange(Vector3.Distance(Camera.Main!.Transform.Position, enemy.SpawnPosition), 0, Near);
        Assert.All(Fight.Dolls, doll => Assert.False(doll.IsVisible, $"{doll.Name} comes home through the picture."));
        stage.Plays("return", Chain, () => { });
    }

    [Fact]
    public void AChainThatIsCutShortHidesNobodyAnyLonger()
    {
        using var stage = new Stagehand(Proving.TrainingGround, Proving.FirstFive);
        Stagehand.Chain(Fight.Enemies[3], 0, 4, 0);
        stage.Film("chain", () => !Fight.Enemies[0].IsVisible && !Fight.Dolls[1].IsVisible, takesPictures: false);
        // Scene and queue are both cleared, and no frame runs before the checks. So whatever the
        // chain has hidden, including the dolls' widgets, must come back through these calls
        // themselves.
        Vantrel.Cutscene.Manager.Instance.ForceClear();
        Queue.ForceClearCommand();
        Assert.All(Fight.Dolls.Concat(Fight.Enemies), character => Assert.True(character.IsVisible));
        Assert.All(Fight.Dolls, doll => Assert.True(doll.GetComponent<CharacterInfoComponent>().IsWidgetEnable.Value));
    }

    [Fact]
    public void ARareEnemyEntersAndDawdles()
    {
        using var stage = new Stagehand(Proving.Escape, Proving.FirstFive, showsOpening: true);
        stage.Plays("dawdles", Skill, () => Fight.Enemies[0].GetComponent<SkillComponent>().Trigger(null, 1, Fight.RandomSeed));
    }

    /// <summary>
    /// Only sets the health. The falls, and the next wave or the result, follow in the frames that
    /// the test films afterwards.
    /// </summary>
    private static void Fell() => Fight.Enemies.ForEach(enemy => enemy.GetComponent<DamageableComponent>().Hp = 0);
}
