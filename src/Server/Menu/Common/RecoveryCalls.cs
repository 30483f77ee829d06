/*
 * Lists what restores AP and lets the player use it. Both calls build their choices through
 * Remedies, so what can be used is exactly what is listed: three potions and a fixed price in
 * gems. A remedy is known by the id of the item that it costs.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Net;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>AP for potions or gems.</summary>
internal sealed class RecoveryCalls : ICalls
{
    private const int GemPrice = 5;

    /// <summary>The game draws them by their place: small, middle, large.</summary>
    private static readonly string[] sPotions = ["potionS", "potionM", "potionL"];

    public void Register(Api api)
    {
        api.On(Calls.GetRecoveryItem, List);
        api.On(Calls.UseRecoveryItem, (account, asked) => Use(account, asked.Id)).Once();
    }

    /// <summary>Gems give as much AP as the player's level holds.</summary>
    private static List<Remedy> Remedies(Account account) =>
        [
            .. sPotions.Select(account.World.Get<Goods>).Select(potion => new Remedy(potion.Times(1), potion.Amount)),
            new(Item.Gems(GemPrice), account.Get<Ap>().Max),
        ];

    /// <summary>
    /// The number is added to the name only when more than one is needed, so a potion keeps its
    /// bare name and the gems are followed by 5個.
    /// </summary>
    private static RecoveryItemInfoGenerator List(Account account) =>
        new()
        {
            CurrentAP = account.Get<Ap>().Value,
            MaxAP = account.Get<Ap>().Max,
            RecoveryItemList =
            [
                .. Remedies(account)
                    .Select(remedy => new RecoveryItemDataGenerator
                    {
                        Id = remedy.Cost.Id,
                        Name = account.World.Describe(remedy.Cost).Name + (remedy.Cost.Count > 1 ? $"{remedy.Cost.Count}個" : ""),
                        Count = account.Count(remedy.Cost),
                        ShortDescription = $"APを{remedy.Ap}回復",
                    }),
            ],
        };

    private static UseRecoveryItemGenerator Use(Account account, int id)
    {
        // Ids must differ among the remedies, because the first match is taken. The list is built
        // anew, so gems give the AP maximum of this moment.
        var remedy =
            Remedies(account).Find(remedy => remedy.Cost.Id == id) ?? throw new Refused("このアイテムは使用できません。");
        var ap = account.Get<Ap>();
        // Checked before Pay, so that nothing is spent on full AP. With a maximum of 100, a value
        // of 99 still passes, and the remedy's whole amount goes to Add.
        if (ap.Value >= ap.Max)
            throw new Refused("APはすでに最大です。");
        // Payment first: if it throws, no AP has been given.
        account.Pay(remedy.Cost);
        ap.Add(remedy.Ap);
        return new() { AfterAP = ap.Value };
    }

    private sealed record Remedy(Item Cost, int Ap);
}
