/*
 * Disturbs the player's visit to the park with lost packets, broken sockets, double taps, a dead
 * server and long pauses, and checks that he ends up free or at home. Purses are compared before
 * and after, because a repeated request must not cost twice. The steps come from LobbySteps.
 * LosePackage is called before the deed whose packet is to vanish, and BreakSocket afterwards
 * makes the game connect again.
 */
using Vantrel.Lobby;
using Vantrel.Net;
using Vantrel.Records;
using Vantrel.Server.Rooms;
using Vantrel.Server.Social;
using Vantrel.Tests.Menu;
using static Vantrel.Tests.Rooms.LobbySteps;
using WheelState = Vantrel.Lobby.LobbyMoneyWheelManager.StateType;

namespace Vantrel.Tests.Rooms;

public class LobbyMishapWalks
{
    private const string Error = "エラーが発生しました。";
    private const string LineLost = "通信接続が切れたため";

    [Fact]
    public void WhateverIsLostWithTheSocket_TheWheelAsksAgainAndTakesOneTicket()
    {
        using var player = Player.Start();
        // After is how long he waits before the socket breaks: 1 second falls within the 15-second
        // round, 17 seconds after its end.
        player.EntersPark();
        (Op Lost, float After)[] losses =
        [
            (Ops.Uplink_Lobby_RunMoneyWheel, 1),
            (Ops.Downlink_Lobby_RunMoneyWheel, 1),
            (Ops.Downlink_Lobby_RunMoneyWheel, 17),
            (Ops.Uplink_Lobby_GetMoneyWheelResult, 17),
            (Ops.Downlink_Lobby_GetMoneyWheelResult, 17),
        ];
        foreach (var (lost, seconds) in losses)
        {
            int tickets = player.Owns("wheelTicket");
            player.TapField(Wheel);
            player.LosePackage(lost);
            player.Tap(PlayWheel);
            player.Idles(seconds);
            player.BreakSocket();
            player.TakesReward();
            // The lost packet stands on both sides only so that a failure names its case.
            Assert.Equal((lost, tickets - 1), (lost, player.Owns("wheelTicket")));
        }
    }

    [Fact]
    public void ARefusedJoin_ALostGiftAndARefusedFollowLeaveHimFree()
    {
        using var player = Player.Start();
        player.EntersPark();
        // Emptied on the server after he has entered, so the request is still made and it is the
        // server that refuses it.
        player.Server.With(account => account.Holds("wheelTicket*0"));
        player.TapField(Wheel);
        player.Tap(PlayWheel);
        player.ReadsNotice(Error);
        player.IsFreeInPark();
        player.SeesNo("mc10MH");

        // First the request is lost, then the answer. After the second pass the server has counted
        // the gift although he never saw it, hence the notice below.
        foreach (var lost in new Op[] { Ops.Uplink_Lobby_RunCollectionStation, Ops.Downlink_Lobby_RunCollectionStation })
        {
            player.TapField(Station);
            player.LosePackage(lost);
            player.Tap(PlayStation);
            player.Idles(1);
            player.BreakSocket();
            player.IsFreeInPark();
        }
        player.TapField(Station);
        player.ReadsNotice("本日は回収済みです。");

        player.Tap("一覧");
        player.Sees("mc05_Popup");
        // The follows are filled up to the limit only after the list is open, so its button still
        // offers a follow and the refusal comes from the server.
        player.Server.With(account =>
        {
            var follows = account.Realm.Get<Follows>();
            follows.All.Clear();
            foreach (int id in Enumerable.Range(5000, Follows.Limit))
                follows.Add(account.UserId, id);
        });
        player.Tap(
            "mc00BtnBlue02",
            beside: ParkVisit.InformationData.AvatarDetailInfoDataList.First(one => one.IsEnableFollow).AvatarName
        );
        player.ReadsNotice(Error);
    }

    [Fact]
    public void DoubleTapsTakeOneTicketAndOneKey_AndAVipRoomEndsQuietlyForWhoIsOutside()
    {
        using var player = Player.Start();
        player.EntersPark();
        foreach (var (feature, button) in new[] { (Wheel, PlayWheel), (Station, PlayStation) })
        {
            player.TapField(feature);
            TapsTwice(player, button);
            player.TakesReward();
        }
        // Single fails on none as well as on two, so of the two taps exactly one has sent a
        // request.
        Assert.Single(player.Packages, NetworkOpCode.Uplink_Lobby_RunMoneyWheel);
        Assert.Single(player.Packages, NetworkOpCode.Uplink_Lobby_RunCollectionStation);

        int keys = player.Owns("vipKey");
        player.Tap(RoomsButton);
        player.Tap("mc00Btn00_Blue01");
        // The answer to the first order is lost, so he taps again, twice. All three taps together
        // may cost one key.
        player.LosePackage(Ops.Downlink_Lobby_CreateVipRoom);
        // With this request lost, closing the notice does not move him, and he stays outside his
        // VIP room.
        player.LosePackage(Ops.Uplink_Lobby_GotoRoom);
        player.Tap("mcAdvanceBtn");
        TapsTwice(player, "mcAdvanceBtn");
        player.Sees("VIPルームを作成しました。");
        player.Escape();
        player.Sees("VIPルームへ");
        Assert.Equal(keys - 1, player.Owns("vipKey"));
        player.Picture("vip room made");

        // The room's whole time runs out while he is outside. Its clock must vanish, and he must
        // not be thrown out of where he stands.
        player.Server.Pass(ParkPass.VipTime);
        player.LetPass(TimeSpan.FromSeconds(1));
        player.SeesNo("mcVipTime_All");
        player.Sees($"VIPキー所持数:{keys - 1}");
        Assert.True(ParkVisit.IsFree);
    }

    [Fact]
    public void ACutConnectionOrAKilledServerLeadsHomeFromEveryStep()
    {
        using var player = Player.Start();
        Action[] moments =
        [
            () => player.TapField(Station),
            () => JoinsWheel(player, until: WheelState.Wait),
            () => JoinsWheel(player, until: WheelState.Run),
            player.MakesVipRoom,
        ];
        (Action Begin, Action End)[] mishaps =
        [
            (player.CutConnection, player.MendConnection),
            (player.KillServer, player.StartServer),
        ];
        // Pairs each of the four moments with both mishaps, which makes eight visits.
        foreach (var (reach, (begin, end)) in moments.SelectMany(moment => mishaps.Select(mishap => (moment, mishap))))
        {
            player.IsAtHome();
            // Ends a VIP room left from an earlier visit, so that making one costs a key again.
            player.Server.With(account => account.Get<ParkPass>().VipEnd = default);
            player.EntersPark();
            reach();
            begin();
            // The mishap lasts until the game itself has given up its socket. Ended sooner, it
            // might be healed by a reconnection.
            player.WaitsUntil(() => ServiceLocator.Get<WebSocketClient>() == null);
            end();
            player.IsShownOut(LineLost);
            // Longer than a 15-second round, so anything left over from the park would have had
            // time to act.
            player.Idles(16);
            Assert.Equal((0, 0), (player.OpenSockets, App.Scenes.All.Count(scene => scene.Name.StartsWith("Fie_700"))));
        }
        // Only the round that was running when the server died has cost nothing.
        Assert.Equal((6 - 3, 0), (player.Owns("wheelTicket"), player.Owns("vipKey")));
    }

    [Fact]
    public void AfterAPauseOrABreakHeKnowsWhatHeHasMissed_AndAnIdlePlayerIsShownOut()
    {
        using var player = Player.Start();
        player.EntersPark();
        player.Minimises(true);
        // A resident calls between 45 and 75 seconds into a visit, so one call has come in while
        // the game was minimised.
        player.Server.Play(75);
        player.Minimises(false);
        player.Sees("TxtCount00", "1");
        player.AgreesWithServer();
        // Starts as null, so that the wait can tell a missing answer from a count of zero.
        int? callers = null;
        LobbyUtility.RequestGetCalledAvatarCount(count => callers = count);
        player.WaitsUntil(() => callers == 1);

        player.MovesBy(() => ParkVisit.GuiManager.RoomWindow.RequestGotoRoom(14));
        player.Sees("TxtCount00", "1");
        player.BreakSocket();
        player.Idles(2);
        player.AgreesWithServer();
        // The reconnection must lead back into the lobby and not into an ordinary room, which has
        // a login of its own.
        Assert.DoesNotContain(NetworkOpCode.Downlink_FreeRun_Login, player.Packages);

        player.Sees("一定時間操作がなかったため", within: 330);
        player.Escape();
        player.IsAtHome();
    }

    private static void JoinsWheel(Player player, WheelState until)
    {
        player.TapField(Wheel);
        player.Tap(PlayWheel);
        player.WaitsUntil(() => ParkVisit.MoneyWheelManager.CurrentState == until);
    }

    private static void TapsTwice(Player player, string name)
    {
        player.Sees(name);
        player.Idles(0.5f);
        // The place is looked up once and tapped twice, since after the first tap the button may
        // be gone and could not be found by name.
        var place = new Sight()
            .Touchables()
            .First(target => new Sight().Named(name).Any(thing => thing.LiesIn(target.Thing.Object)))
            .Place;
        player.Tap(place);
        player.Tap(place);
    }
}
