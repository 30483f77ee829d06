/*
 * Finds the stamp sets an account's wardrobe holds, and draws one random stamp by choosing a set
 * first and then an index into its codes.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Social;

/// <summary>Which stamps somebody has.</summary>
internal static class StampSets
{
    public static List<StampSet> Of(Account account) =>
        [.. account.World.All<StampSet>().Where(set => account.Get<Wardrobe>().Has(new Item(GenericItemType.Stamp, set.Id)))];

    /// <summary>For residents, who have them all.</summary>
    public static StampId Any(Realm realm)
    {
        var sets = realm.World.All<StampSet>();
        // The set is drawn before the stamp, so each stamp of a small set comes up more often than
        // one of a large set.
        var set = sets[realm.Random.Next(sets.Count)];
        return new StampId(set.Id, realm.Random.Next(set.Codes.Length));
    }
}
