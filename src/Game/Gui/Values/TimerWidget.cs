/*
 * Feeds a time into the number widgets of a clip. Each SetTimer overload ends in the one for
 * DateTime, which stores the date in the value wrapper and copies its numbers by index into the
 * widgets that OnInitialize has loaded. Until then the list is empty and a call changes no number.
 */
namespace Vantrel.Gui;

/// <summary>A clock of hours, minutes and seconds.</summary>
public class TimerWidget : AnimationWidget
{
    private readonly TimerValueWrapper mValueWrapper = new();
    private List<NumberWidget> mNumList = [];

    public TimerWidget() { }

    public TimerWidget(string path)
        : base(path) { }

    public void SetTimer(DateTime date, bool isPadZero = true, bool initialPos = false)
    {
        mValueWrapper.Date = date;
        // The shorter list sets the end: with two widgets the clock shows seconds and minutes and
        // leaves out the hours.
        for (int i = 0; i < Math.Min(mValueWrapper.Count, mNumList.Count); i++)
            mNumList[i].SetNumber(mValueWrapper.GetValue(i), isPadZero, initialPos);
    }

    /// <summary>Shows a time that is left; whole days are not shown.</summary>
    public void SetTimer(TimeSpan time, bool isPadZero = true, bool initialPos = false) =>
        SetTimer(time.Ticks, isPadZero, initialPos);

    /// <summary>
    /// A negative count becomes 0, as DateTime would throw on it; 25 hours are one o'clock of the
    /// second day and show as 1:00:00.
    /// </summary>
    public void SetTimer(long ticks, bool isPadZero = true, bool initialPos = false) =>
        SetTimer(new DateTime(Math.Max(0, ticks)), isPadZero, initialPos);

    protected override void OnInitialize()
    {
        base.OnInitialize();
        mNumList = LoadWidgetListByName<NumberWidget>("mcTime");
    }

    /// <summary>Takes a time apart into the numbers of the clock, the seconds first.</summary>
    public sealed class TimerValueWrapper
    {
        private readonly ValueFunc[] mValueSet;

        public TimerValueWrapper() => mValueSet = [GetSeconds, GetMinutes, GetHour];

        public delegate int ValueFunc();

        public DateTime Date { get; set; }
        public int Count => mValueSet.Length;

        public int GetValue(int index) => mValueSet[index]();

        private int GetSeconds() => Date.Second;

        private int GetMinutes() => Date.Minute;

        private int GetHour() => Date.Hour;
    }
}
