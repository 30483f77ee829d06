using Vantrel.Records;

namespace Vantrel.Server.Accounts;

/// <summary>An account's team as it fights.</summary>
internal static class Lineup
{
    /// <summary>In the order of the slots, without the empty ones; the helper's is empty unless one is given.</summary>
    public static List<Fighter> Of(Account account, int teamId, Fighter? helper = null)
    {
        var team = account.Get<Teams>()[teamId];
        var films = account.Get<Films>();
        var wardrobe = account.Get<Wardrobe>();
        var clothes = Array.ConvertAll(team.Clothes, number => number > 0 ? wardrobe[number] : null);
        var pairs = team.Films.Select(number => number > 0 ? films[number] : null).Chunk(2);
        return [.. team.Dolls.Zip(pairs, FighterIn).OfType<Fighter>()];

        Fighter? FighterIn(int number, OwnedFilm?[] carried) =>
            number == Team.Helper ? helper
            : number > 0 ? Fighter.Of(account.World, account.Get<Dolls>()[number], carried, clothes)
            : null;
    }

    public static int Strength(Account account, int teamId) => Strength(Of(account, teamId));

    public static int Strength(IEnumerable<Fighter> team) => TeamStrength.CalcDeckStatus(team.Select(fighter => fighter.Status));
}
