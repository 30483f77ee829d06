/*
 * Describes a picture as a value, an id with the getter that finds its sprite, and fetches nothing
 * until Load is called. Because Picture is a record, two descriptions are equal when id, getter
 * and edge agree, which lets a slot recognise what it shows already. Drive and Tile of the same
 * doll share the id but differ in the getter, so they count as different pictures.
 */
using Vantrel.Assets;
using Vantrel.Gui;

namespace Vantrel.Battle;

/// <summary>
/// The pictures of a battle's screen, for <see cref="PictureSlots.ShowIcon"/>: one that a slot shows already is not loaded again.
/// </summary>
internal static class BattlePictures
{
    public const int LockedSkillId = 9998;
    public const int EmptySkillId = 9999;

    private const float BadgeSize = 128;

    public static Icon Drive(BattleCharacter character) =>
        new Picture(character.GameObjectPrototypeId, ResourceManager_Vantrel.GetDriveIcon);

    public static Icon Tile(BattleCharacter doll) =>
        new Picture(doll.GameObjectPrototypeId, ResourceManager_Vantrel.GetSkillDriveIcon);

    public static Icon Bust(BattleCharacter doll) =>
        new Picture(doll.GameObjectPrototypeId, ResourceManager_Vantrel.GetDollSkillCutinIcon);

    public static Icon SmallBust(BattleCharacter doll) =>
        new Picture(doll.GameObjectPrototypeId, ResourceManager_Vantrel.GetDollSkillIcon);

    public static Icon Name(BattleCharacter doll) =>
        new Picture(doll.GameObjectPrototypeId, ResourceManager_Vantrel.GetStoryHelper);

    /// <summary>
    /// Takes active skills only: another kind of SkillBase fails in the cast.
    /// </summary>
    public static Icon Skill(SkillBase skill) => Skill(((Skill_Active)skill).IconId);

    public static Icon Skill(int iconId) => new Picture(iconId, ResourceManager_Vantrel.GetPassiveSkillIcon);

    public static Icon Status(EArtEffectDisplayId id) => new Picture((int)id, ResourceManager_Vantrel.GetArtEffectIcon);

    public static Icon Tactics(int iconId) => new Picture(iconId, ResourceManager_Vantrel.GetTacticsIcon, BadgeSize);

    public static Icon Emblem(int logoId) => new Picture(logoId, ResourceManager_Vantrel.GetTeamEmblem, BadgeSize);

    /// <summary>
    /// Pass a method group as Get, as above; a lambda that captures something would make a new,
    /// unequal delegate on each call and defeat the comparison.
    /// </summary>
    private sealed record Picture(int Id, Func<ResourceManager, int, Sprite?> Get, float Edge = 0) : Icon
    {
        public override float Size => Edge;

        /// <summary>
        /// Calls back before it returns, with null when the getter finds no sprite.
        /// </summary>
        public override void Load(Action<Sprite?> done) => done(Get(ResourceManager.Instance, Id));
    }
}
