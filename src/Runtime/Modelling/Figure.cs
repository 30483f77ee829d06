namespace Vantrel.Runtime;

/// <summary>Shapes that belong together, as a head of hair or a dress; figures of any colours wear them.</summary>
public sealed class ShapeSet
{
    [Authored] public List<Shape> Shapes { get; set; } = [];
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
        foreach (var shape in Sets.SelectMany(set => set.Shapes).Concat(Shapes)) shape.Build(builder);
        return builder.Build();
    }
}
