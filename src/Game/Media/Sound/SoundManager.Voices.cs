using System.Globalization;
using Vantrel.Runtime.Audio;

namespace Vantrel.Media;

/// <summary>What a voice is for. Its sounds lie in a folder of that name.</summary>
public enum VoiceType
{
    Battle = 0,
    Common = 1,
    Story = 2,
}

// Speakers on screen keep a player of their own; every other line is played once and forgotten.
public partial class SoundManager
{
    private readonly Dictionary<int, CuePlayer> mVoicePlayerMap = [];
    private readonly Dictionary<int, DynamicVoicePlayer> mDynamicVoicePlayerMap = [];
    private int mVoiceLines;

    /// <summary>A player for a speaker on screen, who may speak once the sheet is loaded.</summary>
    public CuePlayer? RegisterVoicePlayer(string actorId, int characterId, out CueSheet? sheet, VoiceType type)
    {
        sheet = null;
        if (!Initialized)
            return null;
        UnregisterVoicePlayer(actorId, characterId);
        string name = VoiceName(actorId, characterId);
        sheet = LoadVoice(name, actorId, type);
        var player = CreatePlayer();
        mVoicePlayerMap[HashCodeUtility.GetHashCode(name)] = player;
        return player;
    }

    public CuePlayer? RegisterVoicePlayer(int actorId, int characterId, out CueSheet? sheet) =>
        RegisterVoicePlayer(Decimal(actorId), characterId, out sheet, VoiceType.Battle);

    public void UnregisterVoicePlayer(string actorId, int characterId)
    {
        string name = VoiceName(actorId, characterId);
        if (!mVoicePlayerMap.Remove(HashCodeUtility.GetHashCode(name), out var player))
            return;
        player.Dispose();
        App.Audio.RemoveSheet(name);
    }

    public void UnregisterVoicePlayer(int actorId, int characterId) => UnregisterVoicePlayer(Decimal(actorId), characterId);

    /// <summary>Lets a speaker say one line as soon as it is loaded. Lines may overlap.</summary>
    public void PlayVoice(string cueId, int soundId, VoiceType type)
    {
        if (!Initialized)
            return;
        // Numbered, as two lines of one speaker may begin in the same moment.
        string name = $"Voice_{cueId}_line{Decimal(++mVoiceLines)}";
        int key = HashCodeUtility.GetHashCode(name);
        var line = new DynamicVoicePlayer(
            cueId,
            soundId,
            key,
            name,
            LoadVoice(name, cueId, type),
            hash => mDynamicVoicePlayerMap.Remove(hash)
        );
        mDynamicVoicePlayerMap[key] = line;
        line.Play();
    }

    public void PlayVoice(int cueId, int soundId, VoiceType type) => PlayVoice(Decimal(cueId), soundId, type);

    /// <summary>Ends what is known under a key, and every line of the speaker with this number.</summary>
    public void StopVoice(int cueId)
    {
        mVoicePlayerMap.GetValueOrDefault(cueId)?.Stop(true);
        foreach (var (key, line) in mDynamicVoicePlayerMap)
            if (key == cueId || line.Speaker == Decimal(cueId))
                line.StopWithoutReleaseTime();
    }

    public void StopAllVoice()
    {
        foreach (var player in mVoicePlayerMap.Values)
            player.Stop(true);
        foreach (var line in mDynamicVoicePlayerMap.Values)
            line.StopWithoutReleaseTime();
    }

    private static string Decimal(int number) => number.ToString(CultureInfo.InvariantCulture);

    private static string VoiceName(string actorId, int characterId) => $"Voice_{actorId}_{Decimal(characterId)}";

    internal static CueSheet? LoadVoice(string name, string speaker, VoiceType type) =>
        Load(name, $"Voice/{type}Voice/{speaker}", inBackground: true);

    private void FinalizeVoices()
    {
        foreach (var player in mVoicePlayerMap.Values)
            player.Dispose();
        foreach (var line in mDynamicVoicePlayerMap.Values.ToArray())
            line.Release();
        mVoicePlayerMap.Clear();
    }
}
