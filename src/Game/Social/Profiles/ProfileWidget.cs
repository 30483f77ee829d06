using GameEngine.SharedData;
using Menu;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Social;

/// <summary>The player's own profile, with the popups in which he changes it.</summary>
public class ProfileWidget() : ProfileViewer("mcPopupProfileMy")
{
    /// <summary>The last answer of the server.</summary>
    public Downlink_Profile response { get; private set; } = new();

    public ProfileTimeChangePopup timeChangePopup => field ??= new ProfileTimeChangePopup(Request);
    public ProfileIntroductionPopup profileIntroductionPopup => field ??= new ProfileIntroductionPopup(OnEdited);
    public ProfileRenamePopup profileRenamePopup => field ??= new ProfileRenamePopup(OnEdited);
    public ProfileAstroTimePopup profileAstroTimePopup => field ??= new ProfileAstroTimePopup();

    public void Request() => Calls.GetProfile.Send(OnPutResult);

    protected override ProfilePage CreatePage() => new ProfileDetail(this);

    private void OnPutResult(Downlink_Profile answer)
    {
        response = answer;
        // Stories call the player by this name, and the server may have tidied what he typed.
        if (answer.User.Name != "")
            ServiceLocator.Require<SharedDataManager>().RuntimeData.Set(SharedDataKey.UserName, answer.User.Name);
        SetView(
            new(UserId: 0, answer.User, answer.Club, answer.GvgDollListList, answer.PersonalGvgTime1, answer.PersonalGvgTime2)
        );
    }

    private void OnEdited()
    {
        Request();
        Bars.Refresh();
    }
}
