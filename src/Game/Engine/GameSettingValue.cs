/*
 * Keeps on/off settings as the integers 1 and 0 in the shared save data, under a key hashed from
 * the name of the property that is read or written. The compiler supplies that name through
 * CallerMemberName, so a property states only its default. Most setters go straight to Set, which
 * writes and flushes at once. The three chat settings go through Change instead, which skips equal
 * values and, after saving, raises the matching event with the delegates held in Listeners.
 */
using System.Runtime.CompilerServices;
using GameEngine.SharedData;

namespace Vantrel.Engine;

/// <summary>The player's own switches. Each is saved under its name, so a changed name would lose it.</summary>
public class GameSettingValue
{
    /// <summary>
    /// The defaults are integers because the save data holds integers; Get turns anything but 0
    /// into true.
    /// </summary>
    public const int ChatOn_TimeStamp_Default = 1;
    public const int ChatDisplay_Stamp_Default = 1;
    public const int ChatDisplay_SpeakerName_Default = 1;
    public const int AstroDisplay_MyState_Default = 1;
    public const int AstroDisplay_MyTeamState_Default = 1;
    public const int AstroDisplay_EnemyState_Default = 1;
    public const int AstroDisplay_SystemInfo_Default = 1;
    public const int ParkDisplay_SystemInfo_Default = 1;

    private static readonly PerGame<Listeners> sListeners = new(() => new Listeners());

    public static event Action<bool> OnChatOn_TimeStampChangedCallback
    {
        add => sListeners.Value.TimeStamp += value;
        remove => sListeners.Value.TimeStamp -= value;
    }
    public static event Action<bool> OnChatDisplay_StampChangedCallback
    {
        add => sListeners.Value.Stamp += value;
        remove => sListeners.Value.Stamp -= value;
    }
    public static event Action<bool> OnChatDisplay_SpeakerNameChangedCallback
    {
        add => sListeners.Value.SpeakerName += value;
        remove => sListeners.Value.SpeakerName -= value;
    }

    // Notifications.
    public static bool Push_recoveryAp
    {
        get => Get(1);
        set => Set(value);
    }
    public static bool Push_openAstro
    {
        get => Get(1);
        set => Set(value);
    }
    public static bool Push_invitePark
    {
        get => Get(0);
        set => Set(value);
    }
    public static bool Push_notice
    {
        get => Get(0);
        set => Set(value);
    }
    public static bool Push_present
    {
        get => Get(0);
        set => Set(value);
    }

    // What the chat shows.
    public static bool ChatOn_TimeStamp
    {
        get => Get(ChatOn_TimeStamp_Default);
        // The first argument runs the getter, so Change compares with the value in effect before
        // the write. The delegate is read here too, so a handler that subscribes while the event
        // is being raised does not hear this change.
        set => Change(ChatOn_TimeStamp, value, sListeners.Value.TimeStamp);
    }

    public static bool ChatDisplay_Stamp
    {
        get => Get(ChatDisplay_Stamp_Default);
        set => Change(ChatDisplay_Stamp, value, sListeners.Value.Stamp);
    }

    public static bool ChatDisplay_SpeakerName
    {
        get => Get(ChatDisplay_SpeakerName_Default);
        set => Change(ChatDisplay_SpeakerName, value, sListeners.Value.SpeakerName);
    }

    // What the chat of a guild battle lists, and last that of rooms and the lobby.
    public static bool AstroDisplay_MyState
    {
        get => Get(AstroDisplay_MyState_Default);
        set => Set(value);
    }
    public static bool AstroDisplay_MyTeamState
    {
        get => Get(AstroDisplay_MyTeamState_Default);
        set => Set(value);
    }
    public static bool AstroDisplay_EnemyState
    {
        get => Get(AstroDisplay_EnemyState_Default);
        set => Set(value);
    }
    public static bool AstroDisplay_SystemInfo
    {
        get => Get(AstroDisplay_SystemInfo_Default);
        set => Set(value);
    }
    public static bool ParkDisplay_SystemInfo
    {
        get => Get(ParkDisplay_SystemInfo_Default);
        set => Set(value);
    }

    private static SharedData SaveData => ServiceLocator.Require<SharedDataManager>().SaveData;

    /// <summary>
    /// Getter and setter of a property both pass the property's bare name, so they meet at the same
    /// key. With nothing saved, a default of 1 reads as true and one of 0 as false.
    /// </summary>
    private static bool Get(int defaultValue, [CallerMemberName] string name = "") =>
        SaveData.Get(NameHash.Key(name), defaultValue) != 0;

    private static void Set(bool value, [CallerMemberName] string name = "")
    {
        SaveData.Set(NameHash.Key(name), value ? 1 : 0);
        SaveData.Flush();
    }

    private static void Change(bool current, bool value, Action<bool>? onChanged, [CallerMemberName] string name = "")
    {
        // The current value may be just the default. Assigning true to ChatDisplay_Stamp while
        // nothing is saved ends here and stores nothing, so that player goes on following the
        // default.
        if (value == current)
            return;
        // The name must be handed on. Without it the compiler would fill in "Change", and the
        // three chat settings would share one key.
        Set(value, name);
        // Raised only after saving, so a handler that reads the property already gets the new
        // value.
        Multicast.Raise(onChanged, value);
    }

    /// <summary>Who wants to hear of a change in what the chat shows.</summary>
    private sealed class Listeners
    {
        public Action<bool>? TimeStamp;
        public Action<bool>? Stamp;
        public Action<bool>? SpeakerName;
    }
}
