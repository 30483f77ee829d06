using System.Diagnostics.CodeAnalysis;
using Vantrel.Runtime.Audio;

namespace Vantrel.Media;

/// <summary>Plays all sound of the game but that of movies. What cannot be played is left out without a word.</summary>
public partial class SoundManager : IService
{
    private const string SystemSoundEffect = "SystemSoundEffect";

    // The places of the two players of sound effects in their list.
    private const int PlaysOnce = 0;
    private const int Repeats = 1;

    private static readonly string[] sMusicGroup = ["Music"];
    private static readonly string[] sSoundEffectGroup = ["Sfx", "Ambience"];
    private static readonly string[] sVoiceGroup = ["BattleVoice", "StoryVoice", "Live", "Announce", "System"];
    private static readonly string[] sAdventureGroup = ["Prologue", "Tutorial"];

    /// <summary>All categories, by their numbers.</summary>
    public static readonly IReadOnlyList<string> Categories =
    [
        .. sMusicGroup,
        .. sSoundEffectGroup,
        .. sVoiceGroup,
        .. sAdventureGroup,
    ];

    private CuePlayer[] mSfxPlayerList = [];
    private readonly Dictionary<int, Playback> mPlayingSfxMap = [];
    private readonly Dictionary<string, CuePlayer> mBattleSfxPlayerMap = [];
    private CuePlayer? mAdventurePlayer;
    private string? mAdventureCueName;

    [MemberNotNullWhen(true, nameof(mMusicPlayer), nameof(mAdventurePlayer))]
    public bool Initialized { get; private set; }

    public void OnRegisteredByServiceLocator()
    {
        ServiceLocator.Require<TimerManager>().RegisterOneTick(InternalInitialize);
        GameManager.Instance.OnUpdateCallback += UpdateInternal_Music;
    }

    public void OnUnregisteredByServiceLocator()
    {
        GameManager.Instance.OnUpdateCallback -= UpdateInternal_Music;
        InternalFinalize();
    }

    /// <summary>Applies the player's volumes to everything, also to what sounds already.</summary>
    public void UpdateAllVolume()
    {
        SetVolume(sMusicGroup, SoundConfig.MusicVolume);
        SetVolume(sSoundEffectGroup, SoundConfig.SoundEffectVolume);
        SetVolume(sVoiceGroup, SoundConfig.VoiceVolume);
        SetVolume(sAdventureGroup, SoundConfig.VoiceVolume);
    }

    /// <summary>Tells the cues something about the game, after which they choose their sounds.</summary>
    public void UpdateParameter(string pKey, float value) => App.Audio.Variables[pKey] = value;

    /// <summary>The same for cues that know it by a number.</summary>
    public void UpdateParameter(int pId, float value) => UpdateParameter(Decimal(pId), value);

    public Playback PlaySoundEffect(int id, int priority) => Play(PlaysOnce, SystemCues?.Find(id), priority);

    /// <summary>The same by the cue's name.</summary>
    public Playback PlaySoundEffect(string id, int priority) => Play(PlaysOnce, SystemCues?.Find(id), priority);

    /// <summary>Ends the sounds that are played once; repeated ones go on.</summary>
    public void StopAllSoundEffect()
    {
        if (Initialized)
            mSfxPlayerList[PlaysOnce].Stop(true);
    }

    /// <summary>Plays a sound over and over; one of the same number begins anew.</summary>
    public void PlaySoundEffect_Loop(int id, int priority)
    {
        StopSoundEffect_Loop(id);
        var playback = Play(Repeats, SystemCues?.Find(id), priority);
        if (playback.Id != 0)
            mPlayingSfxMap[id] = playback;
    }

    public void StopSoundEffect_Loop(int id)
    {
        if (mPlayingSfxMap.Remove(id, out var playback))
            playback.Stop();
    }

    /// <summary>Ends all repeated sounds.</summary>
    public void Clear()
    {
        foreach (var playback in mPlayingSfxMap.Values)
            playback.Stop();
        mPlayingSfxMap.Clear();
    }

    /// <summary>A player with the sounds of one character in a battle.</summary>
    public CuePlayer? RegisterBattleSfxPlayer(string actorId, int characterId, out CueSheet? sheet)
    {
        sheet = null;
        if (!Initialized)
            return null;
        UnregisterBattleSfxPlayer(actorId, characterId);
        string name = BattleSfxName(actorId, characterId);
        sheet = Load(name, $"SoundEffect/SFX_{actorId}", inBackground: true);
        var player = CreatePlayer();
        mBattleSfxPlayerMap[name] = player;
        return player;
    }

    public CuePlayer? RegisterBattleSfxPlayer(int actorId, int characterId, out CueSheet? sheet) =>
        RegisterBattleSfxPlayer(actorId.ToString(), characterId, out sheet);

    public void UnregisterBattleSfxPlayer(string actorId, int characterId)
    {
        string name = BattleSfxName(actorId, characterId);
        if (!mBattleSfxPlayerMap.Remove(name, out var player))
            return;
        player.Dispose();
        App.Audio.RemoveSheet(name);
    }

    public void UnregisterBattleSfxPlayer(int actorId, int characterId) =>
        UnregisterBattleSfxPlayer(actorId.ToString(), characterId);

    /// <summary>Loads the sounds of a story, in place of those of the last one.</summary>
    public void InitializeAdventureResource(string adventureName)
    {
        if (!Initialized)
            return;
        ReleaseAdventureResource();
        mAdventureCueName = adventureName;
        Load(adventureName, $"Voice/Adventure/{adventureName}", inBackground: false);
    }

    public void ReleaseAdventureResource()
    {
        if (!Initialized || mAdventureCueName == null)
            return;
        mAdventurePlayer.Stop(true);
        App.Audio.RemoveSheet(mAdventureCueName);
        mAdventureCueName = null;
    }

    public void PlayAdventureSound(int id)
    {
        if (!Initialized || mAdventureCueName == null || App.Audio.FindSheet(mAdventureCueName)?.Find(id) is not { } cue)
            return;
        mAdventurePlayer.SetCue(cue);
        mAdventurePlayer.Start();
    }

    private static CueSheet? SystemCues => App.Audio.FindSheet(SystemSoundEffect);

    private static string BattleSfxName(string actorId, int characterId) => $"SFX_{actorId}_{characterId}";

    private static void SetVolume(string[] categories, float volume)
    {
        foreach (string category in categories)
            App.Audio.SetCategoryVolume(category, volume);
    }

    /// <summary>The way to the ear that every player gets but that of stories.</summary>
    public static SoundRenderer CheckAndroidMachine() =>
        GameConfig.AndroidUseLowLatencyVoicePool ? SoundRenderer.LowLatency : SoundRenderer.Mixing;

    internal static CuePlayer CreatePlayer()
    {
        var player = CreateAdventurePlayer();
        player.Renderer = CheckAndroidMachine();
        return player;
    }

    private static CuePlayer CreateAdventurePlayer() => App.Audio.CreatePlayer((uint)App.Random.Int(0, int.MaxValue));

    private void InternalInitialize()
    {
        mAdventurePlayer = CreateAdventurePlayer();
        mMusicPlayer = CreatePlayer();
        mMusicPlayer.Priority = int.MaxValue; // nothing would start the track again
        mSfxPlayerList = [CreatePlayer(), CreatePlayer()];
        mSfxPlayerList[Repeats].Loops = true;
        App.Audio.AddSheet(SystemSoundEffect, inBackground: false, BuiltIn("SoundEffect/System"));
        UpdateAllVolume();
        Set3dListener();
        Initialized = true;
    }

    private void InternalFinalize()
    {
        Initialized = false;
        mLoadingSheet_Music = null;
        Clear();
        FinalizeVoices();
        foreach (var player in mBattleSfxPlayerMap.Values)
            player.Dispose();
        mBattleSfxPlayerMap.Clear();
        foreach (var player in mSfxPlayerList)
            player.Dispose();
        mMusicPlayer?.Dispose();
        mAdventurePlayer?.Dispose();
        mMusicNameQueue.Clear();
        foreach (string name in App.Audio.SheetNames.ToArray())
            App.Audio.RemoveSheet(name);
    }

    /// <summary>Lets the player hear from where he sees; each scene may bring a camera of its own.</summary>
    public static void Set3dListener() => Camera.Main?.Object.GetOrAdd<AudioListener>();

    private Playback Play(int player, Cue? cue, int priority)
    {
        if (cue == null)
            return default;
        mSfxPlayerList[player].SetCue(cue);
        mSfxPlayerList[player].Priority = priority;
        return mSfxPlayerList[player].Start();
    }
}
