/*
 * Joins the terms and the choice of graphics quality in one popup. The quality buttons work
 * through the Initialize of IGraphicQualityPopupWidget, and the yes button hands over to
 * AgreementPopupWidget.Agree, so onAgree waits for the server. While the popup is open the back
 * key is switched on and acts as the no button. Appear and Disappear therefore wrap those of the
 * base class, which add and remove the key's callback.
 */
using Menu;
using Vantrel.Common;
using Vantrel.Gui;
using Vantrel.Media;

namespace Vantrel.Title;

/// <summary>What a new player sees first: the terms, and the graphics quality that suits the device.</summary>
public class TitleMenu2PopupWidget : StartUpPopupWidget, IGraphicQualityPopupWidget
{
    /// <summary>
    /// What EnableCallback was before Appear switched it on, kept for Disappear.
    /// </summary>
    private bool mIsSpecialKeyPrevEnabled;

    public TitleMenu2PopupWidget()
        : base("GameTop.swf:mcFirstTimePopup")
    {
        BindButton($"{Window}/mcBtnPP", TitleMenuPopupWidget.ShowPrivacyPolicy);
        BindButton($"{Window}/mcBtnAgreement", TitleMenuPopupWidget.ShowTermsOfService);
        HighQualityButton = BindButton($"{Window}/mcBtnImage00", SystemSound.Choose);
        MiddleQualityButton = BindButton($"{Window}/mcBtnImage01", SystemSound.Choose);
        LowQualityButton = BindButton($"{Window}/mcBtnImage02", SystemSound.Choose);
        // Needs the three buttons above to be set already. It starts from the quality preferred
        // for the device, where GraphicQualityPopupWidget passes none.
        this.Initialize(GraphicQualityConfig.GetPreferredQuality());
        AgreeButton = BindButton($"{Window}/mcBtnYes", SystemSound.Confirm, Close);
        DisagreeButton = BindButton($"{Window}/mcBtnNo", SystemSound.Cancel, Close);
    }

    public ButtonWidget HighQualityButton { get; }
    public ButtonWidget MiddleQualityButton { get; }
    public ButtonWidget LowQualityButton { get; }
    public ButtonWidget AgreeButton { get; }
    public ButtonWidget DisagreeButton { get; }

    protected override string Window => "mcTeamMember";

    private static SpecialKeyManager? Keys => ServiceLocator.Get<InputManager>()?._SpecialKeyManager;

    public static TitleMenu2PopupWidget ShowTitleMenu2Popup(Action? onAgree)
    {
        var popup = new TitleMenu2PopupWidget();
        popup.AgreeButton.OnButtonClickedCallback += _ => AgreementPopupWidget.Agree(onAgree);
        // A no changes nothing on the server; the popup closes and the game goes to the top.
        popup.DisagreeButton.OnButtonClickedCallback += _ => ErrorPopup.GotoTop();
        popup.Open(false, false);
        return popup;
    }

    /// <summary>The back key is a no. It works here although it is silent for new players otherwise.</summary>
    protected override void OnBackKey() => Multicast.Raise(DisagreeButton.OnButtonClickedCallback, DisagreeButton);

    protected override void Appear()
    {
        if (Keys is { } keys)
        {
            // Read before it is overwritten. For a new player whose back key is off, false is
            // stored here, true holds while the popup is open, and Disappear writes false again.
            mIsSpecialKeyPrevEnabled = keys.EnableCallback;
            keys.EnableCallback = true;
        }
        base.Appear();
    }

    protected override void Disappear()
    {
        // The counterpart of Appear: the earlier setting comes back, and the base class then takes
        // the callback off the key. Without an input manager nothing is written.
        Keys?.EnableCallback = mIsSpecialKeyPrevEnabled;
        base.Disappear();
    }

    private void Close() => IPopupWidgetExtension.Close(this);
}
