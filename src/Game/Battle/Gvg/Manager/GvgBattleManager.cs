/*
 * Holds the life cycle of a guild battle: creation, access to its teams and services, the way out
 * of the tutorial, and the teardown. CreateInstance makes the battle the current Instance and puts
 * it into its first state, from which the state machine carries it on. DestroyInstance is the full
 * way out: it stops the battle, waits for loads under way, disposes of it, unloads the field and
 * then announces that it is gone. Stop only halts updates, connection and commands, while Dispose
 * also removes characters, services and cached resources.
 */
using System.Collections;
using GameEngine.SharedData;
using Vantrel.Battle.ActionCommand;
using Vantrel.Cutscene;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

/// <summary>A battle of two clubs in real time. The server runs it; only the local player's duels are computed here.</summary>
public partial class GvgBattleManager : BattleManager
{
    private const int EntrySound = 24;

    private static readonly PerGame<GvgBattleManager> sInstance = new();

    /// <summary>
    /// In order of creation; DestroyEverybody goes through it backwards.
    /// </summary>
    private readonly List<BattleCharacter> mEverybody = [];
    private readonly GvgAnnouncementVoiceComponent? mAnnouncementVoiceComponent;
    private readonly GvgLiveVoiceComponent? mLiveVoiceComponent;
    private Downlink_Battle_StaticInitializationData? mBattleInitialzeData;
    private RandomValue? mRandomSeed;
    private TutorialExecutor? mTutorial;

    private GvgBattleManager(GvgSurroundings surroundings)
        : base(new BattleCharacterFactory_Gvg(), new BattleModels { AvatarMoves = GameConfig.AnimatorType.GvG })
    {
        // Set before the first state, so that code reached from there can find the battle through
        // Instance.
        Instance = this;
        Surroundings = surroundings;
        _StateMachine.CurrentState = new State_InitializeSystem();
        // Dispose takes this handler off again. Were it left on, the next battle would add a
        // second one and results would be applied twice.
        PlayDamageEffect.OnPlayedDamageEffectCallback += DamageResultDataApplyer.Apply;
        var host = App.Scenes.FindTagged("SceneManager");
        // Without a tagged host both voice components stay null, and the play methods below do
        // nothing.
        mAnnouncementVoiceComponent = host?.Get<GvgAnnouncementVoiceComponent>();
        mLiveVoiceComponent = host?.Get<GvgLiveVoiceComponent>();
        Sounds.PlaySoundEffect(EntrySound, 0);
    }

    public static new GvgBattleManager Instance
    {
        get => sInstance.Value;
        private set => sInstance.Value = value;
    }

    /// <summary>Takes the player's commands in the way of the present state, and ignores them where it allows none.</summary>
    public static ActionTrigger_Gvg Actions => Controllers.GetVirtualController<ActionTrigger_Gvg>();

    public static bool IsTutorial => Shared.RuntimeData.Get(SharedDataKey.GvgTutorialEnable, 0) == 1;

    public override string Tag => "Gvg";
    public override EBattleType _BattleType => EBattleType.Gvg;
    /// <summary>
    /// Drawn in the static set-up; reading it earlier throws instead of giving a null that fails
    /// later.
    /// </summary>
    public override RandomValue RandomSeed => mRandomSeed ?? throw NoSetUp;
    public override int DelayUIInitializeFrame => 15;
    public override bool IsDisplayOnomatopoeia => Option.IsDisplayOnomatopoeia;

    /// <summary>Seconds between two duels.</summary>
    public float NormalAttackRecastTime => 17;

    public GvgSurroundings Surroundings { get; set; }
    public GvgOption Option { get; } = new();

    public GvgBattleConstantData ConstantData
    {
        get => field ?? throw NoSetUp;
        private set;
    }

    public int GvgHpRecoveryCost => ConstantData.RecoveryBpCost;
    public Team_Gvg OwnTeam => TeamOf(LocalPlayerId.TeamId);
    /// <summary>
    /// The ids are 0 and 1, so ^ 1 turns 0 into 1 and 1 into 0.
    /// </summary>
    public Team_Gvg OpponentTeam => TeamOf(LocalPlayerId.TeamId ^ 1);
    public BattleCharacter_Camera_Gvg GvgCamera =>
        CameraCharacter as BattleCharacter_Camera_Gvg ?? throw new InvalidOperationException("The battle has no camera yet.");

    /// <summary>The state that opens the socket has the type of a duel's end, so the type alone does not tell.</summary>
    public bool IsInDuel => LocalPlayer != null && (CurrentStateType & EStateType.Duel) != 0;

    public bool IsBallInPlay => (CurrentStateType & ShowsBall) != 0;

    internal static ActionCommandManager Commands => ServiceLocator.Require<ActionCommandManager>();
    internal static SoundManager Sounds => ServiceLocator.Require<SoundManager>();
    internal static TimerManager Timers => ServiceLocator.Require<TimerManager>();
    private static InvalidOperationException NoSetUp => new("The battle has not read its set-up yet.");
    private static VirtualController Controllers => ServiceLocator.Require<VirtualController>();
    private static SharedDataManager Shared => ServiceLocator.Require<SharedDataManager>();
    private static ResourceManager Resources => ResourceManager.Instance;
    private static bool IsLoading => Resources.LoadingItemNumber > 0;

    public static GvgBattleManager CreateInstance(GvgSurroundings surroundings) => new(surroundings);

    /// <summary>Tears the battle down and waits until its field is gone.</summary>
    public static IEnumerator DestroyInstance()
    {
        if (Instance is not { } battle)
            yield break;
        battle.Stop();
        // A field still loading has no FieldName yet, so it could not be found for unloading below
        // and would turn up after the battle had gone.
        while (IsLoading || battle.mIsFieldComing)
            yield return null;
        // During the wait the battle may have been disposed of or replaced by another. This one
        // must then leave the shared services alone.
        if (Instance != battle)
            yield break;
        battle.Dispose();
        if (App.Scenes.Get(battle.FieldName) is { } field)
            yield return App.Scenes.UnloadAsync(field);
        // Posted after the unload, so that listeners can count on the field being gone.
        BattleEvents.Post(new Event_GvgDestroy());
        Sounds.StopMusic(false);
        Sounds.StopAllSoundEffect();
    }

    public Team_Gvg TeamOf(int teamId) => (Team_Gvg)TeamList[teamId];

    public void PlayAnnouncementVoice(EGvgAnnouncementVoiceName id) => mAnnouncementVoiceComponent?.Play((int)id);

    public void PlayLiveVoice(EGvgLiveVoiceName id) => mLiveVoiceComponent?.Play((int)id);

    /// <summary>The local player's attack is over, or will not take place: he may make another.</summary>
    public void EndAttack() => LocalPlayer?.FindComponent<GvgLocalPlayerAttackingTargetComponent>()?.AttackingTarget = null;

    /// <summary>The scripted battle of the tutorial begins here.</summary>
    public void ExecuteTutorial() => mTutorial = new TutorialExecutor(this);

    public void ExitTutorial()
    {
        mTutorial?.Stop();
        ServiceLocator.Get<BattleGui>()?.ForceStop();
        Manager.Instance.ForceClear();
        GameManager.Instance.ResetMainCamera();
        EndToCollectParticle();
        ClearPlayingParticle();
        Resources.RemoveAllResourcesCacheByTag(State_DuelBase.CacheTag, true);
        // The state is replaced and the tutorial flag cleared before the scene changes. Without a
        // stored next level, the way leads to the main menu.
        _StateMachine.CurrentState = new State_Tutorial();
        Shared.RuntimeData.Set(SharedDataKey.GvgTutorialEnable, 0);
        Menu.CommonUtility.GoTo(Shared.RuntimeData.Get(SharedDataKey.GvgTutorialNextLevel, Menu.MenuMain.SceneName));
    }

    public override void Dispose()
    {
        PlayDamageEffect.OnPlayedDamageEffectCallback -= DamageResultDataApplyer.Apply;
        // DestroyInstance has already called Stop, but Dispose may also be called by itself, so
        // Stop has to bear running twice.
        Stop();
        DisableBackKey();
        TargetLine_Gvg.DestroyInstance();
        TargetLine_3d22d.DestroyInstance();
        ServiceLocator.UnregisterService<BattleGui>();
        ServiceLocator.UnregisterService<DuelContext>();
        ServiceLocator.UnregisterService<PhaseProviderBase>();
        ServiceLocator.UnregisterService<TargetFilterBase>();
        ServiceLocator.UnregisterService<NetworkEvent>();
        // The characters go before the cached resources are removed, as their models are loaded
        // under these tags.
        DestroyEverybody();
        foreach (
            string tag in (string[])
                [State_DuelBase.CacheTag, BattleCharacterFactory_Gvg.PlayerTag, BattleCharacterFactory_Gvg.DollTag]
        )
            Resources.RemoveAllResourcesCacheByTag(tag, false);
        base.Dispose();
        GameManager.Instance.ResetMainCamera();
        ServiceLocator.Get<GuiManager>()?.SetGuiFps(GuiManager.DefaultFps);
        DuelData.Clear();
        Shared.RuntimeData.Set(SharedDataKey.GvgTutorialEnable, 0);
        // Comes late, so that code run by the clean-up above can still reach the battle through
        // Instance.
        sInstance.Reset();
        ResetInstance();
    }

    protected override void OnInitializeSystem()
    {
        CanAcceptInput = true;
        Art.Initialize();
        ServiceLocator.RegisterService(new TargetFilter_Gvg());
    }

    protected override BattleGui? OnCreateBattleGui() => Surroundings.CreateGui();

    protected override void CreateBattleCharacterInternal(BattleCharacter character)
    {
        // A character that missed this list would not be destroyed by DestroyEverybody.
        mEverybody.Add(character);
        base.CreateBattleCharacterInternal(character);
    }

    private void Stop()
    {
        ForceDisableUpdate();
        mTutorial?.Stop();
        Timers.UnregisterUpdate(OnBattleTimeChanged);
        // Null if the battle is stopped before there is a socket to update.
        if (mUpdateSocket != null)
            Timers.UnregisterUpdate(mUpdateSocket);
        ServiceLocator.UnregisterService<GvgChatlogManager>();
        Disconnect();
        // The empty state takes over before the commands are cleared, so the old state is no
        // longer current while they are dropped.
        _StateMachine.CurrentState = new EmptyState();
        Commands.ForceClearCommand();
        Manager.Instance?.ForceClear();
        Timers.ClearOneTick();
    }

    // The camera and the dolls hang on others and must not go with them.
    private void DestroyEverybody()
    {
        // Taken off its parent first, or it would be destroyed along with the character it hangs
        // on before its own turn comes.
        CameraCharacter?.transform?.SetParent(null);
        // Last created, first destroyed.
        foreach (var character in mEverybody.AsEnumerable().Reverse())
            DestroyBattleCharacter(character);
        mEverybody.Clear();
    }
}
