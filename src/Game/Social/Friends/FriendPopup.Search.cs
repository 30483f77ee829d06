/*
 * Runs the search page, whose tabs share one scroll list for recommendations and for search
 * results. SetSearchTab switches the controls and either fetches recommendations or empties the
 * list. Answers arrive later, so each handler checks that the popup is open and the tab still fits
 * before it draws. Fetched recommendations are kept until ForgetRecommendations, and players
 * followed meanwhile are filtered out whenever the list is shown.
 */
using Vantrel.Gui;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Social;

// The search page: recommended players, and the search by name or by user code.
public partial class FriendPopup
{
    private const string SearchPage = Window + "mcChangePage01/";
    private const int LongestSearch = 10;

    private readonly FriendPopupScrollWidget mFriendPopupScrollWidget4Search;
    private readonly TabRow<SearchTabType> mSearchTabs;
    private readonly InputWidget mInputText;
    private readonly RequestGuard mRecommending = new();

    /// <summary>Those whom the player has followed since the recommendations were fetched.</summary>
    private readonly List<int> mListLocalFollow = [];

    private List<FriendRow> mRecommendFriends = [];
    private SearchTabType mSearchTabType;

    public enum SearchTabType
    {
        None = 0,
        Recommend = 1,
        PlayerName = 2,
        Id = 3,
    }

    private void SetSearchTab(SearchTabType tab)
    {
        // Set before anything is requested, because the answers are compared with it.
        mSearchTabType = tab;
        bool isRecommend = tab == SearchTabType.Recommend;
        mSearchTabs.Mark(tab);
        SetVisible(SearchPage + "mcInputArea", !isRecommend);
        SetVisible(SearchPage + "mcSurchBtn", !isRecommend);
        SetVisible(SearchPage + "mcRecommendSign", isRecommend);
        SetVisible(SortButton, isRecommend);
        mInputText.Text = "";
        if (isRecommend)
            RequestGetRecommendFriends();
        else
            mFriendPopupScrollWidget4Search.Show([]);
    }

    /// <summary>They are fetched once for each opening.</summary>
    private void RequestGetRecommendFriends()
    {
        // Drawn before the fetch, even when empty, so that results of another tab do not stay in
        // the shared list.
        ShowRecommendations();
        // An empty list counts as not fetched, so after an empty answer the next choice of this
        // tab asks again.
        if (mRecommendFriends.Count > 0)
            return;
        mRecommending.Send(
            Calls.GetRecommendedList,
            answer =>
            {
                // The answer is kept even if the player has moved to another tab; only the drawing
                // depends on the tab.
                mRecommendFriends = [.. answer.ReccomendFriendsListInfoList.Select(FriendRow.Of)];
                if (IsOpen && mSearchTabType == SearchTabType.Recommend)
                    ShowRecommendations();
            }
        );
    }

    /// <summary>
    /// Hides followed players without removing their rows: with rows 5, 8 and 9 and a follow of 8,
    /// it shows 5 and 9.
    /// </summary>
    private void ShowRecommendations() =>
        mFriendPopupScrollWidget4Search.Show(Sorted(mRecommendFriends.Where(row => !mListLocalFollow.Contains(row.UserId))));

    /// <summary>
    /// Both lists go together, since the followed ids matter only for the rows fetched before them.
    /// </summary>
    private void ForgetRecommendations()
    {
        mRecommendFriends.Clear();
        mListLocalFollow.Clear();
    }

    /// <summary>The player has followed somebody from his profile.</summary>
    private void ReFreshRecommendFriend(int userId)
    {
        // Noted before the list is drawn again, as the filter reads it.
        mListLocalFollow.Add(userId);
        RequestGetFriends();
        if (mTabState == FriendPopupTabType.Search)
            ShowRecommendations();
    }

    private void onClickSearch()
    {
        // Remembers the tab of the question, so that an answer arriving after a switch of tabs is
        // dropped.
        var asked = mSearchTabType;
        // Just one of the two fields is filled: on the Id tab the input goes out as the id with an
        // empty name, otherwise the other way round.
        var (id, name) = asked == SearchTabType.Id ? (mInputText.Text, "") : ("", mInputText.Text);
        Calls.SearchUser.Send(
            new() { UserId = id, UserName = name },
            answer =>
            {
                if (IsOpen && mSearchTabType == asked)
                    OnPutSurchFriendResult(answer);
            }
        );
    }

    private void OnPutSurchFriendResult(ReccomendFirendsList answer)
    {
        if (answer.ReccomendFriendsListInfoListCount == 0)
            mFriendPopupScrollWidget4Search.OpenZeroItemMessagePopup();
        else
            mFriendPopupScrollWidget4Search.Show(answer.ReccomendFriendsListInfoList.Select(FriendRow.Of));
    }
}
