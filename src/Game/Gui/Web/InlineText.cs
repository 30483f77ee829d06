using System.Text;
using AngleSharp.Dom;

namespace Vantrel.Gui;

/// <summary>Text that flows on through its elements, with the parts of it that have a colour or lead somewhere.</summary>
internal sealed class InlineText
{
    private const char FirstJapanese = '\u2e80';
    private static readonly Colour sLink = Colour.Parse("#2f6fd0");

    private readonly StringBuilder mText = new();

    public string Text => mText.ToString().Trim(' ');
    public List<Span> Spans { get; } = [];

    public void Add(INode node)
    {
        switch (node)
        {
            case IText text:
                Write(text.Data);
                break;
            case IElement { LocalName: "br" }:
                mText.Append('\n');
                break;
            case IElement element:
                AddElement(element);
                break;
        }
    }

    private void AddElement(IElement element)
    {
        if (element.LocalName is "td" or "th")
            Write(" ");
        int start = mText.Length;
        foreach (var child in element.ChildNodes)
            Add(child);
        string? address = element.LocalName == "a" ? element.GetAttribute("href") : null;
        var colour = WebPageStyle.ColourOf(element) ?? (address != null ? sLink : null);
        if (mText.Length > start && (address != null || colour != null))
            Spans.Insert(0, new Span(start, mText.Length - 1, colour, address));
    }

    private void Write(string text)
    {
        int next = 0;
        while (next < text.Length)
        {
            if (!IsBlank(text[next]))
            {
                mText.Append(text[next++]);
                continue;
            }
            int first = next;
            while (next < text.Length && IsBlank(text[next]))
                next++;
            AddBlank(isLineEnd: text.AsSpan(first, next - first).Contains('\n'));
        }
    }

    /// <summary>Any number of blanks is one, and none at the beginning of a line.</summary>
    private void AddBlank(bool isLineEnd)
    {
        if (mText.Length == 0 || mText[^1] is ' ' or '\n')
            return;
        // A line end in the page's source is no blank between Japanese characters.
        bool isJapanese = mText[^1] > FirstJapanese;
        if (!isLineEnd || !isJapanese)
            mText.Append(' ');
    }

    private static bool IsBlank(char letter) => letter is ' ' or '\n' or '\r' or '\t';

    /// <summary>From one character up to and including another.</summary>
    public sealed record Span(int From, int To, Colour? Colour, string? Address);
}
