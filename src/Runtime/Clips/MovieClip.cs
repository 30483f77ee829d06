namespace Vantrel.Runtime.Clips;

/// <summary>A container with a timeline, made from a symbol of a clip library or empty.</summary>
public partial class MovieClip : DisplayContainer
{
    private readonly Symbol mSymbol;

    /// <summary>Makes an empty clip of one frame.</summary>
    public MovieClip()
        : this(Symbol.Empty) { }

    /// <summary>Makes the clip of a linkage path, such as "CommonPopup.swf:mcMain".</summary>
    public MovieClip(string linkage)
        : this(App.Clips.Find(linkage)) { }

    protected internal MovieClip(Symbol symbol)
    {
        mSymbol = symbol;
        SrcWidth = symbol.Width;
        SrcHeight = symbol.Height;
        FixedBounds = symbol.Bounds;
        ClipRect = symbol.Cut;
        mPlaced = symbol.Placements.Length == 0 ? [] : new DisplayObject?[symbol.Placements.Length];
        ShowFrame(0, true);
        if (symbol.PlaysAlone)
        {
            Loop = true;
            PlayState = PlayState.Forwards;
        }
    }

    /// <summary>The symbol's linkage path; empty for a clip that code made.</summary>
    public string Linkage => mSymbol.Path;

    /// <summary>Replaces the computed bounds unless it is empty.</summary>
    public Area FixedBounds { get; set; }

    public override Area Bounds => FixedBounds.IsEmpty ? ChildrenBounds() : FixedBounds;

    /// <summary>Makes the clip of a symbol that lies in this one. A derived class can supply its own kind.</summary>
    protected internal virtual MovieClip MakeClip(Symbol symbol)
    {
        var clip = new MovieClip(symbol);
        clip.SetUpAsNested();
        return clip;
    }

    /// <summary>Makes a text field that lies in this clip.</summary>
    protected internal virtual TextField MakeTextField(TextStyle style, float width, float height) => new(style, width, height);

    /// <summary>
    /// Gives a nested clip its touch rules: its children take touches, itself does not, and nothing does while it is fully
    /// transparent. A symbol that opts out of the alpha rule takes all touches.
    /// </summary>
    protected void SetUpAsNested()
    {
        IsNeedCheckAlpha = mSymbol.ChecksAlpha;
        MouseEnabled = !mSymbol.ChecksAlpha;
    }

    public override string ToString() => Linkage == "" ? base.ToString() : $"{base.ToString()} ({Linkage})";
}
