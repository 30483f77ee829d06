namespace Vantrel.Runtime;

/// <summary>The services of others that the game uses. As they stand they keep everything on this machine.</summary>
public sealed class DeviceServices
{
    /// <summary>Push messages and reminders.</summary>
    public IDeviceService Push { get; init; } = new QuietPushService();
    public IDeviceService OfferWall { get; init; } = new QuietService();
    public IDeviceService CrashReports { get; init; } = new QuietService();

    /// <summary>Learns which advertisement brought a player.</summary>
    public IDeviceService Attribution { get; init; } = new QuietService();
    public ISignInService SignIn { get; init; } = new NoSignIn();

    /// <summary>The address with which the game was started; empty without one.</summary>
    public string LaunchUrl { get; init; } = "";

    /// <summary>Keys of the accounts at these services and addresses of pages elsewhere.</summary>
    public IReadOnlyDictionary<string, string> Settings { get; init; } = new Dictionary<string, string>();

    /// <summary>A setting, or an empty text.</summary>
    public string Setting(string name) => Settings.GetValueOrDefault(name, "");
}
