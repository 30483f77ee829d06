/*
 * Joins a shader with the values it reads, a place in the drawing order and free text tags.
 * Textures, numbers, vectors, colours and keywords all end up in the inherited value store through
 * Set, while tags stay in a dictionary of their own. Since renderers share materials, a change to
 * one shows on all that use it; Clone gives a copy to change alone.
 */
namespace Vantrel.Runtime;

/// <summary>How a surface looks: a shader and what it reads. Renderers share materials.</summary>
public sealed class Material : ShaderValues, INamedAsset
{
    public const int Opaque = 2000;
    /// <summary>
    /// Lies below FirstSeeThrough, so cut-out surfaces still count as opaque and are drawn near to
    /// far.
    /// </summary>
    public const int Cutout = 2450;

    /// <summary>From here on surfaces let see what lies behind them, and are drawn after it.</summary>
    public const int FirstSeeThrough = 2500;
    public const int Transparent = 3000;

    private readonly Dictionary<string, string> mTags = [];

    public Material()
        : this(Shader.Find("Plain")) { }

    public Material(Shader shader) => Shader = shader;

    public string Name { get; set; } = "";

    [Authored]
    public Shader Shader { get; set; }

    /// <summary>The place in the order of drawing.</summary>
    [Authored]
    public int Queue { get; set; } = Opaque;

    /// <summary>
    /// This property and the four after it only take values in: the setter adds them to those
    /// already set, removing none, and the getter gives a new empty collection, so adding to what
    /// it returns has no effect.
    /// </summary>
    [Authored]
    private Dictionary<string, Texture?> Textures
    {
        get => [];
        set => SetAll(value, Set);
    }

    [Authored]
    private Dictionary<string, float> Numbers
    {
        get => [];
        set => SetAll(value, Set);
    }

    [Authored]
    private Dictionary<string, Vector4> Vectors
    {
        get => [];
        set => SetAll(value, Set);
    }

    [Authored]
    private Dictionary<string, Colour> Colours
    {
        get => [];
        set => SetAll(value, Set);
    }

    [Authored]
    private List<string> Keywords
    {
        get => [];
        set => value.ForEach(name => SetKeyword(name, true));
    }

    public Texture? MainTexture
    {
        get => Texture("_MainTex");
        set => Set("_MainTex", value);
    }

    public bool IsTransparent => Queue >= FirstSeeThrough;

    /// <summary>
    /// A keyword is stored as a number, 1 for on and 0 for off, under the same name.
    /// </summary>
    public void SetKeyword(string name, bool on) => Set(name, on ? 1f : 0f);

    public void SetTag(string name, string value) => mTags[name] = value;

    public string Tag(string name) => mTags.GetValueOrDefault(name, "");

    /// <summary>
    /// The shader is shared with the copy, but tags are entered one by one into its own dictionary,
    /// so later tags on either stay apart.
    /// </summary>
    public Material Clone()
    {
        var copy = new Material(Shader) { Name = Name, Queue = Queue };
        CopyTo(copy);
        foreach (var (name, value) in mTags)
            copy.SetTag(name, value);
        return copy;
    }

    private static void SetAll<T>(Dictionary<string, T> values, Action<string, T> set)
    {
        foreach (var (name, value) in values)
            set(name, value);
    }
}
