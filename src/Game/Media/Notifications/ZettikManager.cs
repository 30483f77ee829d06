/*
 * Keeps the push token and the player's ids, and registers the device when a token is there and
 * push is enabled. InitializeZettik stores the ids and the flag and hooks into ZettikHandler;
 * tokens then arrive through OnDeviceTokenReceived. DeviceRegist and DeviceUnregist switch push on
 * and off later. The state sits in one Registration object that the static properties read.
 */
using System.Text.Json;

namespace Vantrel.Media;

/// <summary>Registers this device for push messages once its token and the player are known.</summary>
public static class ZettikManager
{
    private static readonly PerGame<Registration> sRegistration = new(() => new Registration());

    public static string? mDeviceToken => sRegistration.Value.DeviceToken;
    public static string mAppId => App.Services.Setting("PushAppId");
    public static string mSecretKey => App.Services.Setting("PushSecretKey");
    public static string mGuId => sRegistration.Value.GuId;
    public static string mKivethId => sRegistration.Value.KivethId;
    public static bool mEnable => sRegistration.Value.IsEnabled;

    public static void InitializeZettik(string kivethId, string guId, bool enable)
    {
        // The ids and the flag are stored before the callbacks are set, because an arriving token
        // may register at once and uses them.
        sRegistration.Value.KivethId = kivethId;
        sRegistration.Value.GuId = guId;
        sRegistration.Value.IsEnabled = enable;
        ZettikHandler.deviceTokenReceivedDelegate = OnDeviceTokenReceived;
        ZettikHandler.remoteNotificationReceivedDelegate = OnRemoteNotificationReceived;
        ZettikHandler.deviceTokenRegisteredDelegate = OnDeviceTokenRegistered;
        // The token of the start has come before anybody listened, and a desktop may never ask for it again.
        if (mDeviceToken == null)
            Zettik.Instance.RequestDeviceToken();
    }

    public static void DeviceRegist()
    {
        // Does nothing without a token or when push is already on; without a token the flag stays
        // off too.
        if (mDeviceToken is not { } token || mEnable)
            return;
        sRegistration.Value.IsEnabled = true;
        Register(token);
    }

    public static void DeviceUnregist()
    {
        if (!mEnable)
            return;
        // With the flag off, a token that comes later is stored but not registered.
        sRegistration.Value.IsEnabled = false;
        Zettik.Instance.DeviceUnregist();
    }

    public static void OnDeviceTokenReceived(string deviceToken)
    {
        // Stored even when push is off, so that DeviceRegist can use it later.
        sRegistration.Value.DeviceToken = deviceToken;
        if (mEnable)
            Register(deviceToken);
    }

    public static void OnDeviceTokenRegistered(string response) { }

    /// <summary>Reports that a message has arrived, if it says which one it is.</summary>
    public static void OnRemoteNotificationReceived(string userInfoJson)
    {
        try
        {
            using var message = JsonDocument.Parse(userInfoJson);
            // TryGetProperty throws on anything but an object, so the kind is checked first. Both
            // {"mid":42} and {"mid":"42"} report 42, while [1] is passed over without a log entry.
            if (message.RootElement.ValueKind == JsonValueKind.Object && message.RootElement.TryGetProperty("mid", out var mid))
                Zettik.Instance.MessageCounter($"{mid}");
        }
        catch (JsonException)
        {
            App.Log.Write("A push message could not be read.");
        }
    }

    private static void Register(string deviceToken) => Zettik.Instance.DeviceRegist(deviceToken, mAppId, mSecretKey, mGuId, "");

    private sealed class Registration
    {
        public string? DeviceToken;
        public string GuId = "";
        public string KivethId = "";
        public bool IsEnabled;
    }
}
