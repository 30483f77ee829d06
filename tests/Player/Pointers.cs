using Vantrel.Runtime.Clips;

namespace Vantrel.Tests;

/// <summary>Notices an arrow or a ring over something that does not answer, while other things do.</summary>
internal sealed class Pointers
{
    /// <summary>How far beyond its tip an arrow means.</summary>
    private const float Reach = 40;

    /// <summary>A button may wake a moment after the arrow has come.</summary>
    private const int LooksBeforeFault = 3;

    private int mLooks;

    public string? Fault(Sight sight)
    {
        var (pointer, place) = sight
            .Things.Where(thing => thing.IsShown)
            .Select(thing => (Thing: thing, Place: PlaceMeant(thing)))
            .FirstOrDefault(found => found.Place is { } place && sight.IsDeafAt(place, found.Thing));
        bool misleads = place != null && Sight.IsPartOfTheGame && !Sight.IsLoading && !Sight.IsBusy && sight.Touchables().Any();
        mLooks = misleads ? mLooks + 1 : 0;
        return mLooks == LooksBeforeFault ? $"{pointer.Path} points at {place:F0}, where nothing answers." : null;
    }

    private static Vector2? PlaceMeant(Thing thing) =>
        (thing.Object as MovieClip)?.Linkage switch
        {
            "base.swf:guideRing" => Sight.Middle(thing.Whole),
            "base.swf:guideArrow" => Vector2.Transform(
                new(thing.Object.Bounds.Width / 2, thing.Object.Bounds.Height + Reach),
                thing.Matrix
            ),
            _ => null,
        };
}
