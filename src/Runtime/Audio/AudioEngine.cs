namespace Vantrel.Runtime.Audio;

/// <summary>All sound of one game: sheets of cues, players, and how loud each category is.</summary>
public sealed class AudioEngine
{
    private readonly Dictionary<string, CueSheet> mSheets = [];
    private readonly Dictionary<string, float> mVolumes = [];
    private readonly List<CuePlayer> mPlayers = [];
    private readonly IAudioOutput mOutput;

    internal AudioEngine(IAudioOutput output)
    {
        mOutput = output;
        output.Start(Mixer);
    }

    public IReadOnlyCollection<string> SheetNames => mSheets.Keys;

    /// <summary>What cues may ask for when they choose their sound.</summary>
    public Dictionary<string, float> Variables { get; } = [];
    internal Mixer Mixer { get; } = new();

    /// <summary>The number of the sound that began last.</summary>
    public uint LastPlayback { get; private set; }

    /// <summary>What sounds now, the oldest first.</summary>
    internal IEnumerable<PlayingCue> Playing =>
        mPlayers.SelectMany(player => player.Playing).Where(playing => !playing.Voice.IsOver).OrderBy(playing => playing.Number);

    /// <summary>
    /// Loads a sheet under a name, from the first of its sources that is whole. Without one it is a sheet in error.
    /// </summary>
    public CueSheet AddSheet(string name, bool inBackground, params CueFiles[] sources)
    {
        // Without a listener nothing is worth a thread, and tests see the same order every time.
        var sheet = new CueSheet(name, sources, inBackground && mOutput.IsAudible, App.Log);
        mSheets[name] = sheet;
        return sheet;
    }

    public CueSheet? FindSheet(string name) => mSheets.GetValueOrDefault(name);

    public void RemoveSheet(string name)
    {
        if (mSheets.Remove(name, out var sheet))
            sheet.Remove();
    }

    /// <param name="seed">Picks among the sounds of a cue.</param>
    public CuePlayer CreatePlayer(uint seed)
    {
        var player = new CuePlayer(this, seed);
        mPlayers.Add(player);
        return player;
    }

    /// <summary>Changes also what sounds already.</summary>
    public void SetCategoryVolume(string category, float volume)
    {
        mVolumes[category] = volume;
        PlaceAll();
    }

    public float CategoryVolume(string category) => mVolumes.GetValueOrDefault(category, 1);

    /// <summary>Follows what moves in the scene, and lets time pass where there is no output.</summary>
    internal void Update(float seconds)
    {
        PlaceAll();
        if (!mOutput.IsAudible)
            Mixer.Skip(seconds);
    }

    internal void Close() => mOutput.Stop();

    internal uint NextPlayback() => ++LastPlayback;

    internal void Forget(CuePlayer player) => mPlayers.Remove(player);

    internal void Place(PlayingCue playing)
    {
        float gain = playing.Cue.Gain * CategoryVolume(playing.Player.Category ?? playing.Cue.Category);
        var (left, right) =
            playing.Cue.Far > 0 && playing.Player.Source is { } source
                ? AudioListener.Hear(source.Position, playing.Cue.Near, playing.Cue.Far)
                : (1, 1);
        playing.Voice.Gain = (gain * left, gain * right);
    }

    private void PlaceAll()
    {
        foreach (var player in mPlayers)
            for (int i = 0; i < player.Playing.Count; i++)
                if (!player.Playing[i].Voice.IsOver)
                    Place(player.Playing[i]);
    }
}
