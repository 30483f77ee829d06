namespace Vantrel.Runtime;

/// <summary>Puts a set of shapes somewhere; its height counts from the ground, if there is some.</summary>
public sealed class Place : Shape
{
    [Authored]
    public ShapeSet? Set { get; set; }

    [Authored]
    public Vector3 At { get; set; }

    [Authored]
    public Quaternion Rot { get; set; } = Quaternion.Identity;

    [Authored]
    public float Size { get; set; } = 1;

    /// <summary>More than 1 for what one sees from close by.</summary>
    [Authored]
    public float Detail { get; set; } = 1;

    protected override void BuildOne(MeshBuilder builder, List<string> bones)
    {
        builder.Detail *= Detail;
        float ground = builder.HeightAt?.Invoke(At.X, At.Z) ?? 0;
        Set?.Build(
            builder,
            Matrix4x4.CreateScale(Size)
                * Matrix4x4.CreateFromQuaternion(Rot)
                * Matrix4x4.CreateTranslation(At + Vector3.UnitY * ground)
                * builder.Placement
        );
        builder.Detail /= Detail;
    }
}
