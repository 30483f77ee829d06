namespace Vantrel.Media;

/// <summary>Plays music, voices and sound effects.</summary>
public class SoundManager : IService
{
    /// <summary>Plays a sound effect by its number.</summary>
    public virtual void PlaySoundEffect(int id, int priority) { }
}
