namespace Menu;

/// <summary>A club that a search has found. So far it is the row of a recommended one.</summary>
public class ClubSummaryPanel : HeaderClubPopupItem
{
    public void SetInformation(ClubInfoDataModel model, Action? refresh, ClubMemberListPopup members) => SetInformation(model.ClubInfoData);
}
