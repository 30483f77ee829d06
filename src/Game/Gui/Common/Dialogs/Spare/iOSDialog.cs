namespace Vantrel.Gui;

/// <summary>Takes the place of a dialog on a platform that this program does not run on, and shows nothing.</summary>
public class iOSDialog : IDialogInterface
{
    public void Show(string message, PlatformDialog.Type buttonType) { }

    public void Show(string title, string message, PlatformDialog.Type buttonType) { }

    public void SetButtonLabel(string positive) { }

    public void SetButtonLabel(string positive, string negative) { }

    public void Dismiss() { }
}
