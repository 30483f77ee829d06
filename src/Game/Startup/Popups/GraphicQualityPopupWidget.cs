/*
 * Offers three quality buttons and one to close. The choosing itself lies in the Initialize that
 * comes with IGraphicQualityPopupWidget, while this class supplies the buttons and opens and
 * closes the popup.
 */
using Menu;
using Vantrel.Gui;
using Vantrel.Media;

namespace Vantrel.Title;

/// <summary>Lets the player choose the graphics quality.</summary>
public class GraphicQualityPopupWidget : StartUpPopupWidget, IGraphicQualityPopupWidget
{
    public GraphicQualityPopupWidget()
        : base("GameTop.swf:mcImageQuality")
    {
        HighQualityButton = Bind<ButtonWidget>($"{Window}/mcBtnHighQuality");
        MiddleQualityButton = Bind<ButtonWidget>($"{Window}/mcBtnMiddleQuality");
        LowQualityButton = Bind<ButtonWidget>($"{Window}/mcBtnLowQuality");
        // Comes after the three quality buttons are bound, since it gets them through this
        // object's properties, which are null until then.
        this.Initialize();
        CloseButton = BindButton($"{Window}/mcBtnOK", OnBackKey);
    }

    public ButtonWidget HighQualityButton { get; }
    public ButtonWidget MiddleQualityButton { get; }
    public ButtonWidget LowQualityButton { get; }
    public ButtonWidget CloseButton { get; }

    protected override string Window => "mcTeamMember";
    /// <summary>
    /// ShowGraphicQualityPopup plays the opening sound itself; with true here, Appear would play it
    /// a second time.
    /// </summary>
    protected override bool HasOpeningSound => false;

    public static GraphicQualityPopupWidget ShowGraphicQualityPopup(Action? onClose)
    {
        var popup = new GraphicQualityPopupWidget();
        // The title menu passes null, as it has nothing to do afterwards.
        if (onClose != null)
            popup.CloseButton.OnButtonClickedCallback += _ => onClose();
        SystemSound.Play(SystemSound.Open);
        popup.Open(false, false);
        return popup;
    }

    protected override void OnBackKey() => IPopupWidgetExtension.Close(this);
}
