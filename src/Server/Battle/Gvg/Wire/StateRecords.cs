/*
 * Turns the present state of a guild battle into records for one reader. First and Update are put
 * together from the same parts: Basic, which is the same for all readers, Own, which holds the
 * reader's hand, points and waiting times, and Sequence, which describes the phase. SequenceOf
 * gives the phase as a number beside that record, so both have to choose alike. Nothing is
 * remembered between calls; each record is worked out anew from the battle.
 */
using Vantrel.Records;

namespace Vantrel.Server.Battle.Gvg;

/// <summary>
/// Writes how a battle stands. Every update is whole, because the game drops messages during duels and cut scenes.
/// </summary>
internal static class StateRecords
{
    /// <summary>
    /// Holds the same parts as Update, but as single records where Update wraps the reader's data
    /// and the sequence in lists of one, and without a time.
    /// </summary>
    public static Downlink_Battle_DynamicInitializationDataGenerator First(GuildBattle battle, Member reader) =>
        new()
        {
            BasicData = Basic(battle),
            _DynamicLocalPlayerData = Own(battle, reader),
            _NetworkSequenceData = Sequence(battle),
            NetworkSequence = (int)SequenceOf(battle),
        };

    /// <summary>
    /// The time is handed in and not read from the battle, so that Watcher can pass one that rises
    /// with each record it sends.
    /// </summary>
    public static Downlink_Battle_DynamicDataGenerator Update(GuildBattle battle, Member reader, float time) =>
        new()
        {
            Time = time,
            BasicData = Basic(battle),
            _DynamicLocalPlayerData = [Own(battle, reader)],
            _NetworkSequenceData = [Sequence(battle)],
            NetworkSequence = (int)SequenceOf(battle),
        };

    /// <summary>What only he is told.</summary>
    public static DynamicLocalPlayerDataGenerator Own(GuildBattle battle, Member member) =>
        new()
        {
            Bp = member.Bp,
            Tp = member.Tp,
            RecoveryItemNumber = member.Items,
            DeadRecoveryTime = member.IsBroken ? member.WaitsUntil ?? 0 : 0,
            RestRecoveryTime = member.IsBroken ? 0 : member.WaitsUntil ?? 0,
            _DollData =
            [
                .. member.Dolls.Select(doll => new DynamicLocalPlayerDollDataGenerator
                {
                    CharacterId = doll.Id,
                    RemainSkillRecastTurn = [.. doll.Recasts],
                }),
            ],
            _DriveData = new() { DollIds = [.. member.Hand.Cards] },
            _DriveLane = new()
            {
                IsPressAttack = battle.CoreAttack == null && battle.SideOf(member).Chain.GivesShotTo(member) ? 1 : 0,
                _DriveLane =
                [
                    .. member.Hand.Lanes.Drives.Select(drive => new DriveLaneGenerator
                    {
                        DriveType = (int)drive.Type,
                        ForceType = (int)drive.Force,
                    }),
                ],
            },
        };

    /// <summary>
    /// Recast turns are left out, since these records go to both sides; only Own writes them, for
    /// the doll's owner.
    /// </summary>
    public static List<DynamicDollDataGenerator> Dolls(Member member) =>
        [
            .. member.Dolls.Select(doll => new DynamicDollDataGenerator
            {
                _CharacterId = doll.Id,
                Hp = doll.Hp,
                BurstPoint = doll.Burst,
            }),
        ];

    /// <summary>
    /// Players and cores share one character list, the players first. The effects of a side's
    /// tactics are written here once for the team, and not again in each member's effects. An empty
    /// CoreAttackEndTime means that no core attack is running.
    /// </summary>
    private static BasicDynamicDataGenerator Basic(GuildBattle battle) =>
        new()
        {
            _DynamicTeamData =
            [
                .. battle.Sides.Select(side => new BasicDynamicTeamDataGenerator
                {
                    TeamId = side.Team,
                    _ArtEffectData = Effects(side.InForce),
                    _ActiveTacticsData = Active(side.InForce),
                }),
            ],
            _DynamicCharacterData = [.. battle.Members.Select(member => Player(battle, member)), .. battle.Sides.Select(Core)],
            CoreAttackEndTime = battle.CoreAttack is { } attack ? [new Float16((float)attack.Ends)] : [],
        };

    /// <summary>
    /// A core has no hit points to report: its state is the score of its side, the same number that
    /// Teams writes.
    /// </summary>
    private static DynamicCoreDataGenerator Core(Side side) => new() { _CharacterId = side.CoreId, Score = side.Score };

    /// <summary>
    /// The effects are the member's own even when he is present, although his list of active
    /// tactics then includes those of his side. UsageCount takes the uses that are left, not those
    /// made, and is matched to the tactics of the set-up by position, as it has no id.
    /// </summary>
    private static DynamicPlayerDataGenerator Player(GuildBattle battle, Member member) =>
        new()
        {
            _CharacterId = member.Id,
            FormationId = (int)new FormationId(member.IsInFront ? FormationId.Forward : FormationId.Backward, member.Slot),
            CurrentScore = member.Score,
            AttackedCount = member.Attacks,
            KilledCount = member.Breaks,
            ShootedCount = member.Shots,
            _DynamicDollData = Dolls(member),
            _StatusEffectParameterData = battle.RatesOf(member),
            _ArtEffectData = Effects(member.InForce),
            // Only a person's own screen lists all that is at work on him.
            _ActiveTacticsData = Active(
                member.IsPresent ? [.. member.InForce, .. battle.SideOf(member).InForce] : member.InForce
            ),
            _DynamicTacticsComponentData = new()
            {
                _DynamicTacticsSkillData =
                [
                    .. member.Tactics.Select(known => new DynamicTacticsSkillDataGenerator { UsageCount = known.UsesLeft }),
                ],
            },
        };

    /// <summary>
    /// Effects with the same id are added up, whether they come from one tactic or several: values
    /// of 10 and 5 under one id become a single entry of 15. With nothing in force the list is
    /// empty.
    /// </summary>
    private static List<ArtEffectDataGenerator> Effects(List<TacticsInForce> inForce) =>
        [
            .. inForce
                .SelectMany(tactics => tactics.Effects)
                .GroupBy(effect => effect.Id)
                .Select(same => new ArtEffectDataGenerator
                {
                    Id = (int)same.Key,
                    EffectValue = [same.Sum(effect => effect.Value)],
                }),
        ];

    /// <summary>
    /// Unlike effects, tactics are not merged: one that is in force twice gives two entries, each
    /// with its own rest.
    /// </summary>
    private static List<ActiveTacticsDataGenerator> Active(List<TacticsInForce> inForce) =>
        [
            .. inForce.Select(tactics => new ActiveTacticsDataGenerator
            {
                Id = tactics.Id,
                Level = tactics.Level,
                Rest = tactics.Rest,
            }),
        ];

    /// <summary>
    /// The end is tested before the core attack, so a battle that ends while CoreAttack is still
    /// set counts as Result. Sequence tests in the same order; if only one were changed, the number
    /// and the record would name different phases.
    /// </summary>
    private static BattleNetworkSequence SequenceOf(GuildBattle battle) =>
        battle.IsOver ? BattleNetworkSequence.Result
        : battle.CoreAttack != null ? BattleNetworkSequence.CoreAttack
        : BattleNetworkSequence.Normal;

    /// <summary>
    /// Mvp has to be set by the time IsOver is true, because the var pattern takes any value and
    /// the branch then reads its id and score. WonTeamId knows no draw: whatever team 0 has not won
    /// is written as 1.
    /// </summary>
    private static NetworkSequenceDataGenerator Sequence(GuildBattle battle) =>
        battle switch
        {
            { IsOver: true, Mvp: var mvp } => new NetworkSequenceData_ResultGenerator
            {
                _DynamicTeamData = Teams(battle),
                MvpCharacterId = mvp.Id,
                MvpScore = mvp.Score,
                WonTeamId = battle.HasWon(0) ? 0 : 1,
            },
            { CoreAttack: { } attack } => new NetworkSequenceData_CoreAttackGenerator
            {
                _DynamicTeamData = Teams(battle),
                AttackerTeamId = attack.Team,
                RemainTime = attack.Ends,
                RemainAttackCount = attack.ShotsLeft,
            },
            _ => new NetworkSequenceData_NormalGenerator { _DynamicTeamData = Teams(battle) },
        };

    /// <summary>
    /// Without a chain there is no maker, and the id of CharacterId.None is written instead of a
    /// plain 0. The damage is capped at 32767, so a hit of 50000 is shown as 32767.
    /// </summary>
    private static List<DynamicTeamDataGenerator> Teams(GuildBattle battle) =>
        [
            .. battle.Sides.Select(side => new DynamicTeamDataGenerator
            {
                Score = side.Score,
                KillCount = side.Breaks,
                ComboCount = side.Chain.Count,
                LatestComboCharacterId = side.Chain.Makers.FirstOrDefault(CharacterId.None.Id),
                LatestComboDamage = Math.Min(side.Chain.LatestDamage, short.MaxValue),
                BonusEndTime = [],
            }),
        ];
}
