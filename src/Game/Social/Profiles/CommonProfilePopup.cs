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

    public void Reset()
    {
        foreach (var popup in new Widget?[] { mPopupProfile, mPopupMemberProfile, mPopupOtherProfile })
        {
            popup?.DestroySelf();
            popup?.RemoveFromParent();
        }
        (mPopupProfile, mPopupMemberProfile, mPopupOtherProfile) = (null, null, null);
    }
}
