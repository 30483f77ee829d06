/*
 * Sends growth and sale calls to a test server without any screen, and checks the answers, the
 * stored account and the events heard by Ear. Small builders turn numbers into requests without
 * checking them, so they serve valid and broken requests alike. The tests shape the account
 * through With, make their calls and compare: refusals against a snapshot from Describe, random
 * growth against the predictions of MaterialChoice and FilmEstimate, and two complete careers
 * against fixed end values. The last test reads the world's data alone and needs no visitor.
 */
using System.Text.Json;
using Menu;
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;

namespace Vantrel.Tests.Server;

public class GrowthCallTests
{
    /// <summary>
    /// Serves as a doll number and as a film number that the visitor does not own, so each call
    /// given it must refuse it as unknown.
    /// </summary>
    private const int Foreign = 987_654;

    private static UpLink_RequestUserDollIdGenerator About(int doll) => new() { UserDollId = doll };

    /// <summary>
    /// An empty list, repeated codes and negative counts go out as given, which the refusal cases
    /// rely on.
    /// </summary>
    private static UpLink_EnhanceGrowthDecisionDataGenerator Feed(int doll, params (string Code, int Count)[] items) =>
        new()
        {
            UserDollId = doll,
            ItemList =
            [
                .. items.Select(item => new EnhanceGrowthUseItemDataGenerator { MaterialCode = item.Code, Count = item.Count }),
            ],
        };

    private static UpLink_EnhanceLimitDecisionDataGenerator Break(int doll, params (int Id, int Count)[] stars) =>
        new()
        {
            UserDollId = doll,
            StoneList =
            [
                .. stars.Select(star => new EnhanceLimitUseItemDataGenerator { DollStoneId = star.Id, Count = star.Count }),
            ],
        };

    private static UpLink_EnhanceAwakeDecisionDataGenerator Awake(int doll, int id) => new() { UserDollId = doll, AwakeId = id };

    /// <summary>
    /// The first number is the film that grows, the others are the films consumed.
    /// </summary>
    private static UpLink_EnhanceFilmDataGenerator Merge(int target, params int[] films) =>
        new() { TargetUserFilmId = target, UserFilmIdMaterialList = [.. films] };

    private static UpLink_EnhanceFilmLimitBreakGenerator Memory(int target, int count) =>
        new() { TargetFilmId = target, MemoryMaterialCount = count };

    /// <summary>
    /// The list carries film numbers here, although its field is named for dolls.
    /// </summary>
    private static UpLink_SellFilmDataGenerator Sell(params int[] films) => new() { UserDollIdList = [.. films] };

    /// <summary>
    /// Throws if the film is missing from the answer or listed twice, so a lookup is also a check.
    /// </summary>
    private static EnhanceFilmInfo Film(FilmInfoData data, int number) =>
        data.MenuFilm.EnhanceFilmList.Single(film => film.UserFilmId == number);

    /// <summary>
    /// The film is changed in the same access that adds it, so no call can see it half prepared.
    /// The returned number is the one requests use as UserFilmId.
    /// </summary>
    private static int AddFilm(Visitor visitor, int filmId, Action<OwnedFilm>? grow = null) =>
        visitor.With(account =>
        {
            var film = account.Get<Films>().Add(filmId);
            grow?.Invoke(film);
            return film.Number;
        });

    /// <summary>
    /// Puts dolls, films and purse into one text, so that any difference in what is serialized
    /// shows up in a single comparison. The elements are typed as object, which makes the
    /// serializer write each by its runtime type.
    /// </summary>
    private static string Describe(Visitor visitor) =>
        visitor.With(account =>
            JsonSerializer.Serialize<object[]>([account.Get<Dolls>().All, account.Get<Films>().All, account.Get<Purse>().Counts])
        );

    [Fact]
    public async Task WhatBreaksARuleIsRefusedAndNothingChanges()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        // 1001 to 1005 have three stars, 1006 and 1007 two; film 46 has four.
        var (doll, grown, distant, nearly, equipped) = anna.With(account =>
        {
            // The stock decides which rule refuses. No rainbowThread makes awakening 13 fail for
            // the thread, 500 coins are too few for merging two films, and 100 memory would pay
            // for 45, so that request fails for its count and not for a shortage.
            account.Holds(
                "star:1001*9",
                "star:1002*9",
                "star:1003*2",
                "star:1006*40",
                "memory*100",
                "money*500",
                "rainbowThread*0"
            );
            // The four dolls stand at different points before a full awakening. 1003 and 1004 have
            // 3 and 10 awakenings, the counts at which it comes next in the career test below, but
            // a closeness of 199 and 299 where that test has 399. 1001 has the closeness but one
            // awakening, and 1002 already has all 11.
            account.Doll(1001).AwakeCount = 1;
            account.Doll(1001).Closeness = 399;
            account.Doll(1002).LimitBreaks = 4;
            account.Doll(1002).Level = 90;
            account.Doll(1002).AwakeCount = 11;
            account.Doll(1003).AwakeCount = 3;
            account.Doll(1003).Closeness = 199;
            account.Doll(1004).AwakeCount = 10;
            account.Doll(1004).Closeness = 299;
            return (
                account.Doll(1001).Number,
                account.Doll(1002).Number,
                account.Doll(1003).Number,
                account.Doll(1004).Number,
                account.Get<Teams>()[1].Films[0]
            );
        });
        // Two of four breaks are done, so 45 memory would mean 2 + 3 = 5 breaks, one too many. 16
        // is refused because it is not a multiple of 15.
        int film = AddFilm(anna, 46, film => film.LimitBreaks = 2);
        int locked = AddFilm(anna, 6, film => film.IsLocked = true);
        int full = AddFilm(
            anna,
            46,
            film =>
            {
                film.LimitBreaks = 4;
                film.Level = 99;
            }
        );
        // One more than the 100 films a sale may hold. The first eleven are likewise one more than
        // the ten an enhancement takes.
        int[] spare = [.. Enumerable.Range(0, 101).Select(_ => AddFilm(anna, 46))];
        // The snapshot must come after the last change to the account, or the setup itself would
        // count as a difference.
        string before = Describe(anna);
        // Each case names words of the refusal it expects, so being refused by the wrong rule
        // fails too. Several star cases add up to five, since 4 and 6 stars of 1002 are both
        // wrong: 6 - 1 hides a negative count, 4 + 1 mixes grades, and 2 + 2 + 1 names 1003 twice,
        // each time within the stock of 2 but together above it.
        var ear = new Ear(server);
        (ApiCall Call, BinarizedDataGenerator Request, string Words)[] cases =
        [
            (Calls.GetDollGrowth, About(Foreign), "ピノ"),
            (Calls.GetDollLimitBreak, About(Foreign), "ピノ"),
            (Calls.GetDollAwake, About(Foreign), "ピノ"),
            (Calls.GrowDoll, Feed(Foreign, ("redDrop", 1)), "ピノ"),
            (Calls.GrowDoll, Feed(doll), "素材の選択"),
            (Calls.GrowDoll, Feed(doll, ("gems", 1)), "素材の選択"),
            (Calls.GrowDoll, Feed(doll, ("redDrop", 1), ("redDrop", 1)), "素材の選択"),
            (Calls.GrowDoll, Feed(doll, ("redDrop", 1), ("blueDrop", -1)), "個数"),
            (Calls.GrowDoll, Feed(doll, ("redDrop", 1), ("blueDrop", 11)), "蒼のしずく"),
            (Calls.GrowDoll, Feed(grown, ("redDrop", 1)), "上限"),
            (Calls.LimitBreak, Break(Foreign, (1001, 1)), "ピノ"),
            (Calls.LimitBreak, Break(doll), "スターの種類"),
            (Calls.LimitBreak, Break(doll, (1001, 2)), "スターの種類"),
            (Calls.LimitBreak, Break(doll, (1001, 1), (1002, 4)), "スターの種類"),
            (Calls.LimitBreak, Break(doll, (1002, 4)), "スターの種類"),
            (Calls.LimitBreak, Break(doll, (1002, 6)), "スターの種類"),
            (Calls.LimitBreak, Break(doll, (1002, 4), (1006, 1)), "スターの種類"),
            (Calls.LimitBreak, Break(doll, (9999, 5)), "スターの種類"),
            (Calls.LimitBreak, Break(doll, (1002, 6), (1003, -1)), "個数"),
            (Calls.LimitBreak, Break(doll, (1003, 2), (1003, 2), (1002, 1)), "スター"),
            (Calls.LimitBreak, Break(grown, (1002, 1)), "これ以上"),
            (Calls.Awake, Awake(Foreign, 12), "ピノ"),
            (Calls.Awake, Awake(doll, 11), "解放できません"),
            (Calls.Awake, Awake(doll, 14), "解放できません"),
            (Calls.Awake, Awake(doll, 22), "解放できません"),
            (Calls.Awake, Awake(doll, 13), "虹の糸"),
            (Calls.AwakeFully, About(Foreign), "ピノ"),
            (Calls.AwakeFully, About(doll), "条件"),
            (Calls.AwakeFully, About(distant), "条件"),
            (Calls.AwakeFully, About(nearly), "条件"),
            (Calls.AwakeFully, About(grown), "条件"),
            (Calls.GetFilmInfoData, new UpLink_RequestMenuFilmInfoGenerator { UserFilmId = Foreign }, "フィルム"),
            (Calls.GrowFilm, Merge(Foreign, spare[0]), "フィルム"),
            (Calls.GrowFilm, Merge(film, Foreign), "フィルム"),
            (Calls.GrowFilm, Merge(film), "選択"),
            (Calls.GrowFilm, Merge(film, spare[..11]), "選択"),
            (Calls.GrowFilm, Merge(film, spare[0], spare[0]), "選択"),
            (Calls.GrowFilm, Merge(film, film), "素材にできません"),
            (Calls.GrowFilm, Merge(film, locked), "保護中"),
            (Calls.GrowFilm, Merge(film, equipped), "装備中"),
            (Calls.GrowFilm, Merge(film, spare[..2]), "ジェニー"),
            (Calls.GrowFilm, Merge(full, spare[0]), "上限"),
            (Calls.GrowFilmByItem, Memory(Foreign, 15), "フィルム"),
            (Calls.GrowFilmByItem, Memory(film, 0), "個数"),
            (Calls.GrowFilmByItem, Memory(film, -15), "個数"),
            (Calls.GrowFilmByItem, Memory(film, 16), "個数"),
            (Calls.GrowFilmByItem, Memory(film, 45), "個数"),
            (Calls.SellFilm, Sell(), "選択"),
            (Calls.SellFilm, Sell(spare), "選択"),
            (Calls.SellFilm, Sell(film, film), "選択"),
            (Calls.SellFilm, Sell(film, Foreign), "フィルム"),
            (Calls.SellFilm, Sell(film, locked), "保護中"),
            (Calls.SellFilm, Sell(film, equipped), "装備中"),
        ];

        // The requests share one account that is not reset in between. Some start with a valid
        // item and end with a bad one, so the comparison afterwards also proves that the valid
        // part was not spent.
        foreach (var (call, request, words) in cases)
            Assert.Contains(words, await anna.Refusal(call, request));

        Assert.Equal(before, Describe(anna));
        Assert.Empty(ear.Heard(Happened.ItemPaid));
    }

    [Fact]
    public async Task ADollBecomesWhatTheScreenPredicted()
    {
        await using var server = new TestServer("veteran");
        var anna = await server.Join();
        // The fixed seed gives the same draws on each run, so a failing round can be repeated.
        var random = new Random(1);
        int capped = 0;
        int filled = 0;
        for (int round = 0; round < 150; round++)
        {
            int number = anna.With(account =>
            {
                var doll = random.GetItems([.. account.Get<Dolls>().All], 1)[0];
                // The upper bound is exclusive, so the doll starts at least one level below its
                // cap and can still be fed.
                doll.Level = random.Next(1, Levels.Cap(account.World, doll));
                // Every third one lacks a whole number of rainbow drops to the end of this level or the next.
                var needed = Levels.NeededByDolls(account.World);
                // The remainder leaves a multiple of 200 to go. If the levels counted need 1350,
                // the doll starts at 1350 % 200 = 150 and lacks 1200, which is six steps of 200.
                // In the other rounds the + 1 lets the bar start completely full.
                doll.Exp =
                    round % 3 == 0
                        ? needed.Skip(doll.Level).Take(1 + round % 2).Sum() % 200
                        : random.Next(needed[doll.Level] + 1);
                // A remainder can exceed a level that needs less than 200, and experience must not
                // pass what its level needs: with 90 needed, a remainder of 150 becomes 90.
                doll.Exp = Math.Min(doll.Exp, needed[doll.Level]);
                // The stock is set anew each round, so what earlier rounds consumed does not limit
                // this one.
                foreach (var goods in account.World.All<Goods>())
                    account.Holds($"{goods.Code}*500");
                return doll.Number;
            });
            var view = await anna.Call(Calls.GetDollGrowth, About(number));
            var choice = new MaterialChoice(view.EnhanceCommon, [.. view.EnhanceGrowth.ElementsMaterialListList]);
            // Every third round adds the first material until the predicted bar is exactly full or
            // no more fits. It steps before testing, because the bar may be full from the start
            // and an empty choice would be refused. The other rounds take up to 119 random steps.
            if (round % 3 == 0)
                do choice.Step(0, 1);
                while (choice.CanAdd(0) && !IsFull(choice));
            else
                for (int steps = random.Next(1, 120); steps > 0; steps--)
                    choice.Step(random.Next(18), 1);

            // Sends the request built by the choice itself, so the prediction and the server's
            // result rest on the same materials.
            var after = (await anna.Call(Calls.GrowDoll, choice.Request)).EnhanceCommon;

            Assert.Equal(choice.Prediction, new Experience(after.DollLevel, after.DollCurrentExp));
            capped += choice.IsPredictionLevelMax ? 1 : 0;
            filled += IsFull(choice) ? 1 : 0;
        }
        // Agreement proves little if the edges were never met, so the test also fails when too few
        // rounds ended at the cap or on an exactly full bar.
        Assert.True(capped > 20 && filled > 20, $"Only {capped} caps and {filled} exact fills were tried.");

        // A level filled exactly keeps its full bar and does not turn into the next level with 0,
        // so equality marks this edge.
        static bool IsFull(MaterialChoice choice) =>
            choice.Prediction.Exp == choice.Doll.GetLevelInfoList(choice.Prediction.Level);
    }

    [Fact]
    public async Task AFilmBecomesWhatTheScreenPredicted()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        anna.With(account => account.Holds("money*9999999"));
        var random = new Random(1);
        int capped = 0;
        int filled = 0;
        for (int round = 0; round < 120; round++)
        {
            int kind = random.Next(1, 46);
            int target = AddFilm(
                anna,
                kind,
                film =>
                {
                    // The bound grows with the breaks: round 7 has 7 % 5 = 2 breaks and draws a
                    // level from 1 to 49.
                    film.LimitBreaks = round % 5;
                    film.Level = random.Next(1, 30 + round % 5 * 10);
                }
            );
            // Every third round has one material of level 1, as Next(1, 1) gives 1. The others
            // have one to ten, with levels up to 15 or 30. About one in six is deliberately of the
            // target's kind, so that limit breaks occur as well.
            int[] numbers =
            [
                .. Enumerable
                    .Range(0, round % 3 == 0 ? 1 : random.Next(1, 11))
                    .Select(_ => random.Next(6) == 0 ? kind : random.Next(1, 46))
                    .Select(id => AddFilm(anna, id, film => film.Level = random.Next(1, 1 + round % 3 * 15))),
            ];
            var data = await anna.Call(Calls.GetFilmInfoData, new() { UserFilmId = target });
            List<int> needed = [.. data.MenuFilm.FilmLevelInfoListList];
            var materials = Array.ConvertAll(numbers, number => Film(data, number));
            if (round % 3 == 0)
            {
                // As much as lets the material end exactly with a level.
                int level = Film(data, target).Level;
                int exp = materials[0].MaterialEnhanceExp;
                // Finds the fewest levels whose sum covers the material and starts the film with
                // the difference. If the next levels need 100, 200 and 300 and the material gives
                // 550, then 600 - 550 = 50, and 50 + 550 fills the third level exactly. With 450
                // the difference is 150, more than the 100 of the current level, so it is cut to
                // 100 and not counted as filled.
                int lacking = Enumerable
                    .Range(1, 60)
                    .Select(levels => needed.Skip(level).Take(levels).Sum() - exp)
                    .First(rest => rest >= 0);
                anna.With(account => account.Get<Films>()[target].Exp = Math.Min(lacking, needed[level]));
                filled += lacking <= needed[level] ? 1 : 0;
                // The experience was changed behind the last answer, so the estimate needs fresh
                // data.
                data = await anna.Call(Calls.GetFilmInfoData, new() { UserFilmId = target });
            }
            var before = Film(data, target);
            var estimate = FilmEstimate.WithFilms(before, materials, needed);

            var answer = await anna.Call(Calls.GrowFilm, Merge(target, numbers));

            var after = Film(answer, target);
            // Level, experience, cap, breaks and cost are compared at once. The cost is the drop
            // in gold between the last answer before the merge and the merge's own.
            Assert.Equal(
                estimate,
                new FilmEstimate(
                    new(after.Level, after.FilmExp),
                    after.FilmMaxLevelBefore,
                    Breaks: after.FilmLimitCount - before.FilmLimitCount,
                    Cost: data.TotalGold - answer.TotalGold
                )
            );
            capped += after.Level == estimate.Cap ? 1 : 0;
        }
        Assert.True(capped > 5 && filled > 10, $"Only {capped} caps and {filled} exact fills were tried.");
    }

    [Fact]
    public async Task ADollGoesFromTheFirstLevelToTheVeryEnd()
    {
        await using var server = new TestServer("veteran");
        var anna = await server.Join();
        int number = anna.With(account =>
        {
            // The stars are exactly the price of the four breaks below, so a break that took too
            // much would leave a later one unpaid.
            account.Holds("star:1031*1", "star:1030*7", "star:1001*40", "star:1006*60", "star:1007*40", "rainbowKey*1");
            var doll = account.Doll(1031);
            doll.Level = 1;
            doll.LimitBreaks = 0;
            doll.AwakeCount = 0;
            doll.Closeness = 399;
            return doll.Number;
        });
        var ear = new Ear(server);
        // Holds the doll as last seen. Grows compares each answer with it and then replaces it, so
        // the checks in the loop read the newest state.
        var doll = (await anna.Call(Calls.GetDollGrowth, About(number))).EnhanceCommon;
        (int, int)[][] prices =
        [
            [(1031, 1)],
            [(1030, 7)],
            [(1001, 40)],
            [(1006, 60), (1007, 40)],
        ];
        // Pairs each price with the cap it buys. The last break adds 9 levels, not 10.
        foreach (var (stars, cap) in prices.Zip([70, 80, 90, 99]))
        {
            Grows((await anna.Call(Calls.GrowDoll, Feed(number, ("rainbowCrystal", 35)))).EnhanceCommon);
            // 35 crystals are more than enough for each stretch: the doll stops at its limit and
            // the surplus leaves no experience behind.
            Assert.Equal((doll.DollLimitLevel, 0), (doll.DollLevel, doll.DollCurrentExp));
            var broken = await anna.Call(Calls.LimitBreak, Break(number, stars));
            Grows(broken.EnhanceCommon);
            // The skill level is one above the number of breaks, so the first break gives 2.
            Assert.Equal(
                (cap, doll.LimitBreakCount + 1),
                (broken.EnhanceLimit.DollMaxLevelBefore, broken.EnhanceLimit.BurstSkillLevel)
            );
        }
        Grows((await anna.Call(Calls.GrowDoll, Feed(number, ("redCrystal", 35)))).EnhanceCommon);
        foreach (
            int[] page in (int[][])
                [
                    [12, 13, 11],
                    [19, 14, 18, 15, 17, 16],
                ]
        )
        {
            var board = (await anna.Call(Calls.GetDollAwake, About(number))).EnhanceAwake.AwakeBonusListList;
            // The board must offer exactly this page's slots. They are sorted for the comparison
            // because the page lists them in the order in which they are taken, which is
            // deliberately not by id.
            Assert.Equal(
                page.Order(),
                board.Where(slot => slot is { AwakeFlag: 0, FulfillFlag: 1 }).Select(slot => slot.AwakeId)
            );
            foreach (int id in page)
                Grows((await anna.Call(Calls.Awake, Awake(number, id))).EnhanceCommon);
            // Each finished page is closed by a full awakening, which counts as one too: 3 + 1 + 6
            // + 1 = 11.
            Grows((await anna.Call(Calls.AwakeFully, About(number))).EnhanceCommon);
        }

        // After the restart the values come from what was stored, not from the answers above.
        await server.Restart();
        doll = (await anna.Call(Calls.GetDollList, new())).ListCommonInfoList.Single(doll => doll.UserDollId == number);
        Assert.Equal((99, 4, 11, "42"), (doll.DollLevel, doll.LimitBreakCount, doll.AwakeCount, doll.Rarity));
        Assert.Equal(
            0,
            anna.With(account => account.Count("star:1031") + account.Count("star:1007") + account.Count("rainbowKey"))
        );
        Happened[] kinds = [Happened.DollLevelled, Happened.DollLimitBroken, Happened.DollAwakened];
        // Each successful call raises one event: five feedings, four breaks, and nine single plus
        // two full awakenings.
        Assert.Equal([5, 4, 11], kinds.Select(kind => ear.Heard(kind).Count));

        // Requires the sum of the three values to rise with every step, so a step that is paid for
        // but has no effect fails.
        void Grows(EnhanceCommonInfo after)
        {
            Assert.True(after.Hp + after.Atk + after.Def > doll.Hp + doll.Atk + doll.Def);
            doll = after;
        }
    }

    [Fact]
    public async Task AFilmGoesFromTheFirstLevelToTheVeryEndAndIsWorthMoreForIt()
    {
        await using var server = new TestServer("veteran");
        var anna = await server.Join();
        // 46 is an attacker's film of four stars, 6 one of a single star, and 38 a supporter's of four.
        int target = AddFilm(anna, 46);
        int kin = AddFilm(anna, 6);
        int stranger = AddFilm(anna, 38);
        var data = await anna.Call(Calls.GetFilmInfoData, new() { UserFilmId = target });
        Assert.Equal((150, 1500), (Film(data, kin).MaterialEnhanceExp, Film(data, stranger).MaterialEnhanceExp));
        // Keeps the film's values from before any growth, for the comparison at the end.
        var fresh = Film(await anna.Call(Calls.GetFilmInfoData, new()), target);

        // 30 memory buys two breaks at 15 each, which lifts the cap to 80 and empties the stock.
        data = await anna.Call(Calls.GrowFilmByItem, Memory(target, 30));
        Assert.Equal((2, 80, 0), (Film(data, target).FilmLimitCount, Film(data, target).FilmMaxLevelBefore, data.TotalMemory));
        // Feeds ten copies at a time until the final level is reached. The copies also supply the
        // two missing breaks, and the surplus ones must not push the count beyond four.
        while (Film(data, target).Level < fresh.FilmMaxLevelAfter)
            data = await anna.Call(Calls.GrowFilm, Merge(target, [.. Enumerable.Range(0, 10).Select(_ => AddFilm(anna, 46))]));

        var grown = Film(data, target);
        Assert.Equal((99, 4, 5), (grown.Level, grown.FilmLimitCount, grown.QuestLevel));
        Assert.True(
            grown.Atk > fresh.Atk && grown.SellPrice > fresh.SellPrice && grown.MaterialEnhanceExp > fresh.MaterialEnhanceExp
        );
        var ear = new Ear(server);
        var sold = await anna.Call(Calls.SellFilm, Sell(target, kin));
        // The gold grows by the grown film's own price plus 100 for the untouched film of one
        // star.
        Assert.Equal(data.TotalGold + grown.SellPrice + 100, sold.TotalGold);
        // One event is raised for each film sold, in the order of the request.
        Assert.Equal([46, 6], ear.Heard(Happened.FilmSold).Select(sale => sale.Id));
    }

    [Fact]
    public async Task EveryMaterialIsInAChestThatSomeQuestsEnemiesLeave()
    {
        await using var server = new TestServer();
        var world = server.Realm.World;
        // Quests of the unlisted kind are left out, so a material found only there counts as
        // missing.
        var found = world
            .All<Quest>()
            .Where(quest => world.KindOf(quest.Id) != QuestKind.Unlisted)
            .SelectMany(quest => quest.Findable)
            .ToList();

        var materials = world
            .All<Goods>()
            .Where(goods =>
                goods is { Kind: GenericItemType.Ico_EnhanceItem or GenericItemType.Ico_AwakeItem } or { Code: "memory" }
            );
        Assert.All(materials, goods => Assert.True(found.Exists(goods.Is), $"Nobody leaves {goods.Code}."));
        var stars = found.Where(item => item.Kind == GenericItemType.Cha_Icon_d);
        // The id of a star is that of its doll, so its grade can be looked up. The grades found
        // must be exactly 2, 3 and 4.
        Assert.Equal([2, 3, 4], stars.Select(star => world.Get<Doll>(star.Id).Grade).Distinct().Order());
    }
}
