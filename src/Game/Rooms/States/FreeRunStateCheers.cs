/*
 * Runs one toast in steps kept in mState: ask the server to begin, count down, ask for the result,
 * then show a cut scene or a popup. Update drives the countdown, while the two downlink handlers
 * move the other steps on and ignore answers that come outside their own step. The scene's end,
 * the popup's closing and a reconnect lead to End, which returns to the main loop. Exit undoes
 * what Enter set up.
 */
using Vantrel.Common;
using Vantrel.Localize;
using Vantrel.Records;

namespace Vantrel.Rooms;

/// <summary>A toast: the player holds his mug ready while others join, and then all raise theirs.</summary>
internal sealed class FreeRunStateCheers() : FreeRunState(FreeRunStateManager.StateType.Cheers)
{
    private const int CheersSound = 118;

    /// <summary>
    /// Indexed by the number of _ConnectionType, so the order must match that enum. The script's
    /// number takes two digits: 0 becomes 00.
    /// </summary>
    private static readonly string[] sCutSceneNameTable =
    [
        "Lobby/LockerCheers_0000_{0}_{1:D2}",
        "Lobby/LobbyCheers_0000_{0}_{1:D2}",
    ];

    private StateType mState;
    private float mStartTime;
    private Action? mStopCutScene;
    private SceneObject? mView;

    private enum StateType
    {
        /// <summary>
        /// Must stay first: Enter does not set mState, which relies on the default value 0.
        /// </summary>
        WaitResponseRunCheers,
        WaitCheers,
        WaitResponseCheersResult,

        /// <summary>The cut scene runs, or a popup says why not.</summary>
        Result,
    }

    public override void Update()
    {
        if (mState != StateType.WaitCheers)
            return;
        mStartTime -= App.Clock.Delta;
        if (mStartTime > 0)
            return;
        // Set before sending, so that the next Update returns early and the question goes out
        // once. With a StartTime of 3 and a Delta of 0.5, this is reached in the sixth Update.
        mState = StateType.WaitResponseCheersResult;
        mNetworkManager.Send(Ops.Uplink_FreeRun_GetCheersResult, new());
    }

    protected override void Enter()
    {
        SetControl(false);
        mStateManager.ReconnectAction += OnReconnect;
        mNetworkManager.AddDownlinkCallback(Ops.Downlink_FreeRun_RunCheers, ResponseRunCheers);
        mNetworkManager.AddDownlinkCallback(Ops.Downlink_FreeRun_GetCheersResult, ResponseGetCheersResult);
        mNetworkManager.Send(Ops.Uplink_FreeRun_RunCheers, new());
    }

    protected override void Exit()
    {
        // IsCurrent is already false here, so End does nothing if stopping the scene raises
        // OnFinished. The scene stops before the camera man that it uses is destroyed.
        mStopCutScene?.Invoke();
        mView?.Destroy();
        mAvatarManager.LocalAvatar?.Model.StopEmotion();
        mStateManager.ReconnectAction -= OnReconnect;
        mNetworkManager.RemoveDownlinkCallback(Ops.Downlink_FreeRun_RunCheers);
        mNetworkManager.RemoveDownlinkCallback(Ops.Downlink_FreeRun_GetCheersResult);
        SetControl(true);
    }

    private static Transform[] PlacesOf(IEnumerable<FreeRunAvatar> avatars) =>
        [.. avatars.Select(avatar => avatar.Model.BaseObject.Transform)];

    private void SetControl(bool isPlayers)
    {
        mAvatarManager.LocalAvatar?.StateManager.SetEnabledTouch(isPlayers);
        FreeRunCamera.IsControl = isPlayers;
    }

    private void ResponseRunCheers(FreeRunDownlinkRunCheers answer)
    {
        if (mState != StateType.WaitResponseRunCheers)
            return;
        if (!FreeRunUtility.ConvertToBool(answer.IsSuccess))
        {
            Fail(DisplayText.Of(FreeRunLocalizeKey.Message_MaxCheersCount));
            return;
        }
        mState = StateType.WaitCheers;
        mStartTime = answer.StartTime;
        mAvatarManager.LocalAvatar?.ChangeMotion(FreeRunAvatarModel.AnimationType.CheersBegin);
    }

    private void ResponseGetCheersResult(FreeRunDownlinkGetCheersResult answer)
    {
        if (mState != StateType.WaitResponseCheersResult)
            return;
        if (!FreeRunUtility.ConvertToBool(answer.IsSuccess))
        {
            Fail(answer.RewardMessage);
            return;
        }
        mState = StateType.Result;
        FreeRunUtility.PlaySe(CheersSound);
        mInformation.SetData(answer);
        // Ids for which no avatar is found give null, which OfType drops. The order stays, as
        // ToastView measures from the first performer.
        var performers = mInformation
            .CheersData.AvatarIdListList.Select(mAvatarManager.FindAvatarForAvatarId)
            .OfType<FreeRunAvatar>()
            .ToList();
        foreach (var performer in performers)
            performer.ChangeMotion(FreeRunAvatarModel.AnimationType.CheersSuccess);
        // ToastView reads performers[0], so an empty list must not reach it; the scene then gets
        // no camera man.
        if (performers.Count > 0)
            mView = ToastView.Create(PlacesOf(performers), PlacesOf(mAvatarManager.AvatarDictionaryForAvatarId.Values));
        var scene = RoomCutScene.Create(
            sCutSceneNameTable[(int)mInformation._ConnectionType],
            performers.Select(performer => performer.Model.BaseObject),
            hasActorScript: false,
            hasCamera: true,
            cameraMan: mView
        );
        mStopCutScene = RoomCutScene.Play(scene, End);
    }

    private void Fail(string reason)
    {
        mState = StateType.Result;
        ErrorPopup.ShowMessage(reason, onClose: End);
    }

    private void OnReconnect()
    {
        // The countdown runs locally and awaits no answer, so a reconnect during WaitCheers may
        // pass without ending the toast.
        if (mState is StateType.WaitResponseRunCheers or StateType.WaitResponseCheersResult)
            End();
    }

    private void End()
    {
        if (IsCurrent)
            mStateManager.ChangeState(FreeRunStateManager.StateType.MainLoop);
    }
}
