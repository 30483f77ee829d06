/*
 * Owns the header and the footer from registration to unregistration and fills them from the
 * server's player record. RequestMenuCommonData and RequestForTap take a number from mLastAsked
 * for each request, and Show compares it with mLastShown, so that an older answer cannot overwrite
 * a newer one. SetEnableHeader and SetEnableFooter bring a bar into the shared GUI layer or take
 * it out again.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>
/// Keeps the header and the footer while one menu follows another. Screens reach it through <see cref="Bars"/>.
/// </summary>
public class MenuCommonWidgetManager : IService
{
    /// <summary>
    /// Joined to the default list of CommonUtility while the service is registered; unregistering
    /// goes back to the default list alone.
    /// </summary>
    public static readonly string[] IgnoreSwfList =
    [
        "Loading.swf",
        "Header.swf",
        "PopupAPshortage.swf",
        "PopupCharges.swf",
        "PopupFriend.swf",
        "PopupProfile.swf",
    ];

    private readonly RequestGuard mTapRequest = new();
    private HeaderWidget? mHeaderWidget;
    private FooterWidget? mFooterWidget;
    private int mLastAsked;
    private int mLastShown;

    public HeaderWidget _HeaderWidget => mHeaderWidget ?? throw Missing();
    public FooterWidget _FooterWidget => mFooterWidget ?? throw Missing();

    public void OnRegisteredByServiceLocator()
    {
        CommonUtility.SetIgnoreSwfList(IgnoreSwfList);
        mHeaderWidget = new HeaderWidget();
        mFooterWidget = new FooterWidget();
    }

    public void OnUnregisteredByServiceLocator()
    {
        CommonUtility.ResetIgnoreSwfList();
        // Read through the properties, which throw when there are no bars, so this works only once
        // after each registration.
        foreach (var bar in new BarWidget[] { _HeaderWidget, _FooterWidget })
        {
            bar.DestroySelf();
            bar.RemoveFromParent();
        }
        mHeaderWidget = null;
        mFooterWidget = null;
    }

    public void RequestMenuCommonData()
    {
        // Hidden until the answer arrives; SetHeaderData then has it loaded anew if the player is
        // in a club.
        _HeaderWidget.HideEmblem();
        int number = ++mLastAsked;
        Calls.GetPlayer.Send(player => Show(player, number));
    }

    /// <summary>Brings the header up to date, for a tap that depends on it and means nothing in the next scene.</summary>
    public void RequestForTap(Action onShown)
    {
        var scene = VantrelSceneManager.CurrentScene;
        int number = ++mLastAsked;
        mTapRequest.Send(
            Calls.GetPlayer,
            player =>
            {
                Show(player, number);
                // The bars take the answer in any case, but the tap is forgotten if the player has
                // changed scene meanwhile or the bars are gone.
                if (mHeaderWidget != null && scene == VantrelSceneManager.CurrentScene)
                    onShown();
            }
        );
    }

    public void SetEnableHeader(bool isEnabled) => Enable(_HeaderWidget, isEnabled);

    public void SetEnableFooter(bool isEnabled) => Enable(_FooterWidget, isEnabled);

    /// <summary>
    /// With requests 4 and 5 under way and 5 answered first, mLastShown becomes 5 and the late 4 is
    /// dropped. An answer that arrives after unregistration finds no header and is dropped too.
    /// </summary>
    private void Show(MenuMainPlayerViewData player, int number)
    {
        // A request that had to be repeated is answered after its successors.
        if (mHeaderWidget == null || number < mLastShown)
            return;
        mLastShown = number;
        mHeaderWidget.SetHeaderData(player);
        _FooterWidget.SetFooterData(player);
        ServiceLocator.Get<LocalNotificationManager>()?.SetNoticeInfoApMax(player.UserApCurrentValue, player.UserApMaxValue);
    }

    private static InvalidOperationException Missing() => new("The bars are there only while their service is registered.");

    private static void Enable(BarWidget bar, bool isEnabled)
    {
        bar.SetButtonsEnable(isEnabled);
        // A disabled bar is not just locked but leaves the layer, and enabling it brings it back
        // in.
        if (isEnabled)
            bar.Enter(ServiceLocator.Require<GuiManager>().Root_HeaderFooter);
        else
            bar.Leave();
    }
}
