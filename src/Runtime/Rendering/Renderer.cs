namespace Vantrel.Runtime;

/// <summary>Shows something of its object to the cameras.</summary>
public abstract class Renderer : Component
{
    private static readonly PerGame<List<Renderer>> sAll = new(() => []);

    private List<Material?> mSharedMaterials = [];
    private List<Material?>? mOwnMaterials;

    /// <summary>All enabled renderers.</summary>
    internal static List<Renderer> All => sAll.Value;

    /// <summary>The materials as they come from the content; a change shows on everything that uses them.</summary>
    [Authored("materials")]
    public List<Material?> SharedMaterials
    {
        get => mSharedMaterials;
        set
        {
            mSharedMaterials = value;
            mOwnMaterials = null;
        }
    }

    /// <summary>This renderer's own copies of its materials, made when first asked for.</summary>
    public IReadOnlyList<Material?> Materials => mOwnMaterials ??= mSharedMaterials.ConvertAll(material => material?.Clone());

    public Material? Material
    {
        get => Materials.Count > 0 ? Materials[0] : null;
        set => SetMaterials(value);
    }

    /// <summary>The same where there must be one.</summary>
    public Material OwnMaterial => Material ?? throw new InvalidOperationException($"{Object} has no material.");

    public Material? SharedMaterial => mSharedMaterials.Count > 0 ? mSharedMaterials[0] : null;

    /// <summary>Values for this renderer alone, which go before those of its materials.</summary>
    public ShaderValues Properties { get; } = new();

    /// <summary>Renderers of a higher order are drawn later, within the same queue.</summary>
    [Authored]
    public int SortingOrder { get; set; }

    /// <summary>Whether the ground under it gets darker.</summary>
    [Authored]
    public bool CastsShadow { get; set; }

    /// <summary>The box around what is shown, in the world.</summary>
    public abstract Bounds Bounds { get; }

    public void SetMaterials(params IEnumerable<Material?> materials)
    {
        mSharedMaterials = [.. materials];
        mOwnMaterials = null;
    }

    /// <summary>Adds what a camera has to draw.</summary>
    internal abstract void Collect(CameraView view);

    internal Material? MaterialOf(int part)
    {
        var materials = mOwnMaterials ?? mSharedMaterials;
        return materials.Count == 0 ? null : materials[Math.Min(part, materials.Count - 1)];
    }

    internal override void LetGo() => SetMaterials();

    protected override void OnEnable()
    {
        sAll.Value.Add(this);
        // The next frame asks for its pictures, and would wait for those whose pixels were dropped.
        foreach (var picture in (mOwnMaterials ?? mSharedMaterials).OfType<Material>().SelectMany(material => material.Pictures))
            App.Graphics.PaintAhead(picture);
    }

    protected override void OnDisable() => sAll.Value.Remove(this);
}
