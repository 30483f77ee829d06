/*
 * Shows time, scores and the targeted opponent at the top of the battle screen. The constructor
 * shows the present values and subscribes to the battle time and the target, so GvgHud.Current
 * must exist by then. Each time change updates the clock and compares it with mRemainSeconds to
 * find out whether a voice is due.
 */
using Vantrel.Gui;
using Vantrel.Media;
using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>The scoreboard: both clubs, the time that is left, and the way to the options.</summary>
public class HeaderWidget : FrameImage
{
    public const float TriggerSecondCountDownVoice = 6;

    private readonly TimerWidget mTimer;
    private readonly OptionPopupWidget mOptionPopup;
    private readonly FrameImage mTargetMark;
    /// <summary>
    /// The lowest remaining time so far, against which the next one is compared.
    /// </summary>
    private float mRemainSeconds;

    public HeaderWidget()
    {
        mOptionPopup = GvgHud.Current.Keep(CreateWidget<OptionPopupWidget>(MainSymbol("mcPopupOption")));
        BindButton("mcTopHomeBtn", SystemSound.Confirm, OpenMenu);
        mTimer = Bind<TimerWidget>("mcBattleTime");
        mTimer.MouseEnabled = true;
        mTimer.SetSoundEffect(SystemSound.Confirm);
        mRemainSeconds = Remaining;
        mTimer.SetTimer(SpanOf(mRemainSeconds));
        ShowTimeToStart(Match.BattleTimeSinceStartup);
        Match.OnBattleTimeChangedCallback += OnBattleTimeChanged;

        Bind<HeaderScoreGaugeWidget>("mcTopGage");
        Teams = LoadWidgetListByName<HeaderTeamInformationWidget>("mcHeaderComponent");
        // Pairs by position: the first block gets the own club, the second the opponent, on which
        // MarkTarget relies.
        foreach (var (block, club) in Teams.Zip(Clubs))
            block.InitializeTeam(club);
        mTargetMark = Bind<FrameImage>("mcStarTarget");
        FollowTarget(target => MarkTarget(target?.OwnerOrSelf));
    }

    /// <summary>The own club first.</summary>
    public List<HeaderTeamInformationWidget> Teams { get; }

    private static float Remaining => Math.Max(Match.RemainBattleTime, 0);

    public void OpenMenu() => mOptionPopup.Show();

    public void CloseMenu() => mOptionPopup.Close();

    /// <summary>Before the start everybody greets his club, and wants to read the answers.</summary>
    public void MakeWayForLog(bool isOpened) => this.SetFrame("mcLineUp", isOpened ? 1 : 0);

    /// <summary>
    /// Cuts off the fraction, so 59.9 seconds reads as 59.
    /// </summary>
    private static TimeSpan SpanOf(float seconds) => TimeSpan.FromSeconds((int)seconds);

    // Attacks do nothing before the start, which looks like a fault unless somebody says how long that lasts.
    private void ShowTimeToStart(float time)
    {
        // The battle time is negative before the start; -3.2 is shown as 4 seconds.
        this.SetVisible("mcLineUp", time < 0);
        if (time < 0)
            this.SetText("mcLineUp/txtTimeToStart", $"開演まで あと{(int)MathF.Ceiling(-time)}秒");
    }

    private void OnBattleTimeChanged(float time)
    {
        ShowTimeToStart(time);
        float left = Remaining;
        mTimer.SetTimer(SpanOf(left));
        // A clock that stands still or is set back up plays no voice and leaves the mark alone, so
        // a jump from 5.9 to 7 does not bring the countdown a second time.
        if (left >= mRemainSeconds)
            return;
        if (left < TriggerSecondCountDownVoice && mRemainSeconds >= TriggerSecondCountDownVoice)
            Match.PlayLiveVoice(EGvgLiveVoiceName.Countdown);
        // Compares the minute part of whole seconds: from 120.0 to 119.9 it goes from 2 to 1, and
        // the voice plays.
        if (SpanOf(left).Minutes != SpanOf(mRemainSeconds).Minutes && !GvgBattleManager.IsTutorial)
            Match.PlayAnnouncementVoice(EGvgAnnouncementVoiceName.Interval);
        mRemainSeconds = left;
    }

    private void MarkTarget(BattleCharacter? target)
    {
        // Only an opposing player in the forward row has a star to mark; anything else, or a slot
        // without a star, hides the mark.
        var star = target is BattleCharacter_Player && target.IsForward() ? Teams[1].GetStarWidget(target.Slot()) : null;
        mTargetMark.IsVisible = star != null;
        // The mark moves into the star as its first child; without a star it stays where it was,
        // hidden.
        star?.AddChildAt(mTargetMark, 0);
    }
}
