using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>The window in which the navigator asks before a draw, and the way from the server's answer to the show.</summary>
public abstract class GachaConfirmation : FrontPopupBaseWidget
{
    private const int NavigatorEnd = 60;

    protected GachaConfirmation()
        : base($"{MenuGacha.SwfName}:mc07Popup_Message")
    {
        Window = Bind<FrameImage>("mc07Popup");
        mc00Btn00_Ok01 = Window.BindButton(
            "mc00Btn00_Ok01",
            SystemSound.Confirm,
            () =>
            {
                if (IsOpen)
                    OnOk?.Invoke();
            }
        );
    }

    /// <summary>The frames of the navigator's face.</summary>
    public enum FaceType
    {
        Normal = 0,
        Smile = 1,
        Angry = 2,
        Sad = 3,
        Surprise = 4,
    }

    protected FrameImage Window { get; }
    protected ButtonWidget mc00Btn00_Ok01 { get; }
    protected Action? OnOk { get; set; }
    protected RequestGuard Guard { get; } = new();
    protected MenuGachaStorage Storage { get; } = ServiceLocator.Require<MenuGachaStorage>();
    protected GachaResourcesManager Resources { get; } = ServiceLocator.Require<GachaResourcesManager>();

    protected void ChangeNavigator(FaceType face, string line)
    {
        Window.SetFrame("mc07Navi/mc07NaviChara_All", (int)face);
        Window.SetText("mc07Navi/Txt_Serif00", line);
        Window.Bind<AnimationWidget>("mc07Navi").PlayAnimation(0, NavigatorEnd);
    }

    /// <summary>Stores the results, clears the screen and starts the show when its objects are there.</summary>
    protected virtual void OnPutResult(GachaResultData result)
    {
        // The home screen will tell of results that came too late to be shown.
        if (ServiceLocator.Get<MenuGachaStorage>() != Storage)
            return;
        if (IsOpen)
            ClosePopup();
        Storage.Store(result);
        ServiceLocator.Require<GachaTop>().HideAllView();
        Resources.ShowObjects.Load(ServiceLocator.Require<GachaCutSceneController>().StartCutscene);
    }
}
