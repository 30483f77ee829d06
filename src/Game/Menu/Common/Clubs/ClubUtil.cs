using Vantrel.Records;

namespace Menu;

/// <summary>A club's rank; in a search, none is any.</summary>
public enum GvgRankType
{
    No,
    E,
    D,
    C,
    B,
    A,
    S,
}

/// <summary>How a club's figures are written, and the way into its room.</summary>
public static class ClubUtil
{
    public const int MAX_OBJECT_LEVEL = ClubLimits.HighestFacilityLevel;

    public static string ConvertRankIdToRankWord(int rank) =>
        (GvgRankType)rank is >= GvgRankType.E and <= GvgRankType.S ? $"{(GvgRankType)rank}" : "-";

    public static string ConvertInitRank(int order) => order == 0 ? "-" : $"{order}";

    public static void EnterRoom() => Bars.Header.MoveScene(HeaderWidget.StringMenuClub);
}
