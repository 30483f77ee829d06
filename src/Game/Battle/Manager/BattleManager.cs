using Vantrel.Battle.ActionCommand;
using Vantrel.Cutscene;
using Vantrel.Net;

namespace Vantrel.Battle;

/// <summary>The heart of a battle: its states, its characters and its teams. One runs at a time.</summary>
public abstract partial class BattleManager : IDisposable
{
    private const string ResourceTag = "Global";
    private static readonly PerGame<BattleManager> sInstance = new();

    private readonly RecordableObject<bool> mCanAcceptInput = new(false);
    private bool mIsInitializedStaticData;
    private bool mIsInitializedDynamicData;
    private bool mIsLocalPlayerAutoEnabled;
    private readonly int mTimeScaleKey;

    /// <summary>Once a frame, after the states, while the battle is initialised.</summary>
    public Action? OnUpdateCallback;
    public Action? OnDisposedCallback;
    public Action<EStateType>? OnStateTypeChangedCallback;

    /// <summary>Raised by every write, push and pop, also when nothing changes.</summary>
    public Action<bool>? OnCanAcceptInputChangedCallback;
    public Action<bool>? OnLocalPlayerAutoEnableChanged;

    protected BattleManager(BattleCharacterFactory factory, BattleModels? models = null)
    {
        Instance = this;
        mBattleCharacterFactory = factory;
        Models = models ?? new BattleModels();
        _CameramanObject = Models.CreateCameraman();
        RulesRandom = new Rng(App.Random.Int(0, int.MaxValue));
        var controllers = new VirtualController();
        ServiceLocator.RegisterService(controllers);
        ServiceLocator.RegisterService(new AiManager());
        ServiceLocator.RegisterService(new ActionCommandManager());
        _StateMachine = new StateMachine<BattleManager, State>(this, State.Null) { OnEnterStateCallback = OnStateChanged };
        ServiceLocator.Require<TimerManager>().RegisterLateUpdate(DoUpdate, EUpdateFrequency.Frequency_1);
        mTimeScaleKey = ServiceLocator.Require<TimeManager>().AppendTimeScale(1);
        controllers.RegisterVirtualController(new SystemTrigger());
        PrepareCameraMan();
    }

    /// <summary>The battle that runs in this game, or none.</summary>
    public static BattleManager Instance
    {
        get => sInstance.Value;
        protected set => sInstance.Value = value;
    }

    /// <summary>Names the battle's kind in the names of its clips.</summary>
    public abstract string Tag { get; }
    public abstract EBattleType _BattleType { get; }

    /// <summary>The random value from which the battle's actions draw.</summary>
    public abstract RandomValue RandomSeed { get; }

    /// <summary>
    /// Decides what the rules leave to chance outside of an action's random value. What only shows something draws from
    /// the game's own source, so that it cannot change a battle.
    /// </summary>
    public Rng RulesRandom { get; set; }

    /// <summary>Whether hits show their sound words; in guild battles the player may switch them off.</summary>
    public virtual bool IsDisplayOnomatopoeia => true;

    public BattleModels Models { get; }
    public StateMachine<BattleManager, State> _StateMachine { get; }
    public EStateType CurrentStateType { get; private set; }
    public bool IsInitialized { get; protected set; }
    public IBattleSpawnPointList? SpawnPointList { get; set; }

    public bool CanAcceptInput
    {
        get => mCanAcceptInput.Value;
        set
        {
            mCanAcceptInput.Value = value;
            OnCanAcceptInputChangedCallback?.Invoke(CanAcceptInput);
        }
    }

    /// <summary>The speed at which the battle is shown, 1 being normal.</summary>
    public float GlobalTimeScale
    {
        get => ServiceLocator.Require<TimeManager>().GetTimeScale(mTimeScaleKey);
        set => ServiceLocator.Require<TimeManager>().UpdateTimeScale(mTimeScaleKey, value);
    }

    public bool IsLocalPlayerAutoEnabled
    {
        get => mIsLocalPlayerAutoEnabled;
        set
        {
            mIsLocalPlayerAutoEnabled = value;
            OnLocalPlayerAutoEnableChanged?.Invoke(value);
        }
    }

    /// <summary>From now on no battle runs. A battle calls it last.</summary>
    protected static void ResetInstance() => sInstance.Reset();

    public RandomValue NewRandomValue() => RandomValue.Create(RulesRandom.Int(0, int.MaxValue));

    public void PushCanAcceptInput(bool value)
    {
        mCanAcceptInput.PushValue(value);
        OnCanAcceptInputChangedCallback?.Invoke(CanAcceptInput);
    }

    public void PopCanAcceptInput()
    {
        mCanAcceptInput.PopValue();
        OnCanAcceptInputChangedCallback?.Invoke(CanAcceptInput);
    }

    /// <summary>Stops the battle where it stands.</summary>
    public void ForceDisableUpdate() => ServiceLocator.Get<TimerManager>()?.UnregisterLateUpdate(DoUpdate);

    public abstract void OnApplicationPause();
    public abstract void OnApplicationResume();
    public abstract void OnApplicationQuit();

    /// <summary>Lets the back key open the battle's menu.</summary>
    public void EnableBackKey() => BackKey?.PushPressedCallback(OnBackKeyPressed);

    public void DisableBackKey() => BackKey?.PopPressedCallback(OnBackKeyPressed);

    /// <summary>Those of a side who exchange blows at present.</summary>
    public virtual List<BattleCharacter> GetFighters(int teamId) => RequireTeam(teamId).CharacterList;

    public virtual void Dispose()
    {
        ForceDisableUpdate();
        EndToCollectParticle();
        ClearPlayingParticle();
        Models.Destroy(_CameramanObject);
        Manager.Instance?.ForceClear();
        Manager.Instance?.Reset();
        ServiceLocator.Get<TimeManager>()?.RemoveTimeScale(mTimeScaleKey);
        ServiceLocator.UnregisterService<BattleGui>();
        ServiceLocator.UnregisterService<ActionCommandManager>();
        ServiceLocator.UnregisterService<AiManager>();
        ServiceLocator.UnregisterService<VirtualController>();
        ServiceLocator.UnregisterService<WebSocketClient>();
        _StateMachine.CurrentState = State.Null;
        OnDisposedCallback?.Invoke();
        ResourceManager.Instance.RemoveAllResourcesCacheByTag(ResourceTag, true);
        GC.SuppressFinalize(this);
    }

    protected virtual void Update() { }

    private static SpecialKeyManager.KeyEventHandler? BackKey => ServiceLocator.Get<InputManager>()?._SpecialKeyManager.BackKey;

    private static void OnBackKeyPressed() =>
        ServiceLocator.Get<VirtualController>()?.GetVirtualController<SystemTrigger>()?.TriggerOpenOption();

    private void DoUpdate()
    {
        _StateMachine.CurrentState.Update(this);
        if (!IsInitialized)
            return;
        Update();
        OnUpdateCallback?.Invoke();
    }

    private void OnStateChanged(State state)
    {
        if (state.StateType == CurrentStateType)
            return;
        CurrentStateType = state.StateType;
        OnStateTypeChangedCallback?.Invoke(CurrentStateType);
    }
}
