/*
 * Shows an ordinary chain one attack at a time, each attack being a state with a scene of its own.
 * Entering a state readies the attacker, counts the attack, plays the scene and fires the trigger
 * for the passive rules. A callback from the script, or the end of the scene for the last attack,
 * sets the next state, and leaving a state applies its attack. Scenes can therefore overlap: one
 * may still be ending when the following attack is already under way.
 */
using GameEngine.SharedData;
using static Vantrel.Cutscene.CutSceneScriptId;
using AttackTrigger = System.Action<Vantrel.Battle.CombatResultData_Attack_List, int>;

namespace Vantrel.Battle.ActionCommand;

public abstract partial class Command_NormalAttack_List
{
    /// <summary>
    /// One attack of an ordinary chain. The next begins when this one's script says so, which may be before its end.
    /// </summary>
    /// <param name="count">The attacks shown before this one; later ones have shorter scripts.</param>
    public abstract class AttackState_OrderAttack(
        Command_NormalAttack_List owner,
        int attackOrder,
        int count,
        AttackTrigger attackTrigger
    ) : AttackState_Attack(owner)
    {
        private const int GotoNextCallback = 30;

        /// <summary>
        /// Indexed by the number of attacks already shown, which must therefore stay between 0 and
        /// 3.
        /// </summary>
        private static readonly string[] sCutSceneName =
        [
            "NormalAttack",
            "NormalAttackShort1",
            "NormalAttackShort2",
            "NormalAttackShort1",
        ];

        private CombatResultData_Attack_Drive Attack => ResultData.AttackResultDataList[attackOrder];
        private bool IsLast => attackOrder + 1 >= ResultData.AttackResultDataList.Count;

        public override void OnEnter()
        {
            // Only the first attack hides the other dolls; they stay hidden through the later
            // ones, so doing it again is needless.
            if (attackOrder == 0)
            {
                base.OnEnter();
                BringOn(Attack.Attacker);
            }
            Attack.Attacker.SetVisible(true);
            Attack.Attacker.SetAnimatorStateWithOwner(ECharacterAnimationState.NormalAttack);
            Owner.ClearViewOf(Attack.Defender, Attack.Targets);
            DisplayChainResult(Attack._DriveResultData);
            RunNormalAttack();
            attackTrigger(ResultData, attackOrder);
        }

        /// <summary>
        /// Leaves out the base call, which would show every living doll between two attacks. The
        /// setter of CurrentState runs this before the next state enters, so the next attack starts
        /// with this one applied.
        /// </summary>
        public override void OnExit() => Attack.Apply();

        private void RunNormalAttack()
        {
            var attacker = Attack.Attacker;
            var drive = Attack._DriveResultData;
            var common = new ScriptName(sCutSceneName[count], ScriptName.Dolls);
            // Whoever takes the hits goes by how many there are, not by who deals them.
            int kind = attacker.GameObjectPrototypeId / 1000 * 100;
            int pattern = attacker.GetComponent<NormalAttackComponent>().HitPatternId;
            // The camera variation was drawn once for the whole chain, so its attacks share one
            // index, though the script name changes with count.
            var scene = new BattleScene(common with { Id = 0 })
                .Cast(Type_AttackerOwner, common, attacker.OwnerOrSelf)
                .Cast(Type_AttackerOwner | 1, common with { Index = 1 }, attacker.OwnerOrSelf)
                .CastCamera(common with { Index = Owner.mCameraVariationIndex })
                .Cast(Type_Attacker, common with { Id = attacker.GameObjectPrototypeId }, attacker)
                .Shares(Type_Attacker, SharedDataKey.DamageResultDataList, Attack.ResultDataList[0].DamageResultDataList)
                .Cast(Type_Attacker | 1, new(sCutSceneName[0], 100 + pattern, 1), attacker)
                .Shares(Type_AttackerOwner | 1, SharedDataKey.NormalAttackData, drive)
                .Shows(Type_AttackerOwner | 1, [drive]);
            for (int i = 0; i < Attack.ResultDataList.Count; i++)
            {
                var result = Attack.ResultDataList[i];
                // For an attacker with prototype id 2051 and hit pattern 3, the whole division
                // makes kind 200. A success then takes 203, and any other result takes 211 with a
                // last argument of 1, whatever the pattern.
                ScriptName script =
                    result.ResultType == EAttackResultType.Success
                        ? new(sCutSceneName[0], kind + pattern)
                        : new(sCutSceneName[0], kind + 11, 1);
                scene.Cast(Type_Defender | i, script, result.Defender).Shows(Type_Defender | i, result.DamageResultDataList);
            }
            scene.Shows(Type_Attacker | 1, Attack.AttackerDamageResultDataList);
            if (attackOrder == 0)
                scene.Shares(Type_Controller, SharedDataKey.LinkResultData, ResultData);
            // A script that is not the last has to make this call, since the end of its scene does
            // not move the chain on.
            if (!IsLast)
                scene.Calls(Type_AttackerOwner | 1, Type_AttackerOwner | GotoNextCallback, OnGotoNextState);
            Play(scene, [Attack], OnCutSceneFinished);
            RunSPReaction(attackOrder);
        }

        private void OnGotoNextState()
        {
            // Must precede the change of state: the next attack may have the same attacker, and
            // its OnEnter sets her attack animation, which this would undo.
            LetRest(Attack.Attacker);
            // With three attacks, order 0 and count 0 lead to order 1 and count 1, then to order 2
            // and count 2, which is the last and returns.
            Owner.CurrentState =
                IsLast ? Factory.CreateReturn(Owner)
                : attackOrder == 0 ? Factory.CreateSecondAttack(Owner, count + 1)
                : Factory.CreateThirdAttack(Owner, count + 1);
        }

        private void OnCutSceneFinished()
        {
            // For an earlier attack the next state may already be current, so only the last one
            // moves on from here. The check below detaches an attacker only if another strikes
            // next; one who goes on may already be placed by her new scene. Testing IsLast first
            // keeps attackOrder + 1 within the list.
            if (IsLast)
                OnGotoNextState();
            // A script may have hung the attacker on one who is about to vanish.
            if (
                !IsLast
                && Owner.ResultCache.IsDead(Attack.Defender)
                && ResultData.AttackResultDataList[attackOrder + 1].Attacker != Attack.Attacker
            )
                Attack.Attacker.transform?.SetParent(null);
        }
    }

    /// <inheritdoc/>
    public class AttackState_FirstAttack(Command_NormalAttack_List owner, AttackTrigger attackTrigger)
        : AttackState_OrderAttack(owner, 0, 0, attackTrigger);

    /// <inheritdoc/>
    public class AttackState_SecondAttack(Command_NormalAttack_List owner, int count, AttackTrigger attackTrigger)
        : AttackState_OrderAttack(owner, 1, count, attackTrigger);

    /// <inheritdoc/>
    public class AttackState_ThirdAttack(Command_NormalAttack_List owner, int count, AttackTrigger attackTrigger)
        : AttackState_OrderAttack(owner, 2, count, attackTrigger);
}
