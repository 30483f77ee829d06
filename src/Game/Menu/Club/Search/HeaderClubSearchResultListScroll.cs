using Vantrel.Records;

namespace Menu;

/// <summary>Clubs that were recommended or found. A tap on one shows its members.</summary>
public class HeaderClubSearchResultListScroll : ListWidget<ClubInfoDataModel>
{
    private Action? mAction;

    public HeaderClubSearchResultListScroll()
    {
        EmptyMessage = "";
        Rows.Add(() => new ClubSummaryPanel(ShowMembers, () => mAction?.Invoke()), (row, club) => row.SetInformation(club));
    }

    private ClubMemberListPopup memberListPopup => field ??= new();

    /// <param name="refresh">Searches again, as after an application.</param>
    public void SetContent(IReadOnlyList<ClubInfoData> clubs, Action? refresh)
    {
        mAction = refresh;
        Show(clubs.Select(club => new ClubInfoDataModel(club)));
    }

    private void ShowMembers(ClubInfoData club) => memberListPopup.OpenPopupOtherClubMember(club);
}
