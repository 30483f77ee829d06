/*
 * Builds the league's far clubs in one go: shuffled names are paired with shuffled ranks, and
 * emblem, past results and form are drawn to go with them. League.Begin calls this after seeding
 * its dice; later only Rank and Standing can change.
 */
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>A club of the league that has no accounts behind it. Guests fight for it, and nobody can join it.</summary>
internal sealed class FarClub : IContender
{
    /// <summary>
    /// Settling keys far clubs and clubs with accounts by id in one dictionary, so the two ranges
    /// must not overlap.
    /// </summary>
    public const int FirstId = 1_000_001;

    public int Id { get; init; }
    public required string Name { get; init; }
    public int Emblem { get; init; }
    public int Rank { get; set; }
    public required Standing Standing { get; set; }

    /// <summary>How much better than its guests it does, around 1.</summary>
    public float Form { get; init; }

    public static List<FarClub> MakeAll(World world, Dice dice)
    {
        var parts = world.All<NamePart>().ToLookup(part => part.IsEnding, part => part.Text);
        var names = dice.Shuffled(parts[false].SelectMany(beginning => parts[true].Select(ending => beginning + ending)));
        // A grade of rank 2 with three far clubs adds 2, 2, 2. Zip stops at the shorter list, so
        // too few names mean fewer clubs.
        var ranks = dice.Shuffled(world.All<Grade>().SelectMany(grade => Enumerable.Repeat(grade.Rank, grade.FarClubs)));
        return
        [
            .. ranks
                .Zip(names)
                .Select(
                    (club, index) =>
                        new FarClub
                        {
                            Id = FirstId + index,
                            Name = club.Second,
                            Rank = club.First,
                            Emblem = dice.OneOf([.. world.All<Emblem>().Where(emblem => emblem.Rank <= club.First)]).Id,
                            Standing = new(Wins: dice.Between(10, 45) * club.First, Losses: dice.Between(40, 110)),
                            Form = 0.8f + 0.4f * dice.Share(),
                        }
                ),
        ];
    }
}
