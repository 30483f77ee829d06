/*
 * Gives the developers' scenes their common canvas, buttons and way back to the menu.
 * DeveloperSceneManager calls Show after it has reset the interface, so what a screen adds there
 * is not cleared by that reset. Buttons are remembered and destroyed with the screen.
 */
using Vantrel.Gui;

namespace Vantrel.DevTools;

/// <summary>What one of the developers' scenes shows and does.</summary>
public abstract class DeveloperScreen : Component
{
    protected const int LeftColumn = 160;
    protected const int Middle = 320;
    protected const int RightColumn = 480;

    private readonly List<TestButton> mButtonList = [];

    protected static GuiManager Gui => ServiceLocator.Require<GuiManager>();

    public abstract void Show();

    protected static void BackToMenu() => Menu.CommonUtility.GoTo(DeveloperScenes.DebugMenu);

    /// <param name="symbol">Of DevTools.mcl.</param>
    protected static FrameImage AddCanvas(string symbol)
    {
        var canvas = new FrameImage($"DevTools.swf:{symbol}");
        Gui.Root.AddChild(canvas);
        return canvas;
    }

    protected TestButton AddButton(string label, float x, float y, Action onClick)
    {
        mButtonList.Add(new TestButton(label, _ => onClick()) { Position = new Vector2(x, y) });
        return mButtonList[^1];
    }

    /// <summary>In two columns, from left to right and then downwards.</summary>
    protected void AddButtons(IEnumerable<(string Label, Action OnClick)> buttons)
    {
        // The row is index / 2 in whole numbers: entries 0 to 3 land at (160, 100), (480, 100),
        // (160, 200) and (480, 200).
        foreach (var (index, (label, onClick)) in buttons.Index())
            AddButton(label, index % 2 == 0 ? LeftColumn : RightColumn, 100 + 100 * (index / 2), onClick);
    }

    /// <summary>
    /// A screen that overrides this must call the base, or its buttons are not destroyed with it.
    /// </summary>
    protected override void OnDestroy() => mButtonList.ForEach(button => button.Destroy());
}
