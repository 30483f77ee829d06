using Vantrel.Records;
using Vantrel.Rooms;

namespace Vantrel.Lobby;

/// <summary>What the server has said about the lobby. Each answer replaces the list of its kind.</summary>
public class LobbyInformationData
{
    private static readonly PerGame<bool> sIsActiveScene = new();

    /// <summary>For screens that ask whether the lobby's scene is the one that is shown.</summary>
    public static bool IsActiveSceneLobby
    {
        get => sIsActiveScene.Value;
        set => sIsActiveScene.Value = value;
    }

    /// <summary>Where the room lies that the player has chosen last.</summary>
    public int CurrentServerId { get; private set; } = FreeRunInformationData.CurrentServerId;

    /// <summary>Whether that is another server than the one before.</summary>
    public bool IsChangeServer { get; private set; }

    /// <summary>For whatever belongs only to the beginning of a visit.</summary>
    public bool IsFirst { get; set; } = true;

    /// <summary>Seconds of silence after which the player is shown out.</summary>
    public float TimeOut { get; private set; }

    public int CurrentRoomId { get; set; }
    public string CurrentRoomName { get; private set; } = "";
    public LobbyRoomType CurrentRoomType { get; private set; }
    public bool IsVipRoomType => CurrentRoomType == LobbyRoomType.Vip;

    /// <summary>How many call the player.</summary>
    public int CalledAvatarCount { get; set; }

    public LobbyMoneyWheelInformationData MoneyWheelInfoData { get; } = new();
    public LobbyCollectionStationInformationData CollectionStationInfoData { get; } = new();
    public LobbyVipRoomData VipRoomData { get; } = new();

    public List<LobbyRoomInformationData> RoomInfoDataList { get; private set; } = [];
    public List<LobbyAvatarDetailInformationData> AvatarDetailInfoDataList { get; private set; } = [];
    public List<LobbyMutualFollowInformationData> MutualFollowInfoDataList { get; private set; } = [];

    public LobbyRoomInformationData? FindRoomInfoData(int roomId) => RoomInfoDataList.Find(room => room.RoomId == roomId);

    /// <summary>An avatar that is listed twice is the later one.</summary>
    public LobbyAvatarDetailInformationData? FindAvatarDetailInfoData(int avatarId) =>
        AvatarDetailInfoDataList.FindLast(avatar => avatar.AvatarId == avatarId);

    /// <param name="type">A tab of the call list.</param>
    public int GetMutualFollowInfoDataCount(int type) => MutualFollowInfoDataList.Count(friend => friend.TabType == type);

    /// <summary>Notes on which server the next room lies.</summary>
    public void SetServer(int serverId)
    {
        IsChangeServer = serverId != CurrentServerId;
        CurrentServerId = serverId;
    }

    /// <summary>Takes a room of the list for the one that the player is in.</summary>
    public void SetCurrentRoom(int roomId)
    {
        if (roomId == CurrentRoomId || FindRoomInfoData(roomId) is not { } room)
            return;
        CurrentRoomId = roomId;
        CurrentRoomName = room.RoomName;
        CurrentRoomType = room.RoomType;
    }

    /// <summary>0 without one in the list, which the server takes for the player's own.</summary>
    public int GetVipRoomId() => RoomInfoDataList.Find(room => room.RoomType == LobbyRoomType.Vip)?.RoomId ?? 0;

    public void SetData(LobbyDownlinkLogin login)
    {
        CurrentRoomName = login.RoomName;
        CurrentRoomType = (LobbyRoomType)login.RoomType;
        CalledAvatarCount = login.CalledAvatarCount;
        TimeOut = login.TimeOut;
        MoneyWheelInfoData.SetData(login);
        CollectionStationInfoData.SetData(login);
        VipRoomData.SetData(login);
    }

    public void SetData(LobbyDownlinkGetReturnInfo answer)
    {
        CalledAvatarCount = answer.CalledAvatarCount;
        VipRoomData.RemainingTimeVipRoom = answer.RemainingTimeVipRoom;
        MoneyWheelInfoData.SetRound(answer.MoneyWheelJoin, answer.MoneyWheelStartTime);
    }

    public void SetData(LobbyDownlinkGetRoomInfoList answer)
    {
        VipRoomData.RemainingTimeVipRoom = answer.RemainingTimeVipRoom;
        RoomInfoDataList = [];
        foreach (var room in answer.RoomInfoListList)
            RoomInfoDataList.Add(new(room, index: 1 + RoomInfoDataList.Count(other => (int)other.RoomType == room.RoomType)));
    }

    /// <summary>The avatars of the other room come with the login there.</summary>
    public void SetData(LobbyDownlinkGotoRoom answer) => VipRoomData.RemainingTimeVipRoom = answer.RemainingTimeVipRoom;

    public void SetData(LobbyDownlinkGetRoomAvatarInfoList answer) =>
        AvatarDetailInfoDataList = [
            .. answer.AvatarDetailDataListList.Select(avatar => new LobbyAvatarDetailInformationData(avatar)),
        ];

    public void SetData(LobbyDownlinkGetMutualFollowInfoList answer) =>
        MutualFollowInfoDataList = [
            .. answer.MutualFollowInfoListList.Select(friend => new LobbyMutualFollowInformationData(friend)),
        ];
}
