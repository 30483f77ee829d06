using Vantrel.Media;
using Vantrel.Runtime.Audio;

namespace Vantrel.Battle;

/// <summary>Lets someone speak in a battle.</summary>
public abstract class BattleVoiceComponent : VoiceComponent
{
    private CueSheet? mSheetFile;

    public CuePlayer? CriPlayer { get; private set; }

    public override Playback Play(string cueName) => Play(mSheetFile?.Find(cueName));

    public override Playback Play(int cueId) => Play(mSheetFile?.Find(cueId));

    protected abstract CuePlayer? CreateCriPlayer(out CueSheet? sheet);

    protected virtual void InternalInitialize() { }

    protected virtual void InternalFinalize() { }

    /// <summary>Before every line: tells the cues what they choose their sounds by.</summary>
    protected virtual void FlushSoundEngineParameter() { }

    protected override void Start()
    {
        CriPlayer = CreateCriPlayer(out mSheetFile);
        InternalInitialize();
        StartInternal();
    }

    /// <summary>Lets the voice come from where its owner is.</summary>
    protected virtual void StartInternal() => CriPlayer?.Source = Get<SoundGameObjectComponent>()?.CriGameObject;

    protected override void OnDestroy() => InternalFinalize();

    private Playback Play(Cue? cue)
    {
        if (CriPlayer == null || cue == null)
            return default;
        FlushSoundEngineParameter();
        CriPlayer.SetCue(cue);
        return CriPlayer.Start();
    }
}
