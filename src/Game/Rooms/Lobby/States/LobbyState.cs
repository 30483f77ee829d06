using Vantrel.Lobby.Gui;
using Vantrel.Records;
using Vantrel.Rooms;

namespace Vantrel.Lobby;

/// <summary>
/// One stage of the lobby, its wheel or its station. What it plays and listens to ends with it. Each entry makes a new one.
/// </summary>
public abstract class LobbyState : StateMachine<LobbyService, LobbyState>.StateBase
{
    protected LobbyService mLobbyService = null!;

    private Action? mOnExit;

    /// <summary>False once another has followed, for what comes late.</summary>
    protected bool IsCurrent { get; private set; }

    protected FreeRunService mFreeRunService => mLobbyService.FreeRunService;
    protected FreeRunAvatarManager mAvatarManager => mFreeRunService.AvatarManager;
    protected LobbyStateManager mStateManager => mLobbyService.StateManager;
    protected LobbyGuiManager mGuiManager => mLobbyService.GuiManager;
    protected LobbyNetworkManager mNetworkManager => mLobbyService.NetworkManager;
    protected LobbyMoneyWheelManager mMoneyWheelManager => mLobbyService.MoneyWheelManager;
    protected LobbyCollectionStationManager mCollectionStationManager => mLobbyService.CollectionStationManager;
    protected LobbyInformationData mInformation => mLobbyService.InformationData;

    public sealed override void OnEnter(LobbyService owner)
    {
        mLobbyService = owner;
        IsCurrent = true;
        mFreeRunService.StateManager.ReconnectAction += OnReconnect;
        Enter();
    }

    public sealed override void OnExit(LobbyService owner)
    {
        // A machine begins in a state that it has never entered.
        if (!IsCurrent)
            return;
        IsCurrent = false;
        mFreeRunService.StateManager.ReconnectAction -= OnReconnect;
        mOnExit?.Invoke();
        Exit();
    }

    public virtual void Update() { }

    protected virtual void Enter() { }

    protected virtual void Exit() { }

    /// <summary>There has been a new login. An answer that was on its way will never come.</summary>
    protected virtual void OnReconnect() { }

    protected void Listen<TView, TWriter>(DownOp<TView, TWriter> op, Action<TView> handler)
        where TView : BinarizedData, new()
        where TWriter : BinarizedDataGenerator
    {
        mNetworkManager.AddDownlinkCallback(op, handler);
        mOnExit += () => mNetworkManager.RemoveDownlinkCallback(op);
    }

    protected void Play(string pattern, ReadOnlySpan<RoomCutScene.Role> cast, Action onFinished) =>
        mOnExit += RoomCutScene.Play(RoomCutScene.Create(pattern, cast), onFinished);

    protected void ReturnToMainLoop()
    {
        if (IsCurrent)
            mStateManager.ChangeState(LobbyStateManager.StateType.MainLoop);
    }
}

internal sealed class LobbyStateNull : LobbyState;

/// <summary>A part of the lobby that goes through stages. The first value of their type stands for none.</summary>
public abstract class LobbyStagedManager<TType>(LobbyService service) : LobbyBaseManager(service)
    where TType : struct, Enum
{
    public StateMachine<LobbyService, LobbyState> _StateMachine { get; } = new(service, new LobbyStateNull());

    public TType CurrentState { get; private set; }

    /// <summary>Hears of each stage once it has begun.</summary>
    public Action<LobbyState>? OnEnterStateCallback
    {
        get => _StateMachine.OnEnterStateCallback;
        set => _StateMachine.OnEnterStateCallback = value;
    }

    /// <summary>Hears of each stage before it ends.</summary>
    public Action<LobbyState>? OnExitStateCallback
    {
        get => _StateMachine.OnExitStateCallback;
        set => _StateMachine.OnExitStateCallback = value;
    }

    public override void Destroy() => ChangeState(default);

    public override void Update() => _StateMachine.CurrentState.Update();

    public virtual void ChangeState(TType state)
    {
        if (state.Equals(CurrentState))
            return;
        CurrentState = state;
        _StateMachine.CurrentState = CreateState(state) ?? new LobbyStateNull();
    }

    protected abstract LobbyState? CreateState(TType state);
}
