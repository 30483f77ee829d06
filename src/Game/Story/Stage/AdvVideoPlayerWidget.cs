using Vantrel.Gui;
using Vantrel.Media;

namespace Vantrel.Adventure;

/// <summary>Plays a movie once, behind all else of the story: it shows where the background is hidden.</summary>
public sealed class AdvVideoPlayerWidget : TextureWidget
{
    private SceneObject? mObject;

    /// <summary>A template that is missing or has no movie plays nothing.</summary>
    public void Play(string templatePath)
    {
        Stop();
        mObject = AdventureUtility.CreateObject(templatePath);
        if (mObject?.GetInChildren<VideoPlayer>() is not { } player) return;
        var picture = player.Play(onEndReached: Stop);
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
