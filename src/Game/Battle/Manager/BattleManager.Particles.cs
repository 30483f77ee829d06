/*
 * Keeps hold of the hit effects of a battle until they have died down, then destroys their
 * objects. BeginToCollectParticle listens for new effects and starts a regular check that drops
 * the finished ones. EndToCollectParticle stops only the listening, so effects already playing can
 * still run out. ClearPlayingParticle stops the check and ends the rest, which is why Dispose
 * calls it second.
 */
using Vantrel.Cutscene;

namespace Vantrel.Battle;

public partial class BattleManager
{
    /// <summary>The effects of hits that still are to be seen. Nobody else ends them.</summary>
    public HashSet<Particles> PlayingParticleList { get; } = [];

    public void BeginToCollectParticle()
    {
        // The callback is static and would keep this battle reachable until EndToCollectParticle
        // removes the handler.
        PlayDamageEffect.OnParticleEffectPlayedCallback += CollectParticle;
        ServiceLocator.Require<TimerManager>().RegisterUpdate(CheckParticleFinished, EUpdateFrequency.Frequency_1);
    }

    public void EndToCollectParticle() => PlayDamageEffect.OnParticleEffectPlayedCallback -= CollectParticle;

    public void ClearPlayingParticle()
    {
        ServiceLocator.Get<TimerManager>()?.UnregisterUpdate(CheckParticleFinished);
        EndPlayingParticles();
    }

    /// <summary>Takes away the effects that are playing; those to come are still collected.</summary>
    public void EndPlayingParticles()
    {
        foreach (var effect in PlayingParticleList)
        {
            effect.Stop();
            ResourceManager.Instance.DestroyGameObject(effect.Object);
        }
        PlayingParticleList.Clear();
    }

    private void CollectParticle(Particles effect) => PlayingParticleList.Add(effect);

    private void CheckParticleFinished()
    {
        // Removing from a HashSet does not break its enumeration in modern .NET, but adding to it
        // here would.
        foreach (var effect in PlayingParticleList)
        {
            if (effect.IsAnyAlive)
                continue;
            ResourceManager.Instance.DestroyGameObject(effect.Object);
            PlayingParticleList.Remove(effect);
        }
    }
}
