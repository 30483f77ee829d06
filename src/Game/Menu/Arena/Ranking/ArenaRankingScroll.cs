using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>A grade's clubs. The next page is fetched when the list is pulled past its end, one at a time.</summary>
public class ArenaRankingScroll : ListWidget<ClubInfoDataModel>
{
    private const int LIMIT = 70,
        SCROLL_LIMIT = 8;
    private const int EmblemSize = 84;

    private readonly RequestGuard mRequest = new();
    private readonly List<ClubInfoDataModel> mClubs = [];
    private int mRankingStatus;
    private int mOffSet;
    private int mPagesLeft;
    private int mOwnClubId;

    public void Begin(int rank, int offset, int ownClubId)
    {
        Clear();
        mRankingStatus = rank;
        mOffSet = offset;
        mPagesLeft = SCROLL_LIMIT;
        mOwnClubId = ownClubId;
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

    protected override void OnInitialize()
    {
        base.OnInitialize();
        ScrollArea.OnScrollClampedLast = _ => GetRanking();
        Rows.Add<ButtonWidget>($"{MenuArena.SwfName}:mcClubRankingPnl", SetInformation);
        Rows.OnClicked = club =>
        {
            SystemSound.Play(SystemSound.Confirm);
            ServiceLocator.Require<CommonClubProfile>().OpenPopup(club.ClubInfoData.ClubId);
        };
    }

    private void GetRanking()
    {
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
        bool isFirst = mClubs.Count == 0;
        mPagesLeft = page.ClubInfoDataList.Count == 0 ? 0 : mPagesLeft - 1;
        mOffSet += LIMIT;
        mClubs.AddRange(page.ClubInfoDataList.Select(club => new ClubInfoDataModel(club)));
        EmptyMessage = "このランクのクラブはありません。";
        if (isFirst)
            Show(mClubs);
        else
            Refresh(mClubs);
    }

    private void SetInformation(Widget row, ClubInfoDataModel data)
    {
        row.SetText("txtRank", data.ClubOrder);
        row.SetText("txtClubName", data.ClubInfoData.ClubName);
        row.SetText("txtWinLose", data.WellFormedWinLoseTxt);
        row.SetText("txtPoints", data.WeeklyGvgPoint);
        row.SetVisible("mcOwn", data.ClubInfoData.ClubId == mOwnClubId);
        row.Bind<SpriteWidget>("mcTeamEmblemPosition").ShowEmblem(data.ClubInfoData.ClubEmblemId, EmblemSize);
    }
}
