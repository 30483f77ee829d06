using Vantrel.Gui;
using Vantrel.Media;
using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>The player's seven settings, and the way out of the battle.</summary>
public class OptionPopupWidget : GvgPopup
{
    /// <summary>In the order of the switches.</summary>
    private static readonly (Func<GvgOption, bool> IsOn, Action<GvgOption> Flip)[] sSettings =
    [
        (option => option.IsDisplayOnomatopoeia, option => option.IsDisplayOnomatopoeia ^= true),
        (option => option.IsDisplayMiniCutin, option => option.IsDisplayMiniCutin ^= true),
        (option => option.CameraViewIndex == (int)ECameraViewIndex.Far, option => option.CameraViewIndex ^= 1),
        (option => option.IsManualTarget, option => option.SelectTargetType ^= GvgOption.ESelectTargetType.Manual),
        (option => option.IsEnableBattleAuto, option => option.IsEnableBattleAuto ^= true),
        (option => !option.IsEnableBattleHighSpeed, option => option.IsEnableBattleHighSpeed ^= true),
        (option => option.IsResumeOnRecoveryCompleted, option => option.IsResumeOnRecoveryCompleted ^= true),
    ];

    private readonly List<ButtonWidget_OnOff> mButtonList;

    public OptionPopupWidget()
    {
        mButtonList = Bind<FrameImage>("mcReaderMenu").LoadWidgetListByName<ButtonWidget_OnOff>("mcONOFF", 0, 2);
        foreach (var (button, setting) in mButtonList.Zip(sSettings))
        {
            button.OnMouseClickCallback += _ => setting.Flip(Option);
            button.SetSoundEffect(SystemSound.Confirm);
        }
        BindChoice("mcReaderMenu/mcHomeBtn", SystemSound.Confirm, Leave);
        BindChoice("mcReaderMenu/mcCloseBtn", SystemSound.Cancel);
        Option.OnIsEnableBattleAutoChangedCallback += _ => ShowSettings();
        Option.OnIsEnableBattleHighSpeedChangedCallback += _ => ShowSettings();
        ShowSettings();
    }

    private static void Leave()
    {
        GvgBattleManager.Server?.Uplink_EscapeBattle();
        Menu.CommonUtility.GoTo(Menu.MenuMain.SceneName);
    }

    private void ShowSettings()
    {
        foreach (var (button, setting) in mButtonList.Zip(sSettings))
            button.IsOn = setting.IsOn(Option);
    }
}
