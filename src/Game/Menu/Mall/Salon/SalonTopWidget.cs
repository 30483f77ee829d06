/*
 * Binds three labelled buttons on the salon's top screen, each of which closes it before the next
 * screen is opened. Production and dress-up are reached through the salon manager. Selling borrows
 * the popup of the separate sale manager, which gets its title and way back from here. The owners'
 * comment is fetched from the server when AskForComment is called.
 */
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>The two owners of the salon offer to make, to dress and to buy.</summary>
public class SalonTopWidget : MallAreaTop
{
    private const int BalloonShown = 2;

    private readonly SalonProductionManeger mSalon;

    public SalonTopWidget(SalonProductionManeger salon)
        : base("mcSalon", "txtSalonComment", "mcSalonOwnerPosition")
    {
        mSalon = salon;
        SetFrame("mcBallonAction", BalloonShown);
        Button(0, "生産", OnSalonProductionListClicked);
        Button(1, "着せ替え", OnDressUpClicked);
        Button(2, "売却", OnSellClicked);

        void Button(int index, string label, Action action) =>
            BindButton($"mcSalonBtn{index}/mc_btn_salon", SystemSound.Confirm, action).SetText("txt_salon", label);
    }

    public void OpenRecipes(PopupSalonProductionListWidget.TabState tab)
    {
        mSalon.popupSalonProductionListWidget.currentTabState = tab;
        OnSalonProductionListClicked();
    }

    public void OnSalonProductionListClicked()
    {
        Close();
        mSalon.popupSalonProductionListWidget.Request();
    }

    public void OnDressUpClicked()
    {
        Close();
        mSalon.dressUpAvatarPopup.OpenPopup();
    }

    public void OnSellClicked()
    {
        Close();
        var sell = ServiceLocator.Require<MallSellManager>().popupSellWidget;
        // Must be set before the request, because the sell popup also runs this callback when the
        // server refuses the list.
        sell.SetOnBackButtonCallback(Open);
        sell.SetPopTitle("サロン");
        sell.Request();
    }

    protected override void AskForComment(Action<string> onAnswer, Action onRefused) =>
        mSalon.Guard.Send(Calls.GetSalonTop, top => onAnswer(top.Message), onRefused);
}
