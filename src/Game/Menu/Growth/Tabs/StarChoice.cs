/*
 * Counts the stars of one grade that are put towards a limit break and builds the entries of the
 * request from them. Step changes the counts within the limits of CanAdd, and the totals are
 * summed anew at each reading.
 */
using Vantrel.Records;

namespace Menu;

/// <summary>Which of his stars of one grade the player means to spend on a limit break.</summary>
public sealed class StarChoice(int needed, IReadOnlyList<EnhanceLimitDollStoneData> stars)
{
    /// <summary>
    /// Holds counts by DollStoneId. A star that was not stepped yet has no entry and reads as 0.
    /// </summary>
    private readonly Dictionary<int, int> mCounts = [];

    public IReadOnlyList<EnhanceLimitDollStoneData> Stars => stars;
    public int Needed => needed;
    public int Chosen => mCounts.Values.Sum();
    public int Owned => stars.Sum(star => star.Count);
    /// <summary>
    /// Without the first test, a choice that needs nothing would pass with nothing chosen, as 0 ==
    /// 0.
    /// </summary>
    public bool IsCanLimitbreak => needed > 0 && Chosen == needed;
    public IEnumerable<EnhanceLimitUseItemDataGenerator> Stones =>
        stars.Where(star => this[star] > 0).Select(star => Use(star, this[star]));

    public int this[EnhanceLimitDollStoneData star] => mCounts.GetValueOrDefault(star.DollStoneId);

    public static EnhanceLimitUseItemDataGenerator Use(EnhanceLimitDollStoneData star, int count) =>
        new()
        {
            DollStoneId = star.DollStoneId,
            Count = count,
            id = star.id,
            type = star.type,
        };

    /// <summary>
    /// Two limits hold: with 3 needed and 2 of this star owned, it stops at 2, and the third must
    /// be another star.
    /// </summary>
    public bool CanAdd(EnhanceLimitDollStoneData star) => Chosen < needed && this[star] < star.Count;

    public void Step(EnhanceLimitDollStoneData star, int direction)
    {
        if (direction > 0 ? CanAdd(star) : this[star] > 0)
            mCounts[star.DollStoneId] = this[star] + direction;
    }
}
