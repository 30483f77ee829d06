/*
 * Builds a battle from a set-up record by calling the manager's initializing steps in order, and
 * runs frames until every character is ready. SetUp makes the record, and the constructors either
 * create a game for the battle or join one that the caller keeps. Step runs that game onward.
 */
using Vantrel.Battle;
using Vantrel.Battle.Quest;
using Vantrel.Records;

namespace Vantrel.Tests.Battle;

/// <summary>A battle of the fixture, set up from its record and without a window.</summary>
internal sealed class BattleGame : IDisposable
{
    public const int Story = BattleFixture.Story;
    public const int TrainingGround = BattleFixture.TrainingGround;

    private readonly TestGame mGame;
    /// <summary>
    /// True only if the constructor made the game itself. A game that was passed in belongs to the
    /// caller, and Dispose leaves it running.
    /// </summary>
    private readonly bool mOwnsGame;

    public BattleGame(int quest = Story, int seed = 1, Action<QuestBattleInitializeDataGenerator>? changes = null)
        : this(SetUp(quest, changes), seed) { }

    public BattleGame(QuestBattleInitializeData setUp, int seed = 1)
        : this(setUp, new TestGame(new Platform { Seed = seed }))
    {
        mOwnsGame = true;
    }

    /// <summary>A battle in a game that goes on after it.</summary>
    public BattleGame(QuestBattleInitializeData setUp, TestGame game, QuestSurroundings? surroundings = null)
    {
        mGame = game;
        // A game that goes on may have its root scene already, and a second one must not be built
        // beside it.
        if (App.Scenes.Find("GameManager") == null)
            RootScene.Build();
        Manager = new QuestBattleManager(surroundings);
        Manager.InitializeSystem();
        Manager.InitializeStaticData(setUp);
        Manager.InitializeDynamicData(null);
        // The dolls arrive while frames run, so the wave is started only when as many are there as
        // the record lists.
        Assert.True(mGame.Runtime.RunUntil(() => Dolls.Count == setUp.Get_PlayerData(0)._DollDataListCount));
        Manager.InitializeWave();
        Assert.True(mGame.Runtime.RunUntil(() => Dolls.Concat(Enemies).All(character => character.IsInitialized)));
    }

    public QuestBattleManager Manager { get; }
    public List<BattleCharacter> Dolls => Manager.TeamList[0].CharacterList;
    public List<BattleCharacter> Enemies => Manager.TeamList[1].CharacterList;

    public static QuestBattleInitializeData SetUp(int quest, Action<QuestBattleInitializeDataGenerator>? changes = null)
    {
        var setUp = BattleFixture.SetUp(quest);
        changes?.Invoke(setUp);
        // The changed set-up is written to bytes and read back, as the battle takes the finished
        // record. Changes must therefore be made before Generate.
        var writer = new ByteBufferWriter();
        setUp.Generate(writer);
        return new QuestBattleInitializeData(writer.Buffer, 0);
    }

    public void Step(int frames = 1) => mGame.Step(frames);

    public void Dispose()
    {
        // The battle goes first, while the game it runs in still exists.
        Manager.Dispose();
        if (mOwnsGame)
            mGame.Dispose();
    }
}
