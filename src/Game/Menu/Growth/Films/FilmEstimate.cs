using Vantrel.Records;

namespace Menu;

/// <summary>What a film would become.</summary>
/// <param name="Breaks">The limit breaks that it would gain.</param>
public sealed record FilmEstimate(Experience Then, int Cap, int Breaks, int Cost)
{
    /// <summary>Copies break the limit first, so the experience counts up to the new cap.</summary>
    public static FilmEstimate WithFilms(
        EnhanceFilmInfo target,
        IReadOnlyList<EnhanceFilmInfo> materials,
        IReadOnlyList<int> needed
    )
    {
        var broken = WithBreaks(target, materials.Count(film => film.FilmId == target.FilmId));
        return broken with
        {
            Then = broken.Then.AddToFilm(materials.Sum(film => (long)film.MaterialEnhanceExp), broken.Cap, needed),
            Cost = materials.Sum(film => film.EnhanceCost),
        };
    }

    public static FilmEstimate WithBreaks(EnhanceFilmInfo target, int offered)
    {
        int breaks = Math.Min(offered, LevelCaps.MostLimitBreaks - target.FilmLimitCount);
        return new(
            new(target.Level, target.FilmExp),
            LevelCaps.Film(target.Rarity, target.FilmLimitCount + breaks),
            breaks,
            Cost: 0
        );
    }
}
