/*
 * Lists the club's unplaced facilities and sends the tapped one to the server for a chosen slot.
 * OpenPopup(int) is the entry to use, since it stores the slot that Place sends later and requests
 * the rows. The window opens before the answer arrives, and hides once the report on a placement
 * has been closed.
 */
using Vantrel.Localize;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;
using static Vantrel.Localize.ClubObjectLocalizeKey;

namespace Menu;

/// <summary>The facilities that the club owns and has not placed; the one that is tapped goes into the slot.</summary>
public class ClubEquipObjectPopup : FacilityPopup
{
    private readonly ListWidget<ObjectInfoData> mScrollPanel;

    /// <summary>
    /// The index that ClubObjectPopup passes, from 0 to 5, sent unchanged as SlotNumber.
    /// </summary>
    private int mSlotNumber;

    public ClubEquipObjectPopup(Action reload)
        : base("MenuClub.swf:mcPopupClubFacilityEquip", reload)
    {
        mScrollPanel = Window.Bind<ListWidget<ObjectInfoData>>("mcScrollParent");
        mScrollPanel.Rows.Add<FacilityPanel>(
            "MenuClub.swf:mcPnlFacilityEquip00",
            (row, facility) => row.SetInformation(facility.ObjectId, facility.ObjectName, facility.SkillText)
        );
        mScrollPanel.Rows.OnClicked = Place;
    }

    public void OpenPopup(int slot)
    {
        mSlotNumber = slot;
        OpenPopup();
        Calls.GetClubObjectEquipmentInfo.Send(
            InThisScene<ObjectEquipmentInfo>(answer => mScrollPanel.Show(answer.ObjectEquipmentInfoDataList))
        );
    }

    private void Place(ObjectInfoData facility)
    {
        SystemSound.Play(SystemSound.Confirm);
        new ClubChange
        {
            Question = (EquipmentCheckTitle, DisplayText.Of(EquipmentCheckText, facility.ObjectName)),
            Report = (EquipmentResultTitle, DisplayText.Of(EquipmentResultText, facility.ObjectName)),
            OnReportClosed = HidePopup,
        }.Make(Calls.SetObject, new() { SlotNumber = mSlotNumber, ObjectId = facility.ObjectId });
    }
}
