/*
 * Plays a guild battle automatically by triggering the actions that a player could. Update thinks
 * at most once per second and passes control either to Duel, during a duel, or to Act, on the
 * field. Act takes the first thing that fits: cheering, coming back to the front, a tactics skill,
 * then an attack or a recovery. Nothing is queued, since each thought reads the battle's state
 * afresh, and only the two times for the next thought and the next tactics skill are kept.
 */
using Vantrel.Battle;
using Vantrel.Battle.ActionCommand;
using Vantrel.Battle.Gvg;
using Vantrel.Records;
using static Vantrel.Battle.BattleManager;

namespace Vantrel.DevTools;

/// <summary>Plays a guild battle in the player's place, with no other means than the screen's buttons have.</summary>
public class StandIn : Component
{
    private const float ThinkingTime = 1;
    private const float TacticsPause = 40;
    private const int DollsInAnAttack = 3;

    private float mNextThought;
    private float mNextTactics;

    private static GvgBattleManager Battle => GvgBattleManager.Instance;
    private static BattleCharacter Own => Battle.OwnPlayer;
    private static GvgLocalPlayerComponent Means => Own.GetComponent<GvgLocalPlayerComponent>();

    /// <summary>The dolls that can fight and that his BP pay for.</summary>
    public static List<BattleCharacter> ChooseDolls()
    {
        // Spends a copy of the BP in the order of the list. With 10 BP and costs of 4, 8 and 3
        // only the first doll is chosen: the second would leave -2, and the loop ends there rather
        // than trying the cheaper third. The dead are filtered out before the limit of three is
        // applied.
        int left = Means.Bp;
        var chosen = new List<BattleCharacter>();
        foreach (var doll in Own.SlaveList.Where(doll => !doll.IsDead()).Take(DollsInAnAttack))
        {
            left -= GvgBattleConfigUtility.CalculateBpCost(doll);
            if (left < 0)
                break;
            chosen.Add(doll);
        }
        return chosen;
    }

    public static void Attack(List<BattleCharacter> dolls)
    {
        var ids = dolls.ConvertAll(doll => doll._CharacterId);
        // The duel's data and the attack request get the same ids in the same order, and the data
        // is set before the attack is triggered.
        DuelData.ActiveDollList = ids;
        var data = new NormalAttackData();
        foreach (var id in ids)
            data.InformationList.Add(new(EDriveType.Normal, id, CharacterId.None, []));
        GvgBattleManager.Actions.TriggerNormalAttack(data);
    }

    protected override void Update()
    {
        // The test for a local player comes first because all later steps read from him. A refused
        // update leaves the time of the next thought alone, so he acts as soon as input is
        // accepted again.
        if (Battle?.LocalPlayer == null || App.Clock.Time < mNextThought || !Battle.CanAcceptInput)
            return;
        mNextThought = App.Clock.Time + ThinkingTime;
        if (Battle.IsInDuel)
            Duel();
        else if (Battle.CurrentStateType is EStateType.BattleLoop or EStateType.CoreAttack && IsFree)
            Act();
    }

    private static bool IsFree =>
        !Own.IsBusy() && Own.GetComponent<GvgLocalPlayerAttackingTargetComponent>().AttackingTarget == null;

    private static void Duel()
    {
        // Waits for his side's turn and for earlier commands to run out, so that a new order does
        // not pile onto one still being played.
        if (!LocalSide.HasTheTurn || !ServiceLocator.Require<ActionCommandManager>().IsCommandListEmpty)
            return;
        var ready = DuelData.ActiveDolls.Find(doll =>
            State_PhaseLoopBase.CanAct(doll) && doll.GetComponent<BurstComponent>().CanUseBurst
        );
        // Without a doll that can both act and burst, the rest of the turn is left to the game's
        // auto mode.
        if (ready == null)
            LocalSide.SystemCommands.SetLocalPlayerAutoEnable(true);
        else
            ServiceLocator
                .Require<VirtualController>()
                .GetVirtualController<ActionTrigger>()
                .TriggerBurstAttack(ready, Own.GetComponent<TargetComponent>().Target);
    }

    private void Act()
    {
        // Only a core attack that is not his own side's rush makes him cheer; during his own rush
        // he goes on to the choices below.
        if (Battle._StateMachine.CurrentState is GvgBattleManager.State_CoreAttack { IsOwnRush: false })
            Cheer();
        else if (!Own.IsForward())
            ComeBack();
        else if (!TryTactics() && Means.RecastTime_Attack <= 0)
            AttackOrRecover();
    }

    private static void Cheer()
    {
        if (Means.RecastTime_Encourage <= 0)
            GvgBattleManager.Actions.TriggerEncouragement();
    }

    private static void ComeBack()
    {
        // A deadline of zero or less sends him forward at once. Otherwise he waits until the
        // battle's time reaches it and then asks the server to recover, again with each thought
        // while the deadline stands.
        float deadline = Own.IsDead() ? Means.DeadRecoveryTime : Means.RestRecoveryTime;
        if (deadline <= 0)
            GvgBattleManager.Actions.TriggerChangeFormation(FormationId.Forward, isInvisibleBusyIcon: true);
        else if (Battle.BattleTimeSinceStartup >= deadline)
            GvgBattleManager.Server?.Uplink_Recover(isResume: true, null);
    }

    private bool TryTactics()
    {
        // Takes the first skill that has uses left and that his TP can pay for; the index is -1 if
        // there is none. The pause starts only when a skill is used, and a false result lets the
        // attack go ahead in the same thought.
        int index = Own.GetComponent<TacticsComponent>()
            .TacticsSkillList.FindIndex(skill =>
                skill.UsageCount > 0 && GvgBattleConfigUtility.CalculateTpCost(Own, skill) <= Means.Tp
            );
        if (index < 0 || App.Clock.Time < mNextTactics)
            return false;
        mNextTactics = App.Clock.Time + TacticsPause;
        GvgBattleManager.Actions.TriggerTacticsSkill(Own.GetComponent<TargetComponent>().Target, index);
        return true;
    }

    private static void AttackOrRecover()
    {
        var dolls = ChooseDolls();
        // Reviving comes before attacking, but only with BP for twice its cost: at a cost of 50 he
        // needs 100. If he can afford no doll he uses a BP item, and without one he falls back,
        // which leads later thoughts to ComeBack.
        if (Own.SlaveList.Exists(Staging.IsDead) && Means.Bp >= 2 * Battle.GvgHpRecoveryCost)
            GvgBattleManager.Actions.TriggerUseHpRecoveryItem();
        else if (dolls.Count > 0)
            Attack(dolls);
        else if (Means.RecoveryItemNumber > 0)
            GvgBattleManager.Actions.TriggerUseBpRecoveryItem();
        else
            GvgBattleManager.Actions.TriggerChangeFormation(FormationId.Backward, isInvisibleBusyIcon: false);
    }
}
