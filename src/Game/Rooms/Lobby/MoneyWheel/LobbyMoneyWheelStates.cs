/*
 * Plays one visit to the wheel as a chain of stages: look, ask for a place, wait, perhaps change
 * the face, spin, show the prize. Each step onward is taken when a cutscene ends or the server
 * answers, and the round's data passes from stage to stage in the shared Wheel. What is started
 * through Play and Listen ends with its stage. The way out is ReturnToMainLoop, which changes the
 * lobby's state; leaving that state sets the wheel back to Null.
 */
using Vantrel.Cutscene;
using Vantrel.Localize;
using Vantrel.Records;
using Vantrel.Rooms;
using Role = Vantrel.Rooms.RoomCutScene.Role;
using StateType = Vantrel.Lobby.LobbyMoneyWheelManager.StateType;

namespace Vantrel.Lobby;

internal abstract class LobbyMoneyWheelState : LobbyState
{
    protected LobbyMoneyWheelInformationData Wheel => mInformation.MoneyWheelInfoData;

    /// <summary>
    /// Needs the turning part to have been found on the field. The script stays 0 except for the
    /// spin, which passes the type of the award.
    /// </summary>
    protected Role Disc(int script = 0) => new(CutSceneScriptId.Type_Defender, mMoneyWheelManager.MoneyWheelRoteObject!, script);

    protected void ChangeState(StateType state) => mMoneyWheelManager.ChangeState(state);
}

/// <summary>The camera comes to the wheel, and the player joins or leaves.</summary>
internal sealed class LobbyMoneyWheelStateInfo : LobbyMoneyWheelState
{
    private const string CutSceneAnimationName = "Lobby/LobbyRoulette_0000_{0}_{1:D2}";

    protected override void Enter()
    {
        mGuiManager.MoneyWheelMenu.TapAction = Join;
        mGuiManager.MoneyWheelMenu.CloseAction = ReturnToMainLoop;
        Play(CutSceneAnimationName, [Role.Camera], OnPlayZoomCameraCallback);
    }

    protected override void Exit()
    {
        // The menu stays on screen during the request and the wait. With its handler left in
        // place, a tap there would throw the waiting stage back to a new request.
        mGuiManager.MoneyWheelMenu.TapAction = null;
        mGuiManager.MoneyWheelMenu.CloseAction = null;
        mGuiManager.PlayButton.IsVisible = false;
    }

    private void OnPlayZoomCameraCallback()
    {
        mGuiManager.PlayButton.Show(LobbyLocalizeKey.Message_PlayMoneyWheel, Join);
        mGuiManager.MoneyWheelInfoWindow.Open();
        mGuiManager.MoneyWheelMenu.PlayOpen();
    }

    private void Join() => ChangeState(StateType.RequestExecute);
}

/// <summary>Asks for a place in the round. Asking again takes no second one.</summary>
internal sealed class LobbyMoneyWheelStateRequestExecute : LobbyMoneyWheelState
{
    /// <summary>
    /// After a refusal the stage lasts until the error window is closed. Until then this keeps a
    /// reconnect from asking again and a further answer from opening a second window.
    /// </summary>
    private bool mIsRefused;

    protected override void Enter()
    {
        // The handler is in place before the question goes out, so the answer cannot come too
        // early for it.
        Listen(Ops.Downlink_Lobby_RunMoneyWheel, ResponseRunMoneyWheel);
        RequestRunMoneyWheel();
    }

    protected override void OnReconnect() => RequestRunMoneyWheel();

    private void RequestRunMoneyWheel()
    {
        if (!mIsRefused)
            mNetworkManager.Send(Ops.Uplink_Lobby_RunMoneyWheel, new());
    }

    private void ResponseRunMoneyWheel(LobbyDownlinkRunMoneyWheel answer)
    {
        if (mIsRefused)
            return;
        mIsRefused = !FreeRunUtility.ConvertToBool(answer.IsSuccess);
        if (mIsRefused)
        {
            mGuiManager.ErrorWindow.OpenPlain(onClosed: _ => ReturnToMainLoop());
            return;
        }
        // The round must be stored before the wait begins. A time of 0 left from an earlier round
        // would make that stage ask for the result at once.
        Wheel.SetRound(answer.Join, answer.StartTime);
        mGuiManager.MoneyWheelMenu.PlayStart();
        ChangeState(StateType.Wait);
    }
}

/// <summary>Waits until the time is up or the round is full, and fetches the result.</summary>
internal sealed class LobbyMoneyWheelStateWait : LobbyMoneyWheelState
{
    private const string CutSceneAnimationName = "Lobby/LobbyRoulette_0001_{0}_{1:D2}";

    /// <summary>
    /// Set by the first question, so that Update does not send one in every frame.
    /// </summary>
    private bool mIsRequest;
    /// <summary>
    /// Set by the first answer. A second one, after a reconnect, must not replace the data or start
    /// the camera again.
    /// </summary>
    private bool mHasResult;

    public override void Update()
    {
        // Either condition is enough: with 4 players of 4 the question goes out even if there is
        // time left.
        if (!mIsRequest && (Wheel.MoneyWheelStartTime <= 0 || Wheel.MoneyWheelJoin == Wheel.MoneyWheelMaxJoin))
            RequestGetMoneyWheelResult();
    }

    protected override void Enter() => Listen(Ops.Downlink_Lobby_GetMoneyWheelResult, ResponseGetMoneyWheelResult);

    // Also before the time: the server keeps the question until the round is over, and may not speak of that round again.
    protected override void OnReconnect() => RequestGetMoneyWheelResult();

    private void RequestGetMoneyWheelResult()
    {
        // Also set when a reconnect asks early, so that Update does not repeat the question once
        // the time is up.
        mIsRequest = true;
        if (!mHasResult)
            mNetworkManager.Send(Ops.Uplink_Lobby_GetMoneyWheelResult, new());
    }

    private void ResponseGetMoneyWheelResult(LobbyDownlinkGetMoneyWheelResult result)
    {
        if (mHasResult)
            return;
        mHasResult = true;
        // Stored before the camera moves, since the choice at the end of that cutscene and the
        // stages after it read from here.
        Wheel.SetData(result);
        mGuiManager.MoneyWheelInfoWindow.Close();
        mGuiManager.MoneyWheelMenu.Hide();
        // A ProbabilityType of 0 leads straight to the spin with the present face. With 2, the
        // stage in between first puts on face 2.
        Play(
            CutSceneAnimationName,
            [Role.Camera],
            () => ChangeState(Wheel.ProbabilityType < 1 ? StateType.Run : StateType.ProbabilityChange)
        );
    }
}

/// <summary>The wheel gets a better face behind a cloud of smoke.</summary>
internal sealed class LobbyMoneyWheelStateProbabilityChange : LobbyMoneyWheelState
{
    private const string CutSceneAnimationProbabilityChangeName = "Lobby/LobbyRoulette_0002_{0}_{1:D2}";
    private const string CutSceneAnimationSmokeEffectName = "Lobby/LobbyRoulette_0003_{0}_{1:D2}";

    /// <summary>
    /// The second cutscene starts only when the first has ended, and the face is changed after
    /// both.
    /// </summary>
    protected override void Enter() =>
        Play(
            CutSceneAnimationProbabilityChangeName,
            [Role.Camera],
            () => Play(CutSceneAnimationSmokeEffectName, [Disc(), Role.Camera], OnPlaySmokeEffectCallback)
        );

    private void OnPlaySmokeEffectCallback()
    {
        mMoneyWheelManager.SetMoneyWheelType(Wheel.ProbabilityType);
        ChangeState(StateType.Run);
    }
}

/// <summary>The spin. Each award has a script of its own, which stops on one of its slices.</summary>
internal sealed class LobbyMoneyWheelStateRun : LobbyMoneyWheelState
{
    private const string CutSceneAnimationName = "Lobby/LobbyRoulette_0004_{0}_{1:D2}";
    private const int RotationSound = 119;
    private const int DecisionSound = 120;

    protected override void Enter()
    {
        LobbyUtility.PlaySe(RotationSound);
        // The idle loop and the spin move the same object, so the loop has to stop first. It is
        // taken up again when the spin has ended.
        mMoneyWheelManager.StopMoneyWheelLoop();
        Play(CutSceneAnimationName, [Disc(Wheel.AwardType), Role.Camera], OnPlayMoneyWheelRunCallback);
    }

    private void OnPlayMoneyWheelRunCallback()
    {
        LobbyUtility.PlaySe(DecisionSound);
        mMoneyWheelManager.PlayMoneyWheelLoop();
        ChangeState(StateType.Result);
    }
}

/// <summary>Shows the prize. Afterwards all who have played show what they think of theirs.</summary>
internal sealed class LobbyMoneyWheelStateResult : LobbyMoneyWheelState
{
    /// <summary>
    /// Indexed by the award's type, which must lie between 0 and 3: type 0 plays 123, types 1 and 2
    /// play 122, and type 3 plays 121.
    /// </summary>
    private static readonly int[] sSeTable = [123, 122, 122, 121];

    protected override void Enter()
    {
        LobbyUtility.PlaySe(sSeTable[Wheel.AwardType]);
        mGuiManager.RewardWindow.Open(Wheel.AwardType, Wheel.GetItemName, OnCloseWindow);
    }

    private void OnCloseWindow()
    {
        // A better face lasts for one round, so the wheel goes back to face 0 here.
        mMoneyWheelManager.SetMoneyWheelType(0);
        foreach (var (avatarId, motion) in Wheel.AvatarLotteryResultList)
            mAvatarManager.FindAvatarForAvatarId(avatarId)?.ChangeMotion((FreeRunAvatarModel.AnimationType)motion);
        ReturnToMainLoop();
    }
}
