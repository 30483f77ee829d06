/*
 * Breaks parsed story text into lines by estimated widths and lays it out from the top of a field.
 * ShowProse goes through the elements in order; when WidthOf takes a line past the field's width,
 * it steps back to the nearest place where MayPart allows a break. The marked elements then go to
 * the field's own layout, whose height is returned.
 */
using Vantrel.Gui;
using Vantrel.Runtime.Clips;
using static Vantrel.Gui.BasicRubyedTextField;

namespace Menu;

/// <summary>Sets prose with the markup of stories, whose fields break no line by themselves.</summary>
public static class ArchiveText
{
    /// <summary>Fills the width of a field from its top on, and returns the height.</summary>
    public static float ShowProse(this RubyedTextField field, int font, string text, int hAlign = HALIGN_LEFT)
    {
        var elements = new TextCommandParser().Parse(font, text);
        int first = 0;
        float width = 0;
        for (int i = 0; i < elements.Count; i++)
        {
            if (elements[i].NewLine)
            {
                first = i;
                width = 0;
            }
            width += WidthOf(elements[i], field.mConfig);
            // An element that starts its line stays there however wide it is; marking it again
            // would repeat the same step forever.
            if (width <= field.SrcSize.X || i == first)
                continue;
            int next = i;
            while (next > first && !MayPart(elements[next - 1], elements[next]))
                next--;
            if (next == first) // a word longer than the line
                next = i;
            elements[next] = elements[next] with { NewLine = true };
            // After an overflow at 6 with a break at 4, i becomes 3, so the loop resumes at 4,
            // sees NewLine and measures that line from zero.
            i = next - 1;
        }
        return field.LayoutRubyedText(elements, new Area(0, 0, field.SrcSize.X, 0), hAlign, VALIGN_TOP, true);
    }

    private static bool MayPart(TextElement before, TextElement after) =>
        before.Text is not [.., var last] || after.Text is not [var first, ..] || LineBreaks.IsAllowed(last, first);

    private static float WidthOf(TextElement element, RubyedTextFieldConfig config)
    {
        const float narrow = 0.62f;
        var font = config.FontInfoList[element.FontIndex];
        // Two ASCII letters and one other count as 2.24 letters, about 44.8 points in a 20-point
        // font.
        float letters = element._Sprite != null ? 1 : element.Text.Sum(letter => char.IsAscii(letter) ? narrow : 1);
        return Math.Max(letters * font.TextFontPoints, element.RubyText.Length * font.RubyFontPoints);
    }
}
