/*
 * Runs the visit to the collection station as a chain of states: Info shows the station and offers
 * to play, RequestExecute asks the server, Run plays the scene with the player's avatar, and
 * Result shows the gift. The states share the station's entry in the lobby information, where the
 * server's message waits from RequestExecute until Result. Backing out, a refusal or a reconnect
 * returns to the main loop. FindObjects must have found the station's object before Run begins.
 */
using Vantrel.Cutscene;
using Vantrel.Lobby.Gui;
using Vantrel.Localize;
using Vantrel.Records;
using Vantrel.Rooms;
using Role = Vantrel.Rooms.RoomCutScene.Role;

namespace Vantrel.Lobby;

/// <summary>The balloon that brings one gift a day.</summary>
public class LobbyCollectionStationManager(LobbyService service)
    : LobbyStagedManager<LobbyCollectionStationManager.StateType>(service)
{
    private const string CollectionStationObjectName = "floater_01";

    public enum StateType
    {
        Null = 0,
        Info = 1,
        RequestExecute = 2,
        Run = 3,
        Result = 4,
    }

    public SceneObject? CollectionStationObject { get; private set; }

    public void FindObjects(FreeRunFieldManager field) =>
        CollectionStationObject = field.GetGameOjbectByName(CollectionStationObjectName);

    /// <summary>
    /// Null has no state object and falls to the default. A new StateType needs its own line here,
    /// or it too gives null.
    /// </summary>
    protected override LobbyState? CreateState(StateType state) =>
        state switch
        {
            StateType.Info => new LobbyCollectionStationStateInfo(),
            StateType.RequestExecute => new LobbyCollectionStationRequestExecute(),
            StateType.Run => new LobbyCollectionStationStateRun(),
            StateType.Result => new LobbyCollectionStationStateResult(),
            _ => null,
        };

    private sealed class LobbyCollectionStationStateInfo : LobbyState
    {
        private const string CutSceneAnimationName = "Lobby/LobbyLottery_0000_{0}_{1:D2}";

        /// <summary>
        /// The buttons are handed over as the callback of the camera scene, so they show when it
        /// finishes and not on entering.
        /// </summary>
        protected override void Enter() => Play(CutSceneAnimationName, [Role.Camera], DispPlayButton);

        /// <summary>
        /// Both buttons are hidden whichever of them was used, so neither stays on screen in the
        /// next state.
        /// </summary>
        protected override void Exit()
        {
            mGuiManager.PlayButton.IsVisible = false;
            mGuiManager.BackButton.Hide();
        }

        private void DispPlayButton()
        {
            mGuiManager.PlayButton.Show(
                LobbyLocalizeKey.Message_PlayCollectionStation,
                () => mCollectionStationManager.ChangeState(StateType.RequestExecute)
            );
            mGuiManager.BackButton.Show(ReturnToMainLoop);
        }
    }

    private sealed class LobbyCollectionStationRequestExecute : LobbyState
    {
        protected override void Enter()
        {
            // Listening starts before the request is sent, so that the answer finds its handler.
            Listen(Ops.Downlink_Lobby_RunCollectionStation, ResponseRunCollectionStation);
            mNetworkManager.Send(Ops.Uplink_Lobby_RunCollectionStation, new());
        }

        /// <summary>
        /// An answer may have been lost with the connection, so the state does not go on waiting
        /// for it.
        /// </summary>
        protected override void OnReconnect() => ReturnToMainLoop();

        private void ResponseRunCollectionStation(LobbyDownlinkRunCollectionStation answer)
        {
            // A refusal too means that the gift is gone.
            var station = mInformation.CollectionStationInfoData;
            station.IsEnableCollectionStation = false;
            // The message is kept in the shared data because this state object is gone by the time
            // Result shows it.
            station.ResultMessage = answer.Message;
            if (FreeRunUtility.ConvertToBool(answer.IsSuccess))
            {
                mCollectionStationManager.ChangeState(StateType.Run);
                return;
            }
            mGuiManager.ErrorWindow.OpenPlain();
            ReturnToMainLoop();
        }
    }

    private sealed class LobbyCollectionStationStateRun : LobbyState
    {
        private const string CutSceneAnimationName = "Lobby/LobbyLottery_0001_{0}_{1:D2}";

        /// <summary>
        /// Kept from Enter so that Exit releases the very avatar that was put on stage, even if
        /// LocalAvatar has become another one meanwhile.
        /// </summary>
        private FreeRunAvatar? mOwn;

        protected override void Enter()
        {
            mOwn = mAvatarManager.LocalAvatar;
            // It is missing while it is built anew in other clothes.
            if (mOwn == null)
            {
                // Without an avatar the scene is skipped and Result follows directly, so the
                // player still sees the gift already granted.
                OnPlayLotteryFinishCallback();
                return;
            }
            mOwn.IsOnStage = true;
            mOwn.Model.StopEmotion();
            var station = new Role(CutSceneScriptId.Type_Defender, mCollectionStationManager.CollectionStationObject!);
            Play(
                CutSceneAnimationName,
                [new(CutSceneScriptId.Type_AttackerOwner, mOwn.Model.BaseObject), station],
                OnPlayLotteryFinishCallback
            );
        }

        /// <summary>
        /// Runs on every way out of the state; without it the avatar would stay marked as on stage.
        /// When Enter found no avatar, nothing is done.
        /// </summary>
        protected override void Exit() => mOwn?.IsOnStage = false;

        private void OnPlayLotteryFinishCallback() => mCollectionStationManager.ChangeState(StateType.Result);
    }

    private sealed class LobbyCollectionStationStateResult : LobbyState
    {
        /// <summary>
        /// Closing the reward window is what ends the visit, through the callback given as the last
        /// argument.
        /// </summary>
        protected override void Enter() =>
            mGuiManager.RewardWindow.Open(
                LobbyGuiRewardWindowWidget.Gift,
                mInformation.CollectionStationInfoData.ResultMessage,
                ReturnToMainLoop
            );
    }
}
