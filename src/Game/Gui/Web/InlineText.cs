using System.Text;
using AngleSharp.Dom;

namespace Vantrel.Gui;

/// <summary>Text that flows on through its elements, with the parts of it that have a colour or lead somewhere.</summary>
internal sealed class InlineText
{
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
        if (element.LocalName is "td" or "th") Write(" ");
        int start = mText.Length;
        foreach (var child in element.ChildNodes) Add(child);
        string? address = element.LocalName == "a" ? element.GetAttribute("href") : null;
        var colour = WebPageStyle.ColourOf(element) ?? (address != null ? sLink : null);
        if (mText.Length > start && (address != null || colour != null))
            Spans.Insert(0, new Span(start, mText.Length - 1, colour, address));
    }

    // A line end in the page's source is no blank between Japanese characters.
    private void Write(string text)
    {
        for (int i = 0; i < text.Length; i++)
        {
            if (text[i] is not (' ' or '\n' or '\r' or '\t'))
            {
                mText.Append(text[i]);
                continue;
            }
            int first = i;
            while (i + 1 < text.Length && text[i + 1] is ' ' or '\n' or '\r' or '\t') i++;
            bool isLineEnd = text.AsSpan(first, i - first + 1).Contains('\n');
            bool isBlank = mText.Length > 0 && mText[^1] is not (' ' or '\n') && !(isLineEnd && mText[^1] > '\u2e80');
            if (isBlank) mText.Append(' ');
        }
    }

    /// <summary>From one character up to and including another.</summary>
    public sealed record Span(int From, int To, Colour? Colour, string? Address);
}
