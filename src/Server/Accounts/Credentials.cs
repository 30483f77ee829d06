using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Vantrel.Server.Accounts;

/// <summary>
/// Login ids and session tokens. Both are long random numbers, so that a plain hash of them is safe to keep.
/// A token begins with the number of its account.
/// </summary>
internal static class Credentials
{
    private const int SecretBytes = 32;
    private const int UserDigits = 10;

    public static string NewLoginId() => RandomNumberGenerator.GetHexString(2 * SecretBytes, lowercase: true);

    public static string NewToken(int userId) => userId.ToString("D" + UserDigits, CultureInfo.InvariantCulture) + NewLoginId();

    public static bool IsLoginId(string text) => text.Length == 2 * SecretBytes && text.All(char.IsAsciiHexDigitLower);

    /// <summary>The account that a token claims to belong to; none when it is no token at all.</summary>
    public static int? UserOf(string token) =>
        token.Length == UserDigits + 2 * SecretBytes && int.TryParse(token[..UserDigits], NumberStyles.None, null, out int userId)
            ? userId
            : null;

    public static string Hash(string secret) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));

    public static bool Match(string hash, string kept) =>
        CryptographicOperations.FixedTimeEquals(Encoding.ASCII.GetBytes(hash), Encoding.ASCII.GetBytes(kept));
}
