/*
 * Gives the game a static front to the offer wall and translates its answers. Each request in
 * Kiveth becomes a Call on the plugin with a command name and its arguments, and KivethAndroid
 * passes that to the installed wall. Most answers come later through a KivethCallback as texts by
 * name; ConvertResultState and the IsConvertResult methods read them. KivethPlugin holds the
 * banner sizes and result codes, which a plugin for another wall can override.
 */
namespace Vantrel.Media;

/// <summary>An answer of the offer wall: texts by name, or none.</summary>
public delegate void KivethCallback(Dictionary<string, string>? answer);

/// <summary>The offer wall of this device.</summary>
public static class Kiveth
{
    private static readonly PerGame<KivethPlugin> sPlugin = new(() => new KivethAndroid());

    /// <summary>How an answer went.</summary>
    public enum ResultState
    {
        /// <summary>
        /// These numbers belong to the game. The wall sends codes of its own, which
        /// ConvertResultState translates: 700 becomes LackOfPoint, which is 1 here.
        /// </summary>
        CommitOver = 0,
        LackOfPoint = 1,
        Mismatching = 2,
        Unconnected = 3,
        Success = 4,
        Failure = 5,
        Ok = 6,
        Close = 7,
        Change = 8,
    }

    public enum Orientation
    {
        /// <summary>
        /// Cast to int and sent as they are, so the numbers must stay as the wall expects them.
        /// </summary>
        Portrait = 1,
        Sensor = 6,
    }

    public enum BannerSize
    {
        /// <summary>
        /// Sent to the wall as numbers; the width and height come from GetBannerSize.
        /// </summary>
        SizeStandard = 10,
        SizeStandard2x = 11,
    }

    private static KivethPlugin Plugin => sPlugin.Value;

    public static void Connect(string consumerKey, string secretKey, KivethCallback callback) =>
        Plugin.Call("connect", consumerKey, secretKey, callback);

    public static void SetGUID(string guid, KivethCallback callback) => Plugin.Call("setGUID", guid, callback);

    public static void Commit(string actionId, KivethCallback callback) => Plugin.Call("commit", actionId, callback);

    public static void GetWidgetStatus(KivethCallback callback) => Plugin.Call("getWidgetStatus", callback);

    public static void StartWidgetView(string guid, Orientation orientation, KivethCallback callback) =>
        Plugin.Call("startWidgetView", guid, (int)orientation, callback);

    public static void OfferGlobalOrientation(string guid, KivethCallback callback) =>
        Plugin.Call("offerGlobalOrientation", guid, callback);

    public static void SetOfferWebViewOrientation(Orientation orientation) =>
        Plugin.Call("setOfferWebViewOrientation", (int)orientation);

    /// <summary>
    /// The command is getBannerView, although the call shows the banner at x and y.
    /// </summary>
    public static void ShowBannerView(BannerSize size, int x, int y, KivethCallback callback) =>
        Plugin.Call("getBannerView", (int)size, x, y, callback);

    public static void CloseBanner() => Plugin.Call("closeBanner");

    public static void Suspend() => Plugin.Call("suspend");

    public static void Resume() => Plugin.Call("resume");

    public static void Close() => Plugin.Call("close");

    public static void SetDebugMode(bool isDebug) => Plugin.Call("setDebugMode", isDebug);

    /// <summary>
    /// The plugin returns an object or null; anything but a true bool counts as not connected.
    /// </summary>
    public static bool IsConnecting() => Plugin.Call("isConnect") is true;

    public static bool GetOfferFlag() => Plugin.Call("getOfferFlag") is true;

    /// <summary>Width and height of a banner in pixels of the device.</summary>
    public static Vector2 GetBannerSize(BannerSize size) => Plugin.GetBannerSize(size);

    /// <summary>
    /// An answer without a result entry gives a null code, which becomes Failure. The answer itself
    /// must not be null, so callers check that first.
    /// </summary>
    public static ResultState ConvertResultState(Dictionary<string, string> answer) =>
        Plugin.ConvertResultState(answer.GetValueOrDefault("result"));

    /// <summary>
    /// Only the exact text 1 means yes; a missing entry means no.
    /// </summary>
    public static bool IsConvertResultWidgetAvailable(Dictionary<string, string> answer) =>
        answer.GetValueOrDefault("isWidgetAvailable") == "1";

    public static bool IsConvertResultWidgetUpdated(Dictionary<string, string> answer) =>
        answer.GetValueOrDefault("isWidgetUpdated") == "1";

    /// <summary>Hears of an offer wall that was opened from a banner or from the widget.</summary>
    public static void SetOfferCallback(KivethCallback callback) => Plugin.Call("setOfferCallback", callback);
}

/// <summary>Speaks with an offer wall in its own codes.</summary>
public abstract class KivethPlugin
{
    /// <summary>
    /// The result may be null, and commands that answer later take a KivethCallback among their
    /// arguments.
    /// </summary>
    public abstract object? Call(string command, params object?[] arguments);

    /// <summary>
    /// Sizes other than SizeStandard2x are given as 320 by 50.
    /// </summary>
    public virtual Vector2 GetBannerSize(Kiveth.BannerSize size) =>
        size == Kiveth.BannerSize.SizeStandard2x ? new Vector2(640, 100) : new Vector2(320, 50);

    /// <summary>
    /// The codes are compared as exact texts. Null and codes not listed here, such as 901, end as
    /// Failure, so callers need no case for the unknown.
    /// </summary>
    public virtual Kiveth.ResultState ConvertResultState(string? code) =>
        code switch
        {
            "600" => Kiveth.ResultState.CommitOver,
            "700" => Kiveth.ResultState.LackOfPoint,
            "701" => Kiveth.ResultState.Mismatching,
            "800" => Kiveth.ResultState.Unconnected,
            "900" => Kiveth.ResultState.Success,
            "902" => Kiveth.ResultState.Ok,
            "903" => Kiveth.ResultState.Close,
            "904" => Kiveth.ResultState.Change,
            _ => Kiveth.ResultState.Failure,
        };
}

/// <summary>Hands everything to the offer wall that is installed on the device.</summary>
public class KivethAndroid : KivethPlugin
{
    public override object? Call(string command, params object?[] arguments) => App.Services.OfferWall.Call(command, arguments);
}
