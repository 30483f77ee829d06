namespace Vantrel.Gui;

/// <summary>Shows messages in the way of one platform.</summary>
public interface IDialogInterface
{
    void Show(string message, PlatformDialog.Type buttonType);
    void Show(string title, string message, PlatformDialog.Type buttonType);
    void SetButtonLabel(string positive);
    void SetButtonLabel(string positive, string negative);
    void Dismiss();
}
