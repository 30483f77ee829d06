namespace GameEngine.SharedData;

/// <summary>Where the constant save data keeps its texts.</summary>
public abstract class SharedData_ConstSaveData_PlatformBase
{
    public abstract void Clear();
    public abstract string Get(string key, out bool isContainsKey);
    public abstract void Set(string key, string value);

    public virtual void Flush() { }
}
