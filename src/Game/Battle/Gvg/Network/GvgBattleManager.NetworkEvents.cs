/*
 * Defines handlers for server messages, layered by inheritance so that each battle state can
 * choose how much it reacts to. The base layer sends requests and ends the attack when one of the
 * player's actions fails; the next ones release unplayed attacks, apply updates, and finally turn
 * attacks and tactics into commands or a duel. The duel handler branches off the base layer and
 * stores updates instead of applying them. Throughout, an attack by the local player that will not
 * be played must reach Battle.EndAttack, or he stays blocked from the next one.
 */
using Vantrel.Battle.ActionCommand;
using Vantrel.Battle.Gvg.ActionCommand;
using Vantrel.Records;
using static Vantrel.Battle.Gvg.WebSocketClient_Vantrel;

namespace Vantrel.Battle.Gvg;

// The ways in which a state may listen to the server.
public partial class GvgBattleManager
{
    /// <summary>Sends every request, and hears nothing.</summary>
    public class NetworkEventDefault_Gvg : NetworkEventBase_Gvg
    {
        /// <summary>
        /// Taken once, when the handler is created, so it keeps to that battle even if Instance
        /// changes later.
        /// </summary>
        protected GvgBattleManager Battle { get; } = Instance;

        /// <summary>
        /// The battle cannot be set up without this data, so a failure abandons it instead of
        /// ending an attack.
        /// </summary>
        public override void Uplink_RequestStaticInitializationData() =>
            Uplink_Battle_RequestStaticInitializationData(Battle.Abandon);

        public override void Uplink_RequestDynamicInitializationData() =>
            Uplink_Battle_RequestDynamicInitializationData(Battle.Abandon);

        public override void Uplink_RequestDynamicData(int testIndex) => Uplink_Battle_RequestDynamicData(testIndex);

        public override void Uplink_UseBpRecoveryItem() => Uplink_Battle_UseBpRecoveryItem(OnResponseError);

        public override void Uplink_UseHpRecovery() => Uplink_Battle_UseHpRecovery(OnResponseError);

        /// <summary>
        /// The caller brings its own error handler, since a failed recovery has no attack to end.
        /// </summary>
        public override void Uplink_Recover(bool isResume, Action? onErrorCallback) =>
            Uplink_Battle_Recover(isResume, onErrorCallback);

        public override void Uplink_EscapeBattle() => Uplink_Battle_EscapeBattle();

        public override void Uplink_Encourage() => Uplink_Battle_Encourage(OnResponseError);

        public override void Uplink_RequestChangeFormation(int formation, bool isInvisibleBusyIcon) =>
            Uplink_Battle_RequestChangeFormation(formation, isInvisibleBusyIcon);

        /// <param name="randomSeed">Does not travel.</param>
        public override void Uplink_NormalAttack(
            List<CharacterId> attackerList,
            CharacterId defenderId,
            int state,
            int randomSeed
        ) => Uplink_Battle_NormalAttack(attackerList, defenderId, state, OnResponseError);

        /// <summary>
        /// The outcome of the duel is worked out here on the client: the combat sequence is run
        /// over the context and its result is converted for upload. If the upload fails, the attack
        /// is ended and the result is withdrawn as well, because it never took effect on the
        /// server.
        /// </summary>
        public override void Uplink_NormalAttackResult(DuelContext context) =>
            Uplink_Battle_NormalAttackResult(
                ((CombatResultData_GvgDuel)new CombatProcessSequence_GvgDuel(context).Execute()).Generate(),
                () =>
                {
                    OnResponseError();
                    Battle.Surroundings.WithdrawDuelResult();
                }
            );

        public override void Uplink_TacticsSkill(CharacterId attackerId, CharacterId defenderId, int skillIndex) =>
            Uplink_Battle_TacticsSkill(attackerId.Id, defenderId.Id, skillIndex, OnResponseError);

        private void OnResponseError() => Battle.EndAttack();
    }

    /// <summary>Plays nothing. An attack that is not going to be played must not keep the player from the next one.</summary>
    public class NetworkEventIdle_Gvg : NetworkEventDefault_Gvg
    {
        public override void Downlink_PlayNormalAttack(Downlink_Battle_PlayNormalAttackData data) => Battle.EndAttack();

        public override void Downlink_CoreAttackResultDataSelf(Downlink_Battle_CoreAttackResultDataSelf data) =>
            Battle.EndAttack();
    }

    /// <summary>Follows the updates, but plays nothing.</summary>
    public class NetworkEventFollowing_Gvg : NetworkEventIdle_Gvg
    {
        public override void Downlink_UpdateDynamicData(Downlink_Battle_DynamicData data) => Battle.UpdateDynamicData(data);
    }

    /// <summary>Also follows the updates that come with attacks.</summary>
    public class NetworkEventCoreAttackEnd : NetworkEventFollowing_Gvg
    {
        /// <summary>
        /// The permission to duel is not used in this state: its figures are applied and the attack
        /// is ended, so no duel begins.
        /// </summary>
        public override void Downlink_PlayNormalAttack(Downlink_Battle_PlayNormalAttackData data) => EndAttack(data.DynamicData);

        public override void Downlink_NormalAttackResultDataSelf(Downlink_Battle_NormalAttackResultDataSelf data) =>
            EndAttack(data.DynamicData);

        public override void Downlink_CoreAttackResultDataSelf(Downlink_Battle_CoreAttackResultDataSelf data) =>
            EndAttack(data.DynamicData);

        /// <summary>
        /// This reports somebody else's attack, so only the figures matter and the local player's
        /// own attack is not ended.
        /// </summary>
        public override void Downlink_AttackResultData(Downlink_Battle_AttackResultData data) =>
            Downlink_UpdateDynamicData(data.DynamicData);

        private void EndAttack(Downlink_Battle_DynamicData data)
        {
            // The figures go in before the attack is released, so whatever follows the release
            // works with current data.
            Downlink_UpdateDynamicData(data);
            Battle.EndAttack();
        }
    }

    /// <summary>Follows the updates and plays all that happens.</summary>
    /// <param name="generateCoreAttackCommand">Queues a shot in the way of the state.</param>
    public class NetworkEventAttackable_Gvg(Action<AttackResultData> generateCoreAttackCommand) : NetworkEventFollowing_Gvg
    {
        /// <summary>
        /// The message is dropped without a log entry if the character is unknown or has no type
        /// component.
        /// </summary>
        public override void Downlink_UpdatePlayerType(CharacterTypeData data) =>
            Find(data._CharacterId)?.FindComponent<GvgPlayerTypeComponent>()?.UpdatePlayerType((EGvgPlayerType)data.NewType);

        public override void Downlink_PlayNormalAttack(Downlink_Battle_PlayNormalAttackData data)
        {
            // Must come before CanDuel, which checks the battle state and who is dead; with older
            // figures a duel could begin against a target already broken.
            Downlink_UpdateDynamicData(data.DynamicData);
            // Filled before the change of state, so that the duel's preparation finds the chain of
            // earlier attackers in place.
            DuelData.ChainCharacterList = [.. data.BeforeAttackerIdList.Select(id => (CharacterId)id)];
            if (DuelData.DuelPrepareInfo is { } info && CanDuel(info.Target))
                Battle._StateMachine.CurrentState = new State_DuelPrepare(info);
            else
                Battle.EndAttack();
        }

        public override void Downlink_NormalAttackResultDataSelf(Downlink_Battle_NormalAttackResultDataSelf data)
        {
            Downlink_UpdateDynamicData(data.DynamicData);
            Battle.EndAttack();
        }

        public override void Downlink_CoreAttackResultDataSelf(Downlink_Battle_CoreAttackResultDataSelf data)
        {
            // The shot is queued before the update is applied, unlike in the duel case above, so
            // the command is made while the figures are still those from before the hit. An
            // unplayable shot ends the attack, but its update is applied all the same.
            if (IsPlayable(data._AttackResultData))
                generateCoreAttackCommand(data._AttackResultData);
            else
                Battle.EndAttack();
            Downlink_UpdateDynamicData(data.DynamicData);
        }

        public override void Downlink_AttackResultData(Downlink_Battle_AttackResultData data)
        {
            var result = data._AttackResultData;
            if (IsPlayable(result))
            {
                // A hit on a core goes to the function supplied by the state, and one on a player
                // becomes a normal attack command. Neither branch ends the local attack, as this
                // one belongs to another player.
                if (((CharacterId)result.DefenderId).IsCore())
                    generateCoreAttackCommand(result);
                else
                    Commands.GenerateCommand(result.AttackerId, new Command_NormalAttack.InitialData(result), false);
            }
            Downlink_UpdateDynamicData(data.DynamicData);
        }

        /// <summary>
        /// Only the local player's own data comes with this answer, so the teams are not updated.
        /// </summary>
        public override void Downlink_UseBpRecoveryItem(Downlink_Battle_UpdateBpRecoveryItemData data) =>
            Battle.UpdateDynamicLocalPlayerData(data._DynamicLocalPlayerData);

        public override void Downlink_UseHpRecovery(Downlink_Battle_UpdateHpRecoveryData data) =>
            Battle.UpdateDynamicData(data.DynamicData);

        public override void Downlink_EncourageLocalPlayer(Downlink_Battle_EncourageData data) =>
            Battle.OwnPlayer.GetComponent<GvgLocalPlayerComponent>().OnEncourageReceived(data);

        public override void Downlink_PlayTacticsSkill(Downlink_Battle_PlayTacticsSkillData data)
        {
            if (Find(data.AttackerId) is { } user)
                user.GetComponent<TacticsComponent>().Trigger(data);
            else
                Skip($"a tactic of the unknown character {data.AttackerId}");
            // Applied even when the user is unknown: the tactic cannot be shown then, but its
            // effect on the figures still counts.
            Downlink_UpdateDynamicData(data.DynamicData);
        }

        private BattleCharacter? Find(int id) => Battle.FindBattleCharacter((CharacterId)id);

        /// <summary>
        /// The attacker must be a player, and the defender a player or a core. An id that is not
        /// found gives null, which fails the type test just as a wrong kind of character does;
        /// either way the attack is logged as skipped.
        /// </summary>
        private bool IsPlayable(AttackResultData result)
        {
            if (
                Find(result.AttackerId) is BattleCharacter_Player
                && Find(result.DefenderId) is BattleCharacter_Player or BattleCharacter_Core
            )
                return true;
            Skip($"an attack between the unknown characters {result.AttackerId} and {result.DefenderId}");
            return false;
        }

        // The update that came with the answer may have begun a core attack, or ended the battle.
        private bool CanDuel(BattleCharacter target) =>
            Battle.CurrentStateType == EStateType.BattleLoop
            && !target._CharacterId.IsCore()
            && !target.IsDead()
            && !Battle.OwnPlayer.IsDead()
            && DuelData.ActiveDolls is [_, ..] dolls
            && !dolls.Exists(Staging.IsDead);
    }

    /// <summary>Keeps the newest update for later, since the duel has figures of its own until they are uploaded.</summary>
    public class NetworkEventDuel(State state) : NetworkEventDefault_Gvg
    {
        public override void Downlink_UpdateDynamicData(Downlink_Battle_DynamicData data)
        {
            // Tested at each message, because the same handler stays in use while the duel goes
            // on. Before the end only the last update is kept, so of three that arrive during the
            // fight the third is the one left.
            if (state.StateType == EStateType.DuelEnd)
                Battle.UpdateDynamicData(data);
            else
                DuelData.StackedDynamicData = data;
            // Otherwise, after a pause, the answer to the upload would be dropped as old news.
            Battle.IsWaitResume = false;
        }

        public override void Downlink_NormalAttackResultDataSelf(Downlink_Battle_NormalAttackResultDataSelf data)
        {
            // Goes through the override above, so the answer is applied at once in the end state
            // and stored in an earlier one; the attack is ended in both cases.
            Downlink_UpdateDynamicData(data.DynamicData);
            Battle.EndAttack();
        }
    }
}
