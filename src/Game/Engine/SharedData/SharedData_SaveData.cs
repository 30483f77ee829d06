/*
 * Keeps values in App.Preferences under the key's digits: int and float as numbers, strings as
 * they are, byte arrays as Base64. Get must ask for the type that Set received, since a plain
 * string read as bytes would be decoded as Base64.
 */
namespace GameEngine.SharedData;

/// <summary>Keeps numbers, texts and bytes with the settings of the game.</summary>
public class SharedData_SaveData : SharedData
{
    /// <summary>
    /// Empties App.Preferences as a whole, including entries that other code has put there.
    /// </summary>
    public override void Clear() => App.Preferences.DeleteAll();

    public override void DeleteKey(int keyHash) => App.Preferences.DeleteKey($"{keyHash}");

    // The battle saves each turn, and would stand still with a slow disk.
    public override void Flush()
    {
        if (App.Graphics.IsVisible)
            App.Preferences.FlushAside();
        else
            App.Preferences.Flush();
    }

    public override T Get<T>(int keyHash, T defaultValue)
    {
        var key = $"{keyHash}";
        // A default of int or float matches by its value, but one for a string or byte array may
        // be null and match no pattern, so typeof(T) decides for those. Unsupported types throw
        // even when the key is missing.
        if (defaultValue is int whole)
            return (T)(object)App.Preferences.GetInt(key, whole);
        if (defaultValue is float real)
            return (T)(object)App.Preferences.GetFloat(key, real);
        if (typeof(T) != typeof(string) && typeof(T) != typeof(byte[]))
            throw CannotLoad();
        // Only null means missing: an empty text counts as stored and decodes to an empty array.
        if (App.Preferences.GetString(key, null) is not { } text)
            return defaultValue;
        return typeof(T) == typeof(string) ? (T)(object)text : (T)(object)Convert.FromBase64String(text);
    }

    public override void Set<T>(int keyHash, T value)
    {
        var key = $"{keyHash}";
        // Null matches no typed case and ends in the exception; DeleteKey is what removes an
        // entry.
        switch (value)
        {
            case int number:
                App.Preferences.SetInt(key, number);
                break;
            case float number:
                App.Preferences.SetFloat(key, number);
                break;
            case string text:
                App.Preferences.SetString(key, text);
                break;
            case byte[] bytes:
                App.Preferences.SetString(key, Convert.ToBase64String(bytes));
                break;
            default:
                throw CannotSave();
        }
    }
}
