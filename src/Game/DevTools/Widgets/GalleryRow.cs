/*
 * Keeps one running total of experience and splits it into a level and a gauge. Show sets the
 * start from the row's index, Advance adds to it, and both redraw through Flush.
 */
using Vantrel.Gui;

namespace Vantrel.DevTools;

/// <summary>One line of the gallery's list: a name, a gauge and a number.</summary>
public class GalleryRow : FrameImage
{
    private const int FullExperience = 1000;

    private static readonly string[] sNames = ["アリス", "ベル", "クロエ", "ダリア", "エマ"];

    private readonly ProgressBar mExperience;
    private readonly CountUpNumberWidget mLevel;
    private int mTotal;

    public GalleryRow()
    {
        mExperience = Bind<ProgressBar>("mcGauge");
        mExperience.MaxValue = FullExperience;
        mLevel = Bind<CountUpNumberWidget>("mcLevel");
    }

    public void Show(int index)
    {
        // Names repeat from the sixth row on.
        SetText("txtName", sNames[index % sNames.Length]);
        mTotal = 3300 * (index + 1) + 250;
        Flush();
    }

    public void Advance()
    {
        mTotal += App.Random.Int(100, 900);
        Flush();
    }

    private void Flush()
    {
        // A total of 3550, that of row 0, gives level 3 and a gauge at 550.
        mLevel.SetNumber(mTotal / FullExperience, false, true);
        mExperience.CurrentValue = mTotal % FullExperience;
    }
}
