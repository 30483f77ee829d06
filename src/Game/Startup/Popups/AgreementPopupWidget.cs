/*
 * Shows the terms with a yes and a no button, both of which close the popup. Yes then goes through
 * Agree, which reports to the server, marks the held start-up data and calls onAgree. No leads to
 * ErrorPopup.GotoTop, and so does a report that fails. TitleMenu2PopupWidget uses the same Agree
 * for its own yes button.
 */
using Menu;
using Vantrel.Common;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Title;

/// <summary>Asks the player to agree to the terms.</summary>
public class AgreementPopupWidget : StartUpPopupWidget
{
    public AgreementPopupWidget()
        : base("GameTop.swf:mcAgreementPopup")
    {
        BindButton($"{Window}/mcBtnPP", TitleMenuPopupWidget.ShowPrivacyPolicy);
        BindButton($"{Window}/mcBtnAgreement", TitleMenuPopupWidget.ShowTermsOfService);
        AgreeButton = BindButton($"{Window}/mcBtnYes", SystemSound.Confirm, Close);
        DisagreeButton = BindButton($"{Window}/mcBtnNo", SystemSound.Cancel, Close);
    }

    public ButtonWidget AgreeButton { get; }
    public ButtonWidget DisagreeButton { get; }

    protected override string Window => "mcWinAgreement";

    public static AgreementPopupWidget ShowAgreementPopup(Action? onAgree)
    {
        var popup = new AgreementPopupWidget();
        // Added to the Close from the constructor and not put in its place, so one click both
        // closes the popup and sends the answer.
        popup.AgreeButton.OnButtonClickedCallback += _ => Agree(onAgree);
        popup.DisagreeButton.OnButtonClickedCallback += _ => OnDisagree();
        popup.Open(false, false);
        return popup;
    }

    /// <summary>Tells the server that the player agrees, and goes on once it knows.</summary>
    public static void Agree(Action? onAgree) =>
        Calls.AgreedTerms.Send(
            new() { IsPrivacyPolicyAgreed = 1, IsTermsOfServiceAgreed = 1 },
            () =>
            {
                // The server knows by now, and the data held here must follow, or it would still
                // call the terms open. Where no start-up data is held there is nothing to mark,
                // and onAgree runs all the same.
                if (StartUpData.GetStartUpData() is { } data)
                {
                    data.IsTermsAgreed = true;
                    StartUpData.SetStartUpData(data);
                }
                onAgree?.Invoke();
            },
            ErrorPopup.GotoTop
        );

    public static void OnDisagree() => ErrorPopup.GotoTop();

    protected override void OnBackKey()
    {
        SystemSound.Play(SystemSound.Confirm);
        Close();
    }

    private void Close() => IPopupWidgetExtension.Close(this);
}
