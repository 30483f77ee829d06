namespace Vantrel.Battle.ActionCommand;

/// <summary>
/// A chain of normal attacks, computed when its turn comes. It is shown attack by attack, or as one over-drive or synchro scene;
/// then the dolls return and get what their drives have gathered.
/// </summary>
public abstract partial class Command_NormalAttack_List(Command_NormalAttack_List.InitialData initialData)
    : ResultCommand<Command_NormalAttack_List.InitialData, CombatResultData_Attack_List>(initialData)
{
    private const int CameraVariations = 3;

    private int mCameraVariationIndex;
    private float mCameraFov;
    private Bystanders? mBystanders;

    public CombatResultCache ResultCache { get; private set; } = CombatResultCache.Dummy;

    public AttackState CurrentState
    {
        get => field ??= GetAttackStateFactory().CreateNull(this);
        set
        {
            CurrentState.OnExit();
            field = value;
            value.OnEnter();
        }
    }

    protected abstract CombatProcessSequence_Attack_List CreateCombatProcessSequence(
        CombatProcessSequence_Attack_List.Arguments arguments
    );

    protected abstract AttackStateFactory GetAttackStateFactory();

    /// <summary>The dolls of the attacking side.</summary>
    protected virtual List<BattleCharacter> GetDollList() => Battle.OwnPlayer.SlaveList;

    protected override void OnEnterExecute()
    {
        Battle.PushCanAcceptInput(false);
        var cutin = _InitialData._DriveEffectCutinId;
        var random = RandomValue.Create(Battle.RulesRandom.Int(0, int.MaxValue));
        var sequence = CreateCombatProcessSequence(new(_InitialData.AttackInformationList, cutin, random));
        Compute(sequence);
        ResultCache = sequence.ResultCache;
        var states = GetAttackStateFactory();
        mCameraFov = Camera.Main?.FieldOfView ?? 0;
        CurrentState =
            cutin.IsSynchroDrive ? states.CreateSynchroAttack(this)
            : cutin.IsOverDrive ? states.CreateOverDrive(this)
            : CreateFirstAttack(states);
    }

    protected override void OnExitExecute()
    {
        RestoreData();
        SetDollsVisible(true);
        Battle.PopCanAcceptInput();
    }

    private AttackState CreateFirstAttack(AttackStateFactory states)
    {
        if (ResultData.AttackResultDataList.Count == 0)
            return states.CreateReturn(this);
        mCameraVariationIndex = ShowRandom.Source.Int(0, CameraVariations);
        return states.CreateFirstAttack(this);
    }

    private void RestoreData()
    {
        Camera.Main?.FieldOfView = mCameraFov;
        mBystanders?.Show();
    }

    /// <summary>Hides the other side but for a target and these.</summary>
    private void ClearViewOf(BattleCharacter target, IEnumerable<BattleCharacter> struck)
    {
        mBystanders?.Show();
        mBystanders = Bystanders.Hide(Bystanders.Beside(target).Except(struck));
    }

    private void SetDollsVisible(bool isVisible)
    {
        if (!BattleScene.IsShown)
            return;
        foreach (var doll in GetDollList())
            if (!doll.IsDead())
                doll.SetVisible(isVisible);
    }

    /// <summary>The planned attacks, and what they are together.</summary>
    public abstract class InitialData(List<NormalAttackInformation2> attackInformationList, DriveEffectCutinId driveEffectCutinId)
        : InitialDataBase
    {
        public List<NormalAttackInformation2> AttackInformationList => attackInformationList;
        public DriveEffectCutinId _DriveEffectCutinId => driveEffectCutinId;
    }

    /// <summary>Makes the states of a chain; each kind of battle has attacks and a return of its own.</summary>
    public abstract class AttackStateFactory
    {
        public virtual AttackState CreateNull(Command_NormalAttack_List owner) => new AttackState_Null(owner);

        public virtual AttackState CreateDriveEffect(Command_NormalAttack_List owner) => new AttackState_DriveEffect(owner);

        public virtual AttackState CreateFirstAttack(Command_NormalAttack_List owner) =>
            new AttackState_FirstAttack(owner, AttackTrigger);

        /// <param name="count">The attacks shown so far.</param>
        public virtual AttackState CreateSecondAttack(Command_NormalAttack_List owner, int count) =>
            new AttackState_SecondAttack(owner, count, AttackTrigger);

        public virtual AttackState CreateThirdAttack(Command_NormalAttack_List owner, int count) =>
            new AttackState_ThirdAttack(owner, count, AttackTrigger);

        public virtual AttackState CreateSynchroAttack(Command_NormalAttack_List owner) => new AttackState_SynchroAttack(owner);

        public virtual AttackState CreateOverDrive(Command_NormalAttack_List owner) => new AttackState_OverDrive(owner);

        public abstract AttackState CreateReturn(Command_NormalAttack_List owner);

        /// <summary>Tells a doll of her attack, for the passive rules that count them.</summary>
        protected abstract void AttackTrigger(CombatResultData_Attack_List result, int attackOrder);
    }
}
