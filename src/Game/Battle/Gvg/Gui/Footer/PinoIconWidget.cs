/*
 * Shows one doll and takes the touches for her. SetReference ties the icon to the doll and follows
 * her HP, burst, skill and cost. Whether she is free, picked or fallen is kept only as the frame
 * of the touch widget, which IsOn reads back and ShowState writes. The two callbacks let the owner
 * of the icon react to lost HP and a full gauge.
 */
using Vantrel.Assets;
using Vantrel.Gui;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>One of the player's dolls in the footer: her cost, HP and burst, and whether she is free, picked or fallen.</summary>
public class PinoIconWidget : AnimationWidget
{
    /// <summary>
    /// These are frame numbers of the touch widget, so they must match the order of its frames.
    /// </summary>
    private const int Free = 0;
    private const int Picked = 1;
    private const int Dead = 2;

    private readonly FrameImage mStatusRootWidget;
    private readonly ProgressBar mHpBar;
    private BattleCharacter_Doll? mReference;

    public Action<PinoIconWidget>? OnHpDecreasedCallback;
    public Action<PinoIconWidget>? OnBurstPointMaxCallback;

    public PinoIconWidget()
    {
        _TouchWidget = Bind<FrameImage>("mcShakeIcon/mcIconBtn");
        // The parts inside don't take the mouse themselves, so a click on the bars or the cost
        // counts for the icon.
        _TouchWidget.MouseChildrenEnabled = false;
        mStatusRootWidget = _TouchWidget.Bind<FrameImage>("mcPinoStatusAll");
        mHpBar = mStatusRootWidget.Bind<ProgressBar>("mcHP");
        Bind<FrameImage>("mcShakeIcon/mcPinoIconMask").MouseEnabled = true;
        SetMaskEnable(false);
    }

    public BattleCharacter_Doll Reference => mReference ?? throw new InvalidOperationException($"{Name} shows no doll.");

    public FrameImage _TouchWidget { get; }
    public FrameImage HpPosition => mStatusRootWidget.Bind<FrameImage>("mcCountPositionHP");
    public FrameImage BurstPointPosition => mStatusRootWidget.Bind<FrameImage>("mcCountPositionBST");
    public DamageableComponent Life => Reference.GetComponent<DamageableComponent>();
    public BurstPointComponent Burst => Reference.GetComponent<BurstPointComponent>();
    public int BpCost => GvgBattleConfigUtility.CalculateBpCost(Reference);

    /// <summary>The local player's, by which the cost that is shown was computed.</summary>
    public float BpCostRate
    {
        get;
        set
        {
            // The rate itself isn't used for the sum here; a new one only makes ShowCost ask for
            // BpCost again.
            if (value == field)
                return;
            field = value;
            if (mReference != null)
                ShowCost();
        }
    }

    /// <summary>A doll who has fallen is never picked.</summary>
    public bool IsOn
    {
        get => _TouchWidget.CurrentFrame == Picked;
        set => ShowState(value);
    }

    /// <summary>An icon keeps its doll for the whole battle.</summary>
    public void SetReference(BattleCharacter_Doll doll)
    {
        // Must come first, because Life and Burst read the doll through Reference, which throws
        // without one.
        mReference = doll;
        _TouchWidget
            .Bind<FrameImage>("mcChaIconPosition")
            .ShowIcon(Icon.Doll(doll.GameObjectPrototypeId, doll.Rarity, PinoIconFactory.IconType.Drive));
        var skills = doll.GetComponent<ActiveSkillComponent>();
        skills.OnCanUseSkillChangedCallback += ShowSkillBadge;
        Life.OnHpChangedCallback += OnHpChanged;
        Burst.OnBurstPointChangedCallback += OnBurstPointChanged;
        doll.OwnerOrSelf.GetComponent<GvgLocalPlayerStatusComponent>().OnBpCostRateChangedCallback += status =>
            BpCostRate = status.BpCostRate;
        // The callbacks tell only of later changes, so the current values are shown by hand from
        // here on.
        ShowSkillBadge(skills.CanUseSkill);
        OnHpChanged(Life);
        OnBurstPointChanged(Burst);
        BpCostRate = doll.OwnerOrSelf.GetComponent<GvgLocalPlayerStatusComponent>().BpCostRate;
        // The setter above does nothing if the rate equals the one already stored, so the first
        // cost needs its own call.
        ShowCost();
    }

    /// <summary>
    /// A doll who is missing from the selection counts as not picked.
    /// </summary>
    public void RefreshIcon(Dictionary<BattleCharacter, bool> selection) => IsOn = selection.GetValueOrDefault(Reference);

    public void SetMaskEnable(bool isMasked) => SetVisible("mcShakeIcon/mcPinoIconMask", isMasked);

    /// <summary>
    /// A fallen doll takes no touch, whatever the caller asks for.
    /// </summary>
    public void SetTouchEnable(bool isEnabled) => _TouchWidget.MouseEnabled = isEnabled && !Life.IsDead;

    /// <summary>
    /// Death outranks the pick, so setting IsOn to true on a fallen doll still shows Dead and reads
    /// back as false.
    /// </summary>
    private void ShowState(bool isPicked) =>
        _TouchWidget.CurrentFrame =
            Life.IsDead ? Dead
            : isPicked ? Picked
            : Free;

    private void ShowCost() => _TouchWidget.SetNumber("mcBPCount/txtBPCount", BpCost);

    private void ShowSkillBadge(bool canUseSkill) => _TouchWidget.SetVisible("mcSkillBadge", canUseSkill);

    private void OnHpChanged(DamageableComponent life)
    {
        // The bar still holds the HP shown last, so the comparison must come before Show: 300 on
        // the bar and 250 now is a loss.
        if (life.Hp < mHpBar.CurrentValue)
            OnHpDecreasedCallback?.Invoke(this);
        mHpBar.Show(life.Hp, life.MaxHp);
        // Writes the same pick again to let life and death show. A picked doll who falls goes to
        // Dead, and when she revives she is Free, as the pick is lost.
        ShowState(IsOn);
    }

    private void OnBurstPointChanged(BurstPointComponent burst)
    {
        // The bar takes a fraction: 50 of 200 points give 0.25.
        mStatusRootWidget.Bind<ProgressBar>("mcBst").Progress = burst.BurstPoint / burst.BurstPointMax;
        // Raised whenever a change finds the gauge full, so a listener must bear being called more
        // than once.
        if (burst.BurstPoint == burst.BurstPointMax)
            OnBurstPointMaxCallback?.Invoke(this);
    }
}
