using Vantrel.Common;
using Vantrel.Localize;
using Vantrel.Net;
using Vantrel.Rooms;

namespace Vantrel.Battle.Gvg;

// The socket: opening it, and standing pauses and breaks.
public partial class GvgBattleManager
{
    private Action? mUpdateSocket;
    private bool mHasSocketOpened;

    // Raised before the battle itself deals with the pause.
    public Action? ApplicationPauseCallback;
    public Action? ApplicationResumeCallback;

    /// <summary>After a long pause, until the next update.</summary>
    public bool IsWaitResume { get; set; }

    public float LastPauseTime { get; private set; }
    public float LastResumeTime { get; private set; }

    /// <summary>The server has nothing more for this player.</summary>
    public bool IsAbandoned { get; private set; }

    /// <summary>Less than a second is left, so a new connection would find no battle.</summary>
    public bool IsOutOfTime => IsInitialized && RemainBattleTime < 1;

    /// <summary>Sends requests in the way of the present state. None after the finish.</summary>
    public static NetworkEventBase_Gvg? Server => ServiceLocator.Get<NetworkEventBase_Gvg>();

    public static void RetrySocketConnect() => ServiceLocator.Get<WebSocketClient>()?.Connect();

    /// <summary>Leads to the club room, or home if that is closed to the player.</summary>
    public static void GoToClubRoom() =>
        FreeRunUtility.RequestGetLoginInfo(
            FreeRunInformationData.ConnectionType.Club,
            onRefused: () => Menu.CommonUtility.GoTo(Menu.MenuMain.SceneName)
        );

    public override void OnApplicationPause()
    {
        ApplicationPauseCallback?.Invoke();
        LastPauseTime = BattleTimeSinceStartup;
    }

    public override void OnApplicationResume()
    {
        ApplicationResumeCallback?.Invoke();
        LastResumeTime = BattleTimeSinceStartup;
        IsWaitResume = LastResumeTime - LastPauseTime >= GvgConfig.PauseTimeForRequestDynamicData;
        if (!IsWaitResume)
            return;
        ServiceLocator.Get<SessionManager>()?.CloseAll();
        // Its answer is dropped with the rest.
        if (!IsInDuel)
            EndAttack();
        if (!IsTutorial)
            CatchUp();
        Timers.RegisterOneTick(CheckSocket);
    }

    /// <summary>The battle goes on without him, and the server keeps it.</summary>
    public override void OnApplicationQuit() { }

    /// <summary>Holds a message back that comes before the battle is set up; the player's retry offers it again.</summary>
    public Action<T> CreateWebSocketChecker<T>(Action<T> receiver)
    {
        return Check;

        void Check(T message)
        {
            if (mBattleInitialzeData != null)
                receiver(message);
            else
                ErrorPopup.ShowCommError(() => Check(message));
        }
    }

    /// <summary>Stops the battle where it stands, tells the player that it is over, and leaves.</summary>
    public void Abandon()
    {
        if (IsAbandoned)
            return;
        IsAbandoned = true;
        Disconnect();
        ForceDisableUpdate();
        ErrorPopup.ShowSimpleError(DisplayText.Of(ErrorPopupLocalizeKey.GvgTimeOut), "", GoToClubRoom);
    }

    internal static void Skip(string what) => GDebug.Log($"The guild battle has skipped {what}.", isForceLog: true);

    /// <summary>The same as <see cref="Server"/>, for a state that has brought its own.</summary>
    private static NetworkEventBase_Gvg RequireServer() => ServiceLocator.Require<NetworkEventBase_Gvg>();

    private static void Disconnect()
    {
        ServiceLocator.UnregisterService<SessionManager>();
        ServiceLocator.UnregisterService<WebSocketClient>();
    }

    private void InitializeWebSocket(string address)
    {
        WebSocketClient_Vantrel.Reset();
        if (ServiceLocator.Get<WebSocketClient>() != null)
            return;
        if (IsTutorial)
            ExecuteTutorial();
        var client = new WebSocketClient(ref mUpdateSocket, IsTutorial ? null : address)
        {
            OnOpenedCallback = OnSocketOpened,
            OnErrorCallback = CheckSocket,
        };
        Timers.RegisterUpdate(mUpdateSocket, EUpdateFrequency.Frequency_5);
        ServiceLocator.RegisterService(client);
        new GvgReceivers(this, client).Register();
    }

    // A new socket hears nothing until it has asked for something.
    private void OnSocketOpened()
    {
        if (mHasSocketOpened)
            CatchUp();
        mHasSocketOpened = true;
    }

    private void CatchUp()
    {
        if (_StateMachine.CurrentState is IStartUpState waiting)
            waiting.AskAgain();
        else
            Server?.Uplink_RequestDynamicData(UpdateReason.Resumed);
    }

    private void CheckSocket()
    {
        if (ServiceLocator.Get<WebSocketClient>() is not { IsAlive: false })
            return;
        if (IsOutOfTime)
            Abandon();
        else
            ErrorPopup.ShowCommError(RetrySocketConnect);
    }
}
