using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Social;

/// <summary>Lets the player choose up to two hours at which he likes to fight.</summary>
public class ProfileAstroTimePopup : ProfilePopupBase
{
    private const int MostTicks = 2;

    private readonly RequestGuard mRequest = new();
    private readonly ButtonWidget mcCloseBtn;

    private SortedSet<int> gvgTimeList = [];
    private Action? firstDecisionCallBack;

    public ProfileAstroTimePopup()
        : base("mcPopupProfileAstroTime")
    {
        foreach (var (slot, time) in GvgTimeConst.GvgTimeDic)
        {
            SetText(PathOf(slot, "txtTime"), time);
            SetFrame(PathOf(slot, "mcGameNo"), slot - 1);
            Bind<FrameImage>(PathOf(slot, "mcChackBox")).OnTap(SystemSound.Choose, () => SetGameTimeType(slot));
        }
        mcCloseBtn = BindButton(Window + "mcCloseBtn", SystemSound.Cancel, ClosePopup);
        BindButton(Window + "mcEnterBtn", SystemSound.Confirm, Request);
    }

    /// <summary>Hears the earlier and the later slot when the player decides; 0 is none.</summary>
    public Action<int, int>? OnDecisionCallBack { get; set; }

    /// <param name="isFirst">The first choice cannot be left without deciding.</param>
    /// <param name="onDecided">Runs once the server has taken the choice.</param>
    public void OpenPopup(int firstGame, int secondGame, bool isFirst, Action? onDecided)
    {
        gvgTimeList = [.. new[] { firstGame, secondGame }.Where(GvgTimeConst.GvgTimeDic.ContainsKey)];
        firstDecisionCallBack = onDecided;
        SetVisible(Window + "mcFirstTimeDJ", isFirst);
        mcCloseBtn.IsButtonEnabled = !isFirst;
        SetView();
        OpenPopup();
        // It keeps the back key even so, which would otherwise close what lies behind it.
        if (isFirst)
            PushPressedCallback(() => { });
    }

    private static string PathOf(int slot, string part) => $"{Window}mcTimePnl{slot - 1:D2}/{part}";

    private void SetView()
    {
        foreach (int slot in GvgTimeConst.GvgTimeDic.Keys)
            SetFrame(PathOf(slot, "mcChackBox"), gvgTimeList.Contains(slot) ? 1 : 0);
    }

    private void SetGameTimeType(int slot)
    {
        if (!gvgTimeList.Remove(slot) && gvgTimeList.Count < MostTicks)
            gvgTimeList.Add(slot);
        SetView();
    }

    private void Request()
    {
        if (!IsOpen)
            return;
        var (first, second) = (gvgTimeList.ElementAtOrDefault(0), gvgTimeList.ElementAtOrDefault(1));
        OnDecisionCallBack?.Invoke(first, second);
        mRequest.Send(
            Calls.UpdateGvgTime,
            new() { PersonalGvgTime1 = first, PersonalGvgTime2 = second },
            () =>
            {
                ClosePopup();
                firstDecisionCallBack?.Invoke();
            }
        );
    }
}
