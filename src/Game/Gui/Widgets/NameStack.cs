namespace Vantrel.Gui;

/// <summary>
/// Keeps the names of a crowd readable: one that would lie on another glides up until it is free, and fades where that would be
/// too far from its head.
/// </summary>
public sealed class NameStack
{
    /// <summary>In pixels a second.</summary>
    private const float Speed = 300;

    /// <summary>In heights of a name.</summary>
    private const float Reach = 1.5f;

    private const float FadeTime = 0.2f;

    /// <summary>Who has given way counts as so much further back, or two side by side would keep changing places.</summary>
    private const float Reluctance = 8;

    /// <summary>The lowest on the screen, who is the nearest, chooses first.</summary>
    private readonly List<Entry> mEntries = [];

    private readonly List<Area> mTaken = [];

    /// <summary>Whose name chooses before all others, and so stays over its head.</summary>
    public Widget? Favourite { get; set; }

    /// <param name="plate">What must stay free, around the label's origin.</param>
    public void Add(Widget label, Area plate) => mEntries.Add(new Entry(label, plate));

    public void Remove(Widget label) => mEntries.RemoveAll(entry => entry.Label == label);

    /// <summary>Once a frame, after every visible label was put over its head.</summary>
    public void Arrange(float seconds)
    {
        mTaken.Clear();
        foreach (var entry in mEntries)
        {
            if (entry.Label.IsVisible)
                Arrange(entry, seconds);
        }
        mEntries.Sort(static (one, other) => other.Bottom.CompareTo(one.Bottom));
    }

    private void Arrange(Entry entry, float seconds)
    {
        var label = entry.Label;
        var wanted = entry.Plate.Transform(Matrix3x2.CreateScale(label.Scale) * Matrix3x2.CreateTranslation(label.Position));
        float lift = wanted.Y - FreePlace(wanted).Y;
        bool isInReach = lift <= Reach * wanted.Height;
        if (isInReach)
        {
            mTaken.Add(wanted with { Y = wanted.Y - lift });
            entry.Lift += Math.Clamp(lift - entry.Lift, -Speed * seconds, Speed * seconds);
        }
        entry.Opacity = Math.Clamp(entry.Opacity + (isInReach ? seconds : -seconds) / FadeTime, 0, 1);
        entry.Bottom = label == Favourite ? float.MaxValue : wanted.Bottom - Math.Min(lift, Reluctance);
        label.Position -= new Vector2(0, entry.Lift);
        label.Color = Colour.White with { A = entry.Opacity };
    }

    private Area FreePlace(Area place)
    {
        // The count ends it also where a place lies so far out that a step up is lost in rounding.
        for (int steps = 0; steps < mTaken.Count && InTheWayOf(place) is { } other; steps++)
            place = place with { Y = other.Y - place.Height - 1 };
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
        public float Opacity { get; set; } = 1;
        public float Bottom { get; set; }
    }
}
