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
    private readonly ButtonWidget mCloseButton;

    private SortedSet<int> mGvgTimeList = [];
    private Action? mFirstDecisionCallback;

    public ProfileAstroTimePopup()
        : base("mcPopupProfileAstroTime")
    {
        foreach (var (slot, time) in GvgTimeConst.GvgTimeDic)
        {
            SetText(PathOf(slot, "txtTime"), time);
            SetFrame(PathOf(slot, "mcGameNo"), slot - 1);
            Bind<FrameImage>(PathOf(slot, "mcChackBox")).OnTap(SystemSound.Choose, () => SetGameTimeType(slot));
        }
        mCloseButton = BindButton(Window + "mcCloseBtn", SystemSound.Cancel, ClosePopup);
        BindButton(Window + "mcEnterBtn", SystemSound.Confirm, Request);
    }

    /// <summary>Hears the earlier and the later slot when the player decides; 0 is none.</summary>
    public Action<int, int>? OnDecisionCallBack { get; set; }

    /// <param name="isFirst">The first choice cannot be left without deciding.</param>
    /// <param name="onDecided">Runs once the server has taken the choice.</param>
    public void OpenPopup(int firstGame, int secondGame, bool isFirst, Action? onDecided)
    {
        mGvgTimeList = [.. new[] { firstGame, secondGame }.Where(GvgTimeConst.GvgTimeDic.ContainsKey)];
        mFirstDecisionCallback = onDecided;
        SetVisible(Window + "mcFirstTimeDJ", isFirst);
        mCloseButton.IsButtonEnabled = !isFirst;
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
            SetFrame(PathOf(slot, "mcChackBox"), mGvgTimeList.Contains(slot) ? 1 : 0);
    }

    private void SetGameTimeType(int slot)
    {
        if (!mGvgTimeList.Remove(slot) && mGvgTimeList.Count < MostTicks)
            mGvgTimeList.Add(slot);
        SetView();
    }

    private void Request()
    {
        if (!IsOpen)
            return;
        int first = mGvgTimeList.ElementAtOrDefault(0);
        int second = mGvgTimeList.ElementAtOrDefault(1);
        OnDecisionCallBack?.Invoke(first, second);
        mRequest.Send(
            Calls.UpdateGvgTime,
            new() { PersonalGvgTime1 = first, PersonalGvgTime2 = second },
            () =>
            {
                ClosePopup();
                mFirstDecisionCallback?.Invoke();
            }
        );
    }
}
