/*
 * Creates the particle effect for a doll's burst, places it, puts the picture of the burst's name
 * on one of its parts and switches on the cut-in camera. OnBegin stores what it created in the
 * runtime data, CheckIsCompleted counts frames up to the duration, and OnEnd destroys the effect
 * and switches the camera off. The doll's id and rarity come from the shared data of the process,
 * which must be set before the command begins.
 */
using GameEngine.SharedData;
using Vantrel.Assets;

namespace Vantrel.Cutscene;

/// <summary>Lets the name of a doll's burst fly in before the cut-in camera, the grander the rarer she is.</summary>
[Unread("mParticle", "mDynamicSprite", "mUseDefaultDuration")]
public sealed class PlayBurstCutinEffect : CommandBase<PlayBurstCutinEffect.PrivateRuntimeData>
{
    public static readonly string StaticName = "Battle/Play Burst Cutin Effect";

    private const string NameObject = "ef_cutin_Integration_burstname";

    // Twice the steps of a second, so the command outlasts its effect.
    private const int FramesOfASecond = 60;

    private static readonly Vector3 sPosition = new(0.0028f, -0.0549f, 0.142f);
    private static readonly Vector3 sRotation = new(13.9847f, 319.407f, 3.17606f);
    private static readonly Vector3 sScale = new(0.012f);

    [Authored]
    private string mPath = Battle.Common.PreloadUtility.BurstCutinPath;

    [Authored]
    private string mLayer = "3DCutin";

    [Authored]
    private Vector3 mLocalPosition = sPosition;

    [Authored]
    private Vector3 mLocalRotation = sRotation;

    [Authored]
    private Vector3 mLocalScale = sScale;

    [Authored]
    private bool mOverrideScalingMode;

    [Authored]
    private ParticleScalingMode mScalingMode = ParticleScalingMode.Local;

    [Authored]
    private bool mHasParent = true;

    [Authored]
    private DynamicObjectIdWithChildKey mParentIdWithChildKey;

    public override string Name => StaticName;

    private static SceneObject? CutinCamera => GameManager.Instance?.GetCutinCamera();

    protected override void OnBegin(Thread thread, PrivateRuntimeData data)
    {
        var process = thread.Process;
        // The scripted length stays in force if the effect cannot be created or if it loops.
        data.Duration = DurationInFrames;
        // Integer division picks the variant: rarity 45 loads the path ending in 4. A missing
        // rarity counts as 0 and loads variant 0.
        data.Particle = ResourceManager
            .Instance.CreateGameObject(mPath + process.GetSharedData(SharedDataKey.DollRarity, 0) / 10)
            ?.Get<Particles>();
        if (data.Particle is not { } effect)
            return;
        // A layer belongs to a single object, so each part of the effect has to be moved.
        foreach (var part in effect.Object.Subtree())
            part.Layer = Layers.Index(mLayer);
        if (mHasParent)
            effect.Transform.SetParent(FindChildObject(thread, mParentIdWithChildKey), keepWorld: false);
        // Set after the parent, because these values are relative to it.
        effect.Transform.SetLocal(mLocalPosition, Rotations.Euler(mLocalRotation), mLocalScale);
        if (mOverrideScalingMode)
            effect.ScalingMode = mScalingMode;
        // An effect that ends by itself sets the length: 1.5 seconds become 90 frames.
        if (!effect.Loops)
            data.Duration = (int)(effect.Duration * FramesOfASecond);
        // Only the part with this name carries the picture; an effect without it plays with no
        // name.
        if (effect.Object.Subtree().FirstOrDefault(part => part.Name == NameObject)?.Get<Particles>() is { } name)
        {
            data.DynamicSprite = ResourceManager.Instance.GetDollBurstNamePicture(
                process.GetSharedData(SharedDataKey.BurstDollId, 0)
            );
            name.Material?.MainTexture = data.DynamicSprite?.Texture;
        }
        CutinCamera?.SetActive(true);
        // Cleans up even if the process finishes before this command does. OnEnd can therefore run
        // twice for the same data.
        process.OnFinished += _ => OnEnd(thread, data);
        effect.Play();
    }

    /// <summary>
    /// The counter rises before the comparison, so a duration of 90 completes at the 90th check.
    /// Once completed, the command stays so.
    /// </summary>
    protected override void CheckIsCompleted(Thread thread, RuntimeData_CommandBase data) =>
        data.IsCompleted |= ++data.FrameCounter >= ((PrivateRuntimeData)data).Duration;

    protected override void OnEnd(Thread thread, PrivateRuntimeData data)
    {
        // Particle doubles as the mark that cleanup is still due. It is cleared below, so a second
        // call neither destroys again nor switches off the camera.
        if (data.Particle == null)
            return;
        ResourceManager.Instance.DestroyGameObject(data.Particle.Object);
        ResourceManager.Instance.UnloadSimpleObject(data.DynamicSprite);
        data.Particle = null;
        data.DynamicSprite = null;
        CutinCamera?.SetActive(false);
    }

    public sealed class PrivateRuntimeData : RuntimeData_CommandBase
    {
        public Particles? Particle;
        public Sprite? DynamicSprite;
        public Frame Duration;
    }
}
