using System.Runtime.CompilerServices;
using GameEngine.SharedData;

namespace Vantrel.Engine;

/// <summary>The player's own switches. Each is saved under its name, so a changed name would lose it.</summary>
public class GameSettingValue
{
    public const int ChatOn_TimeStamp_Default = 1;
    public const int ChatDisplay_Stamp_Default = 1;
    public const int ChatDisplay_SpeakerName_Default = 1;
    public const int AstroDisplay_MyState_Default = 1;
    public const int AstroDisplay_MyTeamState_Default = 1;
    public const int AstroDisplay_EnemyState_Default = 1;
    public const int AstroDisplay_SystemInfo_Default = 1;
    public const int ParkDisplay_SystemInfo_Default = 1;

    private static readonly PerGame<Action<bool>?[]> sOnChanged = new(() => new Action<bool>?[3]);

    public static ref Action<bool>? OnChatOn_TimeStampChangedCallback => ref sOnChanged.Value[0];
    public static ref Action<bool>? OnChatDisplay_StampChangedCallback => ref sOnChanged.Value[1];
    public static ref Action<bool>? OnChatDisplay_SpeakerNameChangedCallback => ref sOnChanged.Value[2];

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
        set => Change(ChatOn_TimeStamp, value, OnChatOn_TimeStampChangedCallback);
    }

    public static bool ChatDisplay_Stamp
    {
        get => Get(ChatDisplay_Stamp_Default);
        set => Change(ChatDisplay_Stamp, value, OnChatDisplay_StampChangedCallback);
    }

    public static bool ChatDisplay_SpeakerName
    {
        get => Get(ChatDisplay_SpeakerName_Default);
        set => Change(ChatDisplay_SpeakerName, value, OnChatDisplay_SpeakerNameChangedCallback);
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

    private static bool Get(int defaultValue, [CallerMemberName] string name = "") =>
        SaveData.Get(NameHash.Key(name), defaultValue) != 0;

    private static void Set(bool value, [CallerMemberName] string name = "")
    {
        SaveData.Set(NameHash.Key(name), value ? 1 : 0);
        SaveData.Flush();
    }

    private static void Change(bool current, bool value, Action<bool>? onChanged, [CallerMemberName] string name = "")
    {
        if (value == current)
            return;
        Set(value, name);
        Multicast.Raise(onChanged, value);
    }
}
