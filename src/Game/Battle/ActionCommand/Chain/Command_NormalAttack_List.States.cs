using Vantrel.Media;
using static Vantrel.Cutscene.CutSceneScriptId;

namespace Vantrel.Battle.ActionCommand;

public abstract partial class Command_NormalAttack_List
{
    /// <summary>One step in the showing of a chain. By itself it hides the dolls while it lasts.</summary>
    public abstract class AttackState(Command_NormalAttack_List owner)
    {
        protected Command_NormalAttack_List Owner { get; } = owner;
        protected CombatResultData_Attack_List ResultData => Owner.ResultData;
        protected AttackStateFactory Factory => Owner.GetAttackStateFactory();

        public virtual void OnEnter() => Owner.SetDollsVisible(false);

        public virtual void OnExit() => Owner.SetDollsVisible(true);
    }

    /// <summary>Before the first scene.</summary>
    public class AttackState_Null(Command_NormalAttack_List owner) : AttackState(owner);

    /// <summary>A state in which blows fall.</summary>
    public abstract class AttackState_Attack(Command_NormalAttack_List owner) : AttackState(owner)
    {
        /// <summary>Shows an attacker, ready to strike.</summary>
        protected static void BringOn(BattleCharacter attacker)
        {
            attacker.SetVisible(true);
            attacker.CurrentAnimatorState = ECharacterAnimationState.NormalAttack;
            attacker._Animator?.SetBool(AnimatorKey.WaitAttack, true);
        }

        /// <summary>Until the scene is over, its attackers have no names above them, and nobody falls.</summary>
        protected static void Play(BattleScene scene, List<CombatResultData_Attack_Drive> attacks, Action onFinished)
        {
            foreach (var attack in attacks)
            {
                attack.Attacker.HideWidget();
                attack.Defender.BeginBeingAttacked();
            }
            scene
                .CleansUp(() =>
                {
                    foreach (var attack in attacks)
                    {
                        attack.Defender.EndBeingAttacked();
                        attack.Attacker.RestoreWidget();
                    }
                })
                .Play(onFinished);
        }

        protected static void LetRest(BattleCharacter attacker)
        {
            attacker._Animator?.SetBool(AnimatorKey.WaitAttack, false);
            attacker.OwnerOrSelf._Animator?.SetBool(AnimatorKey.WaitAttack, false);
            attacker.SetAnimatorStateWithOwner(ECharacterAnimationState.Idle);
        }

        protected static void DisplayChainResult(DriveResultData drive)
        {
            var chain = Battle.OwnPlayer.GetComponent<ChainComponent>();
            if (drive.ChainCount > 0)
                chain.AddChain(drive.ChainCount);
            if (drive.IsUseChainCount)
                chain.UseChain();
        }

        protected void RunSPReaction(int index)
        {
            foreach (var attack in ResultData.AttackResultDataList[index].ResultDataList)
                attack.Defender.RunSPReaction();
        }

        /// <summary>Ends the answers of those who still stand. A chain leaves that to their scenes.</summary>
        protected void RunBackCutscene(int index)
        {
            foreach (var attack in ResultData.AttackResultDataList[index].ResultDataList)
                attack.Defender.RunBackCutscene();
        }
    }

    /// <summary>Everybody is back in place, and the last attacker is seen to land there.</summary>
    public abstract class AttackState_Return(Command_NormalAttack_List owner) : AttackState(owner)
    {
        /// <summary>The script of a camera that stays with a fallen enemy before it cuts back.</summary>
        private const int SeesFall = 1;

        public override void OnEnter()
        {
            Owner.RestoreData();
            var last = Owner._InitialData.AttackInformationList[^1];
            foreach (var doll in Owner.GetDollList())
            {
                if (doll.IsDead())
                    continue;
                doll.SetVisible(true);
                if (doll != last.Attacker)
                    doll.SetDefaultTransform();
            }
            Battle.OwnPlayer.SetDefaultTransform();
            var script = new ScriptName("NormalAttackReturn", 0);
            var fallen = FindFallen();
            new BattleScene(script)
                .CastCamera(script with { Index = fallen == null ? 0 : SeesFall })
                .Cast(Type_Defender, script, (fallen ?? last.Defender ?? GetDefaultTarget())?.gameObject)
                .Cast(Type_Attacker, script, last.Attacker)
                .Hides(fallen == null ? [] : Bystanders.Facing(fallen))
                .Play(() =>
                {
                    last.Attacker.SetDefaultTransform();
                    if (fallen != null)
                        LocalSide.AwaitNextAction();
                    Owner.CurrentState = Factory.CreateDriveEffect(Owner);
                });
        }

        protected abstract BattleCharacter? GetDefaultTarget();

        /// <summary>Who has taken the last blow of the chain and falls now, if the picture is to stay with it.</summary>
        protected virtual BattleCharacter? FindFallen() => null;
    }

    /// <summary>The dolls get what the drives of the chain have gathered.</summary>
    public class AttackState_DriveEffect(Command_NormalAttack_List owner) : AttackState(owner)
    {
        public override void OnEnter()
        {
            if (!ResultData.IsExistDisplayDriveEffect)
            {
                Finish();
                return;
            }
            var script = new ScriptName("DriveEffect", 0);
            var scene = new BattleScene(script);
            for (int i = 0; i < ResultData.LinkResultDataList.Count; i++)
                if (ResultData.LinkResultDataList[i] is { IsExistDisplayDriveEffect: true } link)
                    scene.Cast(Type_Attacker | i, script with { Index = i }, link.Attacker).Shows(Type_Attacker | i, [link]);
            scene.Play(Finish);
        }

        public override void OnExit() { }

        private void Finish()
        {
            foreach (var link in ResultData.LinkResultDataList)
                link.Apply();
            Owner.Complete();
        }
    }
}
