/*
 * Handles the three ways to draw from the gacha and the calls around them. Each way finds its set
 * through OpenSet, which demands that it be open, picks the Draw that was asked for, and hands
 * both to Make, which takes the payment, draws, grants and writes the answer. Only the tutorial's
 * draw goes another way. Make raises HasUnconfirmedDraw, and GachaDone lowers it again.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Net;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>The gacha: what is on offer, and the three ways to draw.</summary>
internal sealed class GachaCalls : ICalls
{
    public void Register(Api api)
    {
        api.On(Calls.GetGachaTop, GachaRecords.Top);
        api.On(Calls.GetGachaResult, DrawForPrice).Once();
        api.On(Calls.GetStepGachaResult, DrawStep).Once();
        api.On(Calls.GetTicketGachaResult, DrawForTicket).Once();
        api.On(Calls.GachaDone, account => account.Get<Tidings>().HasUnconfirmedDraw = false);
        api.Page(RatesPage.Path, query => RatesPage.Write(api.Realm.World, query));
    }

    private static GachaResultDataGenerator DrawForPrice(Account account, UpLink_RequestGachaResult asked)
    {
        if (asked.GachaId == GachaRules.TutorialGachaId)
            return account.Get<TutorialDraw>().Redraw();
        // GachaId names a draw and not a set, so the set is found by searching its draws. Step
        // sets are left out, which keeps steps from being drawn here out of their order.
        var set = OpenSet(account, set => set.Kind != EGachaType.Step && set.Draws.Any(draw => draw.Id == asked.GachaId));
        return Make(account, set, account.World.Get<Draw>(asked.GachaId));
    }

    private static GachaResultDataGenerator DrawStep(Account account, UpLink_RequestStepGachaResult asked)
    {
        var set = OpenSet(account, set => set.Kind == EGachaType.Step && set.Draws.Any(draw => draw.Id == asked.GachaId));
        var draws = account.Get<Draws>();
        // Steps count from 1, so step 3 is Draws[2]. A request for any other step of the set is
        // refused.
        var draw = set.Draws[draws.StepOf(set) - 1];
        if (draw.Id != asked.GachaId)
            throw new Refused("そのステップは今は引けません。");
        var pick = Array.Find(set.Picks, doll => doll.Id == asked.DollId);
        // The last step must name one of the set's picks; every other step must send 0.
        if (set.HasPick(draw) ? pick == null : asked.DollId != 0)
            throw new Refused("そのピノは選べません。");
        draws.TakeStep(set);
        return Make(account, set, draw, pick);
    }

    private static GachaResultDataGenerator DrawForTicket(Account account, UpLink_RequestTicketResult asked)
    {
        // Here the set is named by its own id. A ticket is itself a Draw whose cost is the ticket
        // item, so Make treats it like the others.
        var set = OpenSet(account, set => set.Id == asked.GachaBannerId);
        var ticket = Array.Find(set.Tickets, ticket => ticket.Id == asked.GachaTicketId);
        return Make(account, set, ticket ?? throw new Refused("そのチケットはこのガチャでは使えません。"));
    }

    private static GachaSet OpenSet(Account account, Func<GachaSet, bool> isMeant)
    {
        var set = account.World.All<GachaSet>().FirstOrDefault(isMeant) ?? throw new Refused("そのガチャはありません。");
        // A set that exists but is closed is refused with Expired, unlike an unknown one.
        return set.Open.Includes(account.Clock.Now, account.FirstDay)
            ? set
            : throw new Refused("このガチャは終了しました。", Refused.Expired);
    }

    private static GachaResultDataGenerator Make(Account account, GachaSet set, Draw draw, Doll? pick = null)
    {
        // Asks for room for the largest draw whatever draw.Count is, as Top does for IsCanDoGacha,
        // and does so before payment.
        if (!account.Get<Presents>().HasRoom(GachaRules.MostResults))
            throw new Refused("プレゼントボックスに十分な空きがありません。");
        account.Pay(draw.Cost);
        var lots = Lottery.Draw(account.World, set, draw, account.Random, pick);
        var granted = account.Get<Draws>().Receive([.. lots.Select(lot => lot.Item)], set.Name);
        account.Get<Tidings>().HasUnconfirmedDraw = true;

        // Must follow the payment, the grant and the flag, because the result contains a fresh Top
        // that reads all three.
        var result = GachaRecords.Result(account, lots, granted, GachaRecords.Offer(set, draw));
        // Pairs each lot with its grant by position, so both lists must keep the same order. A
        // film or a doll already owned does not count.
        bool isLucky = lots.Zip(granted)
            .Any(both => both is ({ IsDoll: true, Grade: GachaRules.TopGrade }, { Outcome: Outcome.New }));
        result.IsShowReviewPopup = isLucky && !account.Get<Review>().WasAsked ? 1 : 0;
        return result;
    }
}
