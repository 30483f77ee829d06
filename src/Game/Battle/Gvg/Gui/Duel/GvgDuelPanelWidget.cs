/*
 * Runs the footer of a duel. GvgDuelPanelWidget follows the battle state: DuelCore fills and shows
 * the controls, and other states or a normal attack command hide them. GvgDuelSwitcherBaseWidget
 * registers the drives and the popups by panel type, and SetActiveItem chooses between them. The
 * popups are built in steps, so they may not exist yet when the panel does. The doll ids of the
 * duel go from ShowControls through the switcher to SkillBurstPanelWidget, which makes its tiles
 * from them.
 */
using Vantrel.Battle.ActionCommand;
using Vantrel.Gui;
using Vantrel.Records;
using static Vantrel.Battle.BattleManager;
using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>The footer in a duel: lanes, drives, the way to skills and bursts, auto play and speed.</summary>
public class GvgDuelPanelWidget : GvgFooterPanelWidgetBase
{
    private readonly DriveSettingPanelWidget mDriveSetting;

    public GvgDuelPanelWidget()
    {
        _MenuWidget = Bind<GvgDuelMenuWidget>("mcMenu");
        // The switcher comes before the lanes and the button, since the lanes are bound inside it
        // and the button is initialized with it.
        _Switcher = Bind<GvgDuelSwitcherBaseWidget>("mcDriveBase");
        mDriveSetting = _Switcher.Bind<DriveSettingPanelWidget>("mcDriveSetAll");
        _ButtonBase = Bind<SkillButton>("mcBtnBase");
        _ButtonBase.Initialize(_Switcher);
        Bind<DriveCutinWidget>("mcMiniCutinPositionAll");
        GvgBattleManager.Commands.OnEnterCommandCallback += OnActionCommandEnter;
        // The second callback asks only when it is called whether the lanes are open. If
        // HideControls has closed them meanwhile, switcher and button stay hidden.
        _Switcher.MakeWayForSkills(() => ShowSwitcher(false), () => ShowSwitcher(mDriveSetting.IsOpen));
        FollowState(OnStateChanged);
    }

    public GvgDuelMenuWidget _MenuWidget { get; }
    public ButtonPanelWidget _ButtonBase { get; }
    public GvgDuelSwitcherBaseWidget _Switcher { get; }

    /// <summary>Puts the panel into the footer that opens and closes it.</summary>
    public void SetOwner(Widget owner) => owner.AddChild(this);

    private void OnStateChanged(EStateType state)
    {
        if (state == EStateType.DuelEnd)
            TriggerExit();
        // It closes as it stands, but leaves no popup behind.
        if (state == EStateType.DuelEnd && !_Switcher.IsPopupActive)
            return;
        // DuelEnd gets this far only with a popup open, and HideControls then switches it off.
        if (state == EStateType.DuelCore)
            ShowControls();
        else
            HideControls();
    }

    private void ShowControls()
    {
        // Drives and dolls can differ from duel to duel, so both are renewed before the drive
        // panel becomes active.
        _Switcher._DrivePanelWidget.ResetAllIcon(LocalSide.Drives.ViewerDrives);
        _Switcher.RefreshDollList(DuelData.ActiveDollList);
        _Switcher.SetActiveItem(PanelBaseWidget.EPanelType.Drive);
        mDriveSetting.TriggerEnter();
        _ButtonBase.IsVisible = true;
    }

    private void HideControls()
    {
        _Switcher.SetActiveItem(PanelBaseWidget.EPanelType.Disable);
        mDriveSetting.TriggerExit();
        _ButtonBase.IsVisible = false;
    }

    private void OnActionCommandEnter(Command command)
    {
        // This happens while the state is still DuelCore. The controls return with the next change
        // to that state, not when the command ends.
        if (command is Command_NormalAttack_List)
            HideControls();
    }

    private void ShowSwitcher(bool isShown)
    {
        _Switcher.IsVisible = isShown;
        _ButtonBase.IsVisible = isShown;
    }

    private sealed class SkillButton : ButtonPanelWidget
    {
        /// <summary>
        /// One ready doll is enough.
        /// </summary>
        protected override bool IsAnythingReady => DuelData.ActiveDolls.Exists(IsReady);
    }
}

/// <summary>Shows the drives, or one of the popups that lead to a skill or a burst.</summary>
public class GvgDuelSwitcherBaseWidget : PanelBaseWidget
{
    /// <summary>
    /// Null until the first build step has run, which is why RefreshDollList checks for it.
    /// </summary>
    private SkillBurstPanelWidget? mSkillBurstPanelWidget;

    public GvgDuelSwitcherBaseWidget()
    {
        _DrivePanelWidget = Bind<DrivePanelWidget>("mcPinoIconAll");
        RegisterItem(EPanelType.Drive, _DrivePanelWidget);
        // The order matters: the second step registers the panel that the first has made, so that
        // Skill and Smash share one popup.
        BuildInSteps(
            () => mSkillBurstPanelWidget = AddPopup<SkillBurstPanelWidget>(EPanelType.Skill, "mcPopupAll"),
            () => RegisterItem(EPanelType.Smash, mSkillBurstPanelWidget!),
            () => _DollSkillPanel = AddPopup<DollSkillSelectionPanelWidget>(EPanelType.DollSkillSelection, "mcPopupPino"),
            () => mSkillTargetPanel = AddPopup<SkillTargetSlectionPanel>(EPanelType.TargetSelection, "mcPopupSkillSelect")
        );
    }

    public DrivePanelWidget _DrivePanelWidget { get; }

    /// <summary>
    /// Only enabled targets count. With three dolls of which two have fallen, one is left and there
    /// is nothing to choose.
    /// </summary>
    public override bool AsksForTarget => Option.IsManualTarget && DuelData.DuelTargetDollList.Count(LocalSide.IsEnabled) > 1;

    public void RefreshDollList(List<CharacterId> dolls) => mSkillBurstPanelWidget?.RefreshPanel(dolls);

    /// <summary>
    /// Creates the popup and registers it under its type in one go, as SetActiveItem finds panels
    /// by type.
    /// </summary>
    private T AddPopup<T>(EPanelType type, string symbol)
        where T : FooterPopup, new()
    {
        var popup = CreatePopup<T>(MainSymbol(symbol));
        RegisterItem(type, popup);
        return popup;
    }
}

/// <summary>The four cards of a duel.</summary>
public class DrivePanelWidget : DrivePanelWidgetBase;

/// <summary>The three lanes of a duel.</summary>
public class DriveSettingPanelWidget : DriveSettingPanelWidgetBase;

/// <summary>A tile for each doll that the player has sent into the duel.</summary>
public class SkillBurstPanelWidget : SkillBurstPanelWidgetBase
{
    private List<CharacterId> mDollList = [];

    /// <summary>
    /// The ids are looked up anew at each enumeration, so a tile gets the character as the battle
    /// knows it then, or null if it finds none.
    /// </summary>
    protected override IEnumerable<BattleCharacter?> Dolls => mDollList.Select(Match.FindBattleCharacter);

    public void RefreshPanel(List<CharacterId> dolls)
    {
        // The list must be in place before RefreshPanel, which works from Dolls. It is kept and
        // not copied, so later changes to the same list show at the next enumeration.
        mDollList = dolls;
        RefreshPanel();
    }
}
