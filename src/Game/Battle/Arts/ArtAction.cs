/*
 * Decides what an art does from its pair of verb and effect code. Find looks in a fixed table
 * first, then falls back to one shared default for verbs that give status effects, and returns
 * null for any other pair, which Art treats as doing nothing. An action is three functions: one
 * tells whether the art takes hold, one marks a damaging hit, one writes the outcome for a target.
 * The small factories at the end replace only the functions their kind needs. Actions keep no
 * state of their own, so many arts can share one.
 */
using Vantrel.Records;
using static Vantrel.Records.EEffectCode;
using static Vantrel.Records.EVerbCode;
using Bad = Vantrel.Battle.EStatusBadType;

namespace Vantrel.Battle;

/// <summary>What arts of one verb and effect do. The default gives the target a status effect and always succeeds.</summary>
internal sealed partial class ArtAction
{
    public delegate bool CheckFunction(
        Art art,
        BattleCharacter attacker,
        BattleCharacter target,
        float effectRate,
        RandomValue randomValue
    );
    public delegate void DamageFunction(
        Art art,
        DamageResultData_SkillBurst result,
        BattleCharacter attacker,
        float effectRate,
        RandomValue randomValue
    );
    /// <summary>
    /// Returns false when the target is left without any outcome, which Art.ApplyToTargetResultData
    /// passes on.
    /// </summary>
    public delegate bool TargetFunction(Art art, TargetResultData result, BattleCharacter attacker, float effectRate);

    /// <summary>
    /// Built with no replacements, so it is made entirely of the defaults of the three properties
    /// below.
    /// </summary>
    private static readonly ArtAction sArtActionDefault = new();

    /// <summary>
    /// Pairs with behaviour of their own. Keys are set through the indexer, so a repeated pair
    /// would silently replace the earlier one. Fix and Proportion ignore the effect rate, and
    /// Proportion counts from the attacker's maximum life: 2000 with a value of 0.5 gives 1000
    /// fixed damage. SameHp doubles the healing when attacker and target share a force type.
    /// </summary>
    private static readonly Dictionary<(EVerbCode, EEffectCode), ArtAction> sExecuteList = new()
    {
        [(Revoke, Buff)] = Revoking(EStatusEffectType.StatusUp),
        [(Revoke, Debuff)] = Revoking(EStatusEffectType.StatusDown),
        [(Revoke, Good)] = Revoking(EStatusEffectType.StatusGood),
        [(Revoke, EEffectCode.Bad)] = Revoking(EStatusEffectType.StatusBad),

        [(Damage, EEffectCode.None)] = Damaging((_, _, _, _, _) => { }),
        [(Damage, IgnoreDefense)] = Damaging(Damage_IgnoreDefense),
        [(Damage, Alignment)] = Damaging((_, result, _, _, _) => result.SetAlignment()),
        [(Damage, LinkedLife)] = Damaging(Damage_LinkedLife),
        [(Damage, Fix)] = Damaging((art, result, _, _, _) => result.SetFixDamage((int)art.GetEffectValue(0))),
        [(Damage, Proportion)] = Damaging(
            (art, result, attacker, _, _) => result.SetFixDamage((int)(MaxHp(attacker) * art.GetEffectValue(0)))
        ),

        [(EVerbCode.Heal, Hp)] = Acting((art, result, _, rate) => Healed(art, result, rate, 1)),
        [(EVerbCode.Heal, SameHp)] = Acting(
            (art, result, attacker, rate) => Healed(art, result, rate, attacker.ForceType == result.Target.ForceType ? 2 : 1)
        ),
        [(EVerbCode.Heal, Life)] = Acting(
            (art, result, _, rate) => result.AddReviveHp((int)(art.GetEffectValue(0) * rate * MaxHp(result.Target)))
        ),

        [(Abnormal, Sleep)] = Ailing(Bad.Sleep),
        [(Abnormal, HighSleep)] = Ailing(Bad.SleepHigh),
        [(Abnormal, Poison)] = Ailing(Bad.Poison),
        [(Abnormal, HighPoison)] = Ailing(Bad.PoisonHigh),
        [(Abnormal, Dark)] = Ailing(Bad.Dark),
        [(Abnormal, HighDark)] = Ailing(Bad.DarkHigh),
        [(Abnormal, WeakAbnormal)] = Ailing(Bad.WeakAbnormal),
        [(Abnormal, WeakDamage)] = Ailing(Bad.WeakDamage),
        [(Abnormal, CanNotUseSkill)] = Ailing(Bad.CanNotUseSkill),

        [(EnemyAction, NextTurn)] = Acting(EnemyAction_NextTurn),
        [(EnemyAction, Change)] = Acting((art, result, _, _) => result.SetChange((int)art.GetEffectValue(0))),
        [(EnemyAction, Escape)] = Acting((_, result, _, _) => result.SetEscape()),
        [(EnemyAction, Nothing)] = Acting((_, result, _, _) => result.SetNothing()),
    };

    // Arts of these verbs give their target the status effect that belongs to verb and effect.
    private static readonly EVerbCode[] sStatusVerbs = [LimitedBuff, LimitedDebuff, LimitedChange, LimitedEnchant];

    /// <summary>
    /// These defaults are set first and then overwritten by what a factory names, so whatever it
    /// leaves out keeps the behaviour given here.
    /// </summary>
    public CheckFunction CheckSuccess { get; private init; } = (_, _, _, _, _) => true;
    public DamageFunction ApplyToDamage { get; private init; } = (_, _, _, _, _) => { };
    public TargetFunction ApplyToTarget { get; private init; } = GiveStatusEffect;

    /// <summary>None for codes that mean nothing together.</summary>
    public static ArtAction? Find(EVerbCode verb, EEffectCode effect)
    {
        // No pair in the table has one of the status verbs, so the two ways do not compete.
        if (sExecuteList.TryGetValue((verb, effect), out var action))
            return action;
        // Both tests are needed. LimitedBuff with Attack passes and gets the default. BasicBuff
        // with Attack has an effect id but not a status verb, and LimitedDebuff with Guard has the
        // verb but no id, so both end as null.
        return sStatusVerbs.Contains(verb) && ArtEffectIdCreator.Create(verb, effect) != EArtEffectId.None
            ? sArtActionDefault
            : null;
    }

    /// <summary>
    /// ApplyToTarget stays GiveStatusEffect here, so damage arts have to be applied through
    /// ApplyToDamage.
    /// </summary>
    private static ArtAction Damaging(DamageFunction apply) => new() { ApplyToDamage = apply };

    /// <summary>
    /// Wraps an act that has no answer so that it always counts as done, even when it healed 0.
    /// </summary>
    private static ArtAction Acting(Action<Art, TargetResultData, BattleCharacter, float> act) =>
        new()
        {
            ApplyToTarget = (art, result, attacker, rate) =>
            {
                act(art, result, attacker, rate);
                return true;
            },
        };

    /// <summary>
    /// The first value, scaled by the rate, goes into the roll; the second, unscaled, goes into the
    /// ailment. Applying does not roll again, so the caller has to ask CheckSuccess beforehand.
    /// </summary>
    private static ArtAction Ailing(EStatusBadType type) =>
        new()
        {
            CheckSuccess = (art, attacker, target, rate, randomValue) =>
                StatusBadCreator.TakesHold(type, attacker, target, art.GetEffectValue(0) * rate, randomValue),
            ApplyToTarget = (art, result, _, _) => Give(result, StatusBadCreator.Create(type, art.GetEffectValue(1))),
        };

    /// <summary>
    /// The wish to revoke is recorded in any case, while the answer tells whether the target has
    /// something of that type that can be revoked.
    /// </summary>
    private static ArtAction Revoking(EStatusEffectType type) =>
        new()
        {
            ApplyToTarget = (_, result, _, _) =>
            {
                result.SetRevoke(type);
                return TargetResultData.CanRevoke(result.Target, type);
            },
        };
}
