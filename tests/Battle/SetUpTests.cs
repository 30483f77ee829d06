/*
 * Checks how a battle comes into being: from the sample set-up, through a change of wave, from the
 * fixed test battle and from saved data. BattleGame builds a whole battle from set-up data, while
 * TestGame runs a bare game in which a scene or a save produces such data. SceneInitializationData
 * holds the set-up between the two. Show turns characters into text, so one string compares names,
 * places and strengths.
 */
using GameEngine.SharedData;
using Vantrel.Battle;
using Vantrel.Battle.Quest;
using Vantrel.DevTools;
using Vantrel.Records;

namespace Vantrel.Tests.Battle;

public class SetUpTests
{
    [Fact]
    public void TheSampleFightStandsReadyAfterItsSetUp()
    {
        using var battle = new BattleGame();
        Assert.Equal(
            "アカネ 000 2400/380/820, アオイ 001 3200/620/560, ミドリ 002 2500/430/640, コハク 100 2600/450/580, スミレ 101 2200/360/760",
            Show(battle.Dolls)
        );
        Assert.Equal(
            "ミドリの影 000 2400/300/760, アカネの影 001 2400/300/760, アオイの影 002 2600/340/840",
            Show(battle.Enemies)
        );
        Assert.Equal(battle.Dolls, battle.Manager.OwnPlayer.SlaveList);
        // Looks the second enemy up by its number alone and must get the very same object, not an
        // equal one.
        Assert.Same(battle.Enemies[1], battle.Manager.FindBattleCharacter(new CharacterId(1, 0, 1, 0)));
        Assert.All(
            battle.Dolls.Concat(battle.Enemies),
            character => Assert.True(character.GetComponent<CharacterEnableComponent>().IsEnable)
        );
        Assert.True(
            battle.Dolls[0].GetComponent<SkillComponent>().GetSkill(0)
                is { Name: "紅蓮の一閃", IsNeedTarget: true, TargetSide: ETargetSide.Opponent }
        );
    }

    [Fact]
    public void TheNextWaveReplacesTheEnemies()
    {
        using var battle = new BattleGame();
        var old = battle.Enemies[0];
        bool isDestroyed = false;
        old.GetComponent<DamageableComponent>().AddDamage(9999);
        // Hung on after the damage, so it reports the removal by the new wave, not anything the
        // blow itself did.
        old.OnDisposedCallback += _ => isDestroyed = true;
        battle.Manager.WaveCount++;
        // The count has to rise first, because InitializeWave sets up the wave it points to.
        battle.Manager.InitializeWave();
        Assert.True(isDestroyed);
        Assert.Equal(["スミレの幻", "コハクの影", "ミドリの影"], battle.Enemies.Select(enemy => enemy.Name));
        // Five dolls, three new enemies and two more entries make 10. Old enemies left in the list
        // would make it 13.
        Assert.Equal(1 + 5 + 1 + 3, battle.Manager.CharacterList.Count);
        Assert.Same(battle.Enemies[0], battle.Manager.FindBattleCharacter(battle.Enemies[0]._CharacterId));
    }

    /// <summary>Its skills and arts are not in its record, so placeholders have to do.</summary>
    [Fact]
    public void TheFixedTestBattleIsHandedOverUnlessAnotherWaits()
    {
        QuestBattleInitializeData setUp;
        // The first game is closed before the battle is built, so setUp is carried out of the
        // block in a variable.
        using (var game = new TestGame())
        {
            RootScene.Build();
            new SceneObject("test").Add<QuestBattleData>();
            game.Step();
            setUp = Assert.IsType<QuestBattleInitializeData>(SceneInitializationData.Get());
            new SceneObject("second").Add<QuestBattleData>();
            game.Step();
            // A set-up that still waits is kept: the second QuestBattleData must not put its own
            // in its place.
            Assert.Same(setUp, SceneInitializationData.Get());
        }
        using var battle = new BattleGame(setUp);
        Assert.Equal([1, 2, 3, 4, 5], battle.Dolls.Select(doll => doll._CharacterId.SubId));
        Assert.Equal("監獄兵 000 36000/12000/12000", Show(battle.Enemies));
        Assert.Equal("TestSkill", battle.Dolls[2].GetComponent<BurstComponent>().BurstAttackName);
        var lane = setUp.Get_PlayerData(0).Get_DollData(0)._MasterData.Get_DriveLane(0)._DriveLaneList;
        Assert.Equal([(5, 0), (2, 0), (0, 0)], lane.Select(drive => (drive.DriveType, drive.ForceType)));
    }

    [Fact]
    public void AnInterruptedBattleIsFoundAgainInTheSavedData()
    {
        // Both games run on this one platform, which is how the second finds what the first has
        // saved.
        var platform = new Platform();
        using (new TestGame(platform))
        {
            RootScene.Build();
            var saves = ServiceLocator.Require<SharedDataManager>().SaveData;
            // Four bytes of padding stand before the data and the offset says 4, so loading works
            // only when the offset is heeded.
            saves.Set(SharedDataKey.QuestStaticData, (byte[])[0, 0, 0, 0, .. BattleGame.SetUp(BattleGame.Story).GetByteData()]);
            saves.Set(SharedDataKey.QuestStaticDataOffset, 4);
            saves.Flush();
        }
        using (new TestGame(platform))
        {
            RootScene.Build();
            // Nothing is waiting in the new game, so the title found below must come from the
            // save.
            Assert.Null(SceneInitializationData.Get());
            Assert.True(QuestSaves.CheckSetUp());
            SceneInitializationData.LoadSavedQuestStaticDataToMemory();
            Assert.Equal("影との出会い", Assert.IsType<QuestBattleInitializeData>(SceneInitializationData.Get()).Title);
        }
    }

    /// <summary>
    /// Writes name, place, then HP/defence/attack: "アカネ 000 2400/380/820" has 2400 HP, 380 defence
    /// and 820 attack.
    /// </summary>
    private static string Show(IEnumerable<BattleCharacter> characters) =>
        string.Join(
            ", ",
            characters.Select(character =>
            {
                var damageable = character.GetComponent<DamageableComponent>();
                int attack = character.GetComponent<AttackableComponent>().AtkPoint;
                var place = character.GetComponent<FormationComponent>()._FormationId;
                return $"{character.Name} {place} {damageable.Hp}/{damageable.DefPoint}/{attack}";
            })
        );
}
