using Vantrel.Battle.ActionCommand;
using Vantrel.Gui;

namespace Vantrel.Battle;

/// <summary>The lower part of a battle's screen, which shows one panel at a time.</summary>
public abstract class PanelBaseWidget : SwitcherWidget
{
    private readonly List<FooterPopup> mPopups = [];

    public enum EPanelType
    {
        Disable,
        Drive,
        Skill,
        Smash,
        DollSkillSelection,
        UserSkillSelection,
        TargetSelection,
        Number,
    }

    public DollSkillSelectionPanelWidget _DollSkillPanel
    {
        get => field ?? throw new InvalidOperationException("The list of a doll's skills has not been built yet.");
        protected set;
    }

    public SkillTargetSlectionPanel mSkillTargetPanel
    {
        get => field ?? throw new InvalidOperationException("The list of a skill's targets has not been built yet.");
        protected set;
    }

    /// <summary>Whose skills are on offer.</summary>
    public BattleCharacter ActiveDoll
    {
        get => field ?? throw new InvalidOperationException("No doll has been chosen.");
        private set;
    }

    public override int SwitchItemNumber => (int)EPanelType.Number;

    public bool IsPopupActive => ActiveItemType > (int)EPanelType.Drive;

    /// <summary>Whether the player is asked whom a skill shall hit. Otherwise it hits whom he aims at.</summary>
    public virtual bool AsksForTarget => false;

    public void RegisterItem(EPanelType type, AbstractStatefulAnimationWidget item) => RegisterItem((int)type, item);

    public void SetActiveItem(EPanelType type)
    {
        bool wereCovered = IsPopupActive;
        SetActiveItem((int)type);
        // The lanes and the skill button have stayed, and would hang over the field while the drives slide in again.
        if (wereCovered && type == EPanelType.Drive && GetItem<BattlePanel>((int)type) is { } drives)
            drives.SetCurrentState(drives.GetStateOpened());
    }

    /// <summary>Fills the list of a doll's skills, without opening it.</summary>
    public void SetActiveDoll(BattleCharacter doll)
    {
        ActiveDoll = doll;
        _DollSkillPanel.SetActiveCharacter(doll);
    }

    /// <summary>Fills the list of targets for a skill of the active doll, without opening it.</summary>
    public void SetActiveSkill(SkillBase skill, int index) => mSkillTargetPanel.SetActiveSkill(ActiveDoll, skill, index);

    /// <summary>Lets the screen put its controls away while a skill or burst is shown, and for as long as auto play is on.</summary>
    /// <param name="onAway">Called in each frame of it, since a new turn opens them again.</param>
    /// <param name="onEnded">Decides which of them come back.</param>
    public void MakeWayForSkills(Action onAway, Action onEnded)
    {
        var battle = LocalSide.Battle;
        var commands = ServiceLocator.Require<ActionCommandManager>();
        bool isSkillShown = false;
        bool isAway = false;
        commands.OnEnterCommandCallback += command =>
        {
            if (!IsSkillOrBurst(command))
                return;
            // Auto play may just have used what an open popup still offers.
            if (IsPopupActive)
                SetActiveItem(EPanelType.Drive);
            isSkillShown = true;
        };
        ServiceLocator.Require<BattleGui>().OnUpdateCallback += () =>
        {
            // Before they answer again, they would only cover whoever it has felled.
            isSkillShown &= !battle.CanAcceptInput && !commands.IsCommandListEmpty;
            bool wasAway = isAway;
            isAway = isSkillShown || battle.IsLocalPlayerAutoEnabled;
            if (isAway)
                onAway();
            else if (wasAway)
                onEnded();
        };
    }

    protected override void OnDestroy() => mPopups.ForEach(popup => popup.Discard());

    private static bool IsSkillOrBurst(Command command) =>
        command is Command_BurstAttack or Command_VantrelSkill or Command_SkillAttack;

    /// <summary>It ends with this panel.</summary>
    protected T CreatePopup<T>(string path)
        where T : FooterPopup, new()
    {
        var popup = CreateWidget<T>(path);
        popup.Initialize(this);
        mPopups.Add(popup);
        return popup;
    }
}
