namespace Vantrel.Records;

public partial class HttpRequestPackage
{
    /// <summary>Whether a request came with a record; where it did not, the next text stands in the record's place.</summary>
    public bool HasData => RecordAt(8) != RecordAt(12);
}
