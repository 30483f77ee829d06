/*
 * Decides which grade the club list shows and at which place it begins. A grade's tab starts at
 * the top, the own-club button a little above the club; both end in GetRankingPopUpView, which
 * marks the tab and restarts the list.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>The clubs of one grade in their order, with a tab for each grade and a way to the player's own club.</summary>
public class ArenaRanking : FrameImage
{
    private const int HighestRank = 6;
    private const int PlacesAbove = 4;

    private readonly TabRow<int> mTabs;
    private readonly ArenaRankingScroll mScroll;
    private ClubInfoData mOwnClub = new();

    public ArenaRanking()
    {
        mScroll = Bind<ArenaRankingScroll>("mcScrollParent");
        // The club is read at the tap, so it is the one Init stored last. ClubOrder counts from 1,
        // the offset from 0.
        BindButton("mcMyClubBtn", SystemSound.Confirm, () => GetMyRankingPopUpView(mOwnClub.ClubRank, mOwnClub.ClubOrder - 1));
        var ranks = Enumerable.Range(1, HighestRank);
        mTabs = new(this, ranks, rank => $"mcPopupTab{rank}", SystemSound.Confirm, rank => GetRankingPopUpView(rank, 0))
        {
            ChosenFrame = 2,
        };
    }

    public void Init(ClubInfoData ownClub)
    {
        mOwnClub = ownClub;
        GetRankingPopUpView(HighestRank, 0);
    }

    public void ResetRanking()
    {
        mScroll.Clear();
        mTabs.Mark(0);
    }

    /// <summary>
    /// Order 10 arrives as 9 and gives offset 5; order 3 arrives as 2 and would give -2, so it is
    /// raised to 0.
    /// </summary>
    private void GetMyRankingPopUpView(int rankType, int ranking) =>
        GetRankingPopUpView(Math.Clamp(rankType, 1, HighestRank), Math.Max(0, ranking - PlacesAbove));

    private void GetRankingPopUpView(int rankType, int ranking)
    {
        mTabs.Mark(rankType);
        mScroll.Begin(rankType, ranking, mOwnClub.ClubId);
    }
}
