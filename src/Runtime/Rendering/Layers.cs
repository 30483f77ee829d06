namespace Vantrel.Runtime;

/// <summary>The render layers: a camera draws the objects whose layers are in its mask.</summary>
public static class Layers
{
    public const int Default = 0;
    public const int IgnoreRaycast = 2;
    public const int Water = 4;
    public const int UnderWater = 5;
    public const int Invisible = 8;
    public const int Cutin = 9;
    public const int TapEffect = 10;
    public const int Thumbnail = 31;

    /// <summary>What the main camera shows.</summary>
    public const int MainMask = ~(1 << UnderWater | 1 << Invisible | 1 << Cutin | 1 << TapEffect | 1 << Thumbnail);

    private static readonly Dictionary<string, int> sByName = new()
    {
        ["Default"] = Default,
        ["Ignore Raycast"] = IgnoreRaycast,
        ["Water"] = Water,
        ["UnderWater"] = UnderWater,
        ["Invisible"] = Invisible,
        ["3DCutin"] = Cutin,
        ["TapEffect"] = TapEffect,
        ["Thumbnail"] = Thumbnail,
    };

    /// <summary>The index of a layer; -1 for an unknown name.</summary>
    public static int Index(string name) => sByName.GetValueOrDefault(name, -1);
}
