/*
 * Times the computing of attack results alone, without playing them. Prepare brings a real battle
 * to its first wave, since the attacks need living dolls and enemies, and builds two lists of
 * attacks. Each benchmark passes one list through Compute, which makes a new sequence and executes
 * it.
 */
using Vantrel.Battle;
using Vantrel.Battle.Quest;
using Vantrel.Engine;
using Vantrel.Records;
using Vantrel.Tests.Battle;

namespace Vantrel.Bench.Battle;

/// <summary>Two dolls attack two enemies in a chain of three; three dolls also strike once more together.</summary>
[MemoryDiagnoser]
public class Chain
{
    private readonly RandomValue mRandom = RandomValue.Create(1);
    private GameRuntime mGame = null!;
    private List<NormalAttackInformation2> mTandem = null!;
    private List<NormalAttackInformation2> mSynchro = null!;

    [GlobalSetup]
    public void Prepare()
    {
        mGame = new GameRuntime(new Platform());
        RootScene.Build();
        var writer = new ByteBufferWriter();
        BattleFixture.SetUp(BattleFixture.Story).Generate(writer);
        var battle = new QuestBattleManager();
        battle.InitializeSystem();
        battle.InitializeStaticData(new QuestBattleInitializeData(writer.Buffer, 0));
        battle.InitializeDynamicData(null);
        // The dolls arrive over several frames, so the game runs until all five are there. The
        // lists below index into them, and a missing one stops the benchmark.
        if (!mGame.RunUntil(() => battle.TeamList[0].CharacterList.Count == 5))
            throw new InvalidOperationException("Somebody is missing.");
        battle.InitializeWave();
        var dolls = battle.TeamList[0].CharacterList;
        var enemies = battle.TeamList[1].CharacterList;
        // The first doll opens the chain and also closes it, against the same enemy.
        mTandem =
        [
            new(dolls[0], enemies[0], EDriveType.Force, []),
            new(dolls[1], enemies[1], EDriveType.Chain, []),
            new(dolls[0], enemies[0], EDriveType.Normal, []),
        ];
        // The first two attacks are those of the other list. A third doll then strikes, and the
        // joint blow is a fourth entry, carried by the first doll and marked Synchro.
        mSynchro =
        [
            .. mTandem[..2],
            new(dolls[2], enemies[0], EDriveType.Normal, []),
            new(dolls[0], enemies[0], EDriveType.Normal, [EExtraAttackInformation.Synchro]),
        ];
    }

    [GlobalCleanup]
    public void Finish() => mGame.Dispose();

    [Benchmark]
    public CombatResultDataBase ThreeAttacks() => Compute(mTandem, DriveEffectCutinId.TandemDrive);

    [Benchmark]
    public CombatResultDataBase ThreeAttacksAndAJointBlow() => Compute(mSynchro, DriveEffectCutinId.SynchroDrive);

    /// <summary>
    /// Both benchmarks draw from the one random source that was created with seed 1.
    /// </summary>
    private CombatResultDataBase Compute(List<NormalAttackInformation2> attacks, DriveEffectCutinId together) =>
        new CombatProcessSequence_Attack_List_Quest(new(attacks, together, mRandom)).Execute();
}
