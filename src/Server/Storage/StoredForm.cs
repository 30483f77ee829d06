/*
 * Turns things into JSON and back by one set of options. KeepAutoProperties trims each class to
 * the properties with a field behind them, and fills those without a setter through that field.
 * Redate works on the text alone, without knowing the class.
 */
using System.Globalization;
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using System.Text.RegularExpressions;

namespace Vantrel.Server.Storage;

/// <summary>Things as JSON. What is kept of one are its public auto-properties, with or without a setter.</summary>
internal static partial class StoredForm
{
    /// <summary>
    /// Trailing zeros of the fraction fall away, and the point with them; the result still fits the
    /// pattern of Dates and can be moved again.
    /// </summary>
    private const string DateForm = "yyyy-MM-ddTHH:mm:ss.FFFFFFF";

    private static readonly JsonSerializerOptions sOptions = new()
    {
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { KeepAutoProperties } },
        Converters = { new JsonStringEnumConverter() },
        IncludeFields = true,
    };

    public static string Write(object thing) => JsonSerializer.Serialize(thing, thing.GetType(), sOptions);

    public static object Read(string json, Type type) =>
        JsonSerializer.Deserialize(json, type, sOptions) ?? throw new JsonException();

    public static T Copy<T>(T thing)
        where T : class => (T)Read(Write(thing), thing.GetType());

    /// <summary>What is kept of a thing, under which name.</summary>
    public static IReadOnlyList<(string Name, Type Type)> PartsOf(Type type) =>
        [.. sOptions.GetTypeInfo(type).Properties.Select(property => (property.Name, property.PropertyType))];

    /// <summary>For a thing that JSON cannot make, because it is made with its owner.</summary>
    public static T ReadInto<T>(string json, T thing)
        where T : class
    {
        using var document = JsonDocument.Parse(json);
        // TryGetProperty would throw InvalidOperationException here, which Store does not catch as
        // damage.
        if (document.RootElement.ValueKind != JsonValueKind.Object)
            throw new JsonException();
        // A name missing from the JSON leaves the value that the thing was made with.
        foreach (var property in sOptions.GetTypeInfo(typeof(T)).Properties)
        {
            if (document.RootElement.TryGetProperty(property.Name, out var value))
                property.Set!(thing, value.Deserialize(property.PropertyType, sOptions));
        }
        return thing;
    }

    /// <summary>Moves all dates of a thing, whatever it is.</summary>
    public static string Redate(string json, Func<DateTime, DateTime> move) =>
        Dates()
            .Replace(
                json,
                found =>
                {
                    if (!DateTime.TryParse(found.Value, CultureInfo.InvariantCulture, out var date))
                        return found.Value;
                    var moved = move(date);
                    // An unmoved date keeps its own text: .500 would come back as .5, and
                    // Store.Redate would take that for a change.
                    return moved == date ? found.Value : moved.ToString(DateForm, CultureInfo.InvariantCulture);
                }
            );

    /// <summary>
    /// It must fill the whole string and have no zone: one that ends in Z stays as it is.
    /// </summary>
    [GeneratedRegex("""(?<=")\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d(\.\d+)?(?=")""")]
    private static partial Regex Dates();

    private static void KeepAutoProperties(JsonTypeInfo type)
    {
        if (type.Kind != JsonTypeInfoKind.Object)
            return;
        foreach (var property in type.Properties.ToList())
        {
            // Fields, such as the items of a value tuple, have no PropertyInfo and stay.
            if (property.AttributeProvider is not PropertyInfo { DeclaringType: { } owner } member)
                continue;
            // The field is private to the class that declares the property, so a search in a
            // derived class would miss it. A computed property has none and is dropped.
            var field = owner.GetField($"<{member.Name}>k__BackingField", BindingFlags.Instance | BindingFlags.NonPublic);
            if (field == null)
                type.Properties.Remove(property);
            else
                property.Set ??= field.SetValue;
        }
    }
}
