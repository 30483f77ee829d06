/*
 * Shows a battle by first hiding its time and result parts and then turning on those that fit the
 * status. SetPanelData is the entry for a change of status and hands a seen result on to
 * ShowResult, which also makes the panel tappable. SetStartTime has to come after it, because
 * SetPanelData hides the countdown text again.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>One battle of the day: the two clubs, and between them its time or its outcome.</summary>
public class GvgStatusPanel : ButtonWidget
{
    private const string Countdown = "mcGameTime";
    private const string Start = "mcGameStart";
    private const string Totalling = "mcAggregateAnime";
    private const string Win = "mcWinAnime";
    private const string Lose = "mcLoseAnime";
    private const int EmblemSize = 104;

    public GvgStatusPanel()
        : base($"{MenuArena.SwfName}:mcGamePnl")
    {
        SetText("txtTeamNameAlly", "未定");
        SetText("txtTeamNameEnemy", "未定");
        Reset();
    }

    public void SetMyClubInfo(ClubInfoData clubInfo)
    {
        SetText("txtTeamNameAlly", clubInfo.ClubName);
        Bind<SpriteWidget>("mcTeamEmblemPosition").ShowEmblem(clubInfo.ClubEmblemId, EmblemSize);
    }

    public void SetPanelData(AstroData astroData, MenuGvgTimingType status)
    {
        Reset();
        SetFrame("mcAstroGame", astroData.AstroNum - 1);
        // These two statuses leave the five parts hidden and the panel untappable, and the
        // opponent's name and emblem as they were.
        if (status is MenuGvgTimingType.OPEN or MenuGvgTimingType.NON_OPEN_RESULT)
            return;
        SetText("txtTeamNameEnemy", astroData.OpponentName);
        Bind<SpriteWidget>("mcEnemyTeamEmblemPosition").ShowEmblem(astroData.GameOpponentTeamEmblem, EmblemSize);
        switch (status)
        {
            case MenuGvgTimingType.PREPARATION:
                SetVisible(Start, true);
                SetText($"{Start}/txtTime", astroData.StartTime);
                break;
            case MenuGvgTimingType.AGGREGATE:
                SetVisible(Totalling, true);
                break;
            // CHECKED_RESULT comes here, as does a value that no case names.
            default:
                ShowResult(astroData);
                break;
        }
    }

    public void SetStartTime(string timeStr)
    {
        SetVisible(Start, false);
        SetVisible(Countdown, true);
        SetText($"{Countdown}/txtTime", timeStr);
    }

    /// <summary>
    /// Clears what belongs to one status, so that a former mark or tap action cannot stay under the
    /// next. Names and emblems are kept.
    /// </summary>
    private void Reset()
    {
        foreach (string part in (string[])[Countdown, Start, Totalling, Win, Lose])
            SetVisible(part, false);
        OnButtonClickedCallback = null;
        IsButtonEnabled = false;
    }

    private void ShowResult(AstroData astroData)
    {
        IsButtonEnabled = true;
        OnButtonClickedCallback = _ =>
        {
            SystemSound.Play(SystemSound.Confirm);
            MenuGvgUtil.MoveToGvgResult(astroData.GameId);
        };
        // 0 plays the win mark and 1 the lose mark; with another value the panel can still be
        // tapped for its result but shows neither.
        if (astroData.GameResult is not (0 or 1))
            return;
        var mark = Bind<AnimationWidget>(astroData.GameResult == 0 ? Win : Lose);
        mark.IsVisible = true;
        mark.PlayAll();
    }
}
