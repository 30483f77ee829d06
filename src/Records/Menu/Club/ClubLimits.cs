namespace Vantrel.Records;

/// <summary>The limits of clubs that both the game and the server know. Lengths are UTF-16 units.</summary>
public static class ClubLimits
{
    /// <summary>The id that stands for no club in an answer; every other one, 0 too, is a club's.</summary>
    public const int NoClub = -1;

    /// <summary>The id that stands for the player's own club in a request.</summary>
    public const int Own = -1;

    public const int LongestName = 8;
    public const int LongestIntroduction = 100;
    public const int LongestStrategy = 50;
    public const int MostInvitations = 9;
    public const int HighestFacilityLevel = 100;

    /// <summary>What an apprentice has to invest to become a member.</summary>
    public const int RANK_UP_JENNY = 10_000;

    /// <summary>Each <see cref="StrategyTime"/> as records have it.</summary>
    public static IReadOnlyList<int> StrategyTimes { get; } = Array.ConvertAll(Enum.GetValues<StrategyTime>(), time => (int)time);
}
