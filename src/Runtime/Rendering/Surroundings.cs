namespace Vantrel.Runtime;

/// <summary>The light, the sky and the air of a scene. The active scene's own count.</summary>
public sealed class Surroundings : Component
{
    private static readonly PerGame<List<Surroundings>> sAll = new(() => []);
    private static readonly PerGame<Surroundings> sDefault = new(() => new Surroundings());
    private static readonly PerGame<bool> sFogIsOff = new();

    /// <summary>Those of the active scene, else the first there are, else plain daylight.</summary>
    public static Surroundings Current
    {
        get
        {
            var all = sAll.Value;
            foreach (var one in all)
                if (one.Object.Scene == App.Scenes.Active)
                    return one;
            return all.Count > 0 ? all[0] : sDefault.Value;
        }
    }

    /// <summary>Whether the air is seen at all.</summary>
    public static bool HasFog
    {
        get => !sFogIsOff.Value;
        set => sFogIsOff.Value = !value;
    }

    /// <summary>The direction in which the light falls.</summary>
    [Authored]
    public Vector3 Light { get; set; } = new(-0.45f, -0.75f, 0.5f);

    [Authored]
    public Colour LightColour { get; set; } = Colour.White;

    /// <summary>What remains of a surface's colour where no light falls.</summary>
    [Authored]
    public Colour ShadeColour { get; set; } = new(0.62f, 0.64f, 0.86f);

    /// <summary>Light from everywhere that touches the edges of figures.</summary>
    [Authored]
    public Colour RimColour { get; set; } = new(1, 0.98f, 0.9f, 0.55f);

    /// <summary>Where nothing casts a shadow, the ground is much cheaper to draw without looking for one.</summary>
    [Authored]
    public bool HasShadows { get; set; } = true;

    /// <summary>A picture of the whole sky around, from straight down to straight up.</summary>
    [Authored]
    public Texture? Sky { get; set; }

    [Authored]
    public Colour FogColour { get; set; } = new(0.8f, 0.88f, 1);

    [Authored]
    public float FogStart { get; set; } = 1000;

    [Authored]
    public float FogEnd { get; set; } = 2000;

    protected override void OnEnable() => sAll.Value.Add(this);

    protected override void OnDisable() => sAll.Value.Remove(this);
}
