using Vantrel.Gui;

namespace Vantrel.Social;

/// <summary>Holds the three kinds of profile, and makes each when it is first wanted.</summary>
public class CommonProfilePopup : IService
{
    private ProfileWidget? _popupProfile;
    private ProfileMemberWidget? _popupMemberProfile;
    private ProfileOtherWidget? _popupOtherProfile;

    public ProfileWidget popupProfile => _popupProfile ??= new ProfileWidget();
    public ProfileMemberWidget popupMemberProfile => _popupMemberProfile ??= new ProfileMemberWidget();
    public ProfileOtherWidget popupOtherProfile => _popupOtherProfile ??= new ProfileOtherWidget();

    public void Reset()
    {
        foreach (var popup in new Widget?[] { _popupProfile, _popupMemberProfile, _popupOtherProfile })
        {
            popup?.DestroySelf();
            popup?.RemoveFromParent();
        }
        (_popupProfile, _popupMemberProfile, _popupOtherProfile) = (null, null, null);
    }
}
