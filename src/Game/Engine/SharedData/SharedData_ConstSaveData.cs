/*
 * Turns each value into bytes and then into Base64, and keeps that text in a platform store under
 * the key's digits. Get reverses the steps for the type it is asked for; the type is not recorded,
 * so it has to be the one given to Set. New values reach the file only with Flush.
 */
using System.Text;

namespace GameEngine.SharedData;

/// <summary>Keeps the account through a new installation. Its entries can be replaced, but never removed.</summary>
public class SharedData_ConstSaveData : SharedData
{
    private readonly SharedData_ConstSaveData_PlatformBase mSharedDataInterface = CreateConstSaveDataInterface();

    public override void Clear() { }

    public override void DeleteKey(int keyHash) { }

    public override void Flush() => mSharedDataInterface.Flush();

    public override T Get<T>(int keyHash, T defaultValue)
    {
        var text = mSharedDataInterface.Get($"{keyHash}", out bool isContainsKey);
        if (!isContainsKey)
            return defaultValue;
        var bytes = Convert.FromBase64String(text);
        if (typeof(T) == typeof(int))
            return (T)(object)BitConverter.ToInt32(bytes);
        if (typeof(T) == typeof(float))
            return (T)(object)BitConverter.ToSingle(bytes);
        if (typeof(T) == typeof(string))
            return (T)(object)Encoding.UTF8.GetString(bytes);
        if (typeof(T) == typeof(byte[]))
            return (T)(object)bytes;
        // Reached only when the entry exists; for a missing key even an unsupported type returns
        // the default.
        throw CannotLoad();
    }

    public override void Set<T>(int keyHash, T value)
    {
        // Matches the value itself, so null and enumeration values end in the exception. On a
        // little-endian machine the int 1 becomes the bytes 1, 0, 0, 0 and then the text
        // "AQAAAA==".
        byte[] bytes = value switch
        {
            int number => BitConverter.GetBytes(number),
            float number => BitConverter.GetBytes(number),
            string text => Encoding.UTF8.GetBytes(text),
            byte[] given => given,
            _ => throw CannotSave(),
        };
        // Base64 contains no line break, space or comma, which the file uses to separate its
        // entries.
        mSharedDataInterface.Set($"{keyHash}", Convert.ToBase64String(bytes));
    }

    private static SharedData_ConstSaveData_PlatformBase CreateConstSaveDataInterface() => new SharedData_ConstSaveData_Android();
}
