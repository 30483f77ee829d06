using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Vantrel.Server.Accounts;

/// <summary>
/// Login ids and session tokens. Both are long random numbers, so that a plain hash of them is safe to keep.
/// A token begins with the number of its account, a login id gives that number by its hash.
/// </summary>
internal static class Credentials
{
    private const int SecretBytes = 32;
    private const long AccountIds = 10_000_000_000;
    private const int AccountDigits = 10;

    public static string NewLoginId() => RandomNumberGenerator.GetHexString(2 * SecretBytes, lowercase: true);

    public static string NewToken(string accountId) => accountId + RandomNumberGenerator.GetHexString(2 * SecretBytes, lowercase: true);

    public static bool IsLoginId(string text) => text.Length == 2 * SecretBytes && text.All(char.IsAsciiHexDigitLower);

    public static string AccountId(string loginId)
    {
        ulong number = BitConverter.ToUInt64(SHA256.HashData(Encoding.UTF8.GetBytes("account " + loginId)));
        return (number % AccountIds).ToString("D" + AccountDigits, CultureInfo.InvariantCulture);
    }

    /// <summary>The account that a token claims to belong to; none when it is no token at all.</summary>
    public static string? AccountOf(string token) =>
        token.Length == AccountDigits + 2 * SecretBytes && token.AsSpan(0, AccountDigits).IndexOfAnyExceptInRange('0', '9') < 0
            ? token[..AccountDigits]
            : null;

    public static string Hash(string secret) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));

    public static bool Match(string hash, string kept) =>
        CryptographicOperations.FixedTimeEquals(Encoding.ASCII.GetBytes(hash), Encoding.ASCII.GetBytes(kept));
}
