/*
 * Goes through a text line by line and sorts each into records, calls or ops by the first pattern
 * that fits; a field joins the record before it. Only the form of a line is judged here, while
 * Layout checks whether the names exist and the sizes are right. A line that fits nothing is
 * reported and skipped, and reading goes on.
 */
using System.Text.RegularExpressions;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Text;

namespace Vantrel.Records.Generator;

/// <summary>Reads the declarations of one .records file.</summary>
internal sealed class Parser(string file, SourceText text, Action<Location, string> report)
{
    /// <summary>
    /// A record has a base or a kin, not both. At most nine digits keep the size within an int, so
    /// parsing it cannot overflow.
    /// </summary>
    private static readonly Regex sRecord = new(
        @"^record\s+(?<name>\w+)(\s*:\s*(?<base>\w+)|\s+like\s+(?<kin>\w+))?\s+(?<size>\d{1,9})$"
    );
    private static readonly Regex sField = new(@"^(?<name>\w+)\s+(?<type>\w+)(?<array>\[\])?(?<secret>\s+secret)?$");
    private static readonly Regex sCall = new(
        @"^call\s+(?<name>\w+)\s+(?<path>\w+(/\w+)+)\((?<request>\w+)?\)(\s*->\s*(?<answer>\w+))?$"
    );
    private static readonly Regex sOp = new(@"^op\s+(?<name>\w+)\s+(?<record>\w+)$");

    public (List<Record> Records, List<Call> Calls, List<Op> Ops) Parse()
    {
        var records = new List<Record>();
        var calls = new List<Call>();
        var ops = new List<Op>();
        foreach (var line in text.Lines)
        {
            // A # starts a comment anywhere in a line, not just at its beginning.
            string words = line.ToString().Split('#')[0].Trim();
            if (words.Length == 0)
                continue;

            var place = Location.Create(file, line.Span, text.Lines.GetLinePositionSpan(line.Span));
            if (sRecord.Match(words) is { Success: true, Groups: var record })
            {
                string name = record["name"].Value;
                int size = int.Parse(record["size"].Value);
                records.Add(new Record(name, Optional(record["base"]), Optional(record["kin"]), size, file, place));
            }
            else if (sCall.Match(words) is { Success: true, Groups: var call })
                calls.Add(
                    new Call(call["name"].Value, call["path"].Value, Optional(call["request"]), Optional(call["answer"]), place)
                );
            else if (sOp.Match(words) is { Success: true, Groups: var op })
                ops.Add(new Op(op["name"].Value, op["record"].Value, place));
            else if (records.Count > 0 && sField.Match(words) is { Success: true, Groups: var field })
            {
                bool isArray = field["array"].Success;
                bool isSecret = field["secret"].Success;
                // Fields go to the last record read, even when calls or ops stand between. Before
                // the first record a field line is a mistake.
                records.Last().Fields.Add(new Field(field["name"].Value, field["type"].Value, isArray, isSecret, place));
            }
            else
                report(
                    place,
                    "expected 'record NAME [: BASE | like KIN] SIZE', 'FIELD TYPE [secret]', "
                        + "'op CODE RECORD' or 'call NAME PATH([REQUEST]) [-> ANSWER]'"
                );
        }

        return (records, calls, ops);
    }

    /// <summary>
    /// A group that took no part has an empty Value; null lets others tell a missing base, request
    /// or answer by a simple test.
    /// </summary>
    private static string? Optional(Group group) => group.Success ? group.Value : null;
}
