/*
 * Builds the records that show a film when it is grown or sold, announced in the news, or drawn.
 * The row found by FilmId gives titles, skill and tactics, while Values and Levels work out what
 * follows from the level and limit breaks of the copy. Unowned makes a copy without an owner,
 * which News needs only to find a skill level. The film that is passed in is only read.
 */
using Vantrel.Records;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Accounts;

/// <summary>Writes a film for each screen that shows one.</summary>
internal static class FilmRecords
{
    /// <summary>A film that nobody owns, with the limit breaks that its level takes.</summary>
    public static OwnedFilm Unowned(World world, int filmId, int level = 1)
    {
        // A film's cap goes by its rarity, where a doll's goes by her grade.
        int rarity = world.Get<Film>(filmId).Rarity;
        var film = new OwnedFilm
        {
            FilmId = filmId,
            LimitBreaks = Levels.BreaksFor(level, breaks => LevelCaps.Film(rarity, breaks)),
        };
        // The limit breaks must be set first, because the cap is asked of the film itself. Levels
        // outside the range from 1 to that cap are brought to its nearer end.
        film.Level = Math.Clamp(level, 1, Levels.Cap(world, film));
        return film;
    }

    /// <summary>
    /// FilmMaxLevelBefore is the cap with the breaks made so far; FilmMaxLevelAfter is the cap with
    /// the most breaks possible, not with one more. FilmMaxExp is read from the GrowthLevel row of
    /// the present level, so each level that a film can reach needs such a row.
    /// </summary>
    public static EnhanceFilmInfoGenerator Enhance(World world, OwnedFilm film, bool isInTeam)
    {
        var row = world.Get<Film>(film.FilmId);
        var values = Values.Of(world, film);
        return new()
        {
            UserFilmId = film.Number,
            FilmId = row.Id,
            Title = row.Title,
            Rarity = row.Rarity,
            Attribute = (int)row.Force,
            Type = (int)row.Role,
            Level = film.Level,
            FilmMaxLevelBefore = Levels.Cap(world, film),
            FilmMaxLevelAfter = LevelCaps.Film(row.Rarity, LevelCaps.MostLimitBreaks),
            FilmExp = film.Exp,
            FilmMaxExp = world.Get<GrowthLevel>(film.Level).Film,
            FilmLimitCount = film.LimitBreaks,
            Hp = values.Hp,
            Atk = values.Atk,
            Def = values.Def,
            SellPrice = Values.Price(world, film),
            MaterialEnhanceExp = Values.MaterialExp(world, film),
            EnhanceCost = row.Cost,
            SkillId = row.Skill.Id,
            QuestTitle = row.Skill.Name,
            QuestDesc = row.Skill.TextAt(Values.SkillLevel(film)),
            QuestLevel = Values.SkillLevel(film),
            Recast = row.Skill.Recast,
            TacticsId = row.Tactics.Id,
            TacticsSkillIconId = row.Tactics.Id,
            TacticsTitle = row.Tactics.Name,
            TacticsDesc = row.Tactics.TextAt(1),
            TacticsLevel = 1,
            TpCount = row.Tactics.Tp,
            IsEquipment = isInTeam ? 1 : 0,
            IsLocked = film.IsLocked ? 1 : 0,
            OptainDate = film.Date,
        };
    }

    /// <summary>
    /// Of what is written here, only the skill's text depends on growth, so it is taken from an
    /// unowned copy at the highest level it can have, and no values are worked out.
    /// </summary>
    public static GachaNewsFilmInfoGenerator News(World world, int filmId)
    {
        var row = world.Get<Film>(filmId);
        return new()
        {
            Type = (int)GachaNewsType.Film,
            FilmIconId = row.Id,
            Attribute = (int)row.Force,
            SkillIconId = row.Skill.Id,
            SkillName = row.Skill.Name,
            SkillDesc = row.Skill.TextAt(Values.SkillLevel(Unowned(world, filmId, LevelCaps.HighestLevel))),
            Recast = row.Skill.Recast,
            TacticsIconId = row.Tactics.Id,
            TacticsName = row.Tactics.Name,
            TacticsDesc = row.Tactics.TextAt(1),
            TacticsPoint = row.Tactics.Tp,
        };
    }

    /// <summary>
    /// Icon ids, recast and tactics points go out as text here, though News sends them as numbers.
    /// The copy's number and level are not in the record, but its values and skill text still
    /// follow that level.
    /// </summary>
    public static GachaFilmDataGenerator Gacha(World world, OwnedFilm film)
    {
        var row = world.Get<Film>(film.FilmId);
        var values = Values.Of(world, film);
        return new()
        {
            FilmId = row.Id,
            Name = row.Title,
            Rarity = row.Rarity,
            Type = (int)row.Role,
            Hp = values.Hp,
            Atk = values.Atk,
            Def = values.Def,
            SkillIconId = $"{row.Skill.Id}",
            SkillName = row.Skill.Name,
            SkillDesc = row.Skill.TextAt(Values.SkillLevel(film)),
            SkillRecast = $"{row.Skill.Recast}",
            TacticsIconId = $"{row.Tactics.Id}",
            TacticsName = row.Tactics.Name,
            TacticsDesc = row.Tactics.TextAt(1),
            TacticsPoint = $"{row.Tactics.Tp}",
            GetDate = film.Date,
            GachaName = "",
        };
    }
}
