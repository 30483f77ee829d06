using System.Security.Cryptography;

namespace Vantrel.Server.Accounts;

/// <summary>The password with which an account can be moved to another device, once.</summary>
internal sealed class TakeoverPassword(Account account) : ISubject
{
    private const int Shortest = 8,
        Longest = 15;
    private const int SaltBytes = 16,
        HashBytes = 32,
        Iterations = 210_000;

    private static readonly TimeSpan sLife = TimeSpan.FromDays(30);

    public byte[] Salt { get; private set; } = [];
    public byte[] Hash { get; private set; } = [];
    public DateTime Expires { get; private set; }

    public bool IsValid => Hash.Length > 0 && account.Clock.Now < Expires;

    /// <summary>Takes as long without an account or a password, so that the time tells nothing.</summary>
    public static bool Opens(Account? account, string password)
    {
        var kept = account?.Get<TakeoverPassword>();
        byte[] hash = Derive(password, kept?.Salt ?? []);
        return kept is { IsValid: true } && CryptographicOperations.FixedTimeEquals(hash, kept.Hash);
    }

    public void Set(string password)
    {
        if (password.Length is < Shortest or > Longest)
            throw new Refused($"パスワードは{Shortest}～{Longest}文字で入力してください。");
        Salt = RandomNumberGenerator.GetBytes(SaltBytes);
        (Hash, Expires) = (Derive(password, Salt), account.Clock.Now + sLife);
    }

    public void UseUp() => (Salt, Hash) = ([], []);

    private static byte[] Derive(string password, byte[] salt) =>
        Rfc2898DeriveBytes.Pbkdf2(password, salt, Iterations, HashAlgorithmName.SHA512, HashBytes);
}
