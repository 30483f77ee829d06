namespace Vantrel.Runtime;

/// <summary>One rounded piece of a model, as content files describe it.</summary>
[Authored]
public abstract class Shape
{
    /// <summary>Where shapes without a picture of their own look into the material's.</summary>
    protected static readonly Vector2 NoPicture = new(0.5f);

    /// <summary>The colours from the shape's start to its end. Written after a colour, "@0.8" says where it stands.</summary>
    [Authored]
    public List<string> Colours { get; set; } = ["#ffffff"];

    [Authored]
    public string Colour
    {
        set => Colours = [value];
        get => Colours[0];
    }

    /// <summary>The bones that the shape follows, from its root on.</summary>
    [Authored]
    public List<string> Bones { get; set; } = [];

    [Authored]
    public string Bone
    {
        set => Bones = [value];
        get => Bones[0];
    }

    /// <summary>Adds the same shape on the other side; bones that end in L and R change places.</summary>
    [Authored]
    public bool Mirror { get; set; }

    [Authored]
    public float Shine { get; set; }

    /// <summary>How much light reaches it; less under hair and in folds.</summary>
    [Authored]
    public float Light { get; set; } = 1;

    [Authored]
    public float Outline { get; set; } = 1;

    [Authored]
    public float Glow { get; set; }

    public void Build(MeshBuilder builder)
    {
        BuildOne(builder, Bones);
        if (!Mirror)
            return;
        var placement = builder.Placement;
        builder.Placement = Matrix4x4.CreateScale(-1, 1, 1) * placement;
        BuildOne(builder, Bones.ConvertAll(OtherSide));
        builder.Placement = placement;
    }

    /// <summary>Builds the shape without its mirror image.</summary>
    internal void BuildAlone(MeshBuilder builder) => BuildOne(builder, Bones);

    protected abstract void BuildOne(MeshBuilder builder, List<string> bones);

    protected Rgba Surface(float light = 1) => Rgba.Of(Shine, Light * light, Outline * 0.5f, Glow);

    /// <summary>Adds a sheet in the shape's colours, without a picture.</summary>
    private protected void AddPlain(MeshBuilder builder, Sheet sheet, List<string> bones)
    {
        var stops = new ColourStops(Colours, builder.Palette);
        var weigh = Along(bones);
        sheet.AddTo(builder, AddCorner);

        int AddCorner(SheetPoint point)
        {
            var colour = Rgba.Of(stops.At(point.Along, false));
            return builder.Add(point.Position, point.Normal, NoPicture, colour, Surface(), weigh);
        }
    }

    /// <summary>Lets corners follow a chain of bones.</summary>
    protected static Func<Skeleton, Vector3, BoneWeight> Along(List<string> bones) =>
        (skeleton, place) => skeleton.Along(bones, place);

    private static string OtherSide(string bone) =>
        bone[^1] switch
        {
            'L' => bone[..^1] + 'R',
            'R' => bone[..^1] + 'L',
            _ => bone,
        };
}
