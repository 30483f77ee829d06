/*
 * Shows one placed facility and offers two changes to it, investing and removal, both made through
 * a ClubChange. OpenPopup with a facility and a slot first draws the data that the caller already
 * has, then requests the current figures, which Init puts in their place along with the club's
 * money. One window serves all slots, so the stored facility and slot decide what the buttons act
 * on.
 */
using Vantrel.Gui;
using Vantrel.Localize;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;
using static Vantrel.Localize.ClubObjectLocalizeKey;

namespace Menu;

/// <summary>A facility that has been placed. The master raises it with the club's money, or takes it out of its slot.</summary>
public class ClubInvestmentObjectPopup : FacilityPopup
{
    private readonly FrameImage mInvestmentDetail;
    private readonly ButtonWidget mExceptObjectButton;
    private readonly AmountPicker mPicker;

    /// <summary>
    /// Starts as an empty record, so that the field is not null before the first opening.
    /// </summary>
    private ObjectInfoData mObjectInfoData = new();
    private int mSlotNumber;

    public ClubInvestmentObjectPopup(Action reload)
        : base("MenuClub.swf:mcPopupClubFacilityInvestment", reload)
    {
        mInvestmentDetail = Window.Bind<FrameImage>("mcInvestmentDetail");
        mExceptObjectButton = Window.BindButton("mcExceptFacility", SystemSound.Confirm, OnExceptBtn);
        mPicker = new AmountPicker(mInvestmentDetail, OnInvestBtn);
    }

    public void OpenPopup(ObjectInfoData facility, int slot)
    {
        mObjectInfoData = facility;
        mSlotNumber = slot;
        mExceptObjectButton.IsButtonEnabled = ClubPositionUtil.CanExceptObject(Storage.Position);
        // Keeps the invest button off until the answer tells the club's money, and drops an amount
        // picked for another facility.
        mPicker.Reset(available: 0);
        Show(facility);
        OpenPopup();
        Calls.GetClubObjectInvestmentInfo.Send(
            new() { ObjectId = facility.ObjectId },
            InThisScene<ObjectInvestmentInfo>(answer =>
            {
                // The window may have been opened for another facility while the request ran, and
                // a late answer must not overwrite the new one.
                if (mObjectInfoData == facility)
                    Init(answer);
            })
        );
    }

    private void Init(ObjectInvestmentInfo answer)
    {
        Show(answer.ObjectInfoInvestmentInfoData);
        mInvestmentDetail.SetNumber("txtMoney", answer.ClubMoney);
        // Without the right to invest the limit is 0: amounts can still be tapped together, but
        // the button stays off.
        mPicker.Reset(ClubPositionUtil.CanInvestObject(Storage.Position) ? answer.ClubMoney : 0);
    }

    private void Show(ObjectInfoData facility)
    {
        Window.Bind<FrameImage>("mcFacilityIcon00/mcGuiItemPosition").ShowFacility(facility.ObjectId);
        Window.SetNumber("mcFacilityIcon00/txtRank", facility.ObjectLevel);
        Window.SetText("txtObjectName", facility.ObjectName);
        Window.SetText("txtFacilityEffect00", facility.SkillText);
        Window.SetText(
            "txtRankUp",
            facility.ObjectLevel == ClubUtil.MAX_OBJECT_LEVEL
                ? "最高ランクです"
                : DisplayText.Of(ClubObjectRankUp, facility.ObjectLevel, facility.NextLevelInvestment)
        );
    }

    private void OnInvestBtn() =>
        mPicker
            .Investment(HidePopup)
            .Make(Calls.InvestmentObject, new() { ObjectId = mObjectInfoData.ObjectId, InvestmentValue = mPicker.Amount });

    /// <summary>
    /// Removal hides the window through OnDone, while investing hides it through OnReportClosed.
    /// </summary>
    private void OnExceptBtn() =>
        new ClubChange
        {
            Question = (EquipmentExceptionCheckTitle, DisplayText.Of(EquipmentExceptionCheckText, mObjectInfoData.ObjectName)),
            OnDone = HidePopup,
            Report = (EquipmentExceptionResultTitle, DisplayText.Of(EquipmentExceptionResultText, mObjectInfoData.ObjectName)),
        }.Make(Calls.ExceptObject, new() { ObjectId = mObjectInfoData.ObjectId, SlotNumber = mSlotNumber });
}
