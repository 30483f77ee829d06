using Vantrel.Gui;

namespace Vantrel.Social;

/// <summary>The player's own profile. It is still to come.</summary>
public class ProfileWidget : EmptyWidget
{
    public ProfileAstroTimePopup AstroTimePopup => field ??= new ProfileAstroTimePopup();

    public void Request() => Menu.Coming.Tell("プロフィール");
}
