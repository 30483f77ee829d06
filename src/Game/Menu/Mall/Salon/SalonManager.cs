using Vantrel.Assets;
using Vantrel.Media;

namespace Menu;

/// <summary>The one avatar that stands before the camera in the salon.</summary>
public class SalonManager : IService
{
    private const float Scale = 0.6f;

    private static readonly Vector3 sPlace = new(0, 0.1f, 4);

    private readonly WornParts mParts = new();
    private SceneObject? mPlayer;

    /// <summary>What the avatar was last built of.</summary>
    public AvatarPartsInfo Parts { get; private set; }

    private static ResourceManager Resources => ResourceManager.Instance;

    /// <summary>The camera outlives the scene, and would take the avatar along.</summary>
    public void OnUnregisteredByServiceLocator()
    {
        DestroySceneObject();
        mParts.Clear();
    }

    public SceneObject? GetSceneObject() => mPlayer;

    public void SetAvatar(int hair, int face, int tops, int bottoms)
    {
        DestroySceneObject();
        int[] ids = [hair, face, tops, bottoms];
        mParts.Load(ids);
        Parts = new AvatarPartsInfo(hair, face, tops, bottoms, 0);
        mPlayer = Resources.CreateAvatar(Parts, GameConfig.AnimatorType.Battle, 0);
        mParts.ReleaseAllBut(ids);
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
}
