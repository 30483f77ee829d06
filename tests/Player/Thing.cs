using Vantrel.Runtime.Clips;

namespace Vantrel.Tests;

/// <summary>One clip, text or picture as it stands on the screen now.</summary>
/// <param name="Cut">What the clips around it leave to be seen; none where they hide nothing.</param>
/// <param name="Order">Higher ones lie on top.</param>
internal readonly record struct Thing(DisplayObject Object, Matrix3x2 Matrix, Area? Cut, float Alpha, int Order)
{
    private const float FaintestAlpha = 0.02f;

    public string? Text => Object is TextField { Text: not "" } shown ? shown.Text : null;

    /// <summary>All that it covers on the stage, be it seen or not.</summary>
    public Area Whole => Object.Bounds.Transform(Matrix);

    /// <summary>The part of it that is neither scrolled away nor outside the screen.</summary>
    public Area Seen => Whole.Intersect(Cut ?? Sight.Screen).Intersect(Sight.Screen);

    public bool IsShown => Alpha > FaintestAlpha && !Seen.IsEmpty;

    /// <summary>Whether it or a clip around it is in the middle of an animation that will end.</summary>
    public bool IsAnimated => Upwards(Object).Any(at => at is MovieClip { PlayState: not PlayState.Stopped, Loop: false });

    public string Path => string.Join('/', Upwards(Object).Select(NameOf).Where(name => name != "").Reverse());

    /// <summary>The object itself, and then each one that holds it.</summary>
    public static IEnumerable<DisplayObject> Upwards(DisplayObject? from)
    {
        for (; from != null; from = from.Parent)
            yield return from;
    }

    public bool LiesIn(DisplayObject holder) => Upwards(Object).Contains(holder);

    /// <summary>Whether this is the end of its path. Clips in between may be left out.</summary>
    public bool HasPath(string[] names)
    {
        if (NameOf(Object) != names[^1])
            return false;
        int next = names.Length - 2;
        for (var at = Object.Parent; at != null && next >= 0; at = at.Parent)
            if (NameOf(at) == names[next])
                next--;
        return next < 0;
    }

    /// <summary>Where a text breaks into lines is no matter to the one who reads it.</summary>
    public bool Reads(string text) => Text != null && OneLine(Text) == OneLine(text);

    public bool Mentions(string text) => Text != null && OneLine(Text).Contains(OneLine(text));

    private static string OneLine(string text) => text.Replace("\n", "");

    // A whole screen or popup has no instance name, so it goes by that of its symbol.
    private static string NameOf(DisplayObject thing) =>
        thing switch
        {
            { Name: not "" } => thing.Name,
            MovieClip { Linkage: var linkage } when !linkage.Contains('/') => linkage[(linkage.IndexOf(':') + 1)..],
            _ => "",
        };
}
