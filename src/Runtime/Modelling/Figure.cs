namespace Vantrel.Runtime;

/// <summary>Shapes that belong together, as a head of hair or a dress; figures of any colours wear them.</summary>
public sealed class ShapeSet
{
    /// <summary>The point from which the shapes' places count.</summary>
    [Authored]
    public Vector3 At { get; set; }

    [Authored]
    public List<Shape> Shapes { get; set; } = [];

    internal void Build(MeshBuilder builder, in Matrix4x4 placement)
    {
        var before = builder.Placement;
        builder.Placement = Matrix4x4.CreateTranslation(At) * placement;
        foreach (var shape in Shapes)
            shape.Build(builder);
        builder.Placement = before;
    }
}

/// <summary>A model put together from sets of shapes, in its own colours.</summary>
public sealed class Figure : IRecipe<Mesh>
{
    /// <summary>The template whose objects are the bones; none for things that do not move in themselves.</summary>
    [Authored]
    public SceneObject? Skeleton { get; set; }

    [Authored]
    public List<ShapeSet> Sets { get; set; } = [];

    [Authored]
    public List<Shape> Shapes { get; set; } = [];

    /// <summary>The ground on which scattered things stand; it belongs to another figure.</summary>
    [Authored]
    public ShapeSet? StandsOn { get; set; }

    [Authored]
    public Dictionary<string, Colour> Palette { get; set; } = [];

    /// <summary>The share of corners that remains when the model is small in the picture.</summary>
    [Authored]
    public float CoarseDetail { get; set; } = 0.55f;

    public Mesh Make() => Prepare()();

    /// <summary>Reads the bones, which belong to the game's thread. What it returns makes the model on any.</summary>
    internal Func<Mesh> Prepare()
    {
        if (Skeleton == null)
            return () => Make(null, 1);
        var skeleton = new Skeleton(Skeleton);
        return () =>
        {
            var coarse = Aside.Run(() => Make(skeleton, CoarseDetail));
            var mesh = Make(skeleton, 1);
            mesh.Coarse = coarse.GetAwaiter().GetResult();
            return mesh;
        };
    }

    private Mesh Make(Skeleton? skeleton, float detail)
    {
        var builder = new MeshBuilder(new Palette(Palette), skeleton, detail);
        if (StandsOn?.Shapes.OfType<Ground>().FirstOrDefault() is { } ground)
            builder.HeightAt = ground.HeightAt;
        foreach (var set in Sets)
            set.Build(builder, Matrix4x4.Identity);
        foreach (var shape in Shapes)
            shape.Build(builder);
        return builder.Build();
    }
}
