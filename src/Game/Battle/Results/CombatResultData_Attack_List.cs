namespace Vantrel.Battle;

/// <summary>The outcome of a whole chain of attacks.</summary>
public class CombatResultData_Attack_List : CombatResultDataBase, ILinkResultData
{
    public CombatResultData_Attack_List(List<NormalAttackInformation2> attacks)
    {
        DriveResultDataList = attacks.ConvertAll(attack => new DriveResultData(attack.Attacker)
        {
            DriveType = attack.AttackType,
        });
        AttackResultDataList = new(attacks.Count);
        var allies = ServiceLocator.Require<TargetFilterBase>().GetAllyAllList(BattleManager.Instance.OwnPlayer);
        LinkResultDataList = new(allies.Count);
        foreach (var ally in allies)
            if (!ally.GetComponent<DamageableComponent>().IsDead)
                LinkResultDataList.Add(new DriveResultData(ally));
        DollList = new(attacks.Count);
        foreach (var attack in attacks)
            if (!attack.IsSynchro)
                DollList.Add(attack.Attacker);
    }

    public override BattleCharacter? Attacker => null;
    public override BattleCharacter? Defender => null;
    public override EBattleTriggerType BattleType => EBattleTriggerType.Empty;

    /// <summary>The extras of each attack.</summary>
    public List<DriveResultData> DriveResultDataList { get; }

    /// <summary>What the whole chain gives to each ally that stands.</summary>
    public List<DriveResultData> LinkResultDataList { get; }

    /// <summary>For changes of HP that belong to no single attack; chains have none so far.</summary>
    public Dictionary<BattleCharacter, IDamageResultData> DamageResultDataList { get; } = [];

    /// <summary>The attacks that took place; a chain ends early when nobody is left to hit.</summary>
    public List<CombatResultData_Attack_Drive> AttackResultDataList { get; }
    public DriveEffectCutinId _DriveEffectCutinId { get; private set; }
    public int ChainCount { get; private set; }

    /// <summary>The attacker of each attack, without the joint blow.</summary>
    public List<BattleCharacter> DollList { get; }

    public bool IsExistDisplayDriveEffect =>
        _DriveEffectCutinId != DriveEffectCutinId.None || LinkResultDataList.Exists(link => link.IsExistDisplayDriveEffect);

    public void SetDriveEffectCutinId(DriveEffectCutinId id) => _DriveEffectCutinId = id;

    public void AddChainCount(int count) => ChainCount += count;

    public DriveResultData? GetLinkDriveResultData(BattleCharacter target)
    {
        foreach (var link in LinkResultDataList)
            if (link.Attacker == target)
                return link;
        return null;
    }

    /// <summary>Gives every ally what its drives have gathered.</summary>
    public void FixResult()
    {
        foreach (var drive in DriveResultDataList)
            GetLinkDriveResultData(drive.Attacker)?.Merge(drive);
        foreach (var link in LinkResultDataList)
            link.FixResult();
    }

    public override void Apply()
    {
        foreach (var attack in AttackResultDataList)
            attack.Apply();
    }
}
