/*
 * Converts mixed lists to JSON arrays and back, one element at a time. The kind of token tells the
 * type, and among texts a leading mark tells ids from fractions. For example 3, true, 0.5f and the
 * character id 1203 become [3,true,"0.5","#1203"]. Write and Parse have to agree on these forms,
 * or saved lists no longer load.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;
using Vantrel.Records;

namespace Vantrel.Battle.Quest;

/// <summary>
/// Writes a list of whole numbers, fractions, flags and character ids so that each comes back as what it was. Fractions and ids
/// are texts, as a number alone would not tell them from whole ones.
/// </summary>
public sealed class ValueListConverter : JsonConverter<object?[]>
{
    private const char CharacterMark = '#';

    public override object?[] Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        if (reader.TokenType != JsonTokenType.StartArray)
            throw new JsonException();
        List<object?> values = [];
        // Ends on the closing bracket, where a converter must leave the reader. Nested arrays and
        // objects are refused, and GetInt32 throws for a number that is no 32-bit integer.
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
            values.Add(
                reader.TokenType switch
                {
                    JsonTokenType.Number => reader.GetInt32(),
                    JsonTokenType.True or JsonTokenType.False => reader.GetBoolean(),
                    JsonTokenType.String => Parse(reader.GetString() ?? ""),
                    JsonTokenType.Null => null,
                    _ => throw new JsonException(),
                }
            );
        return [.. values];
    }

    public override void Write(Utf8JsonWriter writer, object?[] values, JsonSerializerOptions options)
    {
        writer.WriteStartArray();
        foreach (object? value in values)
            switch (value)
            {
                case int number:
                    writer.WriteNumberValue(number);
                    break;
                case bool flag:
                    writer.WriteBooleanValue(flag);
                    break;
                case float fraction:
                    // The invariant culture keeps the point as separator on every device, as Parse
                    // expects. A whole value such as 2f is written as "2" in quotes and so still
                    // returns as a float.
                    writer.WriteStringValue(fraction.ToString(CultureInfo.InvariantCulture));
                    break;
                case CharacterId id:
                    writer.WriteStringValue($"{CharacterMark}{id.Id}");
                    break;
                // Null and every type without a case above end up as null, so a new kind of value
                // needs a case here and its counterpart in Read.
                default:
                    writer.WriteNullValue();
                    break;
            }
        writer.WriteEndArray();
    }

    private static object Parse(string text)
    {
        // "#12" gives the id 12. A marked text without a valid number falls through, fails as a
        // fraction too and ends in the exception.
        if (text.StartsWith(CharacterMark) && int.TryParse(text[1..], CultureInfo.InvariantCulture, out int id))
            return (CharacterId)id;
        if (float.TryParse(text, CultureInfo.InvariantCulture, out float fraction))
            return fraction;
        throw new JsonException();
    }
}
