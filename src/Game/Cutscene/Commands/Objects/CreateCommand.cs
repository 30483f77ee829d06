/*
 * Makes an object from a prefab, places it and registers it with the process, both as made and
 * under a shared key. Without a fade the work is done in OnExecute; with one, OnBegin makes the
 * object transparent, Show raises its alpha and OnEnd restores its drawing. Both ways go through
 * Create and then OnCreated, where subclasses add what is theirs. DestroyGameObject finds the
 * object by the same key.
 */
namespace Vantrel.Cutscene;

/// <summary>Makes an object of a template and shares it under a key, so that other commands can act on it.</summary>
public abstract class CreateCommand : FadeCommand<FadeRuntimeData>
{
    [Authored]
    private SceneObject? mPrefab;

    [Authored]
    private Vector3 mLocalPosition;

    [Authored]
    private Vector3 mLocalRotation;

    [Authored]
    private float mLocalScale = 1;

    [Authored]
    private bool mHasParent;

    [Authored]
    private DynamicObjectIdWithChildKey mParentIdWithChildKey;

    [Authored]
    private int mObjectHash;

    [Authored]
    private bool mIsFadeIn;

    [Authored]
    private Frame mFadeInTime;

    /// <summary>
    /// Chooses between the two ways: OnExecute serves the instant command, OnBegin to OnEnd the
    /// fading one.
    /// </summary>
    public override bool IsInstantCommand => !mIsFadeIn;

    protected int ObjectHash => mObjectHash;

    public override IReadOnlyList<object>? GetLoadResource() => mPrefab == null ? null : [mPrefab];

    protected override void OnExecute(Thread thread, RuntimeData_CommandBase data)
    {
        if (Create(thread) is { } made)
            OnCreated(thread, made);
    }

    protected override void OnBegin(Thread thread, FadeRuntimeData data)
    {
        // Must come before base.OnBegin, which works out the end time from DurationInFrames.
        DurationInFrames = mFadeInTime;
        base.OnBegin(thread, data);
        var made = Create(thread);
        // Alpha is set to 0 right after the object is made, so it does not stand there opaque
        // until the first update.
        BeginFade(data, made?.GetInChildren<Renderer>(), 0);
        if (made != null)
            OnCreated(thread, made);
    }

    protected override void Show(Thread thread, FadeRuntimeData data, float progress) => ShowAlpha(data, 0, 1, progress);

    /// <summary>
    /// Passes by the curve: one that ends at 0.8 still leaves the object at alpha 1, in its old
    /// render queue.
    /// </summary>
    protected override void OnEnd(Thread thread, FadeRuntimeData data) => EndFade(data, 1);

    protected abstract void OnCreated(Thread thread, SceneObject made);

    /// <summary>
    /// Returns null without a prefab; both callers then skip OnCreated.
    /// </summary>
    private SceneObject? Create(Thread thread)
    {
        if (mPrefab == null)
            return null;
        var made = ResourceManager.Instance.CreateGameObject(mPrefab);
        var place = made.Transform;
        if (mHasParent)
            place.SetParent(FindChildObject(thread, mParentIdWithChildKey), keepWorld: false);
        // Set after the parent, because these values are meant relative to it. The scale is the
        // same on all axes: 2 gives (2, 2, 2).
        place.LocalPosition = mLocalPosition;
        place.LocalEulerAngles = mLocalRotation;
        place.LocalScale = new Vector3(mLocalScale);
        thread.Process.RegistMadeObject(made);
        thread.Process.RegistSharedData(mObjectHash, made);
        return made;
    }
}

/// <summary>Makes an object that lasts until the scene ends, unless it is destroyed before.</summary>
[Unread("mChildIndexPath", "mChildNodePath")]
public sealed class CreateGameObject : CreateCommand
{
    public static readonly string StaticName = "System/Create Game Object";

    public override string Name => StaticName;

    protected override void OnCreated(Thread thread, SceneObject made) =>
        thread.Process.OnFinished += main =>
        {
            // DestroyGameObject withdraws the key, so an object it has taken away is not destroyed
            // again here. The key alone does not tell which object it stands for, hence the second
            // test.
            if (main.Process.CheckSharedData(ObjectHash) && main.Process.HasMade(made))
                main.Process.DestroyObject(made);
        };
}

/// <summary>Makes an object, sets one of its animation parameters and leaves it behind when the scene ends.</summary>
public sealed class CreateGameObjectWithAnimation : CreateCommand
{
    public static readonly string StaticName = "System/Create Game Object With Animation";

    [Authored]
    private int mParameterId;

    [Authored]
    private AnimatorParameter.Value mValue;

    [Authored]
    private AnimatorParameter.ValueType mValueType;

    public override string Name => StaticName;

    protected override void OnCreated(Thread thread, SceneObject made) =>
        AnimatorParameter.Set(made.Get<Animator>(), mParameterId, mValue, mValueType);

    /// <summary>
    /// Called only through BeginFade and EndFade, so an object made without a fade keeps its blend
    /// mode.
    /// </summary>
    protected override void SetBlendMode(Renderer renderer, int queue, bool isFading) =>
        BlendMode.SetNarrowBlendMode(renderer, queue, isFading);
}
