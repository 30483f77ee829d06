/*
 * Builds the parts of the guild battle screen and hooks them to the running battle. The
 * constructor prepares only the hidden front frame, the back frame and the root for small cut-ins;
 * Initialize then hands the other steps to BuildInSteps, which runs one per frame. Widgets
 * registered through Keep are found again by type, so a property that uses Kept works only after
 * its step has run. The last step, FollowBattle, subscribes to the battle's state and thereby
 * makes the frames visible.
 */
using Vantrel.Gui;
using Vantrel.Media;
using static Vantrel.Battle.BattleManager;
using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

// What the screen is made of, in the order in which it is built. Each part takes up the state that it finds.
public partial class GvgHud
{
    private MiniCutin? mMiniCutin;

    public GvgHud(string path)
        : base(path)
    {
        FrontWidget = Bind<FrameImage>("mcGvgFront");
        // Until its parts are bound it would show nothing but their clips.
        FrontWidget.IsVisible = false;
        // Lies on another layer later, so it is registered with Keep to be destroyed together with
        // the screen.
        BackWidget = Keep(new FrameImage(MainSymbol("mcGvgBack")));
        MiniCutinRoot = Keep(new EmptyWidget());
    }

    public FrameImage FrontWidget { get; }
    public FrameImage BackWidget { get; }
    public Widget MiniCutinRoot { get; }
    public HeaderWidget Header => FrontWidget.Bind<HeaderWidget>("mcTopAll");
    public GvgFooterStatusSwitcherWidget _GvgFooterStatusSwitcherWidget =>
        FrontWidget.Bind<GvgFooterStatusSwitcherWidget>("mcFooterStatus");
    /// <summary>
    /// Like the other properties that go through Kept, this throws until the step that creates the
    /// widget has run.
    /// </summary>
    public TacticsPopupWidget _TacticsPopupWidget => Kept<TacticsPopupWidget>();
    public RecoveryPanelWidget _RecoveryPanelWidget => Kept<RecoveryPanelWidget>();
    public BattleDetailsWidget _BattleDetailsView => Kept<BattleDetailsWidget>();
    public GvgCharacterDetailPopupWidget _CharacterDetailPopup => Kept<GvgCharacterDetailPopupWidget>();
    public GvgPointCutinWidget PointCutinWidget => Kept<GvgPointCutinWidget>();
    public DuelResultCutin _DuelResultCutin => Kept<DuelResultCutin>();
    /// <summary>
    /// Null until InitializeBackWidget has run; unlike the Kept properties it does not throw, so
    /// callers have to check.
    /// </summary>
    public CoreAttackWidget? _CoreAttackWidget { get; private set; }

    /// <summary>
    /// The order matters: the log step hands its state to Header, and FollowBattle needs the
    /// cut-ins and the details view. The first two steps read a property only for the binding it
    /// does, which gives that work a frame of its own.
    /// </summary>
    public override void Initialize() =>
        BuildInSteps(
            () => _ = Header,
            () => _ = _GvgFooterStatusSwitcherWidget,
            InitializeLog,
            InitializeBackWidget,
            InitializePopups,
            () => Keep(new BattleDetailsWidget(MainSymbol("mcList")), GuiLayers.Root_Hud),
            InitializeMarkers,
            InitializeCutins,
            InitializeDuelCutins,
            () => Keep(new DuelCharacterInformationController(), GuiLayers.Root_Untouchable3d),
            InitializeSkipButton,
            () => AddCutin<GvgReportCutinWidget>("mcCutinReports"),
            FollowBattle
        );

    private T AddCutin<T>(string symbol)
        where T : Widget, new() => Keep(CreateWidget<T>(MainSymbol(symbol)), GuiLayers.Root_CutIn);

    private void InitializeLog()
    {
        var log = FrontWidget.Bind<GvgLogView>("mcLog");
        log.OnStateChagedCallback += Header.MakeWayForLog;
        _ = new LogViewFollower(log);
    }

    private void InitializeBackWidget()
    {
        GuiLayers.Root_Untouchable3d.AddChild(BackWidget);
        BackWidget.Bind<CoreAttackPrepareWidget>("mcRushTourInvocation");
        BackWidget.AddChild(CreateWidget<KillPointTimeCutin>(BattleGui.EffectSymbol("mcCutinKPT")));
        _CoreAttackWidget = new CoreAttackWidget(BackWidget);
        OwnLife.OnHpChangedCallback += OnLocalPlayerHpChanged;
        // The callback tells only of later changes, so the present HP is applied once by hand.
        OnLocalPlayerHpChanged(OwnLife);
    }

    private void InitializePopups()
    {
        Keep(CreateWidget<TacticsPopupWidget>(MainSymbol("mcTactics")));
        Keep(CreateWidget<RecoveryPanelWidget>(MainSymbol("mcRecovery")));
        Keep(CreateWidget<GvgCharacterDetailPopupWidget>(MainSymbol("mclPopupDetail")));
    }

    private void InitializeMarkers()
    {
        // BackWidget already lies on this layer. Inserting at 0 and 1 puts the avatar marks first
        // and the small cut-ins second, both ahead of it in the child order.
        GuiLayers.Root_Untouchable3d.AddChildAt(Keep(new AvatarInfo3dRoot()), 0);
        GuiLayers.Root_Untouchable3d.AddChildAt(MiniCutinRoot, 1);
        Keep(new GvgPlayerTargetWidget(), GuiLayers.Root_Background);
    }

    private void InitializeCutins()
    {
        AddCutin<GvgPointCutinWidget>("mcCutinPointEffect");
        var cheers = AddCutin<CheerWidget>("mcCheer");
        Means.OnEncourageReceivedCallback += _ => cheers.PlayCheerCutin();
    }

    private void InitializeDuelCutins()
    {
        AddCutin<ChainCutin>("mcCutinChain");
        // Takes the present chain as already shown. Who enters at a count of 3 sees the next chain
        // cut-in at 4, not one for the old hits.
        mOldChainCount = mBattle.OwnTeam.ComboCount;
        AddCutin<DuelResultCutin>("mcCutinResult");
        var start = Keep(CreateWidget<BattleStartCutin>(BattleGui.EffectSymbol("mcCutinBattleStart")), GuiLayers.Root_Adventure);
        start.OnAnimationFinishedCallback += OnBattleStartCutinFinished;
    }

    private void InitializeSkipButton()
    {
        if (!GvgBattleManager.IsTutorial)
            return;
        var confirmation = Keep(CreateWidget<SkipConfirmWidget>("Hud_GvgTutorial01.swf:mcPopupSkip"));
        var skip = Keep(new FrameImage("Hud_GvgTutorial01.swf:mcSkip"), GuiLayers.Root_HighLight);
        skip.BindButton("mcSkipButton", SystemSound.Confirm, confirmation.Ask);
        // FollowState calls this at once, so the button has the right frame even if the state
        // changed before this step.
        FollowState(state =>
            skip.CurrentFrame = state switch
            {
                EStateType.CoreAttack => 1,
                EStateType.BattleFinish or EStateType.BattleClear => 2,
                _ => 0,
            }
        );
    }

    /// <summary>
    /// Has to stay the last step: FollowState calls OnStateTypeChanged immediately, and depending
    /// on the state that reaches for the header, the chain and result cut-ins or the details view,
    /// which would throw if not yet kept.
    /// </summary>
    private void FollowBattle()
    {
        AddChild(new MiniWindowRootWidget_Gvg());
        mMiniCutin = new MiniCutin(MiniCutinRoot);
        _ = new GvgMiniCutin_InformationPopup(MiniCutinRoot);
        FollowState(OnStateTypeChanged);
    }
}
