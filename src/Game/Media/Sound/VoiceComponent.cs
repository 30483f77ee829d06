namespace Vantrel.Media;

/// <summary>Lets an object of the scene speak.</summary>
public abstract class VoiceComponent : Component
{
    /// <summary>Plays a cue and returns the number of its playback; 0 when there is nothing to play.</summary>
    public abstract uint Play(string cueName);
    public abstract uint Play(int cueId);
}
