/*
 * Finds the pictures of films, skills, tactics and states by id, with the shared Get and GetAsync
 * supplying the report and the placeholder on a miss. The film of a doll's slot takes one step
 * more: GetDollFilmIcon first lets FilmOfSlot turn the special slot values into picture ids, then
 * asks GetFilmSmallIcon.
 */
namespace Vantrel.Assets;

// Pictures of films, skills and states.
public static partial class ResourceManager_Vantrel
{
    /// <summary>
    /// These two ids are looked up like films, so a real film numbered 9998 or 9999 would share its
    /// small picture with a slot state.
    /// </summary>
    private const int OpenFilmSlot = 9998;
    private const int EmptyFilmSlot = 9999;

    public static Sprite? GetFilmSmallIcon(this ResourceManager manager, int filmId) =>
        Get<Sprite>(manager, AssetKind.FilmSmall, filmId);

    public static void GetFilmSmallIconAsync(this ResourceManager manager, int filmId, Action<Sprite?>? callback) =>
        GetAsync(manager, AssetKind.FilmSmall, callback, filmId);

    /// <summary>
    /// Takes film ids as they are; the slot values -1 and 0 are translated only on the way through
    /// GetDollFilmIcon.
    /// </summary>
    public static Sprite? GetFilmBigIcon(this ResourceManager manager, int filmId) =>
        Get<Sprite>(manager, AssetKind.FilmBig, filmId);

    public static void GetFilmBigIconAsync(this ResourceManager manager, int filmId, Action<Sprite?>? callback) =>
        GetAsync(manager, AssetKind.FilmBig, callback, filmId);

    public static Sprite? GetPassiveSkillIcon(this ResourceManager manager, int skillId) =>
        Get<Sprite>(manager, AssetKind.PassiveSkill, skillId);

    public static void GetPassiveSkillIconAsync(this ResourceManager manager, int skillId, Action<Sprite?>? callback) =>
        GetAsync(manager, AssetKind.PassiveSkill, callback, skillId);

    public static Sprite? GetSkillIconQuest(this ResourceManager manager, int skillId) =>
        Get<Sprite>(manager, AssetKind.SkillQuest, skillId);

    public static Sprite? GetSkillIcon(this ResourceManager manager, int skillId) =>
        Get<Sprite>(manager, AssetKind.Skill, skillId);

    public static Sprite? GetSkillDetailName(this ResourceManager manager, int skillId) =>
        Get<Sprite>(manager, AssetKind.SkillDetailName, skillId);

    public static Sprite? GetSkillCutinLabel(this ResourceManager manager, int skillId) =>
        Get<Sprite>(manager, AssetKind.SkillCutinLabel, skillId);

    public static Sprite? GetBuddyCutinIcon(this ResourceManager manager, int buddyCutinId) =>
        Get<Sprite>(manager, AssetKind.BuddyCutin, buddyCutinId);

    public static Sprite? GetTacticsIcon(this ResourceManager manager, int id) => Get<Sprite>(manager, AssetKind.Tactics, id);

    public static void GetTacticsIconAsync(this ResourceManager manager, int id, Action<Sprite?>? callback) =>
        GetAsync(manager, AssetKind.Tactics, callback, id);

    public static Sprite? GetStatusIcon(this ResourceManager manager, int effect) =>
        Get<Sprite>(manager, AssetKind.Status, effect);

    public static Sprite? GetGvgBuffDetailIcon(this ResourceManager manager, int id) =>
        Get<Sprite>(manager, AssetKind.GvgBuffDetail, id);

    /// <summary>The film of a doll's slot: -1 is an open slot, 0 an empty one.</summary>
    public static Sprite? GetDollFilmIcon(this ResourceManager manager, int skillId) =>
        manager.GetFilmSmallIcon(FilmOfSlot(skillId));

    /// <summary>
    /// Turns -1 into 9998 and 0 into 9999, and leaves other values alone, so 12 stays 12 and -2
    /// stays -2. Since the result goes to GetFilmSmallIcon, a missing picture for slot value -1 is
    /// reported as "GetFilmSmallIcon(9998)", not under the doll getter.
    /// </summary>
    internal static int FilmOfSlot(int filmId) =>
        filmId switch
        {
            -1 => OpenFilmSlot,
            0 => EmptyFilmSlot,
            _ => filmId,
        };

    /// <summary>
    /// Loads a Texture where the other getters here load a Sprite. The fallback is loaded with the
    /// same type, so the placeholder of this kind must be loadable as a Texture too.
    /// </summary>
    public static Texture? GetDollSkillLabel(this ResourceManager manager, int id) =>
        Get<Texture>(manager, AssetKind.DollSkillLabel, id);
}
