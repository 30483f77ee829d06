/*
 * Shows the best player of each genre and a list of three that can be switched by genre and by
 * club. The buttons all go through Choose, which wraps the two choices, reads the lists through
 * the tables sGenres and sScopes and fills the rows. SetResponseData stores the result, fills the
 * best players and sets the list back to its first choice.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Localize;
using Vantrel.Media;
using Vantrel.Records;
using static Menu.GvgResultRankingGenreType;
using static Menu.GvgResultRankingType;
using static Vantrel.Localize.GvgResultLocalizeKey;

namespace Menu;

/// <summary>The best player of each genre, and the first three of one: of both clubs, the own or the other.</summary>
public class MenuRankingPage : MenuPageBase, IService
{
    private const int RowCount = 3;
    private const float MvpScale = 1.72f;

    /// <summary>
    /// The entries hold selectors, not data, so one static table serves any result. Choose wraps by
    /// the table's size, so each enum value from 0 up needs its entry here.
    /// </summary>
    private static readonly Dictionary<GvgResultRankingGenreType, Genre> sGenres = new()
    {
        [TOTAL_RANKING] = new(TotalRanking, "txtMVPname", result => result.RankingList),
        [BREAK_RANKING] = new(BreakRanking, "txtBreakname", result => result.BreakRankingList),
        [ACTION_RANKING] = new(ActionRanking, "txtActionname", result => result.ActionRankingList),
        [SUPPORT_RANKING] = new(SupportRanking, "txtSupportname", result => result.SupportRankingList),
    };

    private static readonly Dictionary<GvgResultRankingType, Scope> sScopes = new()
    {
        [TOTAL] = new("総合", ranking => ranking.OverallRankingDetailDataList),
        [ALLY] = new("味方", ranking => ranking.MyTeamRankingDetailDataList),
        [ENEMY] = new("敵", ranking => ranking.OpponentTeamRankingDetailDataList),
    };

    /// <summary>Guests share one user id, so their portraits are told apart by their looks.</summary>
    private readonly List<(int Tops, int Bottoms, int Hair, int Face)> mGuests = [];
    private readonly List<RankingModel> mRankingModelList;
    private GvgResultRankingGenreType mRankingGenre;
    private GvgResultRankingType mRankingType;

    public MenuRankingPage()
        : base("mcRankingPage", "mcRankingSet")
    {
        mRankingModelList = [.. Enumerable.Range(0, RowCount).Select(row => new RankingModel(Set, row))];
        Set.BindButton("mcBtnIndividual", SystemSound.Confirm, ClosePopup);
        // May go one past the last genre; Choose wraps it, 4 % 4 giving 0.
        Set.BindButton("mcArrow/mcArrowR", SystemSound.Confirm, () => Choose(mRankingGenre + 1, mRankingType));
        // Adding 3 steps back by one without going below zero: 0 becomes 3, and 2 becomes 5 and
        // then 1.
        Set.BindButton("mcArrow/mcArrowL", SystemSound.Confirm, () => Choose(mRankingGenre + sGenres.Count - 1, mRankingType));
        // Goes round from both clubs to the own, the other and back, and keeps the genre.
        Set.BindButton("mc_Btn_BlueSquare00", SystemSound.Confirm, () => Choose(mRankingGenre, mRankingType + 1));
    }

    protected override MenuPageBase OtherPage => ServiceLocator.Require<MenuIndividualPage>();

    public override void SetResponseData(AstroResult result)
    {
        // Has to come first, because Choose reads the stored result.
        base.SetResponseData(result);
        // Takes the first entry as the best, so it relies on the order of the list. An empty list
        // gives null, shown as "-" and without a portrait.
        AstroTeamUserData? Best(Genre genre) => genre.Of(result).OverallRankingDetailDataList.FirstOrDefault()?.UserData;
        foreach (var genre in sGenres.Values)
            Set.SetText($"mcMVPWin/{genre.BestField}", Best(genre)?.PlayerName ?? "-");
        ShowPortrait(Set.Bind<SpriteWidget>("mcMVPWin/mcMvpAvaterPosition"), Best(sGenres[TOTAL_RANKING]), MvpScale);
        Choose(TOTAL_RANKING, TOTAL);
    }

    private void Choose(GvgResultRankingGenreType genre, GvgResultRankingType type)
    {
        mRankingGenre = (GvgResultRankingGenreType)((int)genre % sGenres.Count);
        mRankingType = (GvgResultRankingType)((int)type % sScopes.Count);
        Set.SetText("mcSubTitle00/txtCloseTime", sGenres[mRankingGenre].Title);
        Set.SetText("mc_Btn_BlueSquare00/txtBtn_BlueSquare", sScopes[mRankingType].Word);
        // The genre picks a ranking out of the result, then the scope picks one of its three
        // lists.
        var entries = sScopes[mRankingType].Of(sGenres[mRankingGenre].Of(resultData));
        foreach (var (i, row) in mRankingModelList.Index())
        {
            // With fewer than three entries the rest are null, and their rows are still written,
            // so that nothing stays from the choice before.
            var entry = entries.ElementAtOrDefault(i);
            row.SetRanking(entry);
            ShowPortrait(row.ItemPosition, entry?.UserData, RankingModel.PortraitScale);
        }
    }

    private void ShowPortrait(SpriteWidget slot, AstroTeamUserData? user, float scale)
    {
        slot.Scale = new Vector2(scale);
        slot.SetSprite(user == null ? null : PortraitOf(user), false);
    }

    private Sprite? PortraitOf(AstroTeamUserData user) =>
        ServiceLocator
            .Require<ThumbnailRenderer>()
            .CreateSprite(PortraitKey(user), user.TopsId, user.BottomsId, user.HairId, user.FaceId, ThumbnailRenderer.Type.Icon);

    /// <summary>
    /// Gives the renderer a number for the portrait. A player's is the user id; a guest's is -1
    /// less the index of the looks, so the first looks get -1, the second -2, and guests who look
    /// alike share one.
    /// </summary>
    private int PortraitKey(AstroTeamUserData user)
    {
        if (user.UserId != GvgResultTeamMemberListPopup.CPU_ID)
            return user.UserId;
        var looks = (user.TopsId, user.BottomsId, user.HairId, user.FaceId);
        // Looks are added once and not removed, so their index, and with it the key, holds as long
        // as the page does.
        if (!mGuests.Contains(looks))
            mGuests.Add(looks);
        return user.UserId - mGuests.IndexOf(looks);
    }

    /// <summary>One of the first three.</summary>
    private sealed class RankingModel(Widget set, int row)
    {
        public const float PortraitScale = 0.68f;

        private readonly Widget mPlayerDetail = set.Bind<FrameImage>($"mcPlayerDetail{row}");

        public SpriteWidget ItemPosition => mPlayerDetail.Bind<SpriteWidget>($"mcAvaterPosition{row}");

        public void SetRanking(AstroScoreRankingDetailData? entry)
        {
            // A missing entry writes "-" over the name and points shown before.
            mPlayerDetail.SetText($"txtRankPlayer{row}", entry?.UserData.PlayerName ?? "-");
            mPlayerDetail.SetText($"txtRankingPoint{row}", entry == null ? "-" : $"{entry.Score}");
        }
    }

    private sealed record Genre(DisplayText Title, string BestField, Func<AstroResult, AstroScoreRankingData> Of);

    private sealed record Scope(string Word, Func<AstroScoreRankingData, IEnumerable<AstroScoreRankingDetailData>> Of);
}
