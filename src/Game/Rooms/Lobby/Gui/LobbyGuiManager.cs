using Vantrel.Chat;
using Vantrel.DevTools;
using Vantrel.Gui;
using Vantrel.Rooms;

namespace Vantrel.Lobby.Gui;

/// <summary>The lobby's footer and windows. All are made once; closing only hides them.</summary>
public class LobbyGuiManager : LobbyBaseManager
{
    private Widget[] mWidgets = [];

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

    public LobbyGuiFooterWidget Footer { get; private set; } = null!;
    public LobbyGuiMoneyWheelMenuWidget MoneyWheelMenu { get; private set; } = null!;
    public LobbyGuiMoneyWheelTicketMessageWidget TicketMessage { get; private set; } = null!;
    public LobbyGuiPlayButtonWidget PlayButton { get; private set; } = null!;
    public LobbyGuiBackButtonWidget BackButton { get; private set; } = null!;
    public LobbyGuiRoomWindowWidget RoomWindow { get; private set; } = null!;
    public LobbyGuiMoneyWheelInfoWindowWidget MoneyWheelInfoWindow { get; private set; } = null!;
    public LobbyGuiRoomAvatarListWindowWidget AvatarListWindow { get; private set; } = null!;
    public LobbyGuiCallListWindowWidget CallListWindow { get; private set; } = null!;
    public LobbyGuiCalledListWindowWidget CalledListWindow { get; private set; } = null!;
    public LobbyGuiRewardWindowWidget RewardWindow { get; private set; } = null!;
    public LobbyGuiVipRoomKeyWindowWidget VipRoomKeyWindow { get; private set; } = null!;
    public LobbyGuiCommonWindowWidget MessageWindow { get; private set; } = null!;
    public LobbyGuiErrorWindowWidget ErrorWindow { get; private set; } = null!;

    /// <summary>The balloons in which the lobby speaks are those of its room.</summary>
    public ChatBalloonListWidget BalloonListWidget => _FreeRunService.GuiManager.BalloonListWidget;

    public FreeRunGuiWindowWidget? GetWindowWidget(WindowType type) =>
        type switch
        {
            WindowType.RoomWindow => RoomWindow,
            WindowType.MoneyWheelInfoWindow => MoneyWheelInfoWindow,
            WindowType.RoomAvatarListWidow => AvatarListWindow,
            WindowType.CallListWindow => CallListWindow,
            WindowType.CalledListWindow => CalledListWindow,
            WindowType.RewardWindow => RewardWindow,
            WindowType.VipRoomKeyWindow => VipRoomKeyWindow,
            WindowType.CommonWindow => MessageWindow,
            WindowType.ErrorWindow => ErrorWindow,
            _ => null,
        };

    public override void Initialize(LobbyService service)
    {
        base.Initialize(service);
        Footer = new(service);
        MoneyWheelMenu = new();
        TicketMessage = new();
        PlayButton = new();
        BackButton = new();
        Widget[] overlays = [Footer, MoneyWheelMenu, TicketMessage, PlayButton, BackButton];

        MoneyWheelInfoWindow = new();
        RoomWindow = new(service);
        AvatarListWindow = new(service);
        CallListWindow = new(service);
        CalledListWindow = new(service);
        RewardWindow = new();
        VipRoomKeyWindow = new(service);
        MessageWindow = new();
        ErrorWindow = new();
        // Each lies above those before it.
        Widget[] windows =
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
        var gui = ServiceLocator.Require<GuiManager>();
        foreach (var overlay in overlays)
            gui.Root_HeaderFooter.AddChild(overlay);
        foreach (var window in windows)
            gui.Root_Popup.AddChild(window);
        mWidgets = [.. overlays, .. windows];
        if (DebugInfo.IsThere)
            ShowDeveloperCounters();
    }

    /// <summary>Players never see them.</summary>
    public void ShowDeveloperCounters() => Footer.AddChild(new FrameImage("LobbyBase.swf:mcDeveloper"));

    public override void Destroy()
    {
        foreach (var widget in mWidgets)
            widget.Parent?.RemoveChild(widget, isDestroy: true);
    }

    public override void Update()
    {
        Footer.Update();
        if (RoomWindow.IsVisible)
            RoomWindow.SetVipRoomInfo();
    }
}
