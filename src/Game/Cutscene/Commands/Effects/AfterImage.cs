/*
 * Clones a particle prefab onto the target actor and has its particles take the shape of the
 * actor's skinned model. The command sets up the clone and, on drawn frames, starts and stops the
 * emission by the clock. The component on the clone works by itself in LateUpdate, baking the
 * current pose into one mesh that it owns and hands to the particles.
 */
namespace Vantrel.Cutscene;

/// <summary>Lets an actor leave fading copies of itself behind.</summary>
public sealed class AfterImage : CommandBase<AfterImage.PrivateRuntimeData>
{
    public static readonly string StaticName = "Effect/AfterImage";

    [Authored]
    private Particles? mPrefab;

    [Authored]
    private Vector3 mLocalPosition;

    [Authored]
    private Vector3 mLocalRotation;

    [Authored]
    private Vector3 mLocalScale = Vector3.One;

    [Authored]
    private Colour mColor = Colour.White;

    // From the command's beginning to the first copy, and from there to the last.
    [Authored]
    private Frame mBeginTime;

    [Authored]
    private Frame mEndTime;

    public override string Name => StaticName;

    protected override void OnBegin(Thread thread, PrivateRuntimeData data)
    {
        if (mPrefab == null || data.TargetObject is not { } actor)
            return;
        var copy = mPrefab.Object.Clone(actor);
        copy.Transform.SetLocal(mLocalPosition, Rotations.Euler(mLocalRotation), mLocalScale);
        var image = copy.GetOrAdd<SetCustomAfterImage>();
        // Has to come before SetColor, which reaches the material through the particles fetched
        // here and would otherwise do nothing.
        image.Initialize();
        image.SetSkinnedMeshRenderer(actor.GetInChildren<SkinnedMeshRenderer>());
        image.SetColor(mColor);
        data.Particle = copy.Require<Particles>();
        data.IsEnd = false;
        // The end is counted from the delayed beginning: at clock 10, with times of 0.5 and 2,
        // emission runs from 10.5 to 12.5.
        data.BeginTime = App.Clock.Time + mBeginTime.time;
        data.EndTime = data.BeginTime + mEndTime.time;
        // Stopped first, so that only OnUpdate decides when emission starts; with no delay, the
        // call below starts it at once.
        data.Particle.Stop();
        OnUpdate(thread, data);
        thread.Process.RegistFinalizeCommand(new FinalizeCommand_Destroy(copy));
    }

    protected override void OnUpdate(Thread thread, PrivateRuntimeData data)
    {
        if (data.IsEnd || !data.Particle.Exists())
            return;
        // Emission must have started before it can end, so if both times have passed by the first
        // update, it plays now and stops on a later one. IsEnd then keeps the branch below from
        // starting it again.
        data.IsEnd = data.Particle.IsPlaying && App.Clock.Time >= data.EndTime;
        if (data.IsEnd)
            data.Particle.Stop();
        else if (!data.Particle.IsPlaying && App.Clock.Time >= data.BeginTime)
            data.Particle.Play();
    }

    protected override void OnEnd(Thread thread, PrivateRuntimeData data)
    {
        if (data.Particle.Exists())
            data.Particle.Object.Destroy();
        data.Particle = null;
    }

    public sealed class PrivateRuntimeData : GradualRuntimeData
    {
        public Particles? Particle;
        public bool IsEnd;
    }
}

/// <summary>Gives the particles of its object the shape that a model has just now.</summary>
public sealed class SetCustomAfterImage : Component
{
    /// <summary>The frames from one copy of the pose to the next.</summary>
    private const int MaxCount = 2;

    private static readonly int sShaderIdTintColor = ShaderValues.Id("_TintColor");

    private SkinnedMeshRenderer? mSkinMesh;
    private Particles? mParticle;
    private Mesh? mMesh;
    private int mCount;

    public void Initialize()
    {
        mParticle = Get<Particles>();
        mMesh = new Mesh();
    }

    public void SetSkinnedMeshRenderer(SkinnedMeshRenderer? model) => mSkinMesh = model;

    public void SetColor(Colour colour) => mParticle?.Material?.Set(sShaderIdTintColor, colour);

    public void SetMeshData()
    {
        if (!mSkinMesh.Exists() || mParticle == null || mMesh == null)
            return;
        mSkinMesh.Bake(mMesh);
        mParticle.Mesh = mMesh;
    }

    protected override void LateUpdate()
    {
        if (mCount == 0)
            SetMeshData();
        // The count goes 0, 1, 0, 1, so the pose is baked on the first LateUpdate and on every
        // second one after it.
        mCount = (mCount + 1) % MaxCount;
    }

    /// <summary>
    /// The mesh was made in Initialize and belongs to this component, so it is released here.
    /// </summary>
    protected override void OnDestroy() => mMesh?.Dispose();
}
