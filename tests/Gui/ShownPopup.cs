using Vantrel.Common;
using Vantrel.Gui;

namespace Vantrel.Tests.Gui;

/// <summary>The error popup that the player sees.</summary>
internal static class ShownPopup
{
    public static ErrorPopup? Find()
    {
        var layer = ServiceLocator.Get<GuiManager>()!.Root_ErrorPopup;
        return Enumerable.Range(0, layer.GetChildCount()).Select(layer.GetChildAtIndex).OfType<ErrorPopup>().SingleOrDefault(popup => popup.IsVisible);
    }
}
