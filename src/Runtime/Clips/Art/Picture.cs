namespace Vantrel.Runtime.Clips;

/// <summary>Shapes that are drawn into one picture.</summary>
internal sealed class Picture(ShapeSpec[] shapes)
{
    public ShapeSpec[] Shapes { get; } = shapes;

    /// <summary>What the shapes cover, without their shadows.</summary>
    public Area Box { get; } = Around(shapes);

    private static Area Around(ShapeSpec[] shapes)
    {
        if (shapes.Length == 0) return default;
        var (left, top) = (shapes.Min(shape => shape.Box.X), shapes.Min(shape => shape.Box.Y));
        return new Area(left, top, shapes.Max(shape => shape.Box.Right) - left, shapes.Max(shape => shape.Box.Bottom) - top);
    }
}
