/*
 * Holds the player's and the enemies' phase of a quest battle and the counts that end them.
 * PhaseCount is what remains of a phase: State_PhaseLoop ends the phase once it is no longer above
 * zero. The player's chain sets it to zero at once, while a finished enemy attack takes one off.
 * Each phase hands out an action trigger that works on the counters of that phase. What OnEnter
 * subscribes, OnExit takes back, so the two methods must be changed together.
 */
namespace Vantrel.Battle.Quest;

public partial class QuestBattleManager
{
    /// <summary>The player's dolls act: skills and bursts at will, and one chain that ends the phase.</summary>
    public class PlayerPhase : Phase
    {
        public PlayerPhase() => Instance.OnBeginWaveCallback += OnBeginWave;

        /// <summary>The skills that auto play may still try in this phase.</summary>
        public int AutoSkillCount { get; set; }

        /// <summary>
        /// A new trigger is made at each read, so whatever must last is kept in the phase and not
        /// in the trigger.
        /// </summary>
        public override ActionTrigger ActionTrigger => new ActionTriggerPrivate(this);
        public override DuelTeam? CurrentTeam => Instance.GetTeam<DuelTeam>(ETeamId.TeamSelf);

        public void GotoNextPhase() => PhaseCount = 0;

        public void OnBeginWave() => PhaseCount = BattleConfig.Instance.PlayerPhaseCount;

        public override void OnEnter()
        {
            base.OnEnter();
            Instance.UpdateQuestSaveData();
            Instance.TurnIncrement();
            Instance.OwnPlayer.GetComponent<ChainComponent>().ResetChain();
            PhaseCount = BattleConfig.Instance.PlayerPhaseCount;
            AutoSkillCount = ConstBattleConfig.AutoSkillCount;
            foreach (var doll in Instance.Dolls)
            {
                doll.CurrentAnimatorIdleState = ECharacterIdleAnimationState.Idle;
                doll.GetComponent<CharacterEnableComponent>().OnEnableStateChangedCallback += EnableStatusChanged;
            }
        }

        public override void OnExit()
        {
            foreach (var doll in Instance.Dolls)
                doll.GetComponent<CharacterEnableComponent>().OnEnableStateChangedCallback -= EnableStatusChanged;
        }

        /// <summary>
        /// A doll that drops out during the player's phase forces a drive roll on its owner; a doll
        /// that comes back changes nothing here.
        /// </summary>
        private static void EnableStatusChanged(BattleCharacter doll, bool isEnabled)
        {
            if (!isEnabled)
                doll.OwnerOrSelf.GetComponent<PlayerDriveComponent>().ForceRollDrive();
        }

        private sealed class ActionTriggerPrivate(PlayerPhase phase) : ActionTrigger_Player
        {
            protected override BattleCharacter Player => Instance.OwnPlayer;

            public override void TriggerNormalAttack(NormalAttackData data)
            {
                Instance.OwnPlayer.GetComponent<PlayerDriveComponent>().TriggerNormalAttack(data);
                // The phase does not end on the spot: the phase loop looks at the count only when
                // the command list is empty.
                phase.GotoNextPhase();
            }

            protected override void CountAutoSkill() => phase.AutoSkillCount--;
        }
    }

    /// <summary>The enemies act, three times in all.</summary>
    public class EnemyPhase : Phase
    {
        public const int MaxActionCount = 3;

        /// <summary>How many of these are meant to be skills. Nothing holds an enemy to it.</summary>
        public const int MaxSkillCount = 2;

        /// <summary>
        /// Guards both ends: OnExit does its work once per entry, and MayAct refuses actions
        /// outside the phase.
        /// </summary>
        private bool mIsEntered;

        /// <summary>The skills that were asked for in this phase.</summary>
        public int SkillCount { get; set; }

        /// <summary>Those who have acted in this phase, each once.</summary>
        public List<BattleCharacter> AttackedEnemyList { get; } = [];

        public override ActionTrigger ActionTrigger => new ActionTriggerPrivate(this);
        public override DuelTeam? CurrentTeam => Instance.GetTeam<DuelTeam>(ETeamId.TeamOpponent);

        public void ExitEnemyPhase() => PhaseCount = 0;

        public override void OnEnter()
        {
            base.OnEnter();
            mIsEntered = true;
            Instance.PushCanAcceptInput(false);
            PhaseCount = MaxActionCount;
            SkillCount = 0;
            AttackedEnemyList.Clear();
            foreach (var enemy in Instance.Enemies)
                Follow(enemy);
            // Enemies created later in the phase must be followed too, or their finished attacks
            // would not be counted.
            Instance.OnCharacterCreatedCallback += Follow;
        }

        // The phase in which a wave ends is left a second time.
        public override void OnExit()
        {
            // A second run would pop an input lock that this phase has not pushed.
            if (!mIsEntered)
                return;
            mIsEntered = false;
            foreach (var enemy in Instance.Enemies)
            {
                enemy.GetComponent<AiComponent_Enemy>().OnAttackFinishedCallback -= OnAttackFinished;
                enemy.GetComponent<StunnableComponent>().RecoverStun();
            }
            Instance.OnCharacterCreatedCallback -= Follow;
            Instance.PopCanAcceptInput();
        }

        /// <summary>
        /// A created character need not be an enemy, so one without an enemy AI is passed over.
        /// </summary>
        private void Follow(BattleCharacter character) =>
            character.FindComponent<AiComponent_Enemy>()?.OnAttackFinishedCallback += OnAttackFinished;

        /// <summary>
        /// A repeated attack costs an action too. With three actions, an enemy that attacks twice
        /// and another that attacks once bring PhaseCount to 0 but leave two entries in the list.
        /// </summary>
        private void OnAttackFinished(AiComponent_Enemy ai)
        {
            if (!AttackedEnemyList.Contains(ai._BattleCharacter))
                AttackedEnemyList.Add(ai._BattleCharacter);
            PhaseCount--;
        }

        private sealed class ActionTriggerPrivate(EnemyPhase phase) : ActionTrigger
        {
            /// <summary>
            /// Takes nothing off PhaseCount itself; that happens when the AI reports the end of the
            /// attack. Without a target no attack is triggered.
            /// </summary>
            public override void TriggerNormalAttack(BattleCharacter character)
            {
                if (MayAct(character) && character.GetComponent<TargetComponent>().Target is { } target)
                    character
                        .GetComponent<NormalAttackTriggerComponent>()
                        .Trigger(new NormalAttackTriggerComponent_Enemy.Parameter(target));
            }

            public override void TriggerSkillAttack(BattleCharacter character, BattleCharacter? target, int index)
            {
                if (!MayAct(character))
                    return;
                // Who is stunned loses the action, or would try again for ever.
                if (character.GetComponent<StunnableComponent>().IsStun)
                    phase.PhaseCount--;
                else
                    character.GetComponent<SkillComponent>().Trigger(target, index, Instance.RandomSeed);
                // Counts the request, also when a stun has cost the enemy its skill.
                phase.SkillCount++;
            }

            /// <summary>
            /// An action may begin only while the phase is entered and has actions left, so a
            /// request that comes after ExitEnemyPhase is dropped.
            /// </summary>
            private bool MayAct(BattleCharacter character) =>
                character is BattleCharacter_Enemy && phase is { mIsEntered: true, PhaseCount: > 0 };
        }
    }
}
