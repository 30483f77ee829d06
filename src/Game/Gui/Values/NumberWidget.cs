namespace Vantrel.Gui;

/// <summary>Shows a number with one clip for each digit, the units first.</summary>
public class NumberWidget : AnimationWidget
{
    private List<FrameImage> mDigits = [];
    private int mFirstShown;

    public NumberWidget() { }

    public NumberWidget(string path)
        : base(path) { }

    public Vector2 InitialPosition { get; private set; }

    /// <summary>What the digits in use cover now, in the coordinates around the number, with a little room around.</summary>
    public Area DigitsArea
    {
        get
        {
            float width = mDigits.Count > 1 ? mDigits[0].Position.X - mDigits[1].Position.X : mDigits[0].BoundsRect.Width;
            var first = MiddleOf(mDigits[mFirstShown]);
            var last = MiddleOf(mDigits[0]);
            return new Area(first.X - 0.7f * width, first.Y - 1.3f * width, last.X - first.X + 1.4f * width, 2.1f * width);
        }
    }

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
        mFirstShown = used;
        if (initialPos && mDigits.Count > 0)
            Position = InitialPosition + (mDigits[^1].Position - mDigits[used].Position) * Scale / 2;
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        InitialPosition = Position;
        mDigits = LoadWidgetListByName<FrameImage>("mcDigit");
    }

    private Vector2 MiddleOf(FrameImage digit)
    {
        var box = digit.BoundsRect;
        return Position + digit.Position + digit.Scale * new Vector2(box.X + box.Width / 2, box.Y + box.Height / 2);
    }
}
