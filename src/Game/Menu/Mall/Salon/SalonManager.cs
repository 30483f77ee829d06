using Vantrel.Assets;
using Vantrel.Media;

namespace Menu;

/// <summary>The one avatar that stands before the camera in the salon.</summary>
public class SalonManager : IService
{
    private const float Scale = 0.6f;

    private static readonly Vector3 sPlace = new(0, 0.1f, 4);

    private SceneObject? player;

    /// <summary>What the avatar was last built of.</summary>
    public AvatarPartsInfo Parts { get; private set; }

    private static ResourceManager Resources => ResourceManager.Instance;

    /// <summary>The camera outlives the scene, and would take the avatar along.</summary>
    public void OnUnregisteredByServiceLocator() => DestroySceneObject();

    public SceneObject? GetSceneObject() => player;

    public void SetAvatar(int hair, int face, int tops, int bottoms)
    {
        DestroySceneObject();
        var before = Parts;
        Parts = new AvatarPartsInfo(hair, face, tops, bottoms, 0);
        player = Resources.CreateAvatar(Parts, GameConfig.AnimatorType.Battle, 0);
        // Or everything that was ever tried on would stay until the scene ends.
        foreach (int id in IdsOf(before).Except([0, .. IdsOf(Parts)]))
            Resources.UnloadSimpleObject(Resources.LoadPrototype<SceneObject>(string.Format(AvatarFactory.ResourcePartsPath, id)));
        Present();

        static int[] IdsOf(AvatarPartsInfo parts) => [parts.HeadId, parts.FaceId, parts.TopsId, parts.BottomId];
    }

    /// <summary>Shows the avatar facing the camera, and lets it greet.</summary>
    public void Present()
    {
        if (player == null) return;
        player.SetActive(true);
        var place = player.Transform;
        place.SetParent(Camera.Main!.Transform, false);
        (place.LocalPosition, place.LocalEulerAngles, place.LocalScale) = (sPlace, new Vector3(0, 180, 0), new Vector3(Scale));
        player.GetInChildren<Animator>()?.SetTrigger(AnimatorKey.Idling_Equip);
    }

    public void DestroySceneObject()
    {
        Resources.DestroyGameObject(player);
        player = null;
    }
}
