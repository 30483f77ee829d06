using Menu;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Social;

/// <summary>The tabs of the friend popup.</summary>
public enum FriendPopupTabType
{
    Message = 0,
    Follow = 1,
    Follower = 2,
    Search = 3,
}

/// <summary>
/// The player's yells, follows and followers, and the search for more. Every change is answered with the whole list.
/// </summary>
public partial class FriendPopup : FrontPopupBaseWidget
{
    private const string Window = "mcFriendWin/";
    private const string SortButton = Window + "mcSwitchingBtn";

    private static readonly string[] sSortLabels = ["ログイン順", "50音順", "ランク順"];

    private readonly FriendPopupScrollWidget friendPopupScrollWidget1;
    private readonly TabRow<FriendPopupTabType> mTabs;
    private readonly RequestGuard mChange = new();

    private FriendPopupTabType tabState;
    private Sort sortBtnType;

    /// <summary>The last answer; the next opening shows it until a newer one has come.</summary>
    private FriendsInfoList? friendsInfoList;

    public FriendPopup()
        : base("PopupFriend.swf:mcPopupFriend")
    {
        friendPopupScrollWidget1 = BindList("mcChangePage00", row => Follow(row, onFollowed: null));
        friendPopupScrollWidget4Search = BindList("mcChangePage01", row => Follow(row, listLocalFollow.Add));
        txtInput = InputWidget.BindBox(this, SearchPage + "mcInputArea/txtInput", LongestSearch);
        mTabs = new(
            this,
            Enum.GetValues<FriendPopupTabType>(),
            tab => $"{Window}mcEtcTabAll/mcScoutTab{(int)tab:D2}",
            SystemSound.Choose,
            SetTabState
        );
        mSearchTabs = new(
            this,
            [SearchTabType.Recommend, SearchTabType.PlayerName, SearchTabType.Id],
            tab => $"{SearchPage}mcStabAll/mcSTab{tab - SearchTabType.Recommend:D2}",
            SystemSound.Choose,
            SetSearchTab
        )
        {
            ChosenFrame = 2,
        };
        friendPopupScrollWidget4Search.EmptyMessage = "";
        BindButton(SearchPage + "mcSurchBtn", SystemSound.Confirm, onClickSearch);
        BindButton(SortButton, SystemSound.Choose, onClickSort);
        BindButton(Window + "mcBtnClose", ClosePopup);
    }

    public enum Sort
    {
        Login = 0,
        Name = 1,
        Level = 2,
    }

    private DeleteFollowPopup DeleteFollowPopup => field ??= new DeleteFollowPopup();
    private FriendPopupNoticePopup FriendPopupNoticePopup => field ??= new FriendPopupNoticePopup();
    private FriendPopupYell FriendPopupYell => field ??= new FriendPopupYell();
    private FriendPopupYellInput FriendPopupYellInput => field ??= new FriendPopupYellInput();

    private IEnumerable<FriendRow> Yells => friendsInfoList?.listFriendsList.Select(FriendRow.Of) ?? [];
    private IEnumerable<FriendRow> Related => friendsInfoList?.listFollowFriendsList.Select(FriendRow.Of) ?? [];

    /// <summary>Mutual follows do not count. Before the first list nobody but the server knows.</summary>
    private bool IsAtLimit =>
        Related.Count(row => row.FriendType == FriendType.FOLLOW) >= friendsInfoList?.LimitFollowerSendCount;

    public void OpenPopup(FriendPopupTabType tab)
    {
        tabState = tab;
        OpenPopup();
    }

    public override void OpenPopup()
    {
        base.OpenPopup();
        RequestGetFriends();
        ForgetRecommendations();
        SetSort(Sort.Login);
    }

    private FriendPopupScrollWidget BindList(string page, Action<FriendRow> follow)
    {
        var list = Bind<FriendPopupScrollWidget>($"{Window}{page}/mcScrollParent");
        list.Rows.Add(() => new FriendPopupItem(OpenRow, follow, AskToUnfollow), (item, row) => item.SetData(row));
        return list;
    }

    private void SetTabState(FriendPopupTabType tab)
    {
        tabState = tab;
        mTabs.Mark(tab);
        SetVisible(Window + "mcChangePage00", tab != FriendPopupTabType.Search);
        SetVisible(Window + "mcChangePage01", tab == FriendPopupTabType.Search);
        SetVisible(Window + "mcCountFrame", tab is FriendPopupTabType.Follow or FriendPopupTabType.Follower);
        SetVisible(Window + "mcChangePage00/mcYellNote", tab == FriendPopupTabType.Message);
        SetVisible(SortButton, tab != FriendPopupTabType.Message);
        if (tab == FriendPopupTabType.Search)
            SetSearchTab(SearchTabType.Recommend);
        else
            ShowList();
    }

    private void ShowList()
    {
        var rows = Sorted(
            tabState switch
            {
                FriendPopupTabType.Follow => Related.Where(row => row.IsFollowed),
                FriendPopupTabType.Follower => Related.Where(row => row.IsFollower),
                _ => Yells,
            }
        );
        friendPopupScrollWidget1.Show(rows);
        SetText(
            Window + "mcCountFrame/txtCount",
            friendsInfoList == null ? ""
                : tabState == FriendPopupTabType.Follow ? $"{rows.Count}人/{friendsInfoList.LimitFollowerSendCount}人"
                : $"{rows.Count}人"
        );
    }

    private void onClickSort() => SetSort((Sort)(((int)sortBtnType + 1) % sSortLabels.Length));

    private void SetSort(Sort sort)
    {
        sortBtnType = sort;
        SetText(SortButton + "/txtSwitcingBtn", sSortLabels[(int)sort]);
        SetTabState(tabState);
    }

    private List<FriendRow> Sorted(IEnumerable<FriendRow> rows) =>
        sortBtnType switch
        {
            Sort.Name => [.. rows.OrderBy(row => row.Name.FirstOrDefault())],
            Sort.Level => [.. rows.OrderByDescending(row => row.Level)],
            _ => [.. rows.OrderByDescending(row => row.Date)],
        };

    private void RequestGetFriends() => Calls.GetFriendList.Send(OnPutResult);

    private void OnPutResult(FriendsInfoList answer)
    {
        friendsInfoList = answer;
        if (IsOpen)
            SetTabState(tabState);
    }

    private void OpenRow(FriendRow row)
    {
        if (row.Yell is { } yell)
            OpenYellPopup(yell);
        else
            Bars.Footer.globalMenu.commonProfilePopup.popupOtherProfile.Request(row.UserId, ReFreshRecommendFriend);
    }

    private void Follow(FriendRow row, Action<int>? onFollowed)
    {
        if (IsAtLimit)
        {
            FriendPopupNoticePopup.OpenPopup("フォローできる人数が", "上限に達しております。");
            return;
        }
        mChange.Send(
            Calls.Follow,
            new() { UserId = row.UserId },
            answer =>
            {
                onFollowed?.Invoke(row.UserId);
                OnPutResult(answer);
                if (IsOpen)
                    FriendPopupNoticePopup.OpenPopup(row.Name, "さんをフォローしました。");
            }
        );
    }

    private void AskToUnfollow(FriendRow row) =>
        DeleteFollowPopup.OpenPopup(row.Name, () => mChange.Send(Calls.Unfollow, new() { UserId = row.UserId }, OnPutResult));

    /// <summary>Every yell that is opened ends in one request: a reply, or the note that it has been read.</summary>
    private void OpenYellPopup(FriendInfo yell)
    {
        FriendPopupYell.OpenPopup(yell, () => FriendPopupYellInput.OpenReply(yell.Name, Reply, MarkAsRead), MarkAsRead);

        void MarkAsRead() => Calls.MarkYellAsRead.Send(new() { MessageId = yell.MessageId, FriendMessage = "" }, OnPutResult);

        void Reply(string text) =>
            Calls.ReplyToYell.Send(
                new() { MessageId = yell.MessageId, FriendMessage = text },
                answer =>
                {
                    OnPutResult(answer);
                    if (IsOpen)
                        FriendPopupNoticePopup.TellOfYell(yell.Name);
                }
            );
    }
}
