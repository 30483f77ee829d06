/*
 * Runs the rounds of one room's prize wheel. The first to join opens a round and sends some
 * residents over; it spins once it is full or when a Tick finds its time gone. Ticks come from the
 * room, from players' requests and from the RoundEnds set for each round. Spin empties the round,
 * draws an award for each, settles with the players and answers those already waiting; the others
 * still in the room stay in mUntold until they fetch their result or leave.
 */
using System.Numerics;
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Net;
using Vantrel.Server.Social;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Rooms;

/// <summary>How a spin went for one player, and what each of its players has won.</summary>
internal sealed record SpinResult(int Award, string Prize, Dictionary<int, int> Awards);

/// <summary>
/// The wheel of one room. Nothing is taken before a round ends, so one that is lost with the server costs nothing.
/// </summary>
internal sealed class MoneyWheel(LobbyRoom room)
{
    public const int MostPlayers = 7;

    /// <summary>
    /// Indexes into the odds and prizes of a WheelFace and into sMotions, which all hold four
    /// entries, best first.
    /// </summary>
    private const int Best = 0;
    private const int Least = 3;

    private static readonly TimeSpan sRound = TimeSpan.FromSeconds(15);
    private static readonly (double, double) sMakingUpHisMind = (1, 11);

    /// <summary>By award: jumping for joy, dancing, clapping, crying.</summary>
    private static readonly int[] sMotions = [5002, 5007, 5004, 5005];
    private static readonly Vector3 sPlace = new(-3.7f, 0, 6);

    /// <summary>Where residents stand to watch, out of the camera's way.</summary>
    private static readonly Vector3[] sStands =
    [
        new(-5.2f, 0, 3.2f),
        new(-0.6f, 0, 3.9f),
        new(-5.6f, 0, 1.7f),
        new(0.5f, 0, 3),
        new(-6.8f, 0, 3.4f),
        new(1.4f, 0, 4),
    ];

    /// <summary>
    /// Players and residents in the order they joined. Empty means that no round is open, and mEnd
    /// then says nothing, so check the count before reading it.
    /// </summary>
    private readonly List<Account> mRound = [];

    /// <summary>Those of the round who have asked for its result already.</summary>
    private readonly HashSet<int> mWaiting = [];

    /// <summary>
    /// For each player who has not fetched his result, how many his round had. For him the wheel stays as it was.
    /// </summary>
    private readonly Dictionary<int, int> mUntold = [];
    private DateTime mEnd;

    private Realm Realm => room.Realm;

    public bool Has(int userId) => mRound.Exists(player => player.UserId == userId);

    /// <summary>
    /// The order of the cases matters: an untold result comes first, even if a new round is
    /// running. An idle wheel shows the full 15 seconds, a running one its rest, so 4 joined with 9
    /// seconds to go give (4, 9).
    /// </summary>
    public (int Players, float Seconds) StateFor(int userId) =>
        mUntold.TryGetValue(userId, out int players) ? (players, 0)
        : mRound.Count == 0 ? (0, (float)sRound.TotalSeconds)
        : (mRound.Count, (float)Math.Clamp((mEnd - Realm.Clock.Now).TotalSeconds, 0, sRound.TotalSeconds));

    /// <summary>
    /// Tick comes first so that an overdue round is spun, not joined. Asking again succeeds without
    /// a second entry. A new entry needs a ticket, which is only checked here, and no place on any
    /// room's wheel, because one who leaves stays in his old round.
    /// </summary>
    public void AskToJoin(Peer peer)
    {
        var player = room.OccupantOf(peer);
        Tick();
        bool isRepeat = Has(player.Id) || mUntold.ContainsKey(player.Id);
        bool isNew =
            !isRepeat
            && player.Account.Count(Item.WheelTicket) > 0
            && !Realm.InMemory<Park>().Rooms.Any(other => other.Wheel.Has(player.Id));
        if (isNew)
            Join(player);
        // Read after Join, which may have spun already: the seventh to join is then told 7 players
        // and 0 seconds, if all seven still had their tickets.
        var (players, seconds) = StateFor(player.Id);
        peer.Send(
            Ops.Downlink_Lobby_RunMoneyWheel,
            new()
            {
                IsSuccess = isRepeat || isNew ? 1 : 0,
                Join = players,
                StartTime = seconds,
            }
        );
    }

    /// <summary>
    /// Someone whose round is still running gets no answer yet; Spin sends it. Otherwise the last
    /// spin is told at once.
    /// </summary>
    public void AskResult(Occupant player)
    {
        Tick();
        if (Has(player.Id))
            mWaiting.Add(player.Id);
        else
            SendResult(player);
    }

    /// <summary>Who leaves stays in the round, but is told nothing more.</summary>
    public void Forget(int userId)
    {
        // Spin looks up each waiting id in the room, so none may stay here after its owner has
        // left.
        mWaiting.Remove(userId);
        mUntold.Remove(userId);
    }

    public void Tick()
    {
        // The clock may have been set back.
        if (mRound.Count > 0 && (Realm.Clock.Now >= mEnd || mEnd - Realm.Clock.Now > sRound))
            Spin();
    }

    /// <summary>
    /// Open has to run while the round is empty and before Announce, which reports the end that it
    /// sets.
    /// </summary>
    private void Join(Occupant occupant)
    {
        if (mRound.Count == 0)
            Open(occupant);
        mRound.Add(occupant.Account);
        Announce();
        if (mRound.Count == MostPlayers)
            Spin();
    }

    private void Open(Occupant opener)
    {
        var end = Realm.Clock.Now + sRound;
        mEnd = end;
        // A room that all players have left gets no ticks.
        Realm.Later(sRound, new RoundEnds(room.Id));
        Occupant[] residents = [.. room.Company.Present];
        Realm.Random.Shuffle(residents);
        // Leaves a place for each player in the room. With 3 players there are 4 places, so of the
        // 2 to 6 residents drawn at most 4 go; with 7 or more players the number is zero or less
        // and Take yields none.
        int places = MostPlayers - room.Occupants.Count(one => !one.IsResident);
        foreach (var (resident, stand) in residents.Take(Math.Min(places, Realm.Random.Next(2, MostPlayers))).Zip(sStands))
        {
            room.Company.Send(
                resident,
                sMakingUpHisMind,
                stand,
                sPlace,
                () =>
                {
                    // A resident may arrive after his round has spun. The captured end tells that
                    // round from a later one.
                    if (mRound.Count == 0 || mEnd != end || resident.IsLeaving)
                        return;
                    // Counted before he joins, so he speaks as the second, fourth or sixth.
                    if (mRound.Count % 2 == 1)
                        room.Company.Say(resident, Occasion.AtTheWheel, opener);
                    Join(resident);
                }
            );
        }
    }

    /// <summary>
    /// The round is emptied first, so that it counts as over in what is sent from here. Every award
    /// is drawn before the first is settled, since each result lists them all. mWaiting is cleared
    /// last, as both the results and Announce use it.
    /// </summary>
    private void Spin()
    {
        // A ticket may have gone some other way since its owner joined.
        Account[] all = [.. mRound.Where(one => one.IsResident || one.Count(Item.WheelTicket) > 0)];
        mRound.Clear();
        // If nobody is left, the face for one player is looked up and no award is drawn.
        var face = Realm.World.Get<WheelFace>(Math.Max(1, all.Length));
        var awards = all.ToDictionary(one => one.UserId, _ => Realm.Random.Weighted(face.Odds));
        foreach (var account in all)
            Award(account, face, awards);
        foreach (int userId in mWaiting)
            SendResult(room.Get(userId));
        Announce(except: mWaiting);
        mWaiting.Clear();
    }

    private void Award(Account account, WheelFace face, Dictionary<int, int> awards)
    {
        int award = awards[account.UserId];
        string prize = Realm.World.NameOf(face.Prizes[award]);
        if (award == Best)
            room.Log.Tell(
                Realm,
                $"{account.Name}さんがホイールで大当たり！\n{prize}を獲得しました。",
                EChatSystemCategory.Lobby_System
            );
        if (account.IsResident)
            return;
        account.Pay(Item.WheelTicket);
        account.Grant(face.Prizes[award]);
        account.Get<ParkPass>().LastSpin = new SpinResult(award, prize, new(awards));
        account.Announce(Happened.WheelSpun);
        // For one who has left, Forget has already run and would not clear the entry.
        if (room.Find(account.UserId) != null)
            mUntold[account.UserId] = awards.Count;
    }

    private void SendResult(Occupant player)
    {
        if (player.Peer is not { } peer)
            return;
        var spin = player.Account.Get<ParkPass>().LastSpin ?? new SpinResult(Least, "", []);
        peer.Send(
            Ops.Downlink_Lobby_GetMoneyWheelResult,
            new()
            {
                ProbabilityType = Math.Max(0, spin.Awards.Count - 1),
                AwardType = spin.Award,
                GetItemName = spin.Prize,
                AvatarLotteryResultList =
                [
                    .. spin.Awards.Select(won => new LobbyMoneyWheelAvatarLotteryResultDataGenerator
                    {
                        AvatarId = won.Key,
                        AvatarMotionId = sMotions[won.Value],
                    }),
                ],
            }
        );
        // The entry must go before SendState, which would otherwise show him his old round again.
        if (mUntold.Remove(player.Id))
            SendState(peer);
    }

    private void Announce(HashSet<int>? except = null)
    {
        foreach (var peer in room.Peers.Where(peer => peer.IsListening && except?.Contains(peer.Account.UserId) != true))
            SendState(peer);
    }

    private void SendState(Peer peer)
    {
        var (players, seconds) = StateFor(peer.Account.UserId);
        peer.Send(Ops.DownlinkReceive_Lobby_MoneyWheelJoin, new() { Join = players, StartTime = seconds });
    }

    /// <summary>
    /// Holds only the id, so a room that is gone by then is passed over. Calling Tick instead of
    /// Spin leaves a newer round alone if this one filled up early.
    /// </summary>
    private sealed record RoundEnds(int RoomId) : IDue
    {
        public void Do(Realm realm) => realm.InMemory<Park>().Rooms.FirstOrDefault(room => room.Id == RoomId)?.Wheel.Tick();
    }
}
