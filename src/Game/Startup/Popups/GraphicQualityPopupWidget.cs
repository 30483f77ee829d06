using Menu;
using Vantrel.Gui;
using Vantrel.Media;

namespace Vantrel.Title;

/// <summary>Lets the player choose the graphics quality.</summary>
public class GraphicQualityPopupWidget() : StartUpPopupWidget("GameTop.swf:mcImageQuality"), IGraphicQualityPopupWidget
{
    public ButtonWidget HighQualityButton { get; private set; } = null!;
    public ButtonWidget MiddleQualityButton { get; private set; } = null!;
    public ButtonWidget LowQualityButton { get; private set; } = null!;
    public ButtonWidget CloseButton { get; private set; } = null!;

    protected override string Window => "mcTeamMember";
    protected override bool HasOpeningSound => false;

    public static GraphicQualityPopupWidget ShowGraphicQualityPopup(Action? onClose)
    {
        var popup = new GraphicQualityPopupWidget();
        if (onClose != null)
            popup.CloseButton.OnButtonClickedCallback += _ => onClose();
        SystemSound.Play(SystemSound.Open);
        popup.Open(false, false);
        return popup;
    }

    protected override void OnBackKey() => IPopupWidgetExtension.Close(this);

    protected override void OnInitialize()
    {
        base.OnInitialize();
        HighQualityButton = Bind<ButtonWidget>($"{Window}/mcBtnHighQuality");
        MiddleQualityButton = Bind<ButtonWidget>($"{Window}/mcBtnMiddleQuality");
        LowQualityButton = Bind<ButtonWidget>($"{Window}/mcBtnLowQuality");
        this.Initialize();
        CloseButton = BindButton($"{Window}/mcBtnOK", OnBackKey);
    }
}
