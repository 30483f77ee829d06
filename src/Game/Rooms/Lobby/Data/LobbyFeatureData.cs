using Vantrel.Records;
using Vantrel.Rooms;
using static Vantrel.Rooms.FreeRunUtility;

namespace Vantrel.Lobby;

/// <summary>The wheel's next round, and the result of the player's last.</summary>
public class LobbyMoneyWheelInformationData
{
    /// <summary>The day's ticket has come, and the player has not been told yet.</summary>
    public bool IsGetMoneyWheelTicket { get; set; }

    /// <summary>How many tickets the player has.</summary>
    public int MoneyWheelTicket { get; private set; }
    public int MoneyWheelJoin { get; private set; }
    public int MoneyWheelMaxJoin { get; private set; }

    /// <summary>Seconds until the spin.</summary>
    public float MoneyWheelStartTime { get; set; }

    /// <summary>The wheel's face.</summary>
    public int ProbabilityType { get; private set; }

    /// <summary>From 0, the best, to 3.</summary>
    public int AwardType { get; private set; }
    public string GetItemName { get; private set; } = "";
    public List<FreeRunAvatarMotionInformationData> AvatarLotteryResultList { get; private set; } = [];

    public void SetData(LobbyDownlinkLogin login)
    {
        IsGetMoneyWheelTicket |= ConvertToBool(login.IsGetMoneyWheelTicket);
        MoneyWheelTicket = login.MoneyWheelTicket;
        MoneyWheelMaxJoin = login.MoneyWheelMaxJoin;
        SetRound(login.MoneyWheelJoin, login.MoneyWheelStartTime);
    }

    public void SetRound(int join, float startTime)
    {
        MoneyWheelJoin = join;
        MoneyWheelStartTime = startTime;
    }

    public void SetData(LobbyDownlinkGetMoneyWheelResult result)
    {
        ProbabilityType = Math.Clamp((int)result.ProbabilityType, 0, LobbyMoneyWheelManager.MaxMoneyWheelType);
        AwardType = Math.Clamp((int)result.AwardType, 0, 3);
        GetItemName = result.GetItemName;
        AvatarLotteryResultList =
        [
            .. result.AvatarLotteryResultListList.Select(one => new FreeRunAvatarMotionInformationData(
                one.AvatarId,
                one.AvatarMotionId
            )),
        ];
    }
}

/// <summary>Whether the day's gift is still there, and what it was.</summary>
public class LobbyCollectionStationInformationData
{
    public bool IsEnableCollectionStation { get; set; }
    public string ResultMessage { get; set; } = "";

    public void SetData(LobbyDownlinkLogin login) => IsEnableCollectionStation = ConvertToBool(login.IsEnableCollectionStation);
}

/// <summary>The player's keys, and the time of the VIP room that he is in or has made. Times are seconds.</summary>
public class LobbyVipRoomData
{
    private const int Minute = 60;

    public int VipRoomTicket { get; private set; }
    public bool IsVipRoomCreated { get; set; }
    public float RemainingTimeVipRoom { get; set; }

    /// <summary>How many minutes a room lasts.</summary>
    public int VipRoomMinutes { get; private set; }

    /// <summary>A minute that has begun counts whole.</summary>
    public int RemainingMinuteTimeVipRoom => Math.Clamp((int)RemainingTimeVipRoom / Minute + 1, 0, VipRoomMinutes);

    public void SetData(LobbyDownlinkLogin login)
    {
        VipRoomTicket = login.VipRoomTicket;
        VipRoomMinutes = Math.Max(0, (int)login.VipRoomTime / Minute);
        RemainingTimeVipRoom = login.RemainingTimeVipRoom;
        IsVipRoomCreated = RemainingTimeVipRoom > 0;
    }

    /// <summary>Asking twice is answered twice, but takes one key.</summary>
    public void SetData(LobbyDownlinkCreateVipRoom answer)
    {
        if (!IsVipRoomCreated)
            VipRoomTicket--;
        IsVipRoomCreated = true;
        RemainingTimeVipRoom = answer.RemainingTime;
    }
}
