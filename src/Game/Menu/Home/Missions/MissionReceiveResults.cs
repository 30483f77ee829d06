/*
 * Confirms received rewards, behind one interface so that MissionListPopup can fill and open
 * either popup without knowing which. SetData comes first, then OpenPopup.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>Tells that rewards were taken.</summary>
public interface IMissionReceiveResult
{
    void SetData(MissionInfo mission);

    void OpenPopup();
}

/// <summary>Shows the reward of one mission.</summary>
public class MissionPopupReceiveResult : FrontPopupBaseWidget, IMissionReceiveResult
{
    public MissionPopupReceiveResult()
        : base($"{MenuMain.SwfName}:mcPopupAccept1") => BindButton("mcPopupEtcWin/mcRedBtn", ClosePopup);

    /// <summary>
    /// Writes over the texts and icon of the previous reward, as MissionListPopup keeps one
    /// instance and reuses it.
    /// </summary>
    public void SetData(MissionInfo mission)
    {
        SetText("mcPopupEtcWin/txtMassT", $"[{mission.RewardName}]を獲得しました。");
        SetText("mcPopupEtcWin/txtMassB", $"獲得数：{mission.RewardCount}");
        Bind<FrameImage>("mcPopupEtcWin/IconPosition").ShowIcon(Icon.Item(mission.RewardType, mission.RewardId));
    }
}

/// <summary>Says that all rewards were taken, without naming them.</summary>
public class MissionPopupReceiveAllResult : FrontPopupBaseWidget, IMissionReceiveResult
{
    public MissionPopupReceiveAllResult()
        : base($"{MenuMain.SwfName}:mcPopupAccept2") => BindButton("mcPopupEtcWin/mcRedBtn", ClosePopup);

    /// <summary>
    /// Empty because what this popup says does not depend on the mission.
    /// </summary>
    public void SetData(MissionInfo mission) { }
}
