using Vantrel.Media;
using Vantrel.Records;

namespace Vantrel.Cutscene;

/// <summary>Raises a barrier in the colours of the force that its thread was given; without one, none.</summary>
public sealed class ForceBarrier_Triggered : Particle_Play
{
    public static new readonly string StaticName = "Battle/Force Barrier Triggered";
    public static readonly int HashKey = NameHash.Key("ForceType");

    private static readonly int sHashBarrier0 = NameHash.Key("barrier00"),
        sHashBarrier1 = NameHash.Key("barrier01");
    private static readonly Vector3[] sColor0 = [new(255, 0, 0), new(0, 140, 255), new(0, 160, 0)];
    private static readonly Vector3[] sColor1 = [new(180, 95, 40), new(40, 85, 140), new(70, 140, 40)];

    public override string Name => StaticName;

    protected override void OnBegin(Thread thread, PrivateRuntimeData data)
    {
        if (thread.GetSharedData<EForceType?>(HashKey, null) is not { } force)
            return;
        base.OnBegin(thread, data);
        if ((uint)force >= sColor0.Length || data.Particle?.Get<SpecialBoneDictionary>() is not { } layers)
            return;
        SetColorToParticle(layers[sHashBarrier0], sColor0[(int)force] / byte.MaxValue);
        SetColorToParticle(layers[sHashBarrier1], sColor1[(int)force] / byte.MaxValue);
    }

    private static void SetColorToParticle(Transform? layer, Vector3 colour) =>
        layer?.Object.Get<Particles>()?.StartColour = new Colour(colour.X, colour.Y, colour.Z);
}

/// <summary>The moment at which a barrier is hit. It shows nothing and takes no time.</summary>
[Unread("mKeyCode")]
public sealed class ForceBarrier_Hit : ParticleCommand
{
    public static readonly string StaticName = "Battle/Force Barrier Hit";

    public override string Name => StaticName;

    protected override void OnBegin(Thread thread, PrivateRuntimeData data) => data.IsCompleted = true;
}
