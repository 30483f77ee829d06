/*
 * Checks how the markup of story messages is split into elements. A parser with two replaced
 * commands reads the text, and the elements it yields are written in a short notation and compared
 * as one string. The user name is stored in the shared data beforehand, because [u] reads it from
 * there.
 */
using GameEngine.SharedData;
using Vantrel.Gui;
using Vantrel.Tests.Gui;

namespace Vantrel.Tests.Story;

public sealed class MarkupTests : IDisposable
{
    private readonly GuiGame mGame = new();

    public void Dispose() => mGame.Dispose();

    // An element is written as /text(ruby)cColourfFont!actions; what is 0 or empty is left out, and / is a new line.
    [Theory]
    [InlineData("", "")]
    [InlineData("a\n\nb𠮷", "a /b 𠮷")]
    [InlineData("{漢字|かん|じ}{abc}{[u]|x}", "漢字(かん|じ) [u](x)")]
    [InlineData("{強𠮷|[UD]}", "強(・) 𠮷(・)")]
    [InlineData("a[c 2]b[ f 1 ][c 3]c[c]d[f][c]e", "a bc2 cc3f1 dc2f1 e")]
    [InlineData("[c][c]a[c 1][c  2]b[c 1][c x]c", "a b c")]
    [InlineData("\n[x 1][i][u][g]", "/𠮷 田 無 所 属")]
    [InlineData("a[b{c|d", "a [ b { c | d")]
    [InlineData("[{a|b}", "[ a(b)")]
    [InlineData("％％a％％％[c 2]％％％[c 3]％％％", "％ ％ a g00 g01c2 g00c3")]
    [InlineData("[w][w]\n[u][f 1][w]", "/𠮷!2 田 !1")]
    public void MarkupBecomesElements(string text, string expected)
    {
        // The first letter takes two chars in UTF-16, so the cases with [u] also show that a
        // letter is not cut in half.
        ServiceLocator.Require<SharedDataManager>().RuntimeData.Set(SharedDataKey.UserName, "𠮷田");
        static string Unless0(string mark, int value) => value == 0 ? "" : mark + value;
        var written = new StoryParser()
            .Parse(0, text)
            .Select(element =>
                (element.NewLine ? "/" : "")
                + element.Text
                + (element.RubyText == "" ? "" : $"({element.RubyText})")
                + Unless0("c", element.ColorIndex)
                + Unless0("f", element.FontIndex)
                + Unless0("!", element.CommandList.Count)
            );
        Assert.Equal(expected, string.Join(' ', written));
    }

    /// <summary>Waits at [w], and writes the end of a picture's path in its place.</summary>
    private sealed class StoryParser : TextCommandParser
    {
        public StoryParser()
        {
            // The inherited handler is fetched before its entry is overwritten, so that [i]
            // without an argument can still be passed on to it.
            var picture = mCommandDispatchList["i"];
            // The action does nothing and is only counted: two [w] before a letter come out as !2
            // on that letter.
            mCommandDispatchList["w"] = (state, _) => state.CommandList.Add(() => { });
            mCommandDispatchList["i"] = (state, words) =>
            {
                if (words.Length == 1)
                    picture(state, words);
                else
                    state.AddRubyedString(words[1][^3..], "");
            };
        }
    }
}
