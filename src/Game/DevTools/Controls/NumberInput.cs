using Vantrel.Gui;

namespace Vantrel.DevTools;

/// <summary>A box for a number above 0. While it is empty it shows the one that holds then.</summary>
public sealed class NumberInput
{
    private const int MostDigits = 7;

    private readonly InputWidget mInput;
    private readonly int mDefault;

    public NumberInput(Widget screen, string path, int defaultValue)
    {
        mInput = InputWidget.BindBox(screen, $"{path}/txtInput", MostDigits);
        mDefault = defaultValue;
        screen.SetNumber($"{path}/mcHint/txtDefault", defaultValue);
    }

    public int Value => int.TryParse(mInput.Text, out int number) && number > 0 ? number : mDefault;
}
