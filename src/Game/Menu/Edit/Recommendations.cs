namespace Menu;

/// <summary>Fills the slots of the team in hand with the strongest things that the player has.</summary>
public static class Recommendations
{
    /// <summary>The stronger a doll, the stronger her films.</summary>
    public static void RecommendFilmSelect(EditStorage storage)
    {
        var films = new Queue<int>(
            EditLists.Films.Sort(storage.filmList, EditLists.KeyOf(EditFilmSortType.All)).Select(film => film.UserFilmId)
        );
        var dolls = storage
            .DeckDolls.Index()
            .OrderByDescending(slot => slot.Item?.DollHp + slot.Item?.DollAtk + slot.Item?.DollDef);
        foreach (var (slot, doll) in dolls)
        {
            if (doll == null)
                continue;
            storage.temporarySaveData.SetFilmData(2 * slot, Next());
            if (EditUtil.CheckAwakeFilmFrame(doll))
                storage.temporarySaveData.SetFilmData(2 * slot + 1, Next());
        }

        int Next() => films.TryDequeue(out int id) ? id : EditConst.BLANK_ID;
    }

    /// <summary>Those of a role come before all others, and the very first is the main piece.</summary>
    public static void RecommendAvatarSelect(EditStorage storage, RecommendType type)
    {
        List<int> picks =
        [
            .. EditLists
                .Avatars.Sort(storage.avatarList, EditLists.KeyOf(EditAvatarSortType.All))
                .OrderByDescending(avatar => type != RecommendType.Parameter && avatar.DollType == (int)type)
                .Select(avatar => avatar.UserAvatarId),
        ];
        for (int slot = 0; slot < EditConst.AVATAR_EQUIP_COUNT; slot++)
            storage.temporarySaveData.SetAvatarData(slot, picks.ElementAtOrDefault(slot));
    }
}
