using System.Globalization;
using Vantrel.Media;

namespace Menu;

/// <summary>
/// A filter as it is saved. Despite its name the first value is an attribute or a role; 0 lets everything pass.
/// </summary>
public record RefineValueBundle
{
    public int AWAKE_VALUE;
    public int RARITY_VALUE;
}

/// <summary>One way to order a list, and what its cells say meanwhile.</summary>
/// <param name="Id">The number under which the choice is saved.</param>
public sealed record SortKey<T>(int Id, string Label, Func<IEnumerable<T>, IOrderedEnumerable<T>> Order, Func<T, string> Text)
{
    /// <summary>The other way round, for a key that has two.</summary>
    public Func<IEnumerable<T>, IOrderedEnumerable<T>>? Ascending { get; init; }

    /// <summary>For a key that breaks ties by something else than its list.</summary>
    public Func<T, int>? TieBreak { get; init; }

    public static SortKey<T> Highest(int id, string label, Func<T, int> value, Func<T, int>? shown = null) =>
        By(id, label, value, item => (shown ?? value)(item).ToString(CultureInfo.InvariantCulture));

    public static SortKey<T> Newest(int id, string label, Func<T, DateTime> date) =>
        By(id, label, date, item => date(item).ToString("yyyy/MM/dd", CultureInfo.InvariantCulture));

    /// <summary>From the first role to the last, and within each the rarest first.</summary>
    public static SortKey<T> ByRole(int id, string label, Func<T, int> role, Func<T, int> rarity) =>
        new(id, label, items => items.OrderBy(role).ThenByDescending(rarity), item => EditExt.ERoleDisplayName(role(item)));

    private static SortKey<T> By<TValue>(int id, string label, Func<T, TValue> value, Func<T, string> text) =>
        new(id, label, items => items.OrderByDescending(value), text) { Ascending = items => items.OrderBy(value) };
}

/// <summary>All that sets one sorted and filtered list apart from the others.</summary>
public sealed record ListRules<T>
{
    /// <summary>In the order in which the button steps through them.</summary>
    public required IReadOnlyList<SortKey<T>> Keys { get; init; }

    /// <summary>Among equals the lowest comes first. What is equal in this too stays in its order.</summary>
    public required Func<T, int> TieBreak { get; init; }

    /// <summary>What the filter's first row is compared with.</summary>
    public required Func<T, int> Attribute { get; init; }
    public required Func<T, int> Stars { get; init; }
    public required Func<ListFilterPopup> FilterPopup { get; init; }
    public required int SortChannel { get; init; }
    public required int FilterChannel { get; init; }

    /// <summary>Another key starts from the order in which the things came, and not from that of the last key.</summary>
    public bool SortsAnew { get; init; }
    public int SortSound { get; init; } = SystemSound.Choose;

    /// <summary>The first key stands in for one that the list does not have.</summary>
    public SortKey<T> KeyOf(int id) => Keys.FirstOrDefault(key => key.Id == id) ?? Keys[0];

    public SortKey<T> KeyAfter(SortKey<T> key) => Keys.SkipWhile(other => other != key).ElementAtOrDefault(1) ?? Keys[0];

    public List<T> Sort(IEnumerable<T> items, SortKey<T> key, bool isAscending = false) =>
        [.. (isAscending ? key.Ascending ?? key.Order : key.Order)(items).ThenBy(key.TieBreak ?? TieBreak)];

    public IEnumerable<T> Filter(IEnumerable<T> items, RefineValueBundle filter) =>
        items.Where(item =>
            (filter.AWAKE_VALUE == 0 || filter.AWAKE_VALUE == Attribute(item))
            && (filter.RARITY_VALUE == 0 || filter.RARITY_VALUE == Stars(item))
        );
}
