/*
 * Checks that a list of sixty followers scrolls smoothly and that each row gets a portrait of its
 * own. Run fills the account with followers on the server's side, opens the list, and scrolls it
 * from top to end twice through Scrolls. Both passes share the list of frame times, which is
 * cleared for each, and the set of portraits, which is not.
 */
using Menu;
using Vantrel.Gui;
using Vantrel.Runtime.Device;
using Vantrel.Server.Accounts;
using Vantrel.Social;

namespace Vantrel.Bench.Window;

/// <summary>A list of followers at home, each of whom needs his figure built and photographed.</summary>
internal static class FriendList
{
    private const int Rows = 60,
        Rest = 60,
        ScrollStep = 20;

    public static bool Run()
    {
        using var game = new ShownGame(Smoothing.None);
        game.PlayToTitle();
        game.Serve(account =>
        {
            var follows = account.Realm.Get<Follows>();
            // The condition is asked anew before each account, so adding stops as soon as there
            // are 60 followers, or when the accounts run out.
            foreach (var other in account.Realm.Accounts.TakeWhile(_ => follows.FollowersOf(account.UserId).Count < Rows))
                follows.Add(other.UserId, account.UserId);
            account.Get<Tidings>().MarkAsTold();
        });
        game.Visit("MenuMain");
        game.Play(Rest);
        var popup = Bars.Footer.globalMenu.friendPopup;
        popup.OpenPopup(FriendPopupTabType.Follower);
        var area = popup.Bind<FriendPopupScrollWidget>("mcFriendWin/mcChangePage00/mcScrollParent").ScrollArea;
        game.PlayUntil(() => area.ItemCount == Rows);

        // A portrait is known by its texture and its place in it. Rows that share one bring the
        // count below 60, and a portrait put elsewhere in the second pass brings it above.
        var portraits = new HashSet<(Texture, Area)>();
        var frames = new List<(double Took, double Worked)>();
        game.FrameShown += (took, worked) => frames.Add((took.TotalMilliseconds, worked.TotalMilliseconds));
        // A single & lets the second pass run even if the first was too slow.
        bool isSmooth = Scrolls("the first time") & Scrolls("again");
        Console.WriteLine($"{portraits.Count} portraits for {Rows} rows");
        return isSmooth && portraits.Count == Rows;

        bool Scrolls(string when)
        {
            frames.Clear();
            var processor = Environment.CpuUsage.TotalTime;
            // Moves 20 units a frame and stops short of the end: an end of 100 gives 0, 20, 40, 60
            // and 80.
            for (float position = 0; position < area.EndPosition_ScrollDirection; position += ScrollStep)
            {
                area.GotoPosition(position);
                game.Play(1);
                // Rows whose figure has no sprite yet are passed over; a later frame can still add
                // them.
                foreach (var row in area.ItemList.Select(item => item.ReferenceItemWidget).OfType<Widget>())
                    if (row.Bind<FrameImage>("mcFriend_IconSize").GetChildAtIndex(0) is SpriteWidget { TargetSprite: { } sprite })
                        portraits.Add((sprite.Texture, sprite.Rect));
            }
            // The mean time of a frame, turned round: 25 ms gives 40 frames a second.
            double rate = 1000 / frames.Average(frame => frame.Took);
            double busy = (Environment.CpuUsage.TotalTime - processor).TotalMilliseconds / frames.Count;
            Console.WriteLine(
                $"{when}: {rate:0} frames a second, {busy:0} ms of processor time a frame, "
                    + $"{frames.Average(frame => frame.Worked):0.0} of the game's thread and at most {frames.Max(frame => frame.Worked):0}"
            );
            return rate >= 30;
        }
    }
}
