/*
 * Gives a guild battle's player his own versions of five components, nested here so that only his
 * class can build them. Server data comes in through NetworkCharacterComponent_Private, which sets
 * his row first and then hands score, status, tactics and doll data to the components that hold
 * them. His HP come from below: a change in a doll's HP makes DamageableComponent_Private sum his
 * dolls again and, on reaching zero or leaving it, reserve a fall or a revival. Both that
 * component and FormationComponent_Private act by queueing commands on his own list.
 */
using Vantrel.Battle.ActionCommand;
using Vantrel.Battle.Gvg.ActionCommand;
using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

public partial class BattleCharacter_Player_Gvg
{
    private sealed class FormationComponent_Private(BattleCharacter player) : FormationComponent(player)
    {
        protected override void ProcessMoveForward() =>
            Move(new Command_ChangeFormationToForward.InitialData(_BattleCharacter), EPlayerVoiceName.Battle_Forward);

        protected override void ProcessMoveBackward() =>
            Move(new Command_ChangeFormationToBackward.InitialData(_BattleCharacter), EPlayerVoiceName.Battle_Backward);

        // A tick later, so that a fall which the same update brings is shown first.
        private void Move(Command.InitialDataBase command, EPlayerVoiceName voice) =>
            GvgBattleManager.Timers.RegisterOneTick(() =>
            {
                // The command's data was built when the move was asked for; only the queueing and
                // the voice wait for the tick.
                _BattleCharacter.Queue(command);
                _BattleCharacter.Say((int)voice);
            });
    }

    private sealed class NetworkCharacterComponent_Private(BattleCharacter player) : NetworkCharacterComponent(player)
    {
        public override void InitializeDynamicData(float time, DynamicBattleCharacterData data)
        {
            // The row has to be set first: IsForward reads it from the formation component, and
            // the visibility two lines down depends on it.
            UpdateDynamicDataUnlockable(time, data);
            GetComponent<BasicInformationComponent_Player>().InitializeProperty();
            _BattleCharacter.SetVisible(_BattleCharacter.IsForward());
            UpdateDynamicDataInternal(time, data);
        }

        /// <summary>
        /// Replaces row and index together, so a row shown early by MoveToRow gives way to the
        /// server's here.
        /// </summary>
        protected override void UpdateDynamicDataUnlockable(float time, DynamicBattleCharacterData data) =>
            GetComponent<FormationComponent>()._FormationId = (FormationId)data.As<DynamicPlayerData>().FormationId;

        protected override void UpdateDynamicDataInternal(float time, DynamicBattleCharacterData data)
        {
            var record = data.As<DynamicPlayerData>();
            GetComponent<ScoreComponent>().Score = record.CurrentScore;
            GetComponent<BasicInformationComponent_Player>()
                .UpdatePlayerInformation(record.AttackedCount, record.KilledCount, record.ShootedCount);
            GetComponent<GvgStatusComponent>().UpdateStatusEffect(record);
            GetComponent<TacticsComponent>().UpdateTactics(record._DynamicTacticsComponentData);
            foreach (var ofDoll in record._DynamicDollDataList)
            {
                // A doll that this battle does not know, or an id that belongs to something else,
                // is passed over and the rest are still updated.
                if (GvgBattleManager.Instance.Known(ofDoll._CharacterId) is not BattleCharacter_Doll doll)
                    continue;
                doll.GetComponent<NetworkCharacterComponent>().UpdateDynamicData(time, ofDoll);
                // The status effects come from the player's record, not from the doll's own, so
                // his dolls all get the same source.
                doll.GetComponent<GvgStatusComponent>().UpdateStatusEffect(record);
            }
        }
    }

    /// <summary>His HP are those of his dolls together.</summary>
    private sealed class DamageableComponent_Private : DamageableComponent
    {
        /// <summary>
        /// Held from construction, so that OnDestroy unsubscribes from the same battle that
        /// Initialize subscribed to, even if Instance has changed since.
        /// </summary>
        private readonly BattleManager mBattle = BattleManager.Instance;
        /// <summary>
        /// Room for one command only. If he falls and is revived while a duel holds commands back,
        /// the revival replaces the fall and the fall is not queued.
        /// </summary>
        private Command.InitialDataBase? mReserveCommandData;
        private int mMaxHp;
        private int mHp;

        /// <summary>
        /// The sums need his dolls, so they wait until he is initialized; until then both HP values
        /// are 0.
        /// </summary>
        public DamageableComponent_Private(BattleCharacter player)
            : base(player, null) => player.OnInitializedCallback += Initialize;

        public override int MaxHp => mMaxHp;
        public override int Hp
        {
            get => mHp;
            // Writes are ignored, because the value is derived: to change his HP, change a doll's.
            set { }
        }

        protected override void ProcessDead() => ProcessCommand(new Command_Dead.InitialData(_BattleCharacter));

        protected override void ProcessRevive() => ProcessCommand(new Command_Revive.InitialData(_BattleCharacter));

        protected override void OnDestroy() => mBattle.OnStateTypeChangedCallback -= OnStateTypeChanged;

        /// <summary>
        /// Runs once, as it unsubscribes itself; a second run would add the dolls to the sums
        /// again. Dolls with 300 of 500 and 0 of 400 HP give him 300 of 900. The maximum is not
        /// summed again later.
        /// </summary>
        private void Initialize(BattleCharacter player)
        {
            player.OnInitializedCallback -= Initialize;
            foreach (var doll in player.SlaveList.Select(doll => doll.GetComponent<DamageableComponent>()))
            {
                mMaxHp += doll.MaxHp;
                mHp += doll.Hp;
                doll.OnHpChangedCallback += RefreshHp;
            }
            mBattle.OnStateTypeChangedCallback += OnStateTypeChanged;
        }

        /// <summary>
        /// Sums afresh instead of applying a difference, and stores the result before telling
        /// listeners, so they read the new value. From 120 to 0 he falls, from 0 to 50 he is
        /// revived, and from 120 to 50 only the HP callback is raised.
        /// </summary>
        private void RefreshHp(DamageableComponent changed)
        {
            int old = mHp;
            mHp = _BattleCharacter.SlaveList.Sum(DuelBeginInfo.HpOf);
            OnHpChangedCallback?.Invoke(this);
            if (mHp == 0)
            {
                OnCharacterDeadCallback?.Invoke(this);
                ProcessDead();
            }
            else if (old == 0)
                ProcessRevive();
        }

        // The phases of a duel wait until all is shown, and his fall waits for the duel's end.
        private void ProcessCommand(Command.InitialDataBase command)
        {
            // Reserves first and then tries at once with the present state: outside DuelCore the
            // command is queued within this call, otherwise the next change to another state
            // queues it.
            mReserveCommandData = command;
            OnStateTypeChanged(mBattle.CurrentStateType);
        }

        private void OnStateTypeChanged(BattleManager.EStateType type)
        {
            if (type == BattleManager.EStateType.DuelCore || mReserveCommandData is not { } command)
                return;
            // Emptied before queueing, so that the command is not queued again by a later state
            // change.
            mReserveCommandData = null;
            _BattleCharacter.Queue(command);
        }
    }

    private sealed class CharacterEnableComponent_Private(BattleCharacter player) : CharacterEnableComponent(player)
    {
        public override bool IsEnable => _BattleCharacter.IsForward() && !_BattleCharacter.IsDead();
    }

    private sealed class TargetComponent_GvgPlayer(BattleCharacter player) : TargetComponent(player)
    {
        /// <summary>
        /// The two teams have the indices 0 and 1, so the exclusive or turns one into the other.
        /// The first living opponent in list order is taken, whichever row he stands in.
        /// </summary>
        protected override void OnLostTarget() =>
            Target = BattleManager
                .Instance.TeamList[_BattleCharacter.TeamId ^ 1]
                .CharacterList.Find(opponent => !opponent.IsDead());
    }
}
