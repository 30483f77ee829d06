using Vantrel.Runtime.Audio;
using Vantrel.Runtime.Clips;

namespace Vantrel.Runtime;

/// <summary>Short names for the services of the game that runs on the calling thread.</summary>
public static class App
{
    public static Clock Clock => GameRuntime.Current.Clock;
    public static SceneSet Scenes => GameRuntime.Current.Scenes;
    public static RoutineRunner Routines => GameRuntime.Current.Routines;
    public static InputState Input => GameRuntime.Current.Input;
    public static Screen Screen => GameRuntime.Current.Screen;
    public static Rng Random => GameRuntime.Current.Random;
    public static Preferences Preferences => GameRuntime.Current.Preferences;
    public static IFiles Files => GameRuntime.Current.Platform.Files;
    public static ContentLibrary Content => GameRuntime.Current.Platform.Content;
    public static IPermissions Permissions => GameRuntime.Current.Platform.Permissions;
    public static IClipboard Clipboard => GameRuntime.Current.Platform.Clipboard;
    public static DeviceServices Services => GameRuntime.Current.Platform.Services;
    public static Network Network => GameRuntime.Current.Platform.Network;
    public static IGraphicsDevice Graphics => GameRuntime.Current.Platform.Graphics;
    public static AudioEngine Audio => GameRuntime.Current.Audio;
    public static BundleCache Bundles => GameRuntime.Current.Bundles;
    public static ClipLibrary Clips => GameRuntime.Current.Clips;
    public static Log Log => GameRuntime.Current.Log;

    public static string ProductName => GameRuntime.Current.Platform.ProductName;
    public static string Version => GameRuntime.Current.Platform.Version;
    public static string DeviceModel => GameRuntime.Current.Platform.DeviceModel;
    public static string DataPath => GameRuntime.Current.Platform.DataPath;
    public static string ExternalStoragePath => GameRuntime.Current.Platform.ExternalStoragePath;

    /// <summary>For exception filters: logs the error and says yes when the game goes on after it.</summary>
    public static bool Survives(Exception error, string what) => GameRuntime.Current.Survives(error, what);

    /// <summary>Opens a web page in the player's own browser. Whatever is no web address is left alone.</summary>
    public static void OpenBrowser(string? address)
    {
        if (
            Uri.TryCreate(address, UriKind.Absolute, out var page)
            && (page.Scheme == Uri.UriSchemeHttps || page.Scheme == Uri.UriSchemeHttp)
        )
            GameRuntime.Current.Platform.OpenBrowser(page);
        else
            Log.Write("An address that is no web page was not opened.");
    }

    /// <summary>Ends the game after the current frame.</summary>
    public static void Quit() => GameRuntime.Current.RequestQuit();
}
