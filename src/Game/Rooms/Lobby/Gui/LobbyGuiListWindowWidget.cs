/*
 * Shared base for lobby windows that show a server-fed list, and for the rows that show a player
 * in such lists. Open stores the callbacks and calls Request, which a subclass implements by
 * sending its query; the subclass's answer handler then stores the data and calls ShowAnswer,
 * which makes the window appear and fills the list from Items. Tabs change only the local
 * selection: OnTab sets Tab and refills, so an Items that depends on Tab filters data already
 * received. The row class holds the texts and icons that several lists have in common.
 */
using Menu;
using Vantrel.Gui;
using Vantrel.Localize;
using Vantrel.Media;

namespace Vantrel.Lobby.Gui;

/// <summary>A window around a list. Opening it only asks the server; it shows when the answer is there.</summary>
public abstract class LobbyGuiListWindowWidget<TData> : LobbyGuiWindowWidget
    where TData : notnull
{
    private static readonly Colour sEnabledTabColor = new(0.36078432f, 0.2901961f, 0.1882353f);
    private static readonly Colour sDisabledTabColor = Colour.White;

    private readonly TabRow<int> mTabs;
    private readonly string[] mTabLabels;

    protected LobbyGuiListWindowWidget(
        LobbyService lobby,
        string symbol,
        string window,
        string list,
        params LobbyLocalizeKey[] tabs
    )
        : base(symbol, window)
    {
        mLobbyService = lobby;
        mScroll = Window.Bind<ListWidget<TData>>(list);
        mScroll.EmptyMessage = "";
        Window.BindButton("mc00BtnUpdate00", SystemSound.Confirm, Request);
        mTabLabels = Array.ConvertAll(tabs, label => $"{(DisplayText)label}");
        // Without tab labels the range is empty, so no tab is bound and the loop in ShowTabs has
        // nothing to do. Labels and tab clips share one index, which is also the value of Tab.
        mTabs = new(Window, Enumerable.Range(0, tabs.Length), PathOfTab, SystemSound.Confirm, OnTab) { CanRepeat = false };
        ShowTabs();
    }

    protected LobbyService mLobbyService { get; }
    protected ListWidget<TData> mScroll { get; }
    protected LobbyGuiManager mGuiManager => mLobbyService.GuiManager;
    protected LobbyNetworkManager mNetworkManager => mLobbyService.NetworkManager;
    protected LobbyInformationData mInformation => mLobbyService.InformationData;

    /// <summary>The tab that is shown, also when the window is opened again.</summary>
    protected int Tab { get; private set; }

    protected abstract IEnumerable<TData> Items { get; }

    public override void Open(Action<AnimationWidget>? onOpened = null, Action<AnimationWidget>? onClosed = null)
    {
        LobbyUtility.PlaySe(SystemSound.Open);
        SetCallbacks(onOpened, onClosed);
        Request();
    }

    protected abstract void Request();

    protected virtual void ResetListData() => mScroll.Show(Items);

    /// <summary>
    /// Call this only after the answer has been stored, because ResetListData reads Items at once.
    /// The update button sends the same Request while the window is open; Appear is then skipped
    /// and only the rows change.
    /// </summary>
    protected void ShowAnswer()
    {
        if (!IsVisible)
            Appear();
        ResetListData();
    }

    /// <summary>
    /// Tab 1, for example, gives "mc00Popup00_Tab01".
    /// </summary>
    private static string PathOfTab(int tab) => $"mc00Popup00_Tab{tab:D2}";

    /// <summary>
    /// Nothing is sent here. Tab has to be set first, since both calls below read it.
    /// </summary>
    private void OnTab(int tab)
    {
        Tab = tab;
        ShowTabs();
        ResetListData();
    }

    private void ShowTabs()
    {
        mTabs.Mark(Tab);
        foreach (var (index, label) in mTabLabels.Index())
        {
            var text = mTabs[index].Bind<TextField>("TxtTab00");
            text.Text = label;
            text.ResetColor();
            text.AddCharColor(0, label.Length - 1, index == Tab ? sEnabledTabColor : sDisabledTabColor);
        }
    }
}

/// <summary>A row that shows somebody.</summary>
public abstract class LobbyGuiAvatarRowWidget(string symbol) : ButtonWidget(LobbyGuiWindowWidget.SwfPrefix + symbol)
{
    private const int ClubIconFrame = 3;

    protected int AvatarId { get; private set; }

    protected void SetAvatar(LobbyAvatarInformationData avatar)
    {
        AvatarId = avatar.AvatarId;
        SetText("TxtPnl00", avatar.AvatarName);
        SetText("TxtPnl01", $"{DisplayText.Of(LobbyLocalizeKey.Level)}{avatar.Level}");
        Bind<FrameImage>("mc00Pnl01_IconDummy00").ShowIcon(LobbyUtility.CreateAvatarIcon(avatar.AvatarId, avatar.ModelData));
    }

    /// <summary>What the rows of both lists of calls say.</summary>
    protected void SetPresence(DateTime login, bool isSameClub, bool isInVipRoom)
    {
        // A login on 7 March at 09:05 reads "03/07/09:05"; the year is not shown.
        SetText("TxtPnl04", $"{login.Month:D2}/{login.Day:D2}/{login.Hour:D2}:{login.Minute:D2}");
        SetFrame("mc00Icon_FollowIcon00", ClubIconFrame);
        SetVisible("mc00Icon_FollowIcon00", isSameClub);
        SetVisible("mc00Pnl03_IconVip", isInVipRoom);
    }

    protected ButtonWidget BindAction(string path, LobbyLocalizeKey label, Action onClick)
    {
        SetText($"{path}/TxtBtn", label);
        return BindButton(path, SystemSound.Confirm, onClick);
    }
}
