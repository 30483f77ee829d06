using GameEngine.SharedData;
using Vantrel.Records;

namespace Vantrel.Account;

/// <summary>
/// Knows who the player is. The server id is the login: whoever has it has the account, so it is kept locked, goes to the
/// server alone and into no log.
/// </summary>
public class AccountManager_Vantrel : IService
{
    public static readonly string ServerIdSharedKey = "ServerId";
    public static readonly string AppVersionSharedKey = "AppVersion";
    public static readonly string LastLoginAccountIdSharedKey = "LastLoginAccountId";

    /// <summary>The login is kept apart from the preferences, so that it outlives them.</summary>
    public const bool USE_CONST_SAVEDATA = true;

    private static readonly PerGame<string> sServerIdCache = new(() => "");

    public Action<ClubInfoData?>? OnClubInfoDataChangedCallback;

    /// <summary>The player's club; none until a screen has shown the player.</summary>
    public ClubInfoData? _ClubInfoData
    {
        get => Stores.RuntimeData.Get<ClubInfoData?>(SharedDataKey.ClubInfoData, null);
        set
        {
            Stores.RuntimeData.Set(SharedDataKey.ClubInfoData, value);
            Multicast.Raise(OnClubInfoDataChangedCallback, value);
        }
    }

    public int ReadChatlogCount
    {
        get => Stores.SaveData.Get(SharedDataKey.SaveData.ReadChatlogCount, 0);
        set => Stores.SaveData.Set(SharedDataKey.SaveData.ReadChatlogCount, value);
    }

    private static SharedDataManager Stores => ServiceLocator.Require<SharedDataManager>();

    /// <summary>Keeps the login, or throws: an account that is not on the disk would be lost with the end of the game.</summary>
    public static void SetServerId(string serverId)
    {
        Save(ServerIdSharedKey, serverId);
        sServerIdCache.Value = serverId;
    }

    /// <summary>The login of this installation's account; empty while there is none.</summary>
    public static string GetServerId()
    {
        if (sServerIdCache.Value != "" || LoadLocked(ServerIdSharedKey) is not { Length: > 0 } locked)
            return sServerIdCache.Value;
        // Taken for missing, it would be replaced by the login of a new account.
        string id =
            DeviceKey.Unlock(locked)
            ?? throw new FatalException(
                $"The login that is saved in {App.ExternalStoragePath} does not fit the key beside it. "
                    + "A start with --new-player sets both aside and begins a new player."
            );
        sServerIdCache.Value = id;
        return id;
    }

    public static void SetLastAppVersion(string appVersion) =>
        TrySave(AppVersionSharedKey, () => Save(AppVersionSharedKey, appVersion));

    public static string GetLastAppVersion() => Load(AppVersionSharedKey);

    public static void SetLastLoginAccountID(string accountId) =>
        TrySave(LastLoginAccountIdSharedKey, () => Save(LastLoginAccountIdSharedKey, accountId));

    public static string GetLastLoginAccountId() => Load(LastLoginAccountIdSharedKey);

    /// <summary>Keeps the token of this session in memory. An empty one changes nothing.</summary>
    public static void SetToken(string? token)
    {
        if (!string.IsNullOrEmpty(token))
            Stores.RuntimeData.Set(SharedDataKey.Token, token);
    }

    public static string GetToken() => Stores.RuntimeData.Get(SharedDataKey.Token, "");

    public static int GetEnvironmentSharedKey(string sharedKey) =>
        HashCodeUtility.GetHashCode(sharedKey + GetEnvironmentKeyName());

    public static string GetEnvironmentKeyName() => $"{HostConfig.Instance.mDomainType}";

    /// <summary>Locks a text so that only this user can read it; an empty text needs no bytes.</summary>
    public static byte[] Encrypt(string text) => text == "" ? [] : DeviceKey.Lock(text);

    /// <summary>The text of locked bytes; empty when they cannot be read any more.</summary>
    public static string Decrypt(byte[] bytes) => DeviceKey.Unlock(bytes) ?? "";

    /// <summary>The number by which players know each other.</summary>
    public string GetAccountID() => Title.StartUpData.Current.Data!.AccountID;

    /// <summary>For what is not the login: a full disk must not keep out a player who has one already.</summary>
    internal static void TrySave(string name, Action save)
    {
        try
        {
            save();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            App.Log.Write($"{name} could not be saved: {error.Message}");
        }
    }

    private static void Save(string name, string value)
    {
        var store = StoreOf(name);
        int key = GetEnvironmentSharedKey(name);
        byte[] known = store.Get<byte[]>(key, []);
        try
        {
            store.Set(key, Encrypt(value));
            store.Flush();
        }
        catch
        {
            store.Set(key, known); // or it would count as saved
            throw;
        }
    }

    private static SharedData StoreOf(string name) =>
        USE_CONST_SAVEDATA || name != ServerIdSharedKey ? Stores.ConstSaveData : Stores.SaveData;

    private static string Load(string name) => Decrypt(LoadLocked(name));

    private static byte[] LoadLocked(string name) => StoreOf(name).Get<byte[]>(GetEnvironmentSharedKey(name), []);
}
