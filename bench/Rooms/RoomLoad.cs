/*
 * Starts a sample server, connects guests to its club rooms over web sockets and measures how long
 * each move takes to reach the others. Run creates the guests, lets all of them enter before
 * anyone walks, and judges the waits once everybody is done. The guests share two concurrent
 * collections: Walk notes when a move was sent, and Received, on the sockets of the others, looks
 * that up and adds the wait.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using Vantrel.Records;
using Vantrel.Server;
using Vantrel.Server.Accounts;
using Vantrel.Server.Menu;
using Vantrel.Server.Net;

namespace Vantrel.Bench.Server;

/// <summary>
/// Fifty real sockets in five rooms send four moves a second each. It times every move until each of the others has it.
/// </summary>
internal static class RoomLoad
{
    private const int Rooms = 5;
    private const int MovesOfEach = 40;

    /// <summary>The first moves warm the code up.</summary>
    private const int FirstCounted = 8;
    private const double GoalInMilliseconds = 50;

    private static readonly TimeSpan sPause = TimeSpan.FromMilliseconds(250);

    public static async Task<bool> Run()
    {
        string folder = Directory.CreateTempSubdirectory("vantrel-rooms-").FullName;
        var server = SampleServer.Start(ServerStart.OptionsFor(folder));
        var network = new Network(server.Address, server.Certificate);
        var sent = new ConcurrentDictionary<(int, int), long>();
        var waits = new ConcurrentBag<double>();
        // The guests add accounts and clubs, so they are made inside the realm. ToList makes them
        // there and once; a lazy sequence would run after Enter had returned, and again for each
        // use.
        var guests = server.Realm.Enter(() =>
            Enumerable
                .Range(0, Rooms * Club.MostMembers)
                .Select(i => new Guest(server.Realm, clubId: 100 + i % Rooms, sent, waits))
                .ToList()
        );
        await Task.WhenAll(guests.Select(guest => guest.Enter(network)));
        // Spreads the starts evenly over one pause, with fifty guests 5 ms apart, so the moves do
        // not all arrive in one burst.
        await Task.WhenAll(guests.Select((guest, i) => guest.Walk(start: sPause * i / guests.Count)));
        // The connections close before the server, and the folder goes last because the server was
        // started on it.
        network.Dispose();
        await server.DisposeAsync();
        Directory.Delete(folder, recursive: true);

        double[] times = [.. waits.Order()];
        // Every counted move should reach everybody else in the room. With ten to a room that is
        // 50 * 32 * 9 = 14400.
        int expected = guests.Count * (MovesOfEach - FirstCounted) * (Club.MostMembers - 1);
        double slow = times[times.Length * 99 / 100];
        Console.WriteLine(
            $"{times.Length} of {expected} moves passed on: {times[times.Length / 2]:0.0} ms in the middle, {slow:0.0} ms for the slowest hundredth"
        );
        // Demands the exact number, so a lost move fails the run as surely as a slow one, and so
        // does one delivered twice.
        return times.Length == expected && slow <= GoalInMilliseconds;
    }

    private sealed class Guest : ISocketListener
    {
        /// <summary>A move's number is its place along the room.</summary>
        private const float Stride = 0.25f;

        private readonly TaskCompletionSource mEntered = new();
        private readonly ConcurrentDictionary<(int, int), long> mSent;
        private readonly ConcurrentBag<double> mWaits;
        private readonly int mUserId;
        private readonly string mPath;
        private ISocketLink mLink = null!;

        public Guest(Realm realm, int clubId, ConcurrentDictionary<(int, int), long> sent, ConcurrentBag<double> waits)
        {
            // The first guest with a club's number creates the club, and later ones join it.
            var account = realm.AddAccount(Beginning.Ready);
            (realm.Find<Club>(clubId) ?? realm.Add(clubId, new Club { Id = clubId })).Members.Add(
                new ClubMember { UserId = account.UserId }
            );
            mUserId = account.UserId;
            mSent = sent;
            mWaits = waits;
            mPath = $"{SocketAddress.Root}01/FreeRun/{account.Get<Session>().Start()}/{clubId}";
        }

        /// <summary>
        /// The task ends when the socket opens and throws when it fails. By then the link is set,
        /// so Walk can send.
        /// </summary>
        public Task Enter(Network network)
        {
            mLink = network.Dial(new Uri($"wss://{network.Server.Authority}{mPath}"), this);
            return mEntered.Task;
        }

        public async Task Walk(TimeSpan start)
        {
            await Task.Delay(start);
            for (int move = 0; move < MovesOfEach; move++)
            {
                // Noted before sending, so the entry is there however soon the move arrives.
                mSent[(mUserId, move)] = Stopwatch.GetTimestamp();
                mLink.Send(
                    Ops.Uplink_FreeRun_SendAvatarMovePosition.Pack(new() { AvatarMovePosition = new(move * Stride, 0, 0) })
                );
                // The pause after the last move also gives it time to arrive before Run closes the
                // connections.
                await Task.Delay(sPause);
            }
        }

        public void Received(byte[] message)
        {
            var op = Ops.DownlinkReceive_FreeRun_AvatarMovePosition;
            // One message may hold several packages, and each header's size leads to the next.
            // Packages of other kinds are stepped over the same way.
            for (int at = 0; WebSocketPackageUtility.TryParseHeader(message, at, out int code, out int size); at += size)
            {
                if (code != op.Code)
                    continue;
                var move = op.Unpack(message, at).GetAvatarMoveList(0);
                // Turns the place back into the number: move 9 is sent as 2.25, and 2.25 / 0.25 is
                // 9. Multiples of a quarter are exact in a float, so the cast does not slip to 8.
                int number = (int)(move.MovePosition.X / Stride);
                if (number >= FirstCounted)
                    mWaits.Add(Stopwatch.GetElapsedTime(mSent[(move.AvatarId, number)]).TotalMilliseconds);
            }
        }

        public void Opened() => mEntered.SetResult();

        public void Failed(string reason) => mEntered.SetException(new IOException(reason));

        public void Closed() { }
    }
}
