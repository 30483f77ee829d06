/*
 * Keeps the arena's buttons in step with the guild battle and with the player's progress.
 * BindArena must run first, since it sets the widgets that the other methods use. StartCountDown
 * stores a state and an end time, from which CountDownMethod redraws the remaining time until it
 * runs out. openContentsController sets the lock, the guides and the club features; the lock then
 * decides whether a tap does anything. The practice battle leaves the scene, so its return is
 * recognised by a flag in RuntimeData.
 */
using System.Diagnostics.CodeAnalysis;
using GameEngine.SharedData;
using Vantrel.Battle.Gvg;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

// The arena's button: its countdown, its lock, and the guides that lead to the first guild battle.
public partial class MainTop
{
    private const string Counting = "mcAreaArena2";
    private const string Running = "mcAreaArena";

    private FrameImage mGvgLockImage;
    private OpenContentsGuideCommonWidget mGvgTutorialStart1;
    private OpenContentsGuideCommonWidget mGvgTutorialStart2;
    private GvgState mGvgState = GvgState.None;
    private DateTime mTimeCountDown;

    /// <summary>The player is back from the practice battle and is being shown around.</summary>
    public bool IsGuiding { get; private set; }

    private static SharedData RuntimeData => ServiceLocator.Require<SharedDataManager>().RuntimeData;

    public void CountDownMethod()
    {
        // Worked out from the end time at every call, so a late or missed tick does not add up.
        // Less than one second counts as over: 0.9 seconds left already ends the countdown.
        var left = mTimeCountDown - App.Clock.Now;
        if (left.TotalSeconds >= 1)
        {
            SwitchGvgOn(mGvgState, left);
            return;
        }
        // The countdown stops before the delayed Request, so that further ticks do not schedule it
        // again. Only the buttons go to None; mGvgState keeps its value until the next
        // StartCountDown.
        SwitchCountDown(false);
        SwitchGvgOn(GvgState.None);
        Delay(Request, 1);
    }

    /// <summary>Opens and locks what depends on how far the player has come.</summary>
    public void openContentsController()
    {
        var flags = OpenContentsController.SharedData;
        bool isDone = OpenContentsController.IsGvgTutorialFinished;
        bool isBackFromPractice = RuntimeData.Get(SharedDataKey.InGvgTutorialPractice, 0) == 1;
        Bars.Header.UpdateClubGate();
        OpenClubFeatures(isDone);
        // Any value but 0 means that the arena is still locked.
        bool isLocked = flags.OpenGvgContents != 0;
        mGvgLockImage.IsVisible = isLocked;
        mGvgLockImage.SetText("txtcount", OpenContentsController.GvgCondition);
        // The first guide needs the main tutorial at exactly Finished; the second asks instead
        // that the guild tutorial stands at 0. Neither appears on the way back from practice, when
        // ShowAround takes over.
        mGvgTutorialStart1.IsVisible =
            TutorialProgressUtility.GetProgress() == ETutorialProgress.Finished && !isLocked && !isDone && !isBackFromPractice;
        if (!isLocked && flags.GvgTutorialProgress == 0 && !isBackFromPractice)
            mGvgTutorialStart2.ShowOpenWidget(0, 4, 24);
        if (isBackFromPractice)
            ShowAround();
        OpenContentsController.CheckAstroContentOpenMessage();
    }

    [MemberNotNull(nameof(mGvgLockImage), nameof(mGvgTutorialStart1), nameof(mGvgTutorialStart2))]
    private void BindArena()
    {
        mSleepers.AddRange(
            BindButton(Counting, SystemSound.Confirm, onClickArenaButton),
            BindButton(Running, SystemSound.Confirm, EnterRunningBattle)
        );
        mGvgLockImage = Touchable("mcAstrounreleased");
        mGvgLockImage.IsVisible = false;
        mGvgTutorialStart1 = new OpenContentsGuideCommonWidget($"{MenuMain.SwfName}:mcFunctionOpen", this);
        mGvgTutorialStart2 = new OpenContentsGuideCommonWidget($"{MenuMain.SwfName}:mcFunctionOpenChara", this);
        mGvgTutorialStart2.cbCloseEvent = () => mGvgTutorialStart2.Hide(true);
        SwitchGvgOn(GvgState.None);
    }

    /// <summary>
    /// Only None is drawn at once, as no countdown will run for it. For other states the drawing is
    /// left to CountDownMethod. The notification is told of each state, also of None.
    /// </summary>
    private void StartCountDown(GvgState state, int seconds)
    {
        mGvgState = state;
        mTimeCountDown = App.Clock.Now.AddSeconds(seconds);
        if (state == GvgState.None)
            SwitchGvgOn(state);
        SwitchCountDown(state != GvgState.None);
        ServiceLocator.Get<LocalNotificationManager>()?.SetNoticeInfoGvg(state, seconds);
    }

    private void SwitchGvgOn(GvgState state, TimeSpan left = default)
    {
        // A number from outside the enum leaves the buttons as they are.
        if (!Enum.IsDefined(state))
            return;
        SetVisible(Counting, state != GvgState.StartedGvg);
        SetVisible(Running, state == GvgState.StartedGvg);
        if (state == GvgState.StartedGvg)
            return;
        // Only Ready shows figures: with 1 hour, 2 minutes and 3 seconds left the fields read 01,
        // 02 and 03. Other states that get here show "--".
        SetText($"{Counting}/txtUntil", state == GvgState.Ready ? "開演まで" : "予定なし");
        foreach (var (text, value) in new[] { ("Txt00", left.Hours), ("Txt03", left.Minutes), ("Txt05", left.Seconds) })
            SetText($"{Counting}/{text}", state == GvgState.Ready ? $"{value:D2}" : "--");
    }

    private void OpenClubFeatures(bool isOpen)
    {
        Bars.Header.SetClubBtnEnabled(isOpen);
        Bars.Footer.globalMenu.EnableAstroBtn = isOpen;
        mChatButton.IsButtonEnabled = isOpen;
    }

    /// <summary>
    /// The back key stays off and IsGuiding stays true until the callback of the second part has
    /// run. Whatever is added here must keep that callback reachable, or the key stays dead.
    /// </summary>
    private void ShowAround()
    {
        var backKey = Input._SpecialKeyManager.BackKey;
        IsGuiding = true;
        backKey.EnablePressedCallback = false;
        OpenContentsController.PlayGvgTutorialPart2(() =>
        {
            Bars.Header.ClubPopup.OpenPopup();
            // openContentsController has set these features from the progress it read before the
            // tour, so they are opened here once the tour is done.
            OpenClubFeatures(true);
            IsGuiding = false;
            backKey.EnablePressedCallback = true;
        });
    }

    private void EnterRunningBattle()
    {
        // The lock's picture also serves as its state: openContentsController sets its visibility,
        // and both arena buttons read it.
        if (!mGvgLockImage.IsVisible)
            CommonUtility.GoTo(MenuArena.SceneName);
    }

    private void onClickArenaButton()
    {
        if (mGvgLockImage.IsVisible)
            return;
        // A player who has finished the guild tutorial needs a club to go in. One who has not, and
        // for whom the arena is open, is sent to the practice battle instead.
        if (OpenContentsController.IsGvgTutorialFinished)
            Bars.DemandClub(() => CommonUtility.GoTo(MenuArena.SceneName));
        else if (OpenContentsController.SharedData.OpenGvgContents != 0)
            CommonUtility.GoTo(MenuArena.SceneName);
        else
            StartPractice();
    }

    private void StartPractice()
    {
        mGvgTutorialStart1.Hide(true);
        mGvgTutorialStart2.Hide(true);
        OpenContentsController.PlayGvgTutorialPart1(() =>
        {
            // Set before the scene is left, so that openContentsController finds 1 on the return
            // and shows the player around.
            RuntimeData.Set(SharedDataKey.InGvgTutorialPractice, 1);
            GvgTutorialUtility.Setup(MenuMain.SceneName);
        });
    }
}
