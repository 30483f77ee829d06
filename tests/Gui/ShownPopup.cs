using Vantrel.Common;
using Vantrel.Gui;

namespace Vantrel.Tests.Gui;

/// <summary>The error popup that the player sees.</summary>
internal static class ShownPopup
{
    public static ErrorPopup? Find()
    {
        if (ServiceLocator.Get<GuiManager>()?.Root_ErrorPopup is not { } layer)
            return null;
        return Enumerable
            .Range(0, layer.GetChildCount())
            .Select(layer.GetChildAtIndex)
            .OfType<ErrorPopup>()
            .SingleOrDefault(popup => popup.IsVisible);
    }
}
