namespace Menu;

/// <summary>Hands out the three popups of a sale.</summary>
public class MallSellManager : MallScreens, IService
{
    public PopupSellWidget popupSellWidget => field ??= new(this);
    public PopupSellCheckWidget popupSellCheckWidget => field ??= new(this);
    public PopupSoldWidget popupSoldWidget => field ??= new(this);
}
