/*
 * Puts together the screen of a quest battle and keeps it in step with the battle. Initialize
 * starts a coroutine that runs one building step per frame; the later steps subscribe to enemies,
 * turns and states. After that OnStateChanged hides the screen on a defeat and opens the offer to
 * continue, while skills hide and restore the controls through a pair of callbacks. OnDisable ends
 * the building and takes down what has been built so far.
 */
using System.Collections;
using Menu;
using Vantrel.Gui;
using static Vantrel.Battle.BattleManager;

namespace Vantrel.Battle.Quest.Gui;

/// <summary>
/// All that lies over a quest battle. It is built a step in each frame, so a widget is missing until its step has come.
/// </summary>
public class QuestHud : Hud
{
    private HeadUpBoxes? mHeadUpBoxes;
    private TurnChangeCutinWidget? mTurnChangeCutin;
    private ContinueUtility? mContinueUtility;
    private bool mIsEnded;

    public QuestHud(string path)
        : base(path)
    {
        // Until they are bound they would show nothing but their clips.
        SetVisible("mcMenu", false);
        SetVisible("mcInfo", false);
        SetVisible("mcBtnBase", false);
    }

    public QuestPanelBaseWidget _PanelBase
    {
        get => field ?? throw new InvalidOperationException("The battle's panels have not been built yet.");
        private set;
    }

    /// <summary>
    /// These three are null until their step has run, unlike _PanelBase, which throws.
    /// </summary>
    public DriveSettingPanelWidget? _DriveSettingPanelWidget { get; private set; }
    public ButtonPanelWidget? _ButtonPanelWidget { get; private set; }
    public QuestMenuWidget? _QuestMenu { get; private set; }
    public TargetWidgetManager _TargetWidgetManager { get; } = new();

    /// <summary>That of the battle that runs, once it has a screen.</summary>
    public static QuestHud? Current => ServiceLocator.Get<BattleGui>()?._Hud as QuestHud;

    public override bool IsPutAside
    {
        get;
        set
        {
            field = value;
            IsVisible = !value;
            // The boxes hang on another layer, so hiding the HUD does not reach them.
            mHeadUpBoxes?.IsShown = !value;
        }
    }

    private static QuestBattleManager Battle => QuestBattleManager.Instance;
    private static GuiManager Layers => ServiceLocator.Require<GuiManager>();

    internal static string Symbol(string name) => $"Hud_QuestMain.swf:{name}";

    public override void Initialize() => VantrelAsyncUtility.RunAsyncTask_Coroutine(Initialize_Internal());

    public override void OpenMenu()
    {
        if (_QuestMenu is { IsVisible: true })
            _QuestMenu.OpenMenu();
    }

    /// <summary>
    /// May come before the building is done, hence the null checks. The flag is set first, so that
    /// no further step builds on what is taken down here.
    /// </summary>
    public override void OnDisable()
    {
        mIsEnded = true;
        Battle.OnStateTypeChangedCallback -= OnStateChanged;
        WaveStartCutinPlayer.Dispose();
        mHeadUpBoxes?.Dispose();
        _TargetWidgetManager.Clear();
        mContinueUtility?.Dispose();
        mTurnChangeCutin?.Parent?.RemoveChild(mTurnChangeCutin, isDestroy: true);
        Parent?.RemoveChild(this, isDestroy: true);
    }

    private IEnumerator Initialize_Internal()
    {
        // The order matters: BindSkillButton and FollowBattle read _PanelBase, which throws before
        // its step, and the boxes begin to follow characters only after the rest is in place.
        Action[] steps =
        [
            () => mHeadUpBoxes = new HeadUpBoxes(),
            WaveStartCutinPlayer.Initlize,
            () => _PanelBase = Bind<QuestPanelBaseWidget>("mcDriveBase"),
            () => Bind<ChainPanelWidget>("mcChainPnl"),
            () => _DriveSettingPanelWidget = Bind<DriveSettingPanelWidget>("mcDriveSetAll"),
            BindSkillButton,
            FollowEnemies,
            BindMenu,
            () => Bind<QuestBattleInfoWidget>("mcInfo").IsVisible = true,
            () => Bind<DriveCutinWidget>("mcMiniCutinPositionAll"),
            () => AddChild(new MiniWindowRootWidget_Quest()),
            FollowTurns,
            FollowBattle,
            () => mHeadUpBoxes?.Follow(),
        ];
        return Steps.OnePerFrame(steps, () => mIsEnded);
    }

    private void BindSkillButton()
    {
        _ButtonPanelWidget = Bind<ButtonPanelWidget>("mcBtnBase");
        _ButtonPanelWidget.Initialize(_PanelBase);
        _ButtonPanelWidget.IsVisible = true;
    }

    private void BindMenu()
    {
        _QuestMenu = Bind<QuestMenuWidget>("mcMenu");
        // Until the tutorial has reached this point the menu stays hidden, and OpenMenu then does
        // nothing.
        _QuestMenu.IsVisible = TutorialProgressUtility.GetProgress() >= ETutorialProgress.TU140;
    }

    private void FollowEnemies()
    {
        var enemies = Battle.RequireTeam<Team_Quest>(ETeamId.TeamOpponent);
        enemies.OnInitializedCallback += OnEnemyTeamInitialized;
        enemies.OnCharacterChangedCallback += _TargetWidgetManager.SetCharacter;
        // The team may have been set up before this step; its callback has then already gone by,
        // so the work is done here.
        if (enemies.IsInitialized)
            OnEnemyTeamInitialized(enemies);
    }

    private void FollowTurns()
    {
        var cutin = CreateWidget<TurnChangeCutinWidget>(Symbol("mcTurnStart"));
        mTurnChangeCutin = cutin;
        Layers.Root_CutIn.AddChild(cutin);
        // The battle hands over startTurn and leaves it to this callback when the turn goes on.
        Battle.RegisterTurnBeginCallback(startTurn => PlayTurnChangeAnimation(cutin, startTurn));
    }

    private void FollowBattle()
    {
        // Made before the state is looked at below: a battle that has already failed calls Enter
        // at once.
        mContinueUtility = new ContinueUtility();
        _PanelBase.MakeWayForSkills(HideControls, ShowControls);
        Battle.OnStateTypeChangedCallback += OnStateChanged;
        OnStateChanged(Battle.CurrentStateType);
    }

    private void OnEnemyTeamInitialized(Team enemies)
    {
        // The targets of the former characters go before those of the new list are set.
        _TargetWidgetManager.Clear();
        _TargetWidgetManager.SetCharacterList(enemies.CharacterList);
    }

    private void HideControls()
    {
        _DriveSettingPanelWidget?.IsVisible = false;
        _PanelBase.IsVisible = false;
        _ButtonPanelWidget?.IsVisible = false;
    }

    private void ShowControls()
    {
        _ButtonPanelWidget?.IsVisible = true;
        // The buttons return in any case, the lanes and drives only if there is still something to
        // choose: after a skill that fells the last enemy they stay hidden.
        if (LocalSide.IsChoosing && !Battle.RequireTeam(ETeamId.TeamOpponent).IsAllCharactersDead)
        {
            _DriveSettingPanelWidget?.IsVisible = true;
            _PanelBase.IsVisible = true;
        }
    }

    private void OnStateChanged(EStateType state)
    {
        // After giving up, later states must neither show the screen again nor open the offer to
        // continue.
        if (Battle.IsRetired)
            return;
        // IsPutAside is asked too, or the next state would bring back a screen that was put aside.
        IsVisible = state != EStateType.BattleFailed && !IsPutAside;
        if (state == EStateType.BattleFailed)
            mContinueUtility!.Enter();
    }

    private static void PlayTurnChangeAnimation(TurnChangeCutinWidget cutin, Action startTurn)
    {
        // Both ways end in startTurn: in the player's phase at once and without a banner,
        // otherwise when the banner has finished, with the camera moved to its waiting place
        // first.
        if (PhaseProvider_Quest.Instance.IsPlayerPhase)
        {
            startTurn();
            return;
        }
        Battle.MoveCameraToWait();
        cutin.Play(startTurn);
    }
}
