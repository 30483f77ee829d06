/*
 * Sends push requests to the device's service by command name. Callers go through Instance, whose
 * factory makes a ZettikAndroid, and that class turns each method into one Call on the push
 * service. The base class has empty bodies, so a kind without push, such as ZettikiOS, accepts the
 * same calls and does nothing. Answers do not come back through these methods, which return
 * nothing.
 */
using System.Text.Json;

namespace Vantrel.Media;

/// <summary>Push messages of the device. This kind knows none; the kinds below it reach a service.</summary>
public class Zettik
{
    private static readonly PerGame<Zettik> sInstance = new(() => new ZettikAndroid());

    /// <summary>The systems to which a message goes.</summary>
    public enum SendOS
    {
        /// <summary>
        /// NotificationRegist sends the name of the member and not its number, so renaming one
        /// changes what the service receives.
        /// </summary>
        iOS = 1,
        Android = 2,
        iOSAndAndroid = 3,
        iOSKindle = 4,
        iOSAndAndroidAndKindle = 5,
    }

    public static Zettik Instance => sInstance.Value;

    /// <summary>Milliseconds since 1970 in universal time.</summary>
    public static long ConvertUnixTime(DateTime pushTime) =>
        (long)(pushTime.ToUniversalTime() - DateTime.UnixEpoch).TotalMilliseconds;

    public virtual void RequestDeviceToken() { }

    public virtual void DeviceRegist(string deviceToken, string appId, string secretKey, string guid, string kivethId) { }

    public virtual void DeviceUnregist() { }

    public virtual void MessageRegist(string fromGUID, string toGUIDs, string message, string launchOption) { }

    public virtual void MessageToKivethIds(string fromGUID, string toKivethIds, string message, string launchOption) { }

    public virtual void MessageCounter(string mid) { }

    public virtual void TagRegist(string tags, string guid) { }

    public virtual void TagRegist(int tag, int index, string guid) { }

    public virtual void NotificationRegist(string message, SendOS os, Dictionary<string, string> options) { }

    /// <summary>
    /// The pushId is what UnregisterLocalPush needs later to name the same message.
    /// </summary>
    public virtual void RegisterLocalPush(int pushId, string message, DateTime pushTime, string? sound, int badge) { }

    public virtual void UnregisterLocalPush(int pushId) { }
}

/// <summary>Hands everything to the push service of this device.</summary>
public class ZettikAndroid : Zettik
{
    /// <summary>
    /// Taken once when the object is made, so the services must be set up before Instance is first
    /// used.
    /// </summary>
    private readonly IDeviceService mJcZettikUtil = App.Services.Push;

    public override void RequestDeviceToken() => mJcZettikUtil.Call("requestDeviceToken");

    public override void DeviceRegist(string deviceToken, string appId, string secretKey, string guid, string kivethId) =>
        mJcZettikUtil.Call("registDevice", deviceToken, appId, secretKey, guid, kivethId);

    public override void DeviceUnregist() => mJcZettikUtil.Call("unregistDevice");

    /// <summary>
    /// The command names differ from the method names, here sendMessage for MessageRegist, and must
    /// stay as the service knows them.
    /// </summary>
    public override void MessageRegist(string fromGUID, string toGUIDs, string message, string launchOption) =>
        mJcZettikUtil.Call("sendMessage", fromGUID, toGUIDs, message, launchOption);

    public override void MessageToKivethIds(string fromGUID, string toKivethIds, string message, string launchOption) =>
        mJcZettikUtil.Call("sendMessageToKivethIds", fromGUID, toKivethIds, message, launchOption);

    public override void MessageCounter(string mid) => mJcZettikUtil.Call("sendMessageCounter", mid);

    public override void TagRegist(string tags, string guid) => mJcZettikUtil.Call("registTags", tags, guid);

    /// <summary>
    /// Has its own command, registSingleTag, while the overload with text uses registTags.
    /// </summary>
    public override void TagRegist(int tag, int index, string guid) => mJcZettikUtil.Call("registSingleTag", tag, index, guid);

    /// <summary>
    /// The options travel as one JSON text, for example {"a":"b"}, because the call passes plain
    /// values.
    /// </summary>
    public override void NotificationRegist(string message, SendOS os, Dictionary<string, string> options) =>
        mJcZettikUtil.Call("registNotification", message, $"{os}", JsonSerializer.Serialize(options));

    /// <summary>
    /// The time goes out as a count of milliseconds: one minute after midnight UTC on 1 January
    /// 1970 is 60000. ToUniversalTime takes a DateTime of unspecified kind as local time.
    /// </summary>
    public override void RegisterLocalPush(int pushId, string message, DateTime pushTime, string? sound, int badge) =>
        mJcZettikUtil.Call("registerLocalPush", pushId, message, ConvertUnixTime(pushTime), sound, badge);

    public override void UnregisterLocalPush(int pushId) => mJcZettikUtil.Call("unregisterLocalPush", pushId);
}

/// <summary>A device whose push messages the game does not use.</summary>
public class ZettikiOS : Zettik;
