namespace Vantrel.Gui;

/// <summary>Shows a number with one clip for each digit, the units first.</summary>
public class NumberWidget : AnimationWidget
{
    private List<FrameImage> mDigits = [];

    public NumberWidget() { }

    public NumberWidget(string path)
        : base(path) { }

    public Vector2 InitialPosition { get; private set; }

    /// <summary>
    /// Shows a value, with zeros before it or not, and moved so that a short number stands in the middle or not.
    /// </summary>
    public virtual void SetNumber(int damage, bool isPadZero = false, bool initialPos = false)
    {
        long rest = Math.Abs((long)damage);
        int used = 0;
        for (int i = 0; i < mDigits.Count; i++, rest /= 10)
        {
            bool isShown = i == 0 || rest > 0 || isPadZero;
            if (isShown)
                used = i;
            mDigits[i].CurrentFrame = isShown ? (int)(rest % 10) : LastFrame;
        }
        if (initialPos && mDigits.Count > 0)
            Position = InitialPosition + (mDigits[^1].Position - mDigits[used].Position) * Scale / 2;
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        InitialPosition = Position;
        mDigits = LoadWidgetListByName<FrameImage>("mcDigit");
    }
}
