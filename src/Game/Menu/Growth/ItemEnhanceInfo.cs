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

    public string GetStringSortStatus() =>
        GrowthLists.Dolls.Keys.FirstOrDefault(key => key.Id == (int)sortType)?.Text(doll) ?? TxtLevel;
}

/// <summary>The same for a film.</summary>
public sealed class ItemEnhanceFilmInfo(EnhanceFilmInfo film)
{
    public EnhanceFilmInfo Data => film;
    public string TxtLevel => $"Lv : {film.Level}";
}
