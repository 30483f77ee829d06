/*
 * Walks a simulated player through the friend popup: yells, the two follow lists, the search for
 * strangers, another player's profile and the limit on follows. Each test starts its own Player,
 * acts by widget name or by the label on screen, and then compares what is shown with what reached
 * the server, as counted by Sent. IsRefused replaces the server's handler for one call while a
 * step runs and puts it back afterwards, so the same step can be repeated and must then succeed.
 * The counts add up over a whole test, so the order of the steps is part of what is checked.
 */
using Menu;
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Social;
using Vantrel.Social;
using Vantrel.Tests.Menu;

namespace Vantrel.Tests.Social;

public class FriendWalks
{
    /// <summary>
    /// Shares its name with the server's Follows type. In Get&lt;Follows&gt;() the compiler looks
    /// for types alone, so the constant does not get in the way there.
    /// </summary>
    private const string Follows = "mcScoutTab01";
    private const string Followers = "mcScoutTab02";
    private const string Search = "mcScoutTab03";
    private const string Follow = "mcApplicationBtn";
    private const string Close = "mcPopupEtcWin/mcRedBtn";

    [Fact]
    public void YellsAreReadAndAnsweredOnce()
    {
        using var player = Player.Start();
        // Taken before anything is answered, so that the reward can be checked as a difference.
        int points = player.Owns("cosmoPoints*1");
        player.OpensFromMenu("フレンド");
        player.Picture("yells");
        // The pattern fits a list of exactly four rows and names them by position, so the later
        // steps depend on the order in which the server puts them.
        var (fresh, wordless, reply, read) = player.Rows is [var a, var b, var c, var d]
            ? (a, b, c, d)
            : throw new Exception("Four yells wait.");
        player.Sees("txtLogin", "5時0分", beside: fresh.Name);
        // Fourteen hours ago, and yet yesterday.
        player.Sees("txtLogin", "1月5日", beside: wordless.Name);

        // A yell without words fills txtYell and leaves out txTop, where one with words has its
        // heading.
        player.Tap("base", beside: wordless.Name);
        player.Sees("txtYell", $"{wordless.Name}さんにエールがきました。");
        player.SeesNo("txTop");
        player.Picture("wordless");
        player.Tap("お返しする");
        // With nothing typed the reply can't be sent.
        player.CannotTap("送る");
        player.Escape();
        // Opening a yell marks it as read, even when the reply is given up.
        Assert.Equal((1, 0), (player.Sent("markAsRead"), player.Sent("reply")));

        player.Tap("base", beside: fresh.Name);
        player.Sees("txTop", $"{fresh.Name}さんにエールがきました。");
        player.Picture("yell");
        // The refusal comes after sending, so the yell must stay unanswered: it is answered again
        // below, for a single reward.
        player.IsRefused("reply", () => Answer("どうも"));
        player.Tap("base", beside: reply.Name);
        player.SeesNo("お返しする");
        player.Picture("an answer");
        player.Tap(Close);
        player.SeesNo("エールを送りました。");

        player.Tap("base", beside: fresh.Name);
        // The text has 17 characters of placeholder and markup and 90 letters, 107 in all; the
        // field keeps 100 of them.
        Answer("{0}[b]<color=red>" + new string('あ', 90), "100/100");
        player.Sees("txtMass", $"{fresh.Name}さんに\nエールを送りました。");
        player.Picture("sent");
        player.Escape();
        player.SeesNo("NEW");
        // Four openings so far, but two marks: wordless and fresh count once each, while the
        // answer and the second look at fresh send nothing. The 30 points come from the one reply
        // that was accepted.
        Assert.Equal((2, points + 30), (player.Sent("markAsRead"), player.Owns("cosmoPoints*1")));
        player.Tap("base", beside: fresh.Name);
        player.SeesNo("お返しする");

        // Needs an open yell that offers a reply, and stops at the sending, so that the caller can
        // expect either a refusal or a confirmation. The default count fits the three letters of
        // どうも.
        void Answer(string text, string count = "3/100")
        {
            player.Tap("お返しする");
            // On the second attempt this also shows that the refused text was not kept.
            player.Sees("txBottom", "0/100");
            player.Fills("mcInputArea", text);
            player.Sees("txBottom", count);
            player.Picture("reply");
            player.Tap("送る");
        }
    }

    [Fact]
    public void AStampPageFindsItsPartsInTheGachasSymbol()
    {
        using var player = Player.Start();
        player.IsAtHome();
        var page = new YellStampCarouselItem();
        Bars.Footer.globalMenu.friendPopup.OpenPopup();
        // The page is hung into an open popup by hand, so that its button can be looked up among
        // what is on display.
        Bars.Footer.globalMenu.friendPopup.AddChild(page);
        page.mc10GachaBtn.BtnText = "12";
        player.Sees("mc10GachaBtn/TxtCount01", "12");
    }

    [Fact]
    public void FollowsAreSortedMadeAndReleased()
    {
        using var player = Player.Start();
        player.OpensFromMenu("フレンド");
        player.Tap(Follows);
        player.Sees("txtCount", "8人/30人");
        player.Picture("follows");
        // Sorts the rows again by the expected key and compares them with themselves. The sort is
        // stable, so rows with equal keys pass in whichever order they stand.
        Assert.Equal(player.Rows.OrderByDescending(row => row.Date), player.Rows);
        // The button is labelled with the order in force, so a tap on ログイン順 leaves it: latest date
        // first, then first letter of the name, then highest level.
        player.Tap("ログイン順");
        Assert.Equal(player.Rows.OrderBy(row => row.Name[0]), player.Rows);
        player.Tap("50音順");
        Assert.Equal(player.Rows.OrderByDescending(row => row.Level), player.Rows);

        string released = player.Rows.First(row => row.FriendType == FriendType.FOLLOW).Name;
        player.Tap("解除", beside: released);
        player.Sees("txtMass", $"{released}のフォローを解除しますか？");
        player.Picture("release");
        // Backing out of the question must release nobody; the single unfollow counted below
        // proves it.
        player.Escape();
        player.Tap("解除", beside: released);
        player.Tap("解除する");
        player.Sees("txtCount", "7人/30人");
        Assert.Equal(1, player.Sent("unfollow"));

        player.Tap(Followers);
        player.Sees("txtCount", "8人");
        string follower = player.Rows.First(row => !row.IsFollowed).Name;
        player.Tap(Follow, beside: follower);
        player.Sees("txtMass", $"{follower}\nさんをフォローしました。");
        player.Tap(Close);
        player.Picture("followers");
        // He already followed the player, so following him back makes the two friends.
        player.Sees("mcFriend_FollowIcon", "フレンド", beside: follower);

        // The popup outlives the scene with its tab, but not with its order.
        player.Escape();
        player.Tap("閉じる");
        player.Tap("mcFooter/mcPartyBtn");
        player.Reaches("MenuDoll");
        player.OpensFromMenu("フレンド");
        player.Sees("txtCount", "8人");
        player.Sees("ログイン順");
        player.Picture("in another scene");
    }

    [Fact]
    public void StrangersAreFoundFollowedAndCheeredAndTheirLettersLeadBack()
    {
        using var player = Player.Start();
        player.OpensFromMenu("フレンド");
        player.Tap(Search);
        player.Picture("recommended");
        var first = player.Rows[0];
        player.IsRefused("follow", () => player.Tap(Follow, beside: first.Name));
        player.Tap("ログイン順");
        Assert.Contains(player.Rows, row => row.UserId == first.UserId);
        player.ScrollTo(first.Name);
        player.Tap(Follow, beside: first.Name);
        player.Tap(Close);
        // One request serves the whole visit: neither the sorting nor the follow fetches the list
        // again.
        Assert.Equal((9, 1), (player.Rows.Count, player.Sent("getRecommendedList")));

        // One of those who both follow back and answer.
        var (name, code) = player.Server.With(account =>
            account
                .Realm.Accounts.Where(other => other.Realm.Get<Residents>().RowOf(other)?.Id % 6 == 2 && other.Club != null)
                .Where(other => account.Realm.Get<Follows>().Between(account.UserId, other.UserId) == FriendType.NOT_FOLLOW)
                .Select(other => (other.Name, other.Id))
                .First()
        );
        player.Tap("mcSTab01");
        Find(name[..2]);
        Assert.Contains(player.Rows, row => row.Name == name);
        player.Tap("mcSTab02");
        Find(code);
        Find("0");
        player.Sees("検索対象が見つかりません。");
        player.Escape();
        player.Picture("found");

        // The row found by code is still there after the search that found nothing, and the
        // profile is opened from it.
        player.OpensProfileOf(name);
        player.Picture("profile");
        player.ScrollTo("txtPinoName00");
        player.Picture("profile below");
        player.Tap("mcCommonMBtnGreen1");
        player.Fills("mcInputArea", "はじめまして");
        player.Tap("送る");
        player.Sees("txtMass", $"{name}さんに\nエールを送りました。");
        player.Tap(Close);
        player.IsRefused("follow", () => player.Tap("mcCommonMBtnGreen2"));
        player.Tap("mcCommonMBtnGreen2");
        player.Sees($"{name}さんをフォローしました。");
        player.Escape();
        player.SeesNo<ProfileOtherWidget>();
        player.Escape();
        player.Tap("閉じる");

        // Gives the other time to follow back and to answer, which brings the two letters opened
        // below.
        player.LetPass(TimeSpan.FromMinutes(1));
        player.Tap("mcLettertBox");
        player.Tap("mcPnl", beside: $"{name}さんにフォローされました");
        // A letter about a follow leads to rows without a yell, the one about a yell to the yells.
        Assert.Contains(player.Rows, row => row is { Yell: null, FriendType: FriendType.FRIEND } && row.Name == name);
        player.Escape();
        player.Tap("mcPnl", beside: $"{name}さんからエールが届きました");
        player.Tap("base", beside: name);
        player.Sees("txTop", $"{name}さんにエールがきました。");

        void Find(string text)
        {
            player.Fills("mcInputArea", text);
            player.Tap("検索");
        }
    }

    [Fact]
    public void OnlyOneWayFollowsCountAndBeforeTheFirstListTheServerJudges()
    {
        using var player = Player.Start();
        player.IsAtHome();
        // Fills the one-way follows up to 29, one below the limit, directly on the server and
        // behind the client's back.
        player.Server.With(account =>
        {
            var follows = account.Realm.Get<Follows>();
            foreach (var other in account.Realm.Accounts.Where(other => !follows.Has(other.UserId, account.UserId)))
                if (follows.OneWayCount(account.UserId) < 29)
                    follows.Add(account.UserId, other.UserId);
        });
        // Without the list the client has no count to judge by, so the next follow has to go to
        // the server.
        player.IsRefused("getFriendList", () => Destination.To(DestinationType.Header_FriendPopup_Fllow));
        player.SeesNo("人/");
        player.Tap(Search);
        player.Tap(Follow, beside: player.Rows.First(row => !row.IsFollower).Name);
        player.Tap(Close);
        player.Tap(Follows);
        // 29 and the one just made are 30 one-way follows; the other four are mutual. They are
        // shown in the sum but don't use up the limit.
        player.Sees("txtCount", "34人/30人");

        player.Tap(Search);
        string stranger = player.Rows.First(row => !row.IsFollower).Name;
        // The list is known by now, so the client turns this down itself and sends nothing.
        player.Tap(Follow, beside: stranger);
        player.Sees("txtMass", "フォローできる人数が\n上限に達しております。");
        player.Tap(Close);

        player.OpensProfileOf(stranger);
        player.IsRefused("updateBlockStatus", () => Confirm("mcBtnBlock"));
        player.CannotTap("mcCommonMBtnGreen2");
        Confirm("mcBtnBlock");
        player.Sees($"{stranger}さんをブロックしました。");
        player.Escape();
        player.CannotTap("mcCommonMBtnGreen1");
        player.Picture("blocked");
        player.Tap("mcCommonMBtnGreen2");
        player.Sees("上限に達しております。");
        player.Escape();
        Confirm("mcBtnBlockOff");
        player.Sees($"{stranger}さんのブロックを解除しました");
        // One follow reached the server in spite of three taps, and the block has been lifted
        // again.
        Assert.Equal((1, 0), (player.Sent("follow"), player.Profile(profile => profile.Blocked.Count)));

        void Confirm(string button)
        {
            player.Tap(button);
            player.Tap(HomeSteps.Yes);
        }
    }
}
