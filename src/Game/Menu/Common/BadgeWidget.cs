using Vantrel.Gui;

namespace Menu;

/// <summary>How many things wait behind a button, in a drop as wide as the number needs; nothing for none.</summary>
public class BadgeWidget : FrameImage
{
    private const int Drops = 3;

    public BadgeWidget()
    {
        AddNumber(0);
    }

    public int CurrentBadgeCount { get; private set; }

    /// <summary>Shows a count in place of the last.</summary>
    public void AddNumber(int count)
    {
        CurrentBadgeCount = count;
        int shown = count switch
        {
            > 99 => 3,
            > 9 => 2,
            > 0 => 1,
            _ => 0,
        };
        for (int drop = 1; drop <= Drops; drop++)
            Bind<FrameImage>($"mcBadge{drop}").IsVisible = drop == shown;
        if (shown > 0)
            SetNumber($"mcBadge{shown}/Txt", count);
    }
}
