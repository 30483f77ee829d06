namespace Vantrel.Engine;

/// <summary>Tells what the game runs on.</summary>
public static class DeviceInfoUtility
{
    /// <summary>The model without its maker's name.</summary>
    public static string GetDeviceModel() => App.DeviceModel[(App.DeviceModel.LastIndexOf(' ') + 1)..];
}
