using Vantrel.Records;

namespace Menu;

/// <summary>A team while it is looked at or edited: the numbers of the owned things in its slots.</summary>
public class SaveDeckDataModel
{
    protected const int DollSlots = 5;
    protected const int SupportSlots = 6;

    public SaveDeckDataModel(EditType type)
        : this(type == EditType.Support ? SupportSlots : DollSlots, EditConst.AVATAR_EQUIP_COUNT) { }

    protected SaveDeckDataModel(int dolls, int clothes)
    {
        DollList = [.. new int[dolls]];
        AvatarList = [.. new int[clothes]];
        FilmList = [.. new int[2 * dolls]];
    }

    public int TeamId { get; set; }
    public List<int> DollList { get; }
    public List<int> AvatarList { get; }

    /// <summary>The doll in slot i has the films in slots 2i and 2i + 1.</summary>
    public List<int> FilmList { get; }

    public void SetDollData(int index, int userDollId) => DollList[index] = userDollId;

    public void SetAvatarData(int index, int userAvatarId) => AvatarList[index] = userAvatarId;

    public void SetFilmData(int index, int userFilmId) => FilmList[index] = userFilmId;

    /// <summary>
    /// Fills a slot with a doll, the helper or nothing. Neither it nor a slot that she has left keeps its films.
    /// </summary>
    public void PutDoll(int index, int userDollId)
    {
        if (userDollId > 0 && DollList.IndexOf(userDollId) is >= 0 and var left)
            PutDoll(left, EditConst.BLANK_ID);
        DollList[index] = userDollId;
        ClearFilms(index);
    }

    public void PutFilm(int index, int userFilmId) => Move(FilmList, index, userFilmId);

    public void PutAvatar(int index, int userAvatarId) => Move(AvatarList, index, userAvatarId);

    public void ClearFilms(int dollIndex)
    {
        FilmList[2 * dollIndex] = EditConst.BLANK_ID;
        if (FilmList[2 * dollIndex + 1] != EditConst.LOCKED_CODE)
            FilmList[2 * dollIndex + 1] = EditConst.BLANK_ID;
    }

    public UpLink_DecisionTeamDataGenerator ToRequest() =>
        new()
        {
            TeamId = TeamId,
            UserDollIdList = [.. DollList],
            EquipAvatarIdList = [.. AvatarList],
            UserFilmIdList = [.. FilmList],
        };

    private static void Move(List<int> slots, int index, int id)
    {
        if (slots.IndexOf(id) is >= 0 and var left)
            slots[left] = EditConst.BLANK_ID;
        slots[index] = id;
    }
}

/// <summary>A support team without the slots for clothes, which its request still has to carry.</summary>
public class SaveSupportDeckDataModel() : SaveDeckDataModel(SupportSlots, clothes: 0);
