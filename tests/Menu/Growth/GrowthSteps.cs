/*
 * Extends Player with the taps and checks that walks through doll and film growth have in common.
 * Some steps lead to a scene or pick a doll, others read the account on the server to compare it
 * with what the screen claims. The result of a growth is handled in two steps that belong in
 * order: WatchesTheStaging leaves it open with its objects before the camera, and ClosesTheResult
 * then expects them gone.
 */
using Menu;
using Vantrel.Gui;
using Vantrel.Records;
using Vantrel.Server.Accounts;

namespace Vantrel.Tests;

/// <summary>The steps that the walks about growth share.</summary>
internal static class GrowthSteps
{
    public const string CloseResult = "mc00Btn00_Cancel01";

    /// <summary>
    /// Waits for the scene after each tap, so that the next tap does not look for its button in the
    /// scene before.
    /// </summary>
    public static void ThroughThePartyMenu(this Player player, string door, string scene)
    {
        player.Tap("mcPartyBtn");
        player.Reaches("MenuDoll");
        player.Tap(door);
        player.Reaches(scene);
    }

    public static void ToDollGrowth(this Player player) => player.ThroughThePartyMenu("mcPinoEnhanceBtn", "MenuNewEnhance");

    public static EnhanceCommonInfo PicksDoll(this Player player, Func<EnhanceCommonInfo, bool> isWanted)
    {
        var doll = player.Pick(isWanted);
        // The status text has to show the Hp of the picked record, which proves that the panel has
        // followed the pick.
        player.Sees("mc01Status/Txt_Status09", $"{doll.Hp}");
        return doll;
    }

    public static OwnedDoll Kept(this Player player, EnhanceCommonInfo doll) =>
        player.Server.With(account => account.Get<Dolls>()[doll.UserDollId]);

    /// <summary>
    /// Gives null when no owned film has the number any more, so a walk can check that a film is
    /// gone; the doll's lookup goes through an indexer instead.
    /// </summary>
    public static OwnedFilm? Kept(this Player player, EnhanceFilmInfo film) =>
        player.Server.With(account => account.Get<Films>().All.Find(owned => owned.Number == film.UserFilmId));

    public static int Has(this Player player, string item) => player.Server.With(account => account.Count(item));

    /// <summary>The server hears him, but he has to ask again for its answer.</summary>
    public static void ConfirmsOnABadLine(this Player player, string button)
    {
        // The loss has to be set up before the tap that sends the call.
        player.LoseAnswer();
        player.Tap(button);
        player.Tap("リトライ");
    }

    /// <summary>Faster than the busy sign can come between.</summary>
    public static void ClicksTwiceInAFrame(this Player player, string name)
    {
        // The callback is called directly on one widget, as two separate taps would let frames
        // pass between them.
        var button = player.Finds<ButtonWidget>(name);
        for (int click = 0; click < 2; click++)
            button.OnButtonClickedCallback!(button);
    }

    /// <summary>Neither the back key nor an early tap cuts a result short.</summary>
    public static void WatchesTheStaging(this Player player, string name)
    {
        player.WaitsUntil(() => new Sight().Popups.OfType<GrowthResult>().Any());
        var result = new Sight().Popups.OfType<GrowthResult>().Single();
        player.Idles(0.6f);
        player.Picture(name + "-rising", atOnce: true);
        player.Press(Key.Escape, atOnce: true);
        // The close button is pressed through its callback at about 0.6 seconds, right after the
        // back key; IsOpen at the end shows that both were ignored.
        result.Bind<ButtonWidget>(CloseResult).OnButtonClickedCallback!(null!);
        player.Idles(0.75f);
        player.Picture(name + "-flash", atOnce: true);
        player.Idles(1.2f);
        player.Picture(name);
        player.SeesNo("mcFooter");
        Assert.True(result.IsOpen);
        Assert.Equal(3, Staged().Count());
    }

    public static void ClosesTheResult(this Player player)
    {
        player.Tap(CloseResult);
        player.Sees("mcFooter");
        Assert.Empty(Staged());
    }

    /// <summary>What stands before the camera.</summary>
    public static IEnumerable<SceneObject> Staged() =>
        Camera.Main!.Object.Subtree().Where(thing => thing.Transform.Parent == Camera.Main.Transform && thing.ActiveSelf);
}
