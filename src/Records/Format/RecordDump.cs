/*
 * Prints a record by going through the fields that its RecordType lists, and calls itself one
 * level deeper for nested records. One RecordWalk serves the whole dump, so the values read
 * through it share a single budget, and a record that unfolds into more than its bytes can hold
 * ends in a RecordException.
 */
using System.Text;

namespace Vantrel.Records;

/// <summary>Writes a record with everything in it as indented text.</summary>
internal sealed class RecordDump(StringBuilder builder, RecordWalk walk)
{
    public static void Append(BinarizedData view, StringBuilder builder, int level) =>
        new RecordDump(builder, new RecordWalk(view)).Append(view, level);

    private void Append(BinarizedData view, int level)
    {
        // A view class that is not registered adds no text and raises no error.
        if (RecordType.Find(view.GetType()) is not { } type)
            return;
        // Such a record may be shorter than the one that it counts as.
        foreach (var field in type.BorrowedFields)
            if (view.BaseOffset + field.Offset + sizeof(int) <= view.GetByteData().Length)
                AppendValue(field, field.Read(view)[0], level);
        // A secret field is recognised before its value is read, so it costs the walk nothing.
        foreach (var field in type.Fields)
        {
            if (field.IsSecret)
                Line(level, $"{field.Name}: ***");
            else if (field.IsArray)
                AppendElements(field, walk.Read(view, field), level);
            else
                AppendValue(field, walk.Read(view, field)[0], level);
        }
    }

    private void AppendValue(RecordField field, object value, int level)
    {
        if (value is BinarizedData record)
        {
            Line(level, $"{field.Name}: ");
            Append(record, level + 1);
        }
        else
            Line(level, $"{field.Name}: {TextOf(field, value)}");
    }

    private void AppendElements(RecordField field, object[] values, int level)
    {
        // An array Ids holding 5 and 7 gives "IdsListCount: 2", then "Ids: 0" with 5 indented
        // below it, then "Ids: 1" with 7.
        Line(level, $"{field.Name}ListCount: {values.Length}");
        for (int i = 0; i < values.Length; i++)
        {
            Line(level, $"{field.Name}: {i}");
            if (values[i] is BinarizedData record)
                Append(record, level + 1);
            else
                Line(level + 1, TextOf(field, values[i]));
        }
    }

    private void Line(int level, string text) => builder.Append(BinarizedData.GetIndentString(level)).Append(text).Append('\n');

    /// <summary>
    /// A guid64 is shown as 16 hexadecimal digits with leading zeros, so 255 becomes
    /// 00000000000000ff.
    /// </summary>
    private static string TextOf(RecordField field, object value) => field.Type == "guid64" ? $"{value:x16}" : $"{value}";
}
