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
    private ModelRotationControlerWidget? mTouchArea;

    /// <summary>What the avatar was last built of.</summary>
    public AvatarPartsInfo Parts { get; private set; }

    /// <summary>What the player has put on in the dress-up. None until the server has told what there is.</summary>
    public DressUpSelection? Selection { get; set; }

    private static ResourceManager Resources => ResourceManager.Instance;

    /// <summary>The camera outlives the scene, and would take the avatar along.</summary>
    public void OnUnregisteredByServiceLocator()
    {
        DestroySceneObject();
        mParts.Clear();
    }

    public SceneObject? GetSceneObject() => mPlayer;

    /// <summary>Builds the avatar in what the player has put on.</summary>
    public void SetAvatar()
    {
        if (Selection?.InTheSalon is { } worn)
            SetAvatar(worn.HeadId, worn.FaceId, worn.TopsId, worn.BottomId);
    }

    /// <summary>Loads beside the game what the player has put on. Building the avatar then holds up no frame.</summary>
    public void LoadAhead(Action onLoaded)
    {
        if (Selection?.InTheSalon is { } worn)
            mParts.LoadAhead([worn.HeadId, worn.FaceId, worn.TopsId, worn.BottomId], Finish);

        void Finish()
        {
            if (ServiceLocator.Get<SalonManager>() == this)
                onLoaded();
            else
                mParts.Clear();
        }
    }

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

    /// <summary>Builds the avatar in the background, for a screen that cannot wait. It then obeys the touch area.</summary>
    public void SetAvatarAsync(int hair, int face, int tops, int bottoms)
    {
        DestroySceneObject();
        Parts = new AvatarPartsInfo(hair, face, tops, bottoms, 0);
        Resources.CreateAvatarAsync(Parts, FinishedCreateAvatarAsync, GameConfig.AnimatorType.Battle, 0);
    }

    /// <summary>Keeps the area on which a drag turns the avatar.</summary>
    public void SetFrame(ModelRotationControlerWidget touchArea) => mTouchArea = touchArea;

    /// <summary>Shows the avatar facing the camera, and lets it greet.</summary>
    public void Present()
    {
        Place();
        mPlayer?.GetInChildren<Animator>()?.SetTrigger(AnimatorKey.Idling_Equip);
    }

    private void FinishedCreateAvatarAsync(SceneObject? avatar)
    {
        if (ServiceLocator.Get<SalonManager>() != this)
        {
            Resources.DestroyGameObject(avatar);
            return;
        }
        // Another may have been asked for meanwhile.
        DestroySceneObject();
        mPlayer = avatar;
        mTouchArea?.gameObj = avatar;
        Place();
    }

    private void Place()
    {
        if (mPlayer == null)
            return;
        mPlayer.SetActive(true);
        var place = mPlayer.Transform;
        place.SetParent(Camera.RequireMain().Transform, false);
        place.LocalPosition = sPlace;
        place.LocalEulerAngles = new Vector3(0, 180, 0);
        place.LocalScale = new Vector3(Scale);
    }

    public void DestroySceneObject()
    {
        Resources.DestroyGameObject(mPlayer);
        mPlayer = null;
    }
}
