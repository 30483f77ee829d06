using System.Text;
using System.Text.RegularExpressions;
using Vantrel.Gui;
using Vantrel.Rooms;
using TextField = Vantrel.Runtime.Clips.TextField;

namespace Vantrel.Tests;

/// <summary>Reads every text on the screen as a proofreader would.</summary>
internal sealed partial class TextCheck
{
    private readonly HashSet<string> mSpelled = [];
    private readonly List<string> mTyped = [];
    private HashSet<(TextField, Area)> mAtTheEdge = [];

    /// <summary>Whatever the player has written himself may stand on the screen as it is.</summary>
    public void Excuse(string typed) => mTyped.Add(typed);

    public IEnumerable<string> Faults(Sight sight)
    {
        var before = mAtTheEdge;
        mAtTheEdge = [];
        foreach (var thing in sight.Texts)
        {
            var field = (TextField)thing.Object;
            string? fault = Spelling(field) ?? Overflow(field);
            // What is only sliding in has moved on by the next look.
            if (IsAtTheEdge(thing) && mAtTheEdge.Add((field, thing.Whole)) && before.Contains((field, thing.Whole)))
                fault ??= "is cut off by the screen";
            if (fault != null)
                yield return $"The text \"{field.Text.ReplaceLineEndings(" ")}\" in {thing.Path} {fault}.";
        }
    }

    [GeneratedRegex(@"\{\d+([,:][^}]*)?\}|%\d*[dsf](?![a-z])|</?[a-z]+(=[^>]*)?>|\\n")]
    private static partial Regex Leftover { get; }

    private static string? Overflow(TextField field)
    {
        var text = field.Layout.Area;
        float size = field.Layout.Size;
        // Letters are smaller than their cells, which may therefore reach a little beyond the box.
        bool isTooLarge = text.Width > field.SrcWidth + size / 2 || text.Height > field.SrcHeight + field.Layout.LineHeight / 2;
        // What is entered scrolls in its box.
        if (!isTooLarge || field.UserData is InputWidget || field.SrcWidth <= 0 || field.SrcHeight <= 0)
            return null;
        return $"is cut off by its box: it needs {text.Width:F0}x{text.Height:F0} "
            + $"and has {field.SrcWidth:F0}x{field.SrcHeight:F0}";
    }

    // What lies in a list or follows a figure may well be half out of sight.
    private static bool IsAtTheEdge(Thing thing)
    {
        if (thing.Cut != null)
            return false;
        var whole = thing.Whole;
        var seen = thing.Seen;
        float slack = ((TextField)thing.Object).Layout.Size / 4;
        if (whole.Width - seen.Width <= slack && whole.Height - seen.Height <= slack)
            return false;
        var gui = ServiceLocator.Require<GuiManager>();
        var room = ServiceLocator.Get<FreeRunService>()?.GuiManager;
        Widget?[] following = [gui.Root_Untouchable3d, gui.Root_Touchable3d, room?.AvatarNameListWidget, room?.BalloonListWidget];
        return !following.OfType<Widget>().Any(widget => thing.LiesIn(widget.mDisplayObject));
    }

    private string? Spelling(TextField field)
    {
        if (!mSpelled.Add(field.Text))
            return null;
        if (Leftover.Matches(field.Text).FirstOrDefault(found => !WasTyped(found.Value)) is { } leftover)
            return $"still holds {leftover}";
        foreach (var rune in field.Text.EnumerateRunes())
            if (
                !Rune.IsControl(rune)
                && !Rune.IsWhiteSpace(rune)
                && !field.Layout.Font.HasGlyph(rune.Value)
                && !WasTyped($"{rune}")
            )
                return $"has no glyph for U+{rune.Value:X4}";
        return null;
    }

    private bool WasTyped(string part) => mTyped.Exists(typed => typed.Contains(part));
}
