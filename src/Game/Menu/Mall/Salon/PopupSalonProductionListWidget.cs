/*
 * Lists the recipes on two tabs and passes the chosen one to the advance popup. Request fetches
 * both kinds at once, and SetView keeps the reply, fills the current tab and opens the popup; a
 * change of tab only filters the kept reply. Leaving by the back button requests the salon's top.
 * The row widget serves the result popup too, where it shows the finished piece.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>The recipes that are open, for tops and for bottoms.</summary>
public class PopupSalonProductionListWidget : MallPopup
{
    private const string Window = "mcPopupWin00/";

    private readonly SalonProductionManeger mSalon;
    private readonly TabRow<TabState> mTabs;
    private readonly ListWidget<AvatarRecipeItemModel> mRecipeScroller;
    private SalonProductionRecipeList mResponse = new();

    public PopupSalonProductionListWidget(SalonProductionManeger salon)
        : base("mcPopupProduction", salon)
    {
        mSalon = salon;
        mRecipeScroller = Bind<ListWidget<AvatarRecipeItemModel>>(Window + "mcScrollParent");
        mRecipeScroller.EmptyMessage = "";
        mRecipeScroller.Rows.Add(
            () => new SalonProductionAvatarPanelWidget("mcSalonPnl00", Choose),
            (cell, recipe) => cell.SetData(recipe)
        );
        mTabs = new(
            this,
            Enum.GetValues<TabState>(),
            tab => $"{Window}mcTabs/mcTab{(int)tab:D2}",
            SystemSound.Confirm,
            ChangeTabState
        )
        {
            CanRepeat = false,
        };
        BindBackButton(Window + "mcCloseBtn");
    }

    /// <summary>
    /// The numbers matter: they name the tabs, mcTab00 and mcTab01, and are the keys under which
    /// the list shows each tab.
    /// </summary>
    public enum TabState
    {
        Tops,
        Bottms,
    }

    /// <summary>
    /// Outlives a request, so the player comes back from a recipe to the same tab.
    /// </summary>
    public TabState currentTabState { get; set; }

    /// <summary>The wardrobe has room for one more piece, as the server said last.</summary>
    public bool isCanMakeAvatar { get; set; } = true;

    public void Request() => Guard.Send(Calls.GetSalonRecipeList, SetView, GoToPrePopup);

    public void ChangeTabState(TabState tab)
    {
        currentTabState = tab;
        mTabs.Mark(tab);
        var place = tab == TabState.Tops ? EquipablePlaceType.TOPS : EquipablePlaceType.BOTTOMS;
        mRecipeScroller.ShowTab(
            (int)tab,
            mResponse
                .SalonProductionListList.Where(recipe => recipe.CommonViewAvatarItem.EquipablePlace == (int)place)
                .Select(recipe => new AvatarRecipeItemModel(recipe))
        );
    }

    protected override void GoToPrePopup() => mSalon.salonTopWidget.Request();

    private void SetView(SalonProductionRecipeList recipes)
    {
        // Has to be kept before ChangeTabState, which filters it.
        mResponse = recipes;
        SetNumber("mcGoldMedalStatus/txtGoldMedalStatus", recipes.Gold);
        isCanMakeAvatar = recipes.IsCanMakeAvatar != 0;
        ChangeTabState(currentTabState);
        OpenPopup();
    }

    private void Choose(int recipeId)
    {
        // Not ClosePopup, which would also request the salon's top.
        HidePopup();
        mSalon.popupSalonProductionAdvanceWidget.Request(recipeId);
    }
}

/// <summary>A recipe, or the piece that was made by it.</summary>
public class SalonProductionAvatarPanelWidget : FrameImage, IBaseScrollViewItem
{
    private const int IconSize = 112;

    /// <summary>
    /// Set anew with each recipe that the cell is given. The handler reads it at the tap, so a
    /// reused cell passes on the recipe it shows now.
    /// </summary>
    private int mRecipeId;

    public SalonProductionAvatarPanelWidget(string symbol, Action<int>? onChosen = null)
        : base($"{MallPopup.SwfName}:{symbol}")
    {
        // Without a callback no button is bound and the panel only displays, as in the result
        // popup.
        if (onChosen != null)
            BindButton("mcPnlBase", SystemSound.Confirm, () => onChosen(mRecipeId));
    }

    public void SetData(AvatarRecipeItemModel recipe)
    {
        mRecipeId = recipe.recipeId;
        Bind<FrameImage>("mcItemPosition").ShowIcon(Icon.Item(GenericItemType.Ico_Avater, recipe.avatarId), size: IconSize);
        SetVisible("mcShortageMark", recipe.isShortageMarkVisible);
        SetVisible("mcNew", recipe.isNewVisible);
        SetText("txtItemName", recipe.strTitle);
        SetText("txtDetail0", recipe.strDetail);
        SetText("txtDetail3", recipe.strGold);
        SetText("txtAtk", recipe.strAtk);
        SetText("txtDef", recipe.strDef);
    }

    /// <summary>
    /// A reference of another type fails here with an InvalidCastException.
    /// </summary>
    void IBaseScrollViewItem.SetData(object reference) => SetData((AvatarRecipeItemModel)reference);
}
