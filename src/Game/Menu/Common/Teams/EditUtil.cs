/*
 * Adds up what a team's dolls, clothes and films are worth, and merges their tactics.
 * CalcDeckStatus walks the doll slots, gets each total from CalcDollStatus and leaves the final
 * number to TeamStrength. Nothing is stored between calls. Films are matched to dolls by position,
 * so empty slots must stay in those lists as null, whereas the clothes are offered to every doll
 * of the team.
 */
using Vantrel.Assets;
using Vantrel.Records;

namespace Menu;

/// <summary>The sums of a team, from the records of its slots. An empty slot has none.</summary>
public static class EditUtil
{
    /// <summary>
    /// The support doll's values arrive as Atk, Def, Hp, but the model takes Hp first, so they
    /// change places here.
    /// </summary>
    public static int CalcDeckStatus(
        IReadOnlyList<EditDollListData?> dolls,
        IReadOnlyList<EditAvatarListData?> avatars,
        IReadOnlyList<EnhanceFilmInfo?> films,
        int supportDollAtk,
        int supportDollDef,
        int supportDollHp
    ) =>
        TeamStrength.CalcDeckStatus(
            CalcDollStatuses(dolls, avatars, films),
            new DollStatusDataModel(supportDollHp, supportDollAtk, supportDollDef)
        );

    /// <summary>
    /// Two films belong to each slot: index 0 has films 0 and 1, index 3 has 6 and 7. The list must
    /// reach 2 * index + 1, or the indexer throws.
    /// </summary>
    public static DollStatusDataModel CalcDollStatus(
        int index,
        EditDollListData doll,
        IReadOnlyList<EditAvatarListData?> avatars,
        IReadOnlyList<EnhanceFilmInfo?> films
    ) =>
        new DollStatusDataModel(doll.DollHp, doll.DollAtk, doll.DollDef)
        + CalcDollAndAvatar(doll, avatars)
        + CalcDollAndFilm(films[2 * index], films[2 * index + 1]);

    /// <summary>What the team's clothes add to a doll.</summary>
    public static DollStatusDataModel CalcDollAndAvatar(EditDollListData doll, IReadOnlyList<EditAvatarListData?> avatars) =>
        TeamStrength.CalcDollStatus(default, (ERoleType)doll.DollType, [.. avatars.Select(RoleAndValues)], []);

    /// <summary>What her films add, whoever she is.</summary>
    public static DollStatusDataModel CalcDollAndFilm(EnhanceFilmInfo? film1, EnhanceFilmInfo? film2) =>
        Values(film1) + Values(film2);

    /// <summary>Whether a piece of clothing strengthens her.</summary>
    public static bool CheckAvatarBonus(EditDollListData doll, EditAvatarListData avatar) => doll.DollType == avatar.DollType;

    /// <summary>Whether a film is marked as one that suits her.</summary>
    public static bool CheckFilmBonus(EditDollListData? doll, EnhanceFilmInfo? film) =>
        EditConst.FILM_BONUS_FLAG && film != null && doll?.DollType == film.Type;

    /// <summary>Whether her second film slot is open.</summary>
    public static bool CheckAwakeFilmFrame(EditDollListData doll) => doll.DollAwakeCount >= (int)AwakeCategoryValue.AwakeSecond;

    /// <summary>
    /// Frames count from 0, which is rank C; the rank with the next number gives 1.
    /// </summary>
    public static int CalcDeckRankConvertFrameNum(int deckStatus) => TeamStrength.CalcDeckRank(deckStatus) - DeckRank.C;

    /// <summary>How many of her two final awakenings a doll has had.</summary>
    public static int AwakeStage(int awakeCount) => Enum.GetValues<AwakeCategoryValue>().Count(final => awakeCount >= (int)final);

    /// <summary>Those of the dolls who have awakened, then those of the films.</summary>
    public static List<EditTacticsDataModel> CalcTacticsList(
        IEnumerable<EditDollListData?> dolls,
        IEnumerable<EnhanceFilmInfo?> films
    )
    {
        // A doll before her first final awakening adds nothing; films need no such step.
        var ofDolls = dolls
            .OfType<EditDollListData>()
            .Where(doll => AwakeStage(doll.DollAwakeCount) > 0)
            .Select(doll => new EditTacticsDataModel(
                doll.TacticsId,
                doll.TacticsTitle,
                doll.TacticsDesc,
                doll.TacticsSkillIconId,
                doll.TpCount
            ));
        var ofFilms = films
            .OfType<EnhanceFilmInfo>()
            .Select(film => new EditTacticsDataModel(
                film.TacticsId,
                film.TacticsTitle,
                film.TacticsDesc,
                film.TacticsSkillIconId,
                film.TpCount
            ));
        // Tactics with the same Id become one entry: a doll and two films sharing it give level 3,
        // if the limit allows. Groups keep the order of first appearance, so a shared entry takes
        // its words and Tp from the doll.
        return
        [
            .. ofDolls
                .Concat(ofFilms)
                .GroupBy(tactics => tactics.Id)
                .Select(same => same.First() with { Level = Math.Min(same.Count(), EditConst.TACTICS_LEVEL_LIMIT) }),
        ];
    }

    /// <summary>
    /// Quality "c" gives 3; a letter outside a to d makes the lookup throw.
    /// </summary>
    public static Icon IconOf(EditAvatarListData avatar) =>
        Icon.Clothes(avatar.AvatarId, EditConst.AVATAR_QUALITY_NUM[avatar.Quality]);

    /// <summary>
    /// Slots are numbered before empty ones are skipped; otherwise a doll behind a gap would get
    /// another slot's films.
    /// </summary>
    private static IEnumerable<DollStatusDataModel> CalcDollStatuses(
        IReadOnlyList<EditDollListData?> dolls,
        IReadOnlyList<EditAvatarListData?> avatars,
        IReadOnlyList<EnhanceFilmInfo?> films
    )
    {
        foreach (var (slot, doll) in dolls.Index())
            if (doll != null)
                yield return CalcDollStatus(slot, doll, avatars, films);
    }

    private static DollStatusDataModel Values(EnhanceFilmInfo? film) => film == null ? default : new(film.Hp, film.Atk, film.Def);

    /// <summary>
    /// Clothes have no Hp, hence the 0. An empty slot becomes role 0 with zero values, while named
    /// roles start at 1.
    /// </summary>
    private static (ERoleType, DollStatusDataModel) RoleAndValues(EditAvatarListData? avatar) =>
        avatar == null ? default : ((ERoleType)avatar.DollType, new(0, avatar.Atk, avatar.Def));
}
