using System.Globalization;

namespace Vantrel.Localize;

/// <summary>A text for the player. Whatever takes one takes a plain string as well as a key of the text table.</summary>
public readonly struct DisplayText
{
    private static readonly Dictionary<Type, int> sCategories = DisplayTextFile
        .KeyTypes.Index()
        .ToDictionary(keys => keys.Item, keys => keys.Index);

    private readonly string? mText;

    private DisplayText(string? text) => mText = text;

    public static implicit operator DisplayText(string? text) => new(text);

    public static implicit operator DisplayText(Enum key) => new(Of(key));

    /// <summary>The text of a key, with the values in the places of its {0} and {1}.</summary>
    public static string Of(Enum key, params ReadOnlySpan<object?> values)
    {
        if (!sCategories.TryGetValue(key.GetType(), out int category))
            throw new ArgumentException($"{key.GetType().Name}.{key} is no key of the text table.");
        string text = ServiceLocator.Require<LocalizationManager>().GetString(category, (int)(object)key);
        return values.IsEmpty ? text : string.Format(CultureInfo.InvariantCulture, text, values);
    }

    public override string ToString() => mText ?? "";
}
