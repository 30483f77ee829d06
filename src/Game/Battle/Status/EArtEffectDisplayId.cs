namespace Vantrel.Battle;

/// <summary>
/// The icon and caption of an art effect. Up to 338 and from 400 to 410 the numbers are those of <see cref="EArtEffectId"/>,
/// and only those with a part to play have a name here too.
/// </summary>
public enum EArtEffectDisplayId
{
    None = 0,
    RevokeStatusDown = 1,
    RevokeStatusBad = 2,
    RevokeStatusUp = 3,
    RevokeStatusGood = 4,

    Attack = 100,
    Defense = 101,
    Skill = 102,
    Burst = 103,
    SpecialAttack = 302,
    DamageCut = 304,

    EnchantAttackRecastSpeedDown = 339,
    EnchantGvgPointDown = 340,
    EnchantCanNotTactics = 341,
    EnchantRaiseBpCost = 342,
    EnchantRaiseTpCost = 343,
    EnchantStopCombo = 344,
    EnchantCanNotUseHealBp = 345,
    EnchantCanNotCoreAssult = 346,
    CoreDefenseUp = 347,
    DamageUpButAttackSuccessDown = 348,
    AttackUpButConsumeHp = 349,
    DamageUpButCanNotCoreAssult = 350,
    AttackDefenseUpOnDeadNumber = 351,
    AttackDefenseUpOnAliveNumber = 352,
    AttackDefenseUpOnBadStatusNumber = 353,
    AttackDefenseUpOnRevokeStatusNumber = 354,
    KillPointUp = 355,

    CoreAssultSuccessDown = 411,
    CanNotUseTactics = 412,
    RaiseBpCost = 413,
    RaiseTpCost = 414,
    StopCombo = 415,
    CanNotCoreAssult = 416,
    CanNotUseHealBp = 417,
    ExtendRecoverTime = 418,
    CoreDefenseDown = 419,
}
