namespace Menu;

/// <summary>Founds a club. It is still to come.</summary>
public class HeaderClubPopupInput
{
    public void OpenPopup() => Coming.Tell("クラブ作成");
}
