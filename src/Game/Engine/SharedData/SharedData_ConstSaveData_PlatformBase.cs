namespace GameEngine.SharedData;

/// <summary>Where the constant save data keeps its texts.</summary>
public abstract class SharedData_ConstSaveData_PlatformBase
{
    public abstract void Clear();
    public abstract string Get(string key, out bool isContainsKey);
    public abstract void Set(string key, string value);

    public virtual void Flush() { }
}

/// <summary>Keeps the texts with the settings, for a device without a storage of its own for them.</summary>
public class SharedData_ConstSaveData_Default : SharedData_ConstSaveData_PlatformBase
{
    public override void Clear() { }

    /// <summary>An empty text counts as missing.</summary>
    public override string Get(string key, out bool isContainsKey)
    {
        var text = App.Preferences.GetString(key) ?? "";
        isContainsKey = text != "";
        return text;
    }

    public override void Set(string key, string value) => App.Preferences.SetString(key, value);

    public override void Flush() => App.Preferences.Flush();
}
