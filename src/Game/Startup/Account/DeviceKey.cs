using System.Security.Cryptography;
using System.Text;

namespace Vantrel.Account;

/// <summary>Locks texts with a random key that lies in a file of its own, which only this user can read.</summary>
internal static class DeviceKey
{
    private const int KeyBytes = 32;
    private const int NonceBytes = 12;
    private const int TagBytes = 16;

    /// <summary>A random number, the check of the whole and the locked text, one behind the other.</summary>
    public static byte[] Lock(string text)
    {
        byte[] plain = Encoding.UTF8.GetBytes(text);
        byte[] locked = new byte[NonceBytes + TagBytes + plain.Length];
        RandomNumberGenerator.Fill(locked.AsSpan(0, NonceBytes));
        using var cipher = new AesGcm(LoadOrMake(), TagBytes);
        cipher.Encrypt(
            locked.AsSpan(0, NonceBytes),
            plain,
            locked.AsSpan(NonceBytes + TagBytes),
            locked.AsSpan(NonceBytes, TagBytes)
        );
        return locked;
    }

    /// <summary>The text of locked bytes; none when they do not fit the key.</summary>
    public static string? Unlock(byte[] locked)
    {
        if (locked.Length < NonceBytes + TagBytes || Load(OpenFile()) is not { } key)
            return null;
        byte[] plain = new byte[locked.Length - NonceBytes - TagBytes];
        using var cipher = new AesGcm(key, TagBytes);
        try
        {
            cipher.Decrypt(
                locked.AsSpan(0, NonceBytes),
                locked.AsSpan(NonceBytes + TagBytes),
                locked.AsSpan(NonceBytes, TagBytes),
                plain
            );
            return Encoding.UTF8.GetString(plain);
        }
        catch (CryptographicException)
        {
            return null;
        }
    }

    private static SafeFile OpenFile() => new(App.Files, $"{App.ExternalStoragePath}/{App.ProductName}.key");

    private static byte[] LoadOrMake()
    {
        var file = OpenFile();
        byte[] key = Load(file) ?? RandomNumberGenerator.GetBytes(KeyBytes);
        if (!file.HasSpare)
            file.SaveWithSpare([.. key, .. SHA256.HashData(key)]);
        return key;
    }

    // A key that is there but cannot be read must fail: a new one would lock the player out of the account.
    private static byte[]? Load(SafeFile file)
    {
        try
        {
            return file.Load(data => IsWhole(data) ? data[..KeyBytes] : throw new FormatException("It is damaged."));
        }
        catch (InvalidDataException error)
        {
            throw GameEngine.SharedData.SharedDataManager.Unreadable(error);
        }
    }

    // Earlier versions wrote the key without its check behind it.
    private static bool IsWhole(ReadOnlySpan<byte> data) =>
        data.Length == KeyBytes || (data.Length > KeyBytes && data[KeyBytes..].SequenceEqual(SHA256.HashData(data[..KeyBytes])));
}
