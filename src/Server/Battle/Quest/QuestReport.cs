using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Battle;

/// <summary>What the game reports of a battle, as far as it agrees with what the server has handed out.</summary>
/// <param name="Fallen">Each of them leaves its chest.</param>
/// <param name="Met">The missions that this battle has met.</param>
internal sealed record QuestReport(Quest Quest, QuestRun Run, List<Foe> Fallen, List<MissionCode> Met)
{
    private const int Alive = 0;
    private const int Dead = 1;
    private const int Escaped = 2;

    public IEnumerable<EChestType> Chests => Fallen.Select(foe => foe.Chest).Where(chest => chest != EChestType.None);

    /// <summary>Refuses a report that is not of this run.</summary>
    public static QuestReport Check(Account account, QuestRun run, Uplink_QuestResultData report)
    {
        Demand(report.StoryId == StoryId.FromMaster(run.QuestId) && report.WaveResultListCount == run.Waves.Length);
        var quest = account.World.QuestOf(run.QuestId);
        var open = quest.Missions.Select(goal => goal.Code).Except(account.Get<QuestProgress>().MissionsOf(quest.Id)).ToList();
        Demand(report.QuestMissionDataList.All(mission => open.Remove((MissionCode)mission.Id)));
        var met = report
            .QuestMissionDataList.Where(mission => mission.Status == MissionConst.MISSION_STATE_CLEARED_NOW)
            .Select(mission => (MissionCode)mission.Id)
            .Where(code => code != MissionCode.NotContinue || run.Continues == 0);
        return new(quest, run, [.. run.Waves.Zip(report.WaveResultList, FallenOf).SelectMany(fallen => fallen)], [.. met]);
    }

    // Each enemy ends exactly once: as itself, or in one of the forms that it has turned into.
    private static IEnumerable<Foe> FallenOf(QuestWave wave, WaveResult reported)
    {
        var fates = Fates(wave.Enemies, reported.StaticEnemyResultList)
            .Concat(Fates(wave.Forms, reported.ExtraEnemyResultList))
            .ToList();
        Demand(fates.GroupBy(fate => fate.Foe.CharacterId).All(forms => forms.Count(fate => fate.Status != Alive) == 1));
        return fates.Where(fate => fate.Status == Dead).Select(fate => fate.Foe);
    }

    private static IEnumerable<(Foe Foe, int Status)> Fates(Foe[] foes, IEnumerable<SingleResultData> reported)
    {
        Demand(
            reported
                .Select(result => (result._CharacterId, result._EnemyId))
                .SequenceEqual(foes.Select(foe => (foe.CharacterId, foe.EnemyId)))
        );
        Demand(reported.All(result => result._Status is Alive or Dead or Escaped));
        return foes.Zip(reported.Select(result => result._Status));
    }

    private static void Demand(bool holds)
    {
        if (!holds)
            throw new Refused("バトルの結果が正しくありません。");
    }
}
