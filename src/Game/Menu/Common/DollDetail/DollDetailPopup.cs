/*
 * Opens a window on one doll before its data is there and fills it when the reply comes. Show and
 * ShowNpc take the one registered popup, send the request and then open it. AwaitDoll empties the
 * window and gives the request an action that leads to UpdateData, which fills the name plate and
 * all the panels together, so changing tabs only switches which panel is visible. mDollDetailInfo
 * is null for as long as a reply is awaited.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>All about one doll, on three tabs. It opens at once and is filled when the server answers.</summary>
public class DollDetailPopup : FrontPopupBaseWidget, IService
{
    private const string Window = "mcNortsDetailWin/";
    private const string NamePlate = Window + "mcPinoNamePnl/";
    private const int PictureSize = 320;

    private readonly Dictionary<TabState, IDollDetailWindow> mPanels = new()
    {
        [TabState.Status] = new DollDetailStatusWidget(),
        [TabState.Skill] = new DollDetailSkillWidget(),
        [TabState.Lane] = new DollDetailLaneWidget(),
    };

    private readonly TabRow<TabState> mTabs;
    private DollDetailInfo? mDollDetailInfo;
    /// <summary>
    /// None matches no panel, so the first SetTabState(Status) is not taken for a repeat and does
    /// switch the panels.
    /// </summary>
    private TabState mTabState = TabState.None;
    private Action? mHideCallback;
    private int mLastAsked;

    public DollDetailPopup()
        : base("PopupPinoDetail.swf:mcPinoDetail")
    {
        IsVisible = false;
        mTabs = new(this, mPanels.Keys, tab => $"{Window}mcTabBtn{(int)tab:D2}", SystemSound.Choose, SetTabState)
        {
            ChosenFrame = 0,
            RestingFrame = 2,
        };
        // The panels lie on top of each other in one place; SetTabState leaves one of them
        // visible.
        foreach (var panel in mPanels.Values)
            Bind<FrameImage>(Window + "mcItemPosition").AddChild((Widget)panel);
        BindButton(Window + "mc04parts01", OnClickDollDetailView);
        BindButton(Window + "mcSbtnRed", SystemSound.Cancel, ClosePopup);
    }

    private static ResourceManager Resources => ResourceManager.Instance;

    /// <summary>Two more buttons than the window has today.</summary>
    public ButtonWidget? btnYellow { get; set; }
    public ButtonWidget? btnBlue { get; set; }

    private FrameImage spriteDollIcon => Bind<FrameImage>(Window + "mcComImagePosition");

    /// <summary>Opens the popup for anybody's doll, from any screen.</summary>
    public static void Show(int userDollId, Action? onClose = null)
    {
        var popup = ServiceLocator.GetOrRegister(() => new DollDetailPopup());
        // Must come before OpenPopup: it clears the previous doll, which would otherwise show as
        // the window opens.
        popup.SetData(userDollId);
        popup.OpenPopup(onClose);
    }

    /// <summary>The same for the doll that a quest lends.</summary>
    public static void ShowNpc(int storyId, int dollId)
    {
        var popup = ServiceLocator.GetOrRegister(() => new DollDetailPopup());
        popup.SetNpcData(storyId, dollId);
        popup.OpenPopup();
    }

    public void SetData(int userDollId) => Calls.GetPinoDetail.Send(new() { UserDollId = userDollId }, AwaitDoll());

    public void SetNpcData(int storyId, int dollId) =>
        Calls.GetNpcPinoDetail.Send(new() { StoryId = storyId, DollId = dollId }, AwaitDoll());

    public void SetPopupTitle(string title) => SetText(Window + "mcPopTitle00/txtTitle", title);

    public override void OpenPopup() => OpenPopup(null);

    public void OpenPopup(Action? cbClose)
    {
        // Overwritten even with null, so that a plain opening does not inherit the callback of an
        // earlier one.
        mHideCallback = cbClose;
        base.OpenPopup();
    }

    public override void ClosePopup()
    {
        // The callback is kept after closing, so without this check a call on a closed popup would
        // run it again.
        if (!IsOpen)
            return;
        HidePopup();
        mHideCallback?.Invoke();
    }

    public void SetTabState(TabState state)
    {
        if (state == mTabState)
            return;
        mTabState = state;
        foreach (var (tab, panel) in mPanels)
            panel.SwitchWindow(tab == state);
        mTabs.Mark(state);
    }

    public void UpdateData(DollDetailInfo doll)
    {
        mDollDetailInfo = doll;
        spriteDollIcon.ShowPicture(done => Resources.GetDollSkillCutinIconAsync(doll.DollId, done), size: PictureSize);
        Bind<FrameImage>(NamePlate + "mcSecondNamePosition")
            .ShowPicture(done => Resources.GetDollAnotherNameImgAsync(doll.DollId, done));
        Bind<FrameImage>(NamePlate + "mcNamePosition").ShowPicture(done => Resources.GetDollNameImgAsync(doll.DollId, done));
        // The tens digit moves the frame by one and the units digit by four, counted from 0: a
        // rarity of 23 gives 2 + 3 * 4 - 1 = 13.
        SetFrame(NamePlate + "mcRearMark", doll.Rarity / 10 + doll.Rarity % 10 * 4 - 1);
        SetFrame(NamePlate + "mcAtri", doll.Attribute - 1);
        foreach (var panel in mPanels.Values)
            panel.SetData(doll);
        ShowValues(true);
    }

    /// <summary>Takes the last doll away. The action shows the next, unless yet another has been asked for by then.</summary>
    private Action<DollDetailInfo> AwaitDoll()
    {
        mDollDetailInfo = null;
        SetTabState(TabState.Status);
        spriteDollIcon.ClearPicture();
        ShowValues(false);
        // The action keeps its own number and compares it with the latest. If doll A was asked for
        // as 1 and doll B as 2, a late reply for A finds 1 against 2 and does not reach
        // UpdateData.
        int number = ++mLastAsked;
        return Callback.While<DollDetailInfo>(() => number == mLastAsked, UpdateData);
    }

    private void ShowValues(bool isShown)
    {
        SetVisible(Window + "mcPinoNamePnl", isShown);
        SetVisible(Window + "mcItemPosition", isShown);
    }

    private void OnClickDollDetailView()
    {
        // The button is outside the parts that ShowValues hides, so it can be pressed before there
        // is a doll to view.
        if (mDollDetailInfo == null)
            return;
        var view = new DollDetailView();
        view.SetData(mDollDetailInfo.DollId);
        view.OpenPopup();
    }
}
