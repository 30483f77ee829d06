namespace Vantrel.Records;

/// <summary>Says which field of which record could not be read or written: the bytes are damaged or a value is unset.</summary>
public sealed class RecordException(string record, string? field, string fault)
    : Exception($"{record}{(field == null ? "" : ".")}{field}: {fault}")
{
    public string Record { get; } = record;
    public string? Field { get; } = field;
}
