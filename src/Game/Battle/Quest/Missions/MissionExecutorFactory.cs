/*
 * Turns a mission's code and parameters into the executor that judges it. A table gives for each
 * known code how many parameters its rule needs and a function that builds the executor; the
 * helpers under the table write the entries for the kinds that recur. Create looks up the code,
 * checks the number of parameters and builds. QuestMissionManager uses it for fresh missions and
 * for saved ones alike, so both must lay out their parameters in the same way.
 */
using Vantrel.Records;
using MissionData = Vantrel.Battle.Quest.BattleSaveData.MissionData;

namespace Vantrel.Battle.Quest;

/// <summary>The rule of each mission.</summary>
public static class MissionExecutorFactory
{
    /// <summary>
    /// An entry serves all missions with its code, so whatever changes during a battle has to live
    /// in the executor and not in the rule.
    /// </summary>
    private static readonly Dictionary<MissionCode, Rule> sRules = new()
    {
        [MissionCode.CountChain] = Counting(heard => heard is EventArgument_UseChain),
        [MissionCode.CountTribute] = Counting(heard => heard is EventArgument_TriggeredTribute),
        [MissionCode.CountBurst] = Counting(heard => heard is EventArgument_TriggeredBurst),
        [MissionCode.CountSkill] = Counting(heard => heard is EventArgument_TriggeredSkill skill && IsOurs(skill.Attacker)),
        [MissionCode.Abnormal] = Counting(heard =>
            heard is EventArgument_StatusAdded hit && IsOurs(hit.Attacker) && !IsOurs(hit.Defender)
        ),

        [MissionCode.CountChainCont] = new(1, mission => new MissionExecutor_ChainLength(mission)),

        [MissionCode.Dead] = Never<EventArgument_CharacterDead>(),
        [MissionCode.NotAbnormal] = Never<EventArgument_StatusAdded>(),
        [MissionCode.NotDamage] = Never<EventArgument_ApplyDamage>(),

        [MissionCode.EndCharacter] = FinalBlow((attacker, id) => attacker._CharacterId == (CharacterId)id),
        [MissionCode.EndAttribute] = FinalBlow((attacker, force) => attacker.ForceType == (EForceType)force),
        [MissionCode.EndBurst] = FinalBlow(EBattleTriggerType.Smash),
        [MissionCode.EndForce] = FinalBlow(EBattleTriggerType.Force),
        [MissionCode.EndImpact] = FinalBlow(EBattleTriggerType.Impact),
        [MissionCode.EndChain] = FinalBlow(EBattleTriggerType.Chain),
        [MissionCode.EndHeal] = FinalBlow(EBattleTriggerType.Heal),

        [MissionCode.Action] = AtClear((battle, turns) => battle.Turn <= turns),
        [MissionCode.MemberCharacter] = AtClear((battle, most) => battle.Dolls.Count <= most),
        [MissionCode.MemberSpecialCharacter] = AtClear(
            (battle, id) => battle.Dolls.Exists(doll => doll.GameObjectPrototypeId == id)
        ),
        [MissionCode.Rarity] = AtClear(
            (battle, most) => battle.Dolls.Cast<BattleCharacter_Doll>().All(doll => doll.Rarity <= most)
        ),
        [MissionCode.Hp] = AtClear(
            (battle, percent) => 100 * Sum(battle, doll => doll.Hp) >= percent * Sum(battle, doll => doll.MaxHp)
        ),
        [MissionCode.NotContinue] = AtClear(battle => battle.ContinueCount == 0),
        [MissionCode.AllMember] = AtClear(battle =>
            battle.Dolls.Count(QuestBattleManager.IsStanding) >= ConstBattleConfig.DollMaxCount
        ),
        [MissionCode.Clear] = AtClear(_ => true),
    };

    /// <summary>A mission that cannot be understood is never met.</summary>
    public static MissionExecutorBase Create(MissionData mission)
    {
        // Surplus parameters are let through, missing ones are not: a counting mission with [5, 0]
        // is built, one with only [5] falls through to the log.
        if (sRules.TryGetValue((MissionCode)mission.MissionCode, out var rule) && mission.DataList.Length >= rule.Parameters)
            return rule.Create(mission);
        GDebug.Log(
            $"The mission {mission.MissionCode} ({string.Join(", ", mission.DataList)}) is not understood and cannot be met.",
            isForceLog: true
        );
        return new MissionExecutor_AtClear(mission, _ => false);
    }

    private static bool IsOurs(BattleCharacter character) => character.TeamId == ETeamId.TeamSelf;

    /// <summary>
    /// Adds up in long, so the Hp rule can multiply instead of dividing and loses nothing to
    /// rounding. Dolls with 30 of 100 and 90 of 100 HP give 100 * 120 &gt;= 60 * 200, so 60 percent
    /// is just met.
    /// </summary>
    private static long Sum(QuestBattleManager battle, Func<DamageableComponent, long> of) =>
        battle.Dolls.Sum(doll => of(doll.GetComponent<DamageableComponent>()));

    /// <summary>
    /// The two parameters are the goal and the count so far. From [3, 0], the third event that fits
    /// raises the count to 3 and meets the mission.
    /// </summary>
    private static Rule Counting(Predicate<EventArgumentBase> counts) =>
        new(2, mission => new MissionExecutor_Counter(mission, counts));

    /// <summary>
    /// Such a mission starts as met and is spoiled by the first event of this type that has one of
    /// the player's side as its defender. The constraint is what gives the executor a Defender to
    /// look at.
    /// </summary>
    private static Rule Never<TEvent>()
        where TEvent : EventArgumentBase_Attack => new(0, mission => new MissionExecutor_Never<TEvent>(mission));

    private static Rule FinalBlow(EBattleTriggerType kind) =>
        new(0, mission => new MissionExecutor_FinalBlow(mission, blow => blow.AttackType == kind));

    /// <summary>
    /// Needs one parameter, which is compared with a trait of the attacker; the overload above
    /// looks only at the kind of blow and needs none.
    /// </summary>
    private static Rule FinalBlow(Func<BattleCharacter, int, bool> fits) =>
        new(1, mission => new MissionExecutor_FinalBlow(mission, blow => fits(blow.Attacker, mission.Parameter)));

    /// <summary>
    /// The condition is first asked in BattleClearCheck, so it sees the battle as it stands at the
    /// end and may be false until then without harm.
    /// </summary>
    private static Rule AtClear(Predicate<QuestBattleManager> holds) =>
        new(0, mission => new MissionExecutor_AtClear(mission, holds));

    private static Rule AtClear(Func<QuestBattleManager, int, bool> holds) =>
        new(1, mission => new MissionExecutor_AtClear(mission, battle => holds(battle, mission.Parameter)));

    /// <summary>
    /// Parameters is the least number that a mission must bring, not the exact one.
    /// </summary>
    private sealed record Rule(int Parameters, Func<MissionData, MissionExecutorBase> Create);
}
