/*
 * Switches between the doll list and the growth screen of the picked doll. The screen starts
 * hidden under the list; SetTargetDoll shows it and opens the tab used last, and Close goes back
 * and asks for the dolls anew. The tabs get this object and share its Requests, Status and
 * MainDollInfo. While a request is being spent, neither the tab nor the screen can be changed.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>One doll's status above the three ways to grow her.</summary>
public class NewEnhanceTop : FrameImage
{
    private readonly NewEnhanceDollPopup mList;
    private readonly TabRow<TabType> mTabRow;
    private readonly GrowthTab[] mTabs;
    private TabType mTabType;

    public NewEnhanceTop(ScreenCalls requests, EnhanceGetDollList dolls)
        : base($"{MenuNewEnhance.SwfName}:mcMain")
    {
        Requests = requests;
        IsVisible = false;
        Status = new(this);
        // The order must follow TabType, whose values are the indexes into this array. Requests
        // and Status are set above, since the tabs are handed this object while it is still being
        // built.
        mTabs = [new LevelUpTab(this), new LimitBreakTab(this), new AwakeTab(this)];
        mTabRow = new(this, Enum.GetValues<TabType>(), type => $"mc01Tab/mcTab{(int)type:D2}", SystemSound.Choose, onClickTab);
        BindButton("mc00BtnDetail", () => DollDetailPopup.Show(MainDollInfo.UserDollId));
        BindButton("mc00BtnHelp", () => WebViewClosePopupWidget.ShowWebViewClosePopup("/html/navi/navi_070.html", null));
        TakeBackKey(Close);
        mList = new(SetTargetDoll);
        ShowDolls(dolls);
        mList.OpenPopup();
    }

    /// <summary>The colours of the materials. No material is orange.</summary>
    public enum Attribute
    {
        RAINBOW = 0,
        RED = 1,
        BLUE = 2,
        GREEN = 3,
        YELLOW = 4,
        PUPPLE = 5,
        ORANGE = 6,
    }

    private enum TabType
    {
        TabEnhance,
        TabLimitbreak,
        TabAwake,
    }

    public EnhanceCommonInfo MainDollInfo { get; private set; } = new();
    public DollStatusPanel Status { get; }
    public ScreenCalls Requests { get; }

    /// <summary>
    /// Replaces the doll's record and redraws her status without opening a tab again; the Init
    /// methods do that.
    /// </summary>
    public void SetDollData(EnhanceCommonInfo doll)
    {
        MainDollInfo = doll;
        Status.Show(doll);
    }

    // Each asks the server anew for what a tab shows.
    public void InitEnhance() => mTabs[(int)TabType.TabEnhance].Open();

    public void InitLimitbreak() => mTabs[(int)TabType.TabLimitbreak].Open();

    public void InitAwake() => mTabs[(int)TabType.TabAwake].Open();

    /// <summary>Back to the list.</summary>
    public void Close()
    {
        if (Requests.IsSpending)
            return;
        IsVisible = false;
        // The list reopens at once with the dolls it had, and ShowDolls replaces them when the
        // answer comes.
        mList.OpenPopup();
        Requests.Forget();
        Requests.Ask(Calls.GetDollList, new(), ShowDolls);
    }

    private void ShowDolls(EnhanceGetDollList dolls) => mList.Grid.Show([.. dolls.ListCommonInfoList]);

    private void SetTargetDoll(EnhanceCommonInfo doll)
    {
        IsVisible = true;
        MainDollInfo = doll;
        // MainDollInfo must already be the new doll, because this draws her status and opens the
        // tab. The first time, mTabType is its default, TabEnhance.
        onClickTab(mTabType);
        doll.Say(GrowthVoice.Picked);
    }

    private void onClickTab(TabType type)
    {
        if (Requests.IsSpending)
            return;
        mTabType = type;
        mTabRow.Mark(type);
        foreach (var other in Enum.GetValues<TabType>())
            mTabs[(int)other].Body.IsVisible = other == type;
        Status.Show(MainDollInfo);
        // Drops what the tab before had asked for, before the new tab asks for its own data.
        Requests.Forget();
        mTabs[(int)type].Open();
    }
}
