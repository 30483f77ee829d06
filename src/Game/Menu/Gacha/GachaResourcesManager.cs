/*
 * Creates, places and removes the dolls of a gacha visit, and builds its popups at first use. A
 * top doll is loaded asynchronously, checked against mTopDollRequest when she arrives, and only
 * then put before the camera; a result doll is created at once. Every load runs under a tag, by
 * which the cached resources are later dropped together. When the service is unregistered, dolls,
 * caches and show objects go, and the lights return to their place in the scene.
 */
using Vantrel.Assets;
using static Vantrel.Engine.GameConfig;

namespace Menu;

/// <summary>Owns the models and the popups of one visit of the gacha.</summary>
public class GachaResourcesManager : IService
{
    public const string TopDollTag = "GachaTopDoll";
    public const string ResultDollTag = "GachaResultDoll";

    private const int WaitState = 4;

    private static readonly Vector3 sGachaTopDollPosition = new(0.2f, 0.03f, 1.4f);
    private static readonly Vector3 sGachaTopDollRotation = new(15, 190, 0);
    private static readonly Vector3 sGachaTopDollScale = new(0.4f);

    private readonly SceneObject? mFieldResources = GachaField.GachaCutSceneResources?.Object;

    /// <summary>Grows with everything that makes a top doll on her way stale.</summary>
    private int mTopDollRequest;
    /// <summary>
    /// Counts stale dolls too, until their callbacks have run.
    /// </summary>
    private int mDollsOnTheirWay;
    private bool mIsReleased;

    /// <summary>Hears false while a top doll is being built, and true afterwards.</summary>
    public Action<bool>? cbSetIsRunningCreateDoll { get; init; }

    public SceneObject? Fie_6004_01 { get; } = GachaField.Find(GachaField.Lights);
    public SceneObject? GachaTopDollObject { get; private set; }
    public SceneObject? ResultDollObject { get; private set; }
    public GachaShowObjects ShowObjects { get; } = new();

    public DollDetailPopup DollDetailPopup => field ??= new();
    public GachaDollDetailPopup GachaDollDetailPopup => field ??= new();
    public GachaFilmDetailPopup GachaFilmDetailPopup => field ??= new();
    public GachaUseTicketPopup GachaUseTicketPopup => field ??= new();
    public GachaConfirmPopup GachaConfirmPopup => field ??= new();
    public GachaResultPopup GachaResultPopup => field ??= new();

    private static ResourceManager Resources => ResourceManager.Instance;

    public static void SetDollWaitAnimation(SceneObject? doll) => Animate(doll, WaitState, "wait_lobby");

    /// <summary>
    /// Does nothing for a missing doll or one without an animator. The state is set before the
    /// trigger, so that a transition that tests both finds the new state.
    /// </summary>
    public static void Animate(SceneObject? doll, int state, string trigger)
    {
        if (doll?.GetInChildren<Animator>() is not { } animator)
            return;
        animator.SetInteger(HashCodeUtility.GetHashCode("CurrentState"), state);
        animator.SetTrigger(HashCodeUtility.GetHashCode(trigger));
    }

    public static void PlaceBeforeCamera(SceneObject doll, Vector3 position, Vector3 angles, Vector3 scale)
    {
        var place = doll.Transform;
        // The parent comes first, since the values below are local to the camera; the doll then
        // moves with it.
        place.SetParent(Camera.Main?.Transform, keepWorld: false);
        place.LocalPosition = position;
        place.LocalEulerAngles = angles;
        place.LocalScale = scale;
    }

    /// <summary>Builds a doll aside and leaves her in the pool, unless she is no longer wanted by then.</summary>
    public static void PreloadDoll(int dollId, string tag, Func<bool> isWanted) =>
        CreateDollAsync(
            dollId,
            tag,
            doll =>
            {
                Resources.DestroyGameObject(doll);
                if (!isWanted())
                    Resources.RemoveAllResourcesCacheByTag(tag, false);
            }
        );

    /// <summary>
    /// Puts a doll on the stage in place of the last. One who comes after another was asked for, or none, is dropped.
    /// </summary>
    public void CreateGachaTopDoll(int dollId, Action<SceneObject> onShown)
    {
        // Each request keeps its own number. If doll A is asked for as 1 and doll B as 2, A
        // arrives with 1 against 2 and is dropped, whichever of them loads first.
        int request = ++mTopDollRequest;
        CountDollsOnTheirWay(+1);
        CreateDollAsync(
            dollId,
            TopDollTag,
            doll =>
            {
                // Counted down before the stale check, so that dropped and failed dolls count as
                // done too; otherwise the listener would wait for true forever.
                CountDollsOnTheirWay(-1);
                if (request != mTopDollRequest || doll == null)
                {
                    Resources.DestroyGameObject(doll);
                    // The release has already emptied this tag's cache, but a doll that arrives
                    // later may have filled it again.
                    if (mIsReleased)
                        Resources.RemoveAllResourcesCacheByTag(TopDollTag, false);
                    return;
                }
                // This raises mTopDollRequest as well, so it must come after the comparison above.
                // The old doll stays on stage until her successor is ready.
                DestroyTopDoll();
                GachaTopDollObject = doll;
                PlaceBeforeCamera(doll, sGachaTopDollPosition, sGachaTopDollRotation, sGachaTopDollScale);
                SetDollWaitAnimation(doll);
                onShown(doll);
            }
        );
    }

    public void DestroyTopDoll()
    {
        // Raised even when no doll is on stage, because one may still be loading and must not
        // appear after this call.
        mTopDollRequest++;
        Resources.DestroyGameObject(GachaTopDollObject);
        GachaTopDollObject = null;
    }

    /// <summary>
    /// The manager keeps ownership of the doll it returns: the next call or DestroyResultDoll
    /// destroys her, so callers should not hold on to her.
    /// </summary>
    public SceneObject? CreateResultDoll(int dollId)
    {
        DestroyResultDoll();
        using var _ = Resources.For(ResultDollTag);
        ResultDollObject = Resources.CreateDoll(dollId, AnimatorType.Battle, 0);
        return ResultDollObject;
    }

    public void DestroyResultDoll()
    {
        Resources.DestroyGameObject(ResultDollObject);
        ResultDollObject = null;
    }

    /// <summary>
    /// The doll goes before the cached resources that she was built from.
    /// </summary>
    public void DestroyAllResultDollObjects()
    {
        DestroyResultDoll();
        Resources.RemoveAllResourcesCacheByTag(ResultDollTag, false);
    }

    // The camera outlives the scene, so nothing may stay on it.
    public void OnUnregisteredByServiceLocator()
    {
        // Set before anything is torn down. DestroyTopDoll makes pending dolls stale, and their
        // callbacks read this flag to clear the cache once more.
        mIsReleased = true;
        DestroyTopDoll();
        Resources.RemoveAllResourcesCacheByTag(TopDollTag, false);
        DestroyAllResultDollObjects();
        ShowObjects.Release();
        if (!Fie_6004_01.Exists())
            return;
        // The lights may hang elsewhere by now. They go back under the scene's resources if those
        // still exist, and are destroyed otherwise so that they do not stay behind.
        if (mFieldResources.Exists())
            Fie_6004_01.Transform.SetParent(mFieldResources.Transform);
        else
            Fie_6004_01.Destroy();
    }

    private static void CreateDollAsync(int dollId, string tag, Action<SceneObject?> callback)
    {
        using var _ = Resources.For(tag);
        Resources.CreateDollAsync(dollId, callback, AnimatorType.Battle, 0, useInvisibleLayer: false);
    }

    private void CountDollsOnTheirWay(int change)
    {
        mDollsOnTheirWay += change;
        // With two dolls loading, the count goes 1, 2, 1, 0 and the listener hears false three
        // times, then true.
        cbSetIsRunningCreateDoll?.Invoke(mDollsOnTheirWay == 0);
    }
}
