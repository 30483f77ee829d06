/*
 * Brings the battle from an empty scene to its first state of play, through a fixed chain: system,
 * network, static data, dynamic data, screen. Each state starts its work in Enter and moves on
 * once an update finds the result or the server reports its phase. Later states rely on what
 * earlier ones set up, such as the services registered by State_InitializeSystem, so the order
 * matters. The state of play is chosen when the dynamic data state hears the clock, but entered
 * only after State_InitializeGui has built the screen.
 */
using GameEngine.SharedData;
using Vantrel.Account;
using Vantrel.Gui;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

// From the empty scene to the first state of play.
public partial class GvgBattleManager
{
    /// <summary>A state before the first update.</summary>
    private interface IStartUpState
    {
        /// <summary>What it has asked the server may have been lost.</summary>
        void AskAgain();
    }

    /// <summary>Opens the socket.</summary>
    public class State_InitializeSystem : GvgState, IStartUpState
    {
        /// <summary>
        /// Read once, when the state is created; without shared data the server is 0.
        /// </summary>
        private readonly int mServerId =
            Shared.RuntimeData.Get<GvgSharedData?>(SharedDataKey.StageInitializeData2, null)?.serverID ?? 0;

        /// <summary>
        /// The server number gets at least two digits: 7 gives server07 and 123 gives server123.
        /// The token is fetched anew on each read.
        /// </summary>
        public string WebSocketHostName =>
            $"{HostConfig.Instance.GvgWebSocketDomain}/server{mServerId:D2}/gvg/{AccountManager_Vantrel.GetToken()}";

        /// <summary>
        /// Nothing has been asked of the server in this state, so there is nothing to repeat.
        /// </summary>
        public void AskAgain() { }

        public override void Update(BattleManager manager)
        {
            Battle.InitializeWebSocket(WebSocketHostName);
            // Both are registered before the chain goes on, since State_InitializeDynamicData
            // requires the chat manager as soon as it is entered.
            ServiceLocator.RegisterService(new GvgSessionManager());
            ServiceLocator.RegisterService(new GvgChatlogManager());
            Shared.RuntimeData.DeleteKey(SharedDataKey.StageInitializeData);
            GoTo(new State_InitializeNetwork());
        }

        protected override void Enter()
        {
            Battle.InitializeSystem();
            Battle.BeginToCollectParticle();
        }
    }

    /// <summary>Waits for the set-up.</summary>
    public class State_InitializeNetwork : GvgState, IStartUpState
    {
        public override EStateType StateType => EStateType.InitializeNetwork;

        public void AskAgain()
        {
            // Open sessions are closed before the request is sent again. The state itself is not
            // entered anew, so its network hooks stay registered.
            ServiceLocator.Get<SessionManager>()?.CloseAll();
            Enter();
        }

        public override void Update(BattleManager manager)
        {
            // The hook below only stores the set-up; the change of state happens here. A set-up
            // that is already stored is taken on the first update.
            if (SceneInitializationData.Get() is { } setUp)
                GoTo(new State_InitializeStaticData(setUp.As<Downlink_Battle_StaticInitializationData>()));
        }

        protected override NetworkEventBase_Gvg CreateNetworkEvent() => new NetworkEventPrivate();

        protected override void Enter() => RequireServer().Uplink_RequestStaticInitializationData();

        private sealed class NetworkEventPrivate : NetworkEventIdle_Gvg
        {
            public override void Downlink_UpdateStaticInitializationData(Downlink_Battle_StaticInitializationData data) =>
                SceneInitializationData.Set(data);
        }
    }

    /// <summary>Waits for the field, the cores and all players.</summary>
    public class State_InitializeStaticData(Downlink_Battle_StaticInitializationData setUp) : GvgState, IStartUpState
    {
        /// <summary>
        /// This state sends no request of its own; it waits for loads and for the teams to fill.
        /// </summary>
        public void AskAgain() { }

        public override void Update(BattleManager manager)
        {
            // TrueForAll is also true for an empty list, so this check relies on the teams having
            // been created by then.
            if (IsLoading || Battle.FieldName == "" || !Battle.TeamList.TrueForAll(team => ((Team_Gvg)team).IsComplete))
                return;
            // Waits until loading is over, so the cache is not cleared under a load still in
            // progress.
            Resources.RemoveAllResourcesCacheByTag(BattleCharacterFactory_Gvg.PlayerTag, false);
            GoTo(new State_InitializeDynamicData());
        }

        protected override void Enter() => Battle.InitializeStaticData(setUp);
    }

    /// <summary>Learns where the battle stands.</summary>
    public class State_InitializeDynamicData : GvgState, IStartUpState
    {
        public override EStateType StateType => EStateType.InitializeDynamicData;

        /// <summary>
        /// Repeats only the request. Calling Enter instead would also set up the chat and start the
        /// preload a second time.
        /// </summary>
        public void AskAgain()
        {
            ServiceLocator.Get<SessionManager>()?.CloseAll();
            RequireServer().Uplink_RequestDynamicInitializationData();
        }

        /// <summary>
        /// Only the clock decides, not the sequence. With a total of 1800, -10 gives the line-up,
        /// 1900 the finish, and 0 or 1800 the running battle without its scene. If the clock passes
        /// zero while the screen is being built, State_BattlePrepare moves on by itself at its
        /// first update.
        /// </summary>
        public override void UpdateNetworkSequence(
            float time,
            BattleNetworkSequence sequenceId,
            NetworkSequenceData sequenceData
        ) =>
            GoTo(
                new State_InitializeGui(
                    time < 0 ? new State_BattlePrepare()
                    : time > Battle.TotalBattleTime ? new State_BattleFinish()
                    : new State_BattleStart(isRunCutScene: false)
                )
            );

        protected override NetworkEventBase_Gvg CreateNetworkEvent() => new NetworkEventPrivate();

        protected override void Enter()
        {
            var chat = ServiceLocator.Require<GvgChatlogManager>();
            chat.InitializePlayerDictionary();
            chat.RequestFirstLatestLog();
            RequireServer().Uplink_RequestDynamicInitializationData();
            // These loads need not end in this state, as State_InitializeGui waits for them.
            PreloadUtility.PreloadResource();
        }

        private sealed class NetworkEventPrivate : NetworkEventIdle_Gvg
        {
            /// <summary>
            /// Fills the battle but does not change the state; that is left to
            /// UpdateNetworkSequence.
            /// </summary>
            public override void Downlink_UpdateDynamicInitializationData(Downlink_Battle_DynamicInitializationData data)
            {
                Battle.InitializeDynamicData(data);
                Battle.GvgCamera.ViewIndex = Battle.Option.CameraViewIndex;
            }
        }
    }

    /// <summary>Builds the screen once everything is loaded: the chat first, the rest a frame later.</summary>
    public class State_InitializeGui(State nextState) : GvgState
    {
        private bool mChatLogEnabled;

        private static GuiManager Layers => ServiceLocator.Require<GuiManager>();

        public override void Update(BattleManager manager)
        {
            // Checked on both passes, so whatever the chat starts to load is also waited for
            // before the rest is built.
            if (IsLoading || Layers.LoadingDataNumber > 0)
                return;
            if (!mChatLogEnabled)
            {
                ServiceLocator.Require<GvgChatlogManager>().EnableChatFooterWidget();
                mChatLogEnabled = true;
                return;
            }
            Battle.InitializeGui();
            // The handler is static and does not depend on this state, so it can go on serving
            // after the state is left. Without a session manager nothing is subscribed.
            ServiceLocator.Get<SessionManager>()?.OnSessionOpenCloseChangedCallback += OnSessionOpenCloseChanged;
            Layers.ResetPreloadSwfList();
            Battle.LoadLocalPlayerDolls(null);
            GoTo(nextState);
            // Into a battle that is under way no scene leads the camera.
            Battle.GvgCamera.ResetTransform();
        }

        protected override void Enter()
        {
            Layers.Reset();
            TargetLine_Gvg.InitializeInstance();
        }

        protected override void Exit()
        {
            ServiceLocator.Get<SessionManager>()?.CloseAll();
            Battle.EnableBackKey();
        }

        /// <summary>
        /// While a session is open the children of the HUD take no mouse input; closing it gives
        /// them back. Before the screen exists this does nothing.
        /// </summary>
        private static void OnSessionOpenCloseChanged(bool isOpen) =>
            ServiceLocator.Get<BattleGui>()?._Hud?.MouseChildrenEnabled = !isOpen;
    }
}
