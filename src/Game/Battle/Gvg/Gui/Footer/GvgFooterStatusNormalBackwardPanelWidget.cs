/*
 * Handles the wait in the back row. Opening the panel starts the state Doing, in which CountDown
 * shows the seconds left and, once they are over, heals locally and asks the server to end the
 * wait. A finished answer, or a recovery of HP, leads to FinishRecovery, which swaps the message
 * and plays the cut-in. The button to the front depends only on whether the player is alive, not
 * on this state.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;
using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>
/// The footer in the back row: it counts the wait down, asks the server to end it, and leads back to the front.
/// </summary>
public class GvgFooterStatusNormalBackwardPanelWidget : GvgFooterStatusPanelWidgetBase
{
    private readonly ButtonWidget mEnterButton;
    private readonly GvgCutin mRecoveryCutinWidget;
    private ERecoveryState mCurrentState;
    /// <summary>
    /// Holds back further requests while one is on its way. The answer, the callback given to
    /// Uplink_Recover or a closed session clears it.
    /// </summary>
    private bool mIsRequestPending;
    /// <summary>
    /// The deadline for which the local heal was last applied, which tells one wait from the next.
    /// </summary>
    private float mHealedAt;

    public GvgFooterStatusNormalBackwardPanelWidget()
    {
        _TimeTextLabel = Bind<FrameImage>("mcStatus/mcMess00");
        mEnterButton = BindButton("mcStatus/mcEnterBtn", SystemSound.Confirm, OnEnterClicked);
        Bind<FrameImage>("mcStatus/mcUIeffect00").MouseEnabled = true;
        mRecoveryCutinWidget = GvgHud.Current.Keep(CreateWidget<GvgCutin>(MainSymbol("mcCutinRecovery")), GuiLayers.Root_CutIn);

        OwnLife.OnHpChangedCallback += _ => RefreshEnterButton();
        Downlink_Battle_Recover.OnReceivedCallback += OnRecoverReceived;
        Downlink_Battle_UseHpRecovery.OnReceivedCallback += OnHpRecoveryReceived;
        // A pause drops the request without a word.
        ServiceLocator.Get<SessionManager>()?.OnSessionOpenCloseChangedCallback += isOpen => mIsRequestPending &= isOpen;
        EachFrame(CountDown);
    }

    public enum ERecoveryState
    {
        Doing,
        Finished,
        Number,
    }

    public FrameImage _TimeTextLabel { get; }

    protected override void OnDestroy()
    {
        // These callbacks belong to the message types and not to this panel, so they would go on
        // calling it after its end.
        Downlink_Battle_Recover.OnReceivedCallback -= OnRecoverReceived;
        Downlink_Battle_UseHpRecovery.OnReceivedCallback -= OnHpRecoveryReceived;
    }

    protected override void OnOpening()
    {
        Enter(ERecoveryState.Doing);
        RefreshEnterButton();
    }

    private static void OnEnterClicked()
    {
        // The row changes locally before the action is triggered, so the player need not wait for
        // an answer to see it.
        Own.MoveToRow(FormationId.Forward);
        GvgBattleManager.Actions.TriggerChangeFormation(FormationId.Forward, isInvisibleBusyIcon: true);
    }

    private void RefreshEnterButton() => mEnterButton.IsButtonEnabled = !OwnLife.IsDead;

    private void Enter(ERecoveryState state)
    {
        mCurrentState = state;
        _TimeTextLabel.SetVisible("mcRecoveryWin00", state == ERecoveryState.Doing);
        _TimeTextLabel.SetVisible("mcRecoveryWin01", state == ERecoveryState.Finished);
    }

    private void CountDown()
    {
        if (!IsOpen || mCurrentState != ERecoveryState.Doing || GvgHud.Current.IsOver)
            return;
        // The dead and the living wait for different deadlines, both measured on the battle clock.
        float deadline = OwnLife.IsDead ? Means.DeadRecoveryTime : Means.RestRecoveryTime;
        float left = Math.Max(deadline - Match.BattleTimeSinceStartup, 0);
        // Rounds up and stops at 1: 2.3 seconds show as 3, and 0 still shows as 1 until the
        // finished message replaces it.
        _TimeTextLabel.SetNumber("mcRecoveryWin00/mcTimeText/mcTime", Math.Max((int)MathF.Ceiling(left), 1));
        // A deadline of 0 means no wait to sit out, so the server is asked at once. Without a
        // server nothing is marked as pending, and the next frame tries again.
        if (mIsRequestPending || deadline != 0 && left > 0 || GvgBattleManager.Server is not { } server)
            return;
        // Set before the request goes out, because its callback clears the flag.
        mIsRequestPending = true;
        Heal(deadline);
        server.Uplink_Recover(Option.IsResumeOnRecoveryCompleted, () => mIsRequestPending = false);
    }

    /// <summary>Once for each wait, however often the server is asked. In the tutorial its lesson ends the wait.</summary>
    private void Heal(float deadline)
    {
        if (deadline == 0 || deadline == mHealedAt || GvgBattleManager.IsTutorial)
            return;
        mHealedAt = deadline;
        Means.ApplyRecoveryEffectOnLocal(OwnLife.IsDead ? Match.ConstantData.DeadRecoveryData : Match.ConstantData.RestData);
    }

    private void OnRecoverReceived(Downlink_Battle_RecoverData answer)
    {
        // An answer that isn't finished only frees the flag, so CountDown asks again in a later
        // frame, and mHealedAt keeps that from healing twice.
        mIsRequestPending = false;
        if (answer.IsFinishedRecover != 0)
            FinishRecovery();
    }

    private void OnHpRecoveryReceived(Downlink_Battle_UpdateHpRecoveryData answer) => FinishRecovery();

    private void FinishRecovery()
    {
        Enter(ERecoveryState.Finished);
        mRecoveryCutinWidget.Play();
    }
}
