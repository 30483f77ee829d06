using Vantrel.Records;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Accounts;

/// <summary>How dolls and films gain levels.</summary>
internal static class Levels
{
    public const int ClosenessPerLevel = 100;
    public const int HighestClosenessLevel = 3;

    /// <summary>The highest level's bar is full too.</summary>
    public const int MostCloseness = (HighestClosenessLevel + 1) * ClosenessPerLevel - 1;

    public static int Cap(World world, OwnedDoll doll) => LevelCaps.Doll(world.Get<Doll>(doll.DollId).Grade, doll.LimitBreaks);

    public static int Cap(World world, OwnedFilm film) => LevelCaps.Film(world.Get<Film>(film.FilmId).Rarity, film.LimitBreaks);

    /// <summary>Indexed by level: the experience that takes a doll to the next.</summary>
    public static List<int> NeededByDolls(World world) => [0, .. world.All<GrowthLevel>().Select(level => level.Doll)];

    public static List<int> NeededByFilms(World world) => [0, .. world.All<GrowthLevel>().Select(level => level.Film)];

    public static void AddExp(World world, OwnedDoll doll, long amount) =>
        (doll.Level, doll.Exp) = new Experience(doll.Level, doll.Exp).AddToDoll(amount, Cap(world, doll), NeededByDolls(world));

    public static void AddExp(World world, OwnedFilm film, long amount) =>
        (film.Level, film.Exp) = new Experience(film.Level, film.Exp).AddToFilm(amount, Cap(world, film), NeededByFilms(world));

    public static void AddCloseness(OwnedDoll doll, int amount) =>
        doll.Closeness = (int)Math.Min((long)doll.Closeness + amount, MostCloseness);

    /// <summary>The fewest limit breaks with which a doll of this grade, or a film of this rarity, can have a level.</summary>
    public static int BreaksFor(int level, Func<int, int> capAfter) =>
        Enumerable.Range(0, LevelCaps.MostLimitBreaks).Count(breaks => capAfter(breaks) < level);
}
