using System.Text.RegularExpressions;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Text;

namespace Vantrel.Records.Generator;

/// <summary>Reads the declarations of one .records file.</summary>
internal sealed class Parser(string file, SourceText text, Action<Location, string> report)
{
    private static readonly Regex sRecord = new(@"^record\s+(\w+)(?:\s*:\s*(\w+))?\s+(\d+)$");
    private static readonly Regex sField = new(@"^(\w+)\s+(\w+)(\[\])?(?:\s+as\s+([\w.]+))?(\s+secret)?$");

    public List<Record> Parse()
    {
        var records = new List<Record>();
        foreach (var line in text.Lines)
        {
            string words = line.ToString().Split('#')[0].Trim();
            if (words.Length == 0)
            {
                continue;
            }

            var place = Location.Create(file, line.Span, text.Lines.GetLinePositionSpan(line.Span));
            if (sRecord.Match(words) is { Success: true } record)
            {
                records.Add(new Record(record.Groups[1].Value, Optional(record.Groups[2]), int.Parse(record.Groups[3].Value), file, place));
            }
            else if (records.Count > 0 && sField.Match(words) is { Success: true } field)
            {
                records[records.Count - 1].Fields.Add(new Field(field.Groups[1].Value, field.Groups[2].Value, field.Groups[3].Success,
                    Optional(field.Groups[4]), field.Groups[5].Success, place));
            }
            else
            {
                report(place, "expected 'record NAME [: BASE] SIZE' or 'FIELD TYPE [as TYPE] [secret]'");
            }
        }

        return records;
    }

    private static string? Optional(Group group) => group.Success ? group.Value : null;
}
