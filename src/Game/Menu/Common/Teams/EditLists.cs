/*
 * Turns the sort enums into keys and bundles them with the tie break, the filter's values, a popup
 * and two channels. The three rule sets are built once, when the class is first used, and then
 * shared. Each runs its enum's values through the KeyOf overload of that type, which joins the
 * value's number and its label from EditExt to the field to compare. A new enum value needs a
 * label and its own arm in KeyOf, since the last arm sorts by date.
 */
using Vantrel.Records;
using AvatarKey = Menu.SortKey<Vantrel.Records.EditAvatarListData>;
using DollKey = Menu.SortKey<Vantrel.Records.EditDollListData>;
using FilmKey = Menu.SortKey<Vantrel.Records.EnhanceFilmInfo>;

namespace Menu;

/// <summary>How the three lists of a team screen are sorted and filtered.</summary>
public static class EditLists
{
    /// <summary>
    /// Number must be left out: KeyOf would ask for label 9, and the array ends at 8. Stars takes a
    /// rarity of one digit as it is and the tens of a longer one, so 4 and 45 both filter as 4.
    /// </summary>
    public static ListRules<EditDollListData> Dolls { get; } =
        new()
        {
            Keys = [.. Enum.GetValues<DollSortType>().Where(type => type != DollSortType.Number).Select(KeyOf)],
            TieBreak = doll => doll.DollId,
            Attribute = doll => doll.Attribute,
            Stars = doll => doll.Rarity < 10 ? doll.Rarity : doll.Rarity / 10,
            FilterPopup = () => new DollListFilterPopup(),
            SortChannel = ChannelHash.EditDollPopupSort,
            FilterChannel = ChannelHash.EditDollPopupFilter,
        };

    /// <summary>
    /// All is dropped as well as Number, so the first key is Rarity with id 1, and an id is one
    /// more than the key's position here.
    /// </summary>
    public static ListRules<EditAvatarListData> Avatars { get; } =
        new()
        {
            Keys =
            [
                .. Enum.GetValues<EditAvatarSortType>()
                    .Where(type => type is not (EditAvatarSortType.All or EditAvatarSortType.Number))
                    .Select(KeyOf),
            ],
            TieBreak = avatar => avatar.AvatarId,
            Attribute = avatar => avatar.DollType,
            Stars = avatar => avatar.Rarity,
            FilterPopup = () => new OtherListFilterPopup(),
            SortChannel = ChannelHash.EditAvatarPopupSort,
            FilterChannel = ChannelHash.EditAvatarPopupFilter,
        };

    /// <summary>
    /// The filter reads a film's Attribute while the key for Type reads its Type, so the two need
    /// not group films alike.
    /// </summary>
    public static ListRules<EnhanceFilmInfo> Films { get; } =
        new()
        {
            Keys =
            [
                .. Enum.GetValues<EditFilmSortType>()
                    .Where(type => type is not (EditFilmSortType.All or EditFilmSortType.Number))
                    .Select(KeyOf),
            ],
            TieBreak = film => film.FilmId,
            Attribute = film => film.Attribute,
            Stars = film => film.Rarity,
            FilterPopup = () => new OtherListFilterPopup(),
            SortChannel = ChannelHash.EditFilmPopupSort,
            FilterChannel = ChannelHash.EditFilmPopupFilter,
        };

    /// <summary>No list's button offers this one.</summary>
    public static DollKey SortByFriendShip { get; } = DollKey.Highest(id: -1, "親密度", doll => doll.FriendshipCurrent);

    /// <summary>
    /// Rarity compares the full number but shows its tens, so 45 and 40 are told apart though both
    /// show 4. Awake likewise orders by the raw count and shows only the stage.
    /// </summary>
    public static DollKey KeyOf(DollSortType type)
    {
        // The number is also the index of the label, so enum members and labels must keep the same
        // order.
        int id = (int)type;
        string label = type.DisplayName();
        return type switch
        {
            DollSortType.Rarity => DollKey.Highest(id, label, doll => doll.Rarity, shown: doll => doll.Rarity / 10),
            DollSortType.Type => DollKey.ByRole(id, label, doll => doll.DollType, doll => doll.Rarity),
            DollSortType.Level => DollKey.Highest(id, label, doll => doll.DollLevel),
            DollSortType.Atk => DollKey.Highest(id, label, doll => doll.DollAtk),
            DollSortType.Def => DollKey.Highest(id, label, doll => doll.DollDef),
            DollSortType.Hp => DollKey.Highest(id, label, doll => doll.DollHp),
            DollSortType.Limit => DollKey.Highest(id, label, doll => doll.DollLimit),
            DollSortType.Awake => DollKey.Highest(
                id,
                label,
                doll => doll.DollAwakeCount,
                shown: doll => EditUtil.AwakeStage(doll.DollAwakeCount)
            ),
            _ => DollKey.Newest(id, label, doll => doll.DollGetDate),
        };
    }

    /// <summary>
    /// All has an arm although Avatars leaves it out, so it can still be asked for directly: Atk
    /// 120 and Def 80 count as 200.
    /// </summary>
    public static AvatarKey KeyOf(EditAvatarSortType type)
    {
        int id = (int)type;
        string label = type.DisplayName();
        return type switch
        {
            EditAvatarSortType.All => AvatarKey.Highest(id, label, avatar => avatar.Atk + avatar.Def),
            EditAvatarSortType.Rarity => AvatarKey.Highest(id, label, avatar => avatar.Rarity),
            EditAvatarSortType.Type => AvatarKey.ByRole(id, label, avatar => avatar.DollType, avatar => avatar.Rarity),
            EditAvatarSortType.Atk => AvatarKey.Highest(id, label, avatar => avatar.Atk),
            EditAvatarSortType.Def => AvatarKey.Highest(id, label, avatar => avatar.Def),
            _ => AvatarKey.Newest(id, label, avatar => avatar.OptainDate),
        };
    }

    /// <summary>
    /// Films bring Hp too, so All adds three values: 50, 120 and 80 make 250.
    /// </summary>
    public static FilmKey KeyOf(EditFilmSortType type)
    {
        int id = (int)type;
        string label = type.DisplayName();
        return type switch
        {
            EditFilmSortType.All => FilmKey.Highest(id, label, film => film.Hp + film.Atk + film.Def),
            EditFilmSortType.Rarity => FilmKey.Highest(id, label, film => film.Rarity),
            EditFilmSortType.Type => FilmKey.ByRole(id, label, film => film.Type, film => film.Rarity),
            EditFilmSortType.Level => FilmKey.Highest(id, label, film => film.Level),
            EditFilmSortType.Atk => FilmKey.Highest(id, label, film => film.Atk),
            EditFilmSortType.Def => FilmKey.Highest(id, label, film => film.Def),
            EditFilmSortType.Hp => FilmKey.Highest(id, label, film => film.Hp),
            EditFilmSortType.Limit => FilmKey.Highest(id, label, film => film.FilmLimitCount),
            _ => FilmKey.Newest(id, label, film => film.OptainDate),
        };
    }
}
