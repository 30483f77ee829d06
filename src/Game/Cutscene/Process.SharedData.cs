/*
 * Stores values shared across one run by integer key; registering a key again overwrites its
 * value.
 */
namespace Vantrel.Cutscene;

public partial class Process
{
    private readonly Dictionary<int, object?> mSharedDataDictionary = [];

    public void RegistSharedData(int hash, object? value) => mSharedDataDictionary[hash] = value;

    public void DeleteSharedData(int hash) => mSharedDataDictionary.Remove(hash);

    public bool CheckSharedData(int hash) => mSharedDataDictionary.ContainsKey(hash);

    /// <summary>
    /// A missing key, a stored null or a value of another type gives defaultValue.
    /// </summary>
    public T GetSharedData<T>(int hash, T defaultValue) =>
        mSharedDataDictionary.TryGetValue(hash, out var value) && value is T found ? found : defaultValue;
}
