using Vantrel.Battle;
using Vantrel.Battle.Quest;
using Vantrel.Cutscene;
using Vantrel.Records;
using Vantrel.Runtime.Clips;
using EStateType = Vantrel.Battle.BattleManager.EStateType;

namespace Vantrel.Tests.Battle;

/// <summary>How a battle without a player is played.</summary>
/// <param name="IsEager">Bursts and the player's skill are used as soon as they are ready, which auto play never does.</param>
/// <param name="Continues">How often a defeat is followed by a continue.</param>
public readonly record struct BattlePolicy(bool IsEager = false, int Continues = 0);

/// <summary>How a battle has ended.</summary>
/// <param name="Turns">Of each wave that was reached.</param>
/// <param name="HpLeft">The dolls' share of their HP, from 0 to 1.</param>
/// <param name="Result">The report to the server; none after a defeat.</param>
public sealed record BattleOutcome(List<int> Turns, float HpLeft, int Chests, Uplink_QuestResultDataGenerator? Result)
{
    public bool IsWon => Result != null;

    public IEnumerable<MissionCode> MissionsMet =>
        Result
            ?.QuestMissionData!.Where(mission => mission.Status == MissionConst.MISSION_STATE_CLEARED_NOW)
            .Select(mission => (MissionCode)mission.Id)
        ?? [];
}

/// <summary>A game without a window that fights whole quest battles, one after the other. Each thread needs its own.</summary>
public sealed class UnseenBattles : IDisposable
{
    private const int MostFrames = 100_000;

    private readonly GameRuntime mGame;

    public UnseenBattles(Platform? platform = null)
    {
        mGame = new GameRuntime(platform ?? new Platform());
        RootScene.Build();
        GameManager.Instance.Object.Add<InstantManager>();
        mGame.Step();
        GameManager.Instance.Object.GetInChildren<Stage>()!.Object.SetActive(false);
    }

    /// <summary>The same set-up, seed and policy give the same battle.</summary>
    /// <param name="log">Takes the battle's log, line by line.</param>
    public BattleOutcome Fight(
        QuestBattleInitializeData setUp,
        int seed,
        BattlePolicy policy = default,
        Action<string>? log = null
    )
    {
        using var battle = Begin(setUp, seed, new QuestSurroundings());
        if (log != null)
            BattleLog.Follow(battle, seed, log);
        return Finish(battle, policy);
    }

    /// <summary>A battle that waits for its first frame.</summary>
    public static QuestBattleManager Begin(QuestBattleInitializeData setUp, int seed, QuestSurroundings surroundings)
    {
        SceneInitializationData.Set(setUp);
        var battle = QuestBattleManager.CreateInstance(surroundings);
        battle.RulesRandom = new Rng(seed);
        return battle;
    }

    public BattleOutcome Finish(QuestBattleManager battle, BattlePolicy policy)
    {
        var pilot = new Pilot(battle, policy);
        RunUntil(() => pilot.IsDone);
        var hp = battle.Dolls.ConvertAll(doll => doll.GetComponent<DamageableComponent>());
        float left = (float)hp.Sum(doll => doll.Hp) / hp.Sum(doll => doll.MaxHp);
        var result = battle.CurrentStateType == EStateType.BattleClear ? battle.GetResultData() : null;
        return new(pilot.Turns, left, battle.ChestCount, result);
    }

    public void RunUntil(Func<bool> condition)
    {
        if (!mGame.RunUntil(condition, MostFrames))
            throw new TimeoutException(
                $"The battle hangs in {BattleManager.Instance?._StateMachine.CurrentState.GetType().Name}."
            );
    }

    public void Dispose() => mGame.Dispose();
}
