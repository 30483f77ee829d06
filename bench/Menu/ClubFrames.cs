/*
 * Walks through the windows of a club and times the frames after each tap. The account is made
 * master on the server before the client enters the room, and measuring starts only when the local
 * avatar is at work. From the menu, Open taps a tile, then the buttons in its window, and Close
 * returns one level each time. The result is true only if no frame took longer than LongestFrame.
 */
using Menu;
using Vantrel.Engine;
using Vantrel.Gui;
using Vantrel.Records;
using Vantrel.Rooms;
using Vantrel.Runtime.Device;
using Vantrel.Server;
using Vantrel.Server.Accounts;

namespace Vantrel.Bench.Window;

/// <summary>The longest frame while each window of a club opens for the first time, with the room running behind it.</summary>
internal static class ClubFrames
{
    private const double LongestFrame = 100;
    private const int FramesOfOpening = 30;

    /// <summary>The tiles of the menu, each with the buttons in its window that lead to another.</summary>
    private static readonly (string Tile, string[] Further)[] sWays =
    [
        ("00", []),
        ("01", []),
        ("02", []),
        ("03", []),
        ("04", []),
        ("05", ["mcBtnAdvanst"]),
        ("07", []),
        ("08", ["mcBtnSearch"]),
        ("09", ["mcBtnShop", "mcBtnAdvanst5", "mcFacilityIcon00", "mcFacilityIcon03"]),
        ("0b", []),
        ("0d", []),
        ("10", ["mcBtnAdvanst"]),
    ];

    private static GuiManager Gui => ServiceLocator.Require<GuiManager>();

    /// <summary>
    /// The last open popup in child order; throws if none is open.
    /// </summary>
    private static ClubPopup Topmost => ChildrenOf(Gui.Root_Popup).OfType<ClubPopup>().Last(popup => popup.IsOpen);

    public static bool Measure()
    {
        using var game = new ShownGame(Smoothing.None, "veteran");
        game.PlayToTitle();
        game.Serve(MakeMaster);
        game.Visit("MenuMain");
        OpenContentsController.SharedData.EnteredClub = 1;
        ClubUtil.EnterRoom();
        game.PlayUntil(() => ServiceLocator.Get<FreeRunService>()?.AvatarManager.LocalAvatar?.StateManager.IsAtWork == true);

        var frames = new List<(TimeSpan Took, TimeSpan Worked)>();
        game.FrameShown += (took, worked) => frames.Add((took, worked));
        // Opens the menu itself, which stays below the others as the owner of the tiles.
        bool isFast = Open(ChildrenOf(Gui.Root).OfType<ClubTop>().Single(), "mcClubMenuBtn");
        foreach (var (tile, further) in sWays)
        {
            // The &= does not short-circuit, so the walk goes on after a slow window. Each Open
            // needs its Close, or Topmost would no longer be the menu when the next tile is looked
            // up.
            isFast &= Open(Topmost, $"mcClubMenu/mcMenuBtn{tile}/mcMenuButton");
            foreach (string button in further)
            {
                isFast &= Open(Topmost, $"{(Topmost is ClubStrategyPopup ? "mcTeamStrategy" : "mcTeamMember")}/{button}");
                Close();
            }
            Close();
        }
        return isFast;

        // The tap is made inside a frame, so that building the window counts.
        bool Open(Widget owner, string path)
        {
            var button = owner.Bind<FrameImage>(path);
            // Drops the frames of earlier windows, so only the 30 from the tap on are judged.
            frames.Clear();
            ServiceLocator.Require<TimerManager>().RegisterOneTick(() => button.OnMouseClickCallback!(button));
            game.Play(FramesOfOpening);
            double longest = frames.Max(frame => frame.Took).TotalMilliseconds,
                worked = frames.Max(frame => frame.Worked).TotalMilliseconds;
            Console.WriteLine(
                $"{Topmost.GetType().Name}: longest frame {longest:0} ms, most work of the game's thread {worked:0} ms"
            );
            return longest <= LongestFrame;
        }

        void Close()
        {
            Topmost.HidePopup();
            game.Play(10);
        }
    }

    /// <summary>
    /// Children may be null; callers filter with OfType, which drops those.
    /// </summary>
    private static IEnumerable<Widget?> ChildrenOf(Widget layer) =>
        Enumerable.Range(0, layer.GetChildCount()).Select(layer.GetChildAtIndex);

    private static void MakeMaster(Vantrel.Server.Accounts.Account account)
    {
        account.Get<Player>().Seen |= Guide.Club;
        // The demotion comes first, so that the player ends as master even if he already was.
        account.Club!.Master.Position = ClubPositionType.MEMBER;
        Seat.Of(account).Member.Position = ClubPositionType.MASTER;
        account.Club.Applicants.AddRange(Scouting.FreePlayers(account.Realm).Take(3).Select(free => free.UserId));
    }
}
