using Vantrel.Title;

namespace Menu;

/// <summary>Settings and support. They are still to come.</summary>
public class MenuPopup
{
    public AccountChangePopup AccountChangePopup => field ??= new AccountChangePopup(false);

    public void OpenPopup() => Coming.Tell("その他のメニュー");
}
