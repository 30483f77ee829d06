/*
 * Keeps no copy of the volumes but reads and writes them in the save data, from which SoundManager
 * fetches them again after each change.
 */
using GameEngine.SharedData;

namespace Vantrel.Media;

/// <summary>How loud the player wants the game, from 0 to 1. A change is heard and saved at once.</summary>
public static class SoundConfig
{
    public static float MusicVolume
    {
        get => Get(SharedDataKey.MusicVolume);
        set => Set(SharedDataKey.MusicVolume, value);
    }

    public static float SoundEffectVolume
    {
        get => Get(SharedDataKey.SoundEffectVolume);
        set => Set(SharedDataKey.SoundEffectVolume, value);
    }

    /// <summary>
    /// Also governs the categories of stories, Prologue and Tutorial.
    /// </summary>
    public static float VoiceVolume
    {
        get => Get(SharedDataKey.VoiceVolume);
        set => Set(SharedDataKey.VoiceVolume, value);
    }

    private static SharedData SaveData => ServiceLocator.Require<SharedDataManager>().SaveData;

    private static float Get(int key) => SaveData.Get(key, 0f);

    /// <summary>
    /// The value is stored first because UpdateAllVolume reads it back through these properties.
    /// </summary>
    private static void Set(int key, float value)
    {
        SaveData.Set(key, value);
        SaveData.Flush();
        ServiceLocator.Get<SoundManager>()?.UpdateAllVolume();
    }
}
