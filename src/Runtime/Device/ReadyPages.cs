using Vantrel.Runtime.Clips;

namespace Vantrel.Runtime.Device;

/// <summary>
/// Large textures that are there before anybody needs them. A popup may need several at once, and each costs the card up to
/// half a frame.
/// </summary>
internal sealed class ReadyPages
{
    private readonly Shelf[] mShelves =
    [
        new(Atlas.PageWidth, Atlas.PageHeight, Room: 3),
        new(1024, 1024, Room: 1), // for the portraits of a list
    ];

    public bool TryTake(int width, int height, out uint id)
    {
        id = 0;
        return ShelfOf(width, height)?.Ids.TryPop(out id) ?? false;
    }

    /// <summary>False where there are enough of this size.</summary>
    public bool TryKeep(int width, int height, uint id)
    {
        if (ShelfOf(width, height) is not { IsFull: false } shelf)
            return false;
        shelf.Ids.Push(id);
        return true;
    }

    /// <summary>A size of which one is to be made.</summary>
    public (int Width, int Height)? Missing() =>
        Array.Find(mShelves, static shelf => !shelf.IsFull) is { } found ? (found.Width, found.Height) : null;

    private Shelf? ShelfOf(int width, int height) =>
        Array.Find(mShelves, shelf => (shelf.Width, shelf.Height) == (width, height));

    private sealed record Shelf(int Width, int Height, int Room)
    {
        public Stack<uint> Ids { get; } = [];
        public bool IsFull => Ids.Count >= Room;
    }
}
