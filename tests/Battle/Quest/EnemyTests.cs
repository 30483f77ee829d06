/*
 * Checks how enemies choose, time and aim their actions by playing turns in which the dolls pass,
 * then counting named skills and actors in the game's log. Set-ups come from Proving and are
 * altered through its changes callback before the battle exists, often cut down to the last wave
 * by LastWaveOnly. Some cases call Restart between turns to see what survives a resume. The target
 * cases need no turn: they build the target component directly on a scripted random source.
 */
using Vantrel.Battle;
using Vantrel.Battle.Quest;
using Vantrel.Records;

namespace Vantrel.Tests.Battle;

public class EnemyTests
{
    /// <summary>Dolls that stand many turns without doing anything.</summary>
    private const int Sturdy = 40;

    /// <summary>
    /// The dolls pass, so the logged actions are the enemies' own. One slime acts once, while the
    /// other two quests reach the limit of three for the phase.
    /// </summary>
    [Theory]
    [InlineData(Proving.OneSlime, 1)]
    [InlineData(Proving.NeedsContinue, 3)]
    [InlineData(Proving.TrainingGround, 3)]
    public void APhaseHasThreeActionsAndAnEnemyItsOwnLimit(int quest, int actions)
    {
        using var game = new QuestGame();
        game.Begin(Proving.SetUp(quest, level: Sturdy));
        game.PlayTurn(passes: true);
        Assert.Equal(actions, Actors(game).Count);
    }

    [Fact]
    public void TheBossIsAlwaysAmongThoseWhoActAndComesLast()
    {
        using var game = new QuestGame();
        var setUp = Proving.SetUp(Proving.Shadows, level: Sturdy, changes: LastWaveOnly);
        // The same game is begun again for ten seeds. Only the last entry of the log is looked at,
        // so it does not matter whether lines of earlier seeds are still there.
        for (int seed = 1; seed <= 10; seed++)
        {
            game.Begin(setUp, seed);
            game.PlayTurn(passes: true);
            Assert.Equal("スミレの影#0", Actors(game)[^1]);
        }
    }

    [Fact]
    public void ARevengeIsArmedAtItsRateDisarmedByHealingAndTakenOnce()
    {
        using var game = new QuestGame();
        var hp = game.Begin(Proving.SetUp(Proving.SampleFight, level: Sturdy, changes: LastWaveOnly))
            .Enemies[0]
            .GetComponent<DamageableComponent>();
        // Half of the HP arms the revenge and one point of healing takes it above half again, so
        // the first turn must show none. With 100 HP this is 50, then 51; the loop then goes down
        // to 50, 49, 48 and 47, and only one of those four turns may bring the skill.
        hp.Hp = hp.MaxHp / 2;
        hp.Hp++;
        game.PlayTurn(passes: true);
        Assert.Equal(0, game.Uses("逆鱗"));
        for (int turn = 0; turn < 4; turn++)
        {
            hp.Hp--;
            game.PlayTurn(passes: true);
        }
        Assert.Equal(1, game.Uses("逆鱗"));
    }

    [Fact]
    public void ATurnActionComesEverySoManyPhasesAlsoAcrossAResume()
    {
        using var game = new QuestGame();
        game.Begin(Proving.SetUp(Proving.Guardians, level: Sturdy, changes: LastWaveOnly));
        List<int> uses = [];
        // The battle is resumed before each turn, so the rhythm has to come from what the resume
        // carries over. The count falls back from 1 to 0, so an entry stands for its own turn: the
        // skill comes in turns 2 and 4.
        for (int turn = 0; turn < 5; turn++)
        {
            game.Restart();
            game.PlayTurn(passes: true);
            uses.Add(game.Uses("地響き"));
        }
        Assert.Equal([0, 1, 0, 1, 0], uses);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 1)]
    [InlineData(2, 0)]
    public void OnlyAHitOfAStrongerForceIsMirroredAndOnce(int doll, int answers)
    {
        using var game = new QuestGame();
        var battle = game.Begin(Proving.SetUp(Proving.Guardians, level: Sturdy));
        // The blow is posted as an event, attacker first, so no doll needs a turn for it. Two
        // turns follow because a second answer would show only in the later one.
        BattleEvents.Post(new Event_ApplyDamage(battle.Dolls[doll], battle.Enemies[1], EBattleTriggerType.Normal));
        game.PlayTurn(passes: true);
        game.PlayTurn(passes: true);
        Assert.Equal(answers, game.Uses("仕返し"));
    }

    [Fact]
    public void WhatIsPreparedComesInTheNextPhaseAndEmptySlotsShiftNoRate()
    {
        using var game = new QuestGame();
        var battle = game.Begin(
            Proving.SetUp(
                Proving.SampleFight,
                level: Sturdy,
                changes: setUp =>
                {
                    // The cut must come first: index 0 below then means the last wave. The other
                    // way round, the new skill list could be thrown away with the waves before it.
                    LastWaveOnly(setUp);
                    setUp._WaveData![0]._StaticEnemyData![0]._EnemyMaster!._SkillList =
                    [
                        new() { TriggerTurn = 1 },
                        new() { Id = 221 },
                        new(),
                        new()
                        {
                            Id = 220,
                            TriggerStart = 1,
                            TriggerTurn = 0.01f,
                        },
                    ];
                }
            )
        );
        game.PlayTurn(passes: true);
        Assert.Equal((1, 0), (game.Uses("息を吸いこむ"), game.Uses("灼熱の息")));
        // The two slots without an Id are dropped together with their rates, even the one whose
        // TriggerTurn is 1. What remains is 0 for Id 221 and 0.01 for Id 220, in list order; a
        // shifted list would give 221 the rate 1.
        Assert.Equal([0, 0.01f], battle.Enemies[0].GetComponent<EnemySkillComponent>().GetRateList());
        // Resuming here shows that the preparation outlives a restart: the breath still comes,
        // once in the two turns that follow.
        game.Restart();
        game.PlayTurn(passes: true);
        game.PlayTurn(passes: true);
        Assert.Equal(1, game.Uses("灼熱の息"));
    }

    [Fact]
    public void AChangedFormKeepsHpAndPlaceAndIsReportedInItsOwnName()
    {
        using var game = new QuestGame();
        var battle = game.Begin(Proving.SetUp(Proving.Change, level: Sturdy, changes: LastWaveOnly));
        var old = battle.Enemies[0];
        // A round number far from a fresh enemy's state, so that finding it on the new form proves
        // that the HP were handed over and not filled up.
        old.GetComponent<DamageableComponent>().Hp = 1000;
        game.PlayTurn(passes: true);
        game.PlayTurn(passes: true);
        var form = (BattleCharacter_Enemy)battle.Enemies.Single();
        Assert.Equal(
            ("冥竜ノクス", old._CharacterId, 1000),
            (form.Name, form._CharacterId, form.GetComponent<DamageableComponent>().Hp)
        );
        Assert.Equal((true, 104, 1), (form.IsBoss, form.GetComponent<DropComponent>().DropId, game.Uses("真の姿")));
        // Here the dolls do not pass, and their blows finish the form, so that the wave has a
        // result to report.
        game.PlayTurn();
        var wave = ResultSaveData.GetResultData().WaveResult!.Single();
        // The replaced enemy stays in the report with status 0, and the form that took its place
        // comes from the extra enemies with status 1. One beaten enemy leaves one chest.
        Assert.Equal(
            [(27, 0), (30, 1)],
            wave.StaticEnemyResult!.Concat(wave.ExtraEnemyResult!).Select(enemy => (enemy._EnemyId, enemy._Status))
        );
        Assert.Equal(1, battle.ChestCount);
    }

    [Fact]
    public void AChangeIntoNobodyChangesNothing()
    {
        using var game = new QuestGame();
        var battle = game.Begin(
            Proving.SetUp(Proving.Change, level: Sturdy, changes: setUp => setUp._WaveData![0].ExtraEnemyData = [])
        );
        game.PlayTurn(passes: true);
        // The tuple is evaluated from left to right, so the turn is read before Restart resumes
        // the battle. The turn has gone on to 2 although there was no extra enemy to change into.
        Assert.Equal((2, "ふしぎなプルン"), (battle.Turn, game.Restart().Enemies[0].Name));
    }

    [Fact]
    public void WhoHasFledActsNoMoreAndEndsTheWaveWithoutAChest()
    {
        using var game = new QuestGame();
        var battle = game.Begin(
            Proving.SetUp(
                Proving.Escape,
                level: Sturdy,
                changes: setUp =>
                {
                    setUp._WaveData![0]._StaticEnemyData = [setUp._WaveData[0]._StaticEnemyData![0]];
                    // With three actions open to it, the enemy would show up more than once in the
                    // second turn if fleeing did not end its phase.
                    setUp._WaveData[0]._StaticEnemyData![0]._EnemyMaster!.AttackCount = 3;
                }
            )
        );
        game.PlayTurn(passes: true);
        // Drops the lines of the first turn, so that Actors sees the turn of the flight alone.
        game.Log.Clear();
        game.PlayTurn(passes: true);
        Assert.Equal(["キンプルン#0"], Actors(game));
        Assert.Equal((1, 0, true), (battle.WaveCount, battle.ChestCount, battle.CanAcceptInput));
    }

    /// <summary>
    /// Several rows sit at the edge of a choice: for Ai1, 0.66 still gives doll 2 and 0.67 gives
    /// doll 3. For Ai3, 0.69 settles on doll 4 with one draw, while 0.7 goes past that choice and
    /// needs a second draw, which at 0 gives the first doll standing. Doll 0 has no HP and is never
    /// the answer.
    /// </summary>
    [Theory]
    [InlineData(EnemyTargetAiType.Ai0, new[] { 0.3f }, 2)]
    [InlineData(EnemyTargetAiType.Ai1, new[] { 0.66f }, 2)]
    [InlineData(EnemyTargetAiType.Ai1, new[] { 0.67f }, 3)]
    [InlineData(EnemyTargetAiType.Ai2, new[] { 0.34f }, 3)]
    [InlineData(EnemyTargetAiType.Ai3, new[] { 0.69f }, 4)]
    [InlineData(EnemyTargetAiType.Ai3, new[] { 0.7f, 0 }, 1)]
    [InlineData(EnemyTargetAiType.Ai6, new[] { 0, 0.5f }, 3)]
    public void ATargetIsDrawnAmongThoseWhoStand(EnemyTargetAiType type, float[] draws, int doll)
    {
        using var battle = new BattleGame();
        battle.Dolls[0].GetComponent<DamageableComponent>().Hp = 0;
        battle.Manager.RulesRandom = new ScriptedRng(draws);
        Assert.Same(battle.Dolls[doll], new TargetComponent_Enemy(battle.Enemies[0], type).Target);
    }

    [Fact]
    public void HitsStunALargeEnemyWhichThenUsesNoSkillForAPhase()
    {
        using var game = new QuestGame();
        var enemy = game.Begin(
            Proving.SetUp(Proving.OneSlime, changes: setUp => setUp._WaveData![0]._StaticEnemyData![0].Size = 3)
        ).Enemies[0];
        var stun = enemy.GetComponent<StunnableComponent>();
        List<bool> seen = [];
        stun.OnStunStatusChangedCallback += changed => seen.Add(changed.IsStun);
        // A rate of 1 means that the skill would come if nothing held the enemy back, so its
        // absence below is due to the stun.
        enemy.GetComponent<EnemySkillComponent>().ApplyRateList([1]);
        game.PlayTurn();
        Assert.Equal((0, 3), (game.Uses("体当たり"), stun.StunPoint));
        // The stun both begins and ends within one turn, and by then the points are back at 3.
        Assert.Equal([true, false], seen);

        stun.SubStunPoint(2);
        game.Restart();
        // The enemy has to be fetched again after the resume, and its rate set again, since the
        // old reference belongs to the battle before it. The two points taken away are not carried
        // over: 3 is expected, not 1.
        enemy = game.Battle.Enemies[0];
        Assert.Equal(3, enemy.GetComponent<StunnableComponent>().StunPoint);
        enemy.GetComponent<EnemySkillComponent>().ApplyRateList([1]);
        game.PlayTurn(passes: true);
        Assert.NotEqual(0, game.Uses("体当たり"));
    }

    private static void LastWaveOnly(QuestBattleInitializeDataGenerator setUp) => setUp._WaveData = [setUp._WaveData![^1]];

    /// <summary>
    /// Lists who acted, in order and with repeats, one entry for a logged skill or attack. It does
    /// not tell dolls from enemies, so callers that mean enemies must let the dolls pass.
    /// </summary>
    private static List<string> Actors(QuestGame game) =>
        [
            .. game
                .Log.Select(line => line.Trim().Split(' '))
                .Where(words => words is [_, "uses" or "attacks", ..])
                .Select(words => words[0]),
        ];
}
