using Vantrel.Common;
using Vantrel.Gui;

namespace Vantrel.Tests.Gui;

/// <summary>The error popup that the player sees.</summary>
internal static class ShownPopup
{
    public static ErrorPopup? Find() =>
        ServiceLocator.Get<GuiManager>()?.Root_ErrorPopup.VisibleChildren.OfType<ErrorPopup>().SingleOrDefault();
}
