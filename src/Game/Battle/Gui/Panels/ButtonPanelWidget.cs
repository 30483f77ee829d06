/*
 * Lights or greys out the one button that opens the panel for skills and bursts. The constructor
 * binds the button and hangs OnChanged on three sources: whether input is accepted, the battle's
 * state and the picks of drives. Whichever fires, RefreshButton works everything out anew from
 * LocalSide, so no state of its own can go stale. Initialize must supply the panel before a tap
 * has an effect, and DisableEventCallback takes the three subscriptions back, at the latest in
 * OnDestroy.
 */
using Vantrel.Gui;
using Vantrel.Media;

namespace Vantrel.Battle;

/// <summary>
/// The button that leads to skills and bursts, until the first drive is picked. It glows while any of them is ready.
/// </summary>
public class ButtonPanelWidget : AnimationWidget
{
    private const int Unlit = 1;
    private const int Lit = 7;

    private PanelBaseWidget? mPanel;

    public ButtonPanelWidget()
    {
        _SkillBurstButton = BindButton(
            "mcSkillBtnAll",
            SystemSound.Confirm,
            () => mPanel?.SetActiveItem(PanelBaseWidget.EPanelType.Smash)
        );
        LocalSide.Battle.OnCanAcceptInputChangedCallback += OnChanged;
        LocalSide.Battle.OnStateTypeChangedCallback += OnChanged;
        LocalSide.Drives.OnSelectedCharacterChanged += OnChanged;
        RefreshButton();
    }

    public ButtonWidget _SkillBurstButton { get; }

    /// <summary>
    /// RefreshButton reads this from within the constructor, so an override runs before the
    /// constructor body of its own class has.
    /// </summary>
    protected virtual bool IsAnythingReady => LocalSide.OwnSkill.CanUseSkill || LocalSide.Dolls.Exists(IsReady);

    private static bool IsAnythingPicked =>
        Array.Exists(LocalSide.Drives._SelectedItem, pick => pick.Index != PlayerDriveComponent.UnSelectedIndex);

    public void Initialize(PanelBaseWidget panel) => mPanel = panel;

    /// <summary>Leaves the button as it is, whatever happens in the battle.</summary>
    public void DisableEventCallback()
    {
        // May run when the battle is already gone, so each link is tested here instead of going
        // through LocalSide.Drives.
        if (LocalSide.Battle is not { } battle)
            return;
        battle.OnCanAcceptInputChangedCallback -= OnChanged;
        battle.OnStateTypeChangedCallback -= OnChanged;
        battle.LocalPlayer?.FindComponent<PlayerDriveComponent>()?.OnSelectedCharacterChanged -= OnChanged;
    }

    protected static bool IsReady(BattleCharacter doll) =>
        doll.IsEnabled() && (doll.GetComponent<BurstComponent>().CanUseBurst || doll.GetComponent<SkillComponent>().CanUseSkill);

    protected override void OnDestroy() => DisableEventCallback();

    /// <summary>
    /// Generic so that one handler fits events with different arguments; the news itself is
    /// ignored.
    /// </summary>
    private void OnChanged<T>(T news) => RefreshButton();

    private void RefreshButton()
    {
        bool isEnabled = LocalSide.Battle.CanAcceptInput && LocalSide.IsChoosing && !IsAnythingPicked;
        // Compared before the new value is stored, so the animation plays only on the change from
        // disabled to enabled and not at each refresh.
        if (isEnabled && !_SkillBurstButton.IsButtonEnabled)
            PlayAnimation(Unlit, Lit);
        _SkillBurstButton.IsButtonEnabled = isEnabled;
        SetVisible("mcBtnEffectAnime", isEnabled && IsAnythingReady);
    }
}
