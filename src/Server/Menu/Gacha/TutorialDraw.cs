/*
 * Draws for a new player without granting anything yet. Redraw replaces Held with a fresh list and
 * returns a result that only foretells what would be new. When the tutorial advances to Confirmed
 * or beyond, Usher calls Confirm, which hands Held to Draws unless WasGranted is set, and then
 * empties it.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>The new player's free draw. Its results are only held, until the tutorial goes on with them.</summary>
internal sealed class TutorialDraw(Account account) : ISubject
{
    private const int Named = 1060;
    private const int Drawing = 1070;
    private const int Confirmed = 1080;
    private const int NewDollsNeeded = 3;
    private const string Name = "はじめてのガチャ";

    public List<Item> Held { get; private set; } = [];

    /// <summary>Whoever is set back to this step draws again, to get past it, and keeps nothing.</summary>
    public bool WasGranted { get; set; }

    /// <summary>
    /// An account that did not start from the new beginning counts as granted already, so its draw
    /// is shown but not paid out.
    /// </summary>
    public void Begin() => WasGranted = account.Beginning != Beginning.New;

    /// <summary>Ten results with which the lessons on teams and films can be taken.</summary>
    public static List<Lot> Lots(World world, Random random, Func<Item, bool> isOwned)
    {
        var set = world.All<GachaSet>().First(set => set is { Kind: EGachaType.Rare, IsFeatured: false });
        var lottery = new Lottery(world, set, set.Draws[^1].Odds);
        var lots = new List<Lot>();
        // The supply is checked again before each pull, so an account that lacks only one doll
        // gets one forced doll and the loop ends, instead of drawing from no candidates.
        for (int i = 0; i < NewDollsNeeded && lottery.Lots.Any(lot => IsAllowed(lot) && IsNewDoll(lot)); i++)
            Add(IsNewDoll);
        Add(lot => !lot.IsDoll);
        while (lots.Count < GachaRules.MostResults)
            Add(_ => true);
        // The forced dolls and the film were added first, so the list is shuffled to keep their
        // places from being fixed.
        return [.. lots.OrderBy(_ => random.Next())];

        void Add(Func<Lot, bool> isWanted) => lots.Add(lottery.Draw(random, lot => IsAllowed(lot) && isWanted(lot)));
        // As soon as one top grade lot is in the list, only lower grades are allowed, which limits
        // the whole draw to one.
        bool IsAllowed(Lot lot) => lot.Grade < GachaRules.TopGrade || lots.All(drawn => drawn.Grade < GachaRules.TopGrade);
        bool IsNewDoll(Lot lot) => lot.IsDoll && !isOwned(lot.Item) && !lots.Contains(lot);
    }

    public GachaResultDataGenerator Redraw()
    {
        if (account.Get<Player>().Progress is not (Named or Drawing))
            throw new Refused("このガチャは引けません。");
        var lots = Lots(account.World, account.Random, item => account.Count(item) > 0);
        Held = [.. lots.Select(lot => lot.Item)];
        // Only the first copy of an item not yet owned is foretold as new: if it lies at places 2
        // and 5, place 2 is New and place 5 is Duplicate. This works because nothing has been
        // granted at this point.
        var foreseen = Held.Select(
            (item, index) =>
                new Granted(item, account.Count(item) == 0 && Held.IndexOf(item) == index ? Outcome.New : Outcome.Duplicate)
        );
        return GachaRecords.Result(account, lots, [.. foreseen], new() { GachaId = GachaRules.TutorialGachaId });
    }

    private void Confirm()
    {
        if (Held.Count == 0)
            return;
        if (!WasGranted)
            account.Get<Draws>().Receive(Held, Name);
        // Every later step of the tutorial is heard as well. With Held empty, Confirm returns at
        // once, so the items are not handed over twice.
        Held = [];
        WasGranted = true;
    }

    private sealed class Usher : IListener
    {
        public void Hear(Account account, Happening happening)
        {
            if (happening is { Kind: Happened.TutorialAdvanced, Id: >= Confirmed })
                account.Get<TutorialDraw>().Confirm();
        }
    }
}
