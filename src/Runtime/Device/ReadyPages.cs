using Vantrel.Runtime.Clips;

namespace Vantrel.Runtime.Device;

/// <summary>
/// Large textures that are there before anybody needs them. A popup may need several at once, and each costs the card up to
/// half a frame.
/// </summary>
internal sealed class ReadyPages
{
    private const int OtherSizes = 3;

    // The usual ones; behind them those of large artwork, of which the size that was needed last comes first.
    private readonly List<Shelf> mShelves =
    [
        new(Atlas.PageWidth, Atlas.PageHeight, room: 3),
        new(1024, 1024, room: 1), // for the portraits of a list
    ];
    private readonly int mUsual;

    public ReadyPages() => mUsual = mShelves.Count;

    /// <summary>Whether there is one. Of a usual size, or one that fills large pages, there will soon be another.</summary>
    public bool TryTake(int width, int height, out uint id)
    {
        id = 0;
        int place = PlaceOf(width, height);
        if (place < 0 && !LargePages.AreFilledBy(width, height))
            return false;
        var shelf = place < 0 ? new Shelf(width, height, room: 1) : mShelves[place];
        if (place >= mUsual)
            mShelves.RemoveAt(place);
        if (place < 0 || place >= mUsual)
            mShelves.Insert(mUsual, shelf);
        return shelf.Ids.TryPop(out id);
    }

    /// <summary>False where there are enough of this size.</summary>
    public bool TryKeep(int width, int height, uint id)
    {
        int place = PlaceOf(width, height);
        if (place < 0 || mShelves[place].IsFull)
            return false;
        mShelves[place].Ids.Push(id);
        return true;
    }

    /// <summary>A size of which one is to be made.</summary>
    public (int Width, int Height)? Missing() =>
        mShelves.Find(static shelf => !shelf.IsFull) is { } found ? (found.Width, found.Height) : null;

    /// <summary>Those of a size that nobody has needed for long.</summary>
    public IEnumerable<uint> TakeOld()
    {
        if (mShelves.Count <= mUsual + OtherSizes)
            return [];
        var old = mShelves[^1];
        mShelves.Remove(old);
        return old.Ids;
    }

    private int PlaceOf(int width, int height) => mShelves.FindIndex(shelf => (shelf.Width, shelf.Height) == (width, height));

    private sealed class Shelf(int width, int height, int room)
    {
        public int Width => width;
        public int Height => height;
        public Stack<uint> Ids { get; } = [];
        public bool IsFull => Ids.Count >= room;
    }
}
