namespace Vantrel.Social;

/// <summary>Lets the player choose the hours of guild battles. It is still to come.</summary>
public class ProfileAstroTimePopup
{
    /// <param name="onFirstDecision">Given the first time, when the popup cannot be closed without a choice.</param>
    public void OpenPopup(Action? onFirstDecision = null) => Menu.Coming.Tell("アストロの時間設定", onFirstDecision);
}
