namespace Vantrel.Runtime.Clips;

/// <summary>Where each character of a text stands. Its memory is kept for the next text.</summary>
internal sealed class TextLayout
{
    // These may hang over the end of a line, since no line may begin with them.
    private const string Hanging = "、。，．）」』】！？…ー";

    private const float LeastShare = 0.6f;
    private const float SmallerStep = 0.95f;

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
        (Font, Colour) = (field.FontAsset.Font, field.FontAsset.Color);
        Version++;
        Size = field.FontSize;
        do Arrange(text, field.FontAsset.LetterSpacing, field);
        while (field.Style.Fits && Size > field.FontSize * LeastShare && IsTooLarge(field) && (Size *= SmallerStep) > 0);
    }

    private bool IsTooLarge(TextField field) => Area.Width > field.SrcWidth + 0.5f || Area.Height > field.SrcHeight + 0.5f;

    private void Arrange(string text, float spacing, TextField field)
    {
        LineHeight = Size * field.Style.LineHeight;
        mLetters.Clear();
        mLines.Clear();
        if (text.Length > 0) Break(text, spacing, field.Style.Wraps ? field.SrcWidth : float.MaxValue);
        Align(field);
    }

    private void Break(string text, float spacing, float width)
    {
        float pen = 0;
        int first = 0;
        for (int i = 0; i < text.Length; i++)
        {
            int rune = text[i];
            if (rune == '\r') continue;
            if (rune == '\n')
            {
                EndLine(ref first, ref pen, spacing);
                continue;
            }
            int index = i;
            if (char.IsHighSurrogate(text[i]) && i + 1 < text.Length && char.IsLowSurrogate(text[i + 1]))
                rune = char.ConvertToUtf32(text[i], text[++i]);
            float advance = char.IsSurrogate(text[index]) && index == i ? 0 : Font.Advance(rune) * Size;
            if (pen + advance > width && mLetters.Count > first && !Hanging.Contains((char)rune))
                EndLine(ref first, ref pen, spacing);
            mLetters.Add(new Letter(rune, index, pen, 0));
            pen += advance + spacing;
        }
        EndLine(ref first, ref pen, spacing);
    }

    private void EndLine(ref int first, ref float pen, float spacing)
    {
        mLines.Add(new Line(first, mLetters.Count, MathF.Max(0, pen - spacing)));
        (first, pen) = (mLetters.Count, 0);
    }

    private void Align(TextField field)
    {
        float height = mLines.Count * LineHeight;
        float top = (field.SrcHeight - height) * field.Style.VerticalAlign / 2;
        float left = float.MaxValue, right = 0;
        for (int i = 0; i < mLines.Count; i++)
        {
            var line = mLines[i];
            float x = (field.SrcWidth - line.Width) * field.Align / 2;
            for (int k = line.First; k < line.End; k++)
                mLetters[k] = mLetters[k] with { X = mLetters[k].X + x, Y = top + i * LineHeight };
            (left, right) = (MathF.Min(left, x), MathF.Max(right, x + line.Width));
        }
        Area = mLines.Count == 0 ? default : new Area(left, top, right - left, height);
    }

    private readonly record struct Line(int First, int End, float Width);
}

/// <summary>One character at the top left of its cell.</summary>
internal readonly record struct Letter(int Rune, int Index, float X, float Y);
