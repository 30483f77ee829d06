/*
 * Puts battles together in the developers' battle viewer, plays them and checks that they match
 * what was entered and leave the player's belongings alone. InViewer opens the viewer for a
 * prepared player, the tests fill in its rows, and Starts enters the battle and waits for the
 * first turn. Only then can SetUp and Hand.Fight be read. The last test leaves the screens out and
 * asks the server directly for each offered choice.
 */
using Vantrel.Battle;
using Vantrel.Battle.Quest;
using Vantrel.DevTools;
using Vantrel.Records;
using Vantrel.Tests.Battle;
using Vantrel.Tests.Server;
using static Vantrel.DevTools.QuestBattleConfig;

namespace Vantrel.Tests.DevTools;

/// <summary>Battles that are put together in the viewer.</summary>
public sealed class BattleViewerWalks
{
    /// <summary>
    /// Read afresh on each use. It needs scene data of a quest battle, so it fails before a battle
    /// has been opened.
    /// </summary>
    private static QuestBattleInitializeData SetUp => SceneInitializationData.Get()!.As<QuestBattleInitializeData>();

    [Fact]
    public void ABattleHasWhatWasEnteredAndChangesNothing()
    {
        using var player = InViewer("veteran");
        string before = player.Server.With(account => account.Belongings());
        player.Enters("DollHpBar1", "77");
        // The first start is refused by the server. The viewer has to stay usable, as the rest of
        // the test goes on in it.
        player.IsRefusedOnce(Calls.RequestViewerBattle);
        player.Tap("BattleStart");
        player.ReadsTheRefusal(Player.Refusal);

        player.Tap("DollModel1");
        // The list is opened and left again without a choice, so the first doll must still be
        // 1001.
        player.Picture("list");
        player.Escape();
        player.Chooses("BackgroundDropdown", "Fie_1003");
        player.Chooses("CameraDropDown", "1 Crescent");
        // The first doll and the first enemy are on from the beginning. Doll row 2 stays off, so
        // rows 1, 3, 4 and 5 become the dolls 0 to 3 of the battle. Range(2, 5) covers the enemy
        // rows 2 to 6.
        foreach (
            string row in (string[])
                [
                    "DollNeedFlag3",
                    "DollNeedFlag4",
                    "DollNeedFlag5",
                    .. Enumerable.Range(2, 5).Select(row => $"EnemyNeedFlag{row}"),
                ]
        )
            player.Tap(row);
        player.Chooses("DollModel3", "1020");
        // Negative numbers stand for the default: -1 replaces the 77 entered before, and the -20
        // for the defence of row 5 has the same effect.
        player.Enters("DollHpBar1", "-1");
        player.Enters("DollHpBar3", "1");
        player.Enters("DollAttackBar4", "2345");
        player.Enters("DollDefenceBar5", "-20");
        player.Enters("EnemyHpBar6", "4321");
        // Text that is no number must not keep the battle from starting.
        player.Enters("EnemyDefenceBar1", "x");
        player.Chooses("HairDropdown", "10003");
        player.Chooses("AccessoryDropdown", "50002");
        player.Picture("viewer");
        Starts(player);
        player.Picture("battle");

        Assert.Equal(
            [
                (DefaultDollHp, DefaultDollAttack, DefaultDollDefence),
                (1, DefaultDollAttack, DefaultDollDefence),
                (DefaultDollHp, 2345, DefaultDollDefence),
                (DefaultDollHp, DefaultDollAttack, DefaultDollDefence),
            ],
            SetUp
                .Get_PlayerData(0)
                ._DollDataList.Select(doll =>
                    (
                        doll.StaticDamageableComponentData.MaxHp,
                        doll.StaticAttackableComponentData.AtkPoint,
                        doll.StaticDamageableComponentData.DefPoint
                    )
                )
        );
        Assert.Equal([1001, 1020, 1004, 1005], SetUp.Get_PlayerData(0)._DollDataList.Select(doll => doll.DollId));
        Assert.Equal(
            [.. Enumerable.Repeat(DefaultEnemyHp, 5), 4321],
            Hand.Fight.Enemies.Select(enemy => enemy.GetComponent<DamageableComponent>().Hp)
        );
        // Index 1 is row 3 of the viewer, the doll that was given a single hit point.
        Assert.Equal(1, Hand.Fight.Dolls[1].GetComponent<DamageableComponent>().Hp);
        Assert.Equal((1, 10003), (Hand.Fight.EnemyPositionPattern, SetUp.Get_PlayerData(0).AvatarPartsId_Hair));
        Assert.NotNull(App.Scenes.Get("Fie_1003"));
        Assert.Equal(
            ViewerOffers.CameraPatterns.Length,
            VantrelSceneManager.CurrentScene!.Get<QuestSpawnPointList>()!._EnemySpawnPoint.Count
        );

        player.WinsTheBattle();
        player.Sees("ドロップアイテム", within: 600);
        // The text expected next is the mission of winning within ten turns, so the battle has to
        // end by turn 10.
        Assert.InRange(Hand.Fight.Turn, 2, 10);
        player.Sees("10ターン以内にクリアする");
        player.Picture("result");
        player.LeavesTheResult("MenuQuest");
        player.SeesNo("mcRereaceInfo");
        player.Picture("afterwards");
        // Neither the victory nor the result screen may have changed what the player owns.
        Assert.Equal(before, player.Server.With(account => account.Belongings()));
    }

    [Fact]
    public void EveryTypeOfDollAndEnemyFights()
    {
        using var player = InViewer("new");
        // Index comes before Skip, so the numbers still fit the rows: entry 1 goes to row 2. Row 1
        // needs no tap because it is already on with the first type.
        foreach (var (index, type) in ViewerOffers.DollTypeArray.Index().Skip(1))
        {
            player.Tap($"DollNeedFlag{index + 1}");
            player.Chooses($"DollType{index + 1}", type);
        }
        foreach (var (index, type) in ViewerOffers.EnemyTypeArray.Index().Skip(1))
        {
            player.Tap($"EnemyNeedFlag{index + 1}");
            player.Chooses($"EnemyType{index + 1}", type);
        }
        player.Chooses("EnemyModel1", "2101");
        // A new player has no button for auto play, so he has nothing to tap for longer than any dead end lasts.
        player.Enters("EnemyHpBar1", "60000");
        Starts(player);
        player.Picture("battle");
        // The types appear in the order of the rows, which shows that no row was lost or swapped.
        Assert.Equal([0, 1, 2, 3], Hand.Fight.Dolls.Select(doll => (int)doll._CharacterId.CharacterType));
        Assert.Equal([0, 1, 2, 3, 4], Hand.Fight.Enemies.Select(enemy => (int)enemy._CharacterId.CharacterType));
        var begin = player.Played;
        player.WinsTheBattle();
        player.WaitsUntil(() => Hand.IsOver, within: 600);
        // The lower bound makes sure that the many hit points really led to a long battle.
        Assert.InRange((player.Played - begin).TotalSeconds, 70, 600);
        player.LeavesTheResult("MenuQuest");
    }

    [Fact]
    public void ABattleThatIsResumedByAPlainStartStillPaysNothing()
    {
        using var player = InViewer("ready");
        Starts(player);
        player.RestartsWithoutDev();
        // Taken after the restart, so it is compared with what the resumed battle alone brings.
        string before = player.Server.With(account => account.Belongings());
        player.Tap("再開する");
        player.WinsTheBattle();
        player.LeavesTheResult("MenuQuest");
        // The final data was really requested from the server, so the unchanged belongings do not
        // come from a call that was left out.
        Assert.Contains(Calls.GetFinalizeData.Path, player.Calls);
        Assert.Equal(before, player.Server.With(account => account.Belongings()));
    }

    [Fact]
    public void TheServerKnowsAllThatIsOfferedAndEveryEnemyCanBeAUser()
    {
        using var player = InViewer("ready");
        // Each Prepend puts its list in front, so the order is dolls, enemies and then the five
        // kinds of avatar parts. The indices into picked below depend on it.
        List<int>[] offers =
        [
            .. Enumerable
                .Range(1, 5)
                .Select(ViewerOffers.AvatarPartList)
                .Prepend(ViewerOffers.EnemyIdList)
                .Prepend(ViewerOffers.DollModelList)
                .Select(ids => ids.ConvertAll(int.Parse)),
        ];
        var fields = ViewerOffers.FieldList.ConvertAll(name => int.Parse(name["Fie_".Length..]));
        var visitor = Waits(player.Server.Join);
        // Runs as often as the longest list has entries, and shorter lists start again: with three
        // entries, turn 4 takes index 1. In this way each offered id is asked for at least once.
        // An empty list would divide by zero.
        for (int turn = 0; turn < offers.Max(ids => ids.Count); turn++)
        {
            int[] picked = [.. offers.Select(ids => ids[turn % ids.Count])];
            var asked = new BattleViewerRequestDataGenerator
            {
                Field = fields[turn % fields.Count],
                DollId = [picked[0]],
                EnemyId = [picked[1], 2001],
                AvatarId = [.. picked[2..]],
            };
            var answer = Waits(() => visitor.Call(Calls.RequestViewerBattle, asked));
            Assert.Equal(2, answer.Get_PlayerData(0).Get_DollData(0).StaticSkillComponentData._SkillParameterListCount);

            // Only the first enemy is described here, with type 3, so it becomes a user. The
            // second keeps what the server sent, which its hit points confirm further down.
            var wave = new ViewerBattle(0, [], [new(picked[1], 5, 5, 5, Type: 3)]).InitializeBattleData(answer).Get_WaveData(0);
            var user = wave.Get_StaticEnemyData(0);
            var untouched = wave.Get_StaticEnemyData(1);
            // Read from the answer after the conversion, so the answer itself must still hold the
            // voice of a normal enemy.
            int voice = answer.Get_WaveData(0).Get_StaticEnemyData(0).VoiceComponent.As<NormalEnemyVoiceComponent>().VoiceId;
            Assert.Equal(voice, user.VoiceComponent.As<VantrelUserEnemyVoiceComponent>().MainVoiceId);
            Assert.True(
                user.VoiceComponent.As<VantrelUserEnemyVoiceComponent>().SubVoiceId == voice
                    || answer.Get_WaveData(0).Get_StaticEnemyData(0).Type == 3
            );
            // The further forms of an enemy have to take over its new character id, or they would
            // not match it.
            Assert.All(wave.ExtraEnemyDataList, form => Assert.Equal(user._CharacterId, form._CharacterId));
            Assert.Equal(
                SampleWorld.Tables.All<Vantrel.Server.Worlds.Enemy>().First(enemy => enemy.Model == 2001).Hp,
                untouched.StaticDamageableComponentData.MaxHp
            );
        }
    }

    /// <summary>An await would go on on another thread than the game's.</summary>
    private static T Waits<T>(Func<Task<T>> work) => Task.Run(work).Result;

    private static Player InViewer(string beginning)
    {
        var player = Player.InDevMenu(beginning);
        player.Opens("QuestViewer", DeveloperScenes.BattleViewer);
        return player;
    }

    /// <summary>
    /// Returns when the player can act, so the battle's data and characters can be read right after
    /// it.
    /// </summary>
    private static void Starts(Player player)
    {
        player.Opens("BattleStart", QuestBattleSceneManager.SceneName);
        player.AwaitTurn();
    }
}
