/*
 * Joins seven switches to the player's battle options and offers the way back to the menu. One
 * table says for each switch how to read its option and how to flip it; the constructor wires the
 * clicks from it and ShowSettings sets the switches from it. A new setting therefore needs a table
 * entry, an enum value and a button at that index.
 */
using Vantrel.Gui;
using Vantrel.Media;
using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>The player's seven settings, and the way out of the battle.</summary>
public class OptionPopupWidget : GvgPopup
{
    /// <summary>
    /// Flipping is an exclusive or, so two taps restore the old value: a camera index of 0 becomes
    /// 1 and then 0 again. Speed is read the other way round: its switch is on while high speed is
    /// off.
    /// </summary>
    private static readonly Dictionary<EButtonType, (Func<GvgOption, bool> IsOn, Action<GvgOption> Flip)> sSettings = new()
    {
        [EButtonType.Sound] = (option => option.IsDisplayOnomatopoeia, option => option.IsDisplayOnomatopoeia ^= true),
        [EButtonType.MiniCutin] = (option => option.IsDisplayMiniCutin, option => option.IsDisplayMiniCutin ^= true),
        [EButtonType.Camera] = (
            option => option.CameraViewIndex == (int)ECameraViewIndex.Far,
            option => option.CameraViewIndex ^= 1
        ),
        [EButtonType.Target] = (
            option => option.IsManualTarget,
            option => option.SelectTargetType ^= GvgOption.ESelectTargetType.Manual
        ),
        [EButtonType.Auto] = (option => option.IsEnableBattleAuto, option => option.IsEnableBattleAuto ^= true),
        [EButtonType.Speed] = (option => !option.IsEnableBattleHighSpeed, option => option.IsEnableBattleHighSpeed ^= true),
        [EButtonType.Recovery] = (
            option => option.IsResumeOnRecoveryCompleted,
            option => option.IsResumeOnRecoveryCompleted ^= true
        ),
    };

    private readonly List<ButtonWidget_OnOff> mButtonList;

    public OptionPopupWidget()
    {
        mButtonList = Bind<FrameImage>("mcReaderMenu").LoadWidgetListByName<ButtonWidget_OnOff>("mcONOFF", 0, 2);
        foreach (var (type, setting) in sSettings)
        {
            var button = mButtonList[(int)type];
            button.OnMouseClickCallback += _ => setting.Flip(Option);
            button.SetSoundEffect(SystemSound.Confirm);
        }
        BindChoice("mcReaderMenu/mcHomeBtn", SystemSound.Confirm, Leave);
        BindChoice("mcReaderMenu/mcCloseBtn", SystemSound.Cancel);
        // These two options also report their changes, so their switches follow when something
        // other than a tap alters them.
        Option.OnIsEnableBattleAutoChangedCallback += _ => ShowSettings();
        Option.OnIsEnableBattleHighSpeedChangedCallback += _ => ShowSettings();
        ShowSettings();
    }

    /// <summary>The switches, in their order.</summary>
    private enum EButtonType
    {
        /// <summary>
        /// The values are indices into the button list and must match the order of the buttons.
        /// </summary>
        Sound = 0,
        MiniCutin = 1,
        Camera = 2,
        Target = 3,
        Auto = 4,
        Speed = 5,
        Recovery = 6,
        Number = 7,
    }

    private static void Leave()
    {
        // Without a server the message is skipped, but the menu is opened all the same.
        GvgBattleManager.Server?.Uplink_EscapeBattle();
        Menu.CommonUtility.GoTo(Menu.MenuMain.SceneName);
    }

    private void ShowSettings()
    {
        foreach (var (type, setting) in sSettings)
            mButtonList[(int)type].IsOn = setting.IsOn(Option);
    }
}
