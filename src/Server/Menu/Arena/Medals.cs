using Vantrel.Server.Battle.Gvg;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>One of the four rankings of a battle.</summary>
internal sealed record Genre(string Name, Func<MemberRecord, int> Score)
{
    public static readonly Genre Overall = new("総合", member => member.Points);
    public static readonly Genre Breaks = new("ブレイク", member => member.Breaks);
    public static readonly Genre Action = new("アタック", member => member.Attacks);
    public static readonly Genre Support = new("サポート", member => member.Support);

    /// <summary>From 1. Equal scores share a place.</summary>
    public int PlaceOf(MemberRecord member, IEnumerable<MemberRecord> among) =>
        1 + among.Count(other => Score(other) > Score(member));
}

/// <summary>What a battle pays. The settling grants this, and the result lists it.</summary>
internal static class Medals
{
    public static Goods Item(World world) => world.Get<Goods>("astroMedals");

    /// <param name="own">His line of the record, if the battle was played.</param>
    public static List<(string Name, int Count)> For(
        World world,
        Fixture fixture,
        int team,
        BattleRecord? record,
        MemberRecord? own
    )
    {
        var grade = world.Get<Grade>(fixture.Parties[team].Rank);
        if (record == null || own is not { WasPresent: true })
            return [("おすそわけ", grade.ForAbsent)];
        List<(string, int)> rewards = [("参加報酬", grade.ForTakingPart)];
        if (fixture.IsWonBy(team))
            rewards.Add(("勝利報酬", grade.ForWin));
        foreach (var genre in new[] { Genre.Overall, Genre.Breaks, Genre.Action, Genre.Support })
            if (genre.Score(own) > 0 && genre.PlaceOf(own, record.Members) == 1)
                rewards.Add(($"{genre.Name}1位報酬", grade.ForHeading));
        return rewards;
    }
}
