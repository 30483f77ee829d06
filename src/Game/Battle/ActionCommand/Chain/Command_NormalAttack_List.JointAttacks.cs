/*
 * Shows a chain as a single scene instead of attack by attack. On entering, the shared base brings
 * on the attackers, clears the view, lets the subclass build the scene through CreateScene and
 * plays it. While it runs, callbacks from the script move the chain counter on, blow by blow. When
 * it ends, the base counts what is left, puts camera and attackers back, applies the results of
 * the whole chain and passes on to the return state. The subclasses differ only in whom they cast
 * and which results each actor shows.
 */
using GameEngine.SharedData;
using Vantrel.Cutscene;
using static Vantrel.Cutscene.CutSceneScriptId;

namespace Vantrel.Battle.ActionCommand;

public abstract partial class Command_NormalAttack_List
{
    /// <summary>A whole chain in one scene, which shows the hits of each attack as their sum.</summary>
    public abstract class AttackState_WholeChain(Command_NormalAttack_List owner) : AttackState_Attack(owner)
    {
        protected const int SingleAttackResultCount = 3;

        /// <summary>
        /// Combined with Type_Defender it names the callback, while the small numbers from 0 up
        /// name the defenders themselves.
        /// </summary>
        private const int CountCallback = 31;

        private StoredTransformInformation? mCamera;
        /// <summary>
        /// How many attacks have already gone to the chain counter; it only grows, so no attack is
        /// counted twice.
        /// </summary>
        private int mCountedBlows;

        protected List<CombatResultData_Attack_Drive> Attacks => ResultData.AttackResultDataList;

        public override void OnEnter()
        {
            base.OnEnter();
            Attacks.ForEach(attack => BringOn(attack.Attacker));
            Owner.ClearViewOf(Attacks[0].Defender, Attacks.SelectMany(attack => attack.Targets));
            mCamera = StoredTransformInformation.Of(Camera.Main?.Transform);
            var scene = CreateScene().Shares(Type_Controller, SharedDataKey.LinkResultData, ResultData);
            // Each pass of a foreach has its own blow, so the three callbacks keep 1, 2 and 3. A
            // for loop would share one variable, and all of them would see its final value.
            foreach (int blow in Enumerable.Range(0, SingleAttackResultCount))
                scene.Shares(Type_Defender | blow, Type_Defender | CountCallback, (SceneObject? _) => CountUpTo(blow + 1));
            Play(scene, Attacks, OnCutSceneFinished);
            RunSPReaction(0);
        }

        protected abstract BattleScene CreateScene();

        private void CountUpTo(int blows)
        {
            // Catches up to a total rather than adding one. If the callback for the third blow
            // comes first, it counts all three, and the later calls find nothing to do. The
            // minimum keeps a chain of two attacks from being read past its end.
            while (mCountedBlows < Math.Min(blows, Attacks.Count))
                DisplayChainResult(Attacks[mCountedBlows++]._DriveResultData);
        }

        private void OnCutSceneFinished()
        {
            // Counts the blows for which the script made no call. A joint fourth attack stays out,
            // since the limit is three.
            CountUpTo(SingleAttackResultCount);
            mCamera?.Restore();
            foreach (var attack in Attacks)
            {
                LetRest(attack.Attacker);
                attack.Attacker.SetDefaultTransform();
            }
            // Must come before the change of state, because the setter enters the return at once,
            // and that already asks which dolls are dead.
            ResultData.Apply();
            Owner.CurrentState = Factory.CreateReturn(Owner);
        }
    }

    /// <summary>Three dolls strike one after the other, and then together.</summary>
    public class AttackState_SynchroAttack(Command_NormalAttack_List owner) : AttackState_WholeChain(owner)
    {
        /// <summary>An attacker's second thread, for what she drains.</summary>
        private const int Drain = 10;

        protected override BattleScene CreateScene()
        {
            var script = new ScriptName("SynchroAttack", ScriptName.Dolls);
            // The joint blow follows the three single ones, so the chain needs at least four
            // attacks here, the one at index 3 being of the synchro type; otherwise this throws.
            var joint = (CombatResultData_Attack_Synchro)Attacks[SingleAttackResultCount];
            var scene = new BattleScene(script with { Id = 0 })
                .CastCamera(script)
                .Cast(Type_AttackerOwner, script, Battle.OwnPlayer);
            for (int i = 0; i < SingleAttackResultCount; i++)
            {
                var attack = Attacks[i];
                var drive = ResultData.DriveResultDataList[i];
                var (damage, drained) = attack.CalculateTotalResultData();
                // Each attacker is cast twice, so that her strike and what she drains run as
                // separate scripts. The sum binds tighter than the bar: for i = 1 the strike is
                // Type_Attacker | 1 and the drain Type_Attacker | 11. The second shows her own
                // attack's share first, then her share of the joint blow.
                scene
                    .Cast(
                        Type_Attacker | i,
                        (script with { Index = i }).OfWeapon(attack.Attacker, Type_Attacker),
                        attack.Attacker
                    )
                    .Shares(Type_Attacker | i, SharedDataKey.NormalAttackData, drive)
                    .Shows(Type_Attacker | i, [drive])
                    .Cast(Type_Defender | i, script with { Index = i }, attack.Defender)
                    .Shows(Type_Defender | i, [damage])
                    .Cast(Type_Attacker | Drain + i, script with { Index = Drain + i }, attack.Attacker)
                    .Shows(Type_Attacker | Drain + i, [drained, joint.DollResults[i].CalculateTotalAttackerResultData()]);
            }
            joint.TotalDamageResultData.AddParticleEffectAndSoundEffectForNormalAttack();
            return scene
                .Cast(Type_Defender | SingleAttackResultCount, script with { Index = SingleAttackResultCount }, joint.Defender)
                .Shows(Type_Defender | SingleAttackResultCount, [joint.TotalDamageResultData]);
        }
    }

    /// <summary>One doll strikes all three times, in her own way or in that of her weapon.</summary>
    public class AttackState_OverDrive(Command_NormalAttack_List owner) : AttackState_WholeChain(owner)
    {
        private static readonly ScriptName sCommon = new("OverDrive", ScriptName.Dolls);

        protected override BattleScene CreateScene()
        {
            var doll = Attacks[0].Attacker;
            // Runs parallel to Attacks: entry i gives the damage shown on defender i, while the
            // attacker's parts of all entries go together to her second script.
            var totals = Attacks.ConvertAll(attack => attack.CalculateTotalResultData());
            var scene = new BattleScene(sCommon)
                .Cast(Type_AttackerOwner, sCommon, Battle.OwnPlayer)
                .Cast(Type_AttackerOwner | 1, sCommon with { Index = 1 }, Battle.OwnPlayer)
                .CastCamera(GenerateOverDriveCutSceneScript(Type_Camera, 0))
                .Cast(Type_Attacker, GenerateOverDriveCutSceneScript(Type_Attacker, 0), doll)
                .Cast(Type_Attacker | 1, GenerateOverDriveCutSceneScript(Type_Attacker, 1), doll)
                .Shows(Type_Attacker, ResultData.DriveResultDataList);
            for (int i = 0; i < Attacks.Count; i++)
                scene
                    .Cast(Type_Defender | i, GenerateOverDriveCutSceneScript(Type_Defender, i), Attacks[i].Defender)
                    .Shares(Type_Defender | i, SharedDataKey.NormalAttackData, ResultData.DriveResultDataList[i])
                    .Shows(Type_Defender | i, [totals[i].Damage]);
            return scene.Shows(Type_Attacker | 1, totals.ConvertAll(total => total.Attacker));
        }

        private ScriptName GenerateOverDriveCutSceneScript(CutSceneScriptId actor, int index)
        {
            // The first attack speaks for the whole chain, as one doll makes every strike; an
            // empty chain would throw here.
            var doll = Attacks[0].Attacker;
            var common = sCommon with { Index = index };
            return (common with { Id = doll.GameObjectPrototypeId }).Or(common.OfWeapon(doll, actor), actor);
        }
    }
}
