/*
 * Builds the part of a guild battle that is fixed for its whole length, as told to one reader.
 * Write joins the rules and skill texts from Constants, one Team record for each side, and the
 * reader's own id; Team calls Player for each member. The reader matters twice: his skill levels
 * take precedence in the texts, and he is written as a person even while he is not marked present.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Battle.Gvg;

/// <summary>Writes what stays the same during a battle.</summary>
internal static class SetUpRecords
{
    /// <summary>
    /// Teams are written in the order of battle.Sides and carry no team id, and
    /// BonusTimeBeginSeconds in Constants follows the same order, so the two must not be sorted
    /// apart.
    /// </summary>
    public static Downlink_Battle_StaticInitializationDataGenerator Write(Referee referee, Member reader) =>
        new()
        {
            ConstantData = Constants(referee.World, referee.Kind, referee.Battle, reader),
            _StaticTeamData = [.. referee.Battle.Sides.Select(side => Team(referee, side, reader))],
            LocalPlayerCharacterId = reader.Id,
        };

    private static GvgBattleConstantDataGenerator Constants(World world, BattleKind kind, GuildBattle battle, Member reader)
    {
        // A skill has one text for the whole battle: the reader's own come first, since it is they that he reads.
        List<Member> members = [reader, .. battle.Members];
        // A reader who is also among battle.Members has his dolls listed twice. The repeats change
        // nothing, since the lookups are read only by key and First, and the passives go through
        // Distinct.
        var fighters = members.SelectMany(member => member.Dolls).Select(doll => doll.Fighter).ToList();
        // A lookup keeps its values in the order they came, so First below is the reader's level
        // if he has the skill at all. If he has it at level 3 and a later member at 10, it is
        // written at 3; if only others have it, the first of them decides.
        var films = fighters
            .SelectMany(fighter => fighter.Films)
            .ToLookup(film => world.Get<Film>(film.FilmId).Skill, Values.SkillLevel);
        var bursts = fighters
            .Select(fighter => fighter.Doll)
            .ToLookup(doll => world.Get<Doll>(doll.DollId).Burst, Values.BurstLevel);
        // OfType drops the nulls of dolls without a passive. Passives are written without a level,
        // so Distinct is enough here and no lookup is needed.
        var passives = fighters
            .Select(fighter => world.Get<Doll>(fighter.Doll.DollId).Passive)
            .OfType<Passive>()
            .Distinct()
            .ToList();
        var tactics = members
            .SelectMany(member => member.Tactics)
            .ToLookup(known => world.Get<Tactics>(known.Id), known => known.Level);
        // All four kinds of skill are gathered so that their arts can be written in one list, in
        // which an art shared by several skills appears once.
        IEnumerable<Skill> inUse =
        [
            .. films.Select(levels => levels.Key),
            .. bursts.Select(levels => levels.Key),
            .. passives,
            .. tactics.Select(levels => levels.Key),
        ];
        // Some values of the kind fill two fields: Break.Time is both the wait after a defeat and
        // the time inside DeadRecoveryData, and CheerWait serves yells and encouragement alike.
        // Changing either one moves both fields.
        return new()
        {
            FieldId = kind.Field,
            BattleTimeInSeconds = kind.Length,
            BonusKillRate = kind.BonusKillRate,
            BonusCoreRate = kind.BonusCoreRate,
            BonusTimeBeginSeconds = [.. battle.Sides.Select(side => new Float16((float)side.BonusBegins))],
            BonusTimeSeconds = kind.BonusTime,
            ReportTimeSeconds = [.. kind.Reports.Select(second => new Float16((float)second))],
            DeadRecoveryWaitForSeconds = kind.Break.Time,
            YellToUserWaitForSeconds = kind.CheerWait,
            EncouragementWaitForSeconds = kind.CheerWait,
            ComboWaitForSeconds = kind.ChainTime,
            RestData = Recovery(kind.Rest),
            DeadRecoveryData = Recovery(kind.Break),
            RecoveryBpCost = kind.HealBp,
            ForwardMemberMaxCount = Seating.Places,
            BackwardMemberMaxCount = Seating.Places,
            CoreAttackMaxCount = kind.CoreShots,
            _ArtData = [.. inUse.SelectMany(skill => skill.Arts).Select(use => use.Art).Distinct().Select(BattleSkills.Write)],
            _ActiveSkillData = [.. films.Select(levels => BattleSkills.Write(levels.Key, levels.First()))],
            _BurstSkillData = [.. bursts.Select(levels => BattleSkills.Write(levels.Key, levels.First()))],
            _PassiveSkillData = [.. passives.Select(BattleSkills.Write)],
            _TacticsSkillData = [.. tactics.Select(levels => BattleSkills.Write(levels.Key, levels.First()))],
        };
    }

    /// <summary>
    /// Rest and break differ only in their BP share and time; the HP rate is 1 for both.
    /// </summary>
    private static RecoveryDataGenerator Recovery(Recovery recovery) =>
        new()
        {
            HpRate = 1,
            BpRate = recovery.BpShare,
            Time = recovery.Time,
        };

    private static StaticTeamDataGenerator Team(Referee referee, Side side, Member reader) =>
        new()
        {
            TeamName = side.Name,
            TeamLogoId = side.Emblem,
            _StaticPlayerData = [.. side.Members.Select(member => Player(referee, member, member.IsPresent || member == reader))],
            _StaticCoreData = new()
            {
                _CharacterId = side.CoreId,
                StaticDamageableComponentData = new() { MaxHp = int.MaxValue },
            },
        };

    /// <summary>
    /// The account id has to be a decimal number, or long.Parse throws and the whole set-up fails.
    /// The order of member.Tactics must also hold during the battle, because StateRecords writes
    /// the uses left without ids and Watcher names a tactic by its index.
    /// </summary>
    private static StaticBattleCharacter_Player_GvgDataGenerator Player(Referee referee, Member member, bool isPerson) =>
        AvatarRecords.InBattle(
            member.Look,
            new StaticBattleCharacter_Player_GvgDataGenerator
            {
                _CharacterId = member.Id,
                Name = member.Name,
                AccountId = member.AccountId,
                Guid = long.Parse(member.AccountId),
                CharacterType = (int)(isPerson ? EGvgPlayerType.Player : EGvgPlayerType.Ai),
                MaxBp = referee.Kind.MaxBp,
                MaxTp = referee.Kind.MaxTp,
                _DollData = [.. member.Dolls.Select(doll => BattleDoll.InGuild(referee.World, doll.Fighter, doll.Id))],
                StaticPlayerSkillComponentData = new() { SkillId = -1 },
                StaticStatusComponentData = new() { SkillData = [] },
                StaticTacticsComponentData = new()
                {
                    _TacticsSkillData =
                    [
                        .. member.Tactics.Select(known => new TacticsSkillDataGenerator
                        {
                            SkillId = known.Id,
                            Level = known.Level,
                            UsageMaxCount = referee.RowOf(known).Uses,
                        }),
                    ],
                },
            }
        );
}
