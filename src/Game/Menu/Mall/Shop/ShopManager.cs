namespace Menu;

/// <summary>Hands out the screens of the shop.</summary>
public class ShopManager : MallScreens, IService
{
    public const int GemItemId = 1001;

    public ShopTopWidget shopTopWidget => field ??= new(this);
    public PopupShopPrizeListWidget popupShopPrizeListWidget => field ??= new(this);
    public PopupShopPrizeAdvancedWidget popupShopPrizeAdvancedWidget => field ??= new(this);
    public PopupShopPrizeDetailWidget popupShopPrizeDetailWidget => field ??= new(this);
}
