/*
 * Gives each shared value an integer key, hashed from the name of its own field when the class is
 * initialised.
 */
namespace Vantrel.Battle;

/// <summary>What the nodes of a battle's decisions tell each other.</summary>
public static class BattleAiKey
{
    /// <summary>
    /// Through nameof the key follows the field's name, so renaming a field changes its number too,
    /// and code that hashes the old text would miss the entry. Being set at run time, these keys
    /// cannot serve as case labels.
    /// </summary>
    public static readonly int AttackerQueue = HashCodeUtility.GetHashCode(nameof(AttackerQueue));
    public static readonly int SkillUserList = HashCodeUtility.GetHashCode(nameof(SkillUserList));
    public static readonly int SkillUser = HashCodeUtility.GetHashCode(nameof(SkillUser));
    public static readonly int SkillIndex = HashCodeUtility.GetHashCode(nameof(SkillIndex));
    public static readonly int AttackerList = HashCodeUtility.GetHashCode(nameof(AttackerList));
    public static readonly int Attacker = HashCodeUtility.GetHashCode(nameof(Attacker));
    public static readonly int EnemyActionInfo = HashCodeUtility.GetHashCode(nameof(EnemyActionInfo));

    /// <summary>The drives to choose.</summary>
    public static readonly int DollIndexList = HashCodeUtility.GetHashCode(nameof(DollIndexList));
    public static readonly int BeginTime = HashCodeUtility.GetHashCode(nameof(BeginTime));
    public static readonly int IsTimerRunning = HashCodeUtility.GetHashCode(nameof(IsTimerRunning));
}
