/*
 * Fills a window with the dropped items and up to three mission rows, then plays it in two
 * stretches, with the stamp for the missions at the end. The popup reads the result and hands
 * single records to MissionModel and DropItemPanel, which draw themselves. MissionCompletePanel is
 * bound at the start but moved only when the window's second stretch is over.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>The quest's missions and what was in its chests.</summary>
public class QuestResultDropItemPopup(Downlink_Battle_QuestResultData result, string symbol = "mcPopupItem")
    : AbstractQuestResultPopup(symbol)
{
    public QuestResultDropItemPopup(string symbol)
        : this(new Downlink_Battle_QuestResultData(), symbol) { }

    private const string Drops = "mc02Win_dropItem/";
    private const int MissionRows = 3;
    private const int ItemsInLine = 4;
    private const int WindowShown = 12;
    private const int AllShown = 53;

    protected override void SetView()
    {
        var window = mcPopupWin;
        window.BindButton(Drops + "mcCloseBtn", SystemSound.Cancel, ClosePopup);
        // One boost of the right type is enough. It changes the title and the colour of the
        // counts, not the counts themselves.
        ShowDrops(result.BoostListList.Any(boost => boost.BoostType == (int)BoostType.MoreDrops));
        // Rows are mcMission00 to mcMission02. Missions past the third are dropped, and with fewer
        // than three the remaining rows are left untouched.
        foreach (var (row, mission) in result.QuestMissionListList.Take(MissionRows).Index())
            window.Bind<MissionModel>($"mcMission{row:D2}").SetMission(mission);
        var stamp = window.Bind<MissionCompletePanel>("mcMissionComplete");
        // Frames 0 to 12 play first, then the hit sounds and 13 to 53 follow; the stamp waits for
        // frame 53.
        window.PlayThen(
            0,
            WindowShown,
            () =>
            {
                SystemSound.Play(ResultSound.Lobby_MediumHit);
                window.PlayThen(WindowShown + 1, AllShown, () => Stamp(stamp));
            }
        );
    }

    private void ShowDrops(bool isDropBoost)
    {
        mcPopupWin.SetText(Drops + "txtSubTitle", isDropBoost ? "ドロップアイテム Ｘ 2" : "ドロップアイテム");
        var list = mcPopupWin.Bind<ListWidget<RewardItemData>>(Drops + "mcScrollParent");
        list.ScrollArea.ItemNumberInOneLine = ItemsInLine;
        list.EmptyMessage = "";
        list.Rows.Add<DropItemPanel>(
            $"{MenuQuestResultPopupManager.SwfName}:mcItemIcons",
            (cell, item) => cell.SetData(item, isDropBoost)
        );
        list.Show(result.RewardDropListList);
    }

    private void Stamp(MissionCompletePanel stamp)
    {
        // Missions completed by this battle play the stamp down to frame 9 and then sound. Those
        // completed before show frame 9 at once and in silence, and with any other status the
        // stamp isn't touched.
        var status = (MissionStatus)result.MissionStatus;
        if (status == MissionStatus.MISSION_CLEARED_NOW)
            stamp.PlayThen(0, MissionCompletePanel.Stamped, () => SystemSound.Play(ResultSound.Quest_Mission_Complete));
        else if (status == MissionStatus.MISSION_CLEARED)
            stamp.CurrentFrame = MissionCompletePanel.Stamped;
    }
}

/// <summary>The row of a mission, which is stamped when it has just been achieved.</summary>
public class MissionModel : FrameImage
{
    private const int Shown = 25;

    public void SetMission(QuestMissionData mission)
    {
        // Anything but "not clear" counts as achieved, so a mission from an earlier battle and one
        // from this battle get the same picture; they differ only in the animation below.
        bool isAchieved = mission.Status != MissionConst.MISSION_STATE_NOT_CLEAR;
        CurrentFrame = isAchieved ? 1 : 0;
        var state = Bind<AnimationWidget>(isAchieved ? "mc01MissionOn_Anime" : "mc01MissionOff");
        state.SetText("txtMission", mission.Text);
        // Only a fresh achievement plays frames 0 to 25 and sounds. An old or a missing one stands
        // on frame 25 from the start.
        if (mission.Status == MissionConst.MISSION_STATE_CLEARED_NOW)
            state.PlayThen(0, Shown, () => SystemSound.Play(ResultSound.Lobby_SmalHlit));
        else
            state.CurrentFrame = Shown;
    }
}

/// <summary>One kind of thing from the chests.</summary>
public class DropItemPanel : FrameImage
{
    public void SetData(RewardItemData item, bool isDropBoost)
    {
        Bind<FrameImage>("mcItemIconImg").ShowIcon(Icon.Item(item.Type, item.Id));
        SetNumber("txtItemCounts", item.Count);
        if (isDropBoost)
            Bind<TextField>("txtItemCounts").Color = BattleQuestPanelBaseWidget.BoostColour;
    }
}

/// <summary>The stamp over missions that are all achieved.</summary>
public class MissionCompletePanel : AnimationWidget
{
    public const int Stamped = 9;

    private const int Lifted = 5;

    /// <summary>Stamps, and lifts the stamp a little again. A result leaves it down.</summary>
    public void PlayAnimation() => this.PlayThen(0, Stamped, () => CurrentFrame = Lifted);
}
