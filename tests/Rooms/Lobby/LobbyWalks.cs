/*
 * Plays visits to the park with simulated games and their server: the square and its money wheel,
 * follows and calls, room changes, VIP rooms and the lobby's chat. The tests drive a Player by
 * taps and waits, then compare the screen with the client's model and with state read from the
 * server through With and InRoom. Steps build on one another, so a window left open or a walk
 * still under way can spoil a later tap. Own, Visit and ParkVisit are static and not tied to a
 * Player, so a test with two games must mind which game acted last before reading them.
 */
using Vantrel.Chat;
using Vantrel.Cutscene;
using Vantrel.Lobby;
using Vantrel.Records;
using Vantrel.Rooms;
using Vantrel.Server.Accounts;
using Vantrel.Server.Menu;
using Vantrel.Server.Rooms;
using Vantrel.Server.Social;
using Vantrel.Tests.Menu;
using Vantrel.Tests.Server;
using static Vantrel.Tests.Rooms.LobbySteps;
using static Vantrel.Tests.Rooms.RoomSteps;
using WheelState = Vantrel.Lobby.LobbyMoneyWheelManager.StateType;

namespace Vantrel.Tests.Rooms;

public class LobbyWalks
{
    private const string Balloon = "mc14MessageBalloon";

    [Fact]
    public void TheBannerLeadsIntoTheSquare_WhereHeTalksToastsSpinsAndFetchesHisGift()
    {
        using var player = Player.Start();
        player.IsAtHome();
        player.Picture("banner");
        player.Tap(player.BannerTo(DestinationType.MenuPark));
        // The ticket message shows while the avatar is still coming down, so height and shadow are
        // checked here: above 10 and without a shadow, then at 0 with one once he is free.
        player.WaitsUntil(() => ServiceLocator.Get<LobbyService>()?.GuiManager.TicketMessage.IsVisible == true);
        Assert.True(Own.Model.Position.Y > 10);
        player.Idles(0.4f);
        player.Picture("arrival", atOnce: true);
        Assert.False(Own.Model.ShadowModelObject!.ActiveSelf);
        player.IsFreeInPark();
        Assert.Equal(0, Own.Model.Position.Y, 0.01f);
        Assert.True(Own.Model.ShadowModelObject!.ActiveSelf);
        player.Sees("txtFloorName", "フリー広場");
        player.Says("こんにちは");
        player.Sees(Balloon, "こんにちは");
        player.Picture("square", atOnce: true);
        player.Tap("mcOpenBtn");
        player.Sees("mcTabBtn0", "ロビー");
        player.Sees("ヒューゴさんが入園しました。");
        player.Tap("mcOpenBtn");

        player.Tap(CheersButton);
        // A tap on the wheel during a toast must have no effect, so the wheel's state is still
        // Null when the toast succeeds.
        player.TapField(Wheel);
        player.WaitsUntil(() => Plays(Own, "cheersSuccess"));
        Assert.Equal(WheelState.Null, ParkVisit.MoneyWheelManager.CurrentState);
        player.IsFreeInPark();

        player.TapField(Wheel);
        player.Sees(PlayWheel);
        // The open wheel window has to block the buttons of the room behind it, and closing it
        // without a spin must set the player free again.
        player.CannotTap(CheersButton);
        player.CannotTap(RoomsButton);
        player.Picture("wheel");
        player.Tap("mc10_Win/mcCloseBtn");
        player.SeesNo(PlayWheel);
        player.SeesNo("mc11Win_WHChance");
        player.IsFreeInPark();

        player.TapField(Wheel);
        player.Sees(PlayWheel);
        player.Idles(0.5f);
        player.Tap("mc10Area_Tap00");
        player.SeesNo(PlayWheel);
        // Waiting for a join count above 2 means that others have joined the round besides the
        // player.
        player.WaitsUntil(() => ParkVisit.InformationData.MoneyWheelInfoData.MoneyWheelJoin > 2);
        player.Picture("joined", atOnce: true);
        player.WaitsUntil(() => ParkVisit.MoneyWheelManager.CurrentState == WheelState.ProbabilityChange);
        // The waits after a change of state are timed to the cut scene, so that the picture
        // catches the smoke here and the resting wheel 4.5 seconds into Run.
        player.Idles(1.1f);
        player.Picture("smoke", atOnce: true);
        player.WaitsUntil(() => ParkVisit.MoneyWheelManager.CurrentState == WheelState.Run);
        player.Idles(4.5f);
        player.Picture("stopped", atOnce: true);
        var spin = player.Server.With(account => account.Get<ParkPass>().LastSpin!);
        // The face is named after the number of awards in the spin, less one and in two digits:
        // four awards show roulette_type_03. Once the reward is taken, the wheel goes back to
        // roulette_type_00.
        Assert.Equal([$"roulette_type_{spin.Awards.Count - 1:D2}"], ShownFaces());
        player.Sees(spin.Prize);
        player.Picture("prize");
        player.TakesReward();
        Assert.Equal(["roulette_type_00"], ShownFaces());
        Assert.True(Own.Model.IsPlayingEmotion);
        player.Picture("reactions", atOnce: true);

        // He steps before the balloon, and is only seen when he goes for his gift.
        player.TapField(new Vector3(1.7f, 0, 0.8f));
        // Gives the walk time to end before the next tap on the field sends him elsewhere.
        player.Idles(2);
        player.TapField(Station);
        player.Tap("mcBackBtn");
        player.SeesNo("mcBackBtn");
        player.TapField(Station);
        player.Picture("station");
        // At the station the avatar is on a layer of its own, and 2.6 seconds after the button he
        // must be back on the default one. A change left undone would show up here.
        Assert.NotEqual(Layers.Default, Own.Model.BaseObject.Layer);
        player.Tap(PlayStation);
        player.Idles(2.6f);
        Assert.Equal(Layers.Default, Own.Model.BaseObject.Layer);
        player.Picture("parcel", atOnce: true);
        player.Sees("本日のお届け物");
        player.Picture("gift");
        player.TakesReward();
        player.AgreesWithServer();
        // The gift can be had once a day, so a second tap gives a notice in place of the station's
        // window.
        player.TapField(Station);
        player.ReadsNotice("本日は回収済みです。");

        player.Tap(LeaveButton);
        player.IsAtHome();
        player.Tap("mcMission");
        player.Sees("受け取る", within: 5);
        Assert.Equal(1, player.Server.With(account => account.Get<Missions>().Counts[106]));
    }

    [Fact]
    public void HeFollowsCallsIsCalledAndChangesRooms()
    {
        using var player = Player.Start();
        player.EntersPark();
        // Picks someone in the room whom the player does not follow yet and whose row number does
        // not divide by 3: row 4 leaves 1 and passes, row 6 leaves 0 and is passed over. Without a
        // row the comparison with null is false, which also drops occupants who are no residents.
        // First throws if nobody is left.
        var (id, name) = player.InRoom(room =>
            room.Occupants.Select(one => (one.Id, one.Name, Row: room.Realm.Get<Residents>().RowOf(one.Account)))
                .Where(one => one.Row?.Id % 3 > 0 && !room.Realm.Get<Follows>().Has(Own.Information.AvatarId, one.Id))
                .Select(one => (one.Id, one.Name))
                .First()
        );
        player.Tap("一覧");
        player.ScrollTo(name, "mc05_ScrollArea00");
        player.Picture("avatars");
        player.Tap("mc00BtnBlue02", beside: name);
        player.ReadsNotice("フォローしました");
        player.Escape();
        // The call list holds mutual follows, so the resident needs this time to follow back.
        player.Idles(10);

        // Seats the friend in the room at index 1 straight on the server, so that his avatar
        // turning up later shows that the call was heeded.
        player.InRoom(room => room.Realm.InMemory<Park>().Rooms[1].Seat(room.Find(id)!.Account));
        player.Tap(CallButton);
        player.Sees("ログイン中の相互フォロー");
        player.Picture("friends");
        // The first call is cancelled and must vanish from the list of open calls. The second is
        // left standing and is the one that brings him in.
        Calls(name);
        player.Tap("呼び出し中");
        player.Picture("calling");
        player.Tap("キャンセル", beside: name);
        player.ReadsNotice("呼び出しをキャンセルしました");
        player.Sees("呼び出し中の相互フォローはいません");
        player.Tap("相互フォロー");
        Calls(name);
        player.Escape();
        player.WaitsUntil(() => AvatarOf(id) != null, within: 20);
        player.WaitsUntil(() => Visit.ChatLogManager.CurrentChat.GetLogList().Exists(line => line.Name == name), within: 10);

        player.Sees(Bell);
        player.Picture("bell");
        player.Tap(Bell);
        player.Picture("callers");
        // Single throws unless exactly one call is open. Its sender is noted before the move,
        // because his avatar must be found in the room the player lands in.
        int caller = player.InRoom(room => room.Realm.InMemory<Park>().Calls.All.Single().From);
        player.MovesBy(() => player.Tap("mc04_Popup/mc00Btn_Ok01"));
        Assert.NotNull(AvatarOf(caller));
        player.SeesNo(Bell);

        player.Tap(RoomsButton);
        player.Picture("rooms");
        player.Tap("上級者パーク");
        player.Tap("001");
        player.ReadsNotice("エラーが発生しました。");
        // Chooses a room other than the current one, since MovesBy needs a real change: from 004
        // he goes to 003, from anywhere else to 004.
        string other = ParkVisit.InformationData.CurrentRoomName == "上級者パーク 004" ? "003" : "004";
        player.MovesBy(() => player.Tap(other));
        player.Sees("txtFloorName", $"上級者パーク {other}");
        player.AgreesWithServer();
        // The connection to the room he left must be closed, or two would be open by now.
        Assert.Equal(1, player.OpenSockets);

        // Calls a friend from the open list. Each row has a button of the same name, so it is
        // picked by the friend's name beside it, after scrolling him into view.
        void Calls(string friend)
        {
            player.ScrollTo(friend, "mc03_ScrollArea00");
            player.Tap("mc00Btn_Ok01", beside: friend);
            player.ReadsNotice("呼び出しました");
        }
    }

    [Fact]
    public void TwoGamesFollowCallShareASpinAndOutstayAVipRoom()
    {
        using var anna = Player.Start();
        anna.EntersPark();
        using var ben = anna.StartAnother();
        ben.IsAtHome();
        // The newest account is Ben's. He gets a name of his own so that the two can be told apart
        // in lists and room titles.
        ben.Server.Realm.Enter(() => ben.Server.Realm.Accounts[^1].Player.Name = "ベン");
        ben.EntersPark();
        int bensId = Own.Information.AvatarId;
        Player[] both = [anna, ben];
        foreach (var one in both)
        {
            one.Tap("一覧");
            // The other player is expected in the top row, with exactly one follow button. After
            // the list is refreshed that row must have none, and once both have followed, the
            // server calls them friends.
            one.Tap(ButtonsOfRows(one, "mc05", "mc00BtnBlue02")[0].Single());
            one.ReadsNotice("フォローしました");
            one.Tap("更新");
            Assert.Empty(ButtonsOfRows(one, "mc05", "mc00BtnBlue02")[0]);
            one.Escape();
        }
        Assert.Equal(
            FriendType.FRIEND,
            anna.Server.With(account => account.Realm.Get<Follows>().Between(account.UserId, bensId))
        );

        // A call from the same room leads nowhere yet, and goes along with the caller.
        anna.Tap(CallButton);
        // Scrolls to the end of the list, where the last row is Ben's.
        anna.Wheel("mc03_ScrollArea00", -20);
        anna.Tap(ButtonsOfRows(anna, "mc03", "mc00Btn_Ok01")[^1].Single());
        anna.ReadsNotice("呼び出しました");
        anna.Escape();
        ben.Tap(Bell);
        ben.Tap("mc04_Popup/mc00Btn_Ok01");
        ben.ReadsNotice("すでに同じルームにいます。");
        ben.Escape();

        anna.Tap(RoomsButton);
        anna.Sees("VIPキー所持数:2");
        anna.Tap("mc00Btn00_Blue01");
        anna.Sees("VIPルームは15分間利用できます。");
        anna.Sees("TxtPopup02", "2個");
        anna.Picture("key");
        anna.Tap("mcAdvanceBtn");
        anna.MovesBy(() => anna.ReadsNotice("VIPルームを作成しました。"));
        anna.Sees("VIPルーム残り時間: 15分");

        ben.Tap(Bell);
        ben.Sees("mc00Pnl03_IconVip");
        ben.MovesBy(() => ben.Tap("ヒューゴ", beside: "VIPルーム"));
        ben.Sees("txtFloorName", "ヒューゴのVIPルーム");
        anna.AgreesWithServer();
        anna.Picture("vip room", atOnce: true);

        // Three loops rather than one, so that both have the window open before either spins and
        // both spins fall into the same round.
        foreach (var one in both)
            one.TapField(Wheel);
        foreach (var one in both)
            one.Tap(PlayWheel);
        foreach (var one in both)
            one.Sees(Reward);
        Assert.Equal(1, ParkVisit.InformationData.MoneyWheelInfoData.ProbabilityType);
        anna.TakesReward();

        // The time runs out while Ben still looks at his prize.
        var left = anna.Server.With(account => account.Get<ParkPass>().VipEnd - account.Clock.Now);
        // Moves the server's clock to three seconds before the end: with 14 minutes left, 13:57
        // pass. The short LetPass then lets both games take in the new time, and the rest is shown
        // as 1 minute, not 0.
        anna.Server.Pass(left - TimeSpan.FromSeconds(3));
        foreach (var one in both)
            one.LetPass(TimeSpan.FromSeconds(0.1));
        anna.Sees("VIPルーム残り時間: 1分");
        anna.ReadsNotice("制限時間が終了したため");
        anna.IsAtHome();
        ben.Tap($"{Reward}/mcCloseBtn");
        ben.Sees("制限時間が終了したため");
        // The notice has to wait for Ben's tap, even if he leaves it standing for 35 seconds.
        ben.Idles(35);
        ben.ReadsNotice("制限時間が終了したため");
        ben.IsAtHome();

        // Starting afresh shows that tickets, the one key left of two and the friendship outlast
        // the running game.
        anna.KillAndRestart();
        Assert.Equal((5, 1), (anna.Owns("wheelTicket"), anna.Owns("vipKey")));
        Assert.Equal(
            FriendType.FRIEND,
            anna.Server.With(account => account.Realm.Get<Follows>().Between(account.UserId, bensId))
        );
    }

    [Fact]
    public void EachSpinStopsOnItsAwardOnAllSevenFaces_WhoseSlicesAreTheServersOdds()
    {
        using var player = Player.Start();
        player.EntersPark();
        // The lobby's own loop would turn the disc as well and disturb the cut scenes played
        // below.
        ParkVisit.MoneyWheelManager.StopMoneyWheelLoop();
        var disc = ParkVisit.MoneyWheelManager.MoneyWheelRoteObject!;
        List<Mesh> awards =
        [
            .. Enumerable.Range(0, 4).Select(award => App.Content.Template($"Plaza/Slice_{award}")!.Get<MeshRenderer>()!.Mesh!),
        ];
        // Tells a slice's award by its mesh, compared with the four slice templates. An unknown
        // mesh gives -1 and fails the comparisons.
        int AwardOf(Transform slice) => awards.IndexOf(slice.Object.Get<MeshRenderer>()!.Mesh!);

        // Counts the slices of every face by award, in award order, and expects the server's odds:
        // slices 0, 0, 1, 2, 3 give 2, 1, 1, 1. Faces must stand in the order of the table. An
        // award without a slice is left out of the counts rather than given as 0.
        Assert.Equal(
            SampleWorld.Tables.All<WheelFace>().Select(face => face.Odds),
            disc.Transform.Children.Select(face =>
                face.Children.CountBy(AwardOf).OrderBy(slices => slices.Key).Select(slices => slices.Value).ToArray()
            )
        );
        for (int award = 0; award < awards.Count; award++)
        {
            bool hasStopped = false;
            RoomCutScene.Role[] cast = [new(CutSceneScriptId.Type_Defender, disc, award), RoomCutScene.Role.Camera];
            RoomCutScene.Play(RoomCutScene.Create("Lobby/LobbyRoulette_0004_{0}_{1:D2}", cast), () => hasStopped = true);
            player.WaitsUntil(() => hasStopped);
            // The slice that points up is the one the wheel stopped on. An upward part above 0.99
            // allows about 8 degrees of tilt, and Single demands exactly one such slice on each
            // face.
            Assert.Equal(
                Enumerable.Repeat(award, 7),
                disc.Transform.Children.Take(7).Select(face => AwardOf(face.Children.Single(slice => slice.Up.Y > 0.99f)))
            );
        }
    }

    [Fact]
    public void TheLobbysOwnChatSpeaksIntoTheRoom_AndTellsOnlyOfThatChannel()
    {
        using var player = Player.Start("veteran");
        player.EntersPark();
        var chat = new LobbyChatlogManager();
        var heard = new List<Chatlog>();
        ServiceLocator.RegisterService(chat);
        chat.RegisterOnLogAddedCallback(heard.AddRange);

        chat.SendTextMessage("やあ");
        player.Sees(Balloon, "やあ");
        Assert.NotEmpty(heard);
        // Waits for a line in the guild's channel, so that the comparison below can show that the
        // callback was told nothing of it.
        player.WaitsUntil(() => chat.ChatList[(int)LobbyChatlogManager.EChatType.Guild].ChatlogCount > 0);
        Assert.Equal(chat.CurrentChat.GetLogList(), heard);
        ServiceLocator.UnregisterService<LobbyChatlogManager>();
    }

    [Fact]
    public void TheRandomTapperAlwaysFindsTheWayHome()
    {
        using var player = Player.Start("veteran");
        player.EntersPark();
        var tapper = new Tapper(player, seed: 1);
        // The body is empty because walking through the sequence is what makes the taps. The fixed
        // seed repeats the same choices on every run.
        foreach (int _ in tapper.StaysIn("MenuLobby", () => global::Menu.Destination.To(DestinationType.MenuPark), taps: 200)) { }
        // Allows 40 presses of Escape, a second apart, to close whatever the tapper left open and
        // to leave the lobby.
        for (int presses = 0; presses < 40 && Sight.Scene == "MenuLobby"; presses++)
        {
            player.Press(Key.Escape, atOnce: true);
            player.Idles(1);
        }
        Assert.NotEqual("MenuLobby", Sight.Scene);
    }

    /// <summary>Row by row from the top down, without those that are closed.</summary>
    private static List<Target>[] ButtonsOfRows(Player player, string list, string button)
    {
        // Lets a list that was just opened or refreshed settle before its places are read.
        player.Idles(0.6f);
        var targets = new Sight().Touchables().ToList();
        // A row without the button stays in the result as an empty list, so indexes match the rows
        // on screen and a missing button can be asserted.
        return
        [
            .. from row in targets
            where row.Thing.Path.EndsWith($"{list}_Pnl")
            orderby row.Place.Y
            select targets.FindAll(target => target.Thing.Path.EndsWith(button) && target.Thing.LiesIn(row.Thing.Object)),
        ];
    }

    /// <summary>
    /// Names the active faces of the wheel in child order. Tests expect one name, so two faces
    /// shown at once fail too.
    /// </summary>
    private static IEnumerable<string> ShownFaces() =>
        ParkVisit
            .MoneyWheelManager.MoneyWheelRoteObject!.Transform.Children.Select(child => child.Object)
            .Where(face => face.ActiveSelf && face.Name.StartsWith("roulette_type"))
            .Select(face => face.Name);
}
