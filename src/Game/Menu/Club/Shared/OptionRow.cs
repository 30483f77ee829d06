using Vantrel.Gui;
using Vantrel.Media;

namespace Menu;

/// <summary>
/// Buttons of which a tap marks one, as an answer that counts later. Each is named by a prefix and its code.
/// </summary>
public sealed class OptionRow
{
    private readonly List<ConditionButtonWidget> mButtons = [];
    private readonly int mChosenFrame;

    public OptionRow(Widget owner, string prefix, IEnumerable<int> codes, int chosenFrame = 1, int sound = SystemSound.Confirm)
    {
        mChosenFrame = chosenFrame;
        foreach (int code in codes)
        {
            var button = owner.Bind<ConditionButtonWidget>($"{prefix}{code}");
            button.BtnType = code;
            button.OnTap(sound, () => Choose(code));
            mButtons.Add(button);
        }
    }

    /// <summary>0 until something is chosen.</summary>
    public int Value { get; private set; }

    public Action? OnChosen { get; init; }

    public FrameImage this[int code] => mButtons.Single(button => button.BtnType == code);

    /// <summary>A code without a button marks none.</summary>
    public void Choose(int code)
    {
        Value = code;
        foreach (var button in mButtons)
            button.CurrentFrame = button.BtnType == code ? mChosenFrame : 0;
        OnChosen?.Invoke();
    }
}

/// <summary>One option. It is no <see cref="ButtonWidget"/>, which would lose its mark whenever a finger slid off it.</summary>
public class ConditionButtonWidget : FrameImage
{
    public int BtnType { get; set; }
}
