using Vantrel.Gui;

namespace Vantrel.Social;

/// <summary>Holds the three kinds of profile, and makes each when it is first wanted.</summary>
public class CommonProfilePopup : IService
{
    private ProfileWidget? mPopupProfile;
    private ProfileMemberWidget? mPopupMemberProfile;
    private ProfileOtherWidget? mPopupOtherProfile;

    public ProfileWidget popupProfile => mPopupProfile ??= new ProfileWidget();
    public ProfileMemberWidget popupMemberProfile => mPopupMemberProfile ??= new ProfileMemberWidget();
    public ProfileOtherWidget popupOtherProfile => mPopupOtherProfile ??= new ProfileOtherWidget();

    /// <summary>Gives up those that are there. Whoever asks next gets new ones.</summary>
    public void Reset()
    {
        foreach (var popup in new Widget?[] { mPopupProfile, mPopupMemberProfile, mPopupOtherProfile })
        {
            popup?.DestroySelf();
            popup?.RemoveFromParent();
        }
        mPopupProfile = null;
        mPopupMemberProfile = null;
        mPopupOtherProfile = null;
    }
}
