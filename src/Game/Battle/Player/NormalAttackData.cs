using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>What makes an attack of a chain special.</summary>
public enum EExtraAttackInformation
{
    Critical,

    /// <summary>All dolls of the chain strike together.</summary>
    Synchro,
    Number,
}

/// <summary>One planned normal attack.</summary>
/// <param name="DefenderCharacterId">None when no target was chosen.</param>
public record NormalAttackInformation(
    EDriveType _DriveType,
    CharacterId AttackerCharacterId,
    CharacterId DefenderCharacterId,
    List<EExtraAttackInformation> ExtraInformationList
);

/// <summary>A planned normal attack whose characters have been found.</summary>
public record NormalAttackInformation2(
    BattleCharacter Attacker,
    BattleCharacter Defender,
    EDriveType AttackType,
    List<EExtraAttackInformation> ExtraInformation
)
{
    public bool IsSynchro => ExtraInformation is [EExtraAttackInformation.Synchro, ..];

    public static NormalAttackInformation2 Of(NormalAttackInformation attack) =>
        new(
            BattleManager.Instance.RequireBattleCharacter(attack.AttackerCharacterId),
            BattleManager.Instance.RequireBattleCharacter(attack.DefenderCharacterId),
            attack._DriveType,
            attack.ExtraInformationList
        );
}

/// <summary>The normal attacks that a player has planned for a turn.</summary>
public class NormalAttackData
{
    public List<NormalAttackInformation> InformationList { get; } = [];
}
