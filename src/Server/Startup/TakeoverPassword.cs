using System.Security.Cryptography;
using Vantrel.Server.Accounts;

namespace Vantrel.Server.Startup;

/// <summary>The password with which an account can be moved to another device, once.</summary>
internal sealed class TakeoverPassword(Account account) : ISubject
{
    private const int Shortest = 8;
    private const int Longest = 15;
    private const int SaltBytes = 16;
    private const int HashBytes = 32;
    private const int Iterations = 210_000;

    private static readonly TimeSpan sLife = TimeSpan.FromDays(30);

    public byte[] Salt { get; private set; } = [];
    public byte[] Hash { get; private set; } = [];
    public DateTime Expires { get; private set; }

    public bool IsValid => Hash.Length > 0 && account.Clock.Now < Expires;

    /// <summary>Takes long: not for when the server is held.</summary>
    public static Hashed Make(string password) =>
        password.Length is < Shortest or > Longest
            ? throw new Refused($"パスワードは{Shortest}～{Longest}文字で入力してください。")
            : Derive(password, RandomNumberGenerator.GetBytes(SaltBytes));

    /// <summary>Takes as long without an account or a password, so that the time tells nothing.</summary>
    public static Hashed Derive(string password, byte[] salt) =>
        new(salt, Rfc2898DeriveBytes.Pbkdf2(password, salt, Iterations, HashAlgorithmName.SHA512, HashBytes));

    public bool OpensWith(Hashed tried) =>
        IsValid && tried.Salt.AsSpan().SequenceEqual(Salt) && CryptographicOperations.FixedTimeEquals(tried.Hash, Hash);

    public void Set(Hashed password)
    {
        Salt = password.Salt;
        Hash = password.Hash;
        Expires = account.Clock.Now + sLife;
    }

    public void UseUp()
    {
        Salt = [];
        Hash = [];
    }
}

/// <summary>All that is known of a password.</summary>
internal sealed record Hashed(byte[] Salt, byte[] Hash);
