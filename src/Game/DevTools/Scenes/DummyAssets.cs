/*
 * Runs a table of asset getters against ids and names chosen to be missing, and reports what each
 * one delivers. AskForAll walks the table; every entry, immediate or asynchronous, has the same
 * callback form, so all results pass through Deliver. There the caller sees the asset first, and a
 * figure is then destroyed.
 */
using Vantrel.Assets;

namespace Vantrel.DevTools;

/// <summary>Asks the catalogue for things that do not exist. Each getter must deliver the placeholder of its kind.</summary>
public static class DummyAssets
{
    /// <summary>
    /// Must stay an id without an asset; if one existed, its getter would deliver that asset and
    /// the placeholder would go untested.
    /// </summary>
    private const int Id = 99999;
    private const GameConfig.AnimatorType Moves = GameConfig.AnimatorType.Battle;

    /// <summary>
    /// Each entry receives the manager as an argument when it is asked, so building the table
    /// touches no ResourceManager. The name is more than a label: Deliver chooses by its prefix how
    /// a figure is destroyed, so a new getter that creates avatars must keep "CreateAvatar" at the
    /// front.
    /// </summary>
    private static readonly Getter[] sGetters =
    [
        Now("CreateDoll", from => from.CreateDoll(Id, Moves, 0)),
        new("CreateDollAsync", (from, done) => from.CreateDollAsync(Id, done, Moves, 0, false)),
        Now("CreateEnemy", from => from.CreateEnemy(Id, Moves, 0)),
        new("CreateEnemyAsync", (from, done) => from.CreateEnemyAsync(Id, done, Moves, 0)),
        Now("CreateBattleParticle", from => from.CreateBattleParticle(Id)),
        Now("CreateAvatar", from => from.CreateAvatar(Parts, Moves, 0)),
        new("CreateAvatarAsync", (from, done) => from.CreateAvatarAsync(Parts, done, Moves, 0)),
        new("CreateCoreAsync", (from, done) => from.CreateCoreAsync(Id, done)),
        // Only the form that takes a text has a placeholder.
        Now("GetCameramanAnimatorController", from => from.GetCameramanAnimatorController($"{Id}")),
        Now("GetArtEffectIcon_Apply", from => from.GetArtEffectIcon_Apply(Id)),
        Now("GetArtEffectIcon", from => from.GetArtEffectIcon(Id)),
        Now("GetTributeIcon", from => from.GetTributeIcon(Id)),
        Now("GetDriveIcon", from => from.GetDriveIcon(Id)),
        new("GetDriveIconAsync", (from, done) => from.GetDriveIconAsync(Id, done)),
        Now("GetSkillDriveIcon", from => from.GetSkillDriveIcon(Id)),
        Now("GetPictureMotionIcon", from => from.GetPictureMotionIcon(Id)),
        Now("GetStampIcon", from => from.GetStampIcon(Id, Id)),
        Now("GetDollCardIllustNamePicture", from => from.GetDollCardIllustNamePicture(Id)),
        Now("GetDollSkillIcon", from => from.GetDollSkillIcon(Id)),
        Now("GetDollSkillCutinIcon", from => from.GetDollSkillCutinIcon(Id)),
        Now("GetPassiveSkillIcon", from => from.GetPassiveSkillIcon(Id)),
        Now("GetStarIcon", from => from.GetStarIcon(Id)),
        Now("GetDollAdIcon", from => from.GetDollAdIcon(Id)),
        Now("GetFilmSmallIcon", from => from.GetFilmSmallIcon(Id)),
        Now("GetFilmBigIcon", from => from.GetFilmBigIcon(Id)),
        Now("GetDollBurstNamePicture", from => from.GetDollBurstNamePicture(Id)),
        Now("GetDollSkillLabel", from => from.GetDollSkillLabel(Id)),
        Now("GetDollCharacterImage", from => from.GetDollCharacterImage(Id)),
        Now("GetSkillIconQuest", from => from.GetSkillIconQuest(Id)),
        Now("GetSkillIcon", from => from.GetSkillIcon(Id)),
        Now("GetSkillDetailDollIcon", from => from.GetSkillDetailDollIcon(Id)),
        Now("GetSkillDetailName", from => from.GetSkillDetailName(Id)),
        Now("GetSkillCutinLabel", from => from.GetSkillCutinLabel(Id)),
        Now("GetGuiItem", from => from.GetGuiItem(Id)),
        Now("GetTeamEmblem", from => from.GetTeamEmblem(Id)),
        Now("GetItemIconS", from => from.GetItemIconS(Id)),
        Now("GetItemIconM", from => from.GetItemIconM(Id)),
        Now("GetItemIconL", from => from.GetItemIconL(Id)),
        Now("GetFoodIcon", from => from.GetFoodIcon(Id)),
        Now("GetMaterialIcon", from => from.GetMaterialIcon(Id)),
        Now("GetMaterialAvaterIcon", from => from.GetMaterialAvaterIcon("NG999")),
        Now("GetMaterialFoodIcon", from => from.GetMaterialFoodIcon("NG999")),
        Now("GetTacticsIcon", from => from.GetTacticsIcon(Id)),
        Now("GetGvgBuffDetailIcon", from => from.GetGvgBuffDetailIcon(Id)),
        Now("GetItemAvatar", from => from.GetItemAvatar(Id)),
        Now("GetAvatarEquipIcon", from => from.GetAvatarEquipIcon(Id)),
        Now("GetAvatarColorIcon", from => from.GetAvatarColorIcon("Infrared")),
        Now("GetAvatarHeadIcon", from => from.GetAvatarHeadIcon(Id)),
        Now("GetAvatarFaceIcon", from => from.GetAvatarFaceIcon(Id)),
        Now("GetAvatarVoiceIcon", from => from.GetAvatarVoiceIcon(Id)),
        Now("GvgMedalIcon", from => from.GvgMedalIcon(Id)),
        Now("GetStatusIcon", from => from.GetStatusIcon(Id)),
        Now("GetBackground", from => from.GetBackground(Id)),
        Now("GetChapterImage", from => from.GetChapterImage(Id)),
        Now("GetStoryHelper", from => from.GetStoryHelper(Id)),
        new("GetStoryHelperAsync", (from, done) => from.GetStoryHelperAsync(Id, done)),
        Now("GetAwakeItemIcon", from => from.GetAwakeItemIcon(Id)),
        Now("GetPersonIcon", from => from.GetPersonIcon(Id)),
        Now("GetDebriIcon", from => from.GetDebriIcon(Id)),
        new("GetDollIconAsync", (from, done) => from.GetDollIconAsync(Id, done)),
        Now("GetIslandTopImage", from => from.GetIslandTopImage(Id)),
        Now("GetPlaceImage", from => from.GetPlaceImage(Id)),
        Now("GetAllImage", from => from.GetAllImage("Nothing")),
    ];

    /// <summary>
    /// In the order of the table and without asking for anything, so a caller can list the names
    /// beforehand and see which have not delivered yet.
    /// </summary>
    public static IEnumerable<string> Getters => sGetters.Select(getter => getter.Name);

    private static AvatarPartsInfo Parts => new(Id, Id, Id, Id, Id);

    /// <param name="onDelivered">Takes the name of each getter and what it has delivered, some in later frames.</param>
    public static void AskForAll(Action<string, object?> onDelivered)
    {
        // Entries made by Now deliver before their ask returns, while the asynchronous ones may do
        // so after the loop has ended. The return of this method therefore does not mean that all
        // results are in.
        foreach (var (name, ask) in sGetters)
            ask(ResourceManager.Instance, asset => Deliver(name, asset));

        void Deliver(string name, object? asset)
        {
            // Comes before the destruction, so the caller can still examine a figure, but must
            // take what it needs during the call and not keep the object. A null is reported like
            // any other result; it then fails the type test below and nothing is destroyed.
            onDelivered(name, asset);
            // Figures outlive the scene, and would stand in the next battle.
            if (asset is not SceneObject figure)
                return;
            // Avatars are released by a different method from the other figures. "CreateAvatar"
            // and "CreateAvatarAsync" both match and go to DestroySimpleObject; "CreateDoll" or
            // "CreateEnemyAsync" do not, and go to DestroyGameObject. Icons and images never get
            // here, unless they arrive as a SceneObject.
            if (name.StartsWith("CreateAvatar", StringComparison.Ordinal))
                ResourceManager.Instance.DestroySimpleObject(figure);
            else
                ResourceManager.Instance.DestroyGameObject(figure);
        }
    }

    /// <summary>
    /// Wraps a getter that returns its asset into the callback form: for "GetFoodIcon" it calls the
    /// getter with the id and hands the result to done at once, in the same call.
    /// </summary>
    private static Getter Now(string name, Func<ResourceManager, object?> get) => new(name, (from, done) => done(get(from)));

    /// <summary>
    /// Ask must pass its result to the given callback, since its own return carries nothing; an
    /// entry that does not call it is missing from the report.
    /// </summary>
    private sealed record Getter(string Name, Action<ResourceManager, Action<object?>> Ask);
}
