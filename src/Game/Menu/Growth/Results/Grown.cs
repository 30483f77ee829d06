using Vantrel.Assets;
using Vantrel.Records;

namespace Menu;

/// <summary>A doll or a film as a result shows it, before or after.</summary>
/// <param name="Values">HP, ATK and DEF.</param>
public sealed record Grown(bool IsFilm, int Level, int Cap, int LimitBreaks, int[] Values, PictureLoad Picture)
{
    public static Grown Of(EnhanceCommonInfo doll) =>
        new(
            IsFilm: false,
            doll.DollLevel,
            doll.DollLimitLevel,
            doll.LimitBreakCount,
            [doll.Hp, doll.Atk, doll.Def],
            done => ResourceManager.Instance.GetDollCardIllustNamePictureAsync(doll.DollId, done)
        );

    public static Grown Of(EnhanceFilmInfo film) =>
        new(
            IsFilm: true,
            film.Level,
            film.FilmMaxLevelBefore,
            film.FilmLimitCount,
            [film.Hp, film.Atk, film.Def],
            done => ResourceManager.Instance.GetFilmBigIconAsync(film.FilmId, done)
        );
}
