/*
 * Supplies the test data for records: Fill builds a writer from a declared type, Bytes turns it
 * into its wire form, and View opens those bytes as the matching view. OpenType closes the loop
 * for fields without a declared type by naming the record that Fill puts there.
 */
using Vantrel.Records;

namespace Vantrel.Tests.Records;

/// <summary>Fills records of every type with values that differ from field to field.</summary>
internal static class SampleRecords
{
    /// <summary>What stands wherever a record leaves the type open.</summary>
    private static readonly Type sAnyRecord = typeof(Downlink_ResponseData);

    /// <summary>
    /// A new Filler starts counting afresh, so the same type gets the same values on each call.
    /// </summary>
    public static BinarizedDataGenerator Fill(RecordType type) => new Filler().Fill(type);

    public static byte[] Bytes(BinarizedDataGenerator record)
    {
        var writer = new ByteBufferWriter();
        record.Generate(writer);
        return writer.Buffer;
    }

    public static BinarizedData View(RecordType type, byte[] bytes) => new BinarizedData(bytes, 0).As(type.View);

    /// <summary>
    /// A view that is still plain BinarizedData has no known type; any other already knows its own.
    /// </summary>
    public static Type OpenType(BinarizedData data) => data.GetType() == typeof(BinarizedData) ? sAnyRecord : data.GetType();

    private sealed class Filler
    {
        private int mNumber = 1;

        /// <summary>
        /// Arrays get two items, so that offsets between items are tested too. Nested records share
        /// the counter and go on with its numbers.
        /// </summary>
        public BinarizedDataGenerator Fill(RecordType type)
        {
            var writer = (BinarizedDataGenerator)Activator.CreateInstance(type.Writer)!;
            foreach (var field in type.Fields)
                field.Set(writer, Enumerable.Range(0, field.IsArray ? 2 : 1).Select(_ => Value(field)).ToList());

            return writer;
        }

        private object Value(RecordField field)
        {
            mNumber++;
            // Each value must survive its type exactly. An int8 stays within 1 to 127, and half
            // floats stay below 1000, where steps of 0.5 are still exact. Wider integers are too
            // large for the next narrower type, which exposes a cut. A record that contained
            // itself would never finish filling.
            return field.Type switch
            {
                "int8" => mNumber % 127 + 1,
                "bool8" => true,
                "int16" => 1000 + mNumber,
                "int32" => 100_000 + mNumber,
                "int64" or "guid64" => (3L << 32) + mNumber,
                "float32" => mNumber + 0.25f,
                "float16" => mNumber % 1000 + 0.5f,
                "timestamp" => BinarizedDataBuffer.UnixEpoch.AddHours(mNumber),
                "vector2" => new Vector2(mNumber, 0.5f),
                "vector3" => new Vector3(mNumber, 0.5f, 2),
                "quat16" => new Quaternion(mNumber % 1000, 0.5f, 0, 1),
                "string" => $"テキスト {mNumber}",
                "any" => Fill(RecordType.Of(sAnyRecord)),
                var record => Fill(RecordType.Of(RecordType.FindClass(record)!)),
            };
        }
    }
}
