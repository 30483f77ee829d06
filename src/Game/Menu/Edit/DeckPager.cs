using Vantrel.Gui;

namespace Menu;

/// <summary>The arrows, dots and numbers that tell which of the five quest teams is shown.</summary>
public static class DeckPager
{
    public static int Step(int index, ArrowType arrow) =>
        Math.Clamp(index + (arrow == ArrowType.left ? -1 : 1), EditConst.DECK_MIN_COUNT, EditConst.DECK_MAX_COUNT);

    /// <param name="window">Holds mcArrowAll and mcPageing.</param>
    public static void Show(Widget window, int index)
    {
        window.SetVisible("mcArrowAll/mcArrowL", index != EditConst.DECK_MIN_COUNT);
        window.SetVisible("mcArrowAll/mcArrowR", index != EditConst.DECK_MAX_COUNT);
        for (int page = 0; page < EditConst.DECK_MAX_VIEW; page++)
            window.SetFrame($"mcPageing/mcPageingMark{page + 1:D2}", page == index ? 1 : 0);
        window.SetText("mcPageing/txtPageing", $"{index + EditConst.DECK_MIN_VIEW}/{EditConst.DECK_MAX_VIEW}");
    }
}
