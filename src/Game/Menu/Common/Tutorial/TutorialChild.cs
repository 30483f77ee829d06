using Vantrel.Gui;

namespace Menu;

/// <summary>One step of a tutorial on the screen.</summary>
public interface ITutorialLayer
{
    void OpenLayer(Action? onTap);
    void CloseLayer();
    void PlayLayer();
}

/// <summary>Lies over a screen and swallows every tap but those on what it speaks of.</summary>
public class TutorialChild : AnimationWidget, IPopupWidget, ITutorialLayer
{
    private const int MostVeils = 10;

    private Action? mButtonEvent;

    public TutorialChild(string path)
        : base(path)
    {
        IsVisible = false;
        if (GetChildObjectByName("mcTouchEvent") != null)
        {
            eventBtn = BindButton("mcTouchEvent", () => mButtonEvent?.Invoke());
        }
        else if (GetChildObjectByName("mcPopupEtcWin") != null)
        {
            Bind<FrameImage>("mcPopupEtcWin").MouseEnabled = true;
            eventBtn = LoadWidgetByPath<ButtonWidget>("mcPopupEtcWin/mcRedBtn");
        }
        foreach (var veil in LoadWidgetListByName<FrameImage>("bg", digits: 3).Take(MostVeils))
            veil.MouseEnabled = true;
    }

    public Action<IPopupWidget>? OnOpened { get; set; }
    public Action<IPopupWidget>? OnClosed { get; set; }

    public ButtonWidget? eventBtn { get; }

    /// <summary>For a layer whose touches need a ground of their own; none does.</summary>
    public FrameImage? eventArea { get; set; }

    public void OpenLayer(Action? onTap)
    {
        ServiceLocator.Require<GuiManager>().RegisterPopupWidget(this, false, false);
        IsVisible = true;
        // It lights up a part of a page that often opens with it.
        App.Screen.TurnPage();
        mButtonEvent = onTap;
    }

    public void CloseLayer()
    {
        ServiceLocator.Require<GuiManager>().UnRegisterPopupWidget(this);
        IsVisible = false;
    }

    public void PlayLayer() => PlayAnimation(0, LastFrame);
}
