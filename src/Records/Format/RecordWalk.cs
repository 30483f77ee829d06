namespace Vantrel.Records;

/// <summary>
/// A walk through everything in a record. It fails once there is more than the bytes can hold, as when damaged slots share what
/// they point to.
/// </summary>
internal sealed class RecordWalk(BinarizedData record)
{
    private long mBytesLeft = record.GetByteData().Length;

    /// <summary>Reads every field, so that no later read can fail.</summary>
    public void Check(BinarizedData view)
    {
        foreach (var field in RecordType.Find(view.GetType())?.Fields ?? [])
        {
            foreach (var inner in Read(view, field).OfType<BinarizedData>())
                Check(inner);
        }
    }

    public object[] Read(BinarizedData view, RecordField field)
    {
        object[] values = field.Read(view);
        mBytesLeft -= values.Sum(value => 1L + ((value as string)?.Length ?? 0));
        if (mBytesLeft < 0)
            view.Fail(field.Offset);

        return values;
    }
}
