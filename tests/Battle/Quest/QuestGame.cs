using Vantrel.Battle;
using Vantrel.Battle.ActionCommand;
using Vantrel.Battle.Quest;
using Vantrel.Records;
using EStateType = Vantrel.Battle.BattleManager.EStateType;

namespace Vantrel.Tests.Battle;

/// <summary>Running quest battles without a window, which keep their saves. What the game logs is collected.</summary>
internal sealed class QuestGame : IDisposable
{
    private QuestBattleInitializeData mSetUp = null!;

    public QuestGame()
    {
        Battles = new UnseenBattles(new Platform { LogOutput = Complaints.Add });
        App.Log.OnFlaw = Complaints.Add;
        Complaints.Clear(); // a root scene without content misses its effects
    }

    public UnseenBattles Battles { get; }
    public List<string> Complaints { get; } = [];

    /// <summary>That of the last battle.</summary>
    public List<string> Log { get; } = [];

    public QuestBattleManager Battle => QuestBattleManager.Instance;
    public PlayerDriveComponent Drives => Battle.LocalPlayer!.GetComponent<PlayerDriveComponent>();
    public bool IsOver => Battle.CurrentStateType is EStateType.BattleClear or EStateType.BattleFailed;

    public bool IsPlayersTurn =>
        Battle.CurrentStateType == EStateType.BattleLoop
        && PhaseProvider_Quest.Instance.IsPlayerPhase
        && ServiceLocator.Require<ActionCommandManager>().IsCommandListEmpty;

    /// <summary>Ends the battle before, and runs to the first turn of this one.</summary>
    public QuestBattleManager Begin(QuestBattleInitializeData setUp, int seed = 1)
    {
        Battle?.Dispose();
        Log.Clear();
        mSetUp = setUp;
        BattleLog.Follow(UnseenBattles.Begin(setUp, seed, new QuestSurroundings { KeepsSaves = true }), seed, Log.Add);
        Battles.RunUntil(() => IsPlayersTurn);
        return Battle!;
    }

    /// <summary>The battle is gone without a word, and its scene is entered again.</summary>
    public QuestBattleManager Restart() => Begin(mSetUp, seed: Battle.Turn);

    /// <summary>Runs to the next turn or the end.</summary>
    /// <param name="passes">The dolls do nothing in this one; otherwise auto play has it.</param>
    public void PlayTurn(bool passes = false)
    {
        int turn = Battle.Turn;
        Battle.IsLocalPlayerAutoEnabled = !passes;
        if (passes)
            PhaseProvider_Quest.Instance._PlayerPhase.GotoNextPhase();
        Battles.RunUntil(() => Battle.Turn > turn || IsOver);
        Battle.IsLocalPlayerAutoEnabled = false;
        Battles.RunUntil(() => IsPlayersTurn || IsOver);
    }

    public void Continue()
    {
        Battle.Revive();
        Battles.RunUntil(() => IsPlayersTurn);
    }

    public int Uses(string skill) => Log.Count(line => line.EndsWith($"uses {skill}"));

    public bool IsMet(MissionCode code) =>
        Battle.MissionManager.ProcessBattleClear().Single(mission => mission.MissionCode == (int)code).MissionResult;

    public void Dispose()
    {
        Battle?.Dispose();
        Battles.Dispose();
    }
}
