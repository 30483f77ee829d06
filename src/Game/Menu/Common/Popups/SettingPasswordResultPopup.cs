namespace Menu;

/// <summary>Shows what the player needs to take the account to another device.</summary>
public class SettingPasswordResultPopup() : FrontPopupBaseWidget("Header.swf:mcPopupTakeover00")
{
    /// <param name="validity">Is not shown.</param>
    public void SetData(string account, string password, DateTime validity)
    {
        SetText("mcClubMember/txtAcountID", account);
        SetText("mcClubMember/txtPassword", password);
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        IsVisible = false;
        BindButton("mcClubMember/mcBtnClose", ClosePopup);
    }
}
