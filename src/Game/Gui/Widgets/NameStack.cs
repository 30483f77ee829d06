namespace Vantrel.Gui;

/// <summary>Keeps the names of a crowd readable: one that would lie on another glides up until it is free.</summary>
public sealed class NameStack
{
    /// <summary>In pixels a second.</summary>
    private const float Speed = 300;

    /// <summary>Who has given way counts as so much further back, or two side by side would keep changing places.</summary>
    private const float Reluctance = 8;

    /// <summary>The lowest on the screen, who is the nearest, chooses first.</summary>
    private readonly List<Entry> mEntries = [];

    private readonly List<Area> mTaken = [];

    /// <param name="plate">What must stay free, around the label's origin.</param>
    public void Add(Widget label, Area plate) => mEntries.Add(new Entry(label, plate));

    public void Remove(Widget label) => mEntries.RemoveAll(entry => entry.Label == label);

    /// <summary>Once a frame, after every visible label was put over its head.</summary>
    public void Arrange(float seconds)
    {
        mTaken.Clear();
        foreach (var entry in mEntries)
        {
            var label = entry.Label;
            if (!label.IsVisible)
                continue;
            var wanted = entry.Plate.Transform(Matrix3x2.CreateScale(label.Scale) * Matrix3x2.CreateTranslation(label.Position));
            float lift = wanted.Y - Take(wanted).Y;
            entry.Lift += Math.Clamp(lift - entry.Lift, -Speed * seconds, Speed * seconds);
            entry.Bottom = wanted.Bottom - Math.Min(lift, Reluctance);
            label.Position -= new Vector2(0, entry.Lift);
        }
        mEntries.Sort(static (one, other) => other.Bottom.CompareTo(one.Bottom));
    }

    private Area Take(Area place)
    {
        // The count ends it also where a place lies so far out that a step up is lost in rounding.
        for (int steps = 0; steps < mTaken.Count && InTheWayOf(place) is { } other; steps++)
            place = place with { Y = other.Y - place.Height - 1 };
        mTaken.Add(place);
        return place;
    }

    private Area? InTheWayOf(Area place)
    {
        foreach (var taken in mTaken)
        {
            if (!place.Intersect(taken).IsEmpty)
                return taken;
        }
        return null;
    }

    private sealed record Entry(Widget Label, Area Plate)
    {
        public float Lift { get; set; }
        public float Bottom { get; set; }
    }
}
