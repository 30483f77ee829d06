namespace Vantrel.Gui;

/// <summary>A clock of hours, minutes and seconds.</summary>
public class TimerWidget : AnimationWidget
{
    private List<NumberWidget> mNumList = [];

    public TimerWidget() { }

    public TimerWidget(string path)
        : base(path) { }

    public void SetTimer(DateTime date, bool isPadZero = true, bool initialPos = false)
    {
        ReadOnlySpan<int> values = [date.Second, date.Minute, date.Hour];
        for (int i = 0; i < Math.Min(values.Length, mNumList.Count); i++)
            mNumList[i].SetNumber(values[i], isPadZero, initialPos);
    }

    /// <summary>Shows a time that is left; whole days are not shown.</summary>
    public void SetTimer(TimeSpan time, bool isPadZero = true, bool initialPos = false) =>
        SetTimer(time.Ticks, isPadZero, initialPos);

    public void SetTimer(long ticks, bool isPadZero = true, bool initialPos = false) =>
        SetTimer(new DateTime(Math.Max(0, ticks)), isPadZero, initialPos);

    protected override void OnInitialize()
    {
        base.OnInitialize();
        mNumList = LoadWidgetListByName<NumberWidget>("mcTime");
    }
}
