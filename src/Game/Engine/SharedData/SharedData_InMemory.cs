namespace GameEngine.SharedData;

/// <summary>Keeps any object until it is cleared.</summary>
public class SharedData_InMemory : SharedData
{
    private readonly Dictionary<int, object?> mData = [];

    public override void Clear() => mData.Clear();

    public override void DeleteKey(int keyHash) => mData.Remove(keyHash);

    public override void Flush() { }

    /// <summary>A number may be read as an enumeration and back; any other mix of types is an invalid cast.</summary>
    public override T Get<T>(int keyHash, T defaultValue) => mData.TryGetValue(keyHash, out var value) ? (T)value! : defaultValue;

    public override void Set<T>(int keyHash, T value) => mData[keyHash] = value;
}
