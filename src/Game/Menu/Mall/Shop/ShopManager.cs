namespace Menu;

/// <summary>What can be paid with, as the frames of a currency's holder have it.</summary>
public enum PAY_ITEM_TYPE
{
    ARCHIVE_COIN = 0,
    ASTRO_COIN = 1,
    ROULETTER_COIN = 2,
    COIN_3 = 3,
    APPLE_GEM = 4,
}

/// <summary>Hands out the screens of the shop.</summary>
public class ShopManager : MallScreens, IService
{
    public const int GemItemId = 1001;

    public ShopTopWidget shopTopWidget => field ??= new(this);
    public PopupShopPrizeListWidget popupShopPrizeListWidget => field ??= new(this);
    public PopupShopPrizeAdvancedWidget popupShopPrizeAdvancedWidget => field ??= new(this);
    public PopupShopPrizeDetailWidget popupShopPrizeDetailWidget => field ??= new(this);
}
