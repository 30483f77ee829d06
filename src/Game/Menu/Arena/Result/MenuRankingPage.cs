using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Localize;
using Vantrel.Media;
using Vantrel.Records;
using static Vantrel.Localize.GvgResultLocalizeKey;

namespace Menu;

/// <summary>The best player of each genre, and the first three of one: of both clubs, the own or the other.</summary>
public class MenuRankingPage : MenuPageBase, IService
{
    private const int RowCount = 3;
    private const float MvpScale = 1.72f,
        RowScale = 0.68f;

    private static readonly Genre[] sGenres =
    [
        new(TotalRanking, "txtMVPname", result => result.RankingList),
        new(BreakRanking, "txtBreakname", result => result.BreakRankingList),
        new(ActionRanking, "txtActionname", result => result.ActionRankingList),
        new(SupportRanking, "txtSupportname", result => result.SupportRankingList),
    ];

    private static readonly Scope[] sScopes =
    [
        new("総合", ranking => ranking.OverallRankingDetailDataList),
        new("味方", ranking => ranking.MyTeamRankingDetailDataList),
        new("敵", ranking => ranking.OpponentTeamRankingDetailDataList),
    ];

    /// <summary>Guests share one user id, so their portraits are told apart by their looks.</summary>
    private readonly List<(int Tops, int Bottoms, int Hair, int Face)> mGuests = [];
    private int mRankingGenre;
    private int mRankingType;

    public MenuRankingPage()
        : base("mcRankingPage", "mcRankingSet")
    {
        Set.BindButton("mcBtnIndividual", SystemSound.Confirm, ClosePopup);
        Set.BindButton("mcArrow/mcArrowR", SystemSound.Confirm, () => Choose(mRankingGenre + 1, mRankingType));
        Set.BindButton("mcArrow/mcArrowL", SystemSound.Confirm, () => Choose(mRankingGenre + sGenres.Length - 1, mRankingType));
        Set.BindButton("mc_Btn_BlueSquare00", SystemSound.Confirm, () => Choose(mRankingGenre, mRankingType + 1));
    }

    protected override MenuPageBase OtherPage => ServiceLocator.Require<MenuIndividualPage>();

    public override void SetResponseData(AstroResult result)
    {
        base.SetResponseData(result);
        AstroTeamUserData? Best(Genre genre) => genre.Of(result).OverallRankingDetailDataList.FirstOrDefault()?.UserData;
        foreach (var genre in sGenres)
            Set.SetText($"mcMVPWin/{genre.BestField}", Best(genre)?.PlayerName ?? "-");
        ShowPortrait("mcMVPWin/mcMvpAvaterPosition", Best(sGenres[0]), MvpScale);
        Choose(0, 0);
    }

    private void Choose(int genre, int type)
    {
        (mRankingGenre, mRankingType) = (genre % sGenres.Length, type % sScopes.Length);
        Set.SetText("mcSubTitle00/txtCloseTime", sGenres[mRankingGenre].Title);
        Set.SetText("mc_Btn_BlueSquare00/txtBtn_BlueSquare", sScopes[mRankingType].Word);
        var entries = sScopes[mRankingType].Of(sGenres[mRankingGenre].Of(resultData));
        for (int i = 0; i < RowCount; i++)
        {
            var entry = entries.ElementAtOrDefault(i);
            Set.SetText($"mcPlayerDetail{i}/txtRankPlayer{i}", entry?.UserData.PlayerName ?? "-");
            Set.SetText($"mcPlayerDetail{i}/txtRankingPoint{i}", entry == null ? "-" : $"{entry.Score}");
            ShowPortrait($"mcPlayerDetail{i}/mcAvaterPosition{i}", entry?.UserData, RowScale);
        }
    }

    private void ShowPortrait(string path, AstroTeamUserData? user, float scale)
    {
        var slot = Set.Bind<SpriteWidget>(path);
        slot.Scale = new Vector2(scale);
        slot.SetSprite(user == null ? null : PortraitOf(user), false);
    }

    private Sprite? PortraitOf(AstroTeamUserData user) =>
        ServiceLocator
            .Require<ThumbnailRenderer>()
            .CreateSprite(PortraitKey(user), user.TopsId, user.BottomsId, user.HairId, user.FaceId, ThumbnailRenderer.Type.Icon);

    private int PortraitKey(AstroTeamUserData user)
    {
        if (user.UserId != GvgResultTeamMemberListPopup.CPU_ID)
            return user.UserId;
        var looks = (user.TopsId, user.BottomsId, user.HairId, user.FaceId);
        if (!mGuests.Contains(looks))
            mGuests.Add(looks);
        return user.UserId - mGuests.IndexOf(looks);
    }

    private sealed record Genre(DisplayText Title, string BestField, Func<AstroResult, AstroScoreRankingData> Of);

    private sealed record Scope(string Word, Func<AstroScoreRankingData, IEnumerable<AstroScoreRankingDetailData>> Of);
}
