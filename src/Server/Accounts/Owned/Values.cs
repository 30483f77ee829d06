using Vantrel.Records;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Accounts;

/// <summary>The values of owned things. Every record and every battle takes them from here.</summary>
internal static class Values
{
    private const int PercentPerLimitBreak = 5;
    private const int PercentPerFinalAwakening = 5;

    public static DollStatusDataModel Of(World world, OwnedDoll doll)
    {
        var row = world.Get<Doll>(doll.DollId);
        double factor = row.Curve.FactorAt(doll.Level);
        int percent = 100 + PercentPerLimitBreak * doll.LimitBreaks + PercentPerFinalAwakening * doll.Stage;
        var awakened = world
            .All<Awakening>()
            .Where(bonus => bonus.Role == row.Role && doll.Awakened.Contains(bonus.Slot))
            .ToList();
        int Grown(int first, AwakenedValue value) =>
            (int)(first * factor * (percent + awakened.Where(bonus => bonus.Raises == value).Sum(bonus => bonus.Percent)) / 100);
        return new(Grown(row.Hp, AwakenedValue.Hp), Grown(row.Atk, AwakenedValue.Atk), Grown(row.Def, AwakenedValue.Def));
    }

    public static DollStatusDataModel Of(World world, OwnedFilm film)
    {
        var row = world.Get<Film>(film.FilmId);
        double factor = row.Curve.FactorAt(film.Level);
        return new((int)(row.Hp * factor), (int)(row.Atk * factor), (int)(row.Def * factor));
    }

    public static DollStatusDataModel Of(World world, OwnedClothes piece)
    {
        var row = world.Get<Clothes>(piece.ClothesId);
        var quality = world.QualityOf(piece.Quality);
        return new(0, quality.Of(row.Atk), quality.Of(row.Def));
    }

    /// <summary>The grade in the tens and the final awakenings in the units.</summary>
    public static int Rarity(World world, OwnedDoll doll) => world.Get<Doll>(doll.DollId).Grade * 10 + doll.Stage;

    public static int ClosenessLevel(OwnedDoll doll) => doll.Closeness / Levels.ClosenessPerLevel;

    public static int BurstLevel(OwnedDoll doll) => doll.LimitBreaks + 1;

    public static int SkillLevel(OwnedFilm film) => film.LimitBreaks + 1;

    public static int FilmSlots(OwnedDoll doll) => doll.AwakeCount >= (int)AwakeCategoryValue.AwakeSecond ? 2 : 1;

    /// <summary>A sale brings the price of each copy that went into the film, and a twentieth of it for each level.</summary>
    public static int Price(World world, OwnedFilm film) =>
        world.Get<Film>(film.FilmId).Price * (20 * (1 + film.LimitBreaks) + film.Level - 1) / 20;

    /// <summary>The experience of a material that suits the doll or film: half as much again.</summary>
    public static int Favoured(int exp) => exp * 3 / 2;

    /// <summary>As material a film also passes on half of what it has gained.</summary>
    public static int MaterialExp(World world, OwnedFilm film) =>
        world.Get<Film>(film.FilmId).Exp * (1 + film.LimitBreaks)
        + (Levels.NeededByFilms(world).Take(film.Level).Sum() + film.Exp) / 2;
}
