using System.Globalization;

namespace Vantrel.Runtime.Clips;

/// <summary>Sums such as w/2-18 in a clip library.</summary>
internal ref struct Expression(ReadOnlySpan<char> text, Func<string, float?> variable)
{
    private readonly ReadOnlySpan<char> mText = text;
    private int mAt;

    /// <summary>The value; none when the text is no sum.</summary>
    public static float? Evaluate(ReadOnlySpan<char> text, Func<string, float?> variable)
    {
        var expression = new Expression(text, variable);
        var value = expression.Sum();
        return expression.mAt == text.Length && value is { } number && float.IsFinite(number) ? number : null;
    }

    private float? Sum()
    {
        var value = Product();
        while (value != null && (Take('+') || Take('-')))
        {
            bool adds = mText[mAt - 1] == '+';
            var next = Product();
            value = adds ? value + next : value - next;
        }
        return value;
    }

    private float? Product()
    {
        var value = Factor();
        while (value != null && (Take('*') || Take('/')))
        {
            bool multiplies = mText[mAt - 1] == '*';
            var next = Factor();
            value = multiplies ? value * next : value / next;
        }
        return value;
    }

    private float? Factor()
    {
        if (Take('-'))
            return -Factor();
        if (Take('('))
        {
            var inner = Sum();
            return Take(')') ? inner : null;
        }
        int first = mAt;
        while (mAt < mText.Length && (char.IsAsciiDigit(mText[mAt]) || mText[mAt] == '.'))
            mAt++;
        if (mAt > first)
            return float.TryParse(mText[first..mAt], NumberStyles.Float, CultureInfo.InvariantCulture, out float number)
                ? number
                : null;
        while (mAt < mText.Length && char.IsAsciiLetter(mText[mAt]))
            mAt++;
        return mAt > first ? variable(mText[first..mAt].ToString()) : null;
    }

    private bool Take(char wanted)
    {
        if (mAt >= mText.Length || mText[mAt] != wanted)
            return false;
        mAt++;
        return true;
    }
}
