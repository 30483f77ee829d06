using Vantrel.Runtime.Audio;

namespace Vantrel.Media;

/// <summary>Lets an object of the scene speak.</summary>
public abstract class VoiceComponent : Component
{
    /// <summary>Plays a cue and returns its playback; an empty one when there is nothing to play.</summary>
    public abstract Playback Play(string cueName);
    public abstract Playback Play(int cueId);
}
