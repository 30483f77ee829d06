/*
 * Fetches the club's facilities and draws them into six slots, whose taps lead to investing in a
 * placed facility or to choosing one for an empty slot. Request does the loading: OpenPopup calls
 * it, and the four windows opened from here get it as their reload action, run from
 * FacilityPopup.OnLeft. Init also writes the player's money and past investment to Storage, where
 * ClubInvestmentPopup reads them.
 */
using Vantrel.Gui;
using Vantrel.Localize;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>The club's six slots for facilities, and the ways to its shop and to investing.</summary>
public class ClubObjectPopup : ClubPopup
{
    private const int Slots = 6;
    private const int LockIcon = 9999;

    public ClubObjectPopup()
        : base("MenuClub.swf:mcPopupClubFacility", "mcTeamMember", "mcBtnClose")
    {
        Window.BindButton("mcBtnShop", SystemSound.Open, () => shopPopup.OpenPopup());
        Window.BindButton("mcBtnAdvanst5", SystemSound.Open, () => investmentPopupPopup.OpenPopup());
        for (int slot = 0; slot < Slots; slot++)
            Window.SetVisible($"mcFacilityIcon0{slot}", false);
    }

    private ClubShopPopup shopPopup => field ??= new(Request);
    private ClubInvestmentPopup investmentPopupPopup => field ??= new(Request);
    private ClubInvestmentObjectPopup investmentObjectPopup => field ??= new(Request);
    private ClubEquipObjectPopup equipObjectPopup => field ??= new(Request);

    public override void OpenPopup()
    {
        base.OpenPopup();
        Request();
    }

    private void Request() =>
        Calls.GetClubObjectInfo.Send(new() { ClubId = ClubLimits.Own }, InThisScene<ObjectViewInfoData>(Init));

    private void Init(ObjectViewInfoData answer)
    {
        Storage.userMoney = answer.Money;
        Storage.investmentMoney = answer.LocalInvestmentMoney;
        // Take keeps a longer list within the six slots; with a shorter one the remaining slots
        // stay as they were, at first hidden.
        foreach (var (slot, data) in answer.SetObjectListList.Take(Slots).Index())
            Draw(slot, data, (ClubPositionType)answer.Position);
        Window.SetNumber("txtMoney", answer.ClubInfo.ClubMoney);
    }

    private void Draw(int slot, ObjectInfoData data, ClubPositionType position)
    {
        var status = (ClubSlotStatusType)data.SlotStatus;
        bool isSet = status == ClubSlotStatusType.Set;
        var frame = Window.Bind<FrameImage>($"mcFacilityIcon0{slot}");
        // A status outside the enum hides the slot. The frame is the status less one, so 2 shows
        // frame 1.
        frame.IsVisible = Enum.IsDefined(status);
        frame.CurrentFrame = data.SlotStatus - 1;
        frame.SetVisible("mcRank", isSet);
        frame.SetText("txtRank", isSet ? $"{data.ObjectLevel}" : "");
        Window.SetText(
            $"txtFacilityEffect0{slot}",
            isSet ? DisplayText.Of(ClubObjectLocalizeKey.ObjeectEffect, data.SkillText) : ""
        );

        var icon = frame.Bind<FrameImage>("mcGuiItemPosition");
        // An empty slot has no picture, a set one shows its facility, and another status gets the
        // lock icon.
        if (status == ClubSlotStatusType.Empty)
            icon.ClearPicture();
        else
            icon.ShowFacility(isSet ? data.ObjectId : LockIcon);

        // The && binds tighter than the ||: a set slot can be tapped in any position, an empty one
        // only with the right to change objects, and one with another status not at all.
        frame.MouseEnabled = isSet || status == ClubSlotStatusType.Empty && ClubPositionUtil.CanChangeObject(position);
        // Assigned anew on each draw, so the tap carries the facility of the latest answer.
        frame.OnMouseClickCallback = isSet
            ? _ => investmentObjectPopup.OpenPopup(data, slot)
            : _ => equipObjectPopup.OpenPopup(slot);
        frame.SetSoundEffect(SystemSound.Open);
    }
}

/// <summary>A window over the slots. They are fetched anew whenever it closes.</summary>
public abstract class FacilityPopup(string path, Action reload) : ClubPopup(path, "mcTeamMember", "mcBtnClose")
{
    protected override void OnLeft() => reload();
}

/// <summary>A facility in a list.</summary>
public class FacilityPanel : ButtonWidget
{
    public void SetInformation(int objectId, string name, string effect)
    {
        Bind<FrameImage>("mcPlaceIconPosition").ShowFacility(objectId);
        SetText("txtObjectName", name);
        SetText("txtObjectEffect", effect);
    }
}
