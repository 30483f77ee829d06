/*
 * Shows the scores of both clubs and the player's own four scores with their places.
 * SetResponseData fills nearly everything, while OpenPopup sets the win or loss mark from the
 * stored result, so the data has to come first. The ranking page is the other side of this one,
 * and closing either opens the other.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>What the two clubs have scored, and the player's own part in it.</summary>
public class MenuIndividualPage : MenuPageBase, IService
{
    private const string POINT_RANK = "{0}({1}位)";
    private const int EmblemSize = 140;

    public MenuIndividualPage()
        : base("mcIndividualPage", "mcIndividualSet")
    {
        // Closing is enough to get to the ranking, as the base class then opens OtherPage.
        Set.BindButton("mcBtnRanking", SystemSound.Confirm, ClosePopup);
        Set.SetVisible("mcAstroGamePnl", false);
    }

    protected override MenuPageBase OtherPage => ServiceLocator.Require<MenuRankingPage>();

    public override void SetResponseData(AstroResult result)
    {
        base.SetResponseData(result);
        ShowClub(result.MyTeamResultData, "Ally", "Blue", "mcMyTeamName");
        ShowClub(result.OpponentTeamResultData, "Enemy", "Red", "mcEnemyTeamName");
        // The order is fixed by the text fields: overall goes to txtScore00, break to 01, action
        // to 02 and support to 03.
        AstroScoreRankingDetailData[] own = [result.MyOverallData, result.MyBreakData, result.MyActionData, result.MySupportData];
        foreach (var (i, genre) in own.Index())
            Set.SetText($"mcGvgWin/txtScore{i:D2}", ScoreAndPlace(genre));
        Set.SetFrame("mcChara_DJ", result.GameResult);
    }

    public override void OpenPopup()
    {
        base.OpenPopup();
        // A GameResult of 0 counts as won, any other value as not won.
        Set.Bind<GvgOutcomeMark>("mcResult").Show(resultData.GameResult == 0);
    }

    // Who was not in the line-up has no place.
    private static string ScoreAndPlace(AstroScoreRankingDetailData genre) =>
        string.Format(POINT_RANK, genre.Score, ClubUtil.ConvertInitRank(genre.Ranking));

    /// <summary>
    /// The words are parts of widget names: "Ally" gives mcScoreAlly and mcAllyEmblem, "Blue" gives
    /// txtBluePointChain.
    /// </summary>
    private void ShowClub(AstroScoreData club, string side, string colour, string namePlate)
    {
        Set.SetText($"{namePlate}/txtTeamName", club.TeamName);
        Set.SetNumber($"mcScore{side}/score", club.TeamScore);
        Set.SetNumber($"txt{colour}PointChain", club.MaxChain);
        Set.SetNumber($"txt{colour}PointKill", club.CrushCount);
        Set.Bind<SpriteWidget>($"mc{side}Emblem/mcTeamEmblemPosition").ShowEmblem(club.EmblemId, EmblemSize);
        Set.BindButton(
            $"mc{side}Emblem",
            SystemSound.Confirm,
            () => ServiceLocator.Require<CommonClubProfile>().OpenPopup(club.ClubId)
        );
    }
}
