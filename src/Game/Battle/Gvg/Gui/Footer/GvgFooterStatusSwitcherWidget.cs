/*
 * Chooses which footer panel is active. The panels are built and registered in steps, and only the
 * last step starts to follow the battle. From then on a change of the battle's state or of the
 * player's row goes through OnBattleStateTypeChanged, which picks the panel. The player's own
 * commands can send the front row panel away while they run, and their end makes the same choice
 * again.
 */
using Vantrel.Battle.ActionCommand;
using Vantrel.Battle.Gvg.ActionCommand;
using Vantrel.Gui;
using Vantrel.Media;
using static Vantrel.Battle.BattleManager;
using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>The band in which the player acts. It shows the one panel that fits the battle's state and his row.</summary>
public class GvgFooterStatusSwitcherWidget : SwitcherWidget
{
    private const int BreakSound = 111;
    private const int ReviveSound = 164;

    public GvgFooterStatusSwitcherWidget()
    {
        IsVisible = false;
        // The order matters: the common panel is there before the panels that are handed it, and
        // FollowBattle comes last because it activates panels that must already be registered.
        BuildInSteps(
            CountAnimationWidget.InitializePool,
            () => _ = CommonPanelWidget,
            () => BindPanel<GvgFooterStatusNormalForwardPanelWidget>(EWidgetType.NormalForward, "mcNormalForward"),
            CreateDuelPanel,
            () => BindPanel<GvgFooterStatusNormalBackwardPanelWidget>(EWidgetType.NormalBackward, "mcNormalBackward"),
            () => BindPanel<GvgFooterStatusCoreAttackedPanelWidget>(EWidgetType.CoreAttacked, "mcCoreAttacked"),
            () => Bind<ChainWidget>("mcChainPnlAll"),
            FollowBattle
        );
    }

    /// <summary>
    /// The values are the indexes under which the panels are registered. Number gives
    /// SwitchItemNumber their count, so it must stay last.
    /// </summary>
    public enum EWidgetType
    {
        NormalForward,
        Duel,
        NormalBackward,
        CoreAttacked,
        Number,
    }

    public GvgFooterCommonPanelWidget CommonPanelWidget => Bind<GvgFooterCommonPanelWidget>("mcUIcommon");
    public GvgFooterStatusNormalForwardPanelWidget _NormalForwardWidget =>
        Panel<GvgFooterStatusNormalForwardPanelWidget>(EWidgetType.NormalForward);
    public GvgFooterStatusNormalBackwardPanelWidget _NormalBackwardWidget =>
        Panel<GvgFooterStatusNormalBackwardPanelWidget>(EWidgetType.NormalBackward);
    public GvgDuelPanelWidget _DuelWidget => Panel<GvgDuelPanelWidget>(EWidgetType.Duel);

    public override int SwitchItemNumber => (int)EWidgetType.Number;

    private EWidgetType Active => (EWidgetType)ActiveItemType;

    /// <summary>
    /// The pool was set up by the first building step and goes with the footer.
    /// </summary>
    protected override void OnDestroy() => CountAnimationWidget.DestroyPool();

    private static bool IsOwnAction(Command command) => command is IAttacker action && action.Attacker == Own;

    /// <summary>
    /// Throws for a panel that isn't registered yet, so callers must wait until its building step
    /// is done.
    /// </summary>
    private T Panel<T>(EWidgetType type)
        where T : GvgFooterPanelWidgetBase =>
        GetItem<T>((int)type) ?? throw new InvalidOperationException($"The footer has no panel {type} yet.");

    private void BindPanel<T>(EWidgetType type, string name)
        where T : GvgFooterStatusPanelWidgetBase, new()
    {
        var panel = Bind<T>(name);
        // Hands over the common panel before registering, so a panel can't become active without
        // it.
        panel.SetCommonPanelWidget(CommonPanelWidget);
        RegisterItem((int)type, panel);
    }

    private void CreateDuelPanel()
    {
        var panel = CreateWidget<GvgDuelPanelWidget>(MainSymbol("mcQuestUI"));
        // The duel panel gets the switcher as its owner and not the common panel, which is why
        // BindPanel can't be used for it.
        panel.SetOwner(this);
        RegisterItem((int)EWidgetType.Duel, panel);
    }

    private void FollowBattle()
    {
        var breakEffect = Bind<GvgCutin>("mcBreakEffect");
        OwnLife.OnCharacterDeadCallback += _ =>
        {
            breakEffect.Play();
            SystemSound.Play(BreakSound);
        };
        OwnLife.OnCharacterReviveCallback += _ => SystemSound.Play(ReviveSound);
        GvgBattleManager.Commands.OnEnterCommandCallback += OnEnterCommand;
        GvgBattleManager.Commands.OnExitCommandCallback += OnExitCommand;
        // A change of row doesn't change the state, so the choice is made again with the current
        // one.
        FollowPlace(Own, () => OnBattleStateTypeChanged(Match.CurrentStateType));
        FollowState(OnBattleStateTypeChanged);
    }

    private void OnBattleStateTypeChanged(EStateType state)
    {
        // The end of a core attack or of the battle leaves no panel. Outside a duel an attack on
        // the own core comes before the row, so a player in the back row gets CoreAttacked and not
        // NormalBackward. In a duel the panel is activated only if it isn't active already.
        if (state == EStateType.CoreAttackEnd || GvgHud.Current.IsOver)
            ExitItem(ActiveItemType);
        else if (!state.IsAnyOf(EStateType.Duel))
            Activate(
                IsCoreAttacked ? EWidgetType.CoreAttacked
                : Own.IsForward() ? EWidgetType.NormalForward
                : EWidgetType.NormalBackward
            );
        else if (Active != EWidgetType.Duel)
            Activate(EWidgetType.Duel);
    }

    private void Activate(EWidgetType type) => SetActiveItem((int)type);

    private void OnEnterCommand(Command command)
    {
        // Commands derived from Command_PlayerAtionBase leave the panel where it is; the player's
        // other attacking commands send it away.
        if (Active == EWidgetType.NormalForward && IsOwnAction(command) && command is not Command_PlayerAtionBase)
            ExitItem(ActiveItemType);
    }

    private void OnExitCommand(Command command)
    {
        // Asks for the current state, because it may have changed while the command ran. If
        // another panel has become active meanwhile, that one stays.
        if (Active == EWidgetType.NormalForward && IsOwnAction(command))
            OnBattleStateTypeChanged(Match.CurrentStateType);
    }
}
