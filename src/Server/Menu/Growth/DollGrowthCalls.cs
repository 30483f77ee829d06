/*
 * Shows and raises a doll's level, limit breaks and awakenings. The calls that change her follow
 * one path: find the doll, refuse what is not allowed, pay, change her, announce it, and answer
 * with the same view that the matching Get call gives. AwakeFully is the exception, as it takes no
 * payment. Nothing is kept in this class, as all state lies in the account and its dolls. The
 * refusals written here stand before the payment, and that order has to stay, or a refused request
 * could still cost something.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Net;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>A doll's levels, limit breaks and awakenings.</summary>
internal sealed class DollGrowthCalls : ICalls
{
    private const int MaterialsOfAColour = 3;

    public void Register(Api api)
    {
        api.On(
                Calls.GetDollList,
                (account, _) => new() { ListCommonInfo = [.. account.Get<Dolls>().All.Select(doll => Common(account, doll))] }
            )
            .Entered(Guide.EnhanceDoll);
        api.On(Calls.GetDollGrowth, (account, asked) => GrowthView(account, account.Get<Dolls>()[asked.UserDollId]));
        api.On(Calls.GetDollLimitBreak, (account, asked) => LimitView(account, account.Get<Dolls>()[asked.UserDollId]));
        api.On(Calls.GetDollAwake, (account, asked) => AwakeView(account, account.Get<Dolls>()[asked.UserDollId]));
        api.On(Calls.GrowDoll, Grow).Once();
        api.On(Calls.LimitBreak, BreakLimit).Once();
        api.On(Calls.Awake, Awake).Once();
        api.On(Calls.AwakeFully, AwakeFully).Once();
    }

    private static EnhanceGrowthViewInfoDataGenerator Grow(Account account, UpLink_EnhanceGrowthDecisionData asked)
    {
        var world = account.World;
        var doll = account.Get<Dolls>()[asked.UserDollId];
        // A doll at her cap is turned away before the materials are looked at, so none are spent
        // on her.
        if (doll.Level >= Levels.Cap(world, doll))
            throw new Refused("レベルが上限に達しています。");
        // Codes are resolved here, ahead of the payment, and ToList makes that happen at once: an
        // unknown code is refused before anything is taken.
        var used = asked.ItemListList.Select(item => (Goods: MaterialOf(world, item.MaterialCode), item.Count)).ToList();
        // Each material may be listed once, with its full count. Two entries for the same one
        // leave 1 distinct out of 2, which is refused, and so is an empty list.
        if (used.Count == 0 || used.DistinctBy(item => item.Goods).Count() < used.Count)
            throw BadChoice();

        account.Pay([.. used.Select(item => item.Goods.Times(item.Count))]);
        // The cast comes before the multiplication, so the product and the sum are worked out in
        // 64 bits and a large count does not overflow an int.
        Levels.AddExp(world, doll, used.Sum(item => (long)ExpOf(world, item.Goods, doll) * item.Count));
        account.Announce(Happened.DollLevelled, doll.DollId);
        return GrowthView(account, doll);
    }

    private static EnhanceLimitViewInfoDataGenerator BreakLimit(Account account, UpLink_EnhanceLimitDecisionData asked)
    {
        var doll = account.Get<Dolls>()[asked.UserDollId];
        if (doll.LimitBreaks >= LevelCaps.MostLimitBreaks)
            throw new Refused("これ以上は限界突破できません。");
        var stars = asked.StoneListList.Select(stone => Item.Star(stone.DollStoneId, stone.Count)).ToList();
        if (!IsPriceOfLimitBreak(account.World, doll, stars))
            throw new Refused("スターの種類か個数が正しくありません。");

        account.Pay(stars);
        doll.LimitBreaks++;
        account.Announce(Happened.DollLimitBroken, doll.DollId);
        return LimitView(account, doll);
    }

    /// <summary>
    /// There are two ways to pay. One is a single star of the doll herself, with nothing else
    /// beside it. The other is stars of other dolls that share one grade and add up to exactly the
    /// number needed; too many are refused just like too few.
    /// </summary>
    private static bool IsPriceOfLimitBreak(World world, OwnedDoll doll, List<Item> stars)
    {
        // As soon as her own star is in the list, only this way is open, so her star along with
        // another doll's is refused.
        if (stars.Exists(star => star.Id == doll.DollId))
            return stars is [{ Count: 1 }];
        // The pattern wants exactly one grade that is not null. Stars of grades 3 and 4 give two
        // entries, an id without a doll gives null, and an empty list gives none, so all three are
        // refused.
        if (stars.Select(star => world.Find<Doll>(star.Id)?.Grade).Distinct().ToList() is not [{ } grade])
            return false;
        // The number needed depends on her grade, the grade of the stars and the limit breaks she
        // has now, so it has to be asked for before LimitBreaks goes up.
        int needed = GrowthRules.GetCanLimitBreakNeedCount(world.Get<Doll>(doll.DollId).Grade, grade, doll.LimitBreaks);
        return stars.Sum(star => (long)star.Count) == needed;
    }

    private static EnhanceAwakeViewInfoDataGenerator Awake(Account account, UpLink_EnhanceAwakeDecisionData asked)
    {
        var doll = account.Get<Dolls>()[asked.UserDollId];
        // The search covers only the board of her role, so the id of a bonus from another role's
        // board finds nothing and is refused.
        var bonus = Board(account.World, doll).FirstOrDefault(bonus => bonus.Id == asked.AwakeId);
        // Slot is what the doll remembers, not the id of the bonus. A slot that is already in
        // Awakened is refused, so it is neither paid for nor added twice.
        if (bonus == null || !IsOnOpenPage(bonus, doll) || doll.Awakened.Contains(bonus.Slot))
            throw new Refused("その能力は解放できません。");

        account.Pay(bonus.Materials);
        doll.Awakened.Add(bonus.Slot);
        account.Announce(Happened.DollAwakened, doll.DollId);
        return AwakeView(account, doll);
    }

    private static EnhanceAwakeViewInfoDataGenerator AwakeFully(Account account, UpLink_RequestUserDollId asked)
    {
        var doll = account.Get<Dolls>()[asked.UserDollId];
        if (!GrowthRules.IsReadyForFinalAwakening(doll.AwakeCount, Values.ClosenessLevel(doll)))
            throw new Refused("覚醒の条件を満たしていません。");

        // This turns the page of the board: IsOnOpenPage compares the stage for equality, so going
        // from 0 to 1 closes the first page and opens the second.
        doll.Stage++;
        account.Announce(Happened.DollAwakened, doll.DollId);
        return AwakeView(account, doll);
    }

    private static Refused BadChoice() => new("素材の選択が正しくありません。");

    /// <summary>
    /// Both the list on the growth screen and the lookup by code start from here, so goods of
    /// another kind can neither be offered nor be used as material.
    /// </summary>
    private static IEnumerable<Goods> Materials(World world) =>
        world.All<Goods>().Where(goods => goods.Kind == GenericItemType.Ico_EnhanceItem).OrderBy(goods => goods.Id);

    private static Goods MaterialOf(World world, string code) =>
        Materials(world).FirstOrDefault(goods => goods.Code == code) ?? throw BadChoice();

    // The rainbow ones come first, then the colours in the order of the attributes.
    private static int ExpOf(World world, Goods material, OwnedDoll doll)
    {
        // The whole division puts ids into blocks of three: 1 to 3 give 0, 4 to 6 give 1, 7 to 9
        // give 2. The block is compared with the number of her attribute, so the ids of the
        // materials and the values of that enum have to stay in step.
        bool isHerColour = (material.Id - 1) / MaterialsOfAColour == (int)world.Get<Doll>(doll.DollId).Force;
        return isHerColour ? Values.Favoured(material.Amount) : material.Amount;
    }

    private static IEnumerable<Awakening> Board(World world, OwnedDoll doll) =>
        world.All<Awakening>().Where(bonus => bonus.Role == world.Get<Doll>(doll.DollId).Role).OrderBy(bonus => bonus.Slot);

    /// <summary>
    /// Stage 0 opens the slots below SlotsOfFirstPage and stage 1 the rest. The pages are never
    /// open together, so what was left on the first can't be taken after the stage has gone up.
    /// </summary>
    private static bool IsOnOpenPage(Awakening bonus, OwnedDoll doll) =>
        doll.Stage == (bonus.Slot < GrowthRules.SlotsOfFirstPage ? 0 : 1);

    private static EnhanceCommonInfoGenerator Common(Account account, OwnedDoll doll)
    {
        // Teams hold the number of an owned doll, not her DollId, so another copy of the same doll
        // does not count as being in a team.
        bool isInTeam = account.Get<Teams>().All.Exists(team => team.Dolls.Contains(doll.Number));
        var common = DollRecords.Enhance(account.World, doll, isInTeam);
        common.TotalGold = account.Count(Item.Money(1));
        return common;
    }

    private static EnhanceGrowthViewInfoDataGenerator GrowthView(Account account, OwnedDoll doll) =>
        new()
        {
            EnhanceCommon = Common(account, doll),
            EnhanceGrowth = new()
            {
                ElementsMaterialList =
                [
                    .. Materials(account.World)
                        .Select(goods => new EnhanceGrowthMaterialInfoGenerator
                        {
                            MaterialCode = goods.Code,
                            IconId = goods.Id,
                            Count = account.Count(goods.Times(1)),
                            Exp = ExpOf(account.World, goods, doll),
                        }),
                ],
            },
        };

    /// <summary>
    /// The level before is her cap as it stands now, while the level after is the cap with all
    /// limit breaks done, not the one that the next step would bring.
    /// </summary>
    private static EnhanceLimitViewInfoDataGenerator LimitView(Account account, OwnedDoll doll)
    {
        var world = account.World;
        var row = world.Get<Doll>(doll.DollId);
        return new()
        {
            EnhanceCommon = Common(account, doll),
            EnhanceLimit = new()
            {
                DollLimitLevel = doll.LimitBreaks,
                DollMaxLevelBefore = Levels.Cap(world, doll),
                DollMaxLevelAfter = LevelCaps.Doll(row.Grade, LevelCaps.MostLimitBreaks),
                BurstSkillLevel = Values.BurstLevel(doll),
                RarityDollStone = Star(row),
                Rarity2StoneList = [.. Owned(grade: 2)],
                Rarity3StoneList = [.. Owned(grade: 3)],
                Rarity4StoneList = [.. Owned(grade: 4)],
            },
        };

        // Her own star is left out because it has a field of its own and a price of its own in
        // IsPriceOfLimitBreak. Dolls of whom no star is owned are dropped.
        IEnumerable<EnhanceLimitDollStoneDataGenerator> Owned(int grade) =>
            world
                .All<Doll>()
                .Where(other => other.Grade == grade && other.Id != row.Id)
                .Select(Star)
                .Where(star => star.Count > 0);

        EnhanceLimitDollStoneDataGenerator Star(Doll of) =>
            new()
            {
                Name = world.Describe(Item.Star(of.Id)).Name,
                DollStoneId = of.Id,
                Count = account.Count(Item.Star(of.Id)),
                id = of.Id,
                type = (int)GenericItemType.Cha_Icon_d,
            };
    }

    private static EnhanceAwakeViewInfoDataGenerator AwakeView(Account account, OwnedDoll doll) =>
        new()
        {
            EnhanceCommon = Common(account, doll),
            EnhanceAwake = new()
            {
                FriendshipMax = Levels.HighestClosenessLevel,
                FriendshipCurrent = Values.ClosenessLevel(doll),
                AwakeLevel = doll.AwakeCount,
                AwakeBonusList = [.. Board(account.World, doll).Select(bonus => Slot(account, doll, bonus))],
            },
        };

    /// <summary>
    /// The two flags are worked out apart. AwakeFlag tells that the slot is taken, and FulfillFlag
    /// that its page is open and each material is owned in the number needed. A taken slot can
    /// therefore carry both, and Awake checks the taken slots itself.
    /// </summary>
    private static EnhanceAwakeBonusDataGenerator Slot(Account account, OwnedDoll doll, Awakening bonus) =>
        new()
        {
            AwakeId = bonus.Id,
            AwakeFlag = doll.Awakened.Contains(bonus.Slot) ? 1 : 0,
            FulfillFlag = IsOnOpenPage(bonus, doll) && bonus.Materials.All(item => account.Count(item) >= item.Count) ? 1 : 0,
            AwakeType = (int)bonus.Raises,
            AwakeBonusName = bonus.Name,
            AwakeBonusDetail = bonus.Text,
            AwakeItemList =
            [
                .. bonus.Materials.Select(item => new EnhanceAwakeItemDataGenerator
                {
                    MaterialId = item.Id,
                    MaterialName = account.World.Describe(item).Name,
                    NecessaryCount = item.Count,
                    Count = account.Count(item),
                }),
            ],
        };
}
