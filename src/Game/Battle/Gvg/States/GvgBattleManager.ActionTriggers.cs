/*
 * Turns the local player's input into commands and requests to the server, as far as the current
 * state allows. The triggers form a ladder in which each class adds to what the one below permits,
 * and whatever none of them overrides falls through to an empty method of ActionTrigger_Gvg. A
 * state chooses the player's rights by the trigger that it creates. The two sealed classes at the
 * top differ in what a plain attack is aimed at.
 */
using Vantrel.Battle.Gvg.ActionCommand;
using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

// What the player may do, state by state.
public partial class GvgBattleManager
{
    /// <summary>He may only look from the other side.</summary>
    public class ActionTriggerDefault : ActionTrigger_Gvg
    {
        protected GvgBattleManager Battle { get; } = Instance;
        protected BattleCharacter Own => Battle.OwnPlayer;

        public override void TriggerChangeCameraView() => Battle.GvgCamera.ChangeView();
    }

    /// <summary>He may also change his row.</summary>
    public class ActionTriggerFormation : ActionTriggerDefault
    {
        public override bool MayChangeRow => true;

        /// <summary>
        /// Only a request: no row is changed here, and without a server nothing happens.
        /// </summary>
        public override void TriggerChangeFormation(int formation, bool isInvisibleBusyIcon) =>
            Server?.Uplink_RequestChangeFormation(formation, isInvisibleBusyIcon);
    }

    /// <summary>He may also attack, recover and use tactics.</summary>
    public abstract class ActionTriggerActive : ActionTriggerFormation
    {
        /// <summary>
        /// Merely tells others what is allowed. The trigger methods do not test it themselves.
        /// </summary>
        public override bool MayAct => true;

        public override void TriggerNormalAttack(NormalAttackData data) =>
            Own.GetComponent<PlayerDriveComponent>().TriggerNormalAttack(data);

        public override void TriggerUseBpRecoveryItem()
        {
            // A player in the front row also gets a command in his own queue; one further back
            // just sends the request. TriggerUseHpRecoveryItem works the same way.
            if (Own.IsForward())
                Own.Queue(new Command_UseRecoveryItem.InitialData(Own));
            Server?.Uplink_UseBpRecoveryItem();
        }

        public override void TriggerUseHpRecoveryItem()
        {
            if (Own.IsForward())
                Own.Queue(new Command_UseBpForRecovery.InitialData(Own));
            Server?.Uplink_UseHpRecovery();
        }

        /// <summary>
        /// Without a target the first character of the other team is named, so a target id goes out
        /// even for a tactic aimed at nobody. That team's list must not be empty.
        /// </summary>
        public override void TriggerTacticsSkill(BattleCharacter? target, int skillIndex) =>
            Server?.Uplink_TacticsSkill(
                Own._CharacterId,
                (target ?? Battle.OpponentTeam.CharacterList[0])._CharacterId,
                skillIndex
            );
    }

    private sealed class ActionTriggerLoop : ActionTriggerActive
    {
        public override void TriggerNormalAttack(List<CharacterId> attackerList)
        {
            // With nobody targeted the attack is dropped silently.
            if (Own.GetComponent<TargetComponent>().Target is { } target)
                Own.GetComponent<GvgPlayerDriveComponent>().Attack(attackerList, target, null);
        }
    }

    private sealed class ActionTriggerCoreAttack : ActionTriggerActive
    {
        /// <summary>
        /// Makes one entry for each attacker, with the opposing core as the target of them all, so
        /// no target has to be chosen. Three attackers give three entries in a single
        /// NormalAttackData, which goes to the inherited overload.
        /// </summary>
        public override void TriggerNormalAttack(List<CharacterId> attackerList)
        {
            var data = new NormalAttackData();
            foreach (var attacker in attackerList)
                data.InformationList.Add(new(EDriveType.Normal, attacker, Battle.OpponentTeam.Core._CharacterId, []));
            TriggerNormalAttack(data);
        }

        public override void TriggerEncouragement()
        {
            Server?.Uplink_Encourage();
            // The local component is told at once, without waiting for the server's answer.
            Own.GetComponent<GvgLocalPlayerComponent>().OnEncourageTriggerred();
        }
    }
}
