using Menu;
using Vantrel.Gui;
using Vantrel.Media;

namespace Vantrel.Title;

/// <summary>Tells the player that his account is closed. He can read why, and ask again from the start.</summary>
public class AccountBanPopupWidget : StartUpPopupWidget
{
    public AccountBanPopupWidget()
        : base("GameTop.swf:mcBANPopup")
    {
        BindButton($"{Window}/mcBtnAgreement", TitleMenuPopupWidget.ShowTermsOfService);
        // The back key does not work before the end of the tutorial, so without this button there would be no way on.
        BindButton($"{Window}/mcBtnClose", Close);
    }

    protected override string Window => "mcWinBAN";

    public static AccountBanPopupWidget ShowAccountBanPopup()
    {
        var popup = new AccountBanPopupWidget();
        popup.Open(false, false);
        return popup;
    }

    protected override void OnBackKey() => Close();

    private void Close()
    {
        SystemSound.Play(SystemSound.Confirm);
        Menu.CommonUtility.StartPreloadChangeScene(LoadingManager.SceneLogoName, true, ELoadingEffectType.Type0);
        IPopupWidgetExtension.Close(this);
    }
}
