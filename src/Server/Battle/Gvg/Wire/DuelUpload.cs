using Vantrel.Records;

namespace Vantrel.Server.Battle.Gvg;

/// <summary>Reads what a game says of its duel, and believes only what could have happened in the one that is open.</summary>
internal static class DuelUpload
{
    /// <summary>The best bursts under the best tactics do less damage than so many plain attacks.</summary>
    private const int MostAttacksWorth = 1000;

    public static void Settle(Referee referee, Member attacker, Uplink_Battle_NormalAttackResultData upload)
    {
        var result = upload._AttackResultData;
        if (attacker.Duel is not { } duel || result.AttackerId != attacker.Id || result.DefenderId != duel.Defender)
            throw Wrong();
        var defender = referee.Battle.Get(duel.Defender);
        var own = Read(attacker, result.AttackerTeamResultData, duel.MostPoints);
        var other = Read(defender, result.DefenderTeamResultData, duel.MostAgainst);
        if (!own.Dolls.All(tally => duel.Dolls.Contains(tally.Doll.Id)))
            throw Wrong();
        FellOnlyByBlows(own.Dealt, other.Dolls, result.DefenderTeamResultData.TargetResultDataList);
        var recasts = upload._DollDataList.Select(data => Recasts(attacker, data)).ToList();

        foreach (var (doll, turns) in recasts)
            doll.Recasts = turns;
        referee.Settle(attacker, defender, own, other);
    }

    /// <summary>Poison is in nobody's total, and adds up, but leaves a doll her last HP.</summary>
    private static void FellOnlyByBlows(int dealt, DollTally[] dolls, IEnumerable<AttackTargetResultData> targets)
    {
        int left = dealt - targets.Where(target => target.Hp == 0).Sum(target => Math.Max(target.Damage, 0));
        if (left < 0)
            throw Wrong();
        // Whoever still stood in his game may have lost HP to others since the duel began. Which blows were for whom is not
        // told, so all that are left may have been.
        foreach (var (doll, target) in dolls.Zip(targets))
            if (target.Hp > 0 && doll.HpLeft <= 0 && doll.Doll.Hp > left)
                doll.Damage = doll.Doll.Hp - 1;
    }

    private static Tally Read(Member member, AttackTeamResultData side, int mostPoints)
    {
        DollTally[] dolls = [.. side.TargetResultDataList.Select(target => Read(member, target))];
        if (dolls.Length > Referee.MostDolls || dolls.DistinctBy(tally => tally.Doll).Count() < dolls.Length)
            throw Wrong();
        float plain = dolls.Sum(tally => Math.Max(tally.Doll.Fighter.Status.Atk, BattleFormulas.CeilGvgPoint));
        if (!IsWithin(side.TotalGvgPoint, mostPoints) || !IsWithin(side.TotalDamage, MostAttacksWorth * plain))
            throw Wrong();
        return new Tally(dolls) { Points = side.TotalGvgPoint, Dealt = side.TotalDamage };
    }

    private static DollTally Read(Member member, AttackTargetResultData target) =>
        member.FindDoll(target._CharacterId) is { } doll
        && IsChangeWithin(target.Damage, doll.MaxHp)
        && IsWithin(target.Hp, doll.MaxHp - Math.Max(target.Damage, 0))
        && IsChangeWithin(target.BurstDiffPoint, BattleFormulas.GvgBurstPointMax)
            ? new DollTally(doll) { Damage = target.Damage, Burst = target.BurstDiffPoint }
            : throw Wrong();

    // The game never counts them down, so each duel takes one off here.
    private static (Duelist Doll, int[] Turns) Recasts(Member member, DynamicLocalPlayerDollData data) =>
        member.FindDoll(data.CharacterId) is { } doll && data.RemainSkillRecastTurnListCount == doll.Recasts.Length
            ? (doll, [.. data.RemainSkillRecastTurnList.Select(turns => Math.Max(turns - 1, 0))])
            : throw Wrong();

    private static bool IsWithin(long value, float most) => value >= 0 && value <= most;

    private static bool IsChangeWithin(long change, float most) => IsWithin(Math.Abs(change), most);

    private static Refused Wrong() => new("バトルの結果を受け付けられません。");
}
