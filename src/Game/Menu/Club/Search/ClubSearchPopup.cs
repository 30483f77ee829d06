/*
 * Collects a club name and five option codes, sends them as one search and lists the clubs that
 * come back. The search button gives the request to a result popup, which is built on first use
 * and then kept. That popup stores the conditions before it sends them, because its list receives
 * Request as the refresh action and can then repeat the same search after the player has applied
 * to a club.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>Asks what kind of club the player looks for, and remembers the answers.</summary>
public class ClubSearchPopup : ClubPopup
{
    private readonly InputWidget mClubNameTitleText;
    private readonly OptionRow mRank;
    private readonly OptionRow mJoinStatus;
    private readonly OptionRow mExperience;
    private readonly OptionRow mMood;
    private readonly OptionRow mTime;

    public ClubSearchPopup()
        : base("Header.swf:mcPopupClubSearch", "mcTeamMember")
    {
        var box = Window.Bind<FrameImage>("mcInputArea");
        box.OnMouseClickCallback += _ => BeginAnew(); // before the field's own handler opens it
        mClubNameTitleText = InputWidget.BindBox(
            Window,
            "mcInputArea/inputText",
            CommonConst.MAX_CLUB_NAME_COUNT,
            sound: SystemSound.Confirm
        );

        mRank = new OptionRow(Window, "mcRankBtn0", UpTo((int)GvgRankType.S), chosenFrame: 2);
        mJoinStatus = new OptionRow(Window, "mcConditionJoinStatus0", UpTo((int)JoinStatusType.Apply));
        mExperience = new OptionRow(Window, "mcConditionExperience0", UpTo((int)ExperienceType.Advanced));
        mMood = new OptionRow(Window, "mcConditionMood0", UpTo((int)MoodType.Greedily));
        // The count itself is included: with 4 start times the row gets the codes 0 to 4, five
        // buttons. The keys of the dictionary serve as indexes below, so each must name one of
        // these buttons.
        mTime = new OptionRow(Window, "mcTimeBtn0", UpTo(GvgTimeConst.GvgStartTimeDic.Count), chosenFrame: 2);
        // Button 0 is skipped because rank - 1 would ask for frame -1 there. Rank 1 takes frame 0,
        // rank 2 frame 1.
        foreach (int rank in UpTo((int)GvgRankType.S).Skip(1))
            mRank[rank].SetFrame("mcClubLank", rank - 1);
        foreach (var (code, start) in GvgTimeConst.GvgStartTimeDic)
            mTime[code].SetText("txtRankName", start);
        Window.BindButton("mcBtnAdvanst", SystemSound.Confirm, OnSearchBtn);
    }

    private ClubSearchResultPopup clubSearchResultPopup => field ??= new();

    private static IEnumerable<int> UpTo(int last) => Enumerable.Range(0, last + 1);

    private void BeginAnew()
    {
        // A click while the field is already open must not wipe what is being typed.
        if (!mClubNameTitleText.IsOpen)
            mClubNameTitleText.Text = "";
    }

    private void OnSearchBtn() =>
        clubSearchResultPopup.OpenPopup(
            new()
            {
                ClubName = mClubNameTitleText.Text,
                ClubRank = mRank.Value,
                JoinStatus = mJoinStatus.Value,
                ExperienceCode = mExperience.Value,
                MoodCode = mMood.Value,
                GvgTime = mTime.Value,
            }
        );
}

/// <summary>The clubs that a search has found.</summary>
public class ClubSearchResultPopup : ClubPopup
{
    private readonly HeaderClubSearchResultListScroll mResultScroll;

    private UpLink_SearchClubGenerator mConditions = new();

    public ClubSearchResultPopup()
        : base("Header.swf:mcPopupClubList", "mcTeamMember", "mcBtnClose") =>
        mResultScroll = Window.Bind<HeaderClubSearchResultListScroll>("mcScrollParent");

    public void OpenPopup(UpLink_SearchClubGenerator conditions)
    {
        mConditions = conditions;
        // Takes away the clubs of the previous search before the window shows, so that they do not
        // pass for the new result while the answer is under way.
        mResultScroll.SetContent([], null);
        OpenPopup();
        Request();
    }

    private void Request() =>
        Calls.SearchClub.Send(
            mConditions,
            InThisScene<SearchClubData>(answer =>
            {
                mResultScroll.SetContent(answer.SearchClubList, Request);
                // The scene may still be the same although the player has closed this popup, and
                // then no message should appear over whatever he is looking at.
                if (answer.SearchClubListCount == 0 && IsOpen)
                    mResultScroll.OpenZeroItemMessagePopup();
            })
        );
}
