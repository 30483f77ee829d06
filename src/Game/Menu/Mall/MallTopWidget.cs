/*
 * Shows the town and sends the player on to the exchange, the shop or the salon. Without a preset
 * area, Open shows the signboards, and a tap goes through FlyTo, which hides the town and lets the
 * chosen area arrive by its flight. With one, RestorationMallScene requests the area without a
 * flight and passes it the popup to open. Both ways need the area managers to be registered in
 * ServiceLocator.
 */
using Vantrel.Common;
using Vantrel.Gui;
using Vantrel.Media;
using RecipeTab = Menu.PopupSalonProductionListWidget.TabState;

namespace Menu;

/// <summary>Keeps the mall's top for one visit.</summary>
public class MallTopManager : IService
{
    /// <summary>
    /// Built at the first read and then kept; the constructor adds the widget to the GUI root.
    /// </summary>
    public MallTopWidget mallTopWidget => field ??= new();
}

/// <summary>The view of the whole town, with a signboard for each area.</summary>
public class MallTopWidget : FrameImage
{
    public MallTopWidget()
        : base($"{MenuMall.SwfName}:mcMall")
    {
        IsVisible = false;
        SetVisible("mcOfferBtn", false);
        BindButton("mcExchangeIconTop", SystemSound.Confirm, GoToExchanges);
        BindButton("mcShopIconTop", SystemSound.Confirm, GoToShop);
        BindButton("mcSalonIconTop", SystemSound.Confirm, GoToSalon);
        ServiceLocator.Require<GuiManager>().Root.AddChild(this);
    }

    private static MallCutSceneManager CutScenes => ServiceLocator.Require<MallCutSceneManager>();
    /// <summary>
    /// Looked up at each use, because MenuMall can open the town before it registers the area
    /// managers.
    /// </summary>
    private static ExchangeTopWidget Exchange => ServiceLocator.Require<ExchangeManager>().exchangeTopWidget;
    private static ShopTopWidget Shop => ServiceLocator.Require<ShopManager>().shopTopWidget;
    private static SalonTopWidget Salon => ServiceLocator.Require<SalonProductionManeger>().salonTopWidget;

    public void Open()
    {
        IsVisible = true;
        TakeBackKey(() => CommonUtility.GoTo(MenuMain.SceneName));
    }

    public void Close() => IsVisible = false;

    public void GoToExchanges() => FlyTo(Exchange, CutScenes.cutSceneGoToExchanges);

    public void GoToShop() => FlyTo(Shop, CutScenes.cutSceneGoToShop);

    public void GoToSalon() =>
        OpenContentsController.ShowNaviOnce(OpenContentsType.MallSlon, () => FlyTo(Salon, CutScenes.cutSceneGoToSalon));

    /// <summary>
    /// Arrives at the area that the mall was entered for. A popup opens once the area's top is there, as if by its button.
    /// </summary>
    public void RestorationMallScene()
    {
        var entry = ServiceLocator.Require<MallSceneDataService>().sceneData;
        MallAreaTop area = entry.mallType switch
        {
            MallType.exchange => Exchange,
            MallType.shop => Shop,
            _ => Salon,
        };
        ServiceLocator.Get<SpacerManager>()?._SpacerType = SpacerType.FooterOnly;
        // Actions without a case pass null, which names no popup. The salon with
        // salonTopsProductionPopup ends in OpenRecipes on the tops tab.
        area.Request(
            entry.mallActionType switch
            {
                MallActionType.exchangeAstroPopup => Exchange.OnCoinButtonClicked,
                MallActionType.exchangeArchivePopup => Exchange.OnLimitedButtonClicked,
                MallActionType.salonTopsProductionPopup => () => Salon.OpenRecipes(RecipeTab.Tops),
                MallActionType.salonBottomsProductionPopup => () => Salon.OpenRecipes(RecipeTab.Bottms),
                _ => null,
            }
        );
    }

    private void FlyTo(MallAreaTop area, MallCutScene flight)
    {
        // A second tap is dropped once the first has hidden the town, so it starts no second
        // flight.
        if (!IsVisible)
            return;
        Close();
        area.ArriveBy(flight);
    }
}
