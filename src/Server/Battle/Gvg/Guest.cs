using System.ComponentModel.DataAnnotations;
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Battle.Gvg;

/// <summary>Somebody without an account who fills a free place in a guild battle.</summary>
[Table("Battle/Gvg/guests")]
internal sealed record Guest(
    [Range(1, 99)] int Id,
    [Length(1, 8)] string Name,
    Hair Hair,
    Face Face,
    [WornAs(EquipablePlaceType.TOPS)] Clothes Top,
    [WornAs(EquipablePlaceType.BOTTOMS)] Clothes Bottom,
    [Length(1, 5)] Doll[] Dolls
)
{
    public const int UserId = -1;

    /// <summary>No account's id begins with a zero.</summary>
    public string AccountId => $"{Id:D10}";

    public Look LookIn(World world) =>
        new(Hair.Id, Face.Id, Top.Id, Bottom.Id, world.All<Voice>()[Id % world.All<Voice>().Count].Id, 0, 0);

    /// <param name="growth">How far his dolls and films have come, in per cent.</param>
    public List<Fighter> TeamAt(World world, int growth) => [.. Dolls.Select(row => Grown(world, row, growth))];

    public int StrengthAt(World world, int growth) => Lineup.Strength(TeamAt(world, growth));

    /// <summary>His dolls when they have come as far as another team.</summary>
    public List<Fighter> TeamLike(World world, List<Fighter> other)
    {
        int strength = Lineup.Strength(other);
        return TeamAt(world, Enumerable.Range(0, 101).MinBy(growth => Math.Abs(StrengthAt(world, growth) - strength)));
    }

    public static int UsualStrength(World world, int growth) => world.All<Guest>()[0].StrengthAt(world, growth);

    private Fighter Grown(World world, Doll row, int growth)
    {
        int Scaled(int least, int most) => least + (most - least) * Math.Clamp(growth, 0, 100) / 100;

        var doll = new OwnedDoll { DollId = row.Id, LimitBreaks = Scaled(0, LevelCaps.MostLimitBreaks) };
        doll.Level = Scaled(1, Levels.Cap(world, doll));
        doll.AwakeCount = Scaled(0, (int)AwakeCategoryValue.AwakeSecond);

        var suited = world.All<Film>().Where(film => film.Role == row.Role && film.Rarity <= Scaled(2, 4)).ToList();
        var film = new OwnedFilm { FilmId = suited[Id % suited.Count].Id, LimitBreaks = doll.LimitBreaks };
        film.Level = Scaled(1, Levels.Cap(world, film));
        return Fighter.Of(world, doll, [film], []);
    }
}
