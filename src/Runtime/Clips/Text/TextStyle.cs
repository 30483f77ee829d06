namespace Vantrel.Runtime.Clips;

/// <summary>The font, colour and letter spacing with which text fields of one kind are set.</summary>
public sealed class FontAssetInfo
{
    public FontFace Font { get; set; } = FontFace.Of("M PLUS 1", 500);
    public Colour Color { get; set; } = Colour.White;

    /// <summary>Extra units after each character.</summary>
    public float LetterSpacing { get; set; }
}

/// <summary>How a text field sets its text.</summary>
public sealed record TextStyle
{
    public FontAssetInfo Font { get; init; } = new();
    public float Size { get; init; } = 24;

    /// <summary>0 left, 1 centre, 2 right.</summary>
    public int Align { get; init; }

    /// <summary>0 top, 1 middle, 2 bottom.</summary>
    public int VerticalAlign { get; init; }

    /// <summary>Starts a new line where the text would leave the field.</summary>
    public bool Wraps { get; init; }

    /// <summary>Makes a text smaller that would not fit into the field.</summary>
    public bool Fits { get; init; }

    /// <summary>The height of a line for a font size of 1.</summary>
    public float LineHeight { get; init; } = 1.25f;

    /// <summary>The colour towards the lower end of each letter; none where a letter has one colour.</summary>
    public Colour? Foot { get; init; }

    /// <summary>
    /// Outlines and shadows, the lowest first, for each frame of the clip around the text, or the same for all.
    /// </summary>
    public TextEffect[][] Effects { get; init; } =
    [
        [],
    ];
}

/// <summary>Letters drawn below a text: wider by an outline, softened, and moved.</summary>
public sealed record TextEffect(float X, float Y, float Outline, float Blur, Colour Colour);
