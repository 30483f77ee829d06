using Vantrel.Gui;
using Vantrel.Media;

namespace Vantrel.Adventure;

/// <summary>Plays a movie behind all else of the story: it shows where the background is hidden.</summary>
public sealed class AdvVideoPlayerWidget : TextureWidget
{
    private SceneObject? mObject;

    /// <summary>A template that is missing or has no movie plays nothing.</summary>
    /// <param name="loopFrom">The frame to which it goes back at its end; scripts never give one.</param>
    /// <param name="onFinished">Not called for one that is stopped.</param>
    public void Play(string templatePath, int? loopFrom = null, Action? onFinished = null)
    {
        Stop();
        mObject = AdventureUtility.CreateObject(templatePath);
        if (mObject?.GetInChildren<VideoPlayer>() is not { } player)
            return;
        var picture = player.Play(onEndReached: loopFrom is { } frame ? () => player.Seek(frame) : Stop + onFinished);
        SetTexture(picture, default, false);
        Position = GameConfig.BASE_SCREEN_RESOLUSION / 2;
    }

    public void Stop()
    {
        DestroyBitmap();
        ResourceManager.Instance.DestroyGameObject(mObject);
        mObject = null;
    }
}
