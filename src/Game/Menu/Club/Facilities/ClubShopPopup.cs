/*
 * Offers active and passive facilities in two lists under tabs and buys the tapped one. OpenPopup
 * requests the stock and hands Init to ThenOpen; Init sets the buying right, the tab, the rows and
 * the money. A purchase is confirmed and sent through a ClubChange, and once its report is closed
 * the stock is fetched again and goes through the same Init.
 */
using Vantrel.Gui;
using Vantrel.Localize;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;
using static Vantrel.Localize.ClubObjectLocalizeKey;

namespace Menu;

/// <summary>Sells facilities for the club's money. Everybody may look, the master may buy.</summary>
public class ClubShopPopup : FacilityPopup
{
    private const int Active = 0;
    private const int Passive = 1;

    private readonly TabRow<int> mTabs;
    private readonly ListWidget<ActiveObjectDataModel> mActiveObjectScroll;
    private readonly ListWidget<PassiveObjectDataModel> mPassiveObjectScroll;

    /// <summary>
    /// Set in Init before the lists are shown, because both Draw methods read it for their rows.
    /// </summary>
    private bool mCanBuy;

    public ClubShopPopup(Action reload)
        : base("MenuClub.swf:mcPopupClubFacilityShop", reload)
    {
        mActiveObjectScroll = Window.Bind<ListWidget<ActiveObjectDataModel>>("mcActiveScrollParent");
        mActiveObjectScroll.Rows.Add<FacilityPanel>("MenuClub.swf:mcPnlFacilityShop00", Draw);
        // The two lists hold different models, so each handler takes the id and name from its own
        // model and passes them to the common Buy.
        mActiveObjectScroll.Rows.OnClicked = offer => Buy(offer.ActiveObjectData.ObjectId, offer.ActiveObjectData.ObjectName);
        mPassiveObjectScroll = Window.Bind<ListWidget<PassiveObjectDataModel>>("mcPassiveScrollParent");
        mPassiveObjectScroll.Rows.Add<FacilityPanel>("MenuClub.swf:mcPnlFacilityShop10", Draw);
        mPassiveObjectScroll.Rows.OnClicked = offer => Buy(offer.PassiveObjectData.ObjectId, offer.PassiveObjectData.ObjectName);
        mTabs = new(Window, [Active, Passive], tab => $"mcEtcTabAll/mcScoutTab0{tab}", SystemSound.Confirm, ShowTab);
    }

    public override void OpenPopup() => Calls.GetClubObjectShopInfo.Send(ThenOpen<ObjectShopViewInfoData>(Init));

    private void Init(ObjectShopViewInfoData answer)
    {
        mCanBuy = ClubPositionUtil.CanBuyObject(Storage.Position);
        // After a purchase this leads back to the active tab, also when the passive one was open.
        ShowTab(Active);
        mActiveObjectScroll.Show(answer.ActiveObjectListList.Select(row => new ActiveObjectDataModel(row)));
        mPassiveObjectScroll.Show(answer.PassiveObjectListList.Select(row => new PassiveObjectDataModel(row)));
        Window.SetNumber("txtMoney", answer.ClubMoney);
    }

    /// <summary>
    /// Tab 0 shows the active list and hides the passive one, and tab 1 the reverse, so one list is
    /// visible at a time.
    /// </summary>
    private void ShowTab(int tab)
    {
        mTabs.Mark(tab);
        mActiveObjectScroll.IsVisible = tab == Active;
        mPassiveObjectScroll.IsVisible = tab == Passive;
    }

    private void Draw(FacilityPanel row, ActiveObjectDataModel offer)
    {
        var facility = offer.ActiveObjectData;
        // Without the right to buy, the row is still drawn with its price, but its button is
        // disabled.
        row.IsButtonEnabled = mCanBuy;
        row.SetInformation(facility.ObjectId, facility.ObjectName, facility.SkillText);
        row.SetText("txtMoney", offer.Price);
    }

    /// <summary>
    /// Chosen over the other Draw by the type of the offer; passive rows also show a limit text.
    /// </summary>
    private void Draw(FacilityPanel row, PassiveObjectDataModel offer)
    {
        var facility = offer.PassiveObjectData;
        row.IsButtonEnabled = mCanBuy;
        row.SetInformation(facility.ObjectId, facility.ObjectName, facility.SkillText);
        row.SetText("txtMoney", offer.Price);
        row.SetText("txtLimitNum", offer.LimitNumTxt);
    }

    private void Buy(int objectId, string name)
    {
        SystemSound.Play(SystemSound.Confirm);
        new ClubChange
        {
            Question = (BuyCheckTitle, DisplayText.Of(BuyCheckText, name)),
            Report = (BuyResultTitle, DisplayText.Of(BuyResultText, name)),
            OnReportClosed = () => Calls.GetClubObjectShopInfo.Send(InThisScene<ObjectShopViewInfoData>(Init)),
        }.Make(Calls.BuyingObject, new() { ObjectId = objectId });
    }
}
