/*
 * Fills the club room with avatars, makes them walk and talk, and returns whether the game keeps
 * 30 frames a second without allocating in its quiet frames. Measure first brings the player in
 * alone, then Invite pushes the others into the room, and only once all of them are at work do the
 * rounds begin. Each round starts with Stir and then steps the game frame by frame; the first
 * rounds run the same way but are not counted.
 */
using System.Diagnostics;
using Vantrel.Engine;
using Vantrel.Records;
using Vantrel.Rooms;
using Vantrel.Server.Accounts;
using Vantrel.Server.Rooms;

namespace Vantrel.Bench.Window;

/// <summary>What the club room costs while twelve avatars walk through the picture with their names and balloons.</summary>
internal static class RoomFrames
{
    private const int Avatars = 12;
    private const int Rounds = 9;
    private const int WarmingRounds = 2;
    private const int FramesOfARound = 40;
    /// <summary>
    /// Frames at the start of each round that are left out of the count of allocations, as they
    /// take in the new goals and balloons.
    /// </summary>
    private const int FramesToSettle = 6;

    private static FreeRunService Visit => ServiceLocator.Require<FreeRunService>();

    public static bool Measure()
    {
        using var game = new ShownGame();
        game.PlayToTitle();
        // Leaves the player as the only member of the club, before the room is entered.
        game.Serve(account => account.Club!.Members.RemoveAll(member => member.UserId != account.UserId));
        game.Visit("MenuMain");
        game.Serve(account => account.Get<Player>().Seen |= Guide.Club);
        Menu.OpenContentsController.SharedData.EnteredClub = 1;
        FreeRunUtility.RequestGetLoginInfo(FreeRunInformationData.ConnectionType.Club);
        game.PlayUntil(() => ServiceLocator.Get<FreeRunService>()?.AvatarManager.LocalAvatar?.StateManager.IsAtWork == true);
        // Only the game knows of them: what real residents do would arrive in the frames that are to be quiet.
        var crowd = Enumerable.Range(1000, Avatars - 1).ToList();
        game.Serve(account => Invite(account, crowd));
        game.PlayUntil(() =>
            crowd.TrueForAll(id => Visit.AvatarManager.FindAvatarForAvatarId(id)?.StateManager.IsAtWork == true)
        );

        var clock = new Stopwatch();
        var processor = TimeSpan.Zero;
        var ownThread = TimeSpan.Zero;
        var quietBytes = new List<long>();
        for (int round = 0; round < Rounds; round++)
        {
            // Comes before the clock and the counters are read, so setting the goals and adding
            // the balloons is in none of the figures.
            Stir(round);
            var before = Environment.CpuUsage.TotalTime;
            var ownBefore = ThreadTime.Worked;
            // The first rounds paint the balloons, and bring everybody near enough for his fine mesh once.
            if (round >= WarmingRounds)
                clock.Start();
            for (int frame = 0; frame < FramesOfARound; frame++)
            {
                // Counts this thread only. The difference is worked out before the list takes it,
                // so the list's own growth falls between two readings and is not counted.
                long bytes = GC.GetAllocatedBytesForCurrentThread();
                game.Runtime.Step();
                if (round >= WarmingRounds && frame >= FramesToSettle)
                    quietBytes.Add(GC.GetAllocatedBytesForCurrentThread() - bytes);
            }
            clock.Stop();
            if (round < WarmingRounds)
                continue;
            processor += Environment.CpuUsage.TotalTime - before;
            ownThread += ThreadTime.Worked - ownBefore;
        }

        // Seven rounds of 40 make 280 frames, over which clock and processor time are shared out.
        // Allocations are judged on 34 frames of each, 238 in all.
        const int frames = (Rounds - WarmingRounds) * FramesOfARound;
        double rate = frames / clock.Elapsed.TotalSeconds;
        int allocating = quietBytes.Count(bytes => bytes > 0);
        Console.WriteLine(
            FormattableString.Invariant(
                $"{processor.TotalMilliseconds / frames:0.0} ms of processor time a frame, {rate:0} frames a second on {Environment.ProcessorCount} processors"
            )
        );
        // The rest is the renderer's, which shares it out among the processors that are free.
        Console.WriteLine(
            FormattableString.Invariant($"{ownThread.TotalMilliseconds / frames:0.0} ms of it on the game's own thread")
        );
        Console.WriteLine(
            $"{allocating} of {quietBytes.Count} frames in which nothing arrived allocated, {quietBytes.Sum()} bytes in all"
        );
        return rate >= 30 && allocating == 0;
    }

    /// <summary>
    /// Shows the others to the game by login messages alone. It takes the looks of resident
    /// accounts and needs as many of them as the crowd has, eleven here, and sixteen spots in the
    /// plan, since the first five are skipped.
    /// </summary>
    private static void Invite(ServerAccount player, List<int> crowd)
    {
        var looks = player.Realm.Accounts.FindAll(account => account.Beginning == Beginning.Resident);
        var room = ClubRoom.Of(player.Realm, player.Club!.Id);
        foreach (var (index, id) in crowd.Index())
        {
            var avatar = new Occupant(looks[index], index + 5, room.Plan.Spots[index + 5]).Write();
            // Replaces the identity from the account with the number that Measure waits for.
            avatar.AvatarId = id;
            room.Push(Ops.DownlinkReceive_FreeRun_AvatarLogin, new() { AvatarDataList = [avatar] });
        }
    }

    /// <summary>Sends everybody to the other end of the room, which takes a round, and lets them talk.</summary>
    private static void Stir(int round)
    {
        foreach (var (index, avatar) in Visit.AvatarManager.AvatarDictionaryForAvatarId.Values.Index())
        {
            // Neighbours go opposite ways and everybody turns each round: the avatar at index 1
            // heads for -3 in round 0 and for 10 in round 1.
            bool isFar = (round + index) % 2 == 0;
            // The player only creeps forward, from -3.5 to -1.9 by the last round. The others keep
            // to lanes 0.6 apart, so index 1 walks at -3 and index 11 at 3.
            var goal = avatar.IsLocalAvatar
                ? new Vector3(0, 0, -3.5f + round * 0.2f)
                : new(index * 0.6f - 3.6f, 0, isFar ? 10 : -3);
            avatar.StateManager.SetMovePosition(goal);
            Visit.GuiManager.BalloonListWidget.AddBalloon(avatar, "今夜もよろしくお願いします！");
        }
    }
}
