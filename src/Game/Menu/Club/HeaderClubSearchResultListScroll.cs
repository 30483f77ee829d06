using Vantrel.Records;

namespace Menu;

/// <summary>The clubs that a search has found.</summary>
public class HeaderClubSearchResultListScroll : ListWidget<ClubInfoDataModel>
{
    private Action? action;
    private ClubMemberListPopup memberListPopup = new();

    public HeaderClubSearchResultListScroll() =>
        Rows.Add(() => new ClubSummaryPanel(), (row, club) => row.SetInformation(club, action, memberListPopup));

    /// <param name="refresh">Searches again, as after an application.</param>
    public void SetContent(IReadOnlyList<ClubInfoData> clubs, Action? refresh)
    {
        (action, memberListPopup) = (refresh, new ClubMemberListPopup());
        Show(clubs.Select(club => new ClubInfoDataModel(club)));
    }
}
