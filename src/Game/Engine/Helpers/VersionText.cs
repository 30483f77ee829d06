using System.Globalization;

namespace Vantrel.Engine;

/// <summary>Compares versions such as 1.10.0, part by part as far as both go.</summary>
public static class VersionText
{
    /// <summary>Below 0 when the first version is the older one. What is no number is like any other.</summary>
    public static int Compare(string first, string second)
    {
        foreach (var (left, right) in first.Split('.').Zip(second.Split('.')))
        {
            if (!TryRead(left, out int a) || !TryRead(right, out int b))
                return 0;
            if (a != b)
                return a.CompareTo(b);
        }
        return 0;
    }

    private static bool TryRead(string part, out int number) =>
        int.TryParse(part, NumberStyles.None, CultureInfo.InvariantCulture, out number);
}
