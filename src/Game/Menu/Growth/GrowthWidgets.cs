using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>What the screens of dolls and films show in the same way.</summary>
internal static class GrowthWidgets
{
    public static void ShowLimitBreaks(this Widget parent, string row, int count)
    {
        for (int mark = 0; mark < LevelCaps.MostLimitBreaks; mark++)
            parent.SetFrame($"{row}/mc00IconLimit{mark:D2}", mark < count ? 1 : 0);
    }

    /// <summary>A level that is only predicted stands in a text of its own.</summary>
    public static void ShowLevel(this Widget parent, string present, string predicted, int now, int then)
    {
        parent.SetVisible(present, then == now);
        parent.SetVisible(predicted, then != now);
        parent.SetNumber(then == now ? present : predicted, then);
    }

    /// <summary>Blue is what is there, yellow what will be; each as a value and its maximum.</summary>
    public static void ShowExp(this Widget parent, string gauge, (int Value, int Max) blue, (int Value, int Max) yellow)
    {
        parent.Bind<ProgressBar>($"{gauge}/mcExpGauge/mcExpGaugeBlue").Show(blue.Value, blue.Max);
        parent.Bind<ProgressBar>($"{gauge}/mcExpGauge/mcExpGaugeYellow").Show(yellow.Value, yellow.Max);
    }
}
