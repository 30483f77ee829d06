namespace Menu;

/// <summary>Shows what the player needs to take the account to another device.</summary>
public class SettingPasswordResultPopup : FrontPopupBaseWidget
{
    public SettingPasswordResultPopup()
        : base("Header.swf:mcPopupTakeover00")
    {
        IsVisible = false;
        BindButton("mcClubMember/mcBtnClose", ClosePopup);
    }

    /// <param name="validity">Is not shown.</param>
    public void SetData(string account, string password, DateTime validity)
    {
        SetText("mcClubMember/txtAcountID", account);
        SetText("mcClubMember/txtPassword", password);
    }
}
