namespace Vantrel.Records;

/// <summary>A player's plan for one of his club's two daily battles: one of these values for each day from Monday on.</summary>
public static class WeekPlan
{
    public const int Days = 7;
    public const int StaysAway = 1;
    public const int TakesPart = 2;
}
