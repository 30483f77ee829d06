using System.ComponentModel.DataAnnotations;
using Vantrel.Records;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>How likely each grade is, beside the others.</summary>
/// <param name="Dolls">For the grades 2 to 4.</param>
/// <param name="Films">For the rarities 1 to 4.</param>
[Table("Menu/Gacha/odds")]
internal sealed record Odds(string Code, [Length(3, 3)] int[] Dolls, [Length(4, 4)] int[] Films)
{
    public bool GivesOnlyDollsFromGrade3 => Dolls[0] == 0 && Films.All(weight => weight == 0);
}

/// <summary>One thing to ask of a set: so many results for a price.</summary>
/// <param name="Last">Other odds for the last result.</param>
[Table("Menu/Gacha/draws")]
internal sealed record Draw(int Id, Item Cost, [Range(1, GachaRules.MostResults)] int Count, Odds Odds, Odds? Last = null);

/// <summary>A page of the gacha.</summary>
/// <param name="Draws">The single and the tenfold one, or the steps.</param>
/// <param name="Raise">How many times as likely as the others of its grade a featured thing is.</param>
/// <param name="Picks">The dolls of which the last step brings one.</param>
[Table("Menu/Gacha/sets")]
internal sealed record GachaSet(
    int Id,
    EGachaType Kind,
    string Name,
    Period Open,
    [Length(2, GachaRules.LastStep)] Draw[] Draws,
    Draw[] Tickets,
    Item[] Featured,
    [Range(1, 100)] int Raise,
    Doll[] Picks
)
{
    public bool IsFeatured => Raise > 1;

    public bool HasPick(Draw draw) => Kind == EGachaType.Step && draw.Id == Draws[^1].Id;
}
