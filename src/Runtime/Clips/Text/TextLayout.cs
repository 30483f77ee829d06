using System.Text;

namespace Vantrel.Runtime.Clips;

/// <summary>Where each character of a text stands. Its memory is kept for the next text.</summary>
internal sealed class TextLayout
{
    private const float LeastShare = 0.6f;
    private const float SmallerStep = 0.95f;

    /// <summary>A paragraph with more lines is prose, which looks best when it fills them.</summary>
    private const int LinesOfPhrases = 3;

    /// <summary>So few letters look lost on the last line of prose.</summary>
    private const int LostLetters = 2;

    private readonly List<Letter> mLetters = [];
    private readonly List<Line> mLines = [];

    public List<Letter> Letters => mLetters;
    public Area Area { get; private set; }
    public FontFace Font { get; private set; } = null!;
    public Colour Colour { get; private set; }
    public float Size { get; private set; }
    public float LineHeight { get; private set; }

    /// <summary>Grows with every change.</summary>
    public int Version { get; private set; }

    public void Arrange(string text, TextField field)
    {
        Font = field.FontAsset.Font;
        Colour = field.FontAsset.Color;
        Version++;
        Size = field.FontSize;
        Arrange(text, field.FontAsset.LetterSpacing, field);
        if (!field.Style.Fits)
            return;
        while (Size > field.FontSize * LeastShare && IsTooLarge(field))
        {
            Size *= SmallerStep;
            Arrange(text, field.FontAsset.LetterSpacing, field);
        }
    }

    private bool IsTooLarge(TextField field) => Area.Width > field.SrcWidth + 0.5f || Area.Height > field.SrcHeight + 0.5f;

    // Whole phrases read better in a few lines, but are not worth one for which the field has no room.
    private void Arrange(string text, float spacing, TextField field)
    {
        Arrange(text, spacing, field, keepsPhrases: true);
        bool isProse = mLines.Count > LinesOfPhrases && !text.Contains('\n');
        if (!field.Style.Wraps || mLines.Count < 2 || !(isProse || IsTooLarge(field)))
            return;
        int lines = mLines.Count;
        Arrange(text, spacing, field, keepsPhrases: false);
        bool endsWell = isProse && mLines[^1].End - mLines[^1].First > LostLetters;
        if (!endsWell && mLines.Count == lines)
            Arrange(text, spacing, field, keepsPhrases: true);
    }

    private void Arrange(string text, float spacing, TextField field, bool keepsPhrases)
    {
        LineHeight = Size * field.Style.LineHeight;
        mLetters.Clear();
        mLines.Clear();
        if (text.Length > 0)
            Break(text, spacing, field, keepsPhrases);
        Align(field);
    }

    private void Break(string text, float spacing, TextField field, bool keepsPhrases)
    {
        float width = field.Style.Wraps ? field.SrcWidth : float.MaxValue;
        int first = 0;
        float pen = 0;
        for (int i = 0, length; i < text.Length; i += length)
        {
            Rune.DecodeFromUtf16(text.AsSpan(i), out var character, out length);
            int rune = character.Value;
            if (rune == '\n')
            {
                EndLine(first, mLetters.Count);
                first = mLetters.Count;
                pen = 0;
            }
            if (Rune.IsControl(character))
                continue;
            pen = Add(rune, i, first, pen, spacing);
            if (pen > width && !LineBreaks.IsSpace(rune))
                pen -= Wrap(ref first, keepsPhrases);
        }
        EndLine(first, mLetters.Count);
    }

    /// <summary>Puts a character behind the others of its line and returns where the next one stands.</summary>
    private float Add(int rune, int index, int first, float pen, float spacing)
    {
        if (mLetters.Count > first)
            pen += spacing + Font.Kern(mLetters[^1].Rune, rune) * Size;
        mLetters.Add(new Letter(rune, index, pen, 0));
        return pen + Font.Advance(rune) * Size;
    }

    /// <summary>Begins a new line with the last word and returns how far that went to the left.</summary>
    private float Wrap(ref int first, bool keepsPhrases)
    {
        int next = LineBreaks.Find(mLetters, first, keepsPhrases);
        int end = next;
        if (next == first)
            return 0;
        while (end - 1 > first && LineBreaks.IsSpace(mLetters[end - 1].Rune))
            end--;
        EndLine(first, end);
        first = next;
        float moved = mLetters[next].X;
        for (int i = next; i < mLetters.Count; i++)
            mLetters[i] = mLetters[i] with { X = mLetters[i].X - moved };
        return moved;
    }

    private void EndLine(int first, int end) =>
        mLines.Add(new Line(first, end, end > first ? mLetters[end - 1].X + Font.Advance(mLetters[end - 1].Rune) * Size : 0));

    private void Align(TextField field)
    {
        float height = mLines.Count * LineHeight;
        float top = (field.SrcHeight - height) * field.Style.VerticalAlign / 2;
        float left = float.MaxValue;
        float right = 0;
        for (int i = 0; i < mLines.Count; i++)
        {
            var line = mLines[i];
            float x = (field.SrcWidth - line.Width) * field.Align / 2;
            int next = i + 1 < mLines.Count ? mLines[i + 1].First : mLetters.Count; // spaces at its end belong to it too
            for (int k = line.First; k < next; k++)
                mLetters[k] = mLetters[k] with { X = mLetters[k].X + x, Y = top + i * LineHeight };
            left = MathF.Min(left, x);
            right = MathF.Max(right, x + line.Width);
        }
        Area = mLines.Count == 0 ? default : new Area(left, top, right - left, height);
    }

    private readonly record struct Line(int First, int End, float Width);
}

/// <summary>One character at the top left of its cell.</summary>
internal readonly record struct Letter(int Rune, int Index, float X, float Y);
