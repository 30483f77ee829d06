/*
 * Builds the rows of the effect table: each method fixes the status type, the icon and the
 * function that creates the status effect, so that a row states only what sets it apart. These
 * functions run when CreateStatusEffect is called, not while the table is built, and read their
 * numbers from the value list passed at that time. Where a method gives no icon, the constructor
 * casts the effect's id to one.
 */
using Vantrel.Records;
using Bad = Vantrel.Battle.EStatusBadType;
using Icon = Vantrel.Battle.EArtEffectDisplayId;
using Rate = Vantrel.Battle.StatusEffectUpDownParameter.Rate;
using Traits = Vantrel.Battle.StatusEffectGoodBadParameter;

namespace Vantrel.Battle;

// The kinds of entries that the table of effects is made of.
public partial class ArtEffectInfo
{
    /// <summary>Takes other effects away; nothing of it lies on a character.</summary>
    private static ArtEffectInfo Revoke(EArtEffectId id) => new(id, EStatusEffectType.None, null);

    /// <summary>
    /// Uses only values[0], so an empty list throws when the effect is created. AttackRateUp with
    /// [0.2] makes a StatusEffect_UpDown of 0.2 on Rate.Attack.
    /// </summary>
    private static ArtEffectInfo Up(EArtEffectId id, Rate rate) =>
        new(id, EStatusEffectType.StatusUp, (_, values, type, time) => new StatusEffect_UpDown(id, values[0], type, time, rate));

    private static ArtEffectInfo Down(EArtEffectId id, Icon icon, Rate rate) =>
        new(
            id,
            EStatusEffectType.StatusDown,
            (_, values, type, time) => new StatusEffect_UpDown(id, values[0], type, time, rate),
            icon
        );

    private static ArtEffectInfo Good(EArtEffectId id, Action<Traits> apply) =>
        new(
            id,
            EStatusEffectType.StatusGood,
            (_, _, type, time) => new StatusEffect_Good(id, [], type, time, (to, _) => apply(to))
        );

    /// <summary>
    /// Chosen over the overload above when the lambda takes two parameters. It keeps just the first
    /// value, in a new array, and apply gets it from kept[0].
    /// </summary>
    private static ArtEffectInfo Good(EArtEffectId id, Action<Traits, float> apply) =>
        new(
            id,
            EStatusEffectType.StatusGood,
            (_, values, type, time) => new StatusEffect_Good(id, [values[0]], type, time, (to, kept) => apply(to, kept[0]))
        );

    /// <summary>A good effect that is more than one value, and has a class of its own.</summary>
    private static ArtEffectInfo Own(EArtEffectId id, Icon icon, CreateFunction create) =>
        new(id, EStatusEffectType.StatusGood, create, icon);

    private static ArtEffectInfo Enchant(EArtEffectId id, Bad ailment) =>
        Own(id, (Icon)id, (_, values, type, time) => new StatusEffect_Enchant(id, values, type, time, ailment));

    private static ArtEffectInfo Draining(EArtEffectId id, StatusEffect_Drain.EType strength) =>
        Own(id, (Icon)id, (_, values, type, time) => new StatusEffect_Drain(id, values, type, time, strength));

    /// <summary>
    /// Reads values[0] even for ailments that ignore it, such as Sleep, so the list may not be
    /// empty. The result is null when StatusBadCreator does not know the ailment.
    /// </summary>
    private static ArtEffectInfo Ailment(EArtEffectId id, Bad ailment, Icon? icon = null) =>
        new(id, EStatusEffectType.StatusBad, (_, values, _, _) => StatusBadCreator.Create(ailment, values[0]), icon);

    /// <summary>Has an icon, but does nothing by itself.</summary>
    private static ArtEffectInfo Shown(EArtEffectId id, Icon? icon = null) => new(id, EStatusEffectType.StatusGood, null, icon);

    private static ArtEffectInfo ShownBad(EArtEffectId id, Icon? icon = null) => new(id, EStatusEffectType.StatusBad, null, icon);

    /// <summary>A good effect with a class of its own, but no icon.</summary>
    private static ArtEffectInfo Marker(EArtEffectId id, CreateFunction create) => Own(id, Icon.None, create);

    /// <summary>
    /// The invoked id names a second effect, such as AttackRateUp, that has its own row in the
    /// table; the new status effect carries it along.
    /// </summary>
    private static ArtEffectInfo OnAttackCount(EArtEffectId id, EArtEffectId invoked) =>
        Marker(id, (_, values, type, time) => new StatusEffect_InvokeOnAttackCount(id, values, type, time, invoked));

    private static ArtEffectInfo OnRestHp(EArtEffectId id, EArtEffectId invoked) =>
        Marker(id, (_, values, type, time) => new StatusEffect_InvokeOnRestHp(id, values, type, time, invoked));

    private static ArtEffectInfo ArtOnDead(EArtEffectId id, EArtEffectId invoked) =>
        Marker(id, (_, values, type, time) => new StatusEffect_InvokeArtOnDead(id, values, type, time, invoked));

    private static ArtEffectInfo BadOnDead(EArtEffectId id, Bad ailment) =>
        Marker(id, (_, values, type, time) => new StatusEffect_InvokeStatusBadOnDead(id, values, type, time, ailment));
}
