using Menu;
using Vantrel.Gui;

namespace Vantrel.Tests;

/// <summary>Steps in the grids of dolls, films and clothes, whose cells are told apart by what they stand for.</summary>
internal static class ListSteps
{
    public static List<T> Listed<T>(this Player player) =>
        [.. OpenList(player).ItemList.Select(item => item.Reference).OfType<T>()];

    /// <summary>Brings the first listed thing of a kind into view and returns its cell.</summary>
    public static Widget Cell<T>(this Player player, Func<T, bool> isWanted, out T found)
    {
        var area = OpenList(player);
        var item = area.ItemList.First(item => item.Reference is T thing && isWanted(thing));
        found = (T)item.Reference;
        area.GotoItem(item);
        player.Idles(0.5f);
        return item.ReferenceItemWidget!;
    }

    public static Vector2 Middle(this Widget cell) => cell.LocalToGlobal(Sight.Middle(cell.BoundsRect));

    public static T Pick<T>(this Player player, Func<T, bool> isWanted)
    {
        player.Tap(player.Cell(isWanted, out T found).Middle());
        return found;
    }

    public static T HoldCell<T>(this Player player, Func<T, bool> isWanted)
    {
        player.Hold(player.Cell(isWanted, out T found).Middle());
        return found;
    }

    private static ScrollWidget OpenList(Player player)
    {
        player.Sees("mcScrollParent");
        return player.Finds<FrontScrollWidget>().ScrollArea;
    }
}
