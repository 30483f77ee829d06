/*
 * Maps the number of each AstroTimeType to display text, once as a start and once as a span of 20
 * minutes. Both tables need the same keys and matching starts; indexing with any other number
 * throws a KeyNotFoundException.
 */
namespace Vantrel.Records;

/// <summary>The hours of the day at which clubs can fight, by <see cref="AstroTimeType"/>.</summary>
public static class GvgTimeConst
{
    public static readonly IReadOnlyDictionary<int, string> GvgStartTimeDic = new Dictionary<int, string>
    {
        [(int)AstroTimeType.FIRST] = "12:30",
        [(int)AstroTimeType.SECOND] = "19:30",
        [(int)AstroTimeType.THIRD] = "21:30",
        [(int)AstroTimeType.FOURTH] = "22:30",
    };

    public static readonly IReadOnlyDictionary<int, string> GvgTimeDic = new Dictionary<int, string>
    {
        [(int)AstroTimeType.FIRST] = "12:30～12:50",
        [(int)AstroTimeType.SECOND] = "19:30～19:50",
        [(int)AstroTimeType.THIRD] = "21:30～21:50",
        [(int)AstroTimeType.FOURTH] = "22:30～22:50",
    };
}
