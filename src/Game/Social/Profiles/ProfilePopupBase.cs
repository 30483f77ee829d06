using Menu;

namespace Vantrel.Social;

/// <summary>A popup of the profiles. These open and close without a sound of their own.</summary>
public abstract class ProfilePopupBase(string symbol) : FrontPopupBaseWidget($"PopupProfile.swf:{symbol}")
{
    protected const string Window = "mcPopupBase/";

    public override void OpenPopup() => ShowPopup();

    public override void ClosePopup() => HidePopup();
}
