namespace Vantrel.Media;

/// <summary>Finds the points of a model or scene that code works with, by the hash of their names.</summary>
public sealed class SpecialBoneDictionary : Component
{
    [Authored]
    private List<Pair> mPairList = [];
    private Dictionary<int, Transform?>? mDictionary;

    /// <summary>The point of a key; for a key that nobody has registered, the place of the model itself.</summary>
    public Transform? this[int key] => Points.TryGetValue(key, out var point) ? point : Transform;

    private Dictionary<int, Transform?> Points => mDictionary ??= CreateDictionary();

    public int GetCount() => Points.Count;

    public Dictionary<int, Transform?> CreateDictionary()
    {
        var points = new Dictionary<int, Transform?>();
        foreach (var pair in mPairList)
            if (pair.Key != 0)
                points.TryAdd(pair.Key, pair.Value);
        return points;
    }

    /// <summary>A key with its point.</summary>
    [Authored]
    public struct Pair
    {
        [Authored]
        public int Key;

        [Authored]
        public Transform? Value;
    }
}
