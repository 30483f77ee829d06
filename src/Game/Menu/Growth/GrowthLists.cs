/*
 * Defines the sort keys, tie-breakers, filter popups and channels that the grids of dolls and
 * films work by. Each list takes its keys from an enum through KeyOf, and the film lists are built
 * on one another: Materials copies Targets, and Sale copies Materials. A key's Id is the number of
 * its enum member, by which ItemEnhanceDollInfo finds the key again.
 */
using Vantrel.Media;
using Vantrel.Records;
using DollKey = Menu.SortKey<Vantrel.Records.EnhanceCommonInfo>;
using FilmKey = Menu.SortKey<Vantrel.Records.EnhanceFilmInfo>;

namespace Menu;

/// <summary>How the lists of growth and sale are sorted and filtered.</summary>
public static class GrowthLists
{
    public static ListRules<EnhanceCommonInfo> Dolls { get; } =
        new()
        {
            Keys = [.. Enum.GetValues<DollSortType>().Where(type => type != DollSortType.Number).Select(KeyOf)],
            TieBreak = doll => doll.UserDollId,
            Attribute = doll => doll.Attribute,
            Stars = doll => doll.Grade,
            FilterPopup = () => new DollListRefinePopup(),
            SortChannel = ChannelHash.DollPopupSort,
            FilterChannel = ChannelHash.DollPopupFilter,
            SortsAnew = true,
            SortSound = SystemSound.Confirm,
        };

    public static ListRules<EnhanceFilmInfo> Targets { get; } =
        new()
        {
            Keys = [.. Enum.GetValues<FilmSortType>().Select(KeyOf)],
            TieBreak = film => film.FilmId,
            Attribute = film => film.Attribute,
            Stars = film => film.Rarity,
            FilterPopup = () => new FilmListRefinePopup(),
            SortChannel = ChannelHash.FilmPopupSort,
            FilterChannel = ChannelHash.FilmPopupFilter,
            SortsAnew = true,
            SortSound = SystemSound.Confirm,
        };

    /// <summary>
    /// Static initializers run from top to bottom, so this must stay below Targets and above Sale;
    /// otherwise the copy would be made from rules that are not set yet.
    /// </summary>
    public static ListRules<EnhanceFilmInfo> Materials { get; } =
        Targets with
        {
            SortChannel = ChannelHash.FilmMtPopupSort,
            FilterChannel = ChannelHash.FilmMtPopupFilter,
            SortSound = SystemSound.Choose,
        };

    public static ListRules<EnhanceFilmInfo> Sale { get; } =
        Materials with
        {
            FilterPopup = () => new OtherListFilterPopup(),
            SortChannel = ChannelHash.SellFilmPopupFilter,
            FilterChannel = ChannelHash.SellFilmPopupFilter,
        };

    /// <summary>
    /// Where "shown" is given, the cell writes another value than the one sorted by. Rarity codes
    /// 30 and 35 sort apart, yet both are written as grade 3. Members without a case of their own
    /// fall to the last arm and sort by OptainDate.
    /// </summary>
    private static DollKey KeyOf(DollSortType type)
    {
        int id = (int)type;
        string label = type.DisplayName();
        return type switch
        {
            DollSortType.Rarity => DollKey.Highest(id, label, doll => doll.RarityCode, shown: doll => doll.Grade),
            DollSortType.Type => ThenByKind(
                new(id, label, dolls => dolls.OrderBy(doll => doll.Type), doll => EditExt.ERoleDisplayName(doll.Type))
            ),
            DollSortType.Level => ThenByKind(DollKey.Highest(id, label, doll => doll.DollLevel)),
            DollSortType.Atk => DollKey.Highest(id, label, doll => doll.Atk),
            DollSortType.Def => DollKey.Highest(id, label, doll => doll.Def),
            DollSortType.Hp => DollKey.Highest(id, label, doll => doll.Hp),
            DollSortType.Limit => DollKey.Highest(id, label, doll => doll.LimitBreakCount),
            DollSortType.Awake => DollKey.Highest(
                id,
                label,
                doll => doll.AwakeCount,
                shown: doll => EditUtil.AwakeStage(doll.AwakeCount)
            ),
            _ => DollKey.Newest(id, label, doll => doll.OptainDate),
        };
    }

    /// <summary>
    /// Replaces the key's own tie-breaker with DollId, which names the kind of doll, while the
    /// list's TieBreak uses UserDollId.
    /// </summary>
    private static DollKey ThenByKind(DollKey key) => key with { TieBreak = doll => doll.DollId };

    // They are the keys of a team's films, which have one more before them, except that a role's films are not sorted by rarity.
    private static FilmKey KeyOf(FilmSortType type)
    {
        // The two enums are matched by number alone: member 2 here takes the key of member 3
        // there, and then gets its Id set back to 2. A member added to or moved in just one of
        // them would shift the keys without an error.
        var key = EditLists.KeyOf((EditFilmSortType)(type + 1)) with { Id = (int)type };
        return type == FilmSortType.TYPE ? key with { Order = films => films.OrderBy(film => film.Type) } : key;
    }
}

/// <summary>The filter of the dolls that can be grown.</summary>
public class DollListRefinePopup() : ListFilterPopup("PopupPinoList.swf:mcPopupRefineFilm", "mcRefineWin_Film", 2, 3, 4);

/// <summary>The filter of the films that can be grown or used up.</summary>
public class FilmListRefinePopup() : ListFilterPopup($"{MenuNewFilm.SwfName}:mcPopupRefineFilm", "mcRefineWin_Film", 1, 2, 3, 4);
