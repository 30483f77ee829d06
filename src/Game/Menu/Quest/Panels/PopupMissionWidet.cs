/*
 * Fills three fixed rows from a quest's missions and opens the popup; missions beyond the third
 * are ignored.
 */
using Vantrel.Records;

namespace Menu;

/// <summary>The three missions of a quest, and which of them are achieved.</summary>
public class PopupMissionWidet : FrontPopupBaseWidget
{
    private const string Window = "mcPopupMission/";
    private const int Rows = 3;

    public PopupMissionWidet()
        : base($"{MenuQuest.SwfName}:mcPopupMissionDetail") => BindButton(Window + "mcCloseBtn", ClosePopup);

    public void Show(IEnumerable<QuestMissionData> missions)
    {
        for (int i = 0; i < Rows; i++)
        {
            // With fewer than three missions this is null, which leaves the row blank and
            // unmarked.
            var mission = missions.ElementAtOrDefault(i);
            bool isAchieved = mission is { Status: not MissionConst.MISSION_STATE_NOT_CLEAR };
            string text = mission?.Text ?? "";
            SetFrame($"{Window}mcMissionMark0{i}", isAchieved ? 1 : 0);
            // Achieved and open missions use separate text fields, so the other one is emptied to
            // remove an earlier quest's text.
            SetText($"{Window}txtMission0{i}", isAchieved ? "" : text);
            SetText($"{Window}txtMission1{i}", isAchieved ? text : "");
        }
        OpenPopup();
    }
}
