/*
 * Walks a simulated player into the mall and disturbs him there: refusals, late or lost answers,
 * double taps, a kill, random tapping. Each test but the one on ranks starts an account by name
 * with Player.Start and mostly enters through ToTheMall, which waits until the mall scene is
 * reached. A disturbance is armed just before the tap that sends the call, because arming it
 * earlier could hit another call. What the screen shows is then held against the server's account,
 * the staged avatar or the camera's pose. Changes made within a test stay on its account, so later
 * steps build on earlier ones.
 */
using Menu;
using Vantrel.Assets;
using Vantrel.Common;
using Vantrel.Cutscene;
using Vantrel.Gui;
using Vantrel.Records;
using Vantrel.Server.Accounts;
using static Vantrel.Records.DestinationType;

namespace Vantrel.Tests.Menu;

/// <summary>The ways into the mall, and what must hold there when the server, the line or the player misbehaves.</summary>
public class MallMishapWalks
{
    /// <summary>
    /// The salon's signboard stands for the whole town view: seeing it means he is in the town, and
    /// tapping it flies to the salon.
    /// </summary>
    private const string Town = "mcSalonIconTop";
    private const string Exchange = "ワカバ";
    private const string Shop = "フジノ";
    private const string Salon = "ヒマリとヨモギ";

    /// <summary>
    /// Looked up anew at each use, so that a check made after a change of scene reads the camera
    /// that is main by then.
    /// </summary>
    private static Transform Eye => Camera.RequireMain().Transform;

    /// <summary>
    /// Compares orientations and not angles, as 0 and 360 degrees are the same pose. A quaternion
    /// and its negative also mean the same rotation, hence the absolute value of the dot product,
    /// which is 1 for equal rotations. The lower bound of 0.999999 allows about 0.16 degrees, and
    /// the upper one leaves room for rounding.
    /// </summary>
    private static void AssertCameraAt(CameraPose pose)
    {
        Assert.InRange(Vector3.Distance(pose.Position, Eye.Position), 0, 0.001f);
        Assert.InRange(Math.Abs(Quaternion.Dot(Rotations.Euler(pose.Rotation), Eye.Rotation)), 0.999999f, 1.001f);
    }

    [Fact]
    public void EveryDestinationOpensItsScreenAndEscapeLeadsBackStepByStep()
    {
        using var player = Player.Start("veteran");
        (DestinationType, MallType, string[])[] cases =
        [
            (MenuMall_ExchangeTop, MallType.exchange, [Exchange, Town]),
            (exchangeAstroPopup, MallType.exchange, ["オリベ", Exchange, Town]),
            (MenuMall_ExchangeArchivePopup, MallType.exchange, ["けもみみ一座", Exchange, Town]),
            (MenuMall_ShopTop, MallType.shop, [Shop, Town]),
            (MenuMall_ShopPurchasePopup, MallType.shop, [Shop, Town]),
            (MenuMall_ShopItemPopup, MallType.shop, [Shop, Town]),
            (MenuMall_SalonTop, MallType.salon, [Salon, Town]),
            (MenuMall_SalonTopsProductionPopup, MallType.salon, ["しましまセーター", Salon, Town]),
            (MenuMall_SalonBottomsProductionPopup, MallType.salon, ["ロングプリーツ", Salon, Town]),
            (MenuMall_Top, MallType.top, [Town]),
        ];
        // The screens of a case are listed from the innermost outwards, one Escape apart. For
        // exchangeAstroPopup that is オリベ, then ワカバ, then the town, so three escapes end in
        // MenuMain, where the next case sets out.
        foreach (var (destination, area, screens) in cases)
        {
            player.ToTheMall(destination);
            // The town itself is left out of the pose check; the areas must have the camera on
            // their pose at once, without a flight having been watched.
            if (area != MallType.top)
                AssertCameraAt(MallCutSceneManager.PoseOf(area));
            // A destination must not linger in the scene data: even after entering by way of the
            // shop, a newly made service has to answer top.
            Assert.Equal(MallType.top, new MallSceneDataService().sceneData.mallType);
            foreach (var (index, screen) in screens.Index())
            {
                player.Sees(screen);
                // Screens further out must still be hidden, otherwise an Escape that closes two at
                // once, or none, could go unnoticed.
                foreach (string later in screens.Skip(index + 1))
                    player.SeesNo(later);
                player.Escape();
            }
            player.Reaches("MenuMain");
        }
    }

    [Fact]
    public void AFlightPassesThroughNothingAndEndsOnItsPoseEvenIfItCannotStart()
    {
        using var player = Player.Start("veteran");
        player.ToTheMall(MenuMall_Top);
        // The town's pose is measured here, before the first flight, and is what the way back is
        // compared with.
        var town = new CameraPose(Eye.Position, Eye.LocalEulerAngles);
        // Gathered once into a list, since the check below goes through these corners in each
        // frame of each flight.
        var corners = App
            .Scenes.Find("Field")!
            .GetAllInChildren<MeshRenderer>()
            .SelectMany(renderer => renderer.Mesh!.Positions)
            .ToList();

        // The second round locks the cutscenes. Screen and pose at the end must be the same as
        // after a flight that ran.
        foreach (bool isLocked in (bool[])[false, true])
        {
            Manager.Instance.LockCutScene(isLocked);
            foreach (
                var (signboard, area, owner) in new[]
                {
                    ("mcExchangeIconTop", MallType.exchange, Exchange),
                    ("mcShopIconTop", MallType.shop, Shop),
                    (Town, MallType.salon, Salon),
                }
            )
            {
                player.Tap(signboard);
                // Pressed without waiting, so that it falls into the flight, and he must still end
                // up in the area he chose. The locked round leaves it out, because an Escape on an
                // area's open screen leads back to the town, as the next step shows.
                if (!isLocked)
                    player.Press(Key.Escape, atOnce: true);
                Arrives(owner, MallCutSceneManager.PoseOf(area));
                player.Escape();
                Arrives(Town, town);
            }
        }

        // Steps through whatever is running and then checks the end. If nothing runs, as may be
        // the case under the lock, the loop is skipped and only screen and pose are checked.
        void Arrives(string screen, CameraPose pose)
        {
            for (int frame = 0; Manager.Instance.Processes.Any(); frame++)
            {
                // Keeps a flight that never ends from hanging the test: 50 frames of 1/30 s are
                // about 1.7 seconds.
                Assert.True(frame < 50, "The flight takes too long.");
                var eye = Eye.Position;
                // Checked at the camera's place in each frame, as a look at both ends would miss a
                // path that cuts through a house.
                Assert.DoesNotContain(corners, corner => Vector3.Distance(corner, eye) < 1.5f);
                player.Idles(1 / 30f, isNoted: false);
            }
            player.Sees(screen);
            AssertCameraAt(pose);
        }
    }

    [Fact]
    public void AfterARefusalHeIsBackWhereHeAskedAndMayAskAgain()
    {
        using var player = Player.Start("veteran");
        player.Server.With(account => account.Holds("astroMedals*500"));
        (DestinationType Place, string[] Before, string[] Taps, ApiCall Call, string Success)[] cases =
        [
            (MenuMall_ExchangeTop, [], ["アストロメダルで交換"], Calls.GetExchangeItemInfo, "オリベ"),
            (exchangeAstroPopup, [], ["虹の歯車", "交換"], Calls.Exchange, "交換しました"),
            (MenuMall_ShopTop, [], ["アイテム購入"], Calls.GetShopItemList, "元気ソーダ"),
            (MenuMall_ShopTop, ["アイテム購入"], ["元気ソーダ", "MAX", "購入", "購入"], Calls.Buy, "購入しました"),
            (MenuMall_SalonTop, [], ["生産"], Calls.GetSalonRecipeList, "レシピ"),
            (MenuMall_SalonTopsProductionPopup, [], ["しましまセーター"], Calls.GetSalonRecipeDetails, "必要な素材"),
            (
                MenuMall_SalonTopsProductionPopup,
                ["しましまセーター"],
                ["生産する", "mcGreenBtn"],
                Calls.MakeAvatar,
                "mcProductionResultWin"
            ),
            (MenuMall_SalonTop, [], ["着せ替え"], Calls.GetDressUpItemData, "ヘアカラー"),
            (MenuMall_SalonTop, ["着せ替え"], ["mcDecisionBtn2"], Calls.DressUp, "着せ替え完了しました"),
            (MenuMall_SalonTop, [], ["売却"], Calls.GetSellItems, "入手順"),
            (
                MenuMall_SalonTop,
                ["売却", "素材"],
                ["mcIconItem", "btnPlus", "mcSellBtn", "mcSaleBtn"],
                Calls.Sell,
                "売却しました"
            ),
        ];
        foreach (var (place, before, taps, call, success) in cases)
        {
            player.ToTheMall(place);
            foreach (string name in before)
                player.Tap(name);
            // Armed after the steps in Before, so that those go through, and for one call only, so
            // that the second try succeeds.
            player.IsRefusedOnce(call);
            foreach (string name in taps)
                player.Tap(name);
            player.WaitsUntil(() => ErrorPopup.IsAnyOpen);
            // Looked at the moment the popup opens: the page behind it must already have been
            // drawn, not still be due.
            Assert.True(App.Screen.FramesToPage <= 0, "The window still shows the screen before.");
            player.ReadsTheRefusal(Player.Refusal);
            // Repeating the whole list proves where the refusal left him. For the purchase he must
            // be back at the item list, since 元気ソーダ is the first tap again, and not in the
            // question he had confirmed.
            foreach (string name in taps)
                player.Tap(name);
            player.Sees(success);
        }
    }

    [Fact]
    public void HeIsChargedOnceUnderADoubleTapABrokenLineAndAKill()
    {
        using var player = Player.Start("ready");
        player.ToTheMall(MenuMall_ShopTop);
        player.Tap("アイテム購入");
        // A second purchase shows that the retry of the first left nothing behind that blocks or
        // repeats the next one.
        for (int purchase = 1; purchase <= 2; purchase++)
        {
            foreach (string name in (string[])["元気ソーダ", "mc02Btn00_Plus"])
                player.Tap(name);
            player.DoubleClick("購入");
            player.Sees("よろしいですか");
            // The server handles the purchase but its answer is lost, so the retry below sends him
            // there again for something already paid.
            player.LoseAnswer("buy");
            player.ClicksTwiceInAFrame("mcPopupSmall03/mcGreenBtn");
            player.Tap("リトライ");
            player.Sees("アイテムを購入しました");
            player.Escape();
            // One soda costs 2, so 998 must be left after the first purchase and 996 after the
            // second. A charge for the second click or for the retry would show here as a lower
            // number.
            player.Sees("mcPayItemStatus", $"{1000 - 2 * purchase}");
        }
        player.Escape();
        player.Sees(Shop);

        player.ToTheMall(MenuMall_SalonTopsProductionPopup);
        foreach (string name in (string[])["しましまセーター", "生産する", "mcGreenBtn"])
            player.Tap(name);
        // The kill has to fall into the show after the order, so it waits until something is
        // running.
        player.WaitsUntil(() => Manager.Instance.Processes.Any());
        player.KillAndRestart();
        // After the restart the piece is there once and paid once: 20,000 less 500 leaves 19,500.
        Assert.Equal((1, 19_500, 7), (player.Has("clothes:30011"), player.Has("money"), player.Has("wool")));
    }

    [Fact]
    public void TheDressUpWaitsForItsDataAndDropsWhatWasNotFinished()
    {
        using var player = Player.Start("ready");
        player.ToTheMall(MenuMall_SalonTop);
        var salon = ServiceLocator.Require<SalonManager>();
        player.DelayAnswer(3, "getDressUpItemData");
        player.Tap("着せ替え");
        // Called directly while the answer is still three seconds away, to finish a dress-up that
        // has no data yet.
        ServiceLocator.Require<SalonProductionManeger>().dressUpAvatarPopup.FinishedDressUp();
        player.Press(Key.Escape, atOnce: true);
        // Longer than the delay, so the late answer has arrived by now and must not have put an
        // avatar into the salon he has left.
        player.Idles(4);
        Assert.Null(salon.GetSceneObject());

        player.Tap("着せ替え");
        player.Tap("mcPartsIcon03");
        // Makes sure that something was really tried on; without it the return to 30001 below
        // would prove nothing.
        Assert.NotEqual(30001, salon.Parts.TopsId);
        player.Escape();
        player.Tap("着せ替え");
        player.Sees("ヘアカラー");
        Assert.Equal(30001, salon.Parts.TopsId);
        // Leaving by Escape must not save. The call that loads the data, getDressUpItemData, does
        // not end in dressUp and so is not counted.
        Assert.DoesNotContain(player.Calls, call => call.EndsWith("dressUp"));
    }

    [Fact]
    public void WhatIsTriedOnWhileTheAnswerIsOnItsWayIsNotWornElsewhere()
    {
        using var player = Player.Start("ready");
        player.ToTheMall(MenuMall_SalonTop);
        player.Tap("着せ替え");
        player.Tap("mcPartsIcon02");
        // Fetched before the decision is sent, so that it can be used at once while the answer is
        // under way.
        var other = player.Finds<ButtonWidget>("mcPartsIcon03");
        player.DelayAnswer(1, "dressUp");
        player.Tap("mcDecisionBtn2");
        // The callback is invoked directly, so the second choice comes in for certain before the
        // delayed answer, whatever a tap would do at that time.
        other.OnButtonClickedCallback!(other);
        player.Sees("着せ替え完了しました");
        player.Escape();
        // What the client takes for worn must be the piece the server saved, 02, and not 03, which
        // was chosen after sending.
        Assert.Equal(player.Server.With(account => account.Get<Wardrobe>().Worn.Top), AvatarPartsInfo.OfPlayer.TopsId);
    }

    [Fact]
    public void AnUnknownPlaceShowsWhatIsWornAndSurplusColoursAreLeftOut()
    {
        using var player = Player.Start("ready");
        player.ToTheMall(MenuMall_SalonTop);
        var salon = ServiceLocator.Require<SalonProductionManeger>();
        var wardrobe = player.Server.With(account => new Vantrel.Server.Menu.WardrobeRecords(account).Everything());

        var eight = wardrobe
            .ToView<DressUpItemData>()
            .DressedAvatarItem.DressedHairPartsAvatarItem.CommonViewHairPartsAvatarItem.CommonViewAvatarColorListList;
        CommonViewAvatarColor? chosen = null;
        // The popup for eyes is handed the list of hair colours, with the last one as the current
        // choice. It must open all the same, and the icon numbered 03 must still give the colour
        // at index 3. Had the callback not run, chosen would be null and the comparison would
        // fail.
        AvatarColorPopup.ForEyes(salon).OpenPopup(eight, eight[^1], color => chosen = color);
        player.Tap("mcColorIcon03");
        Assert.Equal(eight[3].ColorId, chosen?.ColorId);

        // 30013 is a top in the recipe that MallWalks opens, where it is put on the avatar. Only
        // the place is different here, so the check at the end shows that the place, and not the
        // id, decides whether a piece is worn.
        var hat = new CommonViewAvatarItemGenerator
        {
            AvatarId = 30013,
            AvatarName = "帽子",
            EquipablePlace = 3,
            AvatarHideFlagData = new(),
        };
        salon.popupSalonProductionAdvanceWidget.SetInitView(
            new SalonProductionRecipeDetailsGenerator
            {
                SalonProductionRecipeData = new() { CommonViewAvatarItem = hat, AvatarSkillDescription = "" },
                MaterialCostList = [],
                CommonViewDressedAvatarItem = wardrobe.CommonViewDressedAvatarItem,
            }.ToView<SalonProductionRecipeDetails>()
        );
        player.Sees("帽子");
        Assert.Equal(AvatarPartsInfo.OfPlayer, ServiceLocator.Require<SalonManager>().Parts);
    }

    [Fact]
    public void AHundredChangesLeaveOneAvatarAndTheTexturesOfOne()
    {
        using var player = Player.Start("ready");
        player.ToTheMall(MenuMall_SalonTop);
        var salon = ServiceLocator.Require<SalonManager>();
        var world = player.Server.With(account => account.World);
        var hair = world.All<Vantrel.Server.Worlds.Hair>();
        var faces = world.All<Vantrel.Server.Worlds.Face>();
        // Weak references, as a list of the textures themselves would keep them alive and spoil
        // the count.
        var textures = new List<WeakReference>();
        void Change(int i)
        {
            // The remainders keep the indices in range and make the parts change out of step: tops
            // run through 30010 to 30018 and bottoms through 40009 to 40018, so a pair returns
            // only after 90 changes. The first face is skipped.
            salon.SetAvatar(hair[i % hair.Count].Id, faces[1 + i % (faces.Count - 1)].Id, 30010 + i % 9, 40009 + i % 10);
            var materials = salon.GetSceneObject()!.GetInChildren<SkinnedMeshRenderer>()!.SharedMaterials;
            textures.AddRange(materials.Select(material => new WeakReference(material!.MainTexture)));
            player.Idles(0.1f, isNoted: false);
        }
        int Alive()
        {
            // Without a forced collection, textures already given up would still be counted.
            // Distinct is needed because the same texture can be noted many times.
            GC.Collect();
            return textures.Select(texture => texture.Target).OfType<Texture>().Distinct().Count();
        }

        Change(0);
        // The measure is the number after one change; the number after a hundred more must come
        // down to it.
        int first = Alive();
        for (int i = 1; i <= 100; i++)
            Change(i);

        player.Picture("last");
        // The last one may still be on its way to the device.
        player.WaitsUntil(() => Alive() == first);
        Assert.Same(salon.GetSceneObject(), Assert.Single(GrowthSteps.Staged()));
    }

    [Fact]
    public void AnAvatarThatIsReadyOnlyAfterTheVisitIsDropped()
    {
        using var player = Player.Start("ready");
        player.ToTheMall(MenuMall_SalonTop);
        // Not awaited: the salon is unregistered while the avatar is still being made, and two
        // seconds later none may be on the stage.
        ServiceLocator.Require<SalonManager>().SetAvatarAsync(10011, 20011, 30010, 40009);
        ServiceLocator.UnregisterService<SalonManager>();
        player.Idles(2);
        Assert.Empty(GrowthSteps.Staged());
    }

    [Fact]
    public void AFullWardrobeCanBeSoldAHundredAtATimeButTakesNoMore()
    {
        using var player = Player.Start("ready");
        player.Server.With(account => account.FillWardrobe());
        player.ToTheMall(MenuMall_SalonTopsProductionPopup);
        player.Tap("しましまセーター");
        player.Tap("生産する");
        // With the wardrobe at its limit, the tap that would otherwise lead to the question shows
        // the limit instead.
        player.Sees("所持上限:300");
        player.Escape();
        player.Escape();
        player.Sees("レシピ");
        player.Escape();
        player.Tap("売却");

        var basket = player.Finds<PopupSellWidget>().Basket;
        // One piece more than a sale may hold. The toggle of the 101st must leave the basket at
        // 100, and the filled wardrobe makes sure there are that many.
        foreach (var piece in basket.Stock.AvatarListList.TakeLast(101))
            basket.Toggle(piece);
        Assert.Equal(100, basket.ItemCount);
    }

    [Fact]
    public void EveryRankHasItsShowAndAnUnknownOneNone()
    {
        using var player = Player.Before(() => new QualityAnimPanel(), "MallPopup");
        var panel = player.Finds<QualityAnimPanel>();
        foreach (var (quality, word) in EditConst.AVATAR_QUALITY)
        {
            panel.SetInformation(quality);
            // The picture is taken in the middle of the show and the text is read a second later,
            // when the word must be the only one on the screen.
            player.Idles(1.3f);
            player.Picture(quality, atOnce: true);
            player.Idles(1);
            Assert.Equal([word], new Sight().Texts.Select(text => text.Text));
        }
        // A rank missing from the table must also clear the word that the last known rank left
        // behind.
        panel.SetInformation("z");
        player.Idles(2);
        Assert.Empty(new Sight().Texts);
    }

    [Theory]
    [InlineData(exchangeAstroPopup)]
    [InlineData(MenuMall_ShopTop)]
    [InlineData(MenuMall_SalonTop)]
    public void WhateverIsTappedEscapeLeadsHomeInTheEnd(DestinationType place)
    {
        string[] waysOn = ["リトライ", "スキップする", "スキップ"];
        using var player = Player.Start("veteran");
        // The seed comes from the place, so a failing run can be repeated with the same one while
        // the three places differ.
        var tapper = new Tapper(player, seed: (int)place);
        for (int round = 1; round <= 6; round++)
        {
            player.GoIn(); // a lost answer may have sent him to the title
            player.ToTheMall(place);
            Bars.Lock();
            tapper.Play(round * 25);
            // The limit of 40 keeps a dead end from looping forever; the wait after the loop then
            // fails the test if he is still in the mall.
            for (int escapes = 0; escapes < 40 && Sight.Scene == "MenuMall"; escapes++)
            {
                // A broken line and a doll's story are what Escape alone does not get past.
                if (waysOn.Select(way => new Sight().ToTouch(way)).OfType<Target>().ToList() is [var wayOn, ..])
                    player.Tap(wayOn);
                else
                    player.Escape();
                player.Idles(2);
            }
            player.WaitsUntil(() => Sight.Scene != "MenuMall", within: 1);
        }
    }
}
