using Vantrel.Gui;
using Vantrel.Media;

namespace Menu;

/// <summary>A window about clubs. It opens without a sound, since the button that leads to it has made one.</summary>
public abstract class ClubPopup : FrontPopupBaseWidget
{
    /// <param name="window">The clip in which all its parts lie.</param>
    protected ClubPopup(string path, string window, string? closeButton = "mcCloseBtn")
        : base(path)
    {
        Window = Bind<FrameImage>(window);
        if (closeButton != null)
            Window.BindButton(closeButton, SystemSound.Cancel, ClosePopup);
    }

    protected static MenuClubStorage Storage => MenuClubStorage.Current;

    protected FrameImage Window { get; }

    public override void OpenPopup() => ShowPopup();

    /// <summary>The button makes a sound, the back key none.</summary>
    public override void ClosePopup() => HidePopup();

    public override void HidePopup()
    {
        if (!IsOpen)
            return;
        base.HidePopup();
        OnLeft();
    }

    /// <summary>Drops an answer that comes after its scene has gone.</summary>
    protected static Action<T> InThisScene<T>(Action<T> show)
    {
        var scene = VantrelSceneManager.CurrentScene;
        return Callback.While(() => scene == VantrelSceneManager.CurrentScene, show);
    }

    /// <summary>For a window that stays shut until it has something to show.</summary>
    protected Action<T> ThenOpen<T>(Action<T> show) => InThisScene(show + (_ => ShowPopup()));

    /// <summary>For a window that begins with what others can change too.</summary>
    protected void OpenWithLatestClub(Action show) =>
        Storage.UpdateStorageData(() =>
        {
            show();
            ShowPopup();
        });

    /// <summary>For a window to which he has lost the right. The menu behind it learns of that too.</summary>
    protected void Retreat()
    {
        HidePopup();
        ServiceLocator.Get<MenuClubStorage>()?.UpdateStorageData();
    }

    /// <summary>It has begun to close, in whatever way.</summary>
    protected virtual void OnLeft() { }
}
