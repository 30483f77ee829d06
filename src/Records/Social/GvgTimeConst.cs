namespace Vantrel.Records;

/// <summary>The hours of the day at which clubs can fight.</summary>
public static class GvgTimeConst
{
    public static readonly IReadOnlyDictionary<int, string> GvgStartTimeDic =
        new Dictionary<int, string> { [1] = "12:30", [2] = "19:30", [3] = "21:30", [4] = "22:30" };
}
