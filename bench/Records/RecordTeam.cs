/*
 * Writes a team of dolls in the record format and adds up its fields again, as one side of a
 * comparison with FlatBuffers tables. Write fills generators through Doll and lets them generate
 * into one buffer; Sum walks the finished record and visits every nested one. DollBenchmark times
 * both and first checks that this sum equals that of TableTeam, so the values here and the fields
 * summed must change together with those there.
 */
using Vantrel.Records;

namespace Vantrel.Bench.Records;

/// <summary>The team as a record.</summary>
internal static class RecordTeam
{
    public static byte[] Write(string[] names, List<int> codes)
    {
        var dolls = new List<StaticBattleCharacter_DollDataGenerator>(names.Length);
        // The index becomes part of several values, so the dolls differ from each other. The list
        // of codes is the same object for all of them.
        for (int i = 0; i < names.Length; i++)
            dolls.Add(Doll(i, names[i], codes));

        var writer = new ByteBufferWriter();
        new StaticBattleCharacter_PlayerDataGenerator
        {
            Name = "team",
            _DollData = dolls,
            StaticPlayerSkillComponentData = new(),
        }.Generate(writer);
        return writer.Buffer;
    }

    /// <summary>
    /// Touches the fields one by one so that reading them is the work being timed, and returns the
    /// total so that it cannot be optimized away. Doll 0, with a name of four characters and the
    /// codes 11, 12 and 13, adds 4347; every step in the index adds 5 more, besides longer names.
    /// </summary>
    public static long Sum(StaticBattleCharacter_PlayerData team)
    {
        long sum = team.Name.Length;
        for (int i = 0, count = team._DollDataListCount; i < count; i++)
        {
            var doll = team.Get_DollData(i);
            sum +=
                doll._CharacterId
                + doll.DollId
                + doll.WeaponId
                + doll.BuddyCutinId
                + doll.Rarity
                + doll.FriendShipLevel
                + doll.FinalAwakened
                + doll.ForceType;
            sum += Sum(doll._MasterData);
            sum += doll.StaticAttackableComponentData.AtkPoint;
            var skill = doll.StaticSkillComponentData;
            // The cast cuts the rate before the rest is added, so 1.5 counts as 1. The empty lists
            // add only their count of 0.
            sum += (long)skill.SkillAttackRate + skill._SkillParameterListCount + skill.ActiveSkillInformationListCount;
            var burst = doll.StaticBurstComponentData;
            sum += (long)burst.BurstAttackRate + burst.Level;
            var damageable = doll.StaticDamageableComponentData;
            sum += damageable.MaxHp + damageable.DefPoint + damageable.GutsCount;
            var status = doll.StaticStatusComponentData;
            // Here the rates are added first and cut afterwards: 1 + 2 + 3 + 4 + 5 gives 15.
            // TableTeam must cut at the same point, or fractions could make the totals differ.
            sum +=
                (long)(status.ForceRate + status.ChainRate + status.HealRate + status.AttributeRate + status.GuardRate)
                + status.SkillDataListCount;
        }

        return sum;
    }

    /// <summary>
    /// For doll 0 this comes to 23 for the first seven fields, 8 for the cut 8.5 and the empty
    /// list, 4 for the name, 32 for the next eight fields and 36 for the codes, 103 in all.
    /// </summary>
    private static long Sum(DollMasterData master)
    {
        long sum =
            master.BurstSkillId
            + master.GrowType
            + master.AwakeningType
            + master.Id
            + master.PassiveId
            + master.GroupId
            + master.WeaponType;
        sum += (long)master.BurstCorrection + master._DriveLaneListCount + master.DollName.Length;
        sum +=
            master.DollType
            + master.TargetId
            + master.Rarity
            + master.ForceType
            + master.Sex
            + master.AttackCount
            + master.HitCount
            + master.CostBp;
        for (int i = 0, count = master.AwakeningCodeListCount; i < count; i++)
            sum += master.GetAwakeningCode(i);

        return sum;
    }

    /// <summary>
    /// Gives a doll with fixed values, apart from its name, its codes and the five numbers that
    /// follow the index: DollId, BurstSkillId, Id, AtkPoint and MaxHp.
    /// </summary>
    private static StaticBattleCharacter_DollDataGenerator Doll(int i, string name, List<int> codes) =>
        new()
        {
            _CharacterId = 1,
            DollId = i,
            WeaponId = 3,
            BuddyCutinId = 4,
            Rarity = 5,
            FriendShipLevel = 6,
            FinalAwakened = 1,
            ForceType = 2,
            _MasterData = new()
            {
                BurstSkillId = i,
                GrowType = 2,
                AwakeningType = 3,
                Id = i,
                PassiveId = 5,
                GroupId = 6,
                WeaponType = 7,
                BurstCorrection = 8.5f,
                _DriveLane = [],
                AwakeningCode = codes,
                DollName = name,
                DollType = 1,
                TargetId = 2,
                Rarity = 3,
                ForceType = 4,
                Sex = 1,
                AttackCount = 6,
                HitCount = 7,
                CostBp = 8,
            },
            StaticAttackableComponentData = new() { AtkPoint = 1000 + i },
            StaticSkillComponentData = new()
            {
                SkillAttackRate = 1.5f,
                _SkillParameter = [],
                ActiveSkillInformation = [],
            },
            StaticBurstComponentData = new() { BurstAttackRate = 2.5f, Level = 3 },
            StaticDamageableComponentData = new()
            {
                MaxHp = 3000 + i,
                DefPoint = 200,
                GutsCount = 1,
            },
            StaticStatusComponentData = new()
            {
                SkillData = [],
                ForceRate = 1,
                ChainRate = 2,
                HealRate = 3,
                AttributeRate = 4,
                GuardRate = 5,
            },
        };
}
