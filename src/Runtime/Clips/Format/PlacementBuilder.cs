/*
 * Walks the lines of one symbol and collects, in order, the placements its timeline will hold.
 * Build sends them through AddAll, which spreads rows, template content and groups into single
 * items, and Add hands each item to the artwork run, the text reader or AddClip. The run shares
 * the list of placements, so it is flushed before anything else is appended and again before the
 * list is copied out. Clips lead back into symbol building, through the shared SymbolBuilder or a
 * nested PlacementBuilder. Nothing here empties the list, so one builder serves one Build.
 */
namespace Vantrel.Runtime.Clips;

/// <summary>Turns lines into what they place on the timeline of one symbol.</summary>
internal sealed class PlacementBuilder(ClipLibrary library, SymbolBuilder symbols, Scope scope)
{
    private readonly List<Placement> mPlaced = [];

    /// <summary>
    /// Made on first use, because an initializer could not refer to FindTile or to the list of this
    /// instance.
    /// </summary>
    private ArtworkRun mArtwork => field ??= new ArtworkRun(FindTile, mPlaced);

    public Placement[] Build(List<SourceLine> lines)
    {
        AddAll(lines, scope);
        mArtwork.Flush();
        return [.. mPlaced];
    }

    /// <summary>
    /// The scope within changes with groups and template content, while the builder's own scope
    /// stays the same and supplies the linkage path.
    /// </summary>
    private void AddAll(List<SourceLine> lines, Scope within)
    {
        foreach (var line in lines)
        {
            if (line.Words[0] == "*")
                AddContent(line, within);
            else if (Item.RangeOf(within.Fill(line, line.Words[0], 0)) is { } range)
                AddRow(line, within, range.First, range.Last);
            else
                Add(new Item(line, within), 0);
        }
    }

    // A star can have a place and a size of its own, and its lines then count from there.
    private void AddContent(SourceLine line, Scope within)
    {
        if (within.Content is not { } content)
            return;
        var place = within;
        if (line.Words.Count > 1)
            place = within.Inside(BoxOf(new Item(line, within)));
        // Only size, frames and origin come from the place of the star. File, arguments and
        // Content stay those of the filling lines, so their names resolve where they were written,
        // and a star among them reaches the next content outward instead of this one again.
        AddAll(
            content.Lines,
            content.Scope with
            {
                Width = place.Width,
                Height = place.Height,
                Frames = place.Frames,
                Origin = place.Origin,
            }
        );
    }

    private void AddRow(SourceLine line, Scope within, int first, int last)
    {
        // Both ends count: a row from 3 to 5 makes the numbers 3, 4 and 5 with the indices 0, 1
        // and 2.
        for (int number = first; number <= last; number++)
            Add(new Item(line, within, number), number - first);
    }

    private void Add(Item item, int index)
    {
        // Only an empty value drops the item; without an if, Take gives null and the item stays.
        if (item.Take("if") is "")
            return;
        if (item.Kind == "group")
        {
            // A group makes no clip: its lines join the same list, measured and counted from its
            // box.
            AddAll(item.Line.Children, item.Scope.Inside(BoxOf(item, index)));
            item.Finish();
            return;
        }
        // A named shape needs a placement of its own, so it ends the current run; unnamed shapes
        // gather in the run until something else has to go above them.
        if (ShapeReader.IsShape(item.Kind) && item.Name != "")
            AddAbove(mArtwork.MakeNamed(item, BoxOf(item, index), scope.Path));
        else if (ShapeReader.IsShape(item.Kind))
            mArtwork.Add(item, BoxOf(item, index));
        else if (item.Kind == "text")
            Place(item, TextReader.Read(item, BoxOf(item, index)));
        else
            AddClip(item, index);
    }

    private ItemBox BoxOf(Item item, int index = 0, (float, float)? natural = null) =>
        new(item, index, item.Take("at") is { } path ? InstanceArea.Find(library, item, path) : null, natural);

    private void AddClip(Item item, int index)
    {
        // A named symbol is built before the box, since its size is the natural size of the box. A
        // clip, slot or area goes the other way round: its box comes first and sizes the content.
        var named = item.Kind is "clip" or "slot" or "area" ? null : FindNamed(item);
        var box = BoxOf(item, index, named == null ? null : (named.Width, named.Height));
        var symbol = named ?? BuildPart(item, box);
        // When the run takes the symbol in, no ClipPlacement is made for it.
        if (mArtwork.TryAdd(item, box, symbol))
            item.Finish();
        else
            Place(
                item,
                new ClipPlacement(symbol)
                {
                    Name = item.Name,
                    Poses = box.Poses,
                    Presence = box.Presence,
                    Rest = box.Rest,
                }
            );
    }

    private void Place(Item item, Placement placement)
    {
        AddAbove(placement);
        item.Finish();
    }

    private void AddAbove(Placement placement)
    {
        // Flushing first keeps earlier artwork below the new placement; the other way round the
        // two would swap their order.
        mArtwork.Flush();
        mPlaced.Add(placement);
    }

    // A tile repeats what a symbol draws on its first frame.
    private Tile FindTile(Item item, string name)
    {
        var (file, line) = item.Scope.File.FindSymbol(name) ?? throw item.Error($"there is no symbol {name} to repeat.");
        // Without a size or arguments the symbol has the size and the parameter values of its own
        // declaration. Only its direct shape placements count; texts and clips in it are left out.
        var symbol = symbols.Build(file, line, null, new Dictionary<string, string>());
        var shapes = symbol.Placements.OfType<ShapePlacement>().SelectMany(placement => placement.Pictures[0].Shapes);
        return new Tile([.. shapes], symbol.Width, symbol.Height);
    }

    /// <summary>A clip whose content is written in place.</summary>
    private Symbol BuildPart(Item item, ItemBox box)
    {
        // Children count from the corner of the new clip, hence the origin of zero. Frames stay
        // those of the surrounding scope, which is what the follow option reads.
        var inner = item.Scope with
        {
            Path = $"{scope.Path}/{item.Name}",
            Width = box.Width,
            Height = box.Height,
            Origin = Vector2.Zero,
        };
        var options = new Dictionary<string, string>();
        foreach (var name in SymbolHeader.OptionNames)
            if (item.Take(name) is { } value)
                options[name] = value;
        // An area has its whole box as bounds unless the line gives bounds itself.
        if (item.Kind == "area")
            options.TryAdd("bounds", "0,0,w,h");
        return new SymbolOptions(item.Line, options, inner).Apply(
            (box.Width, box.Height),
            own => new PlacementBuilder(library, symbols, own).Build(item.Line.Children)
        );
    }

    private Symbol FindNamed(Item item)
    {
        var (file, line) = FindDeclaration(item);
        if (item.Line.Children.Count > 0)
            throw item.Error($"only a clip can hold lines of its own, not {item.Kind}.");
        var known = line.Header.Parameters;
        var arguments = new Dictionary<string, string>();
        // The quoted text fills the parameter text; if the symbol declares that parameter, a
        // property text=... on the line replaces it below.
        if (item.Text != null)
            arguments["text"] = item.Text;
        foreach (var name in known.Keys)
            if (item.Take(name) is { } argument)
                arguments[name] = argument;
        return symbols.Build(file, line, ItemBox.SizeOf(item), arguments);
    }

    private (LibraryFile File, SourceLine Line) FindDeclaration(Item item)
    {
        // For base:button the colon is at 4, so base is loaded and button looked up in it. Without
        // a colon the index is -1, and the whole kind is looked up in the file of the item's
        // scope.
        int colon = item.Kind.IndexOf(':');
        var file = colon < 0 ? item.Scope.File : library.Load(item.Kind[..colon]);
        return file?.FindSymbol(item.Kind[(colon + 1)..])
            ?? throw item.Error(
                $"there is no symbol {item.Kind}; "
                    + "expected text, clip, slot, area, a shape, or a symbol of this library or base.mcl."
            );
    }
}
