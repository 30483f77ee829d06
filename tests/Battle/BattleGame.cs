using Vantrel.Battle;
using Vantrel.Battle.Quest;
using Vantrel.Records;
using Vantrel.Server;
using Vantrel.Server.Battles;

namespace Vantrel.Tests.Battle;

/// <summary>A battle of the sample world, set up from its record and without a window.</summary>
internal sealed class BattleGame : IDisposable
{
    public const int Story = 101010101;
    public const int TrainingGround = 101010102;
    private static readonly World sWorld = World.Load(Path.Combine(AppContext.BaseDirectory, "content", "world"));

    private readonly TestGame mGame;

    public BattleGame(int quest = Story, int seed = 1) : this(SetUp(quest), seed) { }

    public BattleGame(QuestBattleInitializeData setUp, int seed = 1)
    {
        mGame = new TestGame(new Platform { Seed = seed });
        RootScene.Build();
        Manager = new QuestBattleManager();
        Manager.InitializeSystem();
        Manager.InitializeStaticData(setUp);
        Manager.InitializeDynamicData(null);
        Assert.True(mGame.Runtime.RunUntil(() => Dolls.Count == setUp.Get_PlayerData(0)._DollDataListCount, 30));
        Manager.InitializeWave();
    }

    public QuestBattleManager Manager { get; }
    public List<BattleCharacter> Dolls => Manager.TeamList[0].CharacterList;
    public List<BattleCharacter> Enemies => Manager.TeamList[1].CharacterList;

    public static QuestBattleInitializeData SetUp(int quest)
    {
        var writer = new ByteBufferWriter();
        new QuestSetUp(sWorld, new Random(1)).Write(quest, "ヒューゴ", 1001, 1002, 1003, 1004, 1005).Generate(writer);
        return new QuestBattleInitializeData(writer.Buffer, 0);
    }

    public void Step(int frames = 1) => mGame.Step(frames);

    public void Dispose()
    {
        Manager.Dispose();
        mGame.Dispose();
    }
}
