namespace Vantrel.Runtime;

/// <summary>Lets its object rise and sink softly, each at its own moment.</summary>
public sealed class Float : Component
{
    private Vector3 mPlace;

    [Authored]
    public float Height { get; set; } = 0.3f;

    /// <summary>The time for one time up and down.</summary>
    [Authored]
    public float Seconds { get; set; } = 6;

    protected override void Start() => mPlace = Transform.LocalPosition;

    protected override void Animate()
    {
        float phase = App.Clock.Time / Seconds + mPlace.X * 0.37f + mPlace.Z * 0.11f;
        Transform.LocalPosition = mPlace + Vector3.UnitY * (MathF.Sin(phase * MathF.Tau) * Height);
    }
}
