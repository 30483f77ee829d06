namespace Vantrel.Battle;

/// <summary>The outcome of one drive of a chain.</summary>
public class CombatResultData_Attack_Drive(DriveResultData driveResultData) : CombatResultDataBase
{
    public override BattleCharacter Attacker => _DriveResultData.Attacker;
    public override BattleCharacter Defender => _DriveResultData.Defender!;
    public override EBattleTriggerType BattleType => _DriveResultData.DriveType.ToTriggerType();
    public DriveResultData _DriveResultData { get; } = driveResultData;
    /// <summary>One attack for each target.</summary>
    public List<CombatResultData_NormalAttack> ResultDataList { get; } = [];
    /// <summary>How each hit heals the attacker, over all targets.</summary>
    public DamageResultData_Attacker[] AttackerDamageResultDataList { get; private set; } = [];

    public void SetHitCount(int hitCount)
    {
        AttackerDamageResultDataList = new DamageResultData_Attacker[hitCount];
        for (int i = 0; i < hitCount; i++) AttackerDamageResultDataList[i] = new(Attacker, Attacker, EBattleTriggerType.Empty);
    }

    public void MergeAttackerDamageResultDataList(DamageResultData_Attacker[] list)
    {
        for (int i = 0; i < list.Length; i++) AttackerDamageResultDataList[i] += list[i];
    }

    public DamageResultData_NormalAttack CalculateTotalNormalAttackResultData()
    {
        var total = new DamageResultData_NormalAttack(Attacker, Defender, BattleType);
        foreach (var attack in ResultDataList)
            foreach (var hit in attack.DamageResultDataList) total += hit;
        return total;
    }

    public DamageResultData_Attacker CalculateTotalAttackerResultData()
    {
        var total = new DamageResultData_Attacker(Attacker, Attacker, BattleType);
        foreach (var attack in ResultDataList)
            foreach (var hit in attack.AttackerDamageResultDataList) total += hit;
        return total;
    }

    public override void Apply()
    {
        foreach (var attack in ResultDataList) attack.Apply();
    }
}
