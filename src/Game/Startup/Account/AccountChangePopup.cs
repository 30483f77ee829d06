using GameEngine.SharedData;
using Menu;
using Vantrel.Gui;
using Vantrel.Logo;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Account;

/// <summary>Takes an account to another device, by its id and a password or by the platform's sign-in.</summary>
public class AccountChangePopup : FrontPopupBaseWidget
{
    /// <summary>In the prologue there is no account yet that would be worth taking elsewhere.</summary>
    private readonly bool mIsPrologue;
    private readonly AccountChangeScrollWidget mScrollWidget;

    public AccountChangePopup(bool isPrologue)
        : base("Header.swf:mcHeaderPopupTakeover")
    {
        mIsPrologue = isPrologue;
        mScrollWidget = Bind<AccountChangeScrollWidget>("mcClubMember/mcScrollParent");
        BindButton("mcClubMember/mcBtnClose", SystemSound.Cancel, ClosePopup);
        Bind<FrameImage>("mcClubMember/mcHint").IsVisible = isPrologue;
    }

    /// <summary>
    /// Forgets the account that was played here and begins anew. The login stays: it now opens the other account.
    /// </summary>
    public static void Restart()
    {
        var stores = ServiceLocator.Require<SharedDataManager>();
        stores.StageData.Clear();
        stores.RuntimeData.Clear();
        LogoManager.ClearSaveData();
        CommonUtility.StartPreloadChangeScene(LoadingManager.SceneLogoName, true, ELoadingEffectType.Type0);
    }

    public override void OpenPopup()
    {
        base.OpenPopup();
        if (mIsPrologue)
            mScrollWidget.onMakeItems(null);
        else
            Calls.GetAccountInfo.Send(mScrollWidget.onMakeItems);
    }
}

/// <summary>The panels of the takeover. There is one of each, so what was typed is still there at the next opening.</summary>
public class AccountChangeScrollWidget : ScrollParentWidget
{
    private const int REGISTER_WIDGET = 0;
    private const int ENTER_WIDGET = 1;
    private const int ACCOUNT_COORDINATION = 2;

    private AccountRegisterWidget RegisterWidget => field ??= new AccountRegisterWidget();
    private AccountEnterWidget EnterWidget => field ??= new AccountEnterWidget();
    private AccountCoordinationWidget CoordinationWidget => field ??= new AccountCoordinationWidget();

    /// <param name="account">None in the prologue.</param>
    public void onMakeItems(UserAccountInfo? account)
    {
        ScrollArea.ClearItem();
        if (account != null)
        {
            RegisterWidget.SetData(account);
            ScrollArea.AddItem(RegisterWidget, REGISTER_WIDGET);
        }
        ScrollArea.AddItem(EnterWidget, ENTER_WIDGET);
        CoordinationWidget._UserAccountInfo = account;
        CoordinationWidget.IsConnectedPlayGamesAccount = account is { SetupPlayGames: not 0 };
        ScrollArea.AddItem(CoordinationWidget, ACCOUNT_COORDINATION);
        ScrollArea.GotoHeadPosition();
    }

    protected override Widget OnCreateItemWidget(int itemType) =>
        itemType switch
        {
            REGISTER_WIDGET => RegisterWidget,
            ENTER_WIDGET => EnterWidget,
            _ => CoordinationWidget,
        };

    protected override bool OnDrawItem(object reference, Widget widget) => true;

    protected override void OnDestroyItemWidget(int itemType, Widget widget) { }
}
