using Vantrel.Net;
using Vantrel.Records;
using Vantrel.Rooms;

namespace Menu;

/// <summary>What the screens of the club's scene know of the player's club. There is none in any other scene.</summary>
public class MenuClubStorage : IService
{
    private ClubModel? mClubModel;

    public static MenuClubStorage Current => ServiceLocator.Require<MenuClubStorage>();

    /// <summary>The server's last word. It is there before any screen is.</summary>
    public ClubViewInfoData getData { get; private set; } = new();
    public ClubInfoData Club => getData.ClubInfo;
    public ClubPositionType Position => (ClubPositionType)getData.Position;

    /// <summary>The club's settings, with what has been saved since that word.</summary>
    public ClubModel clubModel => mClubModel ??= new ClubModel(Club);

    public int userMoney { get; set; }

    /// <summary>What the player has invested in this club so far.</summary>
    public int investmentMoney { get; set; }

    /// <summary>The list of emblems has not yet drawn the one in use.</summary>
    public bool clubEmblemOpenFlag { get; set; } = true;

    /// <summary>The user ids that are ticked for scouting.</summary>
    public List<int> ScoutIdList { get; } = [];

    /// <summary>The server has told of the club anew.</summary>
    public Action? OnUpdatedCallback { get; set; }

    private bool IsCurrent => ServiceLocator.Get<MenuClubStorage>() == this;

    /// <summary>Fetches the club anew. Who is refused is no member any more, and leaves the room.</summary>
    public void UpdateStorageData(Action? action = null)
    {
        Calls.GetClubInfo.Send(new() { ClubId = ClubLimits.Own }, Store, LeaveRoom);

        void Store(ClubViewInfoData answer)
        {
            if (!IsCurrent)
                return;
            getData = answer;
            mClubModel = null;
            OnUpdatedCallback?.Invoke();
            action?.Invoke();
        }
    }

    public void LeaveRoom()
    {
        if (!IsCurrent || ServiceLocator.Get<FreeRunService>() is not { } room)
            return;
        // The server hangs up on him too, and would refuse a socket that called again.
        room.NetworkManager.CutConnect();
        room.RunLogout();
    }

    /// <summary>What the popups that edit the club have in common.</summary>
    public static class ClubText
    {
        public const string text01 = "変更確認";
        public const string text02 = "変更した内容で保存しますか？";
        public const string text03 = "変更完了しました";

        /// <summary>For clubs whose members are split into teams.</summary>
        public const string text04 = "チームに未所属のメンバーがいます";
        public const string text05 = "変更完了";
    }
}
