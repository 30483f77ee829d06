/*
 * Wraps a doll record or a film record and turns its values into the texts that a list cell shows.
 * A doll's texts come from two places: some are built here with a fixed prefix, and the rest are
 * looked up by sort type among the keys of GrowthLists.Dolls, so a cell can write the same value
 * that its list is sorted by. The film's wrapper formats its values itself and also carries two
 * flags that can be set.
 */
using System.Globalization;
using Vantrel.Records;

namespace Menu;

/// <summary>What a list can write about a doll. Today's lists write only the value that they are sorted by.</summary>
public sealed class ItemEnhanceDollInfo(EnhanceCommonInfo doll, DollSortType sortType)
{
    public EnhanceCommonInfo Data => doll;
    public DollSortType SortType => sortType;
    public string DollName => doll.DollName;
    public string TxtLevel => $"Lv.{doll.DollLevel}";
    public string TxtHp => $"HP.{doll.Hp}";
    public string TxtAtk => $"ATK.{doll.Atk}";
    public string TxtDef => $"DEF.{doll.Def}";
    public string FriendShip => $"{doll.IntimacyLevel}";

    public string Rarity => TextOf(DollSortType.Rarity);
    public string Type => TextOf(DollSortType.Type);
    public string Level => TextOf(DollSortType.Level);
    public string Atk => TextOf(DollSortType.Atk);
    public string Def => TextOf(DollSortType.Def);
    public string Hp => TextOf(DollSortType.Hp);
    public string Limitbreake => TextOf(DollSortType.Limit);
    public string Awake => TextOf(DollSortType.Awake);
    public string OptainDate => TextOf(DollSortType.DateGet);

    public string GetStringSortStatus() => TextOf(sortType);

    /// <summary>
    /// Takes the first sort key whose Id is the number of the type and lets it write the doll.
    /// Without such a key, or when it gives null, the level stands in, such as "Lv.30" for level
    /// 30.
    /// </summary>
    private string TextOf(DollSortType type) =>
        GrowthLists.Dolls.Keys.FirstOrDefault(key => key.Id == (int)type)?.Text(doll) ?? TxtLevel;
}

/// <summary>The same for a film.</summary>
public sealed class ItemEnhanceFilmInfo(EnhanceFilmInfo film)
{
    public EnhanceFilmInfo Data { get; } = film;
    public string TxtLevel => $"Lv : {Data.Level}";
    public string Title => Data.Title;
    public string Rarity => $"{Data.Rarity}";
    public string Level => $"{Data.Level}";
    public string Atk => $"{Data.Atk}";
    public string Def => $"{Data.Def}";
    public string Hp => $"{Data.Hp}";
    public string LimitCount => $"{Data.FilmLimitCount}";
    public string TacticsLevel => $"{Data.TacticsLevel}";
    public string QuestLevel => $"{Data.QuestLevel}";
    /// <summary>
    /// A slash in a format stands for the culture's own date separator, so the invariant culture is
    /// what keeps it a slash.
    /// </summary>
    public string OptainDate => Data.OptainDate.ToString("yyyy/MM/dd", CultureInfo.InvariantCulture);

    /// <summary>
    /// Read once, when the wrapper is made: 1 is locked, and other numbers are not. Setting it
    /// leaves the film's record as it is.
    /// </summary>
    public bool IsLocked { get; set; } = film.IsLocked == 1;
    public bool IsSelected { get; set; }
}
