namespace Vantrel.Media;

/// <summary>The places of a field where avatars appear.</summary>
[Authored]
public sealed class ExtractTransformData
{
    [Authored]
    public List<SimpleTransform> LandingPointList = [];

    [Authored]
    public SimpleTransform GatewayPoint = new();

    /// <summary>Everybody starts at the gateway.</summary>
    [Authored]
    public bool IsGateway;

    [Authored]
    public sealed class SimpleTransform
    {
        [Authored]
        public Vector3 position;

        [Authored]
        public Quaternion rotation;
    }
}
