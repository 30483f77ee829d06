using BenchmarkDotNet.Configs;
using Google.FlatBuffers;
using Vantrel.Bench.Tables;
using Vantrel.Records;

namespace Vantrel.Bench.Records;

/// <summary>Reads and writes a team of 200 dolls, each with a name and six nested records, in both formats.</summary>
[MemoryDiagnoser]
[GroupBenchmarksBy(BenchmarkLogicalGroupRule.ByCategory)]
[CategoriesColumn]
public class DollBenchmark
{
    private const int Dolls = 200;

    private static readonly List<int> sCodes = [11, 12, 13];
    private static readonly string[] sNames = [.. Enumerable.Range(0, Dolls).Select(i => $"人形 {i}")];

    private readonly byte[] mRecord = RecordTeam.Write(sNames, sCodes);
    private readonly byte[] mTable = TableTeam.Write(sNames, sCodes);

    [Benchmark(Baseline = true), BenchmarkCategory("Read")]
    public long ReadFlatBuffer() => TableTeam.Sum(Team.GetRootAsTeam(new ByteBuffer(mTable)));

    [Benchmark, BenchmarkCategory("Read")]
    public long ReadRecord() => RecordTeam.Sum(new StaticBattleCharacter_PlayerData(mRecord, 0));

    [Benchmark(Baseline = true), BenchmarkCategory("Write")]
    public byte[] WriteFlatBuffer() => TableTeam.Write(sNames, sCodes);

    [Benchmark, BenchmarkCategory("Write")]
    public byte[] WriteRecord() => RecordTeam.Write(sNames, sCodes);

    /// <summary>Both formats must give the same values, or the comparison means nothing.</summary>
    [GlobalSetup]
    public void Compare()
    {
        if (ReadFlatBuffer() != ReadRecord())
            throw new InvalidOperationException("The two formats hold different dolls.");
    }
}
