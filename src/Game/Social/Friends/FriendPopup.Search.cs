using Vantrel.Gui;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Social;

// The search page: recommended players, and the search by name or by user code.
public partial class FriendPopup
{
    private const string SearchPage = Window + "mcChangePage01/";
    private const int LongestSearch = 10;

    private readonly FriendPopupScrollWidget friendPopupScrollWidget4Search;
    private readonly TabRow<SearchTabType> mSearchTabs;
    private readonly InputWidget txtInput;
    private readonly RequestGuard mRecommending = new();

    /// <summary>Those whom the player has followed since the recommendations were fetched.</summary>
    private readonly List<int> listLocalFollow = [];

    private List<FriendRow> recommendFriends = [];
    private SearchTabType searchTabType;

    public enum SearchTabType
    {
        None = 0,
        Recommend = 1,
        PlayerName = 2,
        Id = 3,
    }

    private void SetSearchTab(SearchTabType tab)
    {
        searchTabType = tab;
        bool isRecommend = tab == SearchTabType.Recommend;
        mSearchTabs.Mark(tab);
        SetVisible(SearchPage + "mcInputArea", !isRecommend);
        SetVisible(SearchPage + "mcSurchBtn", !isRecommend);
        SetVisible(SearchPage + "mcRecommendNote", isRecommend);
        SetVisible(SortButton, isRecommend);
        txtInput.Text = "";
        if (isRecommend)
            RequestGetRecommendFriends();
        else
            friendPopupScrollWidget4Search.Show([]);
    }

    /// <summary>They are fetched once for each opening.</summary>
    private void RequestGetRecommendFriends()
    {
        ShowRecommendations();
        if (recommendFriends.Count > 0)
            return;
        mRecommending.Send(
            Calls.GetRecommendedList,
            answer =>
            {
                recommendFriends = [.. answer.ReccomendFriendsListInfoList.Select(FriendRow.Of)];
                if (IsOpen && searchTabType == SearchTabType.Recommend)
                    ShowRecommendations();
            }
        );
    }

    private void ShowRecommendations() =>
        friendPopupScrollWidget4Search.Show(Sorted(recommendFriends.Where(row => !listLocalFollow.Contains(row.UserId))));

    private void ForgetRecommendations()
    {
        recommendFriends.Clear();
        listLocalFollow.Clear();
    }

    /// <summary>The player has followed somebody from his profile.</summary>
    private void ReFreshRecommendFriend(int userId)
    {
        listLocalFollow.Add(userId);
        RequestGetFriends();
        if (tabState == FriendPopupTabType.Search)
            ShowRecommendations();
    }

    private void onClickSearch()
    {
        var asked = searchTabType;
        var (id, name) = asked == SearchTabType.Id ? (txtInput.Text, "") : ("", txtInput.Text);
        Calls.SearchUser.Send(
            new() { UserId = id, UserName = name },
            answer =>
            {
                if (IsOpen && searchTabType == asked)
                    OnPutSurchFriendResult(answer);
            }
        );
    }

    private void OnPutSurchFriendResult(ReccomendFirendsList answer)
    {
        if (answer.ReccomendFriendsListInfoListCount == 0)
            friendPopupScrollWidget4Search.OpenZeroItemMessagePopup();
        else
            friendPopupScrollWidget4Search.Show(answer.ReccomendFriendsListInfoList.Select(FriendRow.Of));
    }
}
