/*
 * Binds the calls for club investment and facilities to their handlers. Each handler first turns
 * the account into a Seat, which refuses anyone without a club; changes to facilities must also
 * pass a ClubPositionUtil rule before they reach the ClubHouse. The reading handlers build their
 * answers from that same ClubHouse: slots, spare facilities, one facility's investment, and the
 * shop. Two purses appear side by side: ClubMoney is the club's, while Money is the player's own.
 * Investing in the club goes to Membership.Invest, which asks for no particular position.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Net;
using Vantrel.Server.Worlds;
using static Vantrel.Records.ClubPositionUtil;

namespace Vantrel.Server.Menu;

/// <summary>Investing in a club, and the facilities that it buys with the money.</summary>
internal sealed class FacilityCalls : ICalls
{
    public void Register(Api api)
    {
        // Seat.Of lets the club id through only if it is ClubLimits.Own or the asker's own club,
        // so this cannot show the slots of another club.
        api.On(Calls.GetClubObjectInfo, (account, asked) => Slots(Seat.Of(account, asked.ClubId)));
        api.On(Calls.GetClubObjectShopInfo, account => Shop(Seat.Of(account)));
        api.On(Calls.GetClubObjectEquipmentInfo, account => Unplaced(Seat.Of(account)));
        api.On(Calls.GetClubObjectInvestmentInfo, (account, asked) => Investment(Seat.Of(account), asked.ObjectId));
        api.On(Calls.InvestmentClub, (account, asked) => Membership.Invest(Seat.Of(account), asked.InvestmentValue)).Once();
        // House is evaluated before Row, so a member without the right is refused for that before
        // the facility id is even looked up.
        api.On(Calls.BuyingObject, (account, asked) => House(account, CanBuyObject).Buy(Row(account, asked.ObjectId))).Once();
        api.On(Calls.SetObject, (account, asked) => House(account, CanChangeObject).Place(asked.ObjectId, asked.SlotNumber));
        api.On(Calls.ExceptObject, (account, asked) => House(account, CanExceptObject).Remove(asked.ObjectId, asked.SlotNumber));
        api.On(
                Calls.InvestmentObject,
                (account, asked) => House(account, CanInvestObject).Raise(asked.ObjectId, asked.InvestmentValue)
            )
            .Once();
    }

    /// <summary>
    /// Membership is checked first, then the position rule, and both throw Refused, so callers can
    /// chain straight onto the result without a null check.
    /// </summary>
    private static ClubHouse House(Account account, Func<ClubPositionType, bool> isAllowed) =>
        Seat.Of(account).Who(isAllowed).Club.House;

    /// <summary>
    /// The id may come straight from a request, so an unknown one ends in a refusal instead of a
    /// null row.
    /// </summary>
    private static Facility Row(Account account, int id) =>
        account.World.Find<Facility>(id) ?? throw new Refused("その施設はありません。");

    /// <summary>
    /// Each slot yields exactly one entry, filled or not, in slot order, so an entry's place in
    /// SetObjectList is its slot number.
    /// </summary>
    private static ObjectViewInfoDataGenerator Slots(Seat seat) =>
        new()
        {
            ClubInfo = ClubRecords.View(seat.Account, seat.Club).ClubInfo,
            Position = (int)seat.Position,
            Money = seat.Account.Count(Item.Money(1)),
            LocalInvestmentMoney = seat.Member.Invested,
            SetObjectList =
            [
                .. seat.Club.House.Slots.Select((id, slot) => id == ClubHouse.Empty ? EmptySlot(seat, slot) : Owned(seat, id)),
            ],
        };

    /// <summary>
    /// Slots count from 0: with OpenSlots at 2, slots 0 and 1 show as Empty and slot 2 as Closing.
    /// </summary>
    private static ObjectInfoDataGenerator EmptySlot(Seat seat, int slot) =>
        new()
        {
            SlotStatus = (int)(slot < seat.Club.House.OpenSlots ? ClubSlotStatusType.Empty : ClubSlotStatusType.Closing),
            ObjectName = "",
            SkillText = "",
        };

    /// <summary>
    /// A facility with several spare copies still gives a single entry. Sorting by id gives the
    /// list an order that does not depend on how Owned keeps its keys.
    /// </summary>
    private static ObjectEquipmentInfoGenerator Unplaced(Seat seat) =>
        new()
        {
            Position = (int)seat.Position,
            ObjectEquipmentInfoData =
            [
                .. seat.Club.House.Owned.Keys.Order().Where(id => seat.Club.House.Unplaced(id) > 0).Select(id => Owned(seat, id)),
            ],
        };

    private static ObjectInvestmentInfoGenerator Investment(Seat seat, int id) =>
        new()
        {
            ObjectInfoInvestmentInfoData = Owned(seat, id),
            ClubMoney = seat.Club.House.Money,
            Money = seat.Account.Count(Item.Money(1)),
            Position = (int)seat.Position,
        };

    /// <summary>
    /// Joins the club's own state (level, investment) with the fixed table row (name, text). The
    /// skill text must be taken at the owned level, since it changes with it.
    /// </summary>
    private static ObjectInfoDataGenerator Owned(Seat seat, int id)
    {
        var owned = seat.Club.House[id];
        var row = Row(seat.Account, id);
        return new()
        {
            SlotStatus = (int)ClubSlotStatusType.Set,
            ObjectId = id,
            ObjectName = row.Name,
            ObjectLevel = owned.Level,
            SkillText = row.TextAt(owned.Level),
            CurrentInvestment = owned.Invested,
            NextLevelInvestment = owned.MissingForNext,
        };
    }

    /// <summary>
    /// An active facility leaves the shop once owned, so its text is always the one for level 1. A
    /// passive one stays listed beside its count and limit, with the text for the owned level, or
    /// for level 1 and a count of 0 while the club has none.
    /// </summary>
    private static ObjectShopViewInfoDataGenerator Shop(Seat seat)
    {
        var house = seat.Club.House;
        var rows = seat.Realm.World.All<Facility>();
        return new()
        {
            ClubMoney = house.Money,
            Position = (int)seat.Position,
            ActiveObjectList =
            [
                .. rows.Where(row => row.IsActive && !house.Owned.ContainsKey(row.Id))
                    .Select(row => new ActiveObjectDataGenerator
                    {
                        ObjectId = row.Id,
                        ObjectName = row.Name,
                        Price = row.Price,
                        SkillText = row.TextAt(1),
                    }),
            ],
            PassiveObjectList =
            [
                .. rows.Where(row => !row.IsActive)
                    .Select(row => new PassiveObjectDataGenerator
                    {
                        ObjectId = row.Id,
                        ObjectName = row.Name,
                        Price = row.Price,
                        SkillText = row.TextAt(house.Owned.GetValueOrDefault(row.Id)?.Level ?? 1),
                        CurrentNum = house.Owned.GetValueOrDefault(row.Id)?.Count ?? 0,
                        LimitNum = row.Limit,
                    }),
            ],
        };
    }
}
