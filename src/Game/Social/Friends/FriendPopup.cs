/*
 * Shows the player's yells, follows and followers in one shared list, and switches to a second
 * page for the search tab. The answers to loading, following, unfollowing, replying and marking as
 * read are whole lists, which OnPutResult stores and then draws through SetTabState, so rows are
 * not patched one by one. SetTabState goes on to ShowList, which picks the rows by tab, sorts them
 * and writes the count. Opening takes the same way through SetSort, so a wanted tab must be set
 * before OpenPopup() runs.
 */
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

    /// <summary>
    /// Indexed by Sort, so the order here must match the enum's values; the length also sets where
    /// onClickSort wraps round.
    /// </summary>
    private static readonly string[] sSortLabels = ["ログイン順", "50音順", "ランク順"];

    private readonly FriendPopupScrollWidget mFriendPopupScrollWidget1;
    private readonly TabRow<FriendPopupTabType> mTabs;
    /// <summary>
    /// Follow and unfollow share this one guard. Loading the list, replying and marking a yell as
    /// read are sent without it.
    /// </summary>
    private readonly RequestGuard mChange = new();

    /// <summary>
    /// Opening without a tab shows whatever this holds, which is Message (0) at first.
    /// </summary>
    private FriendPopupTabType mTabState;
    private Sort mSortButtonType;

    /// <summary>The last answer; the next opening shows it until a newer one has come.</summary>
    private FriendsInfoList? mFriendsInfoList;

    public FriendPopup()
        : base("PopupFriend.swf:mcPopupFriend")
    {
        mFriendPopupScrollWidget1 = BindList("mcChangePage00", row => Follow(row, onFollowed: null));
        // The search list differs from the first only here: a follow made from it also puts the
        // user id into mListLocalFollow once the server has answered.
        mFriendPopupScrollWidget4Search = BindList("mcChangePage01", row => Follow(row, mListLocalFollow.Add));
        mInputText = InputWidget.BindBox(this, SearchPage + "mcInputArea/txtInput", LongestSearch);
        mTabs = new(
            this,
            Enum.GetValues<FriendPopupTabType>(),
            tab => $"{Window}mcEtcTabAll/mcScoutTab{(int)tab:D2}",
            SystemSound.Choose,
            SetTabState
        );
        // Subtracting Recommend makes the clip numbers start at 00 whatever value that member has,
        // so Recommend itself is mcSTab00.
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
        mFriendPopupScrollWidget4Search.EmptyMessage = "";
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

    /// <summary>
    /// This popup and the three after it are made on first use and then kept, so opening the friend
    /// popup alone costs none of them.
    /// </summary>
    private DeleteFollowPopup DeleteFollowPopup => field ??= new DeleteFollowPopup();
    private FriendPopupNoticePopup FriendPopupNoticePopup => field ??= new FriendPopupNoticePopup();
    private FriendPopupYell FriendPopupYell => field ??= new FriendPopupYell();
    private FriendPopupYellInput FriendPopupYellInput => field ??= new FriendPopupYellInput();

    /// <summary>
    /// Yells and Related are lazy queries over the last answer. Before the first answer they are
    /// empty, so the list can be drawn at once without a null check.
    /// </summary>
    private IEnumerable<FriendRow> Yells => mFriendsInfoList?.listFriendsList.Select(FriendRow.Of) ?? [];
    private IEnumerable<FriendRow> Related => mFriendsInfoList?.listFollowFriendsList.Select(FriendRow.Of) ?? [];

    /// <summary>Before the first list nobody but the server knows.</summary>
    private bool IsAtLimit => mFriendsInfoList?.IsAtLimit == true;

    public void OpenPopup(FriendPopupTabType tab)
    {
        // Must come before OpenPopup(), which draws the tab that it finds in mTabState.
        mTabState = tab;
        OpenPopup();
    }

    public override void OpenPopup()
    {
        base.OpenPopup();
        RequestGetFriends();
        ForgetRecommendations();
        // This is also the first draw: SetSort ends in SetTabState, which shows the previous
        // answer while the new request is under way. The order goes back to Login at each opening,
        // but the tab does not.
        SetSort(Sort.Login);
    }

    private FriendPopupScrollWidget BindList(string page, Action<FriendRow> follow)
    {
        var list = Bind<FriendPopupScrollWidget>($"{Window}{page}/mcScrollParent");
        // The callbacks take the row as an argument, and an item passes the one it last got in
        // SetData. An item can therefore be given another row without binding its buttons again.
        list.Rows.Add(() => new FriendPopupItem(OpenRow, follow, AskToUnfollow), (item, row) => item.SetData(row));
        return list;
    }

    /// <summary>
    /// Serves both a tap on a tab and a plain redraw with the present tab. The field is set first
    /// because ShowList reads it rather than the argument.
    /// </summary>
    private void SetTabState(FriendPopupTabType tab)
    {
        mTabState = tab;
        // The list waits for its faces, and all that tells whose they are waits with it.
        Bind<FrameImage>("mcFriendWin").Clip.ChangesAtOnce = true;
        mTabs.Mark(tab);
        SetVisible(Window + "mcChangePage00", tab != FriendPopupTabType.Search);
        SetVisible(Window + "mcChangePage01", tab == FriendPopupTabType.Search);
        SetVisible(Window + "mcCountFrame", tab is FriendPopupTabType.Follow or FriendPopupTabType.Follower);
        SetVisible(Window + "mcChangePage00/mcYellSign", tab == FriendPopupTabType.Message);
        SetVisible(SortButton, tab != FriendPopupTabType.Message);
        if (tab == FriendPopupTabType.Search)
            SetSearchTab(SearchTabType.Recommend);
        else
            ShowList();
    }

    private void ShowList()
    {
        // A mutual friend has type FRIEND, which passes both filters, so he appears under Follow
        // and under Follower.
        var rows = Sorted(
            mTabState switch
            {
                FriendPopupTabType.Follow => Related.Where(row => row.IsFollowed),
                FriendPopupTabType.Follower => Related.Where(row => row.IsFollower),
                _ => Yells,
            }
        );
        mFriendPopupScrollWidget1.Show(rows);
        // Counts the filtered rows. With 12 rows and a limit of 50, Follow reads 12人/50人 and
        // Follower 12人. Before the first answer the text is empty, as a zero would claim something
        // not yet known.
        SetText(
            Window + "mcCountFrame/txtCount",
            mFriendsInfoList == null ? ""
                : mTabState == FriendPopupTabType.Follow ? $"{rows.Count}人/{mFriendsInfoList.LimitFollowerSendCount}人"
                : $"{rows.Count}人"
        );
    }

    /// <summary>
    /// Steps through the orders and wraps: Level is 2, and (2 + 1) % 3 gives 0, which is Login.
    /// </summary>
    private void onClickSort() => SetSort((Sort)(((int)mSortButtonType + 1) % sSortLabels.Length));

    private void SetSort(Sort sort)
    {
        mSortButtonType = sort;
        SetText(SortButton + "/txtSwitcingBtn", sSortLabels[(int)sort]);
        SetTabState(mTabState);
    }

    /// <summary>
    /// LINQ's ordering is stable, so rows with equal keys keep the server's order. Name compares
    /// just the first character by its code, and an empty name yields '\0' and comes first. The
    /// default puts the newest Date first, which is the arrival of a yell or else the last login.
    /// </summary>
    private List<FriendRow> Sorted(IEnumerable<FriendRow> rows) =>
        mSortButtonType switch
        {
            Sort.Name => [.. rows.OrderBy(row => row.Name.FirstOrDefault())],
            Sort.Level => [.. rows.OrderByDescending(row => row.Level)],
            _ => [.. rows.OrderByDescending(row => row.Date)],
        };

    private void RequestGetFriends() => Calls.GetFriendList.Send(OnPutResult);

    /// <summary>
    /// The answer may come after the popup was closed. It is stored even then, for the next
    /// opening, but drawn only while the popup is open.
    /// </summary>
    private void OnPutResult(FriendsInfoList answer)
    {
        mFriendsInfoList = answer;
        if (IsOpen)
            SetTabState(mTabState);
    }

    private void OpenRow(FriendRow row)
    {
        // Only rows made from a FriendInfo carry a yell, so a row of the Message tab opens the
        // yell and the others ask for the player's profile.
        if (row.Yell is { } yell)
            OpenYellPopup(yell);
        else
            Bars.Footer.globalMenu.commonProfilePopup.popupOtherProfile.Request(row.UserId, ReFreshRecommendFriend);
    }

    private void Follow(FriendRow row, Action<int>? onFollowed)
    {
        // Judged from the last stored list, so at the limit no request is sent. Before the first
        // list the check lets the request through.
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
                // Runs before OnPutResult, so the id is already noted when the lists are drawn
                // again.
                onFollowed?.Invoke(row.UserId);
                OnPutResult(answer);
                if (IsOpen)
                    FriendPopupNoticePopup.OpenPopup(row.Name, "さんをフォローしました。");
            }
        );
    }

    /// <summary>
    /// The tap only opens the question; the request is sent from the callback handed to
    /// DeleteFollowPopup.
    /// </summary>
    private void AskToUnfollow(FriendRow row) =>
        DeleteFollowPopup.OpenPopup(row.Name, () => mChange.Send(Calls.Unfollow, new() { UserId = row.UserId }, OnPutResult));

    /// <summary>Every yell that is opened ends in one request: a reply, or the note that it has been read.</summary>
    private void OpenYellPopup(FriendInfo yell)
    {
        // Closing the yell runs MarkAsRead. Choosing to answer opens the input, where sending runs
        // Reply and leaving runs MarkAsRead. Each popup runs one callback per exit, which keeps it
        // to a single request.
        FriendPopupYell.OpenPopup(yell, () => FriendPopupYellInput.OpenReply(yell.Name, Reply, MarkAsRead), MarkAsRead);

        void MarkAsRead() => Calls.MarkYellAsRead.Send(new() { MessageId = yell.MessageId, FriendMessage = "" }, OnPutResult);

        void Reply(string text) =>
            Calls.ReplyToYell.Send(
                new() { MessageId = yell.MessageId, FriendMessage = text },
                answer =>
                {
                    OnPutResult(answer);
                    // The reply counts even if the player has closed the friend popup meanwhile;
                    // just the notice is dropped.
                    if (IsOpen)
                        FriendPopupNoticePopup.TellOfYell(yell.Name);
                }
            );
    }
}
