/*
 * Disturbs room visits at chosen moments and checks that the player ends up in a sound room or at
 * home. AtEveryMoment takes one player through the steps in sMoments, using Enter and Toast to
 * reach them, lets the given mishap happen and compares Traces from home with those taken at the
 * start. The other tests stage single cases, such as lost packages, missing content, idling and
 * avatars that change while they are built. Losses must be set up before the tap that causes the
 * traffic.
 */
using GameEngine.Resource;
using Vantrel.Net;
using Vantrel.Records;
using Vantrel.Rooms;
using Vantrel.Server.Rooms;
using Vantrel.Server.Social;
using Vantrel.Tests.Menu;
using static Vantrel.Tests.Rooms.RoomSteps;
using RoomState = Vantrel.Rooms.FreeRunStateManager.StateType;

namespace Vantrel.Tests.Rooms;

public class RoomMishapWalks
{
    private const string LineLost = "通信接続が切れたため";

    /// <summary>Each takes a player at home up to one step of a visit.</summary>
    private static readonly (string Name, Action<Player> Reach)[] sMoments =
    [
        ("handshake", player => Enter(player, RoomState.Login, lost: Ops.Downlink_FreeRun_Login)),
        ("load", player => Enter(player, RoomState.Load)),
        ("arrival", player => Enter(player, RoomState.MainLoop)),
        ("first answer", player => Toast(player, 1, lost: Ops.Downlink_FreeRun_RunCheers)),
        ("round", player => Toast(player, 2)),
        ("result", player => Toast(player, 6, lost: Ops.Downlink_FreeRun_GetCheersResult)),
        ("toast", player => Toast(player, 6)),
    ];

    [Fact]
    public void ASocketThatBreaksComesBack_AndTheRoomIsRightAgain() =>
        AtEveryMoment(player =>
        {
            player.BreakSocket();
            player.IsFreeInRoom();
            player.AgreesWithServer();
            Assert.True(FreeRunCamera.IsControl);
            Assert.False(Own.Model.MugModelObject!.ActiveSelf);
            // The visit goes on after a broken socket, so the player has to leave by himself for
            // AtEveryMoment to find him at home.
            player.Tap(HomeButton);
        });

    [Fact]
    public void ACutConnectionLeadsHome() =>
        AtEveryMoment(player =>
        {
            player.CutConnection();
            // Mends the connection after the client has given up its socket; any earlier, it might
            // reconnect and the visit would go on.
            player.WaitsUntil(() => ServiceLocator.Get<WebSocketClient>() == null);
            player.MendConnection();
            player.IsShownOut(LineLost);
        });

    [Fact]
    public void AServerThatEndsLeadsHome() =>
        AtEveryMoment(player =>
        {
            player.KillServer();
            player.WaitsUntil(() => ServiceLocator.Get<WebSocketClient>() == null);
            player.StartServer();
            player.IsShownOut(LineLost);
        });

    [Fact]
    public void LeavingIsFinal() =>
        AtEveryMoment(player =>
        {
            // Keeps hold of the visit, since the static Visit may no longer give it after the
            // logout. The callback is set after RunLogout, so it catches changes of state that
            // come later, such as from an answer still on its way.
            var visit = Visit;
            visit.RunLogout();
            visit.StateManager.ChangeStateAction = state => Assert.Fail($"The visit went on to {state}.");
        });

    [Fact]
    public void TenVisitsLeaveNothingBehind()
    {
        using var player = Player.Start("veteran");
        Traces? first = null;
        for (int pair = 0; pair < 5; pair++)
        {
            player.EntersClub();
            var before = Visit;
            player.Tap(ClubButton);
            // The old visit may still count as free just after the tap, so a different visit
            // object is awaited too.
            player.WaitsUntil(() => IsFree && Visit != before);
            Assert.Equal(1, player.OpenSockets);
            player.AgreesWithServer();
            // At home the faces of those who spoke last are drawn ahead, and their clothes stay cached.
            player.Server.With(account =>
            {
                foreach (var member in account.Club!.Members.Take(6))
                    ChatLog.Of(account, EChatType.Club)!.Say(account.Realm.FindAccount(member.UserId)!, "やあ");
            });
            player.Escape();
            player.IsAtHome();
            player.Idles(2);
            // The first round sets the measure and the later ones must equal it, cached items
            // included. Measuring after a first pair of visits keeps what is loaded once from
            // counting as a leak.
            Assert.Equal(first ??= Traces.Of(player), Traces.Of(player));
        }
    }

    [Fact]
    public void WhoIsNoMemberAnyMoreIsShownOut_AndRefusedWithoutBlockingTheScreen()
    {
        using var player = Player.Start("veteran");
        player.EntersClub();
        player.Server.With(account => account.Club!.Members.RemoveAll(member => member.UserId == account.UserId));
        player.IsShownOut(LineLost);

        // Asks for the login directly, as someone without a club. The way to the quests afterwards
        // shows that the refusal left no block on the screen.
        FreeRunUtility.RequestGetLoginInfo(FreeRunInformationData.ConnectionType.Club);
        player.Sees("クラブに所属していません");
        player.Tap(HomeSteps.Enter);
        player.Tap("mcFooter/mcQuestBtn");
        player.Reaches("MenuQuest");
    }

    [Fact]
    public void ALoginThatNeverComes_OrAFieldThatIsMissing_LeadsHome()
    {
        using var player = Player.Start("veteran");
        Enter(player, RoomState.Login, lost: Ops.Downlink_FreeRun_Login);
        // After 28 seconds without a login the client must still be waiting with its socket open;
        // it gives up later.
        player.Idles(28);
        Assert.NotNull(ServiceLocator.Get<WebSocketClient>());
        player.IsShownOut(LineLost);

        player.Provokes("Fie_404");
        Enter(player, RoomState.Login, lost: Ops.Downlink_FreeRun_Login);
        // The server's real login is lost, so this one takes its place and names a field that has
        // no content.
        player.Server.With(account =>
            account
                .Realm.Sockets.PeerOf(account.UserId)!
                .Send(Ops.Downlink_FreeRun_Login, new() { FieldId = 404, AvatarDataList = [] })
        );
        player.IsShownOut(LineLost);
    }

    [Fact]
    public void WithoutMugAndShadowTheRoomGoesOn_ButNotWithoutItsField()
    {
        using var player = Player.Start("veteran");
        player.IsAtHome();
        static void Lose(Player loser, string bundle)
        {
            // Loses the bundle ten times, so that repeated attempts to load it fail as well.
            for (int attempt = 0; attempt < 10; attempt++)
                loser.LoseRequest(bundle);
        }

        Lose(player, AssetBundleManager.ConvertResourcesPathToAssetBundlePath("Characters/Obj/Obj_1006"));
        Lose(player, AssetBundleManager.ConvertResourcesPathToAssetBundlePath("Characters/Obj/Obj_1016"));
        player.EntersClub();
        Assert.Null(Own.Model.MugModelObject);
        player.Toasts();

        using var other = player.StartAnother();
        other.IsAtHome();
        Lose(other, AssetBundleManager.ConvertSceneFileNameToAssetBundleScenePath("Fie_7002"));
        FreeRunUtility.RequestGetLoginInfo(FreeRunInformationData.ConnectionType.Club);
        other.IsShownOut(LineLost);
    }

    [Fact]
    public void AvatarsWhoseChatIconsNeverComeAppearAllTheSame()
    {
        using var player = Player.Start("veteran");
        player.IsAtHome();
        Enter(player, RoomState.Load);
        // Switched off after loading has begun and before the player is free, so that icons still
        // to be drawn do not come.
        Vantrel.Assets.ThumbnailCameraBehaviour.ThumbCamera.Enabled = false;
        player.IsFreeInRoom();
        player.AgreesWithServer();
    }

    [Fact]
    public void AnIdlePlayerIsShownOut_ButNotWhileHeIsInAWindow()
    {
        using var player = Player.Start("veteran");
        player.IsAtHome();
        // Leaves the player alone in his club, where the toast button must be closed to him and
        // nobody else's doings can disturb the count of packages.
        player.Server.With(account => account.Club!.Members.RemoveAll(member => member.UserId != account.UserId));
        player.EntersClub();
        player.CannotTap(CheersButton);

        player.Tap("mcClubMenuBtn");
        player.Idles(125);
        // Two empty packages in 125 seconds fit one a minute while a window is open. The 70
        // seconds that follow are not enough for the timeout.
        Assert.Equal(2, player.Packages.Count(code => code == NetworkOpCode.Uplink_FreeRun_SendEmpty));
        player.Escape();
        player.Idles(70);
        player.SeesNo("タイムアウト");
        // Talk does not keep him in, which comes from all over the club.
        player.Server.With(account => ChatLog.Of(account, EChatType.Club)!.Say(account, "やあ"));
        player.IsShownOut("タイムアウトのため");
    }

    [Fact]
    public void WhatHappensWhileAvatarsAreBuiltLeavesNoGhostOrTwin_AndLosesNoMove()
    {
        using var player = Player.Start("veteran");
        Enter(player, RoomState.Load);
        // Spreads changes over about 2.2 seconds of building, with pauses growing from 0 to 11/30
        // of a second. The last resident moves from x = -6 to 5, while the first leaves and comes
        // back at once. In round 5 he stays away, so his avatar must not remain.
        for (int frame = 0; frame < 12; frame++)
        {
            player.InRoom(room =>
            {
                var first = room.Occupants.First(one => one.IsResident);
                var last = room.Occupants.Last(one => one.IsResident);
                room.Move(last, new Vector3(frame - 6, 0, 4));
                room.Leave(first);
                return frame == 5 ? null : room.Enter(first.Account);
            });
            player.Idles(frame / 30f);
        }
        player.IsFreeInRoom();
        player.AgreesWithServer();
    }

    [Fact]
    public void AfterAResetThoseInNewClothesComeAgain_AndThePlayerKeepsHisOwnAvatarAndPlace()
    {
        using var player = Player.Start("veteran");
        player.EntersClub();
        // The server does not hear of this move, so the place kept after the reset must come from
        // the client.
        player.LosePackage(Ops.Uplink_FreeRun_SendAvatarMovePosition);
        player.TapField(new Vector3(2, 0, 1));
        player.IsFreeInRoom();
        var before = Own;
        // Changes the clothes of all but the first occupant. ToList is needed, as the assignments
        // run while the query is walked through.
        player.InRoom(room =>
            room.Occupants.Where(one => one != room.Occupants[0])
                .Select(one => one.Account.Get<Vantrel.Server.Accounts.Wardrobe>())
                .Select(wardrobe => wardrobe.Worn = wardrobe.Worn with { Top = 30000 })
                .ToList()
        );

        player.BreakSocket();
        // The reset puts a new object in Own, which tells the time after it from the free moment
        // before.
        player.WaitsUntil(() => IsFree && Own != before);
        player.AgreesWithServer();
        Assert.InRange(Vector3.Distance(Own.Model.Position, new(2, 0, 1)), 0, 0.3f);
        // A step ahead must still set him walking, so control has come back with the new avatar.
        player.TapField(Own.Model.Position + Own.Model.BaseObject.Transform.Forward * 3);
        Assert.False(IsFree);
    }

    private static void AtEveryMoment(Action<Player> suffer)
    {
        using var player = Player.Start("veteran");
        player.IsAtHome();
        var clean = Traces.Of(player);
        foreach (var (name, reach) in sMoments)
        {
            // Sets the day's toasts back to 0, so that those of earlier moments do not count
            // against the next.
            player.Server.With(account => account.Get<DaysCheers>().Count = 0);
            reach(player);
            suffer(player);
            player.WaitsUntil(() => HomeSteps.IsAwake, words: $"he is at home after the {name}");
            // The cache may grow between visits and is left out on both sides. The moment's name
            // is compared along with the traces so that a failure tells where it happened.
            Assert.Equal((name, clean with { Cached = 0 }), (name, Traces.Of(player) with { Cached = 0 }));
        }
    }

    private static void Enter(Player player, RoomState until, Op? lost = null)
    {
        player.KnowsClubs();
        if (lost != null)
            player.LosePackage(lost);
        player.Tap(ClubButton);
        // Frame by frame: some of these last only a few.
        for (int frame = 0; frame < 300 && !(ServiceLocator.Get<FreeRunService>()?.StateManager.CurrentState >= until); frame++)
            player.Idles(0.03f, isNoted: false);
        Assert.Equal(until, Visit.StateManager.CurrentState);
    }

    private static void Toast(Player player, float seconds, Op? lost = null)
    {
        player.EntersClub();
        // The loss is set after entering, so that it hits the toast and not the way into the room.
        if (lost != null)
            player.LosePackage(lost);
        player.Tap(CheersButton);
        player.Idles(seconds);
        Assert.Equal(RoomState.Cheers, Visit.StateManager.CurrentState);
    }

    /// <summary>What a visit could leave behind, as seen from home.</summary>
    private sealed record Traces(
        int Sockets,
        string Scenes,
        int Objects,
        int CutScenes,
        int Loads,
        int Cached,
        string Tag,
        int PauseListeners
    )
    {
        /// <summary>
        /// Waits a second for clean-up to finish before counting. Scene names are sorted so that
        /// the order of loading does not matter, and avatars are counted by root objects whose
        /// names start with Ava in any case.
        /// </summary>
        public static Traces Of(Player player)
        {
            player.Idles(1);
            var resources = ResourceManager.Instance;
            return new(
                player.OpenSockets,
                string.Join(' ', App.Scenes.All.Select(scene => scene.Name).Order()),
                App.Scenes.All.SelectMany(scene => scene.Roots)
                    .Count(root => root.Name.StartsWith("Ava", StringComparison.OrdinalIgnoreCase)),
                Vantrel.Cutscene.Manager.Instance.Processes.Count(),
                resources.LoadingItemNumber,
                resources.CachedNumber,
                resources.CurrentTag,
                GameManager.Instance.ApplicationPauseAction?.GetInvocationList().Length ?? 0
            );
        }
    }
}
