/*
 * Walks through the text page of the gallery as a player would and checks length limits, pasting
 * and markup. The first test taps, types and reads fields by name, taking named pictures on the
 * way. The second feeds odd and random markup to the parser and shows the result in a field.
 */
using Vantrel.DevTools;
using Vantrel.Gui;

namespace Vantrel.Tests.Gui;

public class TextWalks
{
    [Fact]
    public void WritingInEveryField()
    {
        using var player = Player.InGallery<TextPage>();
        player.Tap("mcName");
        player.Picture("selected");
        // Ten characters are typed, but the field keeps only the first 8.
        player.Type("星降る夜の劇場支配人");
        player.Sees("mcName/txtInput", "星降る夜の劇場支");
        player.Sees("txtNameCount", "8/8");

        player.Tap("mcComment");
        player.Type(string.Concat(Enumerable.Repeat("人形たちの舞台へようこそ。", 7)) + "おしまい");
        // Seven times 13 characters plus 4 make 95, still below the limit of 100.
        player.Sees("txtCommentCount", "95/100");
        player.Picture("wrapped");

        player.Tap("mcChat");
        App.Clipboard.Text = "こんばんは。\r\n今夜もいっしょにアストロへ行きませんか？";
        player.Press(Key.Paste);
        player.Picture("scrolled", atOnce: true);
        player.Tap("送信");
        // The pasted CR LF comes out as a single space.
        player.Sees("txtSaid", "こんばんは。 今夜もいっしょにアストロへ行きませんか？");
        player.Sees("メッセージ");
        player.Picture("sent");
    }

    [Fact]
    public void AnyMarkupCanBeReadAndSet()
    {
        using var player = Player.InGallery<TextPage>();
        foreach (string complaint in new[] { "unclosed", "argument", "mismatch", "RubyedTextField", "is null" })
            player.Provokes(complaint);
        var field = player.Finds<RubyedTextField>("txtStory");
        string[] pieces =
        [
            "[",
            "]",
            "{",
            "}",
            "|",
            "[i ",
            "[c ",
            "[f ",
            "[c]",
            "[UD]",
            "[u",
            "3",
            "-1",
            " ",
            "\n",
            "％",
            "％％％",
            "あ",
            "𠮷",
            "\ud800",
            "/",
        ];
        // The fixed seed gives the same texts on each run. A text has 0 to 13 pieces, among them
        // unclosed commands and half a surrogate pair.
        var random = new Random(7);
        var parser = new TextCommandParser();
        for (int text = 0; text < 2000; text++)
        {
            var elements = parser.Parse(0, string.Concat(random.GetItems(pieces, random.Next(14))));
            Assert.True(float.IsFinite(field.Show(elements)));
        }
        field.Show([]);
    }
}
