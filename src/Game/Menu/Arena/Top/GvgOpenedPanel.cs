/*
 * Fills one shared panel with the battle given to Show and remembers that battle and its start
 * action. SetTime and Hide compare their battle with the remembered one, so a countdown that still
 * runs for a replaced battle changes nothing here. The start button runs the stored action through
 * StartOnce.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>The battle that can be entered now. If both are open, it shows the one that opened last.</summary>
public class GvgOpenedPanel : IService
{
    private const int EmblemSize = 160;

    private readonly Widget mOpenedModePanel;
    private AstroData? mShown;
    private Action? mOnStart;

    public GvgOpenedPanel(Widget panel)
    {
        mOpenedModePanel = panel;
        panel.IsVisible = false;
        panel.BindButton("mcBtnStart", SystemSound.Confirm, StartOnce);
    }

    public void Show(AstroData battle, Action onStart)
    {
        mShown = battle;
        mOnStart = onStart;
        var panel = mOpenedModePanel;
        var club = ServiceLocator.Require<ArenaManeger>().astroInfoData.MyClubInfo;
        panel.IsVisible = true;
        // An AstroNum of 2 selects frame 1, because frames count from 0.
        panel.SetFrame("mcAstroGamePnl", battle.AstroNum - 1);
        panel.SetText("mcMyTeamName/txtTeamName", club.ClubName);
        panel.SetText("mcEnemyTeamName/txtTeamName", battle.OpponentName);
        panel.Bind<SpriteWidget>("mcAllyEmblem/mcTeamEmblemPosition").ShowEmblem(club.ClubEmblemId, EmblemSize);
        panel.Bind<SpriteWidget>("mcEnemyEmblem/mcTeamEmblemPosition").ShowEmblem(battle.GameOpponentTeamEmblem, EmblemSize);
    }

    public void SetTime(AstroData battle, TimeSpan left)
    {
        if (battle == mShown)
            mOpenedModePanel.SetText("mcGameTime/txtGameTime", GvgCountdown.Text(left));
    }

    /// <summary>False if the other battle has taken the panel.</summary>
    public bool Hide(AstroData battle)
    {
        if (battle == mShown)
            mOpenedModePanel.IsVisible = false;
        return battle == mShown;
    }

    /// <summary>
    /// The action is taken out before it runs, so a second tap finds null and does nothing until
    /// Show stores a new one.
    /// </summary>
    private void StartOnce()
    {
        var start = mOnStart;
        mOnStart = null;
        start?.Invoke();
    }
}
