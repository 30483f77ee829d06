/*
 * Shows or hides two strips by a SpacerType whose bits stand for footer and header. Registering
 * the service makes the strips, hidden at first, only when the device offset is not zero; without
 * them the chosen type is still recorded but nothing is drawn. The property and SetSpacerVisible
 * both end in UpdateSpacerType.
 */
using Vantrel.Gui;

namespace Vantrel.Common;

/// <summary>Which of the strips above and below the interface show.</summary>
public enum SpacerType
{
    None = 0,
    FooterOnly = 1,
    HeaderOnly = 2,
    Both = 3,
}

/// <summary>Fills the bands that a screen taller than the interface leaves free.</summary>
public class SpacerManager : IService
{
    private SpacerType mSpacerType;
    private FrameImage? mHeaderWidget;
    private FrameImage? mFooterWidget;

    public SpacerType _SpacerType
    {
        get => mSpacerType;
        set
        {
            // An equal value is skipped here, whereas UpdateSpacerType applies it again.
            if (value != mSpacerType)
                UpdateSpacerType(value);
        }
    }

    public void OnRegisteredByServiceLocator()
    {
        if (MovieClipOverlayCameraBehaviour.UiDeviceOffset.Y == 0)
            return;
        mHeaderWidget = MakeStrip("Spacer.swf:mcSpacerTop");
        mFooterWidget = MakeStrip("Spacer.swf:mcSpacerLower");
    }

    public void OnUnregisteredByServiceLocator()
    {
        mHeaderWidget?.RemoveFromParent();
        mFooterWidget?.RemoveFromParent();
        mHeaderWidget = null;
        mFooterWidget = null;
    }

    /// <summary>
    /// A header without a footer gives 2 | 0, which is HeaderOnly; two true values give 3, which is
    /// Both.
    /// </summary>
    public void SetSpacerVisible(bool isHeaderVisible, bool isFooterVisible) =>
        UpdateSpacerType((isHeaderVisible ? SpacerType.HeaderOnly : 0) | (isFooterVisible ? SpacerType.FooterOnly : 0));

    public void UpdateSpacerType(SpacerType spacerType)
    {
        mSpacerType = spacerType;
        // A value outside 0 to 3 has been recorded by now, but leaves the strips as they were.
        if (mHeaderWidget == null || mFooterWidget == null || spacerType is < SpacerType.None or > SpacerType.Both)
            return;
        mHeaderWidget.IsVisible = (spacerType & SpacerType.HeaderOnly) != 0;
        mFooterWidget.IsVisible = (spacerType & SpacerType.FooterOnly) != 0;
    }

    private static FrameImage MakeStrip(string path)
    {
        var strip = new FrameImage(path) { IsVisible = false };
        ServiceLocator.Require<GuiManager>().Root_DontDestroyOnReset.AddChild(strip);
        return strip;
    }
}
