/*
 * Owns the lobby's widgets and ties them to the screen's layers. They are created together with
 * the manager, Initialize attaches overlays to the header and footer layer and windows to the
 * popup layer, and Destroy takes both groups away again. In between, other lobby code reaches the
 * widgets through the properties, or by WindowType through GetWindowWidget, while Update refreshes
 * the footer and the VIP room details.
 */
using Vantrel.Chat;
using Vantrel.DevTools;
using Vantrel.Gui;
using Vantrel.Rooms;

namespace Vantrel.Lobby.Gui;

/// <summary>The lobby's footer and windows. All are made once; closing only hides them.</summary>
public class LobbyGuiManager(LobbyService service) : LobbyBaseManager(service)
{
    public enum WindowType
    {
        None = 0,
        RoomWindow = 1,
        MoneyWheelInfoWindow = 2,
        RoomAvatarListWidow = 3,
        CallListWindow = 4,
        CalledListWindow = 5,
        RewardWindow = 6,
        VipRoomKeyWindow = 7,
        CommonWindow = 8,
        ErrorWindow = 9,
    }

    /// <summary>
    /// These initializers run during construction, and several of the windows register their answer
    /// handlers in their constructors. The service's NetworkManager must therefore exist before
    /// this manager is created.
    /// </summary>
    public LobbyGuiFooterWidget Footer { get; } = new(service);
    public LobbyGuiMoneyWheelMenuWidget MoneyWheelMenu { get; } = new();
    public LobbyGuiMoneyWheelTicketMessageWidget TicketMessage { get; } = new();
    public LobbyGuiPlayButtonWidget PlayButton { get; } = new();
    public LobbyGuiBackButtonWidget BackButton { get; } = new();

    public LobbyGuiMoneyWheelInfoWindowWidget MoneyWheelInfoWindow { get; } = new();
    public LobbyGuiRoomWindowWidget RoomWindow { get; } = new(service) { _WindowType = WindowType.RoomWindow };
    public LobbyGuiRoomAvatarListWindowWidget AvatarListWindow { get; } =
        new(service) { _WindowType = WindowType.RoomAvatarListWidow };
    public LobbyGuiCallListWindowWidget CallListWindow { get; } = new(service) { _WindowType = WindowType.CallListWindow };
    public LobbyGuiCalledListWindowWidget CalledListWindow { get; } = new(service) { _WindowType = WindowType.CalledListWindow };
    public LobbyGuiRewardWindowWidget RewardWindow { get; } = new() { _WindowType = WindowType.RewardWindow };
    public LobbyGuiVipRoomKeyWindowWidget VipRoomKeyWindow { get; } = new(service) { _WindowType = WindowType.VipRoomKeyWindow };
    public LobbyGuiCommonWindowWidget MessageWindow { get; } = new();
    public LobbyGuiErrorWindowWidget ErrorWindow { get; } = new();

    /// <summary>The balloons in which the lobby speaks are those of its room.</summary>
    public ChatBalloonListWidget BalloonListWidget => _FreeRunService.GuiManager.BalloonListWidget;

    /// <summary>
    /// Initialize and Destroy both walk this list and Windows, so a new widget has to be entered in
    /// one of them to be attached and removed. Each read builds a new array around the same
    /// widgets.
    /// </summary>
    private Widget[] Overlays => [Footer, MoneyWheelMenu, TicketMessage, PlayButton, BackButton];

    /// <summary>Each lies above those before it.</summary>
    private Widget[] Windows =>
        [
            MoneyWheelInfoWindow,
            RoomWindow,
            AvatarListWindow,
            CallListWindow,
            CalledListWindow,
            RewardWindow,
            VipRoomKeyWindow,
            MessageWindow,
            ErrorWindow,
        ];

    /// <summary>
    /// The first three are matched by name because no _WindowType is set on them above. The others
    /// are found by the type given at their creation, so a new window needs its _WindowType set
    /// there. None matches no window and gives null.
    /// </summary>
    public FreeRunGuiWindowWidget? GetWindowWidget(WindowType type) =>
        type switch
        {
            WindowType.MoneyWheelInfoWindow => MoneyWheelInfoWindow,
            WindowType.CommonWindow => MessageWindow,
            WindowType.ErrorWindow => ErrorWindow,
            _ => Windows.OfType<LobbyGuiWindowWidget>().FirstOrDefault(window => window._WindowType == type),
        };

    public override void Initialize()
    {
        var gui = ServiceLocator.Require<GuiManager>();
        foreach (var overlay in Overlays)
            gui.Root_HeaderFooter.AddChild(overlay);
        // The order of the array becomes the order of the children, which is what puts the error
        // window on top.
        foreach (var window in Windows)
            gui.Root_Popup.AddChild(window);
        if (DebugInfo.IsThere)
            ShowDeveloperCounters();
    }

    /// <summary>Players never see them.</summary>
    public void ShowDeveloperCounters()
    {
        var counters = new FrameImage("LobbyBase.swf:mcDeveloper");
        counters.BindButton("AddAvatar", _LobbyService.StateManager.AddAvatar);
        counters.BindButton("AddBalloon", _LobbyService.StateManager.AddBalloon);
        Footer.AddChild(counters);
    }

    public override void Destroy()
    {
        // A widget that was never attached has no Parent and is passed over.
        foreach (var widget in Overlays.Concat(Windows))
            widget.Parent?.RemoveChild(widget, isDestroy: true);
    }

    public override void Update()
    {
        Footer.Update();
        // The remaining minutes can change while the window stays open. Calling this on each
        // update is cheap, since SetVipRoomInfo returns early when its values are the same as last
        // time.
        if (RoomWindow.IsVisible)
            RoomWindow.SetVipRoomInfo();
    }
}
