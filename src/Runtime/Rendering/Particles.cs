namespace Vantrel.Runtime;

/// <summary>An effect of many small pictures.</summary>
public class Particles : Component
{
    public bool IsPlaying { get; private set; }

    /// <summary>Whether anything of the effect, or of the effects below it, is still to be seen.</summary>
    public bool IsAnyAlive => Object.GetAllInChildren<Particles>().Exists(effect => effect.IsPlaying);

    public void Play() => IsPlaying = true;

    /// <summary>Ends the flow of new particles.</summary>
    public void Stop() => IsPlaying = false;
}
