using System.Security.Cryptography;
using System.Text;

namespace Vantrel.Account;

/// <summary>Locks texts with a random key that lies in a file of its own, which only this user can read.</summary>
internal static class DeviceKey
{
    private const int KeyBytes = 32;
    private const int NonceBytes = 12;
    private const int TagBytes = 16;

    private static string Path => $"{App.ExternalStoragePath}/{App.ProductName}.key";

    /// <summary>A random number, the check of the whole and the locked text, one behind the other.</summary>
    public static byte[] Lock(string text)
    {
        byte[] plain = Encoding.UTF8.GetBytes(text);
        byte[] locked = new byte[NonceBytes + TagBytes + plain.Length];
        RandomNumberGenerator.Fill(locked.AsSpan(0, NonceBytes));
        using var cipher = new AesGcm(LoadOrMake(), TagBytes);
        cipher.Encrypt(locked.AsSpan(0, NonceBytes), plain, locked.AsSpan(NonceBytes + TagBytes), locked.AsSpan(NonceBytes, TagBytes));
        return locked;
    }

    public static string Unlock(byte[] locked)
    {
        if (locked.Length < NonceBytes + TagBytes) return "";
        byte[] plain = new byte[locked.Length - NonceBytes - TagBytes];
        using var cipher = new AesGcm(LoadOrMake(), TagBytes);
        try
        {
            cipher.Decrypt(locked.AsSpan(0, NonceBytes), locked.AsSpan(NonceBytes + TagBytes), locked.AsSpan(NonceBytes, TagBytes), plain);
            return Encoding.UTF8.GetString(plain);
        }
        catch (CryptographicException)
        {
            App.Log.Write("A saved secret does not fit the key of this device and is taken for missing.");
            return "";
        }
    }

    // A key that is there but cannot be read must fail: a new one would lock the player out of the account.
    private static byte[] LoadOrMake()
    {
        if (App.Files.Exists(Path) && App.Files.Read(Path) is { Length: KeyBytes } known) return known;
        byte[] key = RandomNumberGenerator.GetBytes(KeyBytes);
        new SafeFile(App.Files, Path).Save(key);
        return key;
    }
}
