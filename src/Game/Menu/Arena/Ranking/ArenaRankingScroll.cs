/*
 * Loads the clubs of a grade page by page and shows them as rows. Begin resets the state and asks
 * for the first page, OnPutResult appends what comes and moves the offset on, and pulling past the
 * end asks again. Begin abandons a running request, so the pages of two grades do not mix.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>A grade's clubs. The next page is fetched when the list is pulled past its end, one at a time.</summary>
public class ArenaRankingScroll : ListWidget<ClubInfoDataModel>
{
    private const int LIMIT = 70;
    /// <summary>
    /// Counts pages, not clubs: 8 pages of 70 make at most 560 clubs after one Begin.
    /// </summary>
    private const int SCROLL_LIMIT = 8;

    private readonly RequestGuard mRequest = new();
    private readonly List<ClubInfoDataModel> mClubs = [];
    private int mRankingStatus;
    private int mOffSet;
    private int mPagesLeft;
    private int mOwnClubId;

    public ArenaRankingScroll()
    {
        ScrollArea.OnScrollClampedLast = _ => GetRanking();
        Rows.Add<ArenaRankingClubInfoPanel>(
            $"{MenuArena.SwfName}:mcClubRankingPnl",
            (row, club) => row.SetInformation(club, mOwnClubId)
        );
        Rows.OnClicked = club =>
        {
            SystemSound.Play(SystemSound.Confirm);
            ServiceLocator.Require<CommonClubProfile>().OpenPopup(club.ClubInfoData.ClubId);
        };
    }

    public void Begin(int rank, int offset, int ownClubId)
    {
        // Has to come before the assignments, because it sets mPagesLeft to 0.
        Clear();
        mRankingStatus = rank;
        mOffSet = offset;
        mPagesLeft = SCROLL_LIMIT;
        mOwnClubId = ownClubId;
        // OnPutResult ends this wait with the first page.
        App.Screen.AwaitPage();
        GetRanking();
    }

    /// <summary>Also drops a page that is still on its way.</summary>
    public void Clear()
    {
        mRequest.Abandon();
        mPagesLeft = 0;
        mClubs.Clear();
        EmptyMessage = "";
        Show(mClubs);
    }

    private void GetRanking()
    {
        // With no pages left, a pull at the end of the list sends nothing.
        if (mPagesLeft > 0)
            mRequest.Send(
                Calls.GetAstroRankingData,
                new()
                {
                    Rank = mRankingStatus,
                    Limit = LIMIT,
                    Offset = mOffSet,
                },
                OnPutResult
            );
    }

    private void OnPutResult(AstroRankingData page)
    {
        // Has to be read before AddRange, which would make the list look already begun.
        bool isFirst = mClubs.Count == 0;
        // An empty page ends the loading. A short one does not, so one more request may follow it.
        mPagesLeft = page.ClubInfoDataList.Count == 0 ? 0 : mPagesLeft - 1;
        // Moves on by a full page whatever came: 0, 70, 140.
        mOffSet += LIMIT;
        mClubs.AddRange(page.ClubInfoDataList.Select(club => new ClubInfoDataModel(club)));
        // Set when an answer is there; until then Clear keeps it blank, so a list that is still
        // loading does not claim to be empty.
        EmptyMessage = "このランクのクラブはありません。";
        if (isFirst)
        {
            Show(mClubs);
            App.Screen.ShowPage();
        }
        else
            Refresh(mClubs);
    }
}

/// <summary>A club with its place, its week and its points.</summary>
public class ArenaRankingClubInfoPanel : ButtonWidget
{
    private const int EmblemSize = 84;

    public void SetInformation(ClubInfoDataModel data, int ownClubId)
    {
        SetText("txtRank", data.ClubOrder);
        SetText("txtClubName", data.ClubInfoData.ClubName);
        SetText("txtWinLose", data.WellFormedWinLoseTxt);
        SetText("txtPoints", data.WeeklyGvgPoint);
        SetVisible("mcOwn", data.ClubInfoData.ClubId == ownClubId);
        Bind<SpriteWidget>("mcTeamEmblemPosition").ShowEmblem(data.ClubInfoData.ClubEmblemId, EmblemSize);
    }
}
