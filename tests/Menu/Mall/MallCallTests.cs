/*
 * Checks the calls of the mall against a test server: shop, exchange, sales, wardrobe and salon.
 * Each test joins as a visitor to a ready or new sample account, arranges purse, wardrobe or clock
 * through With and Pass, and sends requests built by the small helpers at the top. Results are
 * checked both in the answers and in the account itself, since a right answer alone would not show
 * what was stored.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Menu;
using Vantrel.Server.Storage;
using Vantrel.Server.Worlds;

namespace Vantrel.Tests.Server;

public class MallCallTests
{
    private const int Potion = 101;
    private const int WeeklyPotion = 103;
    private const int LimitedCrystals = 105;
    private const int MonthlyMemory = 109;
    private const int DearDoll = 201;
    private const int Doll = 202;
    private const int Stamps = 301;
    private const int Sweater = 1;
    /// <summary>
    /// Used as the number of a prize and of a piece of clothing that the account cannot have.
    /// </summary>
    private const int Foreign = 987_654;

    private static UpLink_ShopCartDataGenerator Cart(int id, int count = 1) => new() { ShopItemId = id, Count = count };

    private static UpLink_ExchangeCartDataGenerator Prize(int id) => new() { ExchangeItemId = id };

    private static UpLink_MakeSalonProductionGenerator Making(int id) => new() { SalonProductionRecipeId = id };

    private static UpLink_SellGenerator Sale(int[] pieces, params (int Id, int Count)[] materials) =>
        new()
        {
            AvatarIdList = [.. pieces],
            MaterialList = [.. materials.Select(one => new CommonMaterialDataGenerator { Id = one.Id, Count = one.Count })],
        };

    private static UpLink_DressUpItemDataGenerator Outfit(Look look) =>
        new() { CommonViewDressedAvatarItem = Vantrel.Server.Accounts.AvatarRecords.Dressed(look) };

    /// <summary>
    /// Joins the stored forms of purse, wardrobe and offer book into one text, so that a single
    /// comparison finds any change in them. Teams are not included.
    /// </summary>
    private static string Belongings(ServerAccount account) =>
        string.Concat(
            new object[] { account.Get<Purse>(), account.Get<Wardrobe>(), account.Get<OfferBook>() }.Select(StoredForm.Write)
        );

    [Fact]
    public async Task ARefusalSaysWhyAndChangesNothing()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        // Bought beforehand, so that the same prize is sold out in the table below.
        await anna.Call(Calls.Exchange, Prize(Doll));
        var (worn, spare, inTeam, many) = anna.With(account =>
        {
            // Every amount serves a refusal: 3 gems do not pay for two potions, 2 wool are one
            // short of a sweater, and the money is so close to its limit that selling one piece
            // and one material would exceed it.
            account.Holds("gems*3", "money*999999900", "wool*2");
            // This piece is worn by a guild team and not by the player himself, which must protect
            // it from a sale just the same.
            account.Get<Teams>()[Teams.Guild].Clothes[10] = account.Piece(30007);
            // One piece more than the 100 that a single sale allows.
            int[] many = [.. Enumerable.Range(0, 101).Select(_ => account.Piece(40001))];
            return (account.Get<Wardrobe>().Worn, account.Piece(30001), account.Get<Teams>()[Teams.Guild].Clothes[10], many);
        });
        // Taken after all preparations, as the cases are compared with it. Each case names a piece
        // of the expected message, so that a refusal for another reason does not pass. The rows
        // (1, 6) and (1, 5) ask for one material twice, 11 together, and a piece named twice is
        // refused as well.
        string before = anna.With(Belongings);
        (ApiCall, BinarizedDataGenerator, string)[] cases =
        [
            (Calls.GetExchangeItemInfo, new UpLink_ExchangeItemInfoGenerator { ExchangeType = 9 }, "交換所"),
            (Calls.Exchange, Prize(Foreign), "ありません"),
            (Calls.Exchange, Prize(Potion), "ありません"),
            (Calls.Exchange, Prize(Doll), "売り切れ"),
            (Calls.Exchange, Prize(DearDoll), "アストロメダルが不足"),
            (Calls.Buy, Cart(Stamps), "ありません"),
            (Calls.Buy, Cart(Potion, 0), "個数"),
            (Calls.Buy, Cart(Potion, -1), "個数"),
            (Calls.Buy, Cart(Potion, 11), "個数"),
            (Calls.Buy, Cart(Potion, 2), "ジェムが不足"),
            (
                Calls.GetSalonRecipeDetails,
                new UpLink_SalonProductionRecipeDetailsGenerator { SalonProductionRecipeId = 12 },
                "レシピ"
            ),
            (Calls.MakeAvatar, Making(12), "レシピ"),
            (Calls.MakeAvatar, Making(Sweater), "毛織物が不足"),
            (Calls.DressUp, Outfit(worn with { TopNumber = Foreign }), "所持していません"),
            (Calls.DressUp, Outfit(worn with { Top = 30007 }), "着られません"),
            (Calls.DressUp, Outfit(worn with { Bottom = 30001, BottomNumber = spare }), "着られません"),
            (Calls.DressUp, Outfit(worn with { TopNumber = spare, Hair = 10008 }), "ヘアスタイル"),
            (Calls.DressUp, Outfit(worn with { Face = worn.Hair }), "フェイス"),
            (Calls.DressUp, Outfit(worn with { Voice = 3007 }), "ボイス"),
            (Calls.Sell, Sale([worn.BottomNumber]), "装備中"),
            (Calls.Sell, Sale([inTeam]), "装備中"),
            (Calls.Sell, Sale([Foreign]), "所持していません"),
            (Calls.Sell, Sale([spare, spare]), "2回"),
            (Calls.Sell, Sale(many), "100着"),
            (Calls.Sell, Sale([]), "個数"),
            (Calls.Sell, Sale([], (1, 0)), "個数"),
            (Calls.Sell, Sale([], (1, 6), (1, 5)), "不足"),
            (Calls.Sell, Sale([], (99, 1)), "所持していません"),
            (Calls.Sell, Sale([spare], (1, 1)), "所持上限"),
        ];

        foreach (var (call, request, reason) in cases)
        {
            Assert.Contains(reason, await anna.Refusal(call, request));
            // Compared after every case and not once at the end, so a change is reported at the
            // request that made it.
            Assert.Equal(before, anna.With(Belongings));
        }
    }

    /// <summary>
    /// Each row names an offer and the moment its limit starts anew: the next day, the next Monday
    /// or the first of the next month.
    /// </summary>
    [Theory]
    [InlineData(Potion, "2027-01-07")]
    [InlineData(WeeklyPotion, "2027-01-11")]
    [InlineData(MonthlyMemory, "2027-02-01")]
    public async Task EqualPurchasesAddUpARetryDoesNotAndTheLimitIsFullAgainAtTheEnd(int offer, DateTime end)
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        var ear = new Ear(server);
        async Task<ShopItemData> Listed() =>
            (await anna.Call(Calls.GetShopItemList)).ShopItemListList.Single(item => item.ShopItemId == offer);

        // The request number tells a retry from a new purchase. 1 and 2 buy two each, the second 2
        // buys nothing: four are bought, not six.
        foreach (ulong number in (ulong[])[1, 2, 2])
            await server.Send(Calls.Buy.Path, anna.Token, Cart(offer, 2), number);

        var item = await Listed();
        // CurrentExchange is what is left, not what was bought: 10 - 4 = 6.
        Assert.Equal((6, 10, end), (item.CurrentExchange, item.MaxExchangeLimit, item.EndAt));
        Assert.Equal(1000 - 4 * item.Price, (await anna.Call(Calls.GetShopItemList)).CurrentItemCount);
        // Two purchases are announced with two pieces each; the retry must not be announced again.
        Assert.Equal([2, 2], ear.Heard(Happened.Bought).Select(heard => heard.Count));
        // Stops one second before the end, where the limit must still be used up in part. The next
        // second fills it again.
        server.Pass(end - anna.With(account => account.Clock.Now) - TimeSpan.FromSeconds(1));
        Assert.Equal(6, (await Listed()).CurrentExchange);
        server.Pass(TimeSpan.FromSeconds(1));
        Assert.Equal(10, (await Listed()).CurrentExchange);
    }

    [Fact]
    public async Task AnOfferThatHasEndedIsGone()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        var offer = (await anna.Call(Calls.GetShopItemList)).ShopItemListList.Single(item => item.ShopItemId == LimitedCrystals);

        // Goes exactly to EndAt, so the end itself no longer belongs to the offer. Send is used
        // below because it gives the status, here 410.
        server.Pass(offer.EndAt - anna.With(account => account.Clock.Now));

        Assert.Equal(410, (await server.Send(Calls.Buy.Path, anna.Token, Cart(LimitedCrystals))).Status);
        Assert.DoesNotContain(
            (await anna.Call(Calls.GetShopItemList)).ShopItemListList,
            item => item.ShopItemId == LimitedCrystals
        );
    }

    [Fact]
    public async Task WhatIsOwnedIsNotIntroducedOrSoldAgain()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        async Task<ExchangeItemData> Listed(int type, int id) =>
            (await anna.Call(Calls.GetExchangeItemInfo, new() { ExchangeType = type })).ExchangeItemListList.Single(one =>
                one.ExchangeItemId == id
            );
        Assert.Equal(1, (await Listed(7, Doll)).PlayDollAdv);

        await anna.Call(Calls.Exchange, Prize(Stamps));
        // Comes by a grant and not through the exchange, so what counts is owning the things, not
        // having bought them here.
        anna.With(account => account.Grant(Item.Doll(1028), account.World.ParseItem("voice:3003")));
        // Forty days reach past the end of any month, so a monthly limit would be full again; the
        // zeros below must come from what is owned.
        server.Pass(TimeSpan.FromDays(40));

        Assert.Contains((await Listed(8, Stamps)).IconId, (await anna.Call(Calls.GetUnlockStampSetList)).IdList);
        Assert.Equal(
            (0, 0, 0),
            (
                (await Listed(7, Doll)).PlayDollAdv,
                (await Listed(8, Stamps)).CurrentExchange,
                (await Listed(8, 310)).CurrentExchange
            )
        );
    }

    [Fact]
    public async Task RecipesOpenWithQuestsAndAreNewUntilTheyAreRead()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        var first = (await anna.Call(Calls.GetSalonRecipeList)).SalonProductionListList;
        // Asking for the details marks a recipe as read. The flags compared here come from the
        // list fetched before, so each is still new. The shortage flag must be 1 as soon as one
        // material is below its cost.
        foreach (var recipe in first)
        {
            var details = await anna.Call(
                Calls.GetSalonRecipeDetails,
                new() { SalonProductionRecipeId = recipe.SalonProductionRecipeId }
            );
            Assert.Equal(
                (1, details.MaterialCostListList.Any(one => one.Count < one.Cost) ? 1 : 0),
                (recipe.IsNew, recipe.MaterialShortageFlg)
            );
        }

        anna.With(account => account.Get<QuestProgress>().Clear(101010401, []));

        var later = (await anna.Call(Calls.GetSalonRecipeList)).SalonProductionListList;
        // Everything listed before has been read in the loop, so the new ones are those that the
        // cleared quest has opened.
        Assert.Equal([7, 15, 27, 34], later.Where(recipe => recipe.IsNew == 1).Select(recipe => recipe.SalonProductionRecipeId));
    }

    [Fact]
    public async Task PiecesAreMadeInAllQualitiesUntilTheWardrobeIsFull()
    {
        await using var server = new TestServer("new");
        var anna = await server.Join();
        var worn = anna.With(account => account.Holds("money*200000", "wool*1000").Get<Wardrobe>().Worn);
        var answers = new List<MakeSalonProduction>();

        // The answer tells whether another piece can be made, so the last one, with 0, still
        // brings a piece. The request after it is refused.
        do answers.Add(await anna.Call(Calls.MakeAvatar, Making(Sweater)));
        while (answers[^1].IsCanMakeAvatar == 1);

        Assert.Contains("上限", await anna.Refusal(Calls.MakeAvatar, Making(Sweater)));
        // 298 sweaters at 500 money and 3 wool leave 51,000 money and 106 wool. Both would pay for
        // more, so it is the full wardrobe that ends the loop.
        Assert.Equal(
            (298, 200_000 - 298 * 500, 1000 - 298 * 3),
            (answers.Count, answers[^1].Gold, anna.With(account => account.Count("wool")))
        );
        // Quality is drawn at random, so each count may differ from its expected value by three
        // times the square root of it. For a that is 178.8 give or take 40.1, so 139 to 218; for d
        // about 9 are expected and 0 to 17 pass.
        foreach (var (quality, share) in new[] { ("a", 0.6), ("b", 0.25), ("c", 0.12), ("d", 0.03) })
            Assert.InRange(
                answers.Count(made => made.Quality == quality),
                298 * share - 3 * Math.Sqrt(298 * share),
                298 * share + 3 * Math.Sqrt(298 * share)
            );
        // Skips the two pieces the new account came with. The rest must stand in the order they
        // were made, since they are compared one by one with the answers.
        var inTeamEdit = anna.With(account =>
            account
                .Get<Wardrobe>()
                .Clothes.Skip(2)
                .Select(piece => Vantrel.Server.Accounts.AvatarRecords.Edit(account.World, piece))
                .Select(piece => (piece.Quality, piece.Atk, piece.Def))
                .ToList()
        );
        Assert.Equal(
            inTeamEdit!,
            answers.Select(made =>
                (made.Quality, made.SalonProductionRecipeData.AvatarAtk, made.SalonProductionRecipeData.AvatarDef)
            )
        );
        Assert.Equal(worn, anna.With(account => account.Get<Wardrobe>().Worn));
    }

    [Fact]
    public async Task AStyleKeepsItsColourAndALongTopKeepsItsBottom()
    {
        const int PinkBob = 10116;
        const int Bob = 10001;
        const int Robe = 30009;
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        var (worn, robe) = anna.With(account => (account.Get<Wardrobe>().Worn, account.Piece(Robe)));

        // The second request starts from the old look again and so takes the pink hair off. The
        // list below must still give the style Bob its pink colour, which shows that it is
        // remembered apart from what is worn.
        await anna.Call(Calls.DressUp, Outfit(worn with { Hair = PinkBob }));
        await anna.Call(Calls.DressUp, Outfit(worn with { Top = Robe, TopNumber = robe }));

        var data = await anna.Call(Calls.GetDressUpItemData);
        var bob = data.CommonViewUserHairPartsAvatarItemList.Single(hair =>
            hair.CommonViewHairPartsAvatarItem.HairPartsId == Bob
        );
        Assert.Equal((PinkBob, "Pink"), (bob.CommonViewAvatarColor.ColorId, bob.CommonViewAvatarColor.ColorCode));
        // With the robe on, the account wears no bottom, stored as 0, yet the answer still names
        // the one worn before.
        Assert.Equal(
            (worn.Bottom, 0),
            (data.CommonViewDressedAvatarItem.BottomsId, anna.With(account => account.Get<Wardrobe>().Worn.Bottom))
        );
    }

    [Fact]
    public async Task TheSalonGreetsByTheHourAndKnowsThatItsGuideWasSeen()
    {
        await using var server = new TestServer("new");
        var anna = await server.Join();
        async Task<IEnumerable<GreetingTopic>> Topics()
        {
            var said = new HashSet<string>();
            // One greeting comes per call, so twenty calls are collected to meet the topics that
            // are possible now. Their texts are then looked up in the sample tables.
            for (int i = 0; i < 20; i++)
                said.Add((await anna.Call(Calls.GetSalonTop)).Message);
            return SampleWorld
                .Tables.All<Greeting>()
                .Where(line => said.Contains(line.Text))
                .Select(line => line.Topic)
                .Distinct()
                .Order();
        }

        Assert.Equal([GreetingTopic.Day, GreetingTopic.NewRecipe], await Topics());
        // Marks the recipes 1 to 99 as read, which takes NewRecipe out of the greetings; the
        // twelve hours after it turn Day into Night.
        anna.With(account => account.Get<RecipeBook>().Read.UnionWith(Enumerable.Range(1, 99)));
        server.Pass(TimeSpan.FromHours(12));
        Assert.Equal([GreetingTopic.Night], await Topics());
        Assert.Equal(1, anna.With(account => account.Player.OpenContents().EnteredMallSalon));
    }
}
