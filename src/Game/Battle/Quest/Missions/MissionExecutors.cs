using Vantrel.Records;
using MissionData = Vantrel.Battle.Quest.BattleSaveData.MissionData;

namespace Vantrel.Battle.Quest;

/// <summary>Follows one mission through a battle.</summary>
public abstract class MissionExecutorBase(MissionData mission)
{
    public int MissionId { get; } = mission.MissionCode;

    /// <summary>The parameters; a counter keeps its count among them.</summary>
    protected int[] DataList { get; } = [.. mission.DataList.OfType<int>()];

    /// <summary>
    /// Whether the mission would be met by what has happened so far; false for those that only the end decides.
    /// </summary>
    protected bool Holds { get; set; }

    public virtual bool BattleClearCheck() => Holds;

    /// <summary>
    /// What the server writes of how the mission stands, for those that a single moment can spoil; else nothing.
    /// </summary>
    public string GenerateStatus() =>
        (MissionCode)MissionId
            is MissionCode.Dead
                or MissionCode.NotAbnormal
                or MissionCode.NotDamage
                or MissionCode.Action
                or MissionCode.NotContinue
            ? QuestBattleManager.Instance.GetMissionMasterData(MissionId)?.Status ?? ""
            : "";

    public virtual void Hear(EventArgumentBase heard) { }

    public MissionData GenerateSaveData() =>
        new()
        {
            MissionCode = MissionId,
            DataList = [.. DataList.Cast<object>()],
            MissionResult = Holds,
        };

    public virtual void DynamicInitialize(MissionData saved) => Holds = saved.MissionResult;
}

/// <summary>Something has to happen so many times.</summary>
public sealed class MissionExecutor_Counter(MissionData mission, Predicate<EventArgumentBase> counts)
    : MissionExecutorBase(mission)
{
    public override void Hear(EventArgumentBase heard)
    {
        if (!Holds && counts(heard))
            Holds = ++DataList[1] >= DataList[0];
    }
}

/// <summary>The chain has to grow so long once.</summary>
public sealed class MissionExecutor_ChainLength(MissionData mission) : MissionExecutorBase(mission)
{
    public override void Hear(EventArgumentBase heard) =>
        Holds |= heard is EventArgument_ChainCountChanged chain && chain.ChainCount >= DataList[0];
}

/// <summary>Something must never happen to a doll.</summary>
public sealed class MissionExecutor_Never<TEvent> : MissionExecutorBase
    where TEvent : EventArgumentBase_Attack
{
    public MissionExecutor_Never(MissionData mission)
        : base(mission) => Holds = true;

    public override void Hear(EventArgumentBase heard)
    {
        if (!Holds || heard is not TEvent happened || happened.Defender.TeamId != ETeamId.TeamSelf)
            return;
        Holds = false;
        QuestMissionManager.OnMissionFailureCallback?.Invoke(MissionId);
    }
}

/// <summary>The last enemy of the last wave has to fall to a certain blow.</summary>
public sealed class MissionExecutor_FinalBlow(MissionData mission, Predicate<EventArgument_CharacterDead> fits)
    : MissionExecutorBase(mission)
{
    // Deaths are announced before they are shown, so those who fall to one action still have their HP.
    private readonly HashSet<BattleCharacter> mAnnounced = [];

    public override void Hear(EventArgumentBase heard)
    {
        if (heard is EventArgument_CharacterRevived revived)
            mAnnounced.Remove(revived.Defender);
        if (heard is not EventArgument_CharacterDead blow || blow.Defender.TeamId == ETeamId.TeamSelf)
            return;
        mAnnounced.Add(blow.Defender);
        var battle = QuestBattleManager.Instance;
        Holds |= battle.IsLastWave && battle.Enemies.TrueForAll(HasFallen) && fits(blow);
    }

    // A resumed battle has its last blow still before it.
    public override void DynamicInitialize(MissionData saved) { }

    private bool HasFallen(BattleCharacter enemy) =>
        mAnnounced.Contains(enemy) || enemy.GetComponent<DamageableComponent>().IsDead;
}

/// <summary>Something has to hold when the battle is won.</summary>
public sealed class MissionExecutor_AtClear(MissionData mission, Predicate<QuestBattleManager> holds)
    : MissionExecutorBase(mission)
{
    public override bool BattleClearCheck() => holds(QuestBattleManager.Instance);
}
