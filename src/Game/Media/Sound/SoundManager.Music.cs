using Vantrel.Runtime.Audio;

namespace Vantrel.Media;

public partial class SoundManager
{
    /// <summary>The track that plays and the one before it stay loaded.</summary>
    private const int LoadedTracks = 2;

    /// <summary>The loaded tracks, the latest one last.</summary>
    private readonly List<string> mMusicNameQueue = [];
    private CuePlayer? mMusicPlayer;
    private CueSheet? mLoadingSheet_Music;

    public void PlayMusic(int id) => PlayMusic(id.ToString("D3"));

    /// <summary>Changes the music once the track is loaded. The track that plays already goes on.</summary>
    public void PlayMusic(string name)
    {
        if (!Initialized)
            return;
        bool isLatest = mMusicNameQueue.Count > 0 && mMusicNameQueue[^1] == name;
        if (isLatest && (mMusicPlayer.Status != PlayerStatus.Stopped || mLoadingSheet_Music != null))
            return;
        mMusicPlayer.Stop(false);
        mMusicNameQueue.Remove(name);
        mMusicNameQueue.Add(name);
        if (mMusicNameQueue.Count > LoadedTracks)
        {
            App.Audio.RemoveSheet(mMusicNameQueue[0]);
            mMusicNameQueue.RemoveAt(0);
        }
        mLoadingSheet_Music = App.Audio.FindSheet(name) is { IsError: false } loaded
            ? loaded
            : Load(name, $"Music/{name}", inBackground: true);
    }

    /// <summary>Ends the music, at once or by fading.</summary>
    public void StopMusic(bool stopImmediately)
    {
        mLoadingSheet_Music = null;
        mMusicPlayer?.Stop(stopImmediately);
    }

    private void UpdateInternal_Music()
    {
        if (!Initialized || mLoadingSheet_Music is not { IsLoading: false } sheet)
            return;
        mLoadingSheet_Music = null;
        if (sheet.Find(0) is not { } track)
            return;
        mMusicPlayer.SetCue(track);
        mMusicPlayer.Start();
    }
}
