using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using GameEngine.SharedData;

namespace Menu;

/// <summary>
/// Keeps plain objects in the save store, as the JSON of their fields. What is missing or damaged reads as a new object.
/// </summary>
public static class SavedJson
{
    private static readonly JsonSerializerOptions sFormat = new()
    {
        IncludeFields = true,
        RespectNullableAnnotations = true,
        TypeInfoResolver = JsonTypeInfoResolver.Combine(SavedForms.Default, new DefaultJsonTypeInfoResolver()),
    };

    private static SharedData Store => ServiceLocator.Require<SharedDataManager>().SaveData;

    public static T Load<T>(int key)
        where T : new() => Read<T>(Store.Get(key, ""));

    public static void Save<T>(int key, T value)
    {
        Store.Set(key, Write(value));
        Store.Flush();
    }

    public static string Write<T>(T value) => JsonSerializer.Serialize(value, sFormat);

    public static T Read<T>(string text)
        where T : new()
    {
        try
        {
            return text == "" ? new T() : JsonSerializer.Deserialize<T>(text, sFormat) ?? new T();
        }
        catch (JsonException error)
        {
            App.Log.Write($"The saved {typeof(T).Name} is damaged and starts anew: {error.Message}");
            return new T();
        }
    }
}

/// <summary>What every menu saves. Reflection, which does for all else, would hold up the frame of its first use.</summary>
[JsonSourceGenerationOptions(IncludeFields = true, RespectNullableAnnotations = true)]
[JsonSerializable(typeof(EventCommonData))]
[JsonSerializable(typeof(ListSettings<int, int>))]
[JsonSerializable(typeof(ListSettings<int, float>))]
[JsonSerializable(typeof(ListSettings<int, RefineValueBundle>))]
internal sealed partial class SavedForms : JsonSerializerContext;
