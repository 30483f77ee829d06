/*
 * Spends one key to open a closed day. The owner first sets the number of keys, then opens the
 * popup with a day and a callback. Once the server has answered, the count drops by one, the
 * callback runs and the popup hides.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>Asks whether a key is to open a closed day.</summary>
public class PopupUseWeekKey : FrontPopupBaseWidget
{
    private const string Window = "mcPopupBase/";

    /// <summary>
    /// Indexed by WeekType, so the order must match it; Saturday and Sunday share the last entry.
    /// </summary>
    private static readonly string[] sWeekName = ["月曜日", "火曜日", "水曜日", "木曜日", "金曜日", "週末"];

    private readonly RequestGuard mRequest = new();
    private readonly ButtonWidget mAdvanceButton;
    private WeekType mWeekNumber;
    private int mWeekKeyCount;
    private Action? mOnOpenedDay;

    public PopupUseWeekKey()
        : base($"{MenuQuest.SwfName}:mcPopupQuestOpen")
    {
        mAdvanceButton = BindButton(Window + "mcAdvanceBtn", Request);
        BindButton(Window + "mcCloseBtn", ClosePopup);
    }

    public void SetWeekKeyCount(int count)
    {
        mWeekKeyCount = count;
        mAdvanceButton.IsButtonEnabled = count >= 1;
        SetText(Window + "txtVerify02", $"{count}個");
    }

    public void OpenPopup(WeekType day, Action onOpenedDay)
    {
        mWeekNumber = day;
        mOnOpenedDay = onOpenedDay;
        SetText(Window + "txtVerify00", sWeekName[(int)day]);
        OpenPopup();
    }

    private void Request()
    {
        if (!IsOpen)
            return;
        // Taken before sending, since another OpenPopup could replace the field before the answer
        // arrives.
        var onOpenedDay = mOnOpenedDay;
        // The server counts days from 1, WeekType from 0, so Monday is sent as 1.
        mRequest.Send(
            Calls.UseWeekKey,
            new() { WeekNumber = (int)mWeekNumber + 1 },
            _ =>
            {
                SystemSound.Play(SystemSound.Confirm);
                SetWeekKeyCount(mWeekKeyCount - 1);
                onOpenedDay?.Invoke();
                HidePopup();
            }
        );
    }
}
