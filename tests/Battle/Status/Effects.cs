/*
 * Gives a character a static effect without a caster, made by ArtEffectInfo from an id and its
 * values, so tests can prepare a fight.
 */
using Vantrel.Battle;
using Vantrel.Records;

namespace Vantrel.Tests.Battle;

/// <summary>Puts status effects on characters.</summary>
internal static class Effects
{
    public static void Give(BattleCharacter character, EArtEffectId id, params float[] values) =>
        character
            .GetComponent<StatusComponent>()
            .AddStatusEffect(null, ArtEffectInfo.CreateStatusEffect(id, values, EEnableType.Static, 0)!);
}
