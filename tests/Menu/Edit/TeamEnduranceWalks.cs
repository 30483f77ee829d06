/*
 * Uses the team screens for a long time and checks what must hold at any moment, not after one
 * planned path. One test follows a seeded Tapper and, between its taps, compares the decide button
 * with TeamRules and presses the back key; the other repeats one round trip and counts what stays
 * behind. Both read live widgets through the ServiceLocator, so a Player has to be started first.
 */
using GameEngine.Resource;
using Menu;
using Vantrel.Common;
using Vantrel.Gui;
using Vantrel.Server.Accounts;
using Vantrel.Server.Menu;

namespace Vantrel.Tests.Menu;

/// <summary>What must hold on the team screens however long and however wildly they are used.</summary>
public class TeamEnduranceWalks
{
    private static GuiManager Gui => ServiceLocator.Require<GuiManager>();

    /// <summary>
    /// Looks at direct children only and keeps their order, by which the last open popup counts as
    /// the innermost.
    /// </summary>
    private static IEnumerable<Widget> Shown(Widget layer) =>
        Enumerable
            .Range(0, layer.GetChildCount())
            .Select(layer.GetChildAtIndex)
            .OfType<Widget>()
            .Where(widget => widget.IsVisible);

    /// <summary>
    /// The seed comes from the type, so each type has its own walk, the same on each run.
    /// </summary>
    [Theory]
    [InlineData(EditType.Quest)]
    [InlineData(EditType.Gvg)]
    [InlineData(EditType.Support)]
    public void TheServerTakesEveryTeamThatTheButtonLetsThroughAndTheBackKeyClosesTheInnermost(EditType type)
    {
        using var player = Player.Start("veteran");
        var tapper = new Tapper(player, seed: (int)type);
        int teams = 0;
        int closings = 0;
        foreach (int taps in tapper.StaysIn("MenuEdit", () => MenuEdit.Open(type), taps: 200))
        {
            // Without an EditTop there is no draft to judge, so the step is passed over.
            if (ServiceLocator.Get<EditTop>() is not { } screen)
                continue;
            var deck = ServiceLocator.Require<EditStorage>().temporarySaveData;
            if (screen.Bind<ButtonWidget>("mcBtnGreen00").IsButtonEnabled)
            {
                var team = new Team(deck.TeamId, [.. deck.DollList], [.. deck.FilmList], [.. deck.AvatarList]);
                // Checks the draft without saving it. The result is not looked at, so a refusal
                // has to arrive as an exception to fail the walk.
                player.Server.With(account => TeamRules.Check(account, team));
                teams++;
            }
            // Popups can pile up over five taps before one is closed. When none is open the
            // pattern does not match and the step is skipped.
            if (taps % 5 != 0 || OpenPopups() is not [.. var below, var innermost])
                continue;
            if (innermost is HeaderGlobalMenuPopup)
                continue; // it has no back key; the tapper comes by it after a restart
            ServiceLocator.Require<InputManager>()._SpecialKeyManager.BackKey.PressedCallback.Value();
            Assert.False(innermost.IsOpen, $"The back key left {innermost} open.");
            // The message of a recommendation takes its popup with it.
            Assert.All(below, popup => Assert.True(popup.IsOpen || popup is RecommendPopup));
            // A reply that is not written marks its yell as read, for which the busy icon may come.
            Assert.False(Sight.IsLoading || ErrorPopup.IsAnyOpen, $"The back key closed {innermost} and more.");
            closings++;
        }
        // Without this a walk that hardly ever reached a valid team or a popup would pass having
        // shown nothing.
        Assert.True(teams > 50 && closings > 5, $"Only {teams} teams and {closings} closings were tried.");

        static FrontPopupBaseWidget[] OpenPopups() =>
            [.. Shown(Gui.Root_Popup).OfType<FrontPopupBaseWidget>().Where(popup => popup.IsOpen)];
    }

    /// <summary>
    /// The first visit may fill caches, so the counts are compared with those after one visit and
    /// not with those before it.
    /// </summary>
    [Fact]
    public void TenVisitsLeaveNoMoreBehindThanOne()
    {
        using var player = Player.Start("veteran");
        player.Tap("mcPartyBtn");
        var widgets = new List<WeakReference>();
        Visit();
        var afterOne = Count();
        for (int visit = 1; visit < 10; visit++)
            Visit();

        Assert.Equal(afterOne, Count());
        GC.Collect();
        // Each visit adds two references, 20 in all. The last four belong to the two latest visits
        // and are left out, as those widgets may still be held.
        Assert.DoesNotContain(widgets[..^4], widget => widget.IsAlive);

        (int, int, int, int) Count() =>
            (
                App.Content.Paths.Count(),
                ResourceManager.Instance.CachedNumber,
                App.Routines.Count,
                Gui.Root_Popup.GetChildCount()
            );

        void Visit()
        {
            player.Tap("mcQuestNotesBtn");
            player.Tap("mcBtnWhite00");
            player.Tap("mcFilmEquipPosition00/mcFilmPosition01");
            player.Hold("mcFilmPnlNormal");
            player.Sees("フィルム詳細");
            // Held weakly, so that the list itself does not keep the widgets alive.
            widgets.AddRange([new(ServiceLocator.Require<EditTop>()), new(player.Finds<FilmDetail>())]);
            // Three layers lie above the screen: the film's details, the film list and the film
            // popup.
            for (int open = 0; open < 3; open++)
                player.Escape();
            player.Tap("mcPinoPanel01");
            player.Sees("mcPinoPnlNormal");
            player.Escape();
            player.Escape();
            player.Reaches("MenuDoll");
            player.Idles(1);
        }
    }
}
