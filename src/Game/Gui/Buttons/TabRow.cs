namespace Vantrel.Gui;

/// <summary>Tabs, each for a value. A tap only asks for one: the screen marks it when it shows what belongs to it.</summary>
public sealed class TabRow<T>
    where T : notnull
{
    private readonly Dictionary<T, FrameImage> mTabs = [];

    public TabRow(Widget parent, IEnumerable<T> values, Func<T, string> pathOf, int soundId, Action<T> onTap)
    {
        foreach (var value in values)
        {
            var tab = parent.Bind<FrameImage>(pathOf(value));
            tab.OnTap(App.Screen.TurnPage);
            tab.OnTap(soundId, () => onTap(value));
            mTabs.Add(value, tab);
        }
    }

    public int ChosenFrame { get; init; } = 1;
    public int RestingFrame { get; init; }

    /// <summary>Whether a tap on the marked tab asks for it again.</summary>
    public bool CanRepeat { get; init; } = true;

    public FrameImage this[T value] => mTabs[value];

    public void Mark(T chosen)
    {
        foreach (var (value, tab) in mTabs)
        {
            bool isChosen = value.Equals(chosen);
            tab.CurrentFrame = isChosen ? ChosenFrame : RestingFrame;
            tab.MouseEnabled = CanRepeat || !isChosen;
        }
    }
}
