/*
 * Registers the records by name, links each to its base, gives its fields their offsets and
 * compares the result with the declared size. Arrange has to run before either Check, since calls
 * and ops are tested against the names that it registers. Mistakes go to the report and the work
 * continues with what remains, so one run can show many of them.
 */
using Microsoft.CodeAnalysis;

namespace Vantrel.Records.Generator;

/// <summary>Connects the declarations with each other, places every field and checks the declared sizes.</summary>
internal sealed class Layout(Action<Location, string> report)
{
    private readonly Dictionary<string, Record> mRecords = [];

    public List<Record> Arrange(IEnumerable<Record> records)
    {
        // ToList registers all records before the first base is looked up, so a record may build
        // on one that is declared later.
        var distinct = records.Where(Register).ToList();
        foreach (var record in distinct)
            record.Base = FindBase(record);

        foreach (var record in distinct.Where(record => record.Kin is { } kin && !mRecords.ContainsKey(kin)))
            report(record.Place, $"{record.Name}: there is no record {record.Kin} to be like");

        foreach (var record in distinct)
            Place(record);

        return distinct;
    }

    /// <summary>Those of the calls that are sound, once the records are arranged.</summary>
    public List<Call> Check(IEnumerable<Call> calls)
    {
        var sound = new List<Call>();
        foreach (var call in calls)
        {
            // The server can tell two calls on one path apart only when just one of them brings a record.
            bool IsLike(Call other) => other.Path == call.Path && (other.Request == null) == (call.Request == null);
            // One path may serve two calls, one with a request and one without; a second of either
            // sort is refused. Only sound calls are compared, so a refused call does not block its
            // name or path.
            if (sound.Find(other => other.Name == call.Name || IsLike(other)) is { } first)
                report(call.Place, $"{call.Name}: there is a call {first.Name} {first.Path} already");
            else if (call.RecordNames.FirstOrDefault(name => !mRecords.ContainsKey(name)) is { } unknown)
                report(call.Place, $"{call.Name}: there is no record {unknown}");
            else
                sound.Add(call);
        }

        return sound;
    }

    public List<Op> Check(List<Op> ops)
    {
        foreach (var op in ops.Where(op => !mRecords.ContainsKey(op.Record)))
            report(op.Place, $"{op.Name}: there is no record {op.Record}");

        return ops.FindAll(op => mRecords.ContainsKey(op.Record));
    }

    private bool Register(Record record)
    {
        if (mRecords.TryGetValue(record.Name, out var other))
        {
            // Positions count from 0, lines in messages from 1.
            int line = other.Place.GetLineSpan().StartLinePosition.Line + 1;
            report(record.Place, $"{record.Name} is declared twice, also in {other.File} line {line}");
            return false;
        }

        mRecords.Add(record.Name, record);
        return true;
    }

    /// <summary>
    /// Follows the whole chain of bases, not just the first. With A on B and B on A, the walk from
    /// A meets A again, reports it and returns null. Loops must end here because AllFields calls
    /// itself along Base.
    /// </summary>
    private Record? FindBase(Record record)
    {
        if (record.BaseName == null)
            return null;

        var seen = new HashSet<string> { record.Name };
        for (string? name = record.BaseName; name != null; name = mRecords[name].BaseName)
        {
            if (!mRecords.ContainsKey(name))
            {
                report(record.Place, $"{record.Name}: there is no record {name} to build on");
                return null;
            }

            if (!seen.Add(name))
            {
                report(record.Place, $"{record.Name} builds on itself");
                return null;
            }
        }

        return mRecords[record.BaseName];
    }

    private void Place(Record record)
    {
        var names = new HashSet<string>(record.Base?.AllFields.Select(field => field.Name) ?? []);
        // Fields start at the declared size of the base, not at a computed one, so the order of
        // the records does not matter and a wrong size is not reported again in those that build
        // on it.
        int end = record.Base?.Size ?? 0;
        foreach (var field in record.Fields)
        {
            if (!names.Add(field.Name))
                report(field.Place, $"{record.Name} has two fields {field.Name}");

            // An array takes a count and a slot, a text or a record one slot.
            var (size, alignment) = field.IsArray ? (8, 4) : (field.Scalar?.Size ?? 4, field.Scalar?.Alignment ?? 4);
            // Rounds up to the next multiple of the alignment: an end of 5 with alignment 4 gives
            // 8 / 4 * 4 = 8, and an end of 8 stays 8.
            field.Offset = (end + alignment - 1) / alignment * alignment;
            end = field.Offset + size;
        }

        // No padding is added after the last field, so the size must match its end exactly.
        if (end != record.Size)
        {
            string offsets = string.Join(", ", record.Fields.Select(field => $"{field.Name} {field.Offset}"));
            report(record.Place, $"the fixed part of {record.Name} takes {end} bytes, not {record.Size} ({offsets})");
        }

        // Comes after the placing, so a field of unknown type still takes its slot and the offsets
        // and size of the others stay right.
        record.Fields.RemoveAll(field => !IsKnown(record, field));
    }

    private bool IsKnown(Record record, Field field)
    {
        if (!field.IsRecord || field.Type == "any" || mRecords.ContainsKey(field.Type))
            return true;

        report(field.Place, $"{record.Name}.{field.Name}: there is no type {field.Type}");
        return false;
    }
}
