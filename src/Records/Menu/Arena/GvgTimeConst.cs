namespace Vantrel.Records;

/// <summary>The hours of the day at which clubs can fight.</summary>
public static class GvgTimeConst
{
    public static readonly IReadOnlyDictionary<int, string> GvgStartTimeDic = new Dictionary<int, string>
    {
        [1] = "12:30",
        [2] = "19:30",
        [3] = "21:30",
        [4] = "22:30",
    };

    public static readonly IReadOnlyDictionary<int, string> GvgTimeDic = new Dictionary<int, string>
    {
        [1] = "12:30～12:50",
        [2] = "19:30～19:50",
        [3] = "21:30～21:50",
        [4] = "22:30～22:50",
    };
}
