using Vantrel.Records;

namespace Vantrel.Battle.Quest;

/// <summary>The hit points of a doll or an enemy.</summary>
public class QuestDamageableComponent(BattleCharacter character, StaticBattleComponentData_Damageable data)
    : DamageableComponent(character, data)
{
    protected override void ProcessDead() => QuestCommands.Dead(_BattleCharacter);

    protected override void ProcessRevive()
    {
        _BattleCharacter.EnableRenderers(true);
        QuestCommands.Revive(_BattleCharacter);
    }
}

/// <summary>A doll's or an enemy's place; it never changes its row.</summary>
public class QuestFormationComponent : FormationComponent
{
    public QuestFormationComponent(BattleCharacter character, int formationId)
        : base(character) => _FormationId = (FormationId)formationId;

    protected override void ProcessMoveForward() { }

    protected override void ProcessMoveBackward() { }
}

/// <summary>A doll or an enemy takes part from the arrival of its model until it falls or runs away.</summary>
public class QuestCharacterEnableComponent : CharacterEnableComponent
{
    private bool mIsEnable;

    public QuestCharacterEnableComponent(BattleCharacter character)
        : base(character) => character.OnInitializedCallback += Initialize;

    public override bool IsEnable => mIsEnable;

    private void Initialize(BattleCharacter character)
    {
        var damageable = GetComponent<DamageableComponent>();
        damageable.OnCharacterDeadCallback += _ => Evaluate();
        damageable.OnCharacterReviveCallback += _ => Evaluate();
        if (character.FindComponent<EscapeableComponent>() is { } escapeable)
            escapeable.OnEscapeStateChangedCallback += _ => Evaluate();
        Evaluate();
    }

    private void Evaluate()
    {
        bool isEscaped = _BattleCharacter.FindComponent<EscapeableComponent>() is { IsEscaped: true };
        bool isEnable = !GetComponent<DamageableComponent>().IsDead && !isEscaped;
        if (isEnable == mIsEnable)
            return;
        mIsEnable = isEnable;
        OnEnableStateChangedCallback?.Invoke(_BattleCharacter, isEnable);
    }
}

/// <summary>Shows the name and HP over a doll or an enemy only while the sides take their turns.</summary>
public class QuestCharacterInfoComponent : CharacterInfoComponent
{
    private const BattleManager.EStateType Fighting =
        BattleManager.EStateType.BattleLoop | BattleManager.EStateType.PhaseBegin | BattleManager.EStateType.PhaseEnd;

    private readonly BattleManager mManager = BattleManager.Instance;

    public QuestCharacterInfoComponent(BattleCharacter character)
        : base(character)
    {
        mManager.OnStateTypeChangedCallback += OnStateTypeChanged;
        character.OnInitializedCallback += Initialize;
    }

    protected override void OnDestroy() => mManager.OnStateTypeChangedCallback -= OnStateTypeChanged;

    // Somebody may also come or rise in the midst of a turn.
    private void Initialize(BattleCharacter character)
    {
        GetComponent<DamageableComponent>().OnCharacterReviveCallback += _ => OnStateTypeChanged(mManager.CurrentStateType);
        OnStateTypeChanged(mManager.CurrentStateType);
    }

    private void OnStateTypeChanged(BattleManager.EStateType state) => IsVisible = (state & Fighting) != 0;
}
