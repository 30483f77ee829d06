namespace Vantrel.Media;

/// <summary>Reminds the player of the game while it is in the background.</summary>
public class LocalNotificationManager : IService
{
    public void OnApplicationPause(bool paused) { }
}
