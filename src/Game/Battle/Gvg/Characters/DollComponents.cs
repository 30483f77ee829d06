using Vantrel.Assets;
using Vantrel.Battle.Gvg.ActionCommand;
using Vantrel.Gui;
using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

/// <summary>A doll's skills in a guild battle. The server counts their rest down.</summary>
public class SkillComponent_Doll_Gvg : SkillComponent_Doll
{
    public SkillComponent_Doll_Gvg(BattleCharacter doll, StaticBattleComponentData_Skill_Doll_Gvg data)
        : base(doll, data)
    {
        CanAcceptSkillInput.OnValueChangedCallback += _ => UpdateCanUseSkill();
        OnRecastTurnChangedCallback += _ => UpdateCanUseSkill();
    }

    public sealed override RecordableObject<bool> CanAcceptSkillInput { get; } = new(true);

    public void UpdateRecastTurn(DynamicLocalPlayerDollData data) =>
        ApplyRecastList([.. data.RemainSkillRecastTurnList.Select(turns => (int)turns)]);

    protected override void OnTriggered(BattleCharacter? target, int index, RandomValue randomValue)
    {
        var skill = (Skill_Active)GetSkill(index);
        GvgBattleManager.Commands.GenerateCommand(
            new Command_SkillAttack_GvgDuel.InitialData(_BattleCharacter, target, skill, randomValue),
            false
        );
        ResetRecast(index);
    }
}

/// <summary>A doll's burst in a guild battle.</summary>
public class BurstComponent_Doll_Gvg(BattleCharacter_Doll doll, StaticBattleComponentData_Burst data) : BurstComponent(doll, data)
{
    public override Skill_Burst BurstSkill { get; } =
        new(BattleManager.Instance.GetSkillData<SkillData_QuestBurst>(doll.MasterData.BurstSkillId), data.Level);
    public override RecordableObject<bool> CanAcceptBurstAttackInput { get; } = new(true);

    protected override void OnTriggered(BattleCharacter? target, RandomValue randomValue)
    {
        GetComponent<BurstPointComponent>().BurstPoint -= BattleConfig.BurstCost;
        _BattleCharacter.Queue(new Command_BurstAttack_GvgDuel.InitialData(_BattleCharacter, target, BurstSkill, randomValue));
    }
}

/// <summary>A burst gauge that also tells of what it has no room for.</summary>
public class GvgDollBurstPointComponent(BattleCharacter doll, float burstCorrection) : BurstPointComponent(doll)
{
    public Action<BurstPointComponent, float>? OnUnclampdBurstPointChangedCallback;

    public override float BurstCorrection => burstCorrection;

    public override float BurstPoint
    {
        set
        {
            OnUnclampdBurstPointChangedCallback?.Invoke(this, value - BurstPoint);
            base.BurstPoint = value;
        }
    }
}

/// <summary>How a doll's normal attack is made up.</summary>
public class NormalAttackComponent_Doll_Gvg(BattleCharacter_Doll doll, StaticBattleComponentData_NormalAttack_Doll_Gvg data)
    : NormalAttackComponent(doll)
{
    public override int AttackCount { get; } = doll.MasterData.AttackCount;
    public override int HitCount { get; } = doll.MasterData.HitCount;

    /// <summary>Her own rest between two attacks. Battles go by the player's.</summary>
    public float RecastTimeDuration => data.RecastTime;
}

/// <summary>
/// Starts the answer of a defending doll. The local player's dolls attack in his chain, and only tell of it here.
/// </summary>
public class NormalAttackTriggerComponent_Doll_Gvg(BattleCharacter doll) : NormalAttackTriggerComponent(doll)
{
    protected override void OnTriggered(TriggerParameter parameter)
    {
        if (_BattleCharacter.OwnerOrSelf.IsLocalPlayer())
            return;
        var target = ((Parameter)parameter).Target;
        ServiceLocator.Require<DuelTeamProviderBase>().GetTeam(target).BeingAttacked();
        GvgBattleManager.Commands.GenerateCommand(new Command_DuelAttack.InitialData(_BattleCharacter, target), false);
    }

    /// <summary>Whom the doll attacks, and how.</summary>
    public class Parameter(BattleCharacter target, EBattleTriggerType battleType) : TriggerParameter
    {
        public BattleCharacter Target => target;
        public EBattleTriggerType BattleType => battleType;
    }
}

/// <summary>A defending doll answers once in a duel.</summary>
public class GvgAiComponent : AiComponent
{
    public GvgAiComponent(BattleCharacter doll)
        : base(doll) => GetComponent<NormalAttackTriggerComponent>().OnTriggeredCallback += _ => CanAttack = false;

    public bool CanAttack { get; private set; } = true;

    public void Reset() => CanAttack = true;
}

/// <summary>The picture of a doll in the details of her skills, for a screen that shows them.</summary>
public class SkillDetailDollIconSpriteComponent(BattleCharacter doll) : BattleCharacterComponent(doll), INullComponent
{
    private readonly Sprite? mCharacterImage_Sprite = ResourceManager.Instance.GetSkillDetailDollIcon(doll.GameObjectPrototypeId);

    public SpriteWidget SkillDetailDollIcon => new(mCharacterImage_Sprite, isAutoRelease: false);

    public static BattleCharacterComponent Null(BattleCharacter character) => new Private_Null(character);

    private sealed class Private_Null(BattleCharacter character) : SkillDetailDollIconSpriteComponent(character)
    {
        public override bool IsNull => true;
    }
}

/// <summary>What it costs to send one of the local player's dolls into an attack.</summary>
public class DriveComponent_Doll_Gvg(BattleCharacter_Doll_Gvg doll) : DriveComponent(doll)
{
    public int BpCost { get; } = doll.BpCost;

    public override List<DriveLane[]> DriveLaneList => throw new InvalidOperationException("in gvg this item get from server");
}
