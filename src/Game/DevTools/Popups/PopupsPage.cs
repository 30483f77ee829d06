/*
 * Builds a gallery page that opens shared popups outside their usual menus. The constructor wires
 * each button to a popup with fixed sample values or to a server call that supplies them, and
 * fills a list with the values of DestinationType. A click on a row goes through Go to that
 * destination.
 */
using Menu;
using Vantrel.Account;
using Vantrel.Chat;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;
using Vantrel.Social;

namespace Vantrel.DevTools;

/// <summary>The popups that the menus share, and every destination.</summary>
public class PopupsPage : GalleryPage
{
    private const int FirstDoll = 1;
    private const int FirstQuest = 109990101;
    private const int LentDoll = 1009;
    private const int Material = 1;
    private const int DearQuest = 80;

    public PopupsPage()
        : base("ポップアップ", "PopupGallery.swf:mcMain")
    {
        Bars.Show(header: false, footer: false);
        BindButton("mcDollBtn", () => DollDetailPopup.Show(FirstDoll));
        BindButton("mcHelperBtn", () => DollDetailPopup.ShowNpc(FirstQuest, LentDoll));
        BindButton("mcMaterialBtn", ShowMaterial);
        BindButton("mcApBtn", () => Bars.OfferAp(DearQuest));
        // This popup is created once, with the page, and each click opens the same instance; the
        // lambdas below create a new one per click.
        BindButton("mcReviewBtn", new ReviewPopup().OpenPopup);
        BindButton("mcPasswordBtn", ShowPassword);
        BindButton("mcLinkageBtn", () => new AccountLinkageResultPopup().OpenPopup());
        BindButton("mcMemberBtn", ShowClubMember);
        BindButton("mcStampBtn", ShowYellStamps);
        BindButton("mcPhraseBtn", () => new ChatMacroSettringPopup().OpenPopup());

        var list = Bind<ListWidget<DestinationType>>("mcDestinations");
        list.Rows.Add<ButtonWidget>(
            "PopupGallery.swf:mcDestination",
            (row, destination) =>
            {
                row.SetNumber("txtNumber", (int)destination);
                row.SetText("txtName", destination.ToString());
            }
        );
        list.Rows.OnClicked = Go;
        list.Show(Enum.GetValues<DestinationType>());
        // Sent as soon as the page is built, so that OpenContentsController has the server's
        // answer for the destinations and popups opened later.
        Calls.GetMyPageInfo.Send(home => OpenContentsController.SetOpenContentsInfo(home.OpenContentsInfo));
    }

    private static void Go(DestinationType destination)
    {
        SystemSound.Play(SystemSound.Confirm);
        Destination.To(destination);
    }

    // It brings the header, which needs the place of the gallery's bar.
    private static void ShowMaterial()
    {
        // The layer is hidden before the popup shows, and only the callback given to Show makes it
        // visible again; without that it would stay hidden.
        var layer = ServiceLocator.Require<GuiManager>().Root_CutIn;
        layer.IsVisible = false;
        CommonMaterialDetailPopup.Show(Material, () => layer.IsVisible = true);
    }

    // Whoever was here last is the player himself.
    private static void ShowClubMember() =>
        Calls.GetClubMembers.Send(
            new() { ClubId = ServiceLocator.Require<AccountManager_Vantrel>()._ClubInfoData?.ClubId ?? ClubLimits.NoClub },
            club =>
            {
                // Takes the smallest LastVisitAt: of 3, 7 and 9 it is the member with 3, and thus
                // someone other than the player if the club has others. An empty list gives null,
                // and no profile is requested.
                if (club.SearchClubMemberList.MinBy(member => member.LastVisitAt) is { } mate)
                    Bars.Footer.globalMenu.commonProfilePopup.popupMemberProfile.Request(mate.UserId);
            }
        );

    private static void ShowYellStamps()
    {
        var popup = new FriendPopupYellInput();
        popup.OpenPopup(0, "支配人");
        // Calls the button's handler directly, so that the stamps come up without a click.
        popup.OnStampButtonClicked();
    }

    private static void ShowPassword()
    {
        var popup = new SettingPasswordResultPopup();
        // The data is set before the popup opens, and comes from literals instead of a server
        // call.
        popup.SetData("1234567890", "MIHON-2468", default);
        popup.OpenPopup();
    }
}
