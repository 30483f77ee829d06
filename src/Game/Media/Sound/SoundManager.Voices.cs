using Vantrel.Runtime.Audio;

namespace Vantrel.Media;

/// <summary>What a voice is for. Its sounds lie in a folder of that name.</summary>
public enum VoiceType
{
    Battle = 0,
    Common = 1,
    Story = 2,
}

public partial class SoundManager
{
    /// <summary>Lets a speaker say one line. There are no voices yet, so this is silent.</summary>
    public void PlayVoice(string cueId, int soundId, VoiceType type) { }

    /// <summary>A player with the voice of one character in a battle. There are no voices yet, so there is none.</summary>
    public CuePlayer? RegisterVoicePlayer(int actorId, int characterId, out CueSheet? sheet)
    {
        sheet = null;
        return null;
    }

    public void UnregisterVoicePlayer(int actorId, int characterId) { }
}
