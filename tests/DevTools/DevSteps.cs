/*
 * Gives the walks through the developers' scenes shared steps, written as extensions of Player so
 * that they read like its own Tap and Sees, and two readings of state: the overlay's lines and a
 * text of what an account owns. Opens and Chooses check their own result, by waiting for the scene
 * or by comparing the choice shown. Enters leaves that check to its caller.
 */
using Vantrel.DevTools;
using Vantrel.Server.Accounts;
using Vantrel.Server.Menu;
using Vantrel.Server.Storage;

namespace Vantrel.Tests.DevTools;

/// <summary>What the walks through the developers' scenes share.</summary>
internal static class DevSteps
{
    /// <summary>
    /// Looks up DebugInfo anew at each use, so the lines are right even after the game has
    /// restarted. Where that object is missing, the read throws.
    /// </summary>
    public static IEnumerable<string> Overlay => App.Scenes.Find("DebugInfo")!.Get<ConstantDebugInfoDisplay>()!.Lines;

    public static void Opens(this Player player, string button, string scene)
    {
        player.Tap(button);
        player.Reaches(scene);
    }

    public static void Chooses(this Player player, string dropDown, string option)
    {
        player.Tap(dropDown);
        player.ScrollTo($"{option}", "mcList");
        player.Tap(option, beside: "mcScrollArea");
        player.Sees($"{dropDown}/txtChoice", option);
    }

    public static void Enters(this Player player, string box, string number)
    {
        player.Tap(box);
        // The box is emptied before typing. Seven presses clear up to seven characters: with
        // "1001" in it four of them delete and three find nothing left.
        for (int i = 0; i < 7; i++)
            player.Press(Key.Backspace, atOnce: true);
        player.Type(number);
        player.Press(Key.Enter);
    }

    /// <summary>All that a battle could take, pay, clear or count, as a text to compare.</summary>
    public static string Belongings(this ServerAccount account) =>
        string.Join(
            '\n',
            new object[]
            {
                account.Get<Purse>(),
                account.Get<Dolls>(),
                account.Get<Films>(),
                account.Get<Missions>(),
                account.Get<QuestProgress>(),
                account.Get<Presents>(),
            }.Select(StoredForm.Write)
        ) + (account.Get<Ap>().Value, account.Player.Level, account.Player.Exp, account.Player.Progress);
}
