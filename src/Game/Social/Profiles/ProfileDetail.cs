/*
 * Draws the player's own profile from two sources: the ProfileReferenceModel that the base page
 * also draws, and the popup's response, which adds the purse, the user code and the week. The
 * overrides of SetClubInvitation and SetGvgTimes note each value as it is drawn, and the buttons
 * start from what was noted. The other buttons open the popup's editors.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Social;

/// <summary>
/// The page of the player's own profile: what others see, and with it his purse, his week and the buttons to change things.
/// </summary>
public class ProfileDetail : ProfilePage
{
    public const int RENAME_STATE_REMAMED = 0;
    public const int RENAME_STATE_NOT_REMAME = 1;

    private const string Purse = "mcProfileItem/";

    private readonly ProfileWidget mPopup;
    private readonly WeekPlanWidget mWeek;
    private readonly ButtonWidget mButton;

    private ClubInvitation mClubInvitation = ClubInvitation.WISH;
    private int mGvgTime1;
    private int mGvgTime2;

    public ProfileDetail(ProfileWidget popup)
        : base("mcProfileMyWin")
    {
        mPopup = popup;
        mWeek = Bind<WeekPlanWidget>("mcProfileAstroTime");
        mButton = BindButton("mcProfileAstroTime/mcSBtn01", SystemSound.Open, () => popup.timeChangePopup.OpenPopup(Own));
        BindButton(Status + "mcReNameBtn", SystemSound.Confirm, () => popup.profileRenamePopup.OpenPopup());
        BindButton(
            Status + "mcInputIntroBtn",
            SystemSound.Confirm,
            () => popup.profileIntroductionPopup.OpenPopup(Own.User.Comment)
        );
        BindButton(
            Status + "mcCopyUserCodeBtn",
            SystemSound.Confirm,
            () => ServiceLocator.Require<Clipboard>().Set(Own.UserGameId)
        );
        BindButton(Personal + "mcBtnInvitation", SystemSound.Choose, OnClubInvitationButtonClicked);
        BindButton(Personal + "mcBtnTime", SystemSound.Open, OnGvgDesiredTimBtnClicked);
    }

    /// <summary>
    /// Read anew at each use, so button handlers see the latest response. It must be there before
    /// SetView runs.
    /// </summary>
    private Downlink_Profile Own => mPopup.response;

    public override void SetView(ProfileReferenceModel profile)
    {
        base.SetView(profile);
        SetVisible(Status + "mcReNameBtn", Own.IsReName != RENAME_STATE_REMAMED);
        SetText(Status + "txtUserCode", Own.UserGameId);
        // The cast makes the addition run in long, so two large int amounts cannot overflow. 120
        // paid and 30 free gems read 150個（有償120個／無償30個）.
        SetText(
            Purse + "txtAppleGem",
            $"{(long)Own.PayAppleGem + Own.FreeAppleGem}個（有償{Own.PayAppleGem}個／無償{Own.FreeAppleGem}個）"
        );
        SetNumber(Purse + "txtJenny", Own.Jenny);
        SetNumber(Purse + "txtCosmoPoint", Own.CosmoPoints);
        SetNumber(Purse + "txtGVGMedal", Own.AstroCoin);
        SetText(Purse + "txtFriend", $"{Own.CurrentFollow}／{Own.MaxFollow}");
        mWeek.Show(Own.GvgEntry.FirstGameListList, Own.GvgEntry.SecondGameListList);
        // The week can be changed only by a player who is in a club.
        mButton.IsButtonEnabled = profile.Club.Id != ClubLimits.NoClub;
    }

    /// <summary>
    /// Noted as well as drawn, because the next tap on the button works out the opposite from this
    /// field.
    /// </summary>
    protected override void SetClubInvitation(ClubInvitation invitation)
    {
        mClubInvitation = invitation;
        base.SetClubInvitation(invitation);
    }

    protected override void SetGvgTimes(int first, int second)
    {
        mGvgTime1 = first;
        mGvgTime2 = second;
        base.SetGvgTimes(first, second);
    }

    private void OnClubInvitationButtonClicked()
    {
        // Swaps WISH and NOT_WISH; a value that is neither stays as it is. The page changes at
        // once, without waiting for the server.
        SetClubInvitation(
            mClubInvitation switch
            {
                ClubInvitation.WISH => ClubInvitation.NOT_WISH,
                ClubInvitation.NOT_WISH => ClubInvitation.WISH,
                var unknown => unknown,
            }
        );
        // Reads the field after SetClubInvitation has updated it, so the new state is what gets
        // sent.
        Calls.UpdateInvitationStatus.Send(new() { GvgInvitationStatus = (int)mClubInvitation });
    }

    private void OnGvgDesiredTimBtnClicked()
    {
        // The popup calls this when the player decides, before its request is sent, so the page
        // shows the new hours at once and the next opening starts from them.
        mPopup.profileAstroTimePopup.OnDecisionCallBack = SetGvgTimes;
        mPopup.profileAstroTimePopup.OpenPopup(mGvgTime1, mGvgTime2, isFirst: false, null);
    }
}
