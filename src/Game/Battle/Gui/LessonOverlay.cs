using Vantrel.Gui;

namespace Vantrel.Battle;

/// <summary>What one step of a lesson lays over a battle of either kind: a mask, and a page that takes no touches.</summary>
public sealed class LessonOverlay
{
    private readonly List<Widget> mShown = [];

    private static GuiManager Layers => ServiceLocator.Require<GuiManager>();

    public void ShowMask(string symbol, Action onTap)
    {
        var mask = new MaskWidget(symbol);
        mask.SetTapCallback(onTap);
        Layers.Mask.AddChild(mask);
        mShown.Add(mask);
    }

    public AnimationWidget ShowPage(string symbol)
    {
        var page = new AnimationWidget(symbol) { MouseEnabled = false, MouseChildrenEnabled = false };
        Layers.Root_HighLight.AddChildAt(page, 0);
        mShown.Add(page);
        return page;
    }

    public void Clear()
    {
        foreach (var widget in mShown)
            widget.Parent?.RemoveChild(widget, isDestroy: true);
        mShown.Clear();
    }
}
