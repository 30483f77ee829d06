namespace Vantrel.Cutscene;

public partial class Thread
{
    private readonly Dictionary<int, object?> mSharedDataDictionary = [];

    /// <summary>Everything shared with this thread, the callbacks included.</summary>
    public IReadOnlyDictionary<int, object?> SharedData => mSharedDataDictionary;

    public void RegistSharedData(int hash, object? value) => mSharedDataDictionary[hash] = value;

    public void UnregistSharedData(int hash) => mSharedDataDictionary.Remove(hash);

    public T GetSharedData<T>(int hash, T defaultValue) =>
        mSharedDataDictionary.TryGetValue(hash, out var value) && value is T found ? found : defaultValue;

    /// <summary>Adds a callback to those of its key, which the script calls when it reaches a certain moment.</summary>
    public void RegistCallback(int hash, Action<SceneObject?> callback) =>
        mSharedDataDictionary[hash] = GetSharedCallback<SceneObject?>(hash) + callback;

    /// <summary>Removes a callback as often as it is there.</summary>
    public void UnregistCallback(int hash, Action<SceneObject?> callback)
    {
        if (GetSharedCallback<SceneObject?>(hash) is { } callbacks)
            mSharedDataDictionary[hash] = Delegate.RemoveAll(callbacks, callback);
    }

    public Action<T>? GetSharedCallback<T>(int hash) => GetSharedData<Action<T>?>(hash, null);

    /// <summary>The same for callbacks that are told of no object. Commands call only those above.</summary>
    public void RegistCallback(int hash, Action callback) => mSharedDataDictionary[hash] = GetSharedCallback(hash) + callback;

    public void UnregistCallback(int hash, Action callback)
    {
        if (GetSharedCallback(hash) is { } callbacks)
            mSharedDataDictionary[hash] = Delegate.RemoveAll(callbacks, callback);
    }

    public Action? GetSharedCallback(int hash) => GetSharedData<Action?>(hash, null);
}
