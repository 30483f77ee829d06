namespace Vantrel.Runtime;

/// <summary>Shapes that belong together, as a head of hair or a dress; figures of any colours wear them.</summary>
public sealed class ShapeSet
{
    /// <summary>The point from which the shapes' places count.</summary>
    [Authored] public Vector3 At { get; set; }
    [Authored] public List<Shape> Shapes { get; set; } = [];

    internal void Build(MeshBuilder builder)
    {
        builder.Placement = Matrix4x4.CreateTranslation(At);
        foreach (var shape in Shapes) shape.Build(builder);
        builder.Placement = Matrix4x4.Identity;
    }
}

/// <summary>A model put together from sets of shapes, in its own colours.</summary>
public sealed class Figure : IRecipe<Mesh>
{
    /// <summary>The template whose objects are the bones; none for things that do not move in themselves.</summary>
    [Authored] public SceneObject? Skeleton { get; set; }
    [Authored] public List<ShapeSet> Sets { get; set; } = [];
    [Authored] public List<Shape> Shapes { get; set; } = [];
    [Authored] public Dictionary<string, Colour> Palette { get; set; } = [];

    public Mesh Make()
    {
        var builder = new MeshBuilder(new Palette(Palette), Skeleton == null ? null : new Skeleton(Skeleton));
        foreach (var set in Sets) set.Build(builder);
        foreach (var shape in Shapes) shape.Build(builder);
        return builder.Build();
    }
}
