using Vantrel.Assets;
using Vantrel.Records;
using Vantrel.Rooms;
using static Vantrel.Rooms.FreeRunUtility;

namespace Vantrel.Lobby;

/// <summary>One room of the room list.</summary>
public class LobbyRoomInformationData(LobbyRoomInfoData data, int index)
{
    public int ServerId { get; } = data.ServerId;
    public int RoomId { get; } = data.RoomId;
    public string RoomName { get; } = data.RoomName;
    public LobbyRoomType RoomType { get; } = (LobbyRoomType)data.RoomType;

    /// <summary>What those in it are to the player, a bit for each kind.</summary>
    public int IconId { get; } = data.IconId;
    public int Crowd { get; } = data.Crowd;

    /// <summary>Its number among the rooms of its kind, from 1.</summary>
    public int Index => index;
}

/// <summary>Somebody in one of the lobby's lists.</summary>
public abstract class LobbyAvatarInformationData(int id, string name, int level, FreeRunAvatarModelData model)
{
    public int AvatarId => id;
    public string AvatarName => name;
    public int Level => level;
    public AvatarPartsInfo ModelData { get; } = FreeRunAvatarInfoData.PartsOf(model);
}

/// <summary>Somebody in the player's room.</summary>
public class LobbyAvatarDetailInformationData(LobbyAvatarDetailData data)
    : LobbyAvatarInformationData(data.AvatarId, data.AvatarName, data.Level, data.ModelData)
{
    /// <summary>The strength of his guild team.</summary>
    public int Astronauts { get; } = data.Astronauts;
    public bool IsEnableFollow { get; } = ConvertToBool(data.IsEnableFollow);
    public int StateIconId { get; } = data.StateIconId;
    public bool IsInvitationHope { get; } = ConvertToBool(data.IsInvitationHope);
}

/// <summary>Somebody whom the player can call, or has called.</summary>
public class LobbyMutualFollowInformationData(LobbyMutualFollowInfoData data)
    : LobbyAvatarInformationData(data.AvatarId, data.AvatarName, data.Level, data.ModelData)
{
    public int TabType { get; } = data.TabType;
    public DateTime LoginTime { get; } = data.LoginTime;
    public bool IsSameClub { get; } = ConvertToBool(data.IsSameClub);
}

/// <summary>Somebody who calls the player.</summary>
public class LobbyCalledAvatarInformationData(LobbyCalledAvatarInfoData data)
    : LobbyAvatarInformationData(data.AvatarId, data.AvatarName, data.Level, data.ModelData)
{
    public DateTime LoginTime { get; } = data.LoginTime;
    public bool IsSameClub { get; } = ConvertToBool(data.IsSameClub);
    public int ServerId { get; } = data.ServerId;
    public int RoomId { get; } = data.RoomId;
    public LobbyRoomType RoomType { get; } = (LobbyRoomType)data.RoomType;
    public bool IsVipRoom => RoomType == LobbyRoomType.Vip;
}
