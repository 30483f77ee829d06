using Vantrel.Media;
using SimpleTransform = Vantrel.Media.ExtractTransformData.SimpleTransform;

namespace Vantrel.Rooms;

/// <summary>The room's field: its scene, the places where avatars appear, and what a tap hits.</summary>
public class FreeRunFieldManager(FreeRunService service) : FreeRunBaseManager(service)
{
    private const string SceneRootTag = "SceneRoot";
    private const string StringFieldArea = "FieldArea";
    private const string ExtractTransformPath = "ScriptableObject/Fie_{0}";

    private ExtractTransformData? mAvatarTransformData;
    private SpecialBoneDictionary? mSceneObjects;
    private Scene? mFieldScene;
    private bool mIsDestroyed;

    /// <summary>The scene that was active before the field, and is again after it.</summary>
    public Scene? MenuScene { get; private set; }

    /// <summary>The floor on which one can walk.</summary>
    public SceneObject? FieldAreaObject { get; private set; }

    /// <summary>Without them nobody can be placed.</summary>
    public bool HasLandingPoints => mAvatarTransformData is { LandingPointList.Count: > 0 };

    public bool IsGateway => Places.IsGateway;

    private ExtractTransformData Places =>
        mAvatarTransformData ?? throw new InvalidOperationException("The room has no list of places.");

    public void LoadExtractTransformData(int fieldId) =>
        mAvatarTransformData = ResourceManager.Instance.LoadPrototype<ExtractTransformData>(
            string.Format(ExtractTransformPath, fieldId)
        );

    /// <summary>
    /// Loads the field and makes it the active scene. One that comes after the visit has ended is let go without a word.
    /// </summary>
    public void LoadFieldScene(string sceneName, Action<bool> onLoaded)
    {
        var resources = ResourceManager.Instance;
        resources.RunAsyncTask(resources.LoadSceneOfBundle(sceneName, Take));

        void Take(Scene? scene)
        {
            if (scene != null && mIsDestroyed)
                App.Scenes.UnloadAsync(scene);
            if (mIsDestroyed)
                return;
            if (scene != null)
                SetFieldScene(scene);
            onLoaded(FieldAreaObject != null);
        }
    }

    public override void Destroy()
    {
        mIsDestroyed = true;
        if (MenuScene is { IsLoaded: true, IsUnloading: false })
            App.Scenes.SetActive(MenuScene);
        if (mFieldScene is { IsLoaded: true })
            App.Scenes.UnloadAsync(mFieldScene);
    }

    public SceneObject? GetGameOjbectByName(string name) => mSceneObjects?[HashCodeUtility.GetHashCode(name)]?.Object;

    /// <summary>A landing point; the numbers beyond the last begin again.</summary>
    public SimpleTransform GetAvatarTransform(int number)
    {
        var points = Places.LandingPointList;
        return points[(int)((uint)number % points.Count)];
    }

    /// <summary>Where the player's own avatar appears.</summary>
    public SimpleTransform GetAvatarStartTransform(int number) => IsGateway ? GetGatewayTransform() : GetAvatarTransform(number);

    public SimpleTransform GetGatewayTransform() => Places.GatewayPoint;

    /// <summary>Where an avatar belongs, as far as the server has told.</summary>
    public SimpleTransform PlaceOf(FreeRunAvatarInfoData info) =>
        info.PositionId == FreeRunAvatarInfoData.NoLandingPoint
            ? new() { position = info.Position, rotation = info.Rotation }
            : GetAvatarTransform(info.PositionId);

    /// <summary>Whether the floor is the first thing under a pixel, and where.</summary>
    public bool IsHitFieldArea(Vector2 pixel, out Vector3 position)
    {
        position = Vector3.Zero;
        if (Cast(pixel) is not { } hit || hit.Object != FieldAreaObject)
            return false;
        position = hit.Point with { Y = 0 };
        return true;
    }

    public SceneObject? GetHitObject(Vector2 pixel) => Cast(pixel)?.Object;

    private static (SceneObject Object, Vector3 Point)? Cast(Vector2 pixel) =>
        Camera.Main is { } camera ? Physics.Raycast(camera.ScreenRay(pixel)) : null;

    private void SetFieldScene(Scene scene)
    {
        MenuScene = App.Scenes.Active;
        mFieldScene = scene;
        App.Scenes.SetActive(scene);
        mSceneObjects = scene.Roots.FirstOrDefault(root => root.Tag == SceneRootTag)?.Get<SpecialBoneDictionary>();
        FieldAreaObject = GetGameOjbectByName(StringFieldArea);
    }
}
