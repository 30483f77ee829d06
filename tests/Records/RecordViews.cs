using Vantrel.Records;

namespace Vantrel.Tests;

/// <summary>For answers that the sample server never gives.</summary>
internal static class RecordViews
{
    /// <summary>The record as the game would read it.</summary>
    public static T View<T>(this BinarizedDataGenerator record) where T : BinarizedData, new()
    {
        var writer = new ByteBufferWriter();
        record.Generate(writer);
        return new BinarizedData(writer.Buffer, 0).As<T>();
    }
}
