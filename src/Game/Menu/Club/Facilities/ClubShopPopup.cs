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
    private readonly ListWidget<Offer> mActiveObjectScroll;
    private readonly ListWidget<Offer> mPassiveObjectScroll;

    private bool mCanBuy;

    public ClubShopPopup(Action reload)
        : base("MenuClub.swf:mcPopupClubFacilityShop", reload)
    {
        mActiveObjectScroll = BindList("mcActiveScrollParent", "MenuClub.swf:mcPnlFacilityShop00");
        mPassiveObjectScroll = BindList("mcPassiveScrollParent", "MenuClub.swf:mcPnlFacilityShop10");
        mTabs = new(Window, [Active, Passive], tab => $"mcEtcTabAll/mcScoutTab0{tab}", SystemSound.Confirm, ShowTab);
    }

    public override void OpenPopup() => Calls.GetClubObjectShopInfo.Send(ThenOpen<ObjectShopViewInfoData>(Init));

    private ListWidget<Offer> BindList(string name, string rowSymbol)
    {
        var list = Window.Bind<ListWidget<Offer>>(name);
        list.Rows.Add<FacilityPanel>(rowSymbol, Draw);
        list.Rows.OnClicked = Buy;
        return list;
    }

    private void Init(ObjectShopViewInfoData answer)
    {
        mCanBuy = ClubPositionUtil.CanBuyObject(Storage.Position);
        ShowTab(Active);
        mActiveObjectScroll.Show(
            answer.ActiveObjectListList.Select(row => new Offer(row.ObjectId, row.ObjectName, row.SkillText, row.Price))
        );
        mPassiveObjectScroll.Show(
            answer.PassiveObjectListList.Select(row => new Offer(
                row.ObjectId,
                row.ObjectName,
                row.SkillText,
                row.Price,
                $"{row.CurrentNum}/{row.LimitNum}"
            ))
        );
        Window.SetNumber("txtMoney", answer.ClubMoney);
    }

    private void ShowTab(int tab)
    {
        mTabs.Mark(tab);
        mActiveObjectScroll.IsVisible = tab == Active;
        mPassiveObjectScroll.IsVisible = tab == Passive;
    }

    private void Draw(FacilityPanel row, Offer offer)
    {
        row.IsButtonEnabled = mCanBuy;
        row.SetInformation(offer.Id, offer.Name, offer.Effect);
        row.SetNumber("txtMoney", offer.Price);
        if (offer.LimitNumTxt != null)
            row.SetText("txtLimitNum", offer.LimitNumTxt);
    }

    private void Buy(Offer offer)
    {
        SystemSound.Play(SystemSound.Confirm);
        new ClubChange
        {
            Question = (BuyCheckTitle, DisplayText.Of(BuyCheckText, offer.Name)),
            Report = (BuyResultTitle, DisplayText.Of(BuyResultText, offer.Name)),
            OnReportClosed = () => Calls.GetClubObjectShopInfo.Send(InThisScene<ObjectShopViewInfoData>(Init)),
        }.Make(Calls.BuyingObject, new() { ObjectId = offer.Id });
    }

    /// <param name="LimitNumTxt">How many the club has, and may have; only passive ones come in copies.</param>
    private sealed record Offer(int Id, string Name, string Effect, int Price, string? LimitNumTxt = null);
}
