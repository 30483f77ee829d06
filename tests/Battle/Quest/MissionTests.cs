/*
 * Checks when the missions of a quest count as met or failed. With puts missions made by Open into
 * a proving set-up, and most cases then post battle events or ask the mission manager directly
 * instead of playing. A case with missions of unknown kinds is fought to its end, to see what
 * reaches the result.
 */
using Vantrel.Battle;
using Vantrel.Battle.Quest;
using Vantrel.Records;

namespace Vantrel.Tests.Battle;

public class MissionTests
{
    [Theory]
    [InlineData(Proving.TwinDrakes, 2, true)]
    [InlineData(Proving.TwinDrakes, 1, false)]
    [InlineData(Proving.SampleFight, 3, false)]
    public void AFinalBlowFellsAllThatAreLeftOfTheLastWave(int quest, int felled, bool isMet)
    {
        using var game = new QuestGame();
        var battle = game.Begin(
            With(quest, Open(MissionCode.EndBurst), Open(MissionCode.EndHeal), Open(MissionCode.EndAttribute, 5))
        );
        // The deaths are only announced, with a smash as the cause. Both drakes in one go meet the
        // burst mission, one alone leaves an enemy over, and three in the sample fight do not
        // count because its first wave is not its last. The heal mission stays open since no heal
        // struck the blow.
        foreach (var enemy in battle.Enemies.Take(felled))
            BattleEvents.Post(new Event_CharacterDead(battle.Dolls[4], enemy, EBattleTriggerType.Smash));
        Assert.Equal(
            (isMet, false, isMet),
            (game.IsMet(MissionCode.EndBurst), game.IsMet(MissionCode.EndHeal), game.IsMet(MissionCode.EndAttribute))
        );
    }

    /// <summary>
    /// In each row the first number is just met and the second just missed. Most are upper limits,
    /// so five members satisfy 5 but not 4; Hp is a lower one, and full health satisfies 100 but
    /// not 101.
    /// </summary>
    [Theory]
    [InlineData(MissionCode.Action, 1, 0)]
    [InlineData(MissionCode.MemberCharacter, 5, 4)]
    [InlineData(MissionCode.MemberSpecialCharacter, 1005, 1006)]
    [InlineData(MissionCode.Rarity, 30, 29)]
    [InlineData(MissionCode.Hp, 100, 101)]
    public void ALimitCountsItself(MissionCode code, int met, int missed)
    {
        using var game = new QuestGame();
        var battle = game.Begin(With(Proving.OneSlime, Open(code, met), Open(code, missed)));
        Assert.Equal([true, false], battle.MissionManager.ProcessBattleClear().Select(mission => mission.MissionResult));
    }

    [Fact]
    public void OneBlowFailsEveryMissionThatItBreaksOnce()
    {
        using var game = new QuestGame();
        var battle = game.Begin(
            With(Proving.OneSlime, Open(MissionCode.NotDamage), Open(MissionCode.Dead), Open(MissionCode.NotAbnormal))
        );
        List<int> failed = [];
        QuestMissionManager.OnMissionFailureCallback = failed.Add;
        // The first event fells an enemy, which breaks none of the three. The same blow against a
        // doll is then posted twice, and the list must hold NotDamage once.
        BattleEvents.Post(new Event_CharacterDead(battle.Dolls[0], battle.Enemies[0], EBattleTriggerType.Normal));
        for (int i = 0; i < 2; i++)
            BattleEvents.Post(new Event_ApplyDamage(battle.Enemies[0], battle.Dolls[0], EBattleTriggerType.Normal));
        Assert.Equal([(int)MissionCode.NotDamage], failed);
    }

    [Fact]
    public void WhatIsNotUnderstoodIsLoggedAndNeverMetAndWhatWasMetBeforeIsNotReported()
    {
        using var game = new QuestGame();
        var old = Open(MissionCode.Clear);
        old.Status = MissionConst.MISSION_STATE_CLEARED;
        var setUp = With(Proving.OneSlime, Open((MissionCode)21), Open((MissionCode)99), Open(MissionCode.CountSkill, 1), old);
        var outcome = game.Battles.Fight(setUp, 1);
        // The mission that was cleared before is missing from the result. The three others are in
        // it, none of them met, and they account for the three complaints.
        Assert.Equal([21, 99, 13], outcome.Result!.QuestMissionData!.Select(mission => mission.Id));
        Assert.Empty(outcome.MissionsMet);
        Assert.Equal(3, game.Complaints.Count);
    }

    /// <summary>
    /// The numbers 5 and 3 go to the %d places first and to %s afterwards, wherever these stand:
    /// "%s in %d" therefore becomes "3 in 5". A number without a place is dropped.
    /// </summary>
    [Theory]
    [InlineData("%d of %d", "5 of 3")]
    [InlineData("%s in %d", "3 in 5")]
    [InlineData("only %d", "only 5")]
    public void ATextTakesItsParameters(string text, string filled)
    {
        using var game = new QuestGame();
        var mission = Open(MissionCode.Clear);
        mission.Text = text;
        game.Begin(With(Proving.OneSlime, mission));
        Assert.Equal(filled, QuestMissionManager.GenerateMissionText(mission.Id, [5, 3]));
    }

    internal static QuestMissionDataGenerator Open(MissionCode code, params int[] parameters) =>
        new()
        {
            Id = (int)code,
            Param = [.. parameters],
            Status = MissionConst.MISSION_STATE_NOT_CLEAR,
            Text = "",
        };

    private static QuestBattleInitializeData With(int quest, params QuestMissionDataGenerator[] missions) =>
        Proving.SetUp(quest, changes: setUp => setUp.MissionReference = [.. missions]);
}
