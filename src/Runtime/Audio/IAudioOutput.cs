namespace Vantrel.Runtime.Audio;

/// <summary>Takes samples from a mixer and makes them heard.</summary>
public interface IAudioOutput
{
    /// <summary>Whether anybody hears it. Where not, the game itself lets time pass for its sounds.</summary>
    bool IsAudible { get; }

    void Start(Mixer mixer);
    void Stop();
}

/// <summary>No sound, for games without a sound card.</summary>
public sealed class SilentOutput : IAudioOutput
{
    public bool IsAudible => false;

    public void Start(Mixer mixer) { }

    public void Stop() { }
}
