namespace Vantrel.Records;

public partial class HttpRequestPackage
{
    private const int DataSlot = 8;
    private const int PlatformIdSlot = 12;

    /// <summary>Whether a request came with a record; where it did not, the next text stands in the record's place.</summary>
    public bool HasData => RecordAt(DataSlot) != RecordAt(PlatformIdSlot);
}
