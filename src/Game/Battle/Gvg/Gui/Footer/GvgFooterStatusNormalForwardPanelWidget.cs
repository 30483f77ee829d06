/*
 * Lets the player pick dolls and attack with them. A click on an icon changes the selection
 * component, whose callback sets the icons' frames; Refresh then reads the picks back from those
 * frames to work out the BP left, the attack button and the bonus. SetCommonPanelWidget must run
 * before the panel is used, since the icons belong to the common panel and the callbacks are
 * hooked up there. Commands that recover the player mask the icons while they are listed.
 */
using Vantrel.Battle.ActionCommand;
using Vantrel.Battle.Gvg.ActionCommand;
using Vantrel.Gui;
using Vantrel.Media;
using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>
/// The footer in the front row: the player picks up to three dolls, sees what they cost, and attacks his target with them.
/// </summary>
public partial class GvgFooterStatusNormalForwardPanelWidget : GvgFooterStatusPanelWidgetBase
{
    private readonly ProgressBar mAttackRecastBar;

    public GvgFooterStatusNormalForwardPanelWidget()
    {
        RootWidget = Bind<FrameImage>("mcBtnBase/mcFrontUIShake");
        _AttackButton = RootWidget.BindButton("mcAttackBtn", SystemSound.Confirm, OnAttackClicked);
        mAttackRecastBar = RootWidget.Bind<ProgressBar>("mcRecastBar");
        mAttackRecastBar.IsVisible = false;
        InitializeShake();
    }

    public FrameImage RootWidget { get; }
    public ButtonWidget _AttackButton { get; }
    public FrameImage _SelectedCount => RootWidget.Bind<FrameImage>("mcSelectCount");
    public List<PinoIconWidget> _IconList => CommonPanelWidget._IconList;

    private static GvgDollSelectionComponent Selection => Own.GetComponent<GvgDollSelectionComponent>();
    private static GvgLocalPlayerAttackingTargetComponent Attack => Own.GetComponent<GvgLocalPlayerAttackingTargetComponent>();

    /// <summary>
    /// The frames of the icons are the source here, so a doll who falls drops out of the picks.
    /// </summary>
    private List<PinoIconWidget> Picked => _IconList.FindAll(icon => icon.IsOn);

    public override void SetCommonPanelWidget(GvgFooterCommonPanelWidget panel)
    {
        // Comes first, because _IconList is read through the common panel and throws before it is
        // set.
        base.SetCommonPanelWidget(panel);
        foreach (var icon in _IconList)
        {
            icon._TouchWidget.OnMouseClickCallback += _ => OnPinoIconClicked(icon);
            icon.Life.OnHpChangedCallback += _ => RefreshIconEnable();
            FollowDoll(icon);
        }
        Selection.OnSelectedInfoChangedCallback += OnSelectedInfoChanged;
        Attack.OnAttackingTargetChangedCallback += _ => Refresh();
        Own.GetComponent<GvgLocalPlayerStatusComponent>().OnBpCostRateChangedCallback += _ => Refresh();
        // After the panel, which then shows all BP as free.
        Means.OnBpChangedCallback += _ => Refresh();
        GvgBattleManager.Commands.OnEnterCommandListCallback += command => MaskForRecovery(command, true);
        GvgBattleManager.Commands.OnExitCommandCallback += command => MaskForRecovery(command, false);
        // A state may drop a recovery that is still waiting, and nobody tells of that.
        FollowState(_ =>
        {
            Mask(GvgBattleManager.Commands.Commands.Any(IsRecovery));
            Refresh();
        });
        EachFrame(UpdateRecast);
        // Brings icons and button in line with a selection that was made before the callback was
        // hooked up.
        OnSelectedInfoChanged(Selection.SelectedInfomation);
    }

    protected override void OnStateEntered(StateBase state)
    {
        bool isOpen = state == State_Opened;
        _AttackButton.MouseChildrenEnabled = isOpen;
        _AttackButton.MouseEnabled = isOpen;
        // Closing drops the picks and the mask, so the panel doesn't come back with old ones.
        if (state == State_Closing)
        {
            Selection.ResetSelectedInfo();
            Mask(false);
        }
        if (isOpen)
            PlayBurstMaxSound();
        Refresh();
        // The base class opens or closes the common panel along with this one, so leaving this out
        // would part the two.
        base.OnStateEntered(state);
    }

    private static bool IsRecovery(Command command) => command is Command_UseRecoveryItem or Command_UseBpForRecovery;

    private void MaskForRecovery(Command command, bool isMasked)
    {
        if (IsRecovery(command))
            Mask(isMasked);
    }

    private void Mask(bool isMasked) => _IconList.ForEach(icon => icon.SetMaskEnable(isMasked));

    /// <summary>
    /// A picked doll can always be put back. A free one must fit into what the other picks leave:
    /// with PreBp at 5 a cost of 5 is taken, and a cost of 6 only shakes the BP.
    /// </summary>
    private void OnPinoIconClicked(PinoIconWidget icon)
    {
        if (icon.IsOn)
        {
            Selection.UnselecteDoll(icon.Reference);
            SystemSound.Play(SystemSound.Cancel);
        }
        else if (CommonPanelWidget.PreBp < icon.BpCost)
            CommonPanelWidget.PlayBpShakeAnimation();
        else
        {
            Selection.SelecteDoll(icon.Reference);
            SystemSound.Play(SystemSound.Confirm);
        }
    }

    private void OnSelectedInfoChanged(Dictionary<BattleCharacter, bool> selection)
    {
        // The icons go first, because Refresh counts the picks by their frames.
        _IconList.ForEach(icon => icon.RefreshIcon(selection));
        Refresh();
    }

    private void OnAttackClicked()
    {
        var dolls = Picked.ConvertAll(icon => icon.Reference._CharacterId);
        // The list is stored before the attack is triggered, so it is there for whatever the
        // attack sets off.
        DuelData.ActiveDollList = dolls;
        GvgBattleManager.Actions.TriggerNormalAttack(dolls);
    }

    // While an attack is pending, the bar keeps showing what will be left after it.
    private void Refresh()
    {
        var picked = Picked;
        bool isAttacking = Attack.AttackingTarget != null;
        // With 20 BP and picks that cost 5 and 7 this gives 8, which also limits the next pick.
        if (!isAttacking)
            CommonPanelWidget.PreBp = Means.Bp - picked.Sum(icon => icon.BpCost);
        // Four things must hold together: acting is allowed, the recast is over, no attack is
        // pending and at least one doll is picked.
        _AttackButton.IsButtonEnabled =
            GvgBattleManager.Actions.MayAct && Means.RecastTime_Attack <= 0 && !isAttacking && picked.Count > 0;
        _SelectedCount.CurrentFrame = picked.Count;
        // The frame is one less than the number of picks: three dolls give 2, one gives 0, and
        // none is held at 0 too.
        RootWidget.SetFrame("mcBonus", Math.Max(picked.Count - 1, 0));
        RefreshIconEnable();
    }

    private void RefreshIconEnable()
    {
        // When the limit is reached only the picked icons still take a touch, so that the player
        // can change his mind.
        bool hasRoom = Picked.Count < GvgConfig.DuelDollMaxCount;
        foreach (var icon in _IconList)
            icon.SetTouchEnable(IsOpen && (hasRoom || icon.IsOn));
    }

    private void UpdateRecast()
    {
        bool isResting = Means.RecastTime_Attack > 0;
        if (isResting)
            mAttackRecastBar.Progress = Means.RecastTimeRate_Attack;
        // The bar's visibility remembers the last frame's answer. Refresh runs only when the rest
        // begins or ends, since the button depends on that and not on the progress.
        if (isResting == mAttackRecastBar.IsVisible)
            return;
        mAttackRecastBar.IsVisible = isResting;
        Refresh();
    }
}
