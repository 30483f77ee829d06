using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Menu;
using Vantrel.Server.Net;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Rooms;

/// <summary>The toasts of one room: the first mug opens a round, and at its end all who have joined are paid.</summary>
internal sealed class Cheers(Room room)
{
    private const int MugRaised = 50;

    private static readonly TimeSpan sRound = TimeSpan.FromSeconds(5);
    private static readonly TimeSpan sToast = TimeSpan.FromSeconds(4);
    private static readonly Item sReward = Item.CosmoPoints(10);

    private readonly List<Occupant> mRound = [];

    /// <summary>Those of the round who have asked for its result too early.</summary>
    private readonly HashSet<Occupant> mWaiting = [];

    /// <summary>With whom each player has toasted, until he asks.</summary>
    private readonly Dictionary<Occupant, int[]> mResults = [];
    private DateTime mEnd;

    public bool IsRunning => mRound.Count > 0;

    /// <summary>A round runs, or the mugs of the last one are still in the air.</summary>
    public bool IsBusy => IsRunning || (Now - mEnd).Duration() < sToast;

    public float SecondsLeft => IsRunning ? (float)Math.Clamp((mEnd - Now).TotalSeconds, 0, sRound.TotalSeconds) : 0;

    private DateTime Now => room.Realm.Clock.Now;

    public void Join(Occupant occupant)
    {
        if (mRound.Contains(occupant))
            return;
        bool isFirst = !IsRunning;
        if (isFirst)
            mEnd = Now + sRound;
        mRound.Add(occupant);
        mResults.Remove(occupant);
        room.Show(occupant, MugRaised);
        if (isFirst)
            room.Company.GatherRound(occupant);
    }

    public void AskToJoin(Peer peer)
    {
        var player = room.OccupantOf(peer);
        Tick();
        bool mayJoin = player.Account.Get<DaysCheers>().HasOneLeft;
        if (mayJoin)
            Join(player);
        peer.Send(Ops.Downlink_FreeRun_RunCheers, new() { IsSuccess = mayJoin ? 1 : 0, StartTime = SecondsLeft });
    }

    public void AskResult(Occupant player)
    {
        if (mRound.Contains(player))
            mWaiting.Add(player);
        else
            SendResult(player);
    }

    public void Forget(Occupant occupant)
    {
        mRound.Remove(occupant);
        mWaiting.Remove(occupant);
        mResults.Remove(occupant);
    }

    public void Tick()
    {
        // The clock may have been set back.
        if (!IsRunning || Now < mEnd && mEnd - Now <= sRound)
            return;
        Occupant[] all = [.. mRound];
        mRound.Clear();
        if (all.Length >= 2)
            Pay(all);
        foreach (var player in mWaiting)
            SendResult(player);
        mWaiting.Clear();
    }

    private static Item RewardOf(Occupant occupant) => occupant.Account.Raised(Yield.Cheers, sReward);

    // Members of different clubs may get different amounts.
    private string RewardText(params Occupant[] paid)
    {
        int least = paid.Min(one => RewardOf(one).Count);
        int most = paid.Max(one => RewardOf(one).Count);
        return $"{room.Realm.World.Describe(sReward).Name}を{(least == most ? least : $"{least}～{most}")}獲得しました。";
    }

    private void Pay(Occupant[] all)
    {
        foreach (var occupant in all)
        {
            occupant.Account.Grant(RewardOf(occupant));
            if (occupant.IsResident)
                continue;
            occupant.Account.Get<DaysCheers>().CountOne();
            // His own comes first: the camera of his game looks at that one.
            mResults[occupant] = [.. all.OrderBy(other => other != occupant).Select(other => other.Id)];
        }
        string names = string.Join("、", all.Select(occupant => occupant.Name));
        room.Log.Tell(room.Realm, $"{names}が乾杯！\n{RewardText(all)}", EChatSystemCategory.Lobby_Cheers);
    }

    private void SendResult(Occupant player) =>
        player.Peer?.Send(
            Ops.Downlink_FreeRun_GetCheersResult,
            mResults.Remove(player, out int[]? all)
                ? new()
                {
                    IsSuccess = 1,
                    AvatarIdList = [.. all],
                    RewardMessage = RewardText(player),
                }
                : new() { AvatarIdList = [], RewardMessage = "いっしょに乾杯する人が\nいませんでした。" }
        );
}

/// <summary>How many toasts a player has been paid for today, in any room.</summary>
internal sealed class DaysCheers(Account account) : ISubject
{
    private const int Most = 3;

    public DateTime Day { get; set; }
    public int Count { get; set; }

    public bool HasOneLeft => Day < account.Clock.Today || Count < Most;

    public void CountOne()
    {
        if (Day < account.Clock.Today)
        {
            Day = account.Clock.Today;
            Count = 0;
        }
        Count++;
    }
}
