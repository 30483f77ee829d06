/*
 * Start gets a player and a cue sheet from SoundManager, and both public Play methods look up
 * their cue in that sheet, returning a default Playback without a sound if player, sheet or cue is
 * missing.
 */
using Vantrel.Runtime.Audio;

namespace Vantrel.Media;

/// <summary>Gives an object of a scene the voice that its author chose.</summary>
public class CommonVoiceComponent : VoiceComponent
{
    [Authored]
    public string VoiceId = "";

    [Authored]
    public VoiceType _Type;

    private CuePlayer? mCriPlayer;
    private CueSheet? mSheetFile;

    public override Playback Play(string cueName) => Play(mSheetFile?.Find(cueName));

    public override Playback Play(int cueId) => Play(mSheetFile?.Find(cueId));

    /// <summary>Lets the voice come from where the object stands.</summary>
    public void BindSoundGameObject(SoundGameObjectComponent place) => mCriPlayer?.Source = place.CriGameObject;

    protected override void Start()
    {
        mCriPlayer = ServiceLocator
            .Require<SoundManager>()
            .RegisterVoicePlayer(VoiceId, HashCodeUtility.GetHashCode(this), out mSheetFile, _Type);
        if (Get<SoundGameObjectComponent>() is { } place)
            BindSoundGameObject(place);
    }

    /// <summary>
    /// Must pass the same VoiceId and hash as Start, since together they name the player to dispose
    /// and the sheet to remove; a VoiceId changed in between would leave both registered.
    /// </summary>
    protected override void OnDestroy() =>
        ServiceLocator.Get<SoundManager>()?.UnregisterVoicePlayer(VoiceId, HashCodeUtility.GetHashCode(this));

    private Playback Play(Cue? cue)
    {
        if (cue == null || mCriPlayer == null)
            return default;
        mCriPlayer.SetCue(cue);
        return mCriPlayer.Start();
    }
}
