/*
 * Changes a player's profile through its popups and checks the result on screen, on the server and
 * through the eyes of a second player on the same server. Most steps go through the menu; the club
 * mate's profile and the first choice of battle times are opened directly on the popups of the
 * global menu, because their callbacks are under test. The portrait is compared by texture and
 * area, which tells a reused picture from a new one. Changes are checked after a popup has closed
 * or been opened again, so the order of opening and closing matters.
 */
using GameEngine.SharedData;
using Menu;
using Vantrel.Gui;
using Vantrel.Server.Accounts;
using Vantrel.Server.Social;
using Vantrel.Social;
using Vantrel.Tests.Menu;

namespace Vantrel.Tests.Social;

public class ProfileWalks
{
    /// <summary>
    /// Braces, a bar, a placeholder, markup and an emoji, which must come out just as they were
    /// typed.
    /// </summary>
    private const string Words = "{名前|なまえ}と{0}と<b>[x]</b>と😀";

    /// <summary>
    /// Looked up at each use, so no popup is carried over from one test's game to the next.
    /// </summary>
    private static CommonProfilePopup Profiles => Bars.Footer.globalMenu.commonProfilePopup;

    [Fact]
    public void WhatAPlayerMakesOfHisProfileAnotherSees()
    {
        using var player = Player.Start();
        player.OpensFromMenu("プロフィール");
        player.Sees("txtFriend", "8／30");
        player.Picture("own");
        player.Tap("コピー");
        // The copied code is what the second player searches for at the end.
        string code = App.Clipboard.Text;
        player.Sees("txtUserCode", code);

        player.Tap("名前変更");
        // The field starts empty, and an empty name is turned down with the popup still open.
        player.Tap("決定");
        player.Sees("名前は1～8文字で入力してください。");
        player.Tap("閉じる");
        // Cut to eight characters first and trimmed afterwards: the space, ステラ, {0} and で make
        // eight, and without the space seven remain. Trimming first would have kept す as well.
        player.Fills("mcInputArea", " ステラ{0}ですよね");
        player.Picture("rename");
        player.Tap("決定");
        player.Sees("txtUserName", "ステラ{0}で");
        player.SeesNo("名前変更");
        // The new name must also reach the runtime data, from which other screens can read it.
        Assert.Equal("ステラ{0}で", ServiceLocator.Require<SharedDataManager>().RuntimeData.Get(SharedDataKey.UserName, ""));

        player.Tap("自己紹介");
        player.Fills("mcInputArea", Words);
        // Length counts UTF-16 units, so the emoji takes two of the 26.
        player.Sees("txtIntroductionLength", $"{Words.Length}/100");
        player.Picture("introduction");
        player.Tap("決定");
        player.Sees("txtMess", Words);

        player.ScrollTo("mcBtnTime");
        player.Sees("クラブに入っていません");
        player.Tap("切り替え");
        player.Sees("txtInvitation", "希望しない");
        player.Tap("mcBtnTime");
        // Escape leaves the choice of times undecided, and the popup can be opened again.
        player.Escape();
        player.SeesNo<ProfileAstroTimePopup>();
        player.Tap("mcBtnTime");
        // A refused choice is as it was at the second try.
        player.Tap("mcTimePnl03/mcChackBox");
        player.IsRefused("updateGvgTime", () => player.Tap("決定"));
        foreach (int slot in new[] { 1, 0 })
            player.Tap($"mcTimePnl0{slot}/mcChackBox");
        player.Picture("times");
        player.Tap("決定");
        player.Sees("txtFirstGVG", "19:30");
        player.ScrollTo("mcSBtn01");
        // He has no club, so there is no week to plan; the member in the next test gets through
        // this same button.
        player.CannotTap("mcSBtn01");
        player.Picture("own below");

        // Each change has drawn it anew, and still one press closes it and the next reaches home.
        player.Escape();
        player.SeesNo<ProfileWidget>();
        player.Tap("閉じる");
        player.Sees("txtPlayerName", "ステラ{0}で");
        player.Escape();
        player.Sees("アプリ終了");

        // Joins the same server, so whatever this player sees has been through it.
        using var other = player.StartAnother();
        other.Watch.Texts.Excuse(Words);
        other.OpensFromMenu("フレンド");
        other.Tap("さがす");
        other.Tap("mcSTab02");
        other.Fills("mcInputArea", code);
        other.Tap("検索");
        other.OpensProfileOf("ステラ{0}で");
        other.Sees("txtMess", Words);
        other.ScrollTo("txtSecondGVG");
        foreach (
            var (field, text) in new[] { ("txtInvitation", "希望しない"), ("txtFirstGVG", "19:30"), ("txtSecondGVG", "22:30") }
        )
            other.Sees(field, text);
    }

    [Fact]
    public void AMemberPlansHisWeekAndLooksAtAClubMate()
    {
        using var player = Player.Start("veteran");
        player.OpensFromMenu("プロフィール");
        player.Picture("own");
        player.ScrollTo("txtJoin");
        player.Sees("txtPersonalWinLose", "84勝51敗");
        player.Sees("txtJoin", "11/14");
        player.Picture("club");
        player.ScrollTo("mcSecondRound00");
        player.Tap("mcSBtn01");
        player.Tap("mcPopupTimeChange/mcWeekName02");
        // He takes part already, so only the button for leaving reacts.
        player.CannotTap("mcGameAttendance1/mcJoinBtn");
        player.Tap("mcGameAttendance1/mcUnJoinBtn");
        player.Tap("mcPopupTimeChange/mcFirstRound06");
        player.Tap("mcGameAttendance2/mcUnJoinBtn");
        player.Picture("plan");
        player.Escape();
        player.SeesNo<ProfileTimeChangePopup>();
        // Seven first battles followed by seven second ones. Leaving the first battle of day 2
        // sets index 2 to 1, and leaving the second of day 6 sets index 7 + 6 = 13; the rest stay
        // at 2.
        Assert.Equal(
            [2, 2, 1, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2, 1],
            player.Profile(profile => profile.FirstBattles.Concat(profile.SecondBattles).ToList())
        );
        player.ScrollTo("mcSecondRound06");
        // The week in the profile follows the plan: frame 0 marks the round he has just left.
        Assert.Equal(0, player.Finds<FrameImage>("mcSecondRound06").CurrentFrame);
        player.Picture("week");
        player.Escape();
        player.SeesNo<ProfileWidget>();

        var (userId, name) = player.Server.With(account =>
            account
                .Realm.Accounts.Where(other => other != account && other.Club == account.Club)
                .Select(other => (other.UserId, other.Name))
                .First()
        );
        // Removes a follow that may exist from the start, since the profile must offer one below.
        player.Server.With(account => account.Realm.Get<Follows>().Remove(account.UserId, userId));
        int? followed = null;
        // The callback receives the id of the player who was followed, and followed stays null
        // until then.
        Profiles.popupMemberProfile.Request(userId, id => followed = id);
        player.Sees("txtUserName", name);
        player.Picture("member");
        player.Tap("mcCommonMBtnGreen1");
        player.Fills("mcInputArea", "今夜もよろしく");
        player.Tap("送る");
        player.Sees("txtMass", $"{name}さんに\nエールを送りました。");
        player.Escape();
        player.Tap("mcCommonMBtnGreen2");
        player.Sees($"{name}をフォローしました。");
        player.Escape();
        player.SeesNo<ProfileMemberWidget>();
        Assert.Equal(userId, followed);
    }

    [Fact]
    public void HisPortraitIsMadeAnewOnlyWhenHisLooksHaveChanged()
    {
        using var player = Player.Start();
        player.OpensFromMenu("プロフィール");
        var before = Portrait();
        player.Tap("プロフィール");
        Assert.Equal(before, Portrait());

        // Borrows the look of another account with different hair, written straight to the server;
        // the client learns of it when the profile is opened again.
        player.Server.With(account =>
            account.Get<Wardrobe>().Worn = account
                .Realm.Accounts.Select(other => other.Get<Wardrobe>().Worn)
                .First(look => look.Hair != account.Get<Wardrobe>().Worn.Hair)
        );
        player.Tap("プロフィール");
        Assert.NotEqual(before, Portrait());

        (Texture, Area) Portrait()
        {
            var slot = player.Finds<ProfileDetail>().Bind<FrameImage>("mcProfileStatus/mcAvaterPosition");
            // Asks the slot anew each time, because the picture arrives some time after the popup.
            Sprite? Shown() => (slot.GetChildAtIndex(0) as SpriteWidget)?.TargetSprite;
            player.WaitsUntil(() => Shown() != null);
            player.Picture("portrait");
            var sprite = Shown()!;
            player.Escape();
            return (sprite.Texture, sprite.Rect);
        }
    }

    [Fact]
    public void TheFirstChoiceOfTimesMustBeDecided()
    {
        using var player = Player.Start();
        player.IsAtHome();
        int decisions = 0;
        // With isFirst set there is no way out but to decide: やめる is dead, and Escape neither
        // closes the popup nor reaches the question about quitting.
        Profiles.popupProfile.profileAstroTimePopup.OpenPopup(0, 0, isFirst: true, () => decisions++);
        player.CannotTap("やめる");
        player.Escape();
        player.SeesNo("アプリ終了");
        player.Picture("first");
        // The first answer gets lost and the player retries; the callback must still run just
        // once.
        player.LoseAnswer("updateGvgTime");
        player.Tap("決定");
        player.Tap("リトライ");
        player.SeesNo<ProfileAstroTimePopup>();
        Assert.Equal(1, decisions);
    }
}
