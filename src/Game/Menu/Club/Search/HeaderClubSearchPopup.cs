/*
 * Leads a player from an introduction to clubs either to a list of recommended ones, and from
 * there to a search by conditions, or to founding a club himself. The further popups are created
 * when their button is first pressed and are reused afterwards. The recommendations are requested
 * at each opening, and again when a row of the list asks for a refresh.
 */
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>Tells a player without a club what clubs are for, and lets him look for one or found his own.</summary>
public class HeaderClubSearchPopup : ClubPopup
{
    public HeaderClubSearchPopup()
        : base("Header.swf:mcPopupClubIntro", "mcClubMember", "mcBtnClose")
    {
        Window.BindButton("mcBtnGreen", SystemSound.Confirm, () => clubSearchResultListPopup.OpenPopup());
        Window.BindButton("mcBtnBlue", SystemSound.Confirm, () => headerClubPopupInput.OpenPopup());
    }

    private HeaderClubSearchResultListPopup clubSearchResultListPopup => field ??= new();
    private HeaderClubPopupInput headerClubPopupInput => field ??= new();

    public override void OpenPopup()
    {
        OpenContentsController.RequestEndGvgTutorial();
        SystemSound.Play(SystemSound.Open);
        base.OpenPopup();
    }

    /// <summary>
    /// HidePopup calls this once for each closing, whether by button or by back key, and not when
    /// the popup was already shut.
    /// </summary>
    protected override void OnLeft() => OpenContentsController.CheckAstroContentOpenMessage();
}

/// <summary>The clubs that would suit the player.</summary>
public class HeaderClubSearchResultListPopup : ClubPopup
{
    private readonly HeaderClubSearchResultListScroll mRecommendedClubScroll;

    public HeaderClubSearchResultListPopup()
        : base("Header.swf:mcPopupClubIntro_List", "mcClubMember", "mcBtnClose")
    {
        mRecommendedClubScroll = Window.Bind<HeaderClubSearchResultListScroll>("mcScrollParent");
        Window.BindButton("mcBtnGreen10", SystemSound.Confirm, () => clubSearchPopup.OpenPopup());
    }

    private ClubSearchPopup clubSearchPopup => field ??= new();

    public override void OpenPopup()
    {
        // The window shows without waiting for the server; the list is filled when the answer
        // arrives.
        base.OpenPopup();
        Request();
    }

    private void Request() =>
        Calls.GetRecommendClub.Send(
            InThisScene<RecommendClubViewInfoData>(answer => mRecommendedClubScroll.SetContent(answer.ClubInfoListList, Request))
        );
}
