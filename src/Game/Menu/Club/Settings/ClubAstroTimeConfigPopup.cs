using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>The two hours at which the club fights. Everybody may look, the master may choose.</summary>
public class ClubAstroTimeConfigPopup : ClubPopup
{
    private readonly List<CheckBoxTimePanelWidget> mBoxes = [];
    private readonly ButtonWidget mAdvanceButton;
    private readonly InputWidget mInputText;

    public ClubAstroTimeConfigPopup()
        : base("MenuClub.swf:mcPopupTeamConfig", "mcTeamConfigWin")
    {
        mAdvanceButton = Window.BindButton("mcBtnAdvanst", SystemSound.Confirm, OnAdvanst);
        mInputText = Window.Bind<InputWidget>("inputText");
        foreach (int code in GvgTimeConst.GvgTimeDic.Keys.Order())
        {
            mBoxes.Add(Window.Bind<CheckBoxTimePanelWidget>($"mcPnlTime{code}"));
            mBoxes[^1].GvgTimeCode = code;
        }
    }

    /// <summary>For whoever wants to hear which hours are chosen.</summary>
    public Action<GvgTimeConfigModel>? SetAction { get; set; }

    private ClubRedMessagePopup clubRedMessagePopup => field ??= new();

    public override void OpenPopup() => OpenWithLatestClub(ShowSaved);

    private void ShowSaved()
    {
        mAdvanceButton.IsButtonEnabled = ClubPositionUtil.CanChangeTime4Astro(Storage.Position);
        foreach (var box in mBoxes)
        {
            box.MouseEnabled = mAdvanceButton.IsButtonEnabled;
            box.IsCheck = box.GvgTimeCode == Storage.Club.GvgTime1 || box.GvgTimeCode == Storage.Club.GvgTime2;
        }
    }

    // The hours can be written too, once the window has a box for them.
    public void OnInputOpen() => mInputText.OnTriggerOpen();

    public void OnInputClose() => mInputText.OnTriggerClose();

    private void OnAdvanst()
    {
        if (mBoxes.FindAll(box => box.IsCheck) is not [var first, var second])
        {
            Messages.Show("保存確認", "アストロ開催時間は2つ選択してください");
            return;
        }
        new ClubChange { RefreshesClub = true, OnDone = () => clubRedMessagePopup.OpenPopup() }.Make(
            Calls.UpdateClubTeamConfig,
            new()
            {
                ClubId = Storage.Club.ClubId,
                GvgTime1 = first.GvgTimeCode,
                GvgTime2 = second.GvgTimeCode,
            }
        );
    }
}

/// <summary>One of the day's hours of battle, with a box that a tap ticks or clears.</summary>
public class CheckBoxTimePanelWidget : FrameImage
{
    public CheckBoxTimePanelWidget()
    {
        OnTap(SystemSound.Choose, () => IsCheck = !IsCheck);
    }

    public int GvgTimeCode
    {
        get;
        set
        {
            field = value;
            SetText("txtTime", GvgTimeConst.GvgTimeDic[value]);
        }
    }

    public bool IsCheck
    {
        get;
        set
        {
            field = value;
            SetFrame("mcChackBox", value ? 1 : 0);
        }
    }
}

/// <summary>Says that the hours are saved.</summary>
public class ClubRedMessagePopup : ClubPopup
{
    public ClubRedMessagePopup()
        : base("MenuClub.swf:mcPopupVerify00", "mcPopupWin", closeButton: null) => Window.BindButton("mcAdvanstBtn", ClosePopup);

    public override void ClosePopup()
    {
        SystemSound.Play(SystemSound.Confirm);
        HidePopup();
    }
}
