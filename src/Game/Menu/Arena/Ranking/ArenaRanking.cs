using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>The clubs of one grade in their order, with a tab for each grade and a way to the player's own club.</summary>
public class ArenaRanking : FrameImage
{
    private const int OFF_FRAME = 0,
        ON_FRAME = 2;
    private const int HighestRank = 6,
        PlacesAbove = 4;

    private List<FrameImage> mTabs = [];
    private ArenaRankingScroll scroll = null!;
    private ClubInfoData mOwnClub = null!;

    public void Init(ClubInfoData ownClub)
    {
        mOwnClub = ownClub;
        GetRankingPopUpView(HighestRank, 0);
    }

    public void ResetRanking()
    {
        scroll.Clear();
        foreach (var tab in mTabs)
            tab.CurrentFrame = OFF_FRAME;
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        scroll = Bind<ArenaRankingScroll>("mcScrollParent");
        BindButton("mcMyClubBtn", SystemSound.Confirm, () => GetMyRankingPopUpView(mOwnClub.ClubRank, mOwnClub.ClubOrder - 1));
        mTabs = LoadWidgetListByName<FrameImage>("mcPopupTab", firstIndex: 1);
        foreach (var (i, tab) in mTabs.Index())
            tab.OnTap(SystemSound.Confirm, () => GetRankingPopUpView(i + 1, 0));
    }

    private void GetMyRankingPopUpView(int rankType, int ranking) =>
        GetRankingPopUpView(Math.Clamp(rankType, 1, HighestRank), Math.Max(0, ranking - PlacesAbove));

    private void GetRankingPopUpView(int rankType, int ranking)
    {
        ResetRanking();
        mTabs[rankType - 1].CurrentFrame = ON_FRAME;
        scroll.Begin(rankType, ranking, mOwnClub.ClubId);
    }
}
