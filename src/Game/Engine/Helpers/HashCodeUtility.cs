namespace Vantrel.Engine;

/// <summary>Hash codes without their sign bit.</summary>
public static class HashCodeUtility
{
    /// <summary>The value's own hash code; of a text, the key that saved data and bones are found by.</summary>
    public static int GetHashCode<T>(T value)
        where T : notnull => value is string text ? NameHash.Key(text) : value.GetHashCode() & int.MaxValue;

    public static int GetStringHashCode_Pairwise(string text)
    {
        int hash = 0;
        foreach (char c in text)
            hash = hash * 31 + c;
        return hash & int.MaxValue;
    }
}
