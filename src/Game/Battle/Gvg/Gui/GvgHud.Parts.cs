using Vantrel.Gui;
using Vantrel.Media;
using static Vantrel.Battle.BattleManager;
using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

// What the screen is made of, in the order in which it is built. Each part takes up the state that it finds.
public partial class GvgHud
{
    private ChainCutin mChainCutin = null!;
    private GvgCutin mBattleStartCutin = null!;
    private MiniCutin? mMiniCutin;

    public GvgHud(string path)
        : base(path)
    {
        FrontWidget = Bind<FrameImage>("mcGvgFront");
        // Until its parts are bound it would show nothing but their clips.
        FrontWidget.IsVisible = false;
    }

    public FrameImage FrontWidget { get; }
    public FrameImage BackWidget { get; private set; } = null!;
    public HeaderWidget? Header { get; private set; }
    public GvgFooterStatusSwitcherWidget _GvgFooterStatusSwitcherWidget { get; private set; } = null!;
    public TacticsPopupWidget _TacticsPopupWidget { get; private set; } = null!;
    public RecoveryPanelWidget _RecoveryPanelWidget { get; private set; } = null!;
    public BattleDetailsWidget _BattleDetailsView { get; private set; } = null!;
    public GvgCharacterDetailPopupWidget _CharacterDetailPopup { get; private set; } = null!;
    public GvgPointCutinWidget PointCutinWidget { get; private set; } = null!;
    public DuelResultCutin _DuelResultCutin { get; private set; } = null!;
    public CoreAttackWidget _CoreAttackWidget { get; private set; } = null!;
    public Widget MiniCutinRoot { get; private set; } = null!;

    public override void Initialize() =>
        BuildInSteps(
            () => Header = FrontWidget.Bind<HeaderWidget>("mcTopAll"),
            () => _GvgFooterStatusSwitcherWidget = FrontWidget.Bind<GvgFooterStatusSwitcherWidget>("mcFooterStatus"),
            InitializeLog,
            InitializeBackWidget,
            InitializePopups,
            () => _BattleDetailsView = Keep(new BattleDetailsWidget(MainSymbol("mcList")), GuiLayers.Root_Hud),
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
        log.OnStateChagedCallback += Header!.MakeWayForLog;
        _ = new LogViewFollower(log);
    }

    private void InitializeBackWidget()
    {
        BackWidget = Keep(new FrameImage(MainSymbol("mcGvgBack")), GuiLayers.Root_Untouchable3d);
        BackWidget.Bind<CoreAttackPrepareWidget>("mcRushTourInvocation");
        BackWidget.AddChild(CreateWidget<KillPointTimeCutin>(BattleGui.EffectSymbol("mcCutinKPT")));
        _CoreAttackWidget = new CoreAttackWidget(BackWidget);
        OwnLife.OnHpChangedCallback += OnLocalPlayerHpChanged;
        OnLocalPlayerHpChanged(OwnLife);
    }

    private void InitializePopups()
    {
        _TacticsPopupWidget = Keep(CreateWidget<TacticsPopupWidget>(MainSymbol("mcTactics")));
        _RecoveryPanelWidget = Keep(CreateWidget<RecoveryPanelWidget>(MainSymbol("mcRecovery")));
        _CharacterDetailPopup = Keep(CreateWidget<GvgCharacterDetailPopupWidget>(MainSymbol("mclPopupDetail")));
    }

    private void InitializeMarkers()
    {
        GuiLayers.Root_Untouchable3d.AddChildAt(Keep(new AvatarInfo3dRoot()), 0);
        MiniCutinRoot = Keep(new EmptyWidget());
        GuiLayers.Root_Untouchable3d.AddChildAt(MiniCutinRoot, 1);
        Keep(new GvgPlayerTargetWidget(), GuiLayers.Root_Background);
    }

    private void InitializeCutins()
    {
        PointCutinWidget = AddCutin<GvgPointCutinWidget>("mcCutinPointEffect");
        var cheers = AddCutin<CheerWidget>("mcCheer");
        Means.OnEncourageReceivedCallback += _ => cheers.PlayCheerCutin();
    }

    private void InitializeDuelCutins()
    {
        mChainCutin = AddCutin<ChainCutin>("mcCutinChain");
        mOldChainCount = mBattle.OwnTeam.ComboCount;
        _DuelResultCutin = AddCutin<DuelResultCutin>("mcCutinResult");
        mBattleStartCutin = Keep(CreateWidget<GvgCutin>(BattleGui.EffectSymbol("mcCutinBattleStart")), GuiLayers.Root_Adventure);
        mBattleStartCutin.OnAnimationFinishedCallback += OnBattleStartCutinFinished;
    }

    private void InitializeSkipButton()
    {
        if (!GvgBattleManager.IsTutorial)
            return;
        var confirmation = Keep(CreateWidget<SkipConfirmWidget>("Hud_GvgTutorial01.swf:mcPopupSkip"));
        var skip = Keep(new FrameImage("Hud_GvgTutorial01.swf:mcSkip"), GuiLayers.Root_HighLight);
        skip.BindButton("mcSkipButton", SystemSound.Confirm, confirmation.Ask);
        FollowState(state => skip.CurrentFrame = state == EStateType.CoreAttack ? 1 : 0);
    }

    private void FollowBattle()
    {
        AddChild(new MiniWindowRootWidget_Gvg());
        mMiniCutin = new MiniCutin(MiniCutinRoot);
        _ = new GvgMiniCutin_InformationPopup(MiniCutinRoot);
        FollowState(OnStateTypeChanged);
    }
}
