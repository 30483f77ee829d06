namespace Vantrel.Runtime.Device;

/// <summary>
/// One drawing of a surface: the program that does it and the side of the surface that it shows. A number behind the
/// program's name is its PASS.
/// </summary>
internal sealed record ShaderPass(string Program, bool ShowsBack = false, bool ShowsBoth = false);

/// <summary>The programs that each shader of the game draws with, one after the other.</summary>
internal static class ShaderPasses
{
    /// <summary>The program that leaves everything as it is.</summary>
    public const string Nothing = "Nothing";

    private static readonly ShaderPass[] sPlain = [new("Plain")];

    private static readonly ShaderPass[] sFigure = [new("Toon"), new("Outline", ShowsBack: true)];

    private static readonly Dictionary<string, ShaderPass[]> sByName = new()
    {
        ["Plain"] = sPlain,
        ["Toon"] = sFigure,
        ["VantrelCharacterUnion"] = sFigure,
        ["VantrelCharacterUnionLow"] = [new("Toon")],
        ["Field"] = [new("Field")],
        ["Particle"] = [new("Particle", ShowsBoth: true)],
        ["Cloud"] = [new("Cloud")],
        ["Water"] = [new("Water")],
        ["Grass"] = [new("Grass")],
        ["DollAtlas"] = [new("DollAtlas")],

        // Pictures made of pictures.
        ["Image"] = [new("Image#0")],
        ["CustomPinoIcon"] = [new("Image#2")],
        ["CustomEquipIcon"] = [new("Image#2")],
        ["CustomMaskTexture"] = [new("Image#5"), new("Image#6")],
        ["VantrelLinkCutin"] = [new("Image#4")],
        ["CustomAdventureCharacter"] = [new("Image#3")],
        ["CustomAdventureMonotone"] = [new("Image#1")],
        ["Vantrel/AdventureGaussBlur"] = [new("Image#0"), new("Image#7"), new("Image#8")],
        ["ScreenCutIn"] = [new("Image#9")],
        ["Hidden/MotionBlur"] = [new("Image#10")],
        ["Hidden/Bloom"] = [new("Image#11"), new("Image#7"), new("Image#8"), new("Image#12")],
    };

    /// <summary>The plainer programs that read the same, for graphics cards that refuse one.</summary>
    private static readonly Dictionary<string, string> sStandIns = new()
    {
        ["Toon"] = "Toon#0",
        ["Toon#0"] = "Plain",
        ["Field"] = "Plain",
        ["Cloud"] = "Plain",
        ["Water"] = "Plain",
        ["Grass"] = "Plain",
        ["Edges"] = "Copy",
        ["Copy"] = "Image#0",
        ["Image#1"] = "Image#0",
        ["Image#2"] = "Image#0",
        ["Image#4"] = "Image#0",
        ["Image#7"] = "Image#0",
        ["Image#8"] = "Image#0",
        ["Image#9"] = "Image#0",
        ["Image#10"] = "Image#0",
        ["Image#12"] = "Image#0",
    };

    /// <summary>Those that paint over a whole picture; a shader for surfaces just copies it.</summary>
    public static ShaderPass[] OfPicture(string shader) =>
        sByName.TryGetValue(shader, out var passes) && passes[0].Program.StartsWith("Image", StringComparison.Ordinal)
            ? passes
            : sByName["Image"];

    /// <summary>The programs that have a quicker form for materials without a main texture.</summary>
    public static bool CanDoWithoutPicture(string program) => program is "Toon" or "Field";

    public static bool CanDoWithoutShadows(string program) => program is "Field";

    public static string StandInFor(string program) => sStandIns.GetValueOrDefault(program, Nothing);

    public static ShaderPass[] Of(string shader) => sByName.GetValueOrDefault(shader, sPlain);
}
