using Vantrel.Records;

namespace Vantrel.Battle.Quest;

/// <summary>The hit points of a doll or an enemy.</summary>
public class QuestDamageableComponent(BattleCharacter character, StaticBattleComponentData_Damageable data) : DamageableComponent(character, data)
{
    protected override void ProcessDead() { }
    protected override void ProcessRevive() { }
}

/// <summary>A doll's or an enemy's place; it never changes its row.</summary>
public class QuestFormationComponent : FormationComponent
{
    public QuestFormationComponent(BattleCharacter character, int formationId) : base(character) => _FormationId = (FormationId)formationId;

    protected override void ProcessMoveForward() { }
    protected override void ProcessMoveBackward() { }
}

/// <summary>A doll or an enemy takes part from the arrival of its model until it falls or runs away.</summary>
public class QuestCharacterEnableComponent : CharacterEnableComponent
{
    private bool mIsEnable;

    public QuestCharacterEnableComponent(BattleCharacter character) : base(character) => character.OnInitializedCallback += Initialize;

    public override bool IsEnable => mIsEnable;

    private void Initialize(BattleCharacter character)
    {
        var damageable = GetComponent<DamageableComponent>();
        damageable.OnCharacterDeadCallback += _ => Evaluate();
        damageable.OnCharacterReviveCallback += _ => Evaluate();
        if (character.FindComponent<EscapeableComponent>() is { } escapeable) escapeable.OnEscapeStateChangedCallback += _ => Evaluate();
        Evaluate();
    }

    private void Evaluate()
    {
        bool isEscaped = _BattleCharacter.FindComponent<EscapeableComponent>() is { IsEscaped: true };
        bool isEnable = !GetComponent<DamageableComponent>().IsDead && !isEscaped;
        if (isEnable == mIsEnable) return;
        mIsEnable = isEnable;
        OnEnableStateChangedCallback?.Invoke(_BattleCharacter, isEnable);
    }
}
