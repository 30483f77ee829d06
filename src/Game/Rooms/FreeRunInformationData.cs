using Vantrel.Records;

namespace Vantrel.Rooms;

/// <summary>What the server has said about the room that the player is in.</summary>
public class FreeRunInformationData
{
    /// <summary>There is one server for all rooms.</summary>
    public const int CurrentServerId = 1;

    private static readonly PerGame<(ConnectionType Type, int RoomId)> sGranted = new();
    private static readonly PerGame<bool> sIsActiveScene = new();

    /// <summary>Is about the place that was granted last. Another may be granted while this visit lasts.</summary>
    public FreeRunInformationData() => (_ConnectionType, CurrentRoomId) = sGranted.Value;

    public enum ConnectionType
    {
        Club = 0,
        Lobby = 1,
        NUmber = 2,
    }

    /// <summary>For screens that ask whether a room's scene is the one that is shown.</summary>
    public static bool IsActiveSceneFreeRun
    {
        get => sIsActiveScene.Value;
        set => sIsActiveScene.Value = value;
    }

    public ConnectionType _ConnectionType { get; }
    public int CurrentRoomId { get; }
    public bool IsClub => _ConnectionType == ConnectionType.Club;

    /// <summary>Where the symbols of names and balloons are.</summary>
    public string SwfPrefix => IsClub ? "MenuClub.swf:" : "LobbyPopup.swf:";

    public int LocalAvatarId { get; private set; }
    public int FieldId { get; private set; }

    /// <summary>Seconds of silence after which the player is shown out.</summary>
    public float TimeOut { get; private set; }

    /// <summary>Seconds between two signs of life.</summary>
    public float WaitAutoSend => TimeOut * 2 / 3;

    /// <summary>For rooms on several servers: the next room lies on another one.</summary>
    public bool IsChangeServer { get; set; }

    public bool IsFirstMainLoop { get; set; } = true;

    public FreeRunCheersInformationData CheersData { get; } = new();

    /// <summary>
    /// Everybody who is in the room, and where. It is true at all times; the avatars follow it as soon as they can.
    /// </summary>
    public OrderedDictionary<int, FreeRunAvatarInfoData> AvatarInfoDataDictionary { get; } = [];

    public static void Grant(ConnectionType type, int roomId) => sGranted.Value = (type, roomId);

    public string GetFieldSceneName() => $"Fie_{FieldId}";

    /// <summary>Takes the first login of a visit.</summary>
    public void SetData(FreeRunDownlinkLogin login)
    {
        LocalAvatarId = login.LocalAvatarId;
        FieldId = login.FieldId;
        TimeOut = login.TimeOut;
        AvatarInfoDataDictionary.Clear();
        foreach (var avatar in login.AvatarDataListList)
            AddAvatarInfoData(avatar).IsFirstCreated = true;
    }

    public void SetData(FreeRunDownlinkGetCheersResult result) => CheersData.SetData(result);

    /// <summary>Takes a later list of everybody.</summary>
    public void SetReconnect(IEnumerable<FreeRunAvatarData> avatars)
    {
        var first = AvatarInfoDataDictionary.Values.Where(info => info.IsFirstCreated).Select(info => info.AvatarId).ToHashSet();
        AvatarInfoDataDictionary.Clear();
        foreach (var avatar in avatars)
            AddAvatarInfoData(avatar).IsFirstCreated = first.Contains(avatar.AvatarId);
    }

    public FreeRunAvatarInfoData AddAvatarInfoData(FreeRunAvatarData avatar)
    {
        var data = new FreeRunAvatarInfoData(avatar, avatar.AvatarId == LocalAvatarId);
        AvatarInfoDataDictionary[avatar.AvatarId] = data;
        return data;
    }

    public void RemoveAvatarInfoData(int avatarId) => AvatarInfoDataDictionary.Remove(avatarId);

    public FreeRunAvatarInfoData? FindAvatarInfoData(int avatarId) => AvatarInfoDataDictionary.GetValueOrDefault(avatarId);
}

/// <summary>The last toast of the visit that came about.</summary>
public class FreeRunCheersInformationData
{
    /// <summary>Who took part.</summary>
    public List<int> AvatarIdListList { get; } = [];

    public void SetData(FreeRunDownlinkGetCheersResult result)
    {
        AvatarIdListList.Clear();
        AvatarIdListList.AddRange(result.AvatarIdListList);
    }
}
