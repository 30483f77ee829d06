/*
 * Draws the text of an input field together with its caret, its selection and the composition
 * still being typed, and scrolls it so that the caret stays in the box. Show sets the text and
 * clears the old marks; with a keyboard, ShowCaret then scrolls and adds new ones. The scroll
 * offset is kept between calls, so each move starts from the last.
 */
namespace Vantrel.Gui;

public partial class InputWidget
{
    private const string Library = "CommonPopup.swf:";
    private const float RoomForCaret = 3;

    /// <summary>The point of the text that lies in the corner of the box.</summary>
    private Vector2 mScroll;
    private (int Caret, bool IsAllSelected, string Composition, (int From, int To) Converted) mShown;

    private Area Box => new(mScroll.X, mScroll.Y, SrcSize.X, SrcSize.Y);

    private static (int, bool, string, (int, int)) Shown(Keyboard keyboard) =>
        (keyboard.Caret, keyboard.IsAllSelected, keyboard.Composition, keyboard.Converted);

    private void Show()
    {
        // The composition goes only into what is displayed. This comes before any CaretAt, since
        // the indices below count through it: "abcd" with the caret at 2 and "xy" composed gives
        // "abxycd".
        base.Text = mKeyboard == null ? Text : Text.Insert(mKeyboard.Caret, mKeyboard.Composition);
        mTextField.Parent?.Child("mcHint")?.Visible = base.Text == "";
        mTextField.RemoveAllChildren();
        if (mKeyboard == null)
            ScrollTo(mTextField.CaretAt(0));
        else
            ShowCaret(mKeyboard);
    }

    private void ShowCaret(Keyboard keyboard)
    {
        mShown = Shown(keyboard);
        int start = keyboard.Caret;
        int end = start + keyboard.Composition.Length;
        // Converted counts from the start of the composition: with the caret at 2, (1, 3) becomes
        // 3 to 5, and the view follows 5.
        var (from, to) = keyboard.IsAllSelected ? (0, end) : (start + keyboard.Converted.From, start + keyboard.Converted.To);
        var caret = mTextField.CaretAt(to);
        ScrollTo(caret);
        foreach (var line in mTextField.AreasOf(start, end - 1))
            AddMark("mcComposition", new Vector2(line.X, line.Y), line.Width).ColorTransform = FontAssetInfo.Color;
        foreach (var line in mTextField.AreasOf(from, to - 1))
            AddMark("mcSelection", new Vector2(line.X, line.Y), line.Width);
        // A caret is drawn only where the range is empty; otherwise the selection mark stands for
        // it.
        if (from == to)
            AddMark("mcCaret", caret, null).ColorTransform = FontAssetInfo.Color;
    }

    // The field moves one way and its window the other, so the box stays where it is.
    private void ScrollTo(Vector2 caret)
    {
        var text = BoundsRect;
        var scroll = new Vector2(
            mTextField.Style.Wraps ? 0 : Follow(mScroll.X, SrcSize.X, text.X, text.Right + RoomForCaret, caret.X, RoomForCaret),
            mTextField.Style.Wraps ? Follow(mScroll.Y, SrcSize.Y, text.Y, text.Bottom, caret.Y, GetLineHeight()) : 0
        );
        if (base.Text == "")
            scroll = Vector2.Zero;
        // The scroll is in the text's own units and Position is not, hence Scale: scrolling from 0
        // to 30 at a scale of 0.5 moves the field back by 15. Box reads mScroll, so it must be
        // stored before the clipping below.
        if (scroll != mScroll)
            Position += (mScroll - scroll) * Scale;
        mScroll = scroll;
        bool isTooLarge = mTextField.Style.Wraps ? text.Height > SrcSize.Y : text.Width > SrcSize.X - RoomForCaret;
        ClipRect = isTooLarge && base.Text != "" ? Box with { X = Box.X - 1 } : null;
    }

    /// <summary>Where a window begins that has moved no further than it must to show the caret.</summary>
    private static float Follow(float start, float window, float textStart, float textEnd, float caret, float caretSize)
    {
        if (textEnd - textStart <= window)
            return 0;
        // With a window of 100, a text from 0 to 253 and a caret of size 3 at 250, a start of 0
        // becomes 153. Going back to 200 leaves it there; going to 120 makes it 120.
        return Math.Clamp(
            MathF.Min(MathF.Max(start, caret + caretSize - window), caret),
            textStart,
            MathF.Max(textStart, textEnd - window)
        );
    }

    // A field that slides in with its sheet takes the caret along.
    private Area CaretArea(Keyboard keyboard)
    {
        if (mDisplayObject.Stage is not { } stage)
            return default;
        var caret = mTextField.CaretAt(keyboard.Caret);
        Vector2 from = mTextField.LocalToGlobal(caret) / stage.Mapping.DeviceRatio;
        Vector2 to = mTextField.LocalToGlobal(caret + new Vector2(RoomForCaret, GetLineHeight())) / stage.Mapping.DeviceRatio;
        return new Area(from.X, from.Y, to.X - from.X, to.Y - from.Y);
    }

    private CustomMovieClip AddMark(string symbol, Vector2 place, float? width)
    {
        var mark = new CustomMovieClip(Library + symbol) { Position = place };
        // Without a width the division yields null, and the mark keeps its own width.
        mark.Scale = new Vector2(width / mark.SrcWidth ?? 1, GetLineHeight() / mark.SrcHeight);
        mTextField.AddChild(mark);
        return mark;
    }

    /// <summary>
    /// The half line aims at the middle of a line: 1 looks 1.5 line heights below the caret's top,
    /// -1 half a line above it.
    /// </summary>
    private int IndexLinesAway(Keyboard keyboard, int lines) =>
        mTextField.IndexAt(mTextField.CaretAt(keyboard.Caret) + new Vector2(0, (lines + 0.5f) * GetLineHeight()));
}
