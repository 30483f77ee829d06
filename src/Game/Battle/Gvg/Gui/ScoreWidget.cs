using Vantrel.Gui;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>A club's score, in the one of its layouts that has as many digits. One without a layout shows nothing.</summary>
public class ScoreWidget : FrameImage
{
    private readonly List<CountUpNumberWidget> mList;

    public ScoreWidget()
    {
        mList = LoadWidgetListByName<CountUpNumberWidget>("mcScore");
    }

    /// <summary>What it shows, or is counting up to.</summary>
    public int Score { get; private set; }

    /// <summary>The number of digits, less one.</summary>
    public static int GetDigit(int number) => number > 9 ? GetDigit(number / 10) + 1 : 0;

    /// <param name="isCurrent">At once, instead of counting up.</param>
    public void UpdateScore(int score, bool isCurrent)
    {
        Score = score;
        foreach (var (index, layout) in mList.Index())
        {
            layout.IsVisible = index == GetDigit(score);
            if (isCurrent)
                layout.SetCurrentNumber(score, initialPos: true);
            else
                layout.SetNumber(score, initialPos: true);
        }
    }
}
