using Vantrel.Battle;
using Vantrel.Battle.ActionCommand;
using Vantrel.Battle.Quest;
using static Vantrel.Battle.Quest.QuestBattleManager;
using EStateType = Vantrel.Battle.BattleManager.EStateType;

namespace Vantrel.Tests.Battle;

/// <summary>Stands in for the player of a battle that has not started yet: auto play, and what a policy adds to it.</summary>
public sealed class Pilot : Ai
{
    private readonly QuestBattleManager mBattle;
    private readonly BattlePolicy mPolicy;

    public Pilot(QuestBattleManager battle, BattlePolicy policy)
    {
        mBattle = battle;
        mPolicy = policy;
        battle.IsLocalPlayerAutoEnabled = true;
        battle.OnBeginWaveCallback += () => Turns.Add(0);
        battle.OnStateTypeChangedCallback += OnStateTypeChanged;
        // Who is registered first acts first, so auto play's chain ends the turn only when this has nothing left to do.
        if (policy.IsEager)
            ServiceLocator.Require<AiManager>().RegisterAi(this);
    }

    /// <summary>Of each wave so far.</summary>
    public List<int> Turns { get; } = [];

    /// <summary>The battle is won, or lost for good.</summary>
    public bool IsDone { get; private set; }

    private bool IsPlayersTurn => mBattle.CurrentStateType == EStateType.BattleLoop && PhaseProvider_Quest.Instance.IsPlayerPhase;

    public override void Update()
    {
        if (!IsPlayersTurn || !ServiceLocator.Require<ActionCommandManager>().IsCommandListEmpty)
            return;
        var player = mBattle.LocalPlayer!;
        if (player.GetComponent<SkillComponent>().CanUseSkill)
            Commands.TriggerSkillAttack(player, null, 0);
        else if (mBattle.Dolls.Find(doll => doll.GetComponent<BurstComponent>().CanUseBurst) is { } ready)
            Commands.TriggerBurstAttack(ready, player.GetComponent<TargetComponent>().Target);
    }

    private void OnStateTypeChanged(EStateType state)
    {
        if (IsPlayersTurn)
            Turns[^1]++;
        if (state == EStateType.BattleFailed && mBattle.ContinueCount < mPolicy.Continues)
            mBattle.Revive();
        else
            IsDone = state is EStateType.BattleFailed or EStateType.BattleClear;
    }
}
