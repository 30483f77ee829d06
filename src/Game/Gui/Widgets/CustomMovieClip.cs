using Vantrel.Runtime.Clips;

namespace Vantrel.Gui;

/// <summary>The clip of every widget. All clips that lie in it are of the same kind.</summary>
public class CustomMovieClip : MovieClip
{
    /// <summary>Makes an empty clip; a checked one takes no touches while it is fully transparent.</summary>
    public CustomMovieClip(bool needCheckAlpha) => IsNeedCheckAlpha = needCheckAlpha;

    public CustomMovieClip(string linkage)
        : base(linkage) { }

    private CustomMovieClip(Symbol symbol)
        : base(symbol) { }

    protected override MovieClip MakeClip(Symbol symbol)
    {
        var clip = new CustomMovieClip(symbol);
        clip.SetUpAsNested();
        return clip;
    }
}
