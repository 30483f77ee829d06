/*
 * Drives a quest battle through its picks and checks what the lane, the log and the camera show. A
 * QuestGame is made afresh for most cases, Begin puts a set-up from Proving on the field, and
 * picks go through game.Drives. Where the offer matters, ForceSetDrive and ForceSetLane fix it
 * first, so the expected values depend on no draw. Turns are then played, or time run, and the
 * outcome is read from the lane or from log lines before "enemies".
 */
using GameEngine.SharedData;
using Vantrel.Battle;
using Vantrel.Battle.Quest;
using Vantrel.Records;
using static Vantrel.Records.EDriveType;

namespace Vantrel.Tests.Battle;

public class DriveTests
{
    // The first lane's second drive is for blue dolls only, such as the second on offer; drives from 4 on are smashes.
    [Theory]
    [InlineData(Force, new[] { 0, 1 }, new[] { Force, Guard, Heal }, true)]
    [InlineData(Force, new[] { 1, 0 }, new[] { Force, Normal, Heal }, true)]
    [InlineData(Force, new[] { 4 }, new[] { Smash, Guard, Heal }, true)]
    [InlineData(Tribute, new[] { 0 }, new[] { Tribute, Tribute, Tribute }, false)]
    [InlineData(Tribute, new[] { 1, 0 }, new[] { Normal, Normal, Normal }, true)]
    [InlineData(Tribute, new[] { 5, 1 }, new[] { Smash, Normal, Normal }, true)]
    public void ThePicksDecideWhatTheLaneGives(EDriveType first, int[] picks, EDriveType[] given, bool canUseSmash)
    {
        using var game = new QuestGame();
        game.Begin(Proving.SetUp(Proving.TrainingGround));
        // The offer must be fixed before the picks, because a pick is an index into it: after
        // this, drive 1 belongs to the second doll.
        game.Drives.ForceSetDrive([0, 1, 2, 3]);
        game.Drives.ForceSetLane([
            new(first, EForceType.All),
            new(Guard, game.Battle.Dolls[1].ForceType),
            new(Heal, EForceType.All),
        ]);
        // The order of the picks sets the places: with 1 then 0 under Force, the second doll takes
        // Force and the first lands on the Guard place, which its force does not fit, so that
        // place turns Normal. A place without a pick still shows its own type, as Heal does.
        foreach (int pick in picks)
            game.Drives.SelectCharacter(pick);
        Assert.Equal(given, game.Drives.LogicDriveLane.Select(drive => drive.DriveType));
        Assert.Equal(canUseSmash, game.Drives.CanUseSmash);
    }

    [Fact]
    public void ThreeDriveTypesHaveANumberAndNoPicture()
    {
        Assert.Equal(0x123, DriveEffectCutinId.CreateId(Force, Chain, Heal));
        Assert.Equal(DriveEffectCutinId.None, new(Force, Chain, Heal));
    }

    [Fact]
    public void ADroppedPlaceIsFilledAgainAndTheFullChainGoesForOneTargetAndEndsTheTurn()
    {
        using var game = new QuestGame();
        var battle = game.Begin(Proving.SetUp(Proving.TrainingGround));
        var drives = game.Drives;
        drives.ForceSetDrive([0, 1, 2, 3]);
        drives.SelectCharacter(0);
        drives.SelectCharacter(1);
        // Frees the first place only, so the next pick, drive 3, goes there and not behind the
        // second doll. That is why コハク#4 opens the chain below and also strikes the fourth blow.
        drives.UnselectCharacter(0);
        QuestBattleManager.Commands.SetTarget(battle.Enemies[3]);
        drives.SelectCharacter(3);
        QuestBattleManager.Commands.SetTarget(battle.Enemies[4]);
        drives.SelectCharacter(2);
        game.Battles.RunUntil(() => battle.Turn == 2);
        // A blow is kept as the attacker and the last character of its target. The expected target
        // is 3 throughout, although the aim moved to enemy 4 before the last pick.
        Assert.Equal(
            ["コハク#4 3", "アオイ#2 3", "ミドリ#3 3", "コハク#4 3"],
            game.Log.TakeWhile(line => line != "enemies")
                .Select(line => line.Trim().Split(' '))
                .Where(words => words is [_, "attacks", ..])
                .Select(words => $"{words[0]} {words[2][^1]}")
        );
    }

    [Fact]
    public void AutoPlayDropsThePicksAndTriesThreeSkillsBeforeItsChain()
    {
        using var game = new QuestGame();
        game.Begin(Proving.SetUp(Proving.TrainingGround));
        // This pick would give コハク the first place; the order below, skills before attacks, holds
        // only if automatic play throws it away.
        game.Drives.SelectCharacter(3);
        game.PlayTurn();
        var own = game
            .Log.TakeWhile(line => line != "enemies")
            .Select(line => line.Trim().Split(' '))
            .Where(words => words is [_, "uses" or "attacks", ..]);
        Assert.Equal(["uses", "uses", "uses", "attacks", "attacks", "attacks"], own.Take(6).Select(words => words[1]));
    }

    [Theory]
    [InlineData(Proving.OneSlime, EQuestCameraState.Idle)]
    [InlineData(Proving.Ghosts, EQuestCameraState.LookAt)]
    public void TheCameraRestsWhileThePlayerThinksButNotInside(int quest, EQuestCameraState state)
    {
        using var game = new QuestGame();
        ServiceLocator
            .Require<SharedDataManager>()
            .RuntimeData.Set(SharedDataKey.TutorialProgress, (int)ETutorialProgress.Finished);
        var camera = game.Begin(Proving.SetUp(quest)).QuestCamera;
        // The two looks at the state, 9 and 11 after the start, lie on either side of the moment
        // at which the camera goes to rest.
        float began = App.Clock.Time;
        game.Battles.RunUntil(() => App.Clock.Time > began + 9);
        Assert.Equal(EQuestCameraState.LookAt, camera.GetCurrentStateType());
        game.Battles.RunUntil(() => App.Clock.Time > began + 11);
        Assert.Equal(state, camera.GetCurrentStateType());
    }

    [Fact]
    public void ADollThatFallsOrSleepsIsNotOffered()
    {
        using var game = new QuestGame();
        var battle = game.Begin(Proving.SetUp(Proving.TrainingGround, [1001, 1002, 1003]));
        battle
            .Dolls[0]
            .GetComponent<StatusComponent>()
            .AddStatusEffect(battle.Enemies[0], StatusBadCreator.Create(EStatusBadType.Sleep, 0)!);
        battle.Dolls[1].GetComponent<DamageableComponent>().Hp = 0;
        var third = battle.Dolls[2]._CharacterId;
        // The first doll sleeps and the second has no HP, so the third fills three places alone
        // and the fourth stays empty.
        Assert.Equal(
            [third, third, third, CharacterId.None],
            game.Drives.ViewerDrives.Take(4).Select(drive => drive._CharacterId)
        );
    }
}
