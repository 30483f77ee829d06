namespace Vantrel.Engine;

/// <summary>Hash codes that are the same on every run and device, as saved data is found by them.</summary>
public static class HashCodeUtility
{
    private const int WithoutSign = int.MaxValue;

    /// <summary>The value's hash code without its sign bit; of a text, its name hash.</summary>
    public static int GetHashCode<T>(T value) where T : notnull =>
        (value is string text ? GetNameHash(text) : value.GetHashCode()) & WithoutSign;

    /// <summary>The hash that names saved entries, bones and shared data: two interleaved sums over the characters.</summary>
    public static int GetNameHash(string text)
    {
        uint even = 5381, odd = 5381;
        for (int i = 0; i < text.Length && text[i] != 0; i += 2)
        {
            even = even * 33 ^ text[i];
            if (i + 1 == text.Length || text[i + 1] == 0) break;
            odd = odd * 33 ^ text[i + 1];
        }
        return (int)(even + odd * 1566083941);
    }

    public static int GetStringHashCode_Pairwise(string text)
    {
        int hash = 0;
        foreach (char c in text) hash = hash * 31 + c;
        return hash & WithoutSign;
    }
}
