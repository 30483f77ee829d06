/*
 * Receives messages from the push service and hands each to the matching static callback. Start
 * puts Hear in place as the listener and then asks for the device token; Hear picks the On method
 * by the name of the message, and that method invokes its callback if one is set. The callbacks
 * live in a PerGame holder and not in the component, so they can be set without having the
 * component at hand.
 */
namespace Vantrel.Media;

/// <summary>Hears what the push service has to say and passes it on to whoever has asked for it.</summary>
public class ZettikHandler : Component
{
    private static readonly PerGame<Callbacks> sCallbacks = new(() => new Callbacks());

    public delegate void DeviceTokenReceived(string deviceToken);
    public delegate void DeviceTokenReceiveError(string response);
    public delegate void DeviceTokenRegistered(string response);
    public delegate void RemoteNotificationReceived(string userInfoJson);
    public delegate void ZettikDebugMessage(string response);

    /// <summary>
    /// Returned by reference, so callers write straight into the stored field: = replaces the
    /// present listener and += adds one.
    /// </summary>
    public static ref DeviceTokenReceived? deviceTokenReceivedDelegate => ref sCallbacks.Value.TokenReceived;
    public static ref DeviceTokenReceiveError? deviceTokenReceiveErrorDelegate => ref sCallbacks.Value.TokenError;
    public static ref DeviceTokenRegistered? deviceTokenRegisteredDelegate => ref sCallbacks.Value.Registered;
    public static ref RemoteNotificationReceived? remoteNotificationReceivedDelegate => ref sCallbacks.Value.Notification;
    public static ref ZettikDebugMessage? zettikDebugMessageDelegate => ref sCallbacks.Value.Debug;

    public void OnDeviceTokenReceived(string deviceToken) => deviceTokenReceivedDelegate?.Invoke(deviceToken);

    public void OnDeviceTokenReceiveError(string response) => deviceTokenReceiveErrorDelegate?.Invoke(response);

    public void OnDeviceTokenRegistered(string response) => deviceTokenRegisteredDelegate?.Invoke(response);

    public void OnRemoteNotificationReceived(string userInfoJson) => remoteNotificationReceivedDelegate?.Invoke(userInfoJson);

    public void OnZettikDebugMessage(string response) => zettikDebugMessageDelegate?.Invoke(response);

    protected override void Start()
    {
        // The listener goes in before the token is requested, so that an answer that comes at once
        // is heard.
        App.Services.Push.OnMessage = Hear;
        Zettik.Instance.RequestDeviceToken();
    }

    /// <summary>
    /// Without this the service would keep calling a destroyed component.
    /// </summary>
    protected override void OnDestroy() => App.Services.Push.OnMessage = null;

    protected override void OnPause(bool paused)
    {
        // Asks again on each return to the foreground; the answer takes the same way through Hear
        // as the first.
        if (!paused)
            Zettik.Instance.RequestDeviceToken();
    }

    private void Hear(string message, string text)
    {
        // The cases are the names of the methods, so renaming one also changes the message it
        // answers to. A message with another name is ignored.
        switch (message)
        {
            case nameof(OnDeviceTokenReceived):
                OnDeviceTokenReceived(text);
                break;
            case nameof(OnDeviceTokenReceiveError):
                OnDeviceTokenReceiveError(text);
                break;
            case nameof(OnDeviceTokenRegistered):
                OnDeviceTokenRegistered(text);
                break;
            case nameof(OnRemoteNotificationReceived):
                OnRemoteNotificationReceived(text);
                break;
            case nameof(OnZettikDebugMessage):
                OnZettikDebugMessage(text);
                break;
        }
    }

    private sealed class Callbacks
    {
        public DeviceTokenReceived? TokenReceived;
        public DeviceTokenReceiveError? TokenError;
        public DeviceTokenRegistered? Registered;
        public RemoteNotificationReceived? Notification;
        public ZettikDebugMessage? Debug;
    }
}
