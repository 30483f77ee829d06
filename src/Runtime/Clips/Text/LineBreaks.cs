namespace Vantrel.Runtime.Clips;

/// <summary>Where a line may end: between Japanese characters, but not before a full stop and not within a Latin word.</summary>
internal static class LineBreaks
{
    private const string NeverFirst =
        "、。，．・：；？！…ー〜～）」』】〉》〕］｝々ぁぃぅぇぉっゃゅょァィゥェォッャュョヵヶ％!),.:;?]}%";
    private const string NeverLast = "（「『【〈《〔［｛([{";

    /// <summary>The letter with which a new line begins, when the last one no longer fits on the line of the first.</summary>
    public static int Find(List<Letter> letters, int first)
    {
        for (int next = letters.Count - 1; next > first; next--)
            if (IsAllowed(letters[next - 1].Rune, letters[next].Rune))
                return next;
        return letters.Count - 1;
    }

    public static bool IsSpace(int rune) => rune is ' ' or '\u3000';

    private static bool IsAllowed(int before, int after) =>
        !IsSpace(after)
        && !NeverFirst.Contains((char)after)
        && !NeverLast.Contains((char)before)
        && !(IsLatin(before) && IsLatin(after));

    private static bool IsLatin(int rune) => rune is > ' ' and < 0x250;
}
