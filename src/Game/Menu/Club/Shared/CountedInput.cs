/*
 * Keeps an input's text, its counter and the decision button in step. Typing reaches
 * UpdateWellformedCountTxt through the field's change callback, code reaches it through the Text
 * setter, and that method redraws both from the current length.
 */
using Vantrel.Gui;
using Vantrel.Media;

namespace Menu;

/// <summary>A field with a counter, and the button that takes its text for as long as that is short enough.</summary>
public sealed class CountedInput
{
    private readonly TextField mCounter;
    private readonly ButtonWidget mDecision;
    private readonly int mLimit;

    public CountedInput(Widget owner, string field, string counter, ButtonWidget decision, int limit, int sound = SystemSound.Tap)
    {
        mCounter = owner.Bind<TextField>(counter);
        mDecision = decision;
        mLimit = limit;
        Field = InputWidget.BindBox(owner, field, limit, sound: sound);
        Field.OnChangedCallback += _ => UpdateWellformedCountTxt();
    }

    public InputWidget Field { get; }

    /// <summary>
    /// A text exactly at the limit still passes: with a limit of 50, 50 characters show "50/50" and
    /// leave the button enabled, 51 disable it. An empty text passes too.
    /// </summary>
    public bool IsTooLong => Text.Length > mLimit;

    public string Text
    {
        get => Field.Text;
        set
        {
            Field.Text = value;
            UpdateWellformedCountTxt();
        }
    }

    private void UpdateWellformedCountTxt()
    {
        mCounter.Text = $"{Text.Length}/{mLimit}";
        mDecision.IsButtonEnabled = !IsTooLong;
    }
}
