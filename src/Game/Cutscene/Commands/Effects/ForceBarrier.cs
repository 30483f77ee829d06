using Vantrel.Media;
using Vantrel.Records;

namespace Vantrel.Cutscene;

/// <summary>Raises a barrier in the colours of the force that its thread was given; without one, none.</summary>
public sealed class ForceBarrier_Triggered : Particle_Play
{
    public static new readonly string StaticName = "Battle/Force Barrier Triggered";
    public static readonly int HashKey = NameHash.Key("ForceType");

    public static readonly int HashBarrier0 = NameHash.Key("barrier00");
    public static readonly int HashBarrier1 = NameHash.Key("barrier01");
    public static readonly Vector3[] Color0 = [new(255, 0, 0), new(0, 140, 255), new(0, 160, 0)];
    public static readonly Vector3[] Color1 = [new(180, 95, 40), new(40, 85, 140), new(70, 140, 40)];

    public override string Name => StaticName;

    protected override void OnBegin(Thread thread, PrivateRuntimeData data)
    {
        if (thread.GetSharedData<EForceType?>(HashKey, null) is not { } force)
            return;
        base.OnBegin(thread, data);
        if ((uint)force >= Color0.Length || data.Particle?.Get<SpecialBoneDictionary>() is not { } layers)
            return;
        SetColorToParticle(layers[HashBarrier0], Color0[(int)force] / byte.MaxValue);
        SetColorToParticle(layers[HashBarrier1], Color1[(int)force] / byte.MaxValue);
    }

    private static void SetColorToParticle(Transform? layer, Vector3 colour) =>
        layer?.Object.Get<Particles>()?.StartColour = new Colour(colour.X, colour.Y, colour.Z);
}

/// <summary>The moment at which a barrier is hit. It shows nothing and takes no time.</summary>
[Unread("mKeyCode")]
public sealed class ForceBarrier_Hit : ParticleCommand
{
    public static readonly string StaticName = "Battle/Force Barrier Hit";
    public static readonly int HashKey = NameHash.Key("DamageResultDataList");

    // A hit has the colours and layers of the barrier.
    public static readonly Vector3[] Color0 = ForceBarrier_Triggered.Color0;
    public static readonly Vector3[] Color1 = ForceBarrier_Triggered.Color1;
    public static readonly int HashBarrier0 = ForceBarrier_Triggered.HashBarrier0;
    public static readonly int HashBarrier1 = ForceBarrier_Triggered.HashBarrier1;

    public override string Name => StaticName;

    /// <summary>Whether a barrier took one of these hits: none does yet.</summary>
    public static bool IsForceBarrier(IReadOnlyList<object> hits) => false;

    /// <summary>Nothing, as a hit shows nothing to be coloured.</summary>
    public static void SetColorToParticle(Particles particle, Vector3 colour) { }

    protected override void OnBegin(Thread thread, PrivateRuntimeData data) => data.IsCompleted = true;
}
