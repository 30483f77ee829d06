/*
 * Binds two buttons and turns their presses into calls of one callback, which is told the
 * direction. It keeps no count of its own: the owner counts, and after each change says through
 * Enable which of the two may still act.
 */
using Vantrel.Gui;
using Vantrel.Media;

namespace Menu;

/// <summary>A minus and a plus button.</summary>
public sealed class Stepper
{
    private readonly ButtonWidget mMinusButton;
    private readonly ButtonWidget mPlusButton;

    /// <param name="step">Is told -1 or 1.</param>
    /// <param name="repeats">A button that is held counts on.</param>
    public Stepper(Widget parent, string minus, string plus, Action<int> step, bool repeats = true)
    {
        mMinusButton = Button(minus, -1);
        mPlusButton = Button(plus, 1);

        ButtonWidget Button(string path, int direction)
        {
            var button = parent.Bind<ButtonWidget>(path);
            // The repeating way assigns its tick to the one PressedButtonMgr, so the button
            // pressed last replaces the tick of the one before.
            if (repeats)
                button.OnMouseDownCallback += _ => PressedButtonMgr.Instance.OnPressedEvent = Tick;
            else
                button.OnButtonClickedCallback += _ => Tick();
            return button;

            void Tick()
            {
                // Asked on each tick, as a step may lead the owner to disable the button while it
                // is still held. Counting and sound then stop at the limit.
                if (!button.IsButtonEnabled)
                    return;
                SystemSound.Play(SystemSound.Choose);
                step(direction);
            }
        }
    }

    public bool IsVisible
    {
        set
        {
            mMinusButton.IsVisible = value;
            mPlusButton.IsVisible = value;
        }
    }

    public void Enable(bool minus, bool plus)
    {
        mMinusButton.IsButtonEnabled = minus;
        mPlusButton.IsButtonEnabled = plus;
    }
}
