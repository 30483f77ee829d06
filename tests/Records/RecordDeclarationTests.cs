/*
 * Runs RecordGenerator in memory on short declarations and checks the fault it reports. Each text
 * is handed over as an additional file to an otherwise empty compilation. Describe turns a
 * diagnostic into path, line and message, which is compared with the expected text.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Text;
using Vantrel.Records.Generator;

namespace Vantrel.Tests.Records;

public class RecordDeclarationTests
{
    /// <summary>
    /// Null stands for a declaration without a fault. Fields wider than four bytes are still
    /// aligned to four: after an int8 at 0, an int64 starts at 4 and ends at 12. A derived record
    /// goes on where its base ends: A takes 5 bytes, so the int16 of B moves to 6 and B ends at 8.
    /// </summary>
    [Theory]
    [InlineData("record A 12\n  X int8\n  Y int64", null)]
    [InlineData("record A 16\n  X int8\n  Y int64", "a.records(1): the fixed part of A takes 12 bytes, not 16 (X 0, Y 4)")]
    [InlineData(
        "record A 5\n  X int32\n  Y int8\n\nrecord B : A 6\n  Z int16",
        "a.records(5): the fixed part of B takes 8 bytes, not 6 (Z 6)"
    )]
    [InlineData("record A 4\n  X Missing", "a.records(2): A.X: there is no type Missing")]
    [InlineData("record A : Missing 0", "a.records(1): A: there is no record Missing to build on")]
    [InlineData("record A like Missing 0", "a.records(1): A: there is no record Missing to be like")]
    [InlineData("record A 0\nrecord A 0", "a.records(2): A is declared twice, also in a.records line 1")]
    [InlineData("record A 4\n  X int32\nrecord B : A 8\n  X int32", "a.records(4): B has two fields X")]
    [InlineData("record A : B 0\nrecord B : A 0", "a.records(1): A builds on itself")]
    [InlineData(
        "# records\nrecord A 4\n  X int32 public",
        "a.records(3): expected 'record NAME [: BASE | like KIN] SIZE', 'FIELD TYPE [secret]', "
            + "'op CODE RECORD' or 'call NAME PATH([REQUEST]) [-> ANSWER]'"
    )]
    [InlineData("record A 0\ncall Ask area/ask(A) -> Missing", "a.records(2): Ask: there is no record Missing")]
    [InlineData("call Ask area/ask()\ncall Again area/ask()", "a.records(2): Again: there is a call Ask area/ask already")]
    public void AWrongDeclarationIsReportedWithItsLine(string declaration, string? fault)
    {
        var result = CSharpGeneratorDriver
            .Create(new RecordGenerator())
            .AddAdditionalTexts([new RecordsFile(declaration)])
            .RunGenerators(CSharpCompilation.Create("records"), TestContext.Current.CancellationToken)
            .GetRunResult();

        // Only the first diagnostic counts, so the order in which faults are reported matters
        // where a declaration causes several.
        Assert.Equal(fault, result.Diagnostics.Select(Describe).FirstOrDefault());
    }

    private static string Describe(Diagnostic diagnostic)
    {
        var place = diagnostic.Location.GetLineSpan();
        // Roslyn counts lines from zero, the expected texts from one.
        return $"{place.Path}({place.StartLinePosition.Line + 1}): {diagnostic.GetMessage()}";
    }

    private sealed class RecordsFile(string text) : AdditionalText
    {
        /// <summary>
        /// The expected faults begin with this path.
        /// </summary>
        public override string Path => "a.records";

        public override SourceText GetText(CancellationToken cancellationToken) => SourceText.From(text);
    }
}
