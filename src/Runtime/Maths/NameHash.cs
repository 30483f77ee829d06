namespace Vantrel.Runtime;

/// <summary>
/// The hash of a name that saved data and content are keyed by. It is the same in every run, unlike the platform's own.
/// </summary>
public static class NameHash
{
    public static int Of(string name)
    {
        uint even = 5381;
        uint odd = 5381;
        for (int i = 0; i < name.Length && name[i] != 0; i += 2)
        {
            even = (even * 33) ^ name[i];
            if (i + 1 == name.Length || name[i + 1] == 0)
                break;
            odd = (odd * 33) ^ name[i + 1];
        }
        return (int)(even + odd * 1566083941);
    }

    /// <summary>The hash with its sign bit cleared, as tables of keys use it.</summary>
    public static int Key(string name) => Of(name) & int.MaxValue;
}
