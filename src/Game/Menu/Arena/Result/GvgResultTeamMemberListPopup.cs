/*
 * Fills the battle's player list from a result and opens it once its views have been made. The
 * constructor hooks SetData to the end of initialization, and OpenPopup hooks the opening there as
 * well. In between a busy icon is shown, and mIsWaitOpenPopup tells whether the opening is still
 * wanted.
 */
using Vantrel.Battle.Gvg.Gui;
using Vantrel.Common;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>The battle's ranking of both clubs once more, with the way to each member's profile.</summary>
public class GvgResultTeamMemberListPopup : GvgPlayerListPopup, IService, IPopupWidget
{
    /// <summary>The user id of all guests.</summary>
    public const int CPU_ID = -1;

    private bool mIsWaitOpenPopup;

    public GvgResultTeamMemberListPopup(AstroResult result)
        : base("Hud_GvgMain.swf:mcList") => OnInitializedCallback += () => SetData(result);

    public Action<IPopupWidget>? OnOpened { get; set; }
    public Action<IPopupWidget>? OnClosed { get; set; }

    /// <summary>
    /// Ignoring an unchanged value keeps the icon's Open and Close in pairs, however often the flag
    /// is set.
    /// </summary>
    private bool IsWaitOpenPopup
    {
        set
        {
            if (value == mIsWaitOpenPopup)
                return;
            mIsWaitOpenPopup = value;
            if (value)
                ServiceLocator.Get<BusyIconManager>()?.Open(BusyIconManager.Category.GuiInitialize);
            else
                ServiceLocator.Get<BusyIconManager>()?.Close(BusyIconManager.Category.GuiInitialize);
        }
    }

    /// <summary>The first time this takes a few frames, in which its views are made.</summary>
    public void OpenPopup()
    {
        // Set before the handler is added, so that a handler which runs at once finds it true.
        IsWaitOpenPopup = true;
        OnInitializedCallback += () =>
        {
            // Each OpenPopup adds a handler. The first to run clears the flag, and the others then
            // stop here.
            if (!mIsWaitOpenPopup)
                return;
            IsWaitOpenPopup = false;
            ServiceLocator.Require<GuiManager>().RegisterPopupWidget(this, false, false);
            TriggerButton();
        };
    }

    /// <summary>
    /// Cancels an opening that is still waiting and takes its busy icon away.
    /// </summary>
    public void OnUnregisteredByServiceLocator() => IsWaitOpenPopup = false;

    private static void SetPlayer(GvgRankingTeamWidget teamWidget, IEnumerable<AstroTeamUserData> members, int myUserId)
    {
        // Zip stops at the shorter side, so rows without a member are not reached below and have
        // to be hidden first. Members beyond the last row are left out.
        foreach (var row in teamWidget.PlayerWidgetList)
            row.IsVisible = false;
        foreach (var (row, member) in teamWidget.PlayerWidgetList.Zip(members))
        {
            row.IsVisible = true;
            row.SetName(member.PlayerName);
            row.SetPoint(member.OverallScore);
            row.SetCounts(member.ActionScore, member.BreakScore, member.ShootScore);
            // Position counts from 1, the formation from 0.
            row.SetFormation(member.Position - 1, isSelf: member.UserId == myUserId, isBackward: false);
            // Guests share one id, which leads to no single profile, so their rows get no tap.
            if (member.UserId != CPU_ID)
                row.OnTap(SystemSound.Confirm, () => OpenProfile(member.UserId, myUserId));
        }
    }

    private static void OpenProfile(int userId, int myUserId)
    {
        var profiles = Bars.Footer.globalMenu.commonProfilePopup;
        if (userId == myUserId)
            profiles.popupProfile.Request();
        else
            profiles.popupOtherProfile.Request(userId);
    }

    private void SetData(AstroResult result)
    {
        CurrentView = EViewType.Ranking;
        var hidden = Bind<FrameImage>("mcTab0");
        var left = Bind<FrameImage>("mcTab1close");
        hidden.IsVisible = false;
        // With one tab hidden, the other moves to the middle between both places: 100 and 200 give
        // 150.
        left.Position = (hidden.Position + left.Position) / 2;
        SetPlayer(RankingRootWidget.TeamList[0], result.MyTeamUserDataList, result.MyUserId);
        SetPlayer(RankingRootWidget.TeamList[1], result.OpponentTeamUserDataList, result.MyUserId);
    }
}
