using Vantrel.Assets;
using Vantrel.Records;

namespace Menu;

/// <summary>One result of a draw: a doll or a film.</summary>
public sealed class GachaPrize
{
    private GachaPrize(Icon icon) => Icon = icon;

    public Icon Icon { get; }
    public GachaDollData? Doll { get; private init; }
    public EnhanceFilmInfo? Film { get; private init; }
    public int ResultIndex { get; private init; }

    /// <summary>Its stars, 1 to 4.</summary>
    public int Grade { get; private init; }
    public bool IsNew { get; private init; }

    /// <summary>A doll that the player had, and that becomes her star.</summary>
    public bool IsOverlapping { get; private init; }

    /// <summary>A film's lock, as the player has left it.</summary>
    public bool IsLocked { get; set; }

    public static GachaPrize Of(GachaDollData doll) =>
        new(Icon.Doll(doll.DollId, doll.Rarity))
        {
            Doll = doll,
            ResultIndex = doll.ResultIndex,
            Grade = GradeOf(doll),
            IsNew = doll.IsNew == 1,
            IsOverlapping = doll.IsOverlapping == 1,
        };

    public static GachaPrize Of(EnhanceFilmInfo film) =>
        new(Icon.Film(film.FilmId))
        {
            Film = film,
            ResultIndex = film.ResultIndex,
            Grade = film.Rarity,
            IsNew = film.IsNew == 1,
            IsLocked = film.IsLocked == 1,
        };

    public static int GradeOf(GachaDollData doll) => doll.Rarity / 10;
}
