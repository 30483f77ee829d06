using Vantrel.Gui;

namespace Menu;

/// <summary>The offers for one currency in the server's order, below what the player holds of it.</summary>
public abstract class OfferListPopup<TOffer> : MallPopup
    where TOffer : notnull
{
    protected OfferListPopup(string symbol, MallScreens screens)
        : base(symbol, screens)
    {
        mcScrollParent = Bind<ListWidget<TOffer>>("mcPopupWin/mcScrollParent");
        mcScrollParent.EmptyMessage = "";
        BindBackButton("mcPopupWin/mcBackBtn");
    }

    protected ListWidget<TOffer> mcScrollParent { get; }

    /// <summary>Asks for the offers and shows them, as after a trade.</summary>
    public abstract void Request();

    public void SetPopupTitle(string title) => SetText("mcPopupWin/mcTitle/txtPopupTitle", title);

    protected void SetView(int payItemId, int held, IEnumerable<TOffer> offers)
    {
        ShowCurrency(Bind<FrameImage>("mcPayItemStatus/mcPayItemIcon"), payItemId);
        SetNumber("mcPayItemStatus/txtCount", held);
        mcScrollParent.Show(offers);
        OpenPopup();
    }

    protected void OnRefused()
    {
        HidePopup();
        GoToPrePopup();
    }
}
