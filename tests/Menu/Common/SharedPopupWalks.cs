/*
 * Walks the popups that several screens share: dolls, materials, AP, review, password, clubs. Each
 * test starts a Player, in the gallery's PopupsPage or in the normal game, opens popups by button
 * or by their static Show, and closes them by button or Escape. Two things are watched throughout:
 * that the back key gets its former meaning back, and that closing callbacks run once.
 */
using Menu;
using Vantrel.DevTools;
using Vantrel.Gui;
using Vantrel.Records;
using Vantrel.Server.Menu;

namespace Vantrel.Tests.Menu;

public class SharedPopupWalks
{
    /// <summary>
    /// The callback the back key has right now, read anew at every use. Tests keep an earlier value
    /// and compare it after closing.
    /// </summary>
    private static Action BackKey => ServiceLocator.Require<InputManager>()._SpecialKeyManager.BackKey.PressedCallback.Value;

    [Fact]
    public void EveryPopupGivesTheBackKeyBackHoweverItIsClosed()
    {
        using var player = Player.InGallery<PopupsPage>();
        var backKey = BackKey;
        // Each row names the button that opens, a text that proves the popup is there, and what
        // closes it. Every popup is opened twice, closed once by its own button and once by
        // Escape.
        foreach (
            var (button, shown, close) in new[]
            {
                ("mcDollBtn", "ピノ詳細", "mcSbtnRed"),
                ("mcHelperBtn", "ピノ詳細", "mcSbtnRed"),
                ("mcMaterialBtn", "入手可能な場所", "もどる"),
                ("mcApBtn", "必要AP：80", "mcBtnClose"),
                ("mcReviewBtn", "レビューにご協力ください", "いいえ"),
                ("mcPasswordBtn", "MIHON-2468", "mcBtnClose"),
                ("mcLinkageBtn", "連携が完了しました。", "mcBtnClose"),
            }
        )
        {
            player.Tap(button);
            player.Sees(shown);
            player.Picture(button);
            player.Tap(close);
            player.Tap(button);
            player.Sees(close);
            player.Escape();
            player.SeesNo(close);
            Assert.Equal(backKey, BackKey);
        }
        // The review popup was closed in both ways, and each must be reported. GetFileName keeps
        // the last part of the call's path.
        Assert.Equal(
            ["closeReviewPopup", "closeReviewPopup"],
            player.Calls.Where(call => call.Contains("Review")).Select(Path.GetFileName)
        );
        player.Tap("mcReviewBtn");
        player.Tap("はい");
        player.WaitsUntil(() => player.Calls[^1].EndsWith("writeReview"));
    }

    [Fact]
    public void WhatNoScreenOpensStandsReadyHere()
    {
        using var player = Player.InGallery<PopupsPage>("veteran");
        player.Tap("mcMemberBtn");
        player.Sees("アストロ戦績");
        player.Picture("club member");
        player.Escape();
        player.Tap("mcPhraseBtn");
        player.Sees("定型文設定");
        player.Escape();
        player.Tap("mcStampBtn");
        player.Sees("mcPageArea");
        player.Picture("stamps for a yell");
        player.Tap("mcPopupStamp/mcCloseBtn");
        player.SeesNo("mcPageArea");
    }

    [Fact]
    public void ADollIsSeenOnThreeTabsAndInFull()
    {
        using var player = Player.Start("veteran");
        int closings = 0;
        // Takes the doll of the highest level straight from the server's account, so the expected
        // level does not come from the screen.
        var doll = player.Server.With(account => account.Get<Vantrel.Server.Accounts.Dolls>().All.MaxBy(doll => doll.Level)!);
        DollDetailPopup.Show(doll.Number, () => closings++);
        player.Sees($"{doll.Level}/");
        player.Picture("status");
        player.Tap("スキル");
        player.SeesNo("限界突破");
        player.Picture("skills");
        player.Drag("mcTabBtn00", Way.Down, 200);
        Assert.Equal(2, player.Finds<FrameImage>("mcTabBtn00").CurrentFrame);
        player.Tap("mcTabBtn03");
        player.Picture("lanes");

        // Counted before the full view opens. The first Escape must close that view alone, giving
        // the same count and no closing callback; the second closes the detail popup.
        int popups = ServiceLocator.Require<GuiManager>().Root_Popup.GetChildCount();
        player.Tap("mc04parts01");
        player.Picture("full");
        player.Escape();
        player.SeesNo<DollDetailView>();
        Assert.Equal((popups, 0), (ServiceLocator.Require<GuiManager>().Root_Popup.GetChildCount(), closings));
        player.Escape();
        Assert.Equal(1, closings);

        player.Tap("mcQuestBtn");
        player.Reaches("MenuQuest");
        // The popup has to work again after a scene change, here without a callback.
        DollDetailPopup.Show(doll.Number);
        player.Sees("限界突破");
        player.Picture("next-scene");
    }

    [Fact]
    public void ADollNeverShowsTheValuesOfTheOneBefore()
    {
        using var player = Player.Start("veteran");
        var dolls = player.Server.With(account =>
            account.Get<Vantrel.Server.Accounts.Dolls>().All.OrderBy(doll => doll.Level).ToList()
        );
        var young = dolls[0];
        var grown = dolls[^1];
        DollDetailPopup.Show(grown.Number);
        player.Sees($"{grown.Level}/");
        player.Escape();

        // The popup has shown this doll before, but with the answer held back its old values must
        // stay hidden while it waits.
        player.DelayAnswer(2, "getPinoDetail");
        DollDetailPopup.Show(grown.Number);
        player.Idles(0.5f);
        Assert.False(ServiceLocator.Require<DollDetailPopup>().Bind<FrameImage>("mcNortsDetailWin/mcItemPosition").IsVisible);
        // Asks for another doll while the first answer is still on its way. Waiting 3 gives the
        // late answer time to arrive, and it must not replace the younger doll's level.
        DollDetailPopup.Show(young.Number);
        player.Idles(3);
        Assert.StartsWith($"{young.Level}/", player.Reads("txt00"));
    }

    [Fact]
    public void AMaterialOpensAfterARefusalAndBringsTheHeaderForItsTime()
    {
        using var player = Player.Start();
        // With the bars hidden, the header seen later can only have come with the popup.
        Bars.Hide();
        var backKey = BackKey;
        int closings = 0;
        // Material 999 is refused; closing the message must still run the callback, or the caller
        // would wait for ever.
        CommonMaterialDetailPopup.Show(999, () => closings++);
        player.Tap("閉じる");
        player.WaitsUntil(() => closings == 1);
        foreach (string nextScene in new[] { "MenuQuest", "MenuDoll" })
        {
            CommonMaterialDetailPopup.Show(1, () => closings++);
            // A second Show right after the first must not lead to a second closing: one for the
            // refusal and one per scene make 3.
            CommonMaterialDetailPopup.Show(1, () => closings++);
            player.Sees("木綿の畑の探索");
            player.Picture("material");
            player.Tap("mcAPPusBtn");
            player.Sees("AP回復");
            player.Escape();
            player.Tap("もどる");
            // The header leaves together with the popup that brought it.
            player.SeesNo("mcStatusBase");
            Assert.Equal(backKey, BackKey);
            CommonUtility.GoTo(nextScene);
            player.Reaches(nextScene);
            Bars.Hide();
            // A new scene may give the back key another meaning, so the value to compare with is
            // taken again.
            backKey = BackKey;
        }
        Assert.Equal(3, closings);
    }

    [Fact]
    public void ARecommendedClubAsksBeforeItIsJoined()
    {
        var club = ClubRecords.Info(null!, null);
        club.ClubName = "月夜座";
        club.ClubLeaderName = "ルナ";
        club.ClubEmblemId = 1;
        club.ClubRank = 6;
        club.ClubMemberCurrent = 3;
        club.ClubOrder = 12;
        // The list reads its data from a byte buffer, so the record is written out first and then
        // handed over from offset 0.
        var writer = new ByteBufferWriter();
        new RecommendClubViewInfoDataGenerator
        {
            ClubInfoList = [club],
            NaviMessage1 = "",
            NaviMessage2 = "",
        }.Generate(writer);
        using var player = Player.Start();
        var list = Widget.CreateWidget<HeaderClubPopupScroll>("base.swf:list");
        list.Position = new Vector2(60, 200);
        list.OnListChanged(new(writer.Buffer, 0));
        ServiceLocator.Require<GuiManager>().Root_Hud.AddChild(list);
        // Rank 6 is shown as the letter S.
        player.Sees("txtRank", "S");
        player.Sees("txtMember", "3/10");
        player.Sees("クラブを作成しましょう");
        player.Picture("clubs");
        player.Tap("加入");
        player.Sees("月夜座に加入します");
        player.Tap("いいえ");
        // Tapping 加入 only asks; after いいえ no request to join may have been sent.
        Assert.DoesNotContain("menuClub/joinClub", player.Calls);
    }
}
