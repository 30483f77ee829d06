/*
 * Writes the team of RecordTeam as FlatBuffers tables and adds up the same fields in the same way.
 * Write builds every doll through WriteDoll, then the vector of dolls and the team around them;
 * Sum reads straight from the finished buffer. The order of building matters, since FlatBuffers
 * wants strings, vectors and child tables finished before the table that refers to them is begun.
 */
using Google.FlatBuffers;
using Vantrel.Bench.Tables;

namespace Vantrel.Bench.Records;

/// <summary>The same team as FlatBuffers tables.</summary>
internal static class TableTeam
{
    public static byte[] Write(string[] names, List<int> codes)
    {
        // The 256 bytes are only a start; the builder grows its buffer as needed, and that growth
        // is part of the time measured for writing.
        var builder = new FlatBufferBuilder(256);
        var dolls = new Offset<Doll>[names.Length];
        for (int i = 0; i < names.Length; i++)
            dolls[i] = WriteDoll(builder, i, names[i], codes);

        builder.Finish(Team.CreateTeam(builder, builder.CreateString("team"), Team.CreateDollsVector(builder, dolls)).Value);
        // Copies out just the used part of the buffer, which the builder fills from its end.
        return builder.SizedByteArray();
    }

    public static long Sum(Team team)
    {
        long sum = team.Name.Length;
        for (int i = 0, count = team.DollsLength; i < count; i++)
        {
            // The accessors of tables are nullable because FlatBuffers may leave any table out.
            // WriteDoll writes all six, and Value would throw on a missing one.
            var doll = team.Dolls(i)!.Value;
            sum +=
                doll.CharacterId
                + doll.DollId
                + doll.WeaponId
                + doll.BuddyCutinId
                + doll.Rarity
                + doll.FriendShipLevel
                + doll.FinalAwakened
                + doll.ForceType;
            sum += Sum(doll.MasterData!.Value);
            sum += doll.Attackable!.Value.AtkPoint;
            var skill = doll.Skill!.Value;
            sum += (long)skill.SkillAttackRate + skill.SkillParameterLength + skill.ActiveSkillInformationLength;
            var burst = doll.Burst!.Value;
            sum += (long)burst.BurstAttackRate + burst.Level;
            var damageable = doll.Damageable!.Value;
            sum += damageable.MaxHp + damageable.DefPoint + damageable.GutsCount;
            var status = doll.Status!.Value;
            sum +=
                (long)(status.ForceRate + status.ChainRate + status.HealRate + status.AttributeRate + status.GuardRate)
                + status.SkillDataLength;
        }

        return sum;
    }

    private static long Sum(Master master)
    {
        long sum =
            master.BurstSkillId
            + master.GrowType
            + master.AwakeningType
            + master.Id
            + master.PassiveId
            + master.GroupId
            + master.WeaponType;
        // A vector that was never written has length 0, so the absent drive lanes count like the
        // empty list in the record.
        sum += (long)master.BurstCorrection + master.DriveLaneLength + master.DollName.Length;
        sum +=
            master.DollType
            + master.TargetId
            + master.Rarity
            + master.ForceType
            + master.Sex
            + master.AttackCount
            + master.HitCount
            + master.CostBp;
        for (int i = 0, count = master.AwakeningCodeLength; i < count; i++)
            sum += master.AwakeningCode(i);

        return sum;
    }

    private static Offset<Doll> WriteDoll(FlatBufferBuilder builder, int i, string name, List<int> codes)
    {
        var dollName = builder.CreateString(name);
        // Four bytes for each element, aligned to four. The whole array is added at once and keeps
        // its order, whereas adding single elements would have to go backwards.
        builder.StartVector(4, codes.Count, 4);
        builder.Add<int>(codes.ToArray());
        var awakeningCodes = builder.EndVector();
        // The arguments go by position in the order of the table's fields, so a swap of two
        // numbers compiles without a word. Compare them with the named values in RecordTeam.
        var master = Master.CreateMaster(
            builder,
            i,
            2,
            3,
            i,
            5,
            6,
            7,
            8.5f,
            default,
            awakeningCodes,
            dollName,
            1,
            2,
            3,
            4,
            1,
            6,
            7,
            8
        );
        var attackable = Attackable.CreateAttackable(builder, 1000 + i);
        var skill = Skill.CreateSkill(builder, 1.5f);
        var burst = Burst.CreateBurst(builder, 2.5f, 3);
        var damageable = Damageable.CreateDamageable(builder, 3000 + i, 200, 1);
        var status = Status.CreateStatus(builder, default, 1, 2, 3, 4, 5);
        // The index goes in as a short, which holds it up to 32767; the benchmark's 200 dolls stay
        // far below.
        return Doll.CreateDoll(builder, 1, master, attackable, skill, burst, damageable, status, (short)i, 3, 4, 5, 6, 1, 2);
    }
}
