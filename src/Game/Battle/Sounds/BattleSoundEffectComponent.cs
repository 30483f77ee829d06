using Vantrel.Media;
using Vantrel.Runtime.Audio;

namespace Vantrel.Battle;

/// <summary>Plays the sounds of a character from its model.</summary>
public class BattleSoundEffectComponent : Component
{
    private CueSheet? mSheetFile;

    public int ActorId { get; set; }
    public int CharacterId { get; set; }
    public CuePlayer? CriPlayer { get; private set; }
    public PlayerStatus PlayStatus => CriPlayer?.Status ?? PlayerStatus.Error;

    /// <summary>Plays a cue and returns the number of its playback; 0 when there is nothing to play.</summary>
    public uint Play(string cueName) => Play(mSheetFile?.Find(cueName));

    public uint Play(int cueId) => Play(mSheetFile?.Find(cueId));

    /// <summary>Lets its sounds go by the volume of another category.</summary>
    public void SetCategory(string name) => CriPlayer?.Category = name;

    public void SetCategory(int id) => SetCategory(SoundManager.Categories[id]);

    protected override void Start()
    {
        CriPlayer = ServiceLocator.Get<SoundManager>()?.RegisterBattleSfxPlayer(ActorId, CharacterId, out mSheetFile);
        StartInternal();
    }

    /// <summary>Lets the sounds come from where the character is.</summary>
    protected virtual void StartInternal() => CriPlayer?.Source = Get<SoundGameObjectComponent>()?.CriGameObject;

    /// <summary>Before every sound: tells the cues what they choose by, which is nothing here.</summary>
    protected virtual void FlushSoundEngineParameter() { }

    protected override void OnDestroy() => ServiceLocator.Get<SoundManager>()?.UnregisterBattleSfxPlayer(ActorId, CharacterId);

    private uint Play(Cue? cue)
    {
        if (CriPlayer == null || cue == null)
            return 0;
        FlushSoundEngineParameter();
        CriPlayer.SetCue(cue);
        return CriPlayer.Start().Id;
    }
}
