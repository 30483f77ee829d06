using System.Globalization;
using System.Text;

namespace Vantrel.Runtime.Clips;

/// <summary>Shows text. It can hold further objects, as ruby above a word.</summary>
public class TextField : DisplayContainer
{
    private const int LightestSkin = 0x1F3FB;
    private const int DarkestSkin = 0x1F3FF;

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
        mAlign = style.Align;
        mFontSize = style.Size;
        SrcWidth = width;
        SrcHeight = height;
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
            if (mAlign == value)
                return;
            mAlign = value;
            Arrange();
        }
    }

    public float FontSize
    {
        get => mFontSize;
        set
        {
            if (mFontSize == value)
                return;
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

    /// <summary>
    /// How far a character moves the pen at a font size; where it stands in the text, its neighbour counts too.
    /// </summary>
    public float Advance(char character, int index, float points)
    {
        if (char.IsLowSurrogate(character))
            return 0; // the first half has moved the pen for both
        char next = index + 1 < mText.Length && mText[index] == character ? mText[index + 1] : '\0';
        int rune = char.IsSurrogatePair(character, next) ? char.ConvertToUtf32(character, next) : character;
        return (FontAsset.Font.Advance(rune) + FontAsset.Font.Kern(rune, next)) * points;
    }

    /// <summary>Whether a character is a space, or any font of this machine has a picture for it.</summary>
    public bool CanShow(Rune rune) => Rune.IsWhiteSpace(rune) || !IsForNeighbours(rune) && FontAsset.Font.HasPicture(rune.Value);

    /// <summary>Colours the characters from one index up to and including another.</summary>
    public void AddCharColor(int from, int to, Colour colour) => mCharColours.Add(new CharColour(from, to, colour));

    public void ResetColor() => mCharColours.Clear();

    /// <summary>What the characters from one index up to and including another cover, line by line.</summary>
    public IEnumerable<Area> AreasOf(int first, int last)
    {
        var letters = mLayout.Letters.FindAll(letter => letter.Index >= first && letter.Index <= last);
        int start = 0;
        for (int i = 0; i < letters.Count; i++)
        {
            var from = letters[start];
            var to = letters[i];
            if (i + 1 < letters.Count && letters[i + 1].Y == from.Y)
                continue;
            yield return new Area(from.X, from.Y, to.X + mLayout.Font.Advance(to.Rune) * mLayout.Size - from.X, LineHeight);
            start = i + 1;
        }
    }

    /// <summary>The upper end of a caret before the character of an index, or behind the last one.</summary>
    public Vector2 CaretAt(int index)
    {
        var letters = mLayout.Letters;
        if (letters.Count == 0)
            return new Vector2(SrcWidth * mAlign / 2, (SrcHeight - LineHeight) * Style.VerticalAlign / 2);
        foreach (var letter in letters)
            if (letter.Index >= index)
                return new Vector2(letter.X, letter.Y);
        return new Vector2(letters[^1].X + mLayout.Font.Advance(letters[^1].Rune) * mLayout.Size, letters[^1].Y);
    }

    /// <summary>The index of the caret that stands nearest to a point, in the nearest line.</summary>
    public int IndexAt(Vector2 point) =>
        mLayout
            .Letters.Select(letter => (letter.Index, Place: new Vector2(letter.X, letter.Y)))
            .Append((Index: mText.Length, Place: CaretAt(mText.Length)))
            .MinBy(caret => (MathF.Abs(caret.Place.Y + LineHeight / 2 - point.Y), MathF.Abs(caret.Place.X - point.X)))
            .Index;

    /// <summary>Lays the text out again, as after a change of the authored size.</summary>
    public void Arrange() => mLayout.Arrange(mText, this);

    protected internal override void Draw(DrawList list, in DrawState state)
    {
        if (mText != "")
            mPicture.Draw(list, App.Clips.Atlas, this, state);
        base.Draw(list, state);
    }

    internal Colour ColourAt(int index)
    {
        for (int i = mCharColours.Count - 1; i >= 0; i--)
            if (index >= mCharColours[i].From && index <= mCharColours[i].To)
                return mCharColours[i].Colour;
        return mLayout.Colour;
    }

    // What joins, encloses or tints others, as in many emoji. Each character is drawn by itself, so it would stand beside them.
    private static bool IsForNeighbours(Rune rune) =>
        Rune.GetUnicodeCategory(rune) is UnicodeCategory.Format or UnicodeCategory.EnclosingMark
        || rune.Value is >= LightestSkin and <= DarkestSkin;

    private readonly record struct CharColour(int From, int To, Colour Colour);
}
