/*
 * Builds the mall's cut scenes and keeps the scene objects they move. Other code takes a
 * MallCutScene from the properties and plays it; that asks back through GetCutSceneModel for its
 * owners and the camera. Objects are found by name in the town's SpecialBoneDictionary and kept in
 * mModelContainer. The constructor already needs the town, the main camera and a registered
 * MallResourcesManager. Two flights of state outlive a single scene: the workshop background and
 * the owners' sizes, set up for the making of clothes and put back by the flight home.
 */
using Vantrel.Media;
using static Vantrel.Cutscene.CutSceneScriptId;

namespace Menu;

/// <summary>Finds the town's table of named objects.</summary>
public class MallResourcesManager : IService
{
    /// <summary>
    /// A failed search is not kept, since null makes the next read search again; once found, the
    /// table stays.
    /// </summary>
    public SpecialBoneDictionary? SpecialBoneDictionary =>
        field ??= App.Scenes.Find("SceneResourceContainer")?.Get<SpecialBoneDictionary>();

    /// <summary>The choice of a team, for the quests in which a material can be found.</summary>
    public PopupSelectDeck PopupSelectDeck => field ??= ServiceLocator.Require<QuestHelper>().popupSelectDeck;
}

/// <summary>Where the camera stands, and its angles in degrees.</summary>
public readonly record struct CameraPose(Vector3 Position, Vector3 Rotation)
{
    public void Take()
    {
        var eye = Camera.RequireMain().Transform;
        eye.Position = Position;
        eye.LocalEulerAngles = Rotation;
    }
}

/// <summary>The mall's flights and the making of clothes, with the owners and the backgrounds that take part in them.</summary>
public class MallCutSceneManager : IService
{
    public const string MainCamera = "MAIN_CAMERA";

    private const string Flight = "Mall/MallEnterShop_0000_";
    private const string Making = "Mall/MallSalonCreate_0000_";
    private const string Stylist = "Mall1";
    private const string Seamstress = "Mall2";
    private const string Shopkeeper = "Mall4";
    private const string Clerk = "Mall5";
    private const string RESOURCE_PATH_CUT_SCENE_BACK_GROUND_MODEL = "Fie_6009_01";
    private const float OwnerScale = 1.5f;

    private static readonly string[] sResourcePathOwner = [Stylist, Seamstress, Shopkeeper, Clerk];

    /// <summary>By <see cref="MallType"/>.</summary>
    private static readonly CameraPose[] sAreaPoses =
    [
        new(new(5.44f, 3.86f, 9.52f), new(16.21f, 123.81f, -4.44f)),
        new(new(21.22f, 5.1f, -56.89f), new(14.83f, 152.22f, 1.39f)),
        new(new(-12.3f, 2, -4.5f), new(4.01f, 222.53f, 3.23f)),
    ];

    private readonly Dictionary<string, SceneObject> mModelContainer = [];
    private readonly List<MallCutScene> mCutScenes = [];

    public MallCutSceneManager()
    {
        // Hiding them also looks each one up, so a missing owner or background throws here and not
        // in the middle of a flight.
        foreach (string name in sResourcePathOwner.Append(RESOURCE_PATH_CUT_SCENE_BACK_GROUND_MODEL))
            SetActiveBackGroungModel(name, false);
        SetDefaultTransformForOwner();

        // Taken before any flight has moved the camera: this is where the flight home puts it if
        // its script cannot be played.
        var eye = Camera.RequireMain().Transform;
        var wholeTown = new CameraPose(eye.Position, eye.LocalEulerAngles);
        var pilot = new MallCutSceneModel(Flight + "Controller_00", Type_Controller);
        cutSceneGoToHome = Add(wholeTown, CloseWorkshop, pilot, Lens(Flight + "Camera_00"));
        cutSceneGoToExchanges = Add(
            PoseOf(MallType.exchange),
            null,
            pilot,
            Lens(Flight + "Camera_01"),
            new(Flight + "AttackerOwner_01", Type_AttackerOwner, Clerk)
        );
        cutSceneGoToShop = Add(
            PoseOf(MallType.shop),
            null,
            pilot,
            Lens(Flight + "Camera_02"),
            new(Flight + "AttackerOwner_02", Type_AttackerOwner, Shopkeeper)
        );
        cutSceneGoToSalon = Add(
            PoseOf(MallType.salon),
            null,
            pilot,
            Lens(Flight + "Camera_03"),
            new(Flight + "AttackerOwner_03", Type_AttackerOwner, Stylist),
            new(Flight + "Attacker_03", Type_Attacker, Seamstress)
        );
        // The two owners need separate ids, as scripts and their targets are registered by id;
        // hence the added bit for the second. The controller stands first because the process is
        // created from the first entry.
        cutSceneMakeAvater = Add(
            PoseOf(MallType.salon),
            OpenWorkshop,
            new(Making + "Controller_00", Type_Controller),
            Lens(Making + "Camera_00"),
            new(Making + "AttackerOwner_00", Type_AttackerOwner, Stylist),
            new(Making + "AttackerOwner_01", Type_AttackerOwner | 1, Seamstress)
        );
        // No controller here, so the camera script itself is the first entry and starts the scene.
        // Without a prepare step the workshop stays as it is.
        cutSceneMakeAvaterFinish = Add(PoseOf(MallType.salon), null, Lens("Mall/MallEnterShop_0001_Camera_03"));

        static MallCutSceneModel Lens(string script) => new(script, Type_Camera, MainCamera);
    }

    public MallCutScene cutSceneGoToHome { get; }
    public MallCutScene cutSceneGoToExchanges { get; }
    public MallCutScene cutSceneGoToShop { get; }
    public MallCutScene cutSceneGoToSalon { get; }
    public MallCutScene cutSceneMakeAvater { get; }
    public MallCutScene cutSceneMakeAvaterFinish { get; }

    public static CameraPose PoseOf(MallType area) => sAreaPoses[(int)area];

    /// <summary>The end of the scene cuts a flight short, and nobody is left to arrive.</summary>
    public void OnUnregisteredByServiceLocator() => mCutScenes.ForEach(cutScene => cutScene.SetCallBack(null));

    /// <summary>
    /// The camera is asked for afresh each time, while other objects are searched once and then
    /// kept. A failed search throws before anything is stored.
    /// </summary>
    public SceneObject GetCutSceneModel(string name)
    {
        if (name == MainCamera)
            return Camera.RequireMain().Object;
        if (mModelContainer.TryGetValue(name, out var model))
            return model;
        var found = FindInTown(name);
        mModelContainer[name] = found;
        return found;
    }

    public void SetActiveBackGroungModel(string name, bool isActive) => GetCutSceneModel(name).SetActive(isActive);

    public void SetDefaultTransformForOwner()
    {
        foreach (string owner in sResourcePathOwner)
            Scale(owner, OwnerScale);
    }

    /// <summary>
    /// Puts the camera at the area at once; no owner appears and no callback runs.
    /// </summary>
    public void SkipCutScene(MallType area) => PoseOf(area).Take();

    /// <summary>
    /// A missing container, table or entry all end in the same exception.
    /// </summary>
    private static SceneObject FindInTown(string name) =>
        ServiceLocator.Require<MallResourcesManager>().SpecialBoneDictionary?[HashCodeUtility.GetHashCode(name)]?.Object
        ?? throw new InvalidOperationException($"The town of the mall has no {name}.");

    private MallCutScene Add(CameraPose end, Action? prepare, params MallCutSceneModel[] entries)
    {
        mCutScenes.Add(new MallCutScene(this, end, prepare, entries));
        return mCutScenes[^1];
    }

    /// <summary>
    /// Runs before the making scene plays. The owners shrink from 1.5 to 0.95 and 1 and keep that
    /// size until CloseWorkshop.
    /// </summary>
    private void OpenWorkshop()
    {
        Scale(Seamstress, 0.95f);
        Scale(Stylist, 1);
        SetActiveBackGroungModel(RESOURCE_PATH_CUT_SCENE_BACK_GROUND_MODEL, true);
    }

    /// <summary>
    /// Runs as the flight home begins, and is what undoes OpenWorkshop: both backgrounds go and all
    /// four owners return to 1.5.
    /// </summary>
    private void CloseWorkshop()
    {
        SetActiveBackGroungModel(RESOURCE_PATH_CUT_SCENE_BACK_GROUND_MODEL, false);
        SetActiveBackGroungModel("Fie_6010_01", false);
        SetDefaultTransformForOwner();
    }

    private void Scale(string owner, float scale) => GetCutSceneModel(owner).Transform.LocalScale = new Vector3(scale);
}
