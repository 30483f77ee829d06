using AngleSharp.Dom;

namespace Vantrel.Gui;

/// <summary>
/// The little that a page can say about its looks in the style of an element: the colour and the alignment of text.
/// </summary>
internal static class WebPageStyle
{
    public static Colour? ColourOf(IElement element) =>
        Find(element, "color") is { } text && Colour.TryParse(text, out var colour) ? colour : null;

    /// <summary>0 left, 1 centre, 2 right; that of the nearest element that has one.</summary>
    public static int? AlignOf(IElement? element)
    {
        for (; element != null; element = element.ParentElement)
            if (Find(element, "text-align") is { } align)
                return align switch
                {
                    "center" => 1,
                    "right" => 2,
                    _ => 0,
                };
        return null;
    }

    private static string? Find(IElement element, string property)
    {
        foreach (string rule in element.GetAttribute("style")?.Split(';') ?? [])
            if (rule.Split(':', 2) is [var name, var value] && name.Trim() == property)
                return value.Trim();
        return null;
    }
}
