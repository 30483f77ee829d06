namespace Vantrel.Runtime.Clips;

/// <summary>Shows text. It can hold further objects, as ruby above a word.</summary>
public class TextField : DisplayContainer
{
    private readonly TextLayout mLayout = new();
    private readonly TextPicture mPicture = new();
    private readonly List<CharColour> mCharColours = [];
    private string mText = "";
    private int mAlign;
    private float mFontSize;

    public TextField(TextStyle style, float width, float height)
    {
        Style = style;
        FontAsset = style.Font;
        (mAlign, mFontSize) = (style.Align, style.Size);
        (SrcWidth, SrcHeight) = (width, height);
    }

    public TextStyle Style { get; }

    /// <summary>Shared with every field of the same kind. A change shows in texts that are set after it.</summary>
    public FontAssetInfo FontAsset { get; }

    public string Text
    {
        get => mText;
        set
        {
            mText = value ?? "";
            Arrange();
        }
    }

    /// <summary>0 left, 1 centre, 2 right.</summary>
    public int Align
    {
        get => mAlign;
        set
        {
            if (mAlign == value) return;
            mAlign = value;
            Arrange();
        }
    }

    public float FontSize
    {
        get => mFontSize;
        set
        {
            if (mFontSize == value) return;
            mFontSize = value;
            Arrange();
        }
    }

    /// <summary>The frame of the clip around the text, from 0.</summary>
    internal int Frame { get; set; }

    internal TextEffect[] Effects => Style.Effects[Math.Min(Frame, Style.Effects.Length - 1)];

    public float LineHeight => mFontSize * Style.LineHeight;

    /// <summary>What the text covers; the authored box while there is none.</summary>
    public override Area Bounds => mText == "" ? new Area(0, 0, SrcWidth, SrcHeight) : mLayout.Area;

    internal TextLayout Layout => mLayout;

    /// <summary>How far a character moves the pen at a font size; where it stands in the text, its neighbour counts too.</summary>
    public float Advance(char character, int index, float points)
    {
        if (char.IsLowSurrogate(character)) return 0; // the first half has moved the pen for both
        char next = index + 1 < mText.Length && mText[index] == character ? mText[index + 1] : '\0';
        int rune = char.IsSurrogatePair(character, next) ? char.ConvertToUtf32(character, next) : character;
        return (FontAsset.Font.Advance(rune) + FontAsset.Font.Kern(rune, next)) * points;
    }

    /// <summary>Colours the characters from one index up to and including another.</summary>
    public void AddCharColor(int from, int to, Colour colour) => mCharColours.Add(new CharColour(from, to, colour));

    public void ResetColor() => mCharColours.Clear();

    /// <summary>What the characters from one index up to and including another cover, line by line.</summary>
    public IEnumerable<Area> AreasOf(int first, int last) =>
        from letter in mLayout.Letters
        where letter.Index >= first && letter.Index <= last
        group letter by letter.Y into line
        let end = line.Last()
        select new Area(line.First().X, line.Key, end.X + mLayout.Font.Advance(end.Rune) * mLayout.Size - line.First().X, LineHeight);

    /// <summary>Lays the text out again, as after a change of the authored size.</summary>
    public void Arrange() => mLayout.Arrange(mText, this);

    protected internal override void Draw(DrawList list, in DrawState state)
    {
        if (mText != "") mPicture.Draw(list, App.Clips.Atlas, this, state);
        base.Draw(list, state);
    }

    internal Colour ColourAt(int index)
    {
        for (int i = mCharColours.Count - 1; i >= 0; i--)
            if (index >= mCharColours[i].From && index <= mCharColours[i].To)
                return mCharColours[i].Colour;
        return mLayout.Colour;
    }

    private readonly record struct CharColour(int From, int To, Colour Colour);
}
