namespace GameEngine.SharedData;

/// <summary>Keeps numbers, texts and bytes with the settings of the game.</summary>
public class SharedData_SaveData : SharedData
{
    public override void Clear() => App.Preferences.DeleteAll();

    public override void DeleteKey(int keyHash) => App.Preferences.DeleteKey($"{keyHash}");

    public override void Flush() => App.Preferences.Flush();

    public override T Get<T>(int keyHash, T defaultValue)
    {
        var key = $"{keyHash}";
        if (typeof(T) == typeof(int))
            return (T)(object)App.Preferences.GetInt(key, (int)(object)defaultValue!);
        if (typeof(T) == typeof(float))
            return (T)(object)App.Preferences.GetFloat(key, (float)(object)defaultValue!);
        if (typeof(T) == typeof(string))
            return (T)(object)App.Preferences.GetString(key, (string?)(object?)defaultValue)!;
        if (typeof(T) != typeof(byte[]))
            throw CannotLoad();
        return App.Preferences.GetString(key, null) is { } text ? (T)(object)Convert.FromBase64String(text) : defaultValue;
    }

    public override void Set<T>(int keyHash, T value)
    {
        var key = $"{keyHash}";
        if (typeof(T) == typeof(int))
            App.Preferences.SetInt(key, (int)(object)value!);
        else if (typeof(T) == typeof(float))
            App.Preferences.SetFloat(key, (float)(object)value!);
        else if (typeof(T) == typeof(string))
            App.Preferences.SetString(key, (string)(object)value!);
        else if (typeof(T) == typeof(byte[]))
            App.Preferences.SetString(key, Convert.ToBase64String((byte[])(object)value!));
        else
            throw CannotSave();
    }
}
