/*
 * Gathers the .records files of a project, parses each, and hands all declarations together to one
 * Layout before the Emitter writes sources. They are handled as a whole because a record, call or
 * op may refer to a record in another file. Faults become errors at their place, yet sources are
 * still written from the declarations that were kept.
 */
using System.Text;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Text;

namespace Vantrel.Records.Generator;

/// <summary>
/// Turns the .records files of a project into the views and writers of its records, and into its calls and ops.
/// </summary>
[Generator(LanguageNames.CSharp)]
public sealed class RecordGenerator : IIncrementalGenerator
{
    /// <summary>
    /// The whole text of a fault is passed as the argument for {0}, so braces in it are not read as
    /// a format.
    /// </summary>
    private static readonly DiagnosticDescriptor sFault = new(
        "RECORD",
        "Wrong record declaration",
        "{0}",
        "Records",
        DiagnosticSeverity.Error,
        isEnabledByDefault: true
    );

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        // Collect makes one array of all files, so a change to one of them runs Generate over all
        // again.
        var files = context
            .AdditionalTextsProvider.Where(file => file.Path.EndsWith(".records", StringComparison.Ordinal))
            .Collect();
        context.RegisterSourceOutput(files, (output, all) => Generate(output, all));
    }

    private static void Generate(SourceProductionContext output, IEnumerable<AdditionalText> files)
    {
        void Report(Location place, string fault) => output.ReportDiagnostic(Diagnostic.Create(sFault, place, fault));

        var records = new List<Record>();
        var calls = new List<Call>();
        var ops = new List<Op>();
        // A fixed order makes the output and the choice of which duplicate gets reported
        // independent of the order in which the files arrive.
        foreach (var file in files.OrderBy(file => file.Path, StringComparer.Ordinal))
        {
            if (file.GetText(output.CancellationToken) is { } text)
            {
                var declared = new Parser(file.Path, text, Report).Parse();
                records.AddRange(declared.Records);
                calls.AddRange(declared.Calls);
                ops.AddRange(declared.Ops);
            }
        }

        var layout = new Layout(Report);
        // Must come before both calls of Check, which need the registered records.
        records = layout.Arrange(records);
        foreach (var area in records.GroupBy(record => record.File))
            output.AddSource(SourceName(area.Key), SourceText.From(Emitter.Classes(area), Encoding.UTF8));

        output.AddSource("RecordType.g.cs", SourceText.From(Emitter.Registry(records), Encoding.UTF8));
        output.AddSource("Calls.g.cs", SourceText.From(Emitter.Calls(layout.Check(calls)), Encoding.UTF8));
        output.AddSource("Ops.g.cs", SourceText.From(Emitter.Ops(layout.Check(ops)), Encoding.UTF8));
    }

    private static string SourceName(string path)
    {
        string[] parts = path.Split('/', '\\');
        // Takes the last three parts: /a/b/c/d.records gives b.c.d.records.g.cs. AddSource refuses
        // a name used twice, so files with records must differ within those parts.
        return string.Join(".", parts.Skip(Math.Max(0, parts.Length - 3))) + ".g.cs";
    }
}
