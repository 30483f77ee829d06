/*
 * Evaluates a sum straight from its text by recursive descent, without building a tree. Evaluate
 * starts Sum, which gets its terms from Product, which gets its operands from Factor; inside
 * brackets Factor goes back to Sum. They share mAt, the place of the next unread character, and
 * move it past what they consume. Errors travel upwards as NaN, which spoils every later step, so
 * that only Evaluate has to check.
 */
using System.Globalization;

namespace Vantrel.Runtime.Clips;

/// <summary>Sums such as w/2-18 in a clip library. Whatever is no number makes the whole sum none.</summary>
internal ref struct Expression(ReadOnlySpan<char> text, Measures measures)
{
    private readonly ReadOnlySpan<char> mText = text;
    private int mAt;

    /// <summary>The value; none when the text is no sum.</summary>
    public static float? Evaluate(ReadOnlySpan<char> text, in Measures measures)
    {
        var expression = new Expression(text, measures);
        float value = expression.Sum();
        // Text left over, even a blank, makes this no sum; the check for a finite value catches
        // NaN as well as divisions by zero such as w/0.
        return expression.mAt == text.Length && float.IsFinite(value) ? value : null;
    }

    private float Sum()
    {
        float value = Product();
        while (true)
        {
            // Terms are added from left to right, so 10-4-3 gives 3.
            if (Take('+'))
                value += Product();
            else if (Take('-'))
                value -= Product();
            else
                return value;
        }
    }

    private float Product()
    {
        float value = Factor();
        while (true)
        {
            if (Take('*'))
                value *= Factor();
            else if (Take('/'))
                value /= Factor();
            else
                return value;
        }
    }

    private float Factor()
    {
        if (Take('-'))
            return -Factor();
        if (Take('('))
        {
            float inner = Sum();
            return Take(')') ? inner : float.NaN;
        }
        int first = mAt;
        while (mAt < mText.Length && (char.IsAsciiDigit(mText[mAt]) || mText[mAt] == '.'))
            mAt++;
        if (mAt > first)
            return float.TryParse(mText[first..mAt], NumberStyles.Float, CultureInfo.InvariantCulture, out float number)
                ? number
                : float.NaN;
        // A run of letters is read whole, so wh is an unknown name and not two measures. With no
        // letter here the run is empty and gives NaN, which is also how an empty text fails.
        while (mAt < mText.Length && char.IsAsciiLetter(mText[mAt]))
            mAt++;
        return mText[first..mAt] switch
        {
            "w" => measures.Width,
            "h" => measures.Height,
            "c" => measures.Centre,
            "r" => measures.Right,
            "b" => measures.Bottom,
            _ => float.NaN,
        };
    }

    private bool Take(char wanted)
    {
        if (mAt >= mText.Length || mText[mAt] != wanted)
            return false;
        mAt++;
        return true;
    }
}

/// <summary>What w, h, c, r and b stand for in a sum; those that are no number mean nothing there.</summary>
internal readonly record struct Measures(
    float Width,
    float Height,
    float Centre = float.NaN,
    float Right = float.NaN,
    float Bottom = float.NaN
);
