using Vantrel.Assets;
using Vantrel.Media;

namespace Menu;

/// <summary>The one avatar that stands before the camera in the salon.</summary>
public class SalonManager : IService
{
    private const float Scale = 0.6f;

    private static readonly Vector3 sPlace = new(0, 0.1f, 4);

    /// <summary>The templates of the parts that are worn, by their ids.</summary>
    private readonly Dictionary<int, SceneObject> mTemplates = [];
    private SceneObject? mPlayer;

    /// <summary>What the avatar was last built of.</summary>
    public AvatarPartsInfo Parts { get; private set; }

    private static ResourceManager Resources => ResourceManager.Instance;

    /// <summary>The camera outlives the scene, and would take the avatar along.</summary>
    public void OnUnregisteredByServiceLocator()
    {
        DestroySceneObject();
        foreach (int id in mTemplates.Keys)
            Resources.RemoveAllResourcesCacheByTag(TagOf(id), true);
    }

    public SceneObject? GetSceneObject() => mPlayer;

    public void SetAvatar(int hair, int face, int tops, int bottoms)
    {
        DestroySceneObject();
        int[] ids = [hair, face, tops, bottoms];
        foreach (int id in ids.Except([0, .. mTemplates.Keys]))
            LoadPart(id);
        Parts = new AvatarPartsInfo(hair, face, tops, bottoms, 0);
        mPlayer = Resources.CreateAvatar(Parts, GameConfig.AnimatorType.Battle, 0);
        foreach (int id in mTemplates.Keys.Except(ids).ToList())
            ReleasePart(id);
        Present();
    }

    /// <summary>Shows the avatar facing the camera, and lets it greet.</summary>
    public void Present()
    {
        if (mPlayer == null)
            return;
        mPlayer.SetActive(true);
        var place = mPlayer.Transform;
        place.SetParent(Camera.Main!.Transform, false);
        (place.LocalPosition, place.LocalEulerAngles, place.LocalScale) = (sPlace, new Vector3(0, 180, 0), new Vector3(Scale));
        mPlayer.GetInChildren<Animator>()?.SetTrigger(AnimatorKey.Idling_Equip);
    }

    public void DestroySceneObject()
    {
        Resources.DestroyGameObject(mPlayer);
        mPlayer = null;
    }

    private static string TagOf(int partId) => $"Salon{partId}";

    private static SkinnedMeshRenderer? SkinOf(SceneObject template) => template.GetInChildren<SkinnedMeshRenderer>();

    private void LoadPart(int id)
    {
        using var _ = Resources.For(TagOf(id));
        if (Resources.LoadPrototype<SceneObject>(string.Format(AvatarFactory.ResourcePartsPath, id)) is { } template)
            mTemplates[id] = template;
    }

    /// <summary>Or everything that was ever tried on would stay until the scene ends. Plain parts share their material.</summary>
    private void ReleasePart(int id)
    {
        mTemplates.Remove(id, out var template);
        var skin = SkinOf(template!);
        var material = mTemplates.Values.Any(worn => SkinOf(worn)?.SharedMaterial == skin?.SharedMaterial)
            ? null
            : skin?.SharedMaterial;
        foreach (object asset in new object?[] { template, skin?.SharedMesh, material, material?.MainTexture }.OfType<object>())
            App.Content.Unload(asset);
        Resources.RemoveAllResourcesCacheByTag(TagOf(id), true);
    }
}
