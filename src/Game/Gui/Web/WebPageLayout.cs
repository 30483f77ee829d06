/*
 * Turns the document of a page into clips, placed from top to bottom in the content it is given.
 * Build starts at the body; AddBlock picks a treatment by element name, and AddChildren gathers
 * inline nodes into one text until a block interrupts it. Place moves mY down past each item, so
 * the order of calls is the order on the screen. Height and piece count are not set back, so each
 * layout needs a new object.
 */
using AngleSharp.Dom;
using Vantrel.Runtime.Clips;
using ClipText = Vantrel.Runtime.Clips.TextField;

namespace Vantrel.Gui;

/// <summary>
/// Sets the elements of a page one below the other. How each kind looks is drawn in the clip library of the pages.
/// </summary>
internal sealed class WebPageLayout(WebPage page, DisplayContainer content, Action<string> follow)
{
    private const string Library = "WebPage.swf:";
    private const string Paragraph = "mcParagraph";
    private const string SymbolScheme = "clip:";
    private const string Nothing = "";
    private const float Width = GameConfig.BASE_SCREEN_WIDTH;
    private const float Margin = 36;
    private const float TouchMargin = 8;

    /// <summary>Lines, pictures and links. A page with more ends there, or it would hold the game up.</summary>
    private const int MostPieces = 3000;

    /// <summary>How the elements look that begin a line of their own. All others are part of the text around them.</summary>
    private static readonly (string Symbol, string Elements)[] sLooks =
    [
        ("mcHeading", "h1"),
        ("mcSubheading", "h2"),
        ("mcMinorHeading", "h3 h4 h5 h6"),
        ("mcListItem", "li"),
        ("mcSmall", "small"),
        ("mcButton", "button"),
        ("mcRule", "hr"),
        (Paragraph, "body main section article aside header footer nav address div p pre blockquote figure figcaption form"),
        (Paragraph, "ul ol dl dt dd table caption thead tbody tfoot tr"),
        (Nothing, "img script style template frameset"),
    ];

    /// <summary>
    /// An element counts as a block if its name is a key here. Add throws on a name that is already
    /// in, so sLooks may list each element once.
    /// </summary>
    private static readonly Dictionary<string, string> sSymbols = [];

    private float mY = Margin;
    private int mPieces;

    static WebPageLayout()
    {
        foreach (var (symbol, elements) in sLooks)
        foreach (string element in elements.Split(' '))
            sSymbols.Add(element, symbol);
    }

    /// <summary>
    /// At least rather than equal, because the areas of one link are added without asking and can
    /// carry the count past the limit.
    /// </summary>
    private bool IsFull => mPieces >= MostPieces;

    /// <summary>Fills the content and returns its height.</summary>
    public float Build()
    {
        if (page.Document.Body is { } body)
            AddBlock(body);
        return mY + Margin;
    }

    private void AddBlock(IElement element)
    {
        if (IsFull || element.HasAttribute("hidden"))
            return;
        // Callers pass the body or a name found in the table, as the lookup throws on others. A
        // frameset can be the document's body, so it needs its entry.
        string symbol = sSymbols[element.LocalName];
        switch (element.LocalName)
        {
            case "hr":
                Place(new CustomMovieClip(Library + symbol));
                break;
            case "img":
                AddPicture(element);
                break;
            case "button":
                AddButton(element, symbol);
                break;
            // A row of exactly two cells becomes name and value; with one or three it is laid out
            // as running text.
            case "tr" when element.Children.ToArray() is [var name, var value]:
                AddPair(element, name, value);
                break;
            default:
                if (symbol != Nothing)
                    AddChildren(element, symbol);
                break;
        }
    }

    private void AddChildren(IElement element, string symbol)
    {
        var text = new InlineText();
        foreach (var node in element.ChildNodes)
        {
            if (node is IElement child && sSymbols.ContainsKey(child.LocalName))
            {
                // The text gathered so far goes out before the block, so words, a paragraph and
                // more words give three clips in that order.
                AddText(text, element, symbol);
                text = new InlineText();
                AddBlock(child);
            }
            else if (node is IElement { LocalName: "a", ChildNodes: [IElement { LocalName: "img" } picture] } link)
            {
                // This link holds nothing but a picture; with even a blank beside it, it would be
                // read as text, where pictures yield nothing.
                AddText(text, element, symbol);
                text = new InlineText();
                AddLinkedPicture(picture, link.GetAttribute("href"));
            }
            else
            {
                text.Add(node);
            }
        }
        AddText(text, element, symbol);
    }

    private void AddPair(IElement row, IElement name, IElement value)
    {
        var text = new InlineText();
        text.Add(name);
        // A blank name yields no clip, and then the value is left out too.
        if (AddText(text, row, "mcPair")?.Child("txtValue") is ClipText field)
            field.Text = value.TextContent.Trim();
    }

    private MovieClip? AddText(InlineText text, IElement element, string symbol)
    {
        if (IsFull || text.Text == "")
            return null;
        var clip = new CustomMovieClip(Library + symbol);
        if (clip.Child("txtMain") is not ClipText field)
            return null;
        field.Align = WebPageStyle.AlignOf(element) ?? field.Align;
        field.Text = text.Text;
        // The element's colour comes first, then the spans, outer before inner, so the innermost
        // is applied last.
        if (WebPageStyle.ColourOf(element) is { } own)
            field.AddCharColor(0, text.Text.Length, own);
        foreach (var span in text.Spans)
            AddSpan(clip, field, span);
        // What the symbol has beyond its field, taken before the field grows: a clip of 50 with a
        // field of 30 leaves 20, so text 90 high takes up 110.
        float room = clip.SrcHeight - field.SrcHeight;
        if (field.Style.Wraps)
            field.SrcHeight = field.Bounds.Height;
        Place(clip, room + field.Bounds.Height);
        return clip;
    }

    private void AddSpan(MovieClip clip, ClipText field, InlineText.Span span)
    {
        if (IsFull)
            return;
        if (span.Colour is { } colour)
            field.AddCharColor(span.From, span.To, colour);
        if (span.Address is not { } address)
            return;
        // Each area gets a touch clip of its own, larger by 8 on all sides: 100 by 20 becomes 116
        // by 36.
        foreach (var area in field.AreasOf(span.From, span.To))
        {
            var touch = Link(
                address,
                new Area(area.X - TouchMargin, area.Y - TouchMargin, area.Width + 2 * TouchMargin, area.Height + 2 * TouchMargin)
            );
            touch.Position = field.Position;
            clip.AddChild(touch);
        }
    }

    private CustomMovieClip Link(string address, Area area)
    {
        mPieces++;
        var touch = new CustomMovieClip(false) { FixedBounds = area };
        touch.AddListener(ClipEvent.Click, _ => follow(address));
        return touch;
    }

    private void AddLinkedPicture(IElement picture, string? address)
    {
        // The picture moves mY, so the link reaches from the old value to the new, across the full
        // width between the margins. A hidden or still missing picture leaves it a height of 0.
        float top = mY;
        AddBlock(picture);
        if (address != null)
            content.AddChild(Link(address, new Area(Margin, top, Width - 2 * Margin, mY - top)));
    }

    private void AddButton(IElement element, string symbol)
    {
        var clip = new CustomMovieClip(Library + symbol);
        if (Widget.LoadWidget<ButtonWidget>(clip.Child("mcBtn")) is not { } button)
            return;
        if (button.Clip.Child("txtBtn") is ClipText text)
            text.Text = element.TextContent.Trim();
        // The attribute is read at the click, not now; without it Run gets null and does nothing.
        button.OnButtonClickedCallback += _ => page.Run(element.GetAttribute("onclick"));
        Place(clip);
    }

    private void AddPicture(IElement element)
    {
        if (element.GetAttribute("src") is not { } source)
            return;
        // A picture still loading is left out and takes no room; when it arrives, the page's
        // Changed leads to a new layout.
        if (source.StartsWith(SymbolScheme, StringComparison.Ordinal))
            AddSymbol(source[SymbolScheme.Length..]);
        else if (page.FindPicture(source) is { } texture)
            AddTexture(texture);
    }

    // Only the game's own pages know its libraries.
    private void AddSymbol(string linkage)
    {
        if (!HostConfig.Instance.IsOwnPage(page.Address.AbsoluteUri))
            return;
        var clip = new CustomMovieClip(linkage) { MouseEnabled = false };
        clip.X = (Width - clip.SrcWidth) / 2;
        Place(clip, clip.SrcHeight + Margin / 2);
    }

    private void AddTexture(Texture texture)
    {
        // Shrinks but does not enlarge: a texture twice as wide as the room gets 0.5, a narrow one
        // keeps 1.
        float scale = MathF.Min(1, (Width - 2 * Margin) / texture.Width);
        var picture = new Bitmap(
            texture,
            new Area(0, 0, texture.Width, texture.Height),
            texture.Width * scale,
            texture.Height * scale
        );
        picture.X = (Width - picture.SrcWidth) / 2;
        Place(picture, picture.SrcHeight + Margin / 2);
    }

    private void Place(DisplayObject item, float? height = null)
    {
        mPieces++;
        item.Y = mY;
        content.AddChild(item);
        mY += height ?? item.SrcHeight;
    }
}
