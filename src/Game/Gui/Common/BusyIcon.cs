using Vantrel.Gui;

namespace Vantrel.Common;

/// <summary>The one sign that the game is waiting. It blocks touches to everything below it.</summary>
public class BusyIcon : AbstractStatefulAnimationWidget<BusyIcon>, IPopupWidget, IService
{
    private static readonly PerGame<BusyIcon?> sInstance = new();

    public BusyIcon()
        : base("CommonPopup.swf:mcLoading")
    {
        if (LoadWidgetByName<FrameImage>("mcColorDummy") is { } cover)
            cover.MouseEnabled = true;
        State_Closed = new StateClass_Closed();
        State_Opening = new StateClass_Opening();
        State_Opened = new StateClass_Opened();
        Reset();
    }

    public static BusyIcon? Instance => sInstance.Value;

    public Action<IPopupWidget>? OnOpened { get; set; }
    public Action<IPopupWidget>? OnClosed { get; set; }

    public override int Keyframe_OpeningBegin => 0;
    public override int Keyframe_OpeningEnd => 14;
    public override int Keyframe_ClosingEnd => 0;

    /// <summary>Lets the wait go on unseen.</summary>
    public bool IsHushed
    {
        set => Clip.Alpha = value ? 0 : 1;
    }

    public void OnRegisteredByServiceLocator() => sInstance.Value = this;

    /// <summary>Hides the sign and puts it on the topmost layer.</summary>
    public void Reset()
    {
        IsVisible = false;
        _StateMachine.CurrentState = State_Closed;
        ServiceLocator.Require<GuiManager>().RegisterPopupWidget(this, true, false);
    }

    /// <summary>Shows the sign; one that shows already begins again.</summary>
    public void Open()
    {
        Reset();
        Trigger();
    }

    public void Close()
    {
        TriggerExit();
        IsVisible = false;
    }
}
