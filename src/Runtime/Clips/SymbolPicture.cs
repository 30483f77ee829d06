namespace Vantrel.Runtime.Clips;

/// <summary>A picture drawn from a symbol of the clip libraries, with values for what the symbol leaves open.</summary>
[Authored]
public abstract class SymbolPicture
{
    /// <summary>The symbol's linkage path, as "Icons.swf:film".</summary>
    [Authored]
    public string Symbol { get; set; } = "";

    [Authored]
    public Vector2 Size { get; set; } = new(128, 128);

    /// <summary>Parameters of the symbol, as "tone=red"; of several values for one the first holds.</summary>
    [Authored]
    public List<string> With { get; set; } = [];

    protected Texture Paint() =>
        GameRuntime.Current.Platform.Memo is { } memo && !App.Graphics.IsVisible
            ? memo.Paint($"{Symbol} {string.Join(' ', With)}", (int)Size.X, (int)Size.Y, PaintAnew)
            : PaintAnew();

    private Texture PaintAnew()
    {
        var arguments = With.Select(text => text.Split('=', 2))
            .DistinctBy(pair => pair[0])
            .ToDictionary(pair => pair[0], pair => pair[^1]);
        return ClipPainter.Paint(App.Clips.FindForPicture(Symbol, arguments, Size), (int)Size.X, (int)Size.Y);
    }
}

/// <summary>The picture as a sprite.</summary>
public sealed class SymbolSprite : SymbolPicture, IRecipe<Sprite>
{
    public Sprite Make() => new(Paint(), new Area(0, 0, (int)Size.X, (int)Size.Y), new Vector2(0.5f, 0.5f));
}

/// <summary>The picture as a texture.</summary>
public sealed class SymbolTexture : SymbolPicture, IRecipe<Texture>
{
    public Texture Make() => Paint();
}

/// <summary>Many small pictures under one path, each drawn when it is first asked for.</summary>
public sealed class SpriteSheet : IAssetContainer
{
    private readonly Dictionary<string, Sprite> mMade = [];

    [Authored]
    private Dictionary<string, SymbolSprite> Sprites { get; set; } = [];

    public object? Find(string name)
    {
        if (mMade.TryGetValue(name, out var made))
            return made;
        if (!Sprites.TryGetValue(name, out var recipe))
            return null;
        made = recipe.Make();
        mMade[name] = made;
        return made;
    }
}
