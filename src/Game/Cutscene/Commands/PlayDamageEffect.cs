using Vantrel.Battle;

namespace Vantrel.Cutscene;

/// <summary>Tells the battle of each result that a cut scene has come to; hit points change only by this.</summary>
public static class PlayDamageEffect
{
    private const int NoDamage = 999999;

    private static readonly PerGame<Action<IDamageResultData, bool, int>?> sOnPlayed = new();
    private static readonly PerGame<Action<Particles>?> sOnParticlePlayed = new();

    /// <summary>Takes the result, whether it is shown for the last time, and the damage shown with it.</summary>
    public static Action<IDamageResultData, bool, int>? OnPlayedDamageEffectCallback
    {
        get => sOnPlayed.Value;
        set => sOnPlayed.Value = value;
    }

    /// <summary>Takes the effect of a hit that has just begun to play. Whoever takes it has to end it.</summary>
    public static Action<Particles>? OnParticleEffectPlayedCallback
    {
        get => sOnParticlePlayed.Value;
        set => sOnParticlePlayed.Value = value;
    }

    /// <summary>Reports a whole result at once.</summary>
    public static void Report(IDamageResultData result)
    {
        bool hasNumber = !result.IsAvoid && !result.IsMiss && (result.HasDamage || result.HasHeal || result.HasRevive);
        Multicast.Raise(OnPlayedDamageEffectCallback, result, true, hasNumber ? result.Damage : NoDamage);
    }
}
