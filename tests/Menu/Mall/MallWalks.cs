/*
 * Walks through the mall's areas as a player would, reading what the screen promises and comparing
 * it with what the server holds once the deed is done. Each test is one long chain: balances,
 * stocks and pieces left by one step are the numbers the next expects, so a purchase or sale put
 * in between shifts what follows. The small helpers at the top cover the flights and the exchanges
 * that recur. Two of the tests end with a restart, to show that the result was saved and not
 * merely displayed.
 */
using Menu;
using Vantrel.Assets;
using Vantrel.Server.Accounts;
using static Vantrel.Records.DestinationType;

namespace Vantrel.Tests.Menu;

/// <summary>A visit to each area of the mall. What a question predicts is what the account holds afterwards.</summary>
public class MallWalks
{
    private static SalonManager Salon => ServiceLocator.Require<SalonManager>();

    /// <summary>
    /// Given as text so that it can be compared directly with what is read from the screen.
    /// </summary>
    private static string Holds(Player player, string item) => $"{player.Has(item)}";

    private static void Flies(Player player, string signboard)
    {
        player.Tap(signboard);
        WatchesTheFlight(player);
    }

    /// <summary>
    /// Kept apart from the tap, because on the first visit to the salon the guide comes between the
    /// signboard and the flight. The two pictures are taken at 0.5 and 1.1 seconds without waiting
    /// for the screen to settle.
    /// </summary>
    private static void WatchesTheFlight(Player player)
    {
        foreach (float seconds in new[] { 0.5f, 0.6f })
        {
            player.Idles(seconds);
            player.Picture("flight", atOnce: true);
        }
    }

    /// <summary>
    /// Expects the list with the prize to be open and returns to it by closing the result.
    /// </summary>
    private static void Exchanges(Player player, string prize, string currency)
    {
        player.Tap(prize);
        // The balance the question foretells has to be read before the exchange, as the question
        // is gone afterwards; the account must then hold just that.
        string left = player.Reads("txtCounts02");
        player.Picture("question");
        player.Tap("交換");
        player.Sees($"{prize}を1個");
        Assert.Equal(left, Holds(player, currency));
        player.Escape();
    }

    [Fact]
    public void ExchangeAndShop()
    {
        using var player = Player.Start("ready");
        player.Tap("mcMallBtn");
        player.ReadsTheGuide();
        player.Reaches("MenuMall");
        player.SeesNo("mcOfferBtn");
        player.Picture("town");

        Flies(player, "mcExchangeIconTop");
        player.Sees("ワカバ");
        player.Picture("exchange");
        player.Tap("アストロメダルで交換");
        player.Sees("mcPayItemStatus", "500");
        player.CannotTap("ミモザ");
        player.SeesNo("SOLD OUT");
        Exchanges(player, "虹のねじ巻き", "astroMedals");
        // Two are in stock. The second exchange uses them up, and the entry must then be marked
        // and no longer react.
        player.Sees("txtCount01", "1/2", beside: "虹のねじ巻き");
        Exchanges(player, "虹のねじ巻き", "astroMedals");
        player.Sees("SOLD OUT");
        player.CannotTap("虹のねじ巻き");
        player.Picture("medals");
        Exchanges(player, "オリベ", "astroMedals");
        player.SkipsStory();
        // Two ねじ巻き and オリベ have cost 420 of the 500 medals.
        player.Sees("mcPayItemStatus", "80");
        player.ScrollTo("琥珀の歯車×2");
        Exchanges(player, "琥珀の歯車×2", "astroMedals");
        player.Sees("虹のねじ巻き");
        Assert.False(Bars.Header.IsShown);
        player.Escape();
        player.Picture("after-the-story");

        player.Tap("アーカイブコインで交換");
        player.Sees("期限：----");
        player.Picture("coins");
        Exchanges(player, "夜の仮面舞踏会", "archiveCoins");
        player.Sees("mcPayItemStatus", "40");
        // This exchange must also make the client fetch the stamp sets anew, so the call is looked
        // for among the latest three only.
        Assert.Contains(player.Calls.TakeLast(3), call => call.EndsWith("getUnlockStampSetList"));
        player.Escape();
        player.Escape();

        Flies(player, "mcShopIconTop");
        player.Sees("フジノ");
        player.Picture("shop");
        player.Tap("アイテム購入");
        player.Picture("items");
        player.ScrollTo("ジェニー×200000");
        player.Tap("ジェニー×200000");
        player.CannotTap("購入");
        // Each button starts from the count the one before left, so the order matters. Minus at 0
        // stays at 0, and plus at the maximum of 3 stays at 3.
        foreach (
            var (button, count) in new[]
            {
                ("mc02Btn00_Minus", 0),
                ("mc02Btn00_Plus", 1),
                ("リセット", 0),
                ("MAX", 3),
                ("mc02Btn00_Plus", 3),
            }
        )
        {
            player.Tap(button);
            player.Sees("txtCounts00", $"{count}/3");
        }
        player.Sees("アップルジェムが足りません");
        player.CannotTap("購入");
        player.Picture("too-dear");
        player.Escape();
        player.ScrollTo("元気ソーダ");
        player.Tap("元気ソーダ");
        player.Tap("mc02Btn00_Plus");
        player.Tap("mc02Btn00_Plus");
        player.Tap("購入");
        // Going back from the question must keep the chosen number, so 2 is still set when he asks
        // again.
        player.Escape();
        player.Sees("txtCounts00", "2/10");
        player.Tap("購入");
        // Two sodas at 2 each: 1,000 less 4 is 996, shown before he agrees and in the header
        // afterwards.
        player.Sees("txtCounts01", "-4");
        player.Sees("txtCounts02", "996");
        player.Picture("purchase");
        player.Tap("購入");
        player.Sees("アイテムを購入しました");
        player.Escape();
        player.Sees("mcPayItemStatus", "996");
        Assert.Equal("5", Holds(player, "potionS"));
        player.ScrollTo("元気ソーダ");
        player.Tap("元気ソーダ");
        player.Tap("MAX");
        // The limit of 10 counts what was already bought, which leaves 8, and MAX goes right up to
        // it.
        player.Sees("txtCounts00", "8/8");
        player.Escape();
        player.Escape();
        player.Sees("フジノ");
        player.Escape();
        player.Sees("mcShopIconTop");
        player.Escape();
        player.Reaches("MenuMain");

        // From here on the values come from the saved account: the balance, the doll and, last,
        // the prize that is sold out.
        player.KillAndRestart();
        player.Sees("mcTxtApple", "996");
        Assert.Equal("1", Holds(player, "doll:1028"));
        player.ToTheMall(exchangeAstroPopup);
        player.CannotTap("虹のねじ巻き");
    }

    [Fact]
    public void MakingAndDressingUp()
    {
        using var player = Player.Start("ready");
        player.Server.With(account => account.Strong());
        player.ToTheMall(MenuMall_Top);
        player.Tap("mcSalonIconTop");
        player.ReadsTheGuide();
        WatchesTheFlight(player);
        player.Sees("着せ替え");
        player.Picture("salon");
        player.Tap("生産");
        player.Tap("ボトムス");
        player.Sees("ロングプリーツ");
        player.Tap("トップス");
        player.Picture("recipes");
        player.Tap("旅芸人のポンチョ");
        player.Sees("必要な素材");
        player.Picture("recipe");
        // Only the top changes to the recipe's piece, 30013; the other parts stay as he wears
        // them.
        Assert.Equal(new AvatarPartsInfo(10011, 20011, 30013, 40001, 0), Salon.Parts);
        // Taken before the drag, since the drag must turn the avatar away from it.
        var facing = Salon.GetSceneObject()!.Transform.LocalRotation;
        player.Drag(new Vector2(380, 300), new Vector2(260, 300));
        Assert.NotEqual(facing, Salon.GetSceneObject()!.Transform.LocalRotation);
        player.Tap("mcItemPosition0");
        player.Sees("毛織物");
        player.Picture("material");
        player.Escape();

        player.Tap("生産する");
        player.Tap("mcGreenBtn");
        // The show plays in a scene of its own, so the pictures wait until that is active. Three
        // steps of 0.95 seconds and at most 1.6 more must bring the result.
        player.WaitsUntil(() => App.Scenes.Find("Mall2")?.ActiveSelf == true);
        for (int i = 0; i < 3; i++)
        {
            player.Idles(0.95f);
            player.Picture("making", atOnce: true);
        }
        player.Sees("mcProductionResultWin", within: 1.6f);
        player.Idles(2);
        // The rank is not fixed by the test, so it is taken from the piece last in the wardrobe,
        // and the word on the screen is checked against it.
        var made = player.Server.With(account => account.Get<Wardrobe>().Clothes[^1]);
        player.Sees(EditConst.AVATAR_QUALITY[$"{made.Quality}"]);
        player.Sees("txtGoldMedalStatus", "18500");
        // Kept until the end, where the list of clothes must show the same attack for this piece
        // after a restart.
        string attack = player.Reads("mcSalonPnl00Position/txtAtk");
        player.Picture("rank");
        player.Escape();
        player.Sees("possessionTxtCounts00", "6");
        player.Escape();
        player.Sees("レシピ");
        Assert.Null(Salon.GetSceneObject());
        player.Escape();

        player.Tap("着せ替え");
        // The arrows appear only where there is a page to turn to: no left one on the first page,
        // no right one on the last.
        player.SeesNo("mcArrowL");
        player.Tap("mcPartsIcon06");
        // The piece just put on covers the bottom, so that slot must not react until another top
        // is chosen.
        player.CannotTap("mcDressUpIcons/mcDressUpIcons");
        player.Picture("robe");
        player.Tap("mcArrowR");
        player.SeesNo("mcArrowR");
        player.Tap("mcPartsIcon01");
        player.Tap("mcDressUpIcons/mcDressUpIcons");
        player.Tap("mcPartsIcon02");
        player.Tap("mcDressUpIcon03");
        player.Tap("mcPartsIcon02");
        player.Tap("mcDressUpIcon04");
        player.SeesNo("mcColorIcon03");
        player.Escape();
        player.Tap("mcPartsIcon01");
        player.Tap("mcDressUpIcon04");
        player.Picture("colours");
        player.Tap("mcColorIcon06");
        player.Tap("mcDressUpIcon05");
        player.Tap("mcPartsIcon01");
        player.Tap("mcDressUpIcon06");
        player.Tap("mcColorIcon02");
        player.Picture("faces");
        player.Tap("mcDressUpIcon02");
        player.Tap("はずむ声");
        player.Picture("voices");
        player.Tap("mcDecisionBtn2");
        player.Sees("着せ替え完了しました");
        player.Escape();
        // The look that results from all the taps above. It is checked first on the server, along
        // with the number of the piece made and the voice, and then in what the client takes for
        // the player.
        var look = new AvatarPartsInfo(10116, 20005, 30013, 40002, 0);
        var worn = player.Server.With(account => account.Get<Wardrobe>().Worn);
        Assert.Equal(
            (look, made.Number, 3002),
            (new(worn.Hair, worn.Face, worn.Top, worn.Bottom, 0), worn.TopNumber, worn.Voice)
        );
        Assert.Equal(look, AvatarPartsInfo.OfPlayer);
        player.Escape();

        player.Tap("生産");
        player.Tap("道化師のえり飾り");
        player.CannotTap("生産する");
        player.Picture("shortage");
        // Held on to, so that the battle can check what became of the avatar that was trying on a
        // piece he cannot make.
        var fitted = Salon.GetSceneObject()!;
        player.Tap("mcItemPosition0");
        player.Tap("きのこの通せんぼ");
        player.SetsOut();
        player.WinsTheBattle(() =>
        {
            // The fitted avatar must be gone or at least no longer hang from the camera, or it
            // would stand in the picture of the battle.
            Assert.False(fitted.Exists() && fitted.Transform.Parent == Camera.RequireMain().Transform);
            // The battle must use the saved look, not the piece that was only tried on.
            Assert.Equal(look, ServiceLocator.Require<GameObjectCacheService>().Avatar.PartsInfo);
            player.Idles(7);
            player.Picture("battle", atOnce: true);
        });
        player.LeavesTheResult("MenuMall");
        player.Sees("mcSalonIconTop");

        player.KillAndRestart();
        foreach (string name in (string[])["mcPartyBtn", "mcQuestNotesBtn", "mcBtnWhite01", "mcMainAvaterPnl"])
            player.Tap(name);
        var listed = player.Listed<Vantrel.Records.EditAvatarListData>().Single(piece => piece.UserAvatarId == made.Number);
        Assert.Equal(($"{made.Quality}", attack), (listed.Quality, $"{listed.Atk}"));
    }

    [Fact]
    public void Selling()
    {
        using var player = Player.Start("ready");
        player.ToTheMall(MenuMall_SalonTop);
        player.Tap("売却");
        player.CannotTap("mcSellBtn");
        // This piece is being worn. It can be put into the basket, but the sale must be refused.
        player.Tap(Cell(1));
        player.Tap("mcSellBtn");
        player.Sees("装備中アバターは売却できません");
        player.Escape();
        player.Tap("リセット");
        player.Sees("txtGoldMedalStatus", "0");

        // By age, and by id among those of the same age: the fourth is a blouse for 2,000 and the seventh a waistcoat for 200.
        player.Tap(Cell(3));
        player.Tap(Cell(6));
        // Changing the order moves the pieces about, but the basket must keep the two chosen:
        // 2,000 and 200 make 2,200.
        player.Tap("入手順");
        player.Sees("レアリティ");
        player.Sees("txtGoldMedalStatus", "2200");
        Assert.Equal(2, new Sight().Showing("mcCheck").Count());
        player.Picture("clothes");
        player.Tap("素材");
        player.Tap(new Vector2(135, 290));
        // The count goes up to three and back to two. At 20 each that adds 40 to the 2,200 for
        // clothes.
        foreach (string step in (string[])["btnMinus", "btnPlus", "btnPlus", "btnPlus", "btnMinus"])
            player.Tap(step);
        player.Sees("txtGoldMedalStatus", "2240");
        player.Picture("materials");
        player.Tap("mcSellBtn");
        // Leaving the question must not empty the basket: asked again, it still counts four, two
        // clothes and two materials.
        player.Escape();
        player.Tap("mcSellBtn");
        player.Sees("4個の選択したアイテムを");
        player.Sees("txtCounts0", "22240");
        player.Picture("question");
        player.Tap("mcSaleBtn");
        player.Sees("アイテムを売却しました。");
        player.Sees("txtCounts1", Holds(player, "money"));
        player.Picture("sold");
        // The 20,000 he had and the 2,240 from the sale make 22,240, and neither piece of clothing
        // is left.
        Assert.Equal(
            ["22240", "8", "0", "0"],
            ((string[])["money", "cotton", "clothes:30003", "clothes:30010"]).Select(item => Holds(player, item))
        );
        player.Escape();
        player.Sees("txtGoldMedalStatus", "0");
        player.Escape();
        player.Sees("着せ替え");
        player.Escape();
        player.Sees("mcSalonIconTop");

        // The middle of a cell in a grid four wide, counted from 0. Cell 6 is column 2 of row 1,
        // at (375, 423). The division drops the remainder before it is multiplied, which gives the
        // row.
        static Vector2 Cell(int index) => new(113 + index % 4 * 131, 293 + index / 4 * 130);
    }

    [Fact]
    public void EveryPieceCanBeWornAndSomeCoverOthers()
    {
        using var player = Player.Start("veteran");
        var clothes = player.Server.With(account => account.World.All<Vantrel.Server.Worlds.Clothes>());
        // Ids below 40,000 are taken as tops and the rest as bottoms, the way the two slots divide
        // them.
        var tops = clothes.Where(row => row.Id < 40_000).ToList();
        var bottoms = clothes.Where(row => row.Id >= 40_000).ToList();
        player.Server.With(account =>
        {
            var wardrobe = account.Get<Wardrobe>();
            // Put in front of what he already owns and in the order of the two lists, so that a
            // piece's index there also tells its page and icon below.
            wardrobe.Clothes.InsertRange(
                0,
                tops.Concat(bottoms).Select((row, index) => new OwnedClothes { Number = 900_000 + index, ClothesId = row.Id })
            );
        });
        player.ToTheMall(MenuMall_SalonTop);
        player.Tap("着せ替え");
        var covered = new List<string>();
        string[] slots =
        [
            "mcDressUpIcon00",
            "mcDressUpIcons",
            "mcDressUpIcon03",
            "mcDressUpIcon04",
            "mcDressUpIcon05",
            "mcDressUpIcon06",
        ];

        foreach (var (slot, pieces) in new[] { (slots[0], tops), (slots[1], bottoms) })
        {
            player.Tap($"mcDressUpIcons/{slot}");
            foreach (var (index, piece) in pieces.Index())
            {
                // Eight pieces fill a page. Index 8 therefore turns the page first and then taps
                // mcPartsIcon00.
                if (index > 0 && index % 8 == 0)
                    player.Tap("mcArrowR");
                player.Tap($"mcPartsIcon0{index % 8}");
                player.Picture($"{piece.Id}");
                // Notes the slots that cannot be touched while the piece is worn, by its id and
                // the last two letters of the slot's name: mcDressUpIcon03 becomes 03, and
                // mcDressUpIcons becomes ns.
                covered.AddRange(
                    slots
                        .Where(one => new Sight().ToTouch($"mcDressUpIcons/{one}") == null)
                        .Select(one => $"{piece.Id} {one[^2..]}")
                );
            }
        }

        // The whole list is compared in order, so a piece that covers a slot too many fails as
        // much as one too few. The first entry is a top that closes the slot for bottoms, the last
        // a bottom that closes the one for tops.
        Assert.Equal(["30009 ns", "30014 03", "30014 04", "30015 05", "30015 06", "40012 00"], covered);
    }
}
