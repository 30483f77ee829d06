/*
 * Cuts SHA-256 digests down to names for data, and checks whether a text has that form.
 */
using System.Security.Cryptography;

namespace Vantrel.Runtime;

/// <summary>Names bytes by what they are: 32 hexadecimal digits.</summary>
public static class ContentHash
{
    private const int Bytes = 16;

    public static string Of(ReadOnlySpan<byte> data) => Convert.ToHexStringLower(SHA256.HashData(data).AsSpan(0, Bytes));

    /// <summary>
    /// Upper-case digits fail, as Of writes only lower case.
    /// </summary>
    public static bool IsValid(string text) => text.Length == Bytes * 2 && text.All(char.IsAsciiHexDigitLower);
}
