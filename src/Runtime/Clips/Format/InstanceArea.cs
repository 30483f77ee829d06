namespace Vantrel.Runtime.Clips;

/// <summary>
/// Finds where something lies in another symbol, so that what must lie exactly over it follows it by itself: the path is
/// like Header:mcFooter/mcHomeBtn.
/// </summary>
internal static class InstanceArea
{
    public static Area Find(ClipLibrary library, Item item, string path)
    {
        var names = path.Split('/');
        var symbol = SymbolOf(library, item, names[0]);
        var place = Matrix3x2.Identity;
        foreach (var name in names.Skip(1))
        {
            var found =
                symbol.Placements.OfType<ClipPlacement>().FirstOrDefault(placement => placement.Name == name)
                ?? throw item.Error($"there is no clip {name} on the path {path}.");
            symbol = found.Symbol;
            place = found.Rest.Matrix * place;
        }
        var own = symbol.Bounds.IsEmpty ? new Area(0, 0, symbol.Width, symbol.Height) : symbol.Bounds;
        return own.Transform(place);
    }

    private static Symbol SymbolOf(ClipLibrary library, Item item, string linkage)
    {
        try
        {
            return library.Build(linkage);
        }
        catch (KeyNotFoundException error)
        {
            throw item.Error($"{linkage} cannot be found: {error.Message}.");
        }
    }
}
