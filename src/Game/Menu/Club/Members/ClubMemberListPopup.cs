/*
 * Shows the members of the player's own club or of another one in the same window, on a list page
 * and an attendance page. Open notes whose club it is, hides both pages and shows the window; the
 * answer then fills the list through ShowMembers. The own club's members come from
 * MenuClubStorage, those of another club from a request of their own. The field mOtherClub decides
 * whether rows get buttons and whether a late answer still counts.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>
/// The members of a club. Those of the player's own have buttons, and a second page that tells who fights when.
/// </summary>
public class ClubMemberListPopup : ClubPopup, IService
{
    private readonly FrameImage mMemberListArea;
    private readonly ClubTeamAttendanceWidget mAstroArea;
    private readonly ListWidget<UserInfoDataModel> mList;

    /// <summary>
    /// Null means the player's own club. Open sets it before any row is drawn for that club,
    /// because the row callback reads it.
    /// </summary>
    private ClubInfoData? mOtherClub;

    public ClubMemberListPopup()
        : base("MenuClub.swf:mcPopupMemberList", "mcClubMember")
    {
        mMemberListArea = Window.Bind<FrameImage>("mcMemberListArea");
        mAstroArea = Window.Bind<ClubTeamAttendanceWidget>("mcAstroArea");
        mMemberListArea.BindButton("mcChangeBtn00", SystemSound.Confirm, OnAttendanceBtn);
        mAstroArea.BindButton("mcChangeBtn01", SystemSound.Confirm, () => ShowPage(mMemberListArea));
        mList = mMemberListArea.Bind<ListWidget<UserInfoDataModel>>("mcScrollParent");
        mList.Rows.Add(
            () => new ClubMemberListPanel(),
            (row, member) =>
            {
                row.SetInformation(member);
                // The viewer is looked up at each drawing, so the buttons follow the storage's
                // latest answer; for another club it is null and ShowButtons hides them all.
                row.ShowButtons(mOtherClub == null ? ServiceLocator.Get<MenuClubStorage>()?.getData : null);
            }
        );
    }

    public override void OpenPopup()
    {
        Open(otherClub: null);
        // The stored count fills the gap until the answer comes; ShowMembers then replaces it with
        // the length of the list.
        UpdateMemberCount(Storage.Club.ClubMemberCurrent, Storage.Club.ClubMemberMax);
        Storage.UpdateStorageData(Reload);
    }

    public void OpenPopupOtherClubMember(ClubInfoData club)
    {
        Open(club);
        UpdateMemberCount(club.ClubMemberCurrent, club.ClubMemberMax);
        Calls.GetClubMembers.Send(
            new() { ClubId = club.ClubId },
            InThisScene<SearchClubMemberData>(answer =>
            {
                // The window may have been opened for a different club while this request was
                // under way; its answer is then dropped, so that the wrong members don't appear.
                if (mOtherClub == club)
                    ShowMembers(answer.SearchClubMemberList, club.ClubMemberMax);
            })
        );
    }

    /// <summary>Shows what the store has.</summary>
    public void Reload() => ShowMembers(Storage.Club.MemberListList, Storage.Club.ClubMemberMax);

    // Filled only now: both lists in one frame would make the opening stutter.
    private void OnAttendanceBtn() =>
        Storage.UpdateStorageData(() =>
        {
            ShowPage(mAstroArea);
            mAstroArea.SetData(Storage.Club.MemberListList);
        });

    private void Open(ClubInfoData? otherClub)
    {
        mOtherClub = otherClub;
        // The way to the attendance page exists only for the player's own club, as OnAttendanceBtn
        // reads its members from the storage.
        mMemberListArea.SetVisible("mcChangeBtn00", otherClub == null);
        ShowPage(null);
        ShowPopup();
    }

    private void ShowMembers(IReadOnlyList<UserInfoData> members, int most)
    {
        UpdateMemberCount(members.Count, most);
        ShowPage(mMemberListArea);
        mList.Show(UserInfoDataModel.Of(members));
    }

    private void UpdateMemberCount(int current, int most) => Window.SetText("mcMemberList/txtMember", $"{current}/{most}");

    private void ShowPage(Widget? page)
    {
        // At most one page is visible. Null equals neither, so both are hidden while the members
        // are being fetched.
        mMemberListArea.IsVisible = page == mMemberListArea;
        mAstroArea.IsVisible = page == mAstroArea;
    }
}
