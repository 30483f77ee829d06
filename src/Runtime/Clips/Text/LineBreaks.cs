namespace Vantrel.Runtime.Clips;

/// <summary>
/// Where a line may end: best between Japanese phrases, else between characters, but not before a full stop
/// and not within a Latin word.
/// </summary>
public static class LineBreaks
{
    private const string NeverFirst =
        "、。，．・：；？！…ー〜～）」』】〉》〕］｝々ぁぃぅぇぉっゃゅょァィゥェォッャュョヵヶ％!),.:;?]}%";
    private const string NeverLast = "（「『【〈《〔［｛([{";

    private const string Pauses = "、。！？・）」』\u3000";

    private const string VerbStems = "きしちひみりぎびけせてめれ";

    /// <summary>How many letters a line gives up at most, to end with a whole phrase.</summary>
    private const int LongestPhrase = 8;

    /// <summary>The letter with which a new line begins, when the last one no longer fits on the line of the first.</summary>
    internal static int Find(List<Letter> letters, int first, bool keepsPhrases)
    {
        int last = letters.Count - 1;
        int earliest = Math.Max(last - LongestPhrase, (first + last) / 2);
        for (int next = last; keepsPhrases && next > earliest; next--)
            if (
                IsAllowed(letters[next - 1].Rune, letters[next].Rune)
                && BeginsPhrase(letters[next - 1].Rune, letters[next].Rune)
                && !IsInVerb(letters, first, next)
            )
                return next;
        for (int next = last; next > first; next--)
            if (IsAllowed(letters[next - 1].Rune, letters[next].Rune))
                return next;
        return last;
    }

    public static bool IsSpace(int rune) => rune is ' ' or '\u3000';

    /// <summary>Whether a line may end with the one letter and the next begin with the other.</summary>
    public static bool IsAllowed(int before, int after) =>
        !IsSpace(after)
        && !NeverFirst.Contains((char)after)
        && !NeverLast.Contains((char)before)
        && !(IsLatin(before) && IsLatin(after));

    // Particles and endings are written in hiragana, so what follows them in another script begins a word. お and ご go before
    // theirs.
    private static bool BeginsPhrase(int before, int after) =>
        Pauses.Contains((char)before)
        || NeverLast.Contains((char)after)
        || before == 'を'
        || (IsHiragana(before) && before is not ('お' or 'ご') && !IsHiragana(after));

    // As in 差し入れ and 読み書き.
    private static bool IsInVerb(List<Letter> letters, int first, int next) =>
        next - 2 >= first
        && IsKanji(letters[next - 2].Rune)
        && VerbStems.Contains((char)letters[next - 1].Rune)
        && IsKanji(letters[next].Rune);

    private static bool IsKanji(int rune) => rune is >= '一' and <= '龠';

    private static bool IsHiragana(int rune) => rune is >= 'ぁ' and <= 'ゖ';

    private static bool IsLatin(int rune) => rune is > ' ' and < 0x250;
}
