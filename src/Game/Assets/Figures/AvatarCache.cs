/*
 * Keeps one avatar of the player and changes its animator controller on request. UpdateAsync
 * reuses the present figure if it wears the same, or else destroys it and builds another under a
 * new request number; an older build that still arrives is destroyed. Keep takes in the newest
 * figure, hides it and has the wanted moves applied before the waiting callbacks hear of it.
 * Controllers that were loaded stay in a dictionary, so later changes to them happen at once.
 */
using AnimatorType = Vantrel.Engine.GameConfig.AnimatorType;

namespace Vantrel.Assets;

/// <summary>
/// The player's own figure, hidden until somebody shows it. Of requests that overlap, all get what the last one asked for.
/// </summary>
public sealed class AvatarCache : IDisposable
{
    private static readonly ResourceOwner sOwner = new(GameObjectCacheService.CacheTag, (int)EResourceCategory.ObjectCache);

    private readonly Dictionary<AnimatorType, AnimatorController> mAnimatorDictionary = [];
    /// <summary>
    /// A key marks a load that is under way, even if its callback is null.
    /// </summary>
    private readonly Dictionary<AnimatorType, Action<Animator?>?> mCallbackDicitonary = [];
    /// <summary>
    /// The type whose controller was last applied, or None while the figure has to do without the
    /// wanted one. The wanted type may be ahead of it during a load.
    /// </summary>
    private AnimatorType mCurrentAnimatorType = AnimatorType.None;
    private AnimatorType mWantedAnimatorType = AnimatorType.None;
    private Action<SceneObject?>? mWaiting;
    private int mRequest;
    private int mVisibleLayer;

    public SceneObject? _GameObject { get; private set; }
    public AvatarPartsInfo PartsInfo { get; private set; }
    public bool IsLoading { get; private set; }

    private static ResourceManager Resources => ResourceManager.Instance;
    private Animator? Animator => _GameObject.Exists() ? _GameObject.GetInChildren<Animator>(inactiveToo: true) : null;

    public bool IsSameParts(AvatarPartsInfo info) => info == PartsInfo;

    /// <summary>Builds the figure that the account wears.</summary>
    public void UpdateDefaultAsync(AnimatorType animatorType) =>
        UpdateAsync(AvatarPartsInfo.OfPlayer, animatorType, null, isDestroyParts: true);

    /// <summary>Builds a new figure, unless the present one wears the same.</summary>
    public void UpdateAsync(AvatarPartsInfo info, AnimatorType animatorType, Action<SceneObject?>? callback, bool isDestroyParts)
    {
        // The parts alone do not decide, because PartsInfo outlives DestroyAvatar. While a build
        // is running there is no figure, so even a request for the same parts starts a new build.
        if (_GameObject.Exists() && IsSameParts(info))
        {
            UpdateAnimatorTypeAsync(animatorType, _ => callback?.Invoke(_GameObject));
            return;
        }
        DestroyAvatar();
        IsLoading = true;
        mWantedAnimatorType = animatorType;
        // Callbacks of overtaken requests stay in the list. If request 1 asks for X and request 2
        // for Y, X is destroyed on arrival, and both callers get Y.
        mWaiting += callback;
        int request = ++mRequest;
        using var _ = Resources.For(sOwner);
        Resources.CreateAvatarUnionAsync(
            info,
            avatar =>
            {
                if (request == mRequest)
                    Keep(avatar, info);
                else
                    Resources.DestroySimpleObject(avatar);
            },
            isDestroyParts,
            AnimatorType.Battle,
            0
        );
    }

    /// <summary>Builds a figure without an accessory.</summary>
    public void UpdateAsync(
        int headId,
        int faceId,
        int topsId,
        int bottomId,
        AnimatorType animatorType,
        Action<SceneObject?>? callback,
        bool isDestroyParts
    ) => UpdateAsync(new AvatarPartsInfo(headId, faceId, topsId, bottomId, 0), animatorType, callback, isDestroyParts);

    /// <summary>Gives the figure another set of moves. Until they are loaded it has none.</summary>
    public void UpdateAnimatorTypeAsync(AnimatorType animatorType, Action<Animator?>? callback)
    {
        // Noted even while there is no figure yet, since Keep reads it when the build arrives.
        mWantedAnimatorType = animatorType;
        if (animatorType == mCurrentAnimatorType || TryApply(animatorType))
        {
            callback?.Invoke(Animator);
            return;
        }
        mCurrentAnimatorType = AnimatorType.None;
        Animator?.Controller = null;
        bool isAsked = mCallbackDicitonary.TryGetValue(animatorType, out var waiting);
        // Entered before the load begins, so that an immediate answer finds its callbacks. Later
        // requests for the same type only join the list.
        mCallbackDicitonary[animatorType] = waiting + callback;
        if (isAsked)
            return;
        using var _ = Resources.For(sOwner);
        AvatarFactory.LoadRuntimeAnimatorPreloadDescData(
            animatorType,
            0,
            description => OnMovesLoaded(animatorType, description?.FirstController)
        );
    }

    public void SetVisible(bool isVisible) =>
        GameObjectUtility.SetLayer(_GameObject, isVisible ? mVisibleLayer : Layers.Invisible, true);

    public void UpdateShaderLOD() => ShaderLevel.Raise(_GameObject);

    public void DestroyAvatar()
    {
        Resources.DestroySimpleObject(_GameObject);
        _GameObject = null;
    }

    public void Dispose()
    {
        DestroyAvatar();
        // Makes a build that is still running outdated, so its figure is destroyed when it comes.
        // Its callbacks are dropped without a call.
        mRequest++;
        IsLoading = false;
        mWaiting = null;
    }

    private void Keep(SceneObject? avatar, AvatarPartsInfo info)
    {
        // Taken out before the field is cleared, so that a callback that asks for another figure
        // starts a fresh list.
        var waiting = mWaiting;
        _GameObject = avatar;
        PartsInfo = info;
        IsLoading = false;
        mWaiting = null;
        // Has to be read before SetVisible(false) moves the figure to the invisible layer, or it
        // could not be shown again.
        mVisibleLayer = avatar?.Layer ?? Layers.Default;
        SetVisible(false);
        // The new figure comes with the battle controller of its build. Without this reset, a
        // wanted type equal to the old current one would return early and leave that controller in
        // place.
        mCurrentAnimatorType = AnimatorType.None;
        UpdateAnimatorTypeAsync(mWantedAnimatorType, _ => waiting?.Invoke(_GameObject));
    }

    private void OnMovesLoaded(AnimatorType animatorType, AnimatorController? controller)
    {
        if (controller == null)
            App.Log.Write($"The avatar has no moves for {animatorType}.");
        else
            mAnimatorDictionary[animatorType] = controller;
        // Moves that are no longer wanted are stored but not applied. Their callbacks are still
        // answered, as they are when the load fails.
        if (animatorType == mWantedAnimatorType)
            TryApply(animatorType);
        // Removed before the call, so that a callback that asks for the same type again can start
        // a new load.
        mCallbackDicitonary.Remove(animatorType, out var waiting);
        waiting?.Invoke(Animator);
    }

    private bool TryApply(AnimatorType animatorType)
    {
        if (!mAnimatorDictionary.TryGetValue(animatorType, out var controller))
            return false;
        Animator?.Controller = controller;
        mCurrentAnimatorType = animatorType;
        return true;
    }
}
