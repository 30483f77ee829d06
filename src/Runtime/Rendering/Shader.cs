namespace Vantrel.Runtime;

/// <summary>A way to draw surfaces, known by its name. Each game has its own settings for it.</summary>
public sealed class Shader
{
    private const int LeastMiddleLevel = 300;

    private static readonly PerGame<Dictionary<string, Shader>> sByName = new(() => []);
    private static readonly PerGame<int> sGlobalMaximumLevel = new(() => int.MaxValue);
    private static readonly PerGame<ShaderValues> sGlobals = new(() => new ShaderValues());

    private Shader(string name) => Name = name;

    public string Name { get; }

    /// <summary>The finest level of detail that this shader may use; -1 leaves it to all shaders' common one.</summary>
    public int MaximumLevel { get; set; } = -1;

    public static int GlobalMaximumLevel
    {
        get => sGlobalMaximumLevel.Value;
        set => sGlobalMaximumLevel.Value = value;
    }

    /// <summary>Whether the player has chosen one of the low levels, and so a quick picture before a fine one.</summary>
    internal static bool IsLevelLow => GlobalMaximumLevel < LeastMiddleLevel;

    /// <summary>Values that every shader can read.</summary>
    public static ShaderValues Globals => sGlobals.Value;

    /// <summary>The shader of a name. A name that nothing draws yields a plain one.</summary>
    public static Shader Find(string name)
    {
        var shaders = sByName.Value;
        if (!shaders.TryGetValue(name, out var shader))
        {
            shader = new Shader(name);
            shaders[name] = shader;
        }
        return shader;
    }

    /// <summary>Reads a shader's name in content files.</summary>
    public static Shader Parse(string name) => Find(name);
}
