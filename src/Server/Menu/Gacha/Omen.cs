/*
 * Turns a finished list of draw results into a staging number from 0 to 9. Truth ranks the list by
 * its best lots, and For sometimes swaps that rank for a random one that is no higher.
 */
using Vantrel.Records;

namespace Vantrel.Server.Menu;

/// <summary>Which of the ten stagings opens a show. It may say less than is coming, and never more.</summary>
internal static class Omen
{
    private const int UnderstatesOneIn = 4;

    public static int For(IReadOnlyList<Lot> lots, Random random)
    {
        int truth = Truth(lots);
        // The upper bound of Next is exclusive, hence the + 1: with a truth of 7, one call in four
        // picks evenly from 0 to 7, so even then 7 can come up.
        return random.Next(UnderstatesOneIn) == 0 ? random.Next(truth + 1) : truth;
    }

    public static int Truth(IReadOnlyList<Lot> lots)
    {
        // Max throws on an empty list, so at least one lot is needed. Lots below the best grade
        // count for nothing: one top doll, one top film and eight lesser lots give 8.
        int grade = lots.Max(lot => lot.Grade);
        int dolls = lots.Count(lot => lot.Grade == grade && lot.IsDoll);
        int films = lots.Count(lot => lot.Grade == grade) - dolls;
        return (grade, dolls, films) switch
        {
            (GachaRules.TopGrade, > 1, _) => 9,
            (GachaRules.TopGrade, 1, > 0) => 8,
            (GachaRules.TopGrade, 1, _) => 7,
            (GachaRules.TopGrade, _, > 1) => 6,
            (GachaRules.TopGrade, _, _) => 5,
            (3, > 1, _) => 4,
            (3, 1, _) => 3,
            (3, _, _) => 2,
            (_, > 0, _) => 1,
            _ => 0,
        };
    }
}
