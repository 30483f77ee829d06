namespace Menu;

/// <summary>The header and the footer as a screen uses them. They leave with the screen, so it only has to show them.</summary>
public static class Bars
{
    public static HeaderWidget Header => Manager._HeaderWidget;

    public static FooterWidget Footer => Manager._FooterWidget;

    private static MenuCommonWidgetManager Manager => ServiceLocator.Require<MenuCommonWidgetManager>();

    /// <summary>
    /// Shows the bars ready for taps, and takes away one that is not wanted. The way into a menu has made them; any other scene
    /// gets them here.
    /// </summary>
    public static void Show(bool header = true, bool footer = true)
    {
        if (ServiceLocator.Get<MenuCommonWidgetManager>() == null)
        {
            ServiceLocator.RegisterService(new MenuCommonWidgetManager());
            Refresh();
        }
        Manager.SetEnableHeader(header);
        Manager.SetEnableFooter(footer);
    }

    public static void Hide()
    {
        if (ServiceLocator.Get<MenuCommonWidgetManager>() != null)
            Show(false, false);
    }

    /// <summary>Lets go of the footer, should the global menu slide it in and out.</summary>
    public static void ReleaseFooter()
    {
        var bars = ServiceLocator.Get<MenuCommonWidgetManager>();
        bars?._HeaderWidget.SetFooterControl(false);
        bars?._FooterWidget.SetFooterControl(false);
    }

    /// <summary>Takes the bars away; the action brings back those that were there.</summary>
    public static Action HideForAWhile()
    {
        if (ServiceLocator.Get<MenuCommonWidgetManager>() == null)
            return () => { };
        bool hadHeader = Header.IsShown;
        bool hadFooter = Footer.IsShown;
        Hide();
        return () => Show(hadHeader, hadFooter);
    }

    /// <summary>Leaves the bars in sight and closes their buttons, or opens them again.</summary>
    public static void Lock(bool isLocked = true)
    {
        Header.SetButtonsEnable(!isLocked);
        Footer.SetButtonsEnable(!isLocked);
    }

    /// <summary>Asks the server for the header's values, as after paying.</summary>
    public static void Refresh() => ServiceLocator.Get<MenuCommonWidgetManager>()?.RequestMenuCommonData();

    /// <summary>The same for a tap whose meaning depends on them. A refusal ends it.</summary>
    public static void AfterRefresh(Action goOn) => Manager.RequestForTap(goOn);

    /// <summary>Goes on once it is known whether he is in a club: one may have admitted him while he waited.</summary>
    public static void WithClubKnown(Action goOn)
    {
        if (Header.IsClubMember)
            goOn();
        else
            AfterRefresh(goOn);
    }

    /// <summary>Goes on for a member of a club, and shows anybody else how to join one.</summary>
    public static void DemandClub(Action goOn) =>
        WithClubKnown(() =>
        {
            if (Header.OpenJoinClubPopup())
                goOn();
        });

    /// <summary>
    /// Goes on if the player has so much AP, and otherwise offers him more. What came back while he waited counts.
    /// </summary>
    public static void DemandAp(int needed, Action goOn)
    {
        if (Header.GetCurrentAp() >= needed)
            goOn();
        else
            AfterRefresh(() =>
            {
                if (Header.GetCurrentAp() >= needed)
                    goOn();
                else
                    OfferAp(needed);
            });
    }

    /// <summary>Tells the player that AP is short of what is needed, and offers more.</summary>
    public static void OfferAp(int needed) => Header.popupRecoveryItem.Offer(needed, RecoveryItemWidetModeType.AP_SHORTAGES);

    /// <summary>Leaves the screen by a button of the bars. Unsaved changes to a team are asked about first.</summary>
    internal static void Leave(Action move)
    {
        bool isAsked =
            CommonUtility.CurrentSceneName == MenuEdit.SceneName && ServiceLocator.Get<EditStorage>()?.CheckEditFix(move) == true;
        if (!isAsked)
            move();
    }
}
