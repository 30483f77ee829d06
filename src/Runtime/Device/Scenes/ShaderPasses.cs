namespace Vantrel.Runtime.Device;

/// <summary>One drawing of a surface: the program that does it and the side of the surface that it shows.</summary>
internal sealed record ShaderPass(string Program, bool ShowsBack = false, bool ShowsBoth = false);

/// <summary>The programs that each shader of the game draws with, one after the other.</summary>
internal static class ShaderPasses
{
    private static readonly ShaderPass[] sPlain = [new("Plain")];

    private static readonly Dictionary<string, ShaderPass[]> sByName = new()
    {
        ["Plain"] = sPlain,
        ["Toon"] = [new("Toon"), new("Outline", ShowsBack: true)],
        ["Field"] = [new("Field")],
        ["Particle"] = [new("Particle", ShowsBoth: true)],
        ["Cloud"] = [new("Cloud")],
    };

    public static ShaderPass[] Of(string shader) => sByName.GetValueOrDefault(shader, sPlain);
}
