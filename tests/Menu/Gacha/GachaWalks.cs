/*
 * Walks a player through the gacha against a test server and checks texts, pictures, stock and the
 * requests sent. Each test makes its own Player, mostly through InTheGacha, which prepares the
 * account before the scene opens. The moves come from GachaSteps; what was drawn is read from the
 * client's storage, and what the player really owns from the account on the server. Several tests
 * change the server's state or its clock in the middle of a walk, so the order of their steps
 * matters.
 */
using GameEngine.Resource;
using Menu;
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Menu;
using Vantrel.Server.Worlds;
using static Vantrel.Tests.Menu.GachaSteps;

namespace Vantrel.Tests.Menu;

/// <summary>The gacha's top, its popups and the ways to draw.</summary>
public class GachaWalks
{
    /// <summary>
    /// Set ids as PagesTo and the world's GachaSet table take them, not positions among the pages.
    /// </summary>
    private const int Steps = 6;
    private const int Standing = 1;
    private const int Cosmo = 3;

    /// <summary>
    /// setUp changes the account before the gacha opens, so the scene already loads with the stock
    /// it leaves.
    /// </summary>
    private static Player InTheGacha(string beginning = "veteran", Action<ServerAccount>? setUp = null)
    {
        var player = Player.Start(beginning);
        if (setUp != null)
            player.Server.With(setUp);
        player.EntersTheGacha();
        return player;
    }

    /// <summary>
    /// The back key at the end returns to the scene behind the page, so calls can follow one
    /// another without further steps.
    /// </summary>
    private static void ReadsPage(Player player, string button, string words, string picture)
    {
        player.Tap(button);
        player.Sees(words);
        player.Picture(picture);
        player.Escape();
    }

    [Fact]
    public void TheFeaturedTakeTurnsAndEverySetHasItsPage()
    {
        using var player = InTheGacha();
        player.Sees("txt_Status01", "ユカリ");
        player.Sees("txtAppleNum01", $"{player.Owns("gems")}");
        // The first page has nothing to its left; the last one, further down, must in the same way
        // lack the right arrow.
        player.SeesNo("mcArrowL");
        player.Picture("doll");
        ReadsPage(player, "mcDetailBtn", "最大Lv", "doll-detail");
        player.Sees("txt_Status01", "銀河劇場");
        // The turn has passed from a doll to a film, so the top doll's object must be gone and not
        // stand behind the film.
        Assert.Null(ServiceLocator.Require<GachaResourcesManager>().GachaTopDollObject);
        player.Picture("film");
        ReadsPage(player, "mcDetailBtn", "フィルム詳細", "film-detail");
        // The turn has come round to the first name again.
        player.Sees("txt_Status01", "ユカリ");
        ReadsPage(player, "mcLawBtn", "3.000%", "rates");
        ReadsPage(player, "mcBannerPosition", "10回ガチャでは", "help");

        player.Tap("mcArrowR");
        player.Sees("終了まであと 13日");
        player.Picture("steps");
        ReadsPage(player, "mcBannerPosition", "STEP1にもどります", "notice");
        // A flick to the left pages forward, as the right arrow does.
        player.Flick("mcPageArea", Way.Left);
        player.Sees("txt_Status01", "クレナ");
        player.Picture("standing");
        player.Tap("mcArrowR");
        player.SeesNo("mcArrowR");
        player.SeesNo("txt_Status01");
        player.Picture("cosmo");
        ReadsPage(player, "mcBannerPosition", "コスモポイントで引けるガチャ", "cosmo-help");
        player.Escape();
        player.Reaches("MenuMain");
        // Nothing that the gacha hung on the camera may stay there once the scene is left.
        Assert.Empty(Camera.Main!.Transform.Children);
    }

    [Fact]
    public void PointsTicketsAndGemsDrawAndTheHistoryListsItAll()
    {
        // The 200 points pay for exactly one draw: the first confirmation names 200, and the
        // second attempt is refused.
        using var player = InTheGacha("ready", account => account.Holds("cosmoPoints*200", "gems*260"));
        player.PagesTo(Cosmo);
        player.Tap("mc1GachaBtn");
        player.Sees("コスモポイントを200使用して");
        player.Picture("confirm");
        player.Tap(Ok);
        // Nothing is skipped here, so the results have to come up by themselves; the later draws
        // cover the skip button.
        player.Sees(Results);
        player.Picture("single");
        player.ClosesTheResults();
        player.Tap("mc1GachaBtn");
        player.Sees("コスモポイントが不足しています。");
        player.Sees("まわせないよー");
        // A refusal must offer no button to confirm with, or the draw could still be sent.
        player.SeesNo(Ok);
        player.Picture("sad");
        player.Escape();

        player.PagesTo(Standing);
        player.Tap("mcTicketBtn");
        player.Sees("★4確定チケット");
        player.Picture("tickets");
        player.Tap("mcLawBtn", beside: "★4確定チケット");
        player.Sees("100.000%");
        player.Escape();
        player.Tap("mcPnlDammy", beside: "★4確定チケット");
        player.Tap(Ok);
        player.SkipsTheShow();
        // ClosesTheResults branches on this same flag, so the assertion makes sure that the review
        // question really is part of this walk.
        Assert.Equal(1, Storage.GetResultData.IsShowReviewPopup);
        player.ClosesTheResults();

        player.Draws();
        player.SkipsTheShow();
        // Read before the results are closed, to be found again as the newest line of the history.
        string last = Storage.Results[^1].Doll!.Name;
        player.ClosesTheResults();
        // Drawing and closing the results must bring him back to the set he drew from, with the
        // gems on the screen matching those he owns.
        Assert.Equal(Standing, Storage.gachaSetId);
        player.Sees("txt_Status01", "クレナ");
        player.Sees("txtAppleNum01", $"{player.Owns("gems")}");
        player.Tap("mc1GachaBtn");
        player.Sees("[消費：25]\n[所持：");
        player.Escape();

        player.Tap("mcHistoryBtn");
        player.Sees("Txt_Pnl00", last);
        player.Picture("history");
        // Twelve entries are one draw for points, one for the ticket and ten for gems. The newest
        // comes first, so the last of the ten heads the list and the points draw ends it.
        Assert.Equal(
            (12, last, "コスモガチャ"),
            (Storage.History.Count(), Storage.History.First().Name, Storage.History.Last().GachaName)
        );
        player.Escape();
        player.WaitsUntil(() => player.Sent("done") == 4);
    }

    [Fact]
    public void ResultsShowModelsAndDetailsAndKeepAFilmsLock()
    {
        using var player = InTheGacha();
        player.Draws();
        player.SkipsTheShow();
        player.Picture("card");
        player.Tap("切替");
        player.Picture("model");
        player.Tap("mc04Status_Doll/mcDetailBtn");
        player.Sees("mcPinoDetail");
        player.Escape();

        // The icons are numbered by ResultIndex, so a film at index 3 is tapped as Icon_Doll03.
        var film = Storage.Results.First(prize => prize.Film != null);
        player.Tap($"Icon_Doll0{film.ResultIndex}");
        // While a film is chosen no doll's model may remain loaded; choosing a doll further down
        // must bring one back.
        Assert.Null(ServiceLocator.Require<GachaResourcesManager>().ResultDollObject);
        player.Picture("film");
        player.Tap("mc04Status_Film/mcDetailBtn");
        // The lock is set on the first visit only. The second visit opens and closes the details
        // once more, which must not undo it.
        player.Tap("mc01Btnlock");
        player.Escape();
        player.Tap("mc04Status_Film/mcDetailBtn");
        player.Tap("mc00Btn_Cancel00");
        player.Tap("Icon_Doll09");

        Assert.NotNull(ServiceLocator.Require<GachaResourcesManager>().ResultDollObject);
        // Asks the account and not the client's copy, so the lock must have reached the server.
        Assert.True(player.Server.With(account => account.Get<Films>()[film.Film!.UserFilmId].IsLocked));
    }

    [Fact]
    public void ANewDollJoinsTheTeamListHerCopyIsAStarAndMissionsCount()
    {
        // A doll the veteran does not own yet, so the first draw must call her new and the second
        // must not.
        const int Lacking = 1039;
        using var player = Player.Start("veteran");
        // Her stars start at 0, so the single star read at the very end can only come from the
        // second draw.
        player.Server.With(account => account.Holds($"star:{Lacking}*0"));
        foreach (bool isNew in (bool[])[true, false])
        {
            player.Server.With(account =>
            {
                // Moves the counter on the server until the last step is next, which spares the
                // draws before it. Each pass needs this, because drawing the last step starts the
                // set over. It has to happen before he enters, so that the scene loads with that
                // step.
                var draws = account.Get<Draws>();
                var set = account.World.Get<GachaSet>(Steps);
                while (draws.StepOf(set) < GachaRules.LastStep)
                    draws.TakeStep(set);
            });
            player.EntersTheGacha();
            player.PagesTo(Steps);
            player.Tap("mc10GachaBtn");
            // The pick comes between the draw button and the confirmation, so Draws cannot be used
            // here.
            player.Pick<GachaDollData>(doll => doll.DollId == Lacking);
            player.Tap("このピノにする");
            player.Tap(Ok);
            player.SkipsTheShow();
            Assert.Equal(isNew, Storage.Results[^1].IsNew);
            player.ClosesTheResults();
            player.Escape();
            player.Reaches("MenuMain");
        }

        player.Tap("ミッション");
        player.Tap("デイリー");
        player.ScrollTo("今日の運だめし");
        // The button beside this mission must offer the reward, which shows that the draws were
        // counted for it.
        player.Sees("mcReceiptBtn/txtBtn", "受取", beside: "今日の運だめし");
        player.Escape();
        player.ThroughThePartyMenu("mcQuestNotesBtn", "MenuEdit");
        player.Tap("mcPinoPanel03");
        // The list for the team must hold her without a restart of the client.
        Assert.Contains(player.Listed<EditDollListData>(), doll => doll.DollId == Lacking);
        player.Escape();
        player.ToDollGrowth();
        player.PicksDoll(doll => doll.DollId == Lacking);
        player.Tap("mcTab01");
        player.Sees("mc03Pnl00/Txt_Count00", "所持中：1");
    }

    [Fact]
    public void TheFifthStepBringsThePickedDoll()
    {
        using var player = InTheGacha();
        player.PagesTo(Steps);
        // Index counts from 0, so the last step stands at LastStep - 1. Its price is still read,
        // but the loop ends before drawing, because that step asks for a pick first.
        foreach (var (index, step) in player.Server.Realm.World.Get<GachaSet>(Steps).Draws.Index())
        {
            player.Sees($"ジェム{step.Cost.Count}個で10回");
            if (index == GachaRules.LastStep - 1)
                break;
            player.Draws();
            player.SkipsTheShow();
            player.ClosesTheResults();
        }
        player.Sees("★4ピノ確定");
        player.Picture("fifth");
        player.Tap("mc10GachaBtn");
        player.Sees("ピノを選ぶ");
        player.Picture("pick");
        player.Tap("PositionChrImg");
        player.Picture("picked");
        player.Tap("このピノにする");
        player.Tap(Ok);
        player.SkipsTheShow();
        // The picked doll is the last result, so only the last one is compared with the set's
        // picks.
        Assert.Contains(
            Storage.Results[^1].Doll!.DollId,
            player.Server.Realm.World.Get<GachaSet>(Steps).Picks.Select(doll => doll.Id)
        );
        player.ClosesTheResults();
        // After the last step the set begins again at the price of its first.
        player.Sees("ジェム50個で10回");

        // Fourteen days outlast the 13 that the step set still had, so the page on the screen is
        // out of date from here on.
        player.LetPass(TimeSpan.FromDays(14));
        player.Tap("mcHistoryBtn");
        player.Escape();
        player.Draws();
        player.Sees("更新があります。");
        player.Tap(HomeSteps.Enter);
        // One request came from entering the scene; accepting the message must load the top a
        // second time.
        player.WaitsUntil(() => player.Sent("getTop") == 2);
        player.Sees("txt_Status01", "マリン");
        player.Tap("mcTicketBtn");
        player.SeesNo("mcPnlDammy");
        // Four draws in the loop and the picked one make five; the draw from the outdated page
        // must not add another.
        Assert.Equal(5, player.Sent("getStepResult"));
    }

    [Fact]
    public void ALostAnswerCostsOnceAndAKilledShowIsFoundInTheHistory()
    {
        using var player = InTheGacha();
        // The stock before the draw, so that the price can be shown to be taken once although the
        // draw is asked for twice.
        int gems = player.Owns("gems");
        player.LoseAnswer("getResult");
        player.Draws();
        player.Tap("リトライ");
        player.Sees("mcSkipBtn");
        // ToList fixes the names now. Left as a lazy query it would run only at the comparison,
        // after the restart, and so prove nothing.
        var drawn = Storage.History.Select(entry => entry.Name).ToList();

        // The show is cut off before its results, so the history is where he learns what he drew.
        player.KillAndRestart();
        player.Tap("履歴を見る");
        player.Sees("ガチャ履歴");

        Assert.Equal(gems - 250, player.Owns("gems"));
        Assert.Equal(drawn, Storage.History.Select(entry => entry.Name));
        player.Escape();
        // Waited for rather than asserted at once, since the server may learn of the confirmation
        // only after the popup has closed.
        player.WaitsUntil(() => !player.Server.With(account => account.Get<Tidings>().HasUnconfirmedDraw));
    }

    [Fact]
    public void ADrawOnItsWayCanNeitherBeRepeatedNorTakenBack()
    {
        using var player = InTheGacha();
        // The late answer keeps the draw pending while the lines below try to repeat it and to
        // close its popup.
        player.DelayAnswer(3, "getResult");
        player.Draws("mc1GachaBtn");
        var popup = ServiceLocator.Require<GachaResourcesManager>().GachaConfirmPopup;
        var ok = popup.Bind<Vantrel.Gui.ButtonWidget>(Ok);

        // Calls the callback itself instead of tapping, so the popup's own guard is tested and not
        // whatever holds back taps while it waits.
        ok.OnButtonClickedCallback!(ok);
        popup.ClosePopup();

        // ClosePopup must do nothing while the answer is outstanding.
        Assert.True(popup.IsOpen);
        player.SkipsTheShow();
        // Counted after the show, when a second request would have been sent too.
        Assert.Equal(1, player.Sent("getResult"));
    }

    // They have no placeholders, and would simply be missing in some later week.
    [Fact]
    public void EverySetHasItsPicturesAndEveryGreatDollHerLine()
    {
        using var player = InTheGacha();
        var world = player.Server.Realm.World;
        var featured = world.All<GachaSet>().SelectMany(set => set.Featured);
        string[] paths =
        [
            .. world.All<GachaSet>().Select(set => $"Gacha/Gacha_Title_{set.Id}"),
            .. featured.Select(item => $"Gacha/{(item.Kind == GenericItemType.Cha_Icon_c ? 'p' : 'f')}_pickup_{item.Id}"),
            .. world
                .All<Doll>()
                .Where(doll => doll.Grade == GachaRules.TopGrade)
                .Select(doll => $"Introduction/Introduction_{doll.Id}"),
        ];
        Assert.All(paths, path => Assert.NotNull(ResourceManager.Instance.LoadSimpleObject<Sprite>(path)));
    }

    [Fact]
    public void RefusalsLeaveTheGachaWorking()
    {
        using var player = InTheGacha();
        // First refusal: no gems at all. He accepts the message and then gives up the popup.
        player.Server.With(account => account.Holds("gems*0"));
        player.Draws("mc1GachaBtn");
        player.Sees("ジェムが不足しています。");
        player.Tap(HomeSteps.Enter);
        player.Tap("やめる");

        // Second refusal: the gems suffice, but a week has passed since the page was loaded, and
        // accepting the message must show the new featured doll.
        player.Server.With(account => account.Holds("gems*500"));
        player.LetPass(TimeSpan.FromDays(7));
        player.Draws();
        player.Tap(HomeSteps.Enter);
        player.Sees("txt_Status01", "スオウ");

        player.Server.With(account =>
        {
            // Films are filled to their limit, so drawn ones must go to the present box. The box
            // is filled until MostResults + 1 entries no longer fit, which leaves room for one
            // full draw and no more. The draw of ten therefore still goes through, and the one
            // after it is refused.
            account.Grant(Item.Film(1, account.Room(Item.Film(1))));
            while (account.Get<Presents>().HasRoom(GachaRules.MostResults + 1))
                account.Get<Presents>().Add(Item.Money(1), "");
        });
        player.Draws();
        // SkipsTheShow would wait for the results, but the message about the present box comes
        // first.
        player.Tap("mcSkipBtn");
        player.Sees("プレゼントボックスに送られました");
        player.Picture("film-limit");
        player.Tap("mcPopupEtcWin/mcRedBtn");
        player.ClosesTheResults();
        player.Tap("mc1GachaBtn");
        player.Sees("十分な空きがありません");
        player.SeesNo(Ok);
    }

    [Fact]
    public void TheNewPlayerOwnsOnlyTheDrawThatHeConfirms()
    {
        using var player = Player.AtTheTitle();
        // Puts the account back to the free draw and counts what it owns by then, so that the
        // ranges at the end cut out just what was added.
        var (dolls, films) = player.Server.With(account =>
        {
            account.Player.Progress = 1070;
            account.Get<Vantrel.Server.Menu.TutorialDraw>().WasGranted = false;
            return (account.Get<Dolls>().All.Count, account.Get<Films>().All.Count);
        });
        // The client has to start again to read the changed progress.
        player.KillAndRestart();
        player.Sees("無料で10回ガチャ");
        player.Picture("guide");
        player.Tap("無料で10回ガチャ");
        player.SkipsTheShow();
        // These results are not his yet, and the button to a doll's details must be missing.
        player.SeesNo("mc04Status_Doll/mcDetailBtn");
        player.Tap("次へ");
        player.Picture("first-question");
        player.Tap("引き直す");
        player.SkipsTheShow();
        player.Tap("次へ");
        // The second click must not run through to the final confirmation; he can still draw again
        // from the second question.
        player.DoubleClick("確定");
        player.Sees("以降引き直しはできません");
        player.Picture("second-question");
        player.Tap("引き直す");
        player.SkipsTheShow();
        // This is the third draw and the one he keeps. The two before it must leave no doll or
        // film in the account.
        var kept = Storage.Results;
        player.Tap("次へ");
        player.Tap("確定");
        player.Tap("本当に確定");
        player.SkipsStory();
        player.Reaches("MenuMain");

        player.Server.With(account =>
        {
            // Only new dolls are expected as added entries, so copies are filtered out. The
            // sequences are compared in order, not just by content.
            Assert.Equal(
                kept.Where(prize => prize.IsNew).Select(prize => prize.Doll?.DollId).OfType<int>(),
                account.Get<Dolls>().All[dolls..].Select(doll => doll.DollId)
            );
            // Films have no such filter: each drawn film is an entry of its own. OfType drops the
            // nulls that the dolls among the results give.
            Assert.Equal(
                kept.Select(prize => prize.Film?.FilmId).OfType<int>(),
                account.Get<Films>().All[films..].Select(film => film.FilmId)
            );
            Assert.Equal((1090, false), (account.Player.Progress, account.Get<Tidings>().HasUnconfirmedDraw));
        });
    }
}
