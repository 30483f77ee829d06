namespace Vantrel.Media;

/// <summary>Lets a patch of grass sway at a pace of its own.</summary>
public sealed class GrassGeometry_Random : Component
{
    [Authored]
    public float MinRandomValue = 0.5f;

    [Authored]
    public float MaxRandomValue = 2;

    public void ResetTimeScale() =>
        Get<Renderer>()?.Material?.Set("_TimeScale", App.Random.Float(MinRandomValue, MaxRandomValue));

    protected override void OnEnable() => ResetTimeScale();
}
