/*
 * Measures what it costs to create a battle and bring it to its first wave, and what one status
 * query costs in a battle that is ready. Make needs some frames between the initial data and the
 * wave, so OnlyFrames runs the same number alone. The difference between the two is the cost of
 * the battle itself.
 */
using Vantrel.Battle;
using Vantrel.Battle.Quest;
using Vantrel.Engine;
using Vantrel.Records;
using Vantrel.Tests.Battle;

namespace Vantrel.Bench.Battle;

/// <summary>Five dolls meet six enemies with two passive skills each. The frames that the models take are a part of it.</summary>
[MemoryDiagnoser]
public class SetUp
{
    private const int Frames = 7;

    private GameRuntime mGame = null!;
    private QuestBattleInitializeData mSetUp = null!;
    private QuestBattleManager mBattle = null!;
    private StatusComponent mStatus = null!;

    [GlobalSetup]
    public void Prepare()
    {
        mGame = new GameRuntime(new Platform());
        RootScene.Build();
        mGame.Step();
        var writer = new ByteBufferWriter();
        BattleFixture.SetUp(BattleFixture.TrainingGround).Generate(writer);
        mSetUp = new QuestBattleInitializeData(writer.Buffer, 0);
        mBattle = Make();
        mStatus = mBattle.TeamList[1].CharacterList[0].GetComponent<StatusComponent>();
    }

    [GlobalCleanup]
    public void Finish() => mGame.Dispose();

    [Benchmark]
    public void MakeAndEnd()
    {
        // The previous battle is ended first, so each run covers one ending and one creation.
        mBattle.Dispose();
        mBattle = Make();
    }

    /// <summary>The same frames without a new battle.</summary>
    [Benchmark(Baseline = true)]
    public void OnlyFrames()
    {
        // Must stay equal to the number of steps in Make, or the comparison is off.
        for (int i = 0; i < Frames; i++)
            mGame.Step();
    }

    [Benchmark]
    public int AskForStatus() => mStatus.GetEffectedParameter().GoodBadParameter.GutsCount;

    private QuestBattleManager Make()
    {
        var battle = new QuestBattleManager();
        battle.InitializeSystem();
        battle.InitializeStaticData(new QuestBattleInitializeData(mSetUp));
        battle.InitializeDynamicData(null);
        for (int i = 0; i < Frames; i++)
            mGame.Step();
        battle.InitializeWave();
        // The sum is 13, and five and six of these are the dolls and enemies. A smaller count
        // would make the benchmark measure less work than intended.
        if (battle.CharacterList.Count != 1 + 1 + 5 + 6)
            throw new InvalidOperationException("Somebody is missing.");
        return battle;
    }
}
