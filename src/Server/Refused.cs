namespace Vantrel.Server;

/// <summary>A call that the rules forbid. The player reads the text.</summary>
internal sealed class Refused(string text, int status = Refused.ByRule) : Exception(text)
{
    public const int ByRule = 403;
    public const int NotLoggedIn = 401;

    /// <summary>What was asked for is over; the game loads its scene anew.</summary>
    public const int Expired = 410;
    public const int Damaged = 422;

    public int Status => status;

    public static Refused Lacking(string name) => new($"{name}が不足しています。");

    public static Refused NotOwned(string kind) => new($"その{kind}は所持していません。");

    public static Refused BadCount() => new("個数が正しくありません。");
}
