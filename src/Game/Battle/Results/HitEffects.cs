/*
 * Gives a result its particles and sounds. For a normal attack, the look of the damage number
 * picks a row from a particle table and a sound table. That pair, like the ids of an art or the
 * lists of another result, ends in the overload that appends to what the result already holds, so
 * repeated calls add up.
 */
using Particle = Vantrel.Battle.EArtParticleEffectId;
using Sound = Vantrel.Battle.EArtSoundEffectId;

namespace Vantrel.Battle;

/// <summary>Gives the hits of normal attacks their particles and sounds.</summary>
public static class IDamageResultData_Extensions
{
    // By EGuiDamageEffectType. All hits of a kind share one list.
    private static readonly Particle[][] sParticles =
    [
        [Particle.NormalAttackHit_Critical],
        [Particle.NormalAttackHit_Normal],
        [Particle.NormalAttackHit_High],
        [Particle.None],
        [Particle.NormalAttackHit_Low],
        [Particle.NormalAttackHit_Low],
        [Particle.NormalAttackHit_High],
    ];
    /// <summary>
    /// Needs the same order and length as sParticles, since one index reads both.
    /// </summary>
    private static readonly Sound[][] sSounds =
    [
        [Sound.NormalAttackHit_Critical],
        [Sound.NormalAttackHit_Normal],
        [Sound.NormalAttackHit_High],
        [Sound.None],
        [Sound.NormalAttackHit_Low],
        [Sound.NormalAttackHit_Low],
        [Sound.NormalAttackHit_High],
    ];

    public static void AddParticleEffectAndSoundEffectForNormalAttack(this IDamageResultData result)
    {
        // Healing gives 3, the row with None; SuperHigh gives 6, the last row, so a new look needs
        // a row in both tables.
        int effect = (int)GuiDamageEffectUtility.GetDamageEffectType(result);
        result.AddParticleEffectAndSoundEffect(sParticles[effect], sSounds[effect]);
    }
}

/// <summary>Collects the particles and sounds of a result.</summary>
public static class IParticleEffectAndSoundEffectResultData_Extensions
{
    public static void AddParticleEffectAndSoundEffect(this IParticleEffectAndSoundEffectResultData result, Art art) =>
        result.AddParticleEffectAndSoundEffect([art.ParticleEffectId], [art.SoundEffectId]);

    public static void AddParticleEffectAndSoundEffect(
        this IParticleEffectAndSoundEffectResultData result,
        IParticleEffectAndSoundEffectResultData other
    ) => result.AddParticleEffectAndSoundEffect(other.ParticleEffectIdList, other.SoundEffectIdList);

    internal static void AddParticleEffectAndSoundEffect(
        this IParticleEffectAndSoundEffectResultData result,
        IReadOnlyList<Particle> particles,
        IReadOnlyList<Sound> sounds
    )
    {
        result.ParticleEffectIdList = Joined(result.ParticleEffectIdList, particles);
        result.SoundEffectIdList = Joined(result.SoundEffectIdList, sounds);
    }

    /// <summary>
    /// An empty list is replaced by the second one itself, without a copy, so a result can hold a
    /// shared table row. Otherwise a new list is built and neither input changes.
    /// </summary>
    private static IReadOnlyList<T> Joined<T>(IReadOnlyList<T> list, IReadOnlyList<T> more) =>
        list.Count == 0 ? more : [.. list, .. more];
}
