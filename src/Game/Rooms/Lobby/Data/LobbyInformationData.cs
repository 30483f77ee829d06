using Vantrel.Records;

namespace Vantrel.Lobby;

/// <summary>What the server has said about the lobby. Each answer replaces the list of its kind.</summary>
public class LobbyInformationData
{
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

    /// <summary>0 without one in the list, which the server takes for the player's own.</summary>
    public int GetVipRoomId() => RoomInfoDataList.Find(room => room.RoomType == LobbyRoomType.Vip)?.RoomId ?? 0;

    public void SetData(LobbyDownlinkLogin login)
    {
        CurrentRoomName = login.RoomName;
        CurrentRoomType = (LobbyRoomType)login.RoomType;
        CalledAvatarCount = login.CalledAvatarCount;
        MoneyWheelInfoData.SetData(login);
        CollectionStationInfoData.SetData(login);
        VipRoomData.SetData(login);
    }

    public void SetData(LobbyDownlinkGetReturnInfo answer)
    {
        (CalledAvatarCount, VipRoomData.RemainingTimeVipRoom) = (answer.CalledAvatarCount, answer.RemainingTimeVipRoom);
        MoneyWheelInfoData.SetRound(answer.MoneyWheelJoin, answer.MoneyWheelStartTime);
    }

    public void SetData(LobbyDownlinkGetRoomInfoList answer)
    {
        VipRoomData.RemainingTimeVipRoom = answer.RemainingTimeVipRoom;
        RoomInfoDataList = [];
        foreach (var room in answer.RoomInfoListList)
            RoomInfoDataList.Add(new(room, index: 1 + RoomInfoDataList.Count(other => (int)other.RoomType == room.RoomType)));
    }

    public void SetData(LobbyDownlinkGetRoomAvatarInfoList answer) =>
        AvatarDetailInfoDataList = [
            .. answer.AvatarDetailDataListList.Select(avatar => new LobbyAvatarDetailInformationData(avatar)),
        ];

    public void SetData(LobbyDownlinkGetMutualFollowInfoList answer) =>
        MutualFollowInfoDataList = [
            .. answer.MutualFollowInfoListList.Select(friend => new LobbyMutualFollowInformationData(friend)),
        ];
}
