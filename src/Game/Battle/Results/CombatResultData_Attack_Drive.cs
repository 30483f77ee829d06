/*
 * Gathers the attacks of one drive, one for each target, and sums their hits in two ways.
 * AttackerDamageResultDataList adds up the healing hit by hit across the targets, while the
 * CalculateTotal methods fold all hits into a single result. Attacker, defender and battle type
 * are read from the drive's data. ResultDataList must be filled before the healing list is first
 * read, because that list is then kept.
 */
namespace Vantrel.Battle;

/// <summary>The outcome of one drive of a chain.</summary>
public class CombatResultData_Attack_Drive(DriveResultData driveResultData) : CombatResultDataBase
{
    private DamageResultData_Attacker[] mAttackerDamageResultDataList = [];

    public override BattleCharacter Attacker => _DriveResultData.Attacker;
    public override BattleCharacter Defender => _DriveResultData.Defender;
    public override EBattleTriggerType BattleType => _DriveResultData.DriveType.ToTriggerType();
    public DriveResultData _DriveResultData { get; } = driveResultData;

    /// <summary>One attack for each target.</summary>
    public List<CombatResultData_NormalAttack> ResultDataList { get; } = new(1);

    /// <summary>
    /// The chosen target comes first, even when no attack in the list is aimed at it, and nobody
    /// appears twice.
    /// </summary>
    public IEnumerable<BattleCharacter> Targets => ResultDataList.Select(attack => attack.Defender).Prepend(Defender).Distinct();

    /// <summary>How each hit heals the attacker, over all targets. It is added up for whoever shows it.</summary>
    public IReadOnlyList<DamageResultData_Attacker> AttackerDamageResultDataList
    {
        get
        {
            // An empty array means that nothing has been built yet. Once it has entries, attacks
            // added to ResultDataList are no longer merged by this getter, and calling SetHitCount
            // beforehand replaces this step altogether.
            if (mAttackerDamageResultDataList.Length == 0)
            {
                SetHitCount(Attacker.GetComponent<NormalAttackComponent>().HitCount);
                foreach (var attack in ResultDataList)
                    MergeAttackerDamageResultDataList(attack.AttackerDamageResultDataList);
            }
            return mAttackerDamageResultDataList;
        }
    }

    public void SetHitCount(int hitCount)
    {
        // Drops whatever was merged before; each slot starts again without healing.
        mAttackerDamageResultDataList = new DamageResultData_Attacker[hitCount];
        for (int i = 0; i < hitCount; i++)
            mAttackerDamageResultDataList[i] = new(Attacker, Attacker, EBattleTriggerType.Empty);
    }

    /// <summary>Adds what one target's hits heal. An attack that misses has only one.</summary>
    public void MergeAttackerDamageResultDataList(IReadOnlyList<DamageResultData_Attacker> list)
    {
        // The shorter list sets the limit. With three slots, a missed attack with one entry adds
        // only to slot 0, and entries beyond the last slot are left out.
        for (int i = 0; i < Math.Min(list.Count, mAttackerDamageResultDataList.Length); i++)
            mAttackerDamageResultDataList[i].Add(list[i]);
    }

    public virtual DamageResultData_NormalAttack CalculateTotalNormalAttackResultData()
    {
        // Made anew on each call and filed under the chosen defender, though the hits of all
        // targets go into it.
        var total = new DamageResultData_NormalAttack(Attacker, Defender, BattleType);
        foreach (var attack in ResultDataList)
        foreach (var hit in attack.DamageResultDataList)
            total.Add(hit);
        return total;
    }

    public DamageResultData_Attacker CalculateTotalAttackerResultData()
    {
        var total = new DamageResultData_Attacker(Attacker, Attacker, BattleType);
        // Reads the attacks themselves and not the merged slots, so no hit is cut off by the hit
        // count.
        foreach (var attack in ResultDataList)
        foreach (var hit in attack.AttackerDamageResultDataList)
            total.Add(hit);
        return total;
    }

    /// <summary>All hits as one, ready to be shown, and all that they heal.</summary>
    public (DamageResultData_NormalAttack Damage, DamageResultData_Attacker Attacker) CalculateTotalResultData()
    {
        var damage = CalculateTotalNormalAttackResultData();
        damage.AddParticleEffectAndSoundEffectForNormalAttack();
        return (damage, CalculateTotalAttackerResultData());
    }

    public override void Apply()
    {
        foreach (var attack in ResultDataList)
            attack.Apply();
    }
}
