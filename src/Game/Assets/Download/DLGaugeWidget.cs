using System.Globalization;
using Vantrel.Gui;

namespace Vantrel.Download;

/// <summary>Shows how many megabytes of a download are there, and for a moment that it is done.</summary>
public abstract class DLGaugeWidget : FrameImage
{
    private int mLastValue1 = -1;
    private int mLastValue2 = -1;

    protected DLGaugeWidget(string path)
        : base(path)
    {
        Gauge = Bind<AnimationWidget>("mcDL0000");
        Text0 = Gauge.Bind<TextField>("txtDL00");
        Text1 = Gauge.Bind<TextField>("txtDL01");
        Finish = Bind<AnimationWidget>("mcDL0001");
        Finish.OnAnimationFinishedCallback += _ => Finish.IsVisible = false;
        MouseChildrenEnabled = false;
        // The letters that will be needed.
        Text0.Text = "1234567890.";
        Text1.Text = "1234567890.";
        Gauge.IsVisible = false;
        Finish.IsVisible = false;
    }

    public AnimationWidget Gauge { get; }
    public TextField Text0 { get; }
    public TextField Text1 { get; }
    public AnimationWidget Finish { get; }

    /// <summary>Takes both sizes in steps of 100,000 bytes.</summary>
    public void SetProgress(int value1, int value2)
    {
        if (!Gauge.IsVisible)
        {
            Gauge.IsVisible = true;
            Finish.IsVisible = false;
            Gauge.PlayAll();
            mLastValue1 = -1;
            mLastValue2 = -1;
        }
        Write(Text0, value1, ref mLastValue1);
        Write(Text1, value2, ref mLastValue2);
    }

    public void SetFinish()
    {
        if (!Gauge.IsVisible)
            return;
        Gauge.IsVisible = false;
        Finish.IsVisible = true;
        Finish.PlayAnimation(0, LastFrame);
    }

    private static void Write(TextField text, int value, ref int last)
    {
        if (value == last)
            return;
        last = value;
        text.Text = (value * 0.1).ToString("F1", CultureInfo.InvariantCulture);
    }
}

/// <summary>The gauge over an upright screen.</summary>
public class VertDLGaugeWidget() : DLGaugeWidget("CommonPopup.swf:mcDLMB00");

/// <summary>The gauge over a movie that lies on its side.</summary>
public class HorzDLGaugeWidget() : DLGaugeWidget("CommonPopup.swf:mcDLMB01");
