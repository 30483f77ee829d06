/*
 * Fills one gauge for the player and one for each doll in the result, up to four, and starts them
 * together under a looped sound. The gauges call CheckAnimProgress back, which ends the sound once
 * none is running. Closing or destroying the popup ends it as well, so a player who leaves early
 * doesn't take the loop along.
 */
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>The experience of the player and of his dolls, and their friendship, on gauges that fill side by side.</summary>
public class QuestGageAnimPopup(Downlink_Battle_QuestResultData result, string symbol = "mcPopupQuestResult")
    : AbstractQuestResultPopup(symbol)
{
    public QuestGageAnimPopup(string symbol)
        : this(new Downlink_Battle_QuestResultData(), symbol) { }

    private const int DollSlots = 4;

    private readonly List<AbstractGageAnimWidget> mGageAnimWidgets = [];

    private static SoundManager? Sound => ServiceLocator.Get<SoundManager>();

    protected override void SetView()
    {
        mcPopupWin.BindButton("Area_Touch", SystemSound.Tap, ClosePopup);
        Sound?.PlaySoundEffect_Loop(ResultSound.Mall_LevelUp, 1);
        var player = mcPopupWin.Bind<PlayerGageAnimWidget>("mcPlayerStatus");
        player.SetData(result.UserResultData);
        mGageAnimWidgets.Add(player);
        for (int slot = 0; slot < DollSlots; slot++)
        {
            // Slots are named mcPinoStatus00 to 03. With two dolls the last two are hidden and
            // stay out of the list, so they are neither filled nor played.
            var panel = mcPopupWin.Bind<DollGageAnimWidget>($"mcPinoStatus{slot:D2}");
            panel.IsVisible = slot < result.CardResultListListCount;
            if (!panel.IsVisible)
                continue;
            panel.SetData(result.GetCardResultList(slot));
            mGageAnimWidgets.Add(panel);
        }
        mGageAnimWidgets.ForEach(widget => widget.PlayGage(CheckAnimProgress));
        mcPopupWin.PlayAnimation(0, LastFrame);
    }

    protected override void CloseQuestResultPopup() => Sound?.StopSoundEffect_Loop(ResultSound.Mall_LevelUp);

    protected override void OnDestroy()
    {
        base.OnDestroy();
        Sound?.StopSoundEffect_Loop(ResultSound.Mall_LevelUp);
    }

    private void CheckAnimProgress()
    {
        // A gauge that finishes while another still runs changes nothing; the list holds just the
        // gauges on show.
        if (!mGageAnimWidgets.Exists(widget => widget.isPlayGage))
            Sound?.StopSoundEffect_Loop(ResultSound.Mall_LevelUp);
    }
}
