/*
 * Checks that a battle entered again from its saves is the battle that was left, and that a
 * snapshot which can't be used gives way to a fresh start. The battles run without a window in
 * QuestGame, whose Restart begins the same set-up anew over the saves that are there. Describe
 * turns a battle into text, so that the state before and after can be compared though the
 * characters are new objects. Damage spoils a saved value; the walks through the whole game use
 * both helpers too.
 */
using System.Text.Json;
using GameEngine.SharedData;
using Vantrel.Battle;
using Vantrel.Battle.Quest;
using Vantrel.Records;

namespace Vantrel.Tests.Battle;

public class ResumeTests
{
    [Theory]
    [InlineData(Proving.SampleFight)]
    [InlineData(Proving.TrainingGround)]
    [InlineData(Proving.Escape)]
    [InlineData(Proving.Spores)]
    [InlineData(Proving.Ghosts)]
    [InlineData(Proving.Guardians)]
    [InlineData(Proving.Shadows)]
    [InlineData(Proving.Change)]
    [InlineData(Proving.UserBoss)]
    [InlineData(Proving.TwinDrakes)]
    [InlineData(Proving.NeedsContinue)]
    public void EveryTurnComesBackAsItBeganAlsoTwiceRunning(int quest)
    {
        using var game = new QuestGame();
        game.Begin(Proving.SetUp(quest));
        while (game.Battle.CurrentStateType != BattleManager.EStateType.BattleClear)
        {
            string before = Describe(game.Battle);
            Assert.Equal(before, Describe(game.Restart()));
            // The second restart comes from a battle that was itself resumed, so resuming must
            // neither use up nor alter what is saved.
            Assert.Equal(before, Describe(game.Restart()));
            game.PlayTurn();
            // A lost battle is revived, because the loop ends with a clear and nothing else.
            if (game.Battle.CurrentStateType == BattleManager.EStateType.BattleFailed)
                game.Continue();
        }
        // One result for each wave: the many restarts must neither add a wave twice nor lose one.
        Assert.Equal(game.Battle.WaveMax, ResultSaveData.GetResultData().WaveResult!.Count);
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void SavedValuesComeBackAsWhatTheyWere()
    {
        // The types must survive, not just the numbers: 2f is written as a plain 2 in ordinary
        // JSON and could come back as something other than a float.
        object?[] values = [7, 2f, 0.5f, true, (CharacterId)12, null];
        JsonSerializerOptions options = new() { Converters = { new ValueListConverter() } };
        Assert.Equal(values, JsonSerializer.Deserialize<object?[]>(JsonSerializer.Serialize(values, options), options));
    }

    [Fact]
    public void AFailedMissionStaysFailedAndACountGoesOn()
    {
        using var game = new QuestGame();
        game.Begin(
            Proving.SetUp(
                Proving.TrainingGround,
                changes: setUp =>
                    setUp.MissionReference = [
                        MissionTests.Open(MissionCode.NotDamage),
                        MissionTests.Open(MissionCode.Dead),
                        MissionTests.Open(MissionCode.CountSkill, 4, 0),
                    ]
            )
        );
        game.PlayTurn();
        game.Restart();
        // After one turn and a restart the damage taken is still held against the team, nobody
        // counts as dead, and the skill count is not yet full. The next turn fills it, so the
        // restart must not close that mission.
        Assert.Equal(
            (false, true, false),
            (game.IsMet(MissionCode.NotDamage), game.IsMet(MissionCode.Dead), game.IsMet(MissionCode.CountSkill))
        );
        game.PlayTurn();
        Assert.True(game.IsMet(MissionCode.CountSkill));
    }

    [Theory]
    [InlineData("another run")]
    [InlineData("changed byte")]
    [InlineData("no bytes")]
    public void ASnapshotThatDoesNotFitStartsTheQuestAfresh(string fault)
    {
        using var game = new QuestGame();
        game.Begin(Proving.SetUp(Proving.SampleFight));
        game.PlayTurn();
        if (fault != "another run")
            Damage(SharedDataKey.QuestDynamicData, fault == "no bytes");
        // For another run the snapshot itself is whole, but it belongs to a set-up with a
        // different seed. The other two faults keep the set-up and spoil the bytes.
        var battle = fault == "another run" ? game.Begin(Proving.SetUp(Proving.SampleFight, seed: 2)) : game.Restart();
        Assert.Equal((false, 1), (battle.IsResumed, battle.Turn));
        // The fresh start must have put a good snapshot in place of the bad one, or this restart
        // would begin afresh again.
        Assert.True(game.Restart().IsResumed);
    }

    internal static void Damage(int key, bool isUnreadable = false)
    {
        // Something must be saved under the key: with the empty fallback the next line has no byte
        // to change and throws.
        byte[] bytes = QuestSaves.Store.Get<byte[]>(key, []);
        // Flips one bit in the middle and keeps the length: of 9 bytes, the one at index 4
        // changes.
        bytes[bytes.Length / 2] ^= 1;
        if (isUnreadable)
            QuestSaves.Store.Set(key, "not base 64!");
        else
            QuestSaves.Store.Set(key, bytes);
        // Written out at once, so that a game that is killed next finds the damage.
        QuestSaves.Store.Flush();
    }

    // From the characters themselves, so that what the snapshot forgets shows.
    internal static string Describe(QuestBattleManager battle) =>
        $"turn {battle.Turn} wave {battle.WaveCount} chests {battle.ChestCount} continues {battle.ContinueCount} "
        + $"gauge {battle.LocalPlayer!.GetComponent<PlayerSkillComponent>().SkillGauge}\n"
        + string.Join("\n", battle.Dolls.Concat(battle.Enemies).OrderBy(character => character._CharacterId.Id).Select(Describe));

    private static string Describe(BattleCharacter character)
    {
        var status = character.GetComponent<QuestStatusComponent>();
        // For the fallen, name and hit points are enough; their other values are not compared.
        if (!QuestBattleManager.IsStanding(character))
            return $"{character.Name} is gone with {character.GetComponent<DamageableComponent>().Hp}";
        // The order counts in most of these lists, but status effects are sorted first, so theirs
        // may differ. A null, such as IsBoss for a doll, becomes an empty text, and a missing
        // enemy component adds nothing.
        object?[] parts =
        [
            character.Name,
            character.GetComponent<DamageableComponent>().Hp,
            character.GetComponent<BurstPointComponent>().BurstPoint,
            status.UsedGutsCount,
            character.GetComponent<DropComponent>().DropId,
            (character as BattleCharacter_Enemy)?.IsBoss,
            .. status.GetAttackCounts().Cast<object>(),
            .. character.GetComponent<SkillComponent>().GetRecastList().Cast<object>(),
            .. character.FindComponent<EnemySkillComponent>()?.GetRateList().Cast<object>() ?? [],
            .. status.GetStatusEffectList().Select(effect => $"{effect.ArtEffectId}:{effect.Quantity}").Order(),
            .. status.LimitedInfoList.Select(info =>
                $"{info.EnableTime}{(info.StatusEffect as StatusEffectBadBase)?.IsPastFirstTurn}"
            ),
            .. (status as StatusComponent_Enemy)?.ActionInfoList.Select(info => $"{info.StatusEffect.SkillId}:{info.CanTrigger}")
                ?? [],
        ];
        return string.Join(" ", parts);
    }
}
