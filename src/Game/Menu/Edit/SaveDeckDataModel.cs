using Vantrel.Records;

namespace Menu;

/// <summary>A team while it is looked at or edited: the numbers of the owned things in its slots.</summary>
public class SaveDeckDataModel
{
    public SaveDeckDataModel(EditType type)
    {
        int dolls = type == EditType.Support ? 6 : 5;
        DollList = [.. new int[dolls]];
        AvatarList = [.. new int[EditConst.AVATAR_EQUIP_COUNT]];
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

    /// <summary>Takes over a team of the server's. Slots that it does not name are empty.</summary>
    public void Load(EditTeamListData team)
    {
        TeamId = team.TeamId;
        Copy(team.UserDollIdListList, DollList);
        Copy(team.EquipAvatarIdListList, AvatarList);
        Copy(team.UserFilmIdListList, FilmList);
    }

    private static void Copy(IEnumerable<int> ids, List<int> slots)
    {
        for (int i = 0; i < slots.Count; i++) slots[i] = ids.ElementAtOrDefault(i);
    }
}
