/*
 * Builds the footer of a quest battle and switches its panels with the battle's state. The
 * constructor starts a coroutine that builds one widget per frame; its last step, FollowBattle,
 * registers them as panels and begins to listen. From then on OnStateChanged picks the drives or
 * nothing, and an attack command clears the panel early. The file's second switcher is independent
 * of this and maps its own enum onto the integer slots of SwitcherWidget.
 */
using System.Collections;
using Vantrel.Battle.ActionCommand;
using Vantrel.Gui;
using static Vantrel.Battle.BattleManager;

namespace Vantrel.Battle.Quest.Gui;

/// <summary>Shows the drives while it is the player's turn, or one of the popups that lead to a skill or a burst.</summary>
public class QuestPanelBaseWidget : PanelBaseWidget
{
    /// <summary>
    /// Read by Steps.OnePerFrame through a delegate, so a panel destroyed while it is still being
    /// built ends its remaining steps.
    /// </summary>
    private bool mIsEnded;

    public QuestPanelBaseWidget() => VantrelAsyncUtility.RunAsyncTask_Coroutine(Initialize_Internal());

    /// <summary>
    /// Throws until its step has run; whoever reads it must come after that step.
    /// </summary>
    public DrivePanelWidget _DrivePanelWidget
    {
        get => field ?? throw new InvalidOperationException("The drives have not been built yet.");
        private set;
    }

    public SkillBurstPanelWidget _SkillBurstPanelWidget
    {
        get => field ?? throw new InvalidOperationException("The skills and bursts have not been built yet.");
        private set;
    }

    public UserSkillPanelWidget _UserSkillPanelWidget
    {
        get => field ?? throw new InvalidOperationException("The player's own skill has not been built yet.");
        private set;
    }

    protected override void OnDestroy()
    {
        mIsEnded = true;
        LocalSide.Battle?.OnStateTypeChangedCallback -= OnStateChanged;
        base.OnDestroy();
    }

    private IEnumerator Initialize_Internal()
    {
        // FollowBattle has to stay last: it reads what the steps before it assign, and the getters
        // throw on a widget that is not there yet.
        Action[] steps =
        [
            () => _DrivePanelWidget = Bind<DrivePanelWidget>("mcPinoIconAll"),
            () => _SkillBurstPanelWidget = CreatePopup<SkillBurstPanelWidget>(QuestHud.Symbol("mcPopupAll")),
            () => _DollSkillPanel = CreatePopup<DollSkillSelectionPanelWidget>(QuestHud.Symbol("mcPopupPino")),
            () => _UserSkillPanelWidget = CreatePopup<UserSkillPanelWidget>(QuestHud.Symbol("mcPopupVantrel")),
            () => mSkillTargetPanel = CreatePopup<SkillTargetSlectionPanel>(QuestHud.Symbol("mcPopupSkillSelect")),
            FollowBattle,
        ];
        return Steps.OnePerFrame(steps, () => mIsEnded);
    }

    private void FollowBattle()
    {
        RegisterItem(EPanelType.Drive, _DrivePanelWidget);
        // Skill and Smash are two entries for one and the same widget.
        RegisterItem(EPanelType.Skill, _SkillBurstPanelWidget);
        RegisterItem(EPanelType.Smash, _SkillBurstPanelWidget);
        RegisterItem(EPanelType.DollSkillSelection, _DollSkillPanel);
        RegisterItem(EPanelType.UserSkillSelection, _UserSkillPanelWidget);
        RegisterItem(EPanelType.TargetSelection, mSkillTargetPanel);
        LocalSide.Battle.OnStateTypeChangedCallback += OnStateChanged;
        // Brings the panel in line with a state that was entered while the steps were still
        // running.
        OnStateChanged(LocalSide.Battle.CurrentStateType);
        ServiceLocator.Require<ActionCommandManager>().OnEnterCommandCallback += OnActionCommandEnter;
    }

    private void OnStateChanged(EStateType state)
    {
        if (LocalSide.HasTheTurn)
            _SkillBurstPanelWidget.RefreshPanel();
        // In the player's turn but outside of choosing, for example, the footer stays visible with
        // no panel active.
        SetActiveItem(LocalSide.IsChoosing && State_PhaseLoopBase.CheckActiveCharacter() ? EPanelType.Drive : EPanelType.Disable);
        IsVisible = LocalSide.HasTheTurn;
    }

    private void OnActionCommandEnter(Command command)
    {
        if (command is Command_NormalAttack_List)
            SetActiveItem(EPanelType.Disable);
    }
}

/// <summary>A footer of three panels, for a screen that has no more.</summary>
public class QuestFooterSwitcherWidget : SwitcherWidget
{
    /// <summary>
    /// Number is the count of the entries above it, here 3, and sizes the switcher; a new type
    /// belongs before it.
    /// </summary>
    public enum EFooterType
    {
        Normal,
        Ignition,
        Burst,
        Number,
    }

    public override int SwitchItemNumber => (int)EFooterType.Number;

    public void RegisterItem(EFooterType type, AbstractStatefulAnimationWidget item) => RegisterItem((int)type, item);

    public void SetActiveItem(EFooterType type) => SetActiveItem((int)type);

    public T? GetItem<T>(EFooterType type)
        where T : class => GetItem<T>((int)type);
}
