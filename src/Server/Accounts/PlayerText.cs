namespace Vantrel.Server.Accounts;

/// <summary>Cleans what players type, and refuses what is too long or too short. Lengths are UTF-16 units.</summary>
internal static class PlayerText
{
    public const int LongestName = 8;

    /// <summary>A player's name, his first one or a later one.</summary>
    public static string Name(string text) => Line(text, "名前", least: 1, LongestName);

    /// <param name="what">The name of the text, for the refusal.</param>
    public static string Line(string text, string what, int least, int most) => Checked(Cleaned(text), what, least, most);

    /// <summary>A text that keeps its line breaks, and may be empty.</summary>
    public static string Lines(string text, string what, int most) =>
        Checked(Cleaned(text, keepsBreaks: true), what, least: 0, most);

    public static string Cleaned(string text, bool keepsBreaks = false) =>
        string.Concat(text.Where(sign => !char.IsControl(sign) || keepsBreaks && sign == '\n')).Trim();

    /// <summary>The ID of an account, whose digits an input method writes as wide as its own letters.</summary>
    public static string Id(string text) =>
        string.Concat(Cleaned(text).Select(sign => sign is >= '０' and <= '９' ? (char)(sign - '０' + '0') : sign));

    private static string Checked(string text, string what, int least, int most) =>
        text.Length >= least && text.Length <= most
            ? text
            : throw new Refused(
                least > 0 ? $"{what}は{least}～{most}文字で入力してください。" : $"{what}は{most}文字以内で入力してください。"
            );
}
