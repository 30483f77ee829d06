namespace Vantrel.Social;

/// <summary>Holds the two kinds of profile, and makes each when it is first wanted.</summary>
public class CommonProfilePopup : IService
{
    public ProfileWidget popupProfile => field ??= new ProfileWidget();
    public ProfileOtherWidget popupOtherProfile => field ??= new ProfileOtherWidget();
}
