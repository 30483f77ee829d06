/*
 * Runs two tabs over one list and one green button: recommended players to invite, and invited
 * players to withdraw. Opening first updates the storage and then fetches both lists, and
 * RequestUpdate ends in ShowTab, which redraws everything that depends on the tab. The ticks are
 * kept in the storage's ScoutIdList, which the rows, the button and the requests share. After a
 * change or a refusal the lists are fetched again, and the popup returns to the first tab.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;
using static Vantrel.Localize.ClubObjectLocalizeKey;

namespace Menu;

/// <summary>Invites players into the club on one tab, and withdraws invitations on the other.</summary>
public class ClubScoutMemberPopup : ClubPopup
{
    private const int MAX_SCOUT_COUNT = ClubLimits.MostInvitations;
    private const int Recommended = 0;
    private const int Scouting = 1;

    private readonly TabRow<int> mTabs;
    private readonly ButtonWidget mScoutButton;
    private readonly ButtonWidget mSearchButton;
    private readonly ListWidget<UserInfoDataModel> mList;

    /// <summary>
    /// Null until the first answer; ShowTab then shows an empty list, as it does when the
    /// constructor calls it.
    /// </summary>
    private ClubInvitationData? mClubInvitationData;
    private bool mIsRecommending;

    public ClubScoutMemberPopup()
        : base("MenuClub.swf:mcPopupMemberScout", "mcTeamMember")
    {
        mTabs = new(Window, [Recommended, Scouting], tab => $"mcScoutTabAll/mcScoutTab0{tab}", SystemSound.Confirm, ShowTab);
        mScoutButton = Window.BindButton("mcBtnScout", SystemSound.Choose, OnGreenButton);
        mSearchButton = Window.BindButton("mcBtnSearch", SystemSound.Choose, () => SearchOptionPopup.OpenPopup());
        mList = Window.Bind<ListWidget<UserInfoDataModel>>("mcScrollParent");
        mList.Rows.Add(() => new ClubScoutMemberPanel(Ticked, CheckScoutBtn), (row, player) => row.SetInformation(player));
        ShowTab(Recommended);
    }

    private static List<int> Ticked => Storage.ScoutIdList;

    /// <summary>
    /// Counts invitations already out together with the ticks. With a limit of 8, 6 out and 2
    /// ticked still fit, while 3 ticked make 9 and are too many.
    /// </summary>
    private static bool AreTooMany => Storage.Club.ScoutNum + Ticked.Count > MAX_SCOUT_COUNT;

    /// <summary>
    /// Built at the first use and then kept, which is how the search options survive between
    /// searches.
    /// </summary>
    private ClubScoutMemberSearchOptionPopup SearchOptionPopup => field ??= new(SetRecommendScroll);

    public override void OpenPopup()
    {
        base.OpenPopup();
        // The lists are requested only after the storage is updated, so that the ScoutNum shown by
        // ShowTab is the new one.
        Storage.UpdateStorageData(RequestUpdate); // some of those who were invited may have answered
    }

    protected override void OnLeft() => Ticked.Clear();

    private void RequestUpdate() =>
        Calls.GetClubInvitation.Send(
            InThisScene<ClubInvitationData>(answer =>
            {
                mClubInvitationData = answer;
                ShowTab(Recommended);
            }),
            Retreat
        );

    private void ShowTab(int tab)
    {
        mTabs.Mark(tab);
        mIsRecommending = tab == Recommended;
        // Ticks from one tab must not end up in the other's request. They are cleared before the
        // list is shown, since the rows read them as they are drawn, and the button is checked
        // last, as it depends on tab and ticks.
        Ticked.Clear();
        Window.SetText("mcMemberList2/txtMember", $"{Storage.Club.ScoutNum}/{MAX_SCOUT_COUNT}");
        mScoutButton.SetText("txtBtn", mIsRecommending ? ScountStart : ScountStop);
        mSearchButton.IsVisible = mIsRecommending;
        mList.EmptyMessage = mIsRecommending ? "" : null;
        if (mClubInvitationData is not { } lists)
            mList.Show([]);
        else
            mList.Show(UserInfoDataModel.Of(mIsRecommending ? lists.RecommendMemberList : lists.InviteMemberList));
        CheckScoutBtn();
    }

    /// <summary>
    /// Inviting needs at least one tick and room under the limit; on the other tab the player's
    /// position decides. The rows call this after each tap.
    /// </summary>
    private void CheckScoutBtn() =>
        mScoutButton.IsButtonEnabled = mIsRecommending
            ? Ticked.Count > 0 && !AreTooMany
            : ClubPositionUtil.CanSentScoutRequest(Storage.Position);

    // The ticks stay, so that the finds of several searches can be invited at once.
    private void SetRecommendScroll(SearchClubMemberData found)
    {
        // The answer to a search can come after the popup has closed or the tab has changed; shown
        // then, it would put strangers among the invited players.
        if (!IsOpen || !mIsRecommending)
            return;
        mList.Show(UserInfoDataModel.Of(found.SearchClubMemberList));
        if (found.SearchClubMemberListCount == 0)
            mList.OpenZeroItemMessagePopup();
    }

    private void OnGreenButton()
    {
        SystemSound.Play(SystemSound.Confirm);
        if (mIsRecommending)
            Messages.Ask(Scount, ScountConfirmText, OnRequestScout);
        else
            RequestDeleteScout();
    }

    private void OnRequestScout()
    {
        // Checked again after the question, because the stored ScoutNum may have been renewed
        // while it was open.
        if (AreTooMany)
        {
            Messages.Show("スカウト", "9人以上スカウトできません");
            return;
        }
        // The ids are copied into the request, so clearing the ticks later does not alter what is
        // sent.
        new ClubChange
        {
            RefreshesClub = true,
            OnDone = RequestUpdate,
            Report = ("スカウト完了", ScountText),
            OnRefused = On403,
        }.Make(Calls.UserInvitation, new() { UserId = [.. Ticked] });
    }

    /// <summary>
    /// Uses the same ticks as inviting, here for players on the invited tab. The lists are fetched
    /// again through OnReportClosed, where inviting does so through OnDone.
    /// </summary>
    private void RequestDeleteScout() =>
        new ClubChange
        {
            Question = ("スカウト中止確認", ScountStopCheckText),
            RefreshesClub = true,
            Report = ("スカウト中止完了", ScountStopResultText),
            OnReportClosed = RequestUpdate,
            OnRefused = On403,
        }.Make(Calls.UserStopInvitation, new() { UserId = [.. Ticked] });

    // Who was to be scouted may have joined another club.
    private void On403() => RequestUpdate();
}
