/*
 * Plays through the club room in a running game and compares the screen, the avatars' motions, the
 * packets and the server's view of the room. Each walk starts a player, brings him into the room
 * and then alternates deeds with waits, since nearly everything here takes game time to show.
 * Visit, Own and AvatarOf read the game of whoever took the last step, which matters in the walk
 * with two games. Some checks go past the screen and push avatars, chat lines or balloons in
 * directly.
 */
using Vantrel.Records;
using Vantrel.Rooms;
using Vantrel.Server.Accounts;
using Vantrel.Server.Social;
using Vantrel.Tests.Menu;
using static Vantrel.Tests.Rooms.RoomSteps;
using AvatarState = Vantrel.Rooms.FreeRunAvatarStateManager.StateType;

namespace Vantrel.Tests.Rooms;

public class ClubRoomWalks
{
    private const string Balloon = "mc14MessageBalloon";

    /// <summary>
    /// A screen point over open floor. Tapping it normally makes him walk, but during a toast the
    /// same tap answers the toast.
    /// </summary>
    private static readonly Vector2 sFloor = new(320, 700);

    /// <summary>
    /// Looked up anew at each use, so it is the main camera of the moment and not one kept from an
    /// earlier scene.
    /// </summary>
    private static Transform Eye => Camera.Main!.Transform;

    [Fact]
    public void AMemberComesThroughTheDoor_TalksAndToasts()
    {
        using var player = Player.Start("veteran");
        player.KnowsClubs();
        player.Tap(ClubButton);
        player.Reaches("MenuClub");
        Assert.Empty(new Sight().Showing("mc15AvatarName"));
        // Catches him on his way in, before he is free. The check for no balloon must come before
        // IsFreeInRoom, because the barkeeper's greeting is expected right after it.
        player.WaitsUntil(() => Own.Model.Position.Z > -13);
        player.Picture("door", atOnce: true);
        Assert.Empty(new Sight().Showing(Balloon));
        player.IsFreeInRoom();
        player.Sees("mc15AvatarName", "バーテンダー");
        player.Sees(Balloon);
        player.Picture("greeted", atOnce: true);

        player.Says("こんばんは");
        player.Sees(Balloon, "こんばんは");
        // His own line is the newest at first, so a last line under another name means that
        // somebody has answered him.
        player.WaitsUntil(() => Visit.ChatLogManager.CurrentChat.LastLog!.Name != "セシリア", within: 5);
        player.Idles(0.3f);
        player.Picture("answered", atOnce: true);
        player.Picks("スタンプ");
        player.Sees($"{Balloon}/mc00Pnl01_IconDummy00");
        player.Picture("stamp", atOnce: true);
        player.Picks("しぐさ");
        player.WaitsUntil(() => Plays(Own, "emotion0"));

        int points = player.Owns("cosmoPoints");
        player.Tap(CheersButton);
        // More than one avatar must have begun, so he is not raising his mug alone.
        player.WaitsUntil(() =>
            Visit.AvatarManager.AvatarDictionaryForAvatarId.Values.Count(avatar => Plays(avatar, "cheersBegin")) > 1
        );
        player.Tap(sFloor);
        player.WaitsUntil(() => Plays(Own, "cheersSuccess"));
        player.Idles(0.9f);
        player.Picture("toast", atOnce: true);
        player.IsFreeInRoom();
        // Covers the whole walk so far: the tap on the floor during the toast must not have been
        // sent as a step.
        Assert.DoesNotContain(NetworkOpCode.Uplink_FreeRun_SendAvatarMovePosition, player.Packages);
        Assert.False(Own.Model.MugModelObject!.ActiveSelf);
        Assert.Equal(points + 13, player.Owns("cosmoPoints")); // 10, raised by his club's bar
        player.Tap("mcOpenBtn");
        player.Sees("コスモポイントを13獲得しました");
        player.Picture("log");

        // The balloons stay with the club's channel until the next toast, and then none of its lines opens one.
        player.Tap("mcTabBtn1");
        player.Tap("mcOpenBtn");
        player.Toasts();
        player.Server.With(account => ChatLog.Of(account, EChatType.Club)!.Say(account, "クラブの話"));
        // The second gives a wrongly opened balloon time to appear. Checked at once, the next line
        // would pass without proving anything.
        player.Idles(1);
        Assert.Empty(new Sight().Showing("クラブの話"));
        player.Says("アストロの話");
        player.Sees(Balloon, "アストロの話");

        // Samples how many degrees the camera turns in each of 300 short steps, about three
        // seconds from the start of the toast.
        var turns = new List<float>();
        player.Tap(CheersButton);
        // The loop's own step stores the new rotation, so each angle is measured from the end of
        // the sample before.
        for (var sight = Eye.Rotation; turns.Count < 300; sight = Eye.Rotation)
        {
            player.Idles(0.01f, isNoted: false);
            turns.Add(Rotations.Angle(sight, Eye.Rotation));
        }
        // The fastest step must reach 4 degrees, so the camera really swings, but not pass 12, so
        // it does not jump. Neighbouring steps may differ by 3 at most: 2 then 4.5 is smooth
        // enough, 0 then 5 is a jerk.
        Assert.InRange(turns.Max(), 4, 12);
        Assert.All(turns.Zip(turns.Skip(1)), pair => Assert.InRange(MathF.Abs(pair.Second - pair.First), 0, 3));
        player.IsFreeInRoom();

        // The toasts above have used up the day's allowance, so the button now brings a notice,
        // and he must be free again after it.
        player.Tap(CheersButton);
        player.Sees("本日の乾杯数の上限に達しています。");
        player.Tap(HomeSteps.Enter);
        player.IsFreeInRoom();
        player.Tap(HomeButton);
        player.IsAtHome();
    }

    [Fact]
    public void TapsWalk_DragsTurnAndTilt_TheWheelZooms_AndALockedCameraStays()
    {
        using var player = Player.Start("veteran");
        player.EntersClub();
        // Counts everything noted since the start, so the expected totals add up: 1 after the
        // first walk, 3 after the burst of taps.
        int Sent(NetworkOpCode code) => player.Packages.Count(sent => sent == code);
        // Measured from a point 0.6 above his position and not from his feet.
        float Distance() => Vector3.Distance(Eye.Position, Own.Model.Position + Vector3.UnitY * 0.6f);

        player.TapField(new Vector3(1, 0, 6));
        // Long enough for him to be running and too short for him to arrive, so the marker of his
        // goal must still be there.
        player.Idles(0.3f);
        player.Picture("walking", atOnce: true);
        Assert.True(Plays(Own, "run") && App.Scenes.Find("MoveTarget") is { ActiveSelf: true });
        player.IsFreeInRoom();
        Assert.InRange(Vector3.Distance(Own.Model.Position, new(1, 0, 6)), 0, 0.15f);
        // This point lies 2 above the floor. The total stays at 1, so the tap has sent no step.
        player.TapField(new Vector3(1, 2, 14));
        player.Idles(1);
        Assert.Equal(1, Sent(NetworkOpCode.Uplink_FreeRun_SendAvatarMovePosition));
        // Three quick taps add only two packets, 1 + 2 = 3: a burst is not sent tap for tap, yet
        // the server must agree on the outcome.
        for (int i = 0; i < 3; i++)
            player.Tap(sFloor + new Vector2(i * 20, 0));
        player.Idles(2);
        Assert.Equal(3, Sent(NetworkOpCode.Uplink_FreeRun_SendAvatarMovePosition));
        player.AgreesWithServer();

        // Twenty notches one way end at a distance of 8, twenty the other way at 14. The two
        // seconds let the camera get there before it is measured.
        foreach (var (notches, distance) in new[] { (20, 8), (-20, 14) })
        {
            player.Wheel(sFloor, notches);
            player.Idles(2);
            Assert.Equal(distance, Distance(), 0.1f);
        }
        player.Picture("far", atOnce: true);
        float height = Eye.Position.Y;
        // The drag is almost vertical, 500 down and only 5 across, so it tests the tilt and hardly
        // any turn.
        player.Drag(new Vector2(320, 300), new Vector2(325, 800));
        Assert.True(Eye.Position.Y < height - 2);
        player.Picture("low");

        // This one ends over a button.
        var before = Own.Model.Rotation;
        player.Drag(new Vector2(300, 860), new Vector2(570, 940));
        // Gives the turn time to finish here and to reach the server, whose rotation may differ
        // from his by one degree at most.
        player.Idles(1.5f);
        var facing = Own.Model.Rotation;
        Assert.True(Rotations.Angle(before, facing) > 30);
        Assert.InRange(Rotations.Angle(facing, player.InRoom(room => room.Find(Own.Information.AvatarId)!.Rotation)), 0, 1);

        player.Tap("mcCameraBtn");
        player.Sees("固定中");
        var eye = Eye.Position;
        // Compares only codes numbered below the login answer, so that packets of other kinds
        // arriving meanwhile do not upset the count.
        int sent = player.Packages.Count(code => code < NetworkOpCode.Downlink_FreeRun_Login);
        player.Drag(sFloor, sFloor + new Vector2(100, 0));
        player.Tap(sFloor);
        player.Idles(1.5f);
        // With the camera locked a drag still turns him in his own game, but the eye stays where
        // it is and nothing is sent.
        Assert.True(Rotations.Angle(facing, Own.Model.Rotation) > 30);
        Assert.Equal((eye, sent), (Eye.Position, player.Packages.Count(code => code < NetworkOpCode.Downlink_FreeRun_Login)));
        player.Tap("mcCameraBtn");
        player.SeesNo("固定中");
    }

    [Fact]
    public void WhoIsStillBeingBuiltComes_ThoughAllOthersAreSentAway()
    {
        using var player = Player.Start("veteran");
        player.KnowsClubs();
        player.Tap(ClubButton);
        // Stops in the short time when his own avatar exists and the others are still loading.
        // EntersClub is not used here because it would wait past that moment.
        player.WaitsUntil(() =>
            ServiceLocator.Get<FreeRunService>()?.AvatarManager is { LocalAvatar: not null, IsFinishLoading: false }
        );
        Visit.AvatarManager.RemoveAvatarAll(isLocalAvatarException: true);
        player.IsFreeInRoom();
        // Looks for the barkeeper, who must turn up although everybody but the player was removed
        // while the room was loading.
        player.WaitsUntil(() =>
            Visit.AvatarManager.AvatarDictionaryForAvatarId.Values.Any(one =>
                one.StateManager.CurrentState == AvatarState.NPC_TypeA
            )
        );
    }

    [Fact]
    public void TheStaffWhoWereThereFirstGoAboutTheirWork()
    {
        using var player = Player.Start("veteran");
        player.EntersClub();
        // Single insists on exactly one avatar in that state and throws otherwise, so a missing or
        // doubled member of staff fails at once instead of timing out.
        FreeRunAvatar At(AvatarState work) =>
            Visit.AvatarManager.AvatarDictionaryForAvatarId.Values.Single(one => one.StateManager.CurrentState == work);

        // Taken before the long waits below, which give her time to turn before the two rotations
        // are compared.
        var facing = At(AvatarState.NPC_TypeC).Model.Rotation;
        // Each wait starts when the one before has been met, so this follows the order of the
        // gestures and sees the first come round again.
        foreach (string gesture in new[] { "emotion0", "emotion2", "emotion0" })
            player.WaitsUntil(() => Plays(At(AvatarState.NPC_TypeD), gesture), within: 8);
        player.WaitsUntil(() => Plays(At(AvatarState.NPC_TypeE), "emotion0"), within: 12);
        player.WaitsUntil(() => At(AvatarState.NPC_TypeB).Model.Position.X < 0, within: 6);
        player.WaitsUntil(() => At(AvatarState.NPC_TypeB).Model.Position.X > 3, within: 6);
        Assert.NotEqual(facing, At(AvatarState.NPC_TypeC).Model.Rotation);
        Assert.Equal("バーテンダー", At(AvatarState.NPC_TypeA).Information.AvatarName);

        // Each motion has a move of its own, and ends by itself.
        var moves = new HashSet<int>();
        foreach (var motion in Enum.GetValues<FreeRunAvatarModel.AnimationType>())
        {
            Own.ChangeMotion(motion);
            player.Idles(0.5f);
            // Add answers false for a hash it already holds, so two motions that share one
            // animator state fail here.
            Assert.True(moves.Add(Own.Model.ModelObject!.Get<Animator>()!.CurrentState.NameHash) && !Plays(Own, "wait"));
            player.WaitsUntil(() => !Own.Model.IsPlayingEmotion && Plays(Own, "wait"), within: 7);
        }
    }

    [Fact]
    public void InACrowdTheOldestBalloonGivesWay_AndStampsNeverRunOut()
    {
        using var player = Player.Start("veteran");
        player.IsAtHome();
        // Leaves him as the club's one member, so that no other member's avatar or balloon
        // disturbs the counts.
        player.Server.With(account => account.Club!.Members.RemoveAll(member => member.UserId != account.UserId));
        player.EntersClub();
        // One avatar more than there may be balloons, so that exactly one balloon has to give way.
        var ids = Enumerable.Range(1000, FreeRunChatBalloonListWidget.MaxBalloon + 1).ToList();
        player.InRoom(room =>
            ids.ConvertAll(id =>
            {
                var avatar = room.Occupants[0].Write();
                avatar.AvatarId = id;
                avatar.PositionId = -1;
                // Sets them out in rows of four: 1005 stands at x = 1 - 1.5 = -0.5 and, by whole
                // division, z = 5 / 4 = 1.
                avatar.Position = new Vector3(id % 4 - 1.5f, 0, id % 1000 / 4);
                room.Push(Ops.DownlinkReceive_FreeRun_AvatarLogin, new() { AvatarDataList = [avatar] });
                return id;
            })
        );
        player.WaitsUntil(() => ids.TrueForAll(id => AvatarOf(id) is { StateManager.IsAtWork: true }));
        var balloons = Visit.GuiManager.BalloonListWidget;

        // 1001 speaks first and once more in the loop. Its new line must replace the old one and
        // count as new, so the balloon that gives way is that of 1000.
        balloons.AddBalloon(AvatarOf(1001)!, "はじめ");
        foreach (int id in ids)
            balloons.AddBalloon(AvatarOf(id)!, $"{id}番");
        player.Idles(0.5f);
        Assert.Equal(
            ids.Skip(1).Select(id => $"{id}番"),
            new Sight().Texts.Where(text => text.Path.Contains(Balloon)).Select(text => text.Text)
        );

        // Two rounds over the same twelve avatars. Stamp 14, for instance, goes to ids[2] as
        // StampId(2, 2). After stamp 11 all balloons must close, so the second round needs stamps
        // again that the first has used.
        for (int stamp = 0; stamp < 24; stamp++)
        {
            balloons.AddBalloon(AvatarOf(ids[stamp % 12])!, new StampId(1 + stamp / 12, stamp % 12));
            if (stamp == 11)
                player.WaitsUntil(() => !new Sight().Showing(Balloon).Any());
        }
        player.Idles(1);
        Assert.Equal(12, new Sight().Showing("mc00Pnl01_IconDummy00").Count());
        player.Picture("stamps", atOnce: true);
        // Asked once while the balloons are open and once after they have closed, since the answer
        // must change with them.
        Assert.True(balloons.IsExistStamp(200));
        player.WaitsUntil(() => !new Sight().Showing(Balloon).Any());
        Assert.False(balloons.IsExistStamp(200));
    }

    [Fact]
    public void AMessageWindowClosesByButtonAndBackKey_AndAnErrorWindowByNeither()
    {
        // Filled in by the callback given to Player.Before, which has to run before the first tap
        // uses it.
        FreeRunGuiMessageWindowWidget window = null!;
        using var player = Player.Before(() =>
        {
            window = new();
            window.Open("ようこそ");
            return window;
        });
        player.Tap("閉じる");
        player.WaitsUntil(() => !window.IsVisible);
        int closed = 0;
        // The same window opens a second time, so closing must leave it usable, and the counter
        // shows that the back key reports the closing too.
        window.Open("もう一度", onClosed: _ => closed++);
        player.Picture("message");
        player.Escape();
        player.WaitsUntil(() => closed == 1);

        var error = new FreeRunGuiErrorWindowWidget();
        window.Parent!.AddChild(error);
        error.Open();
        player.Tap("閉じる");
        player.Escape();
        // Looked for only after both attempts, so the window has survived the button and the back
        // key.
        player.Sees("エラーが発生しました。");
    }

    [Fact]
    public void TwoGamesArriveWalkChatToastBreakReturnAndLeave()
    {
        using var anna = Player.Start();
        anna.AcceptsInvitation();
        // Read before the second game starts, because Own would then answer for whoever took the
        // last step.
        int annasId = Own.Information.AvatarId;
        using var ben = anna.StartAnother();
        ben.IsAtHome();
        // Ben has just come home for the first time, so his is the newest account in the realm.
        int bensId = ben.Server.Realm.Enter(() => ben.Server.Realm.Accounts[^1].UserId);
        ben.Server.Realm.Enter(() =>
        {
            var account = ben.Server.Realm.FindAccount(bensId)!;
            // Name and clothes are changed before he enters the club, so Anna's game must show
            // them from his arrival on.
            account.Get<Vantrel.Server.Accounts.Player>().Name = "ベン";
            var wardrobe = account.Get<Vantrel.Server.Accounts.Wardrobe>();
            wardrobe.Worn = wardrobe.Worn with { Top = 30004, Hair = 10005 };
        });
        ben.AcceptsInvitation();
        anna.Sees("mc15AvatarName", "ベン");
        BothAgree();

        ben.TapField(new Vector3(1.2f, 0, 1));
        BothAgree();
        ben.Says("はじめまして");
        anna.Sees(Balloon, "はじめまして");
        anna.Picture("ben has come", atOnce: true);

        // A toast already under way would take her tap as an answer, so she waits until the room
        // is quiet.
        anna.WaitsUntil(() => !anna.InRoom(room => room.Cheers.IsBusy));
        anna.Tap(CheersButton);
        ben.WaitsUntil(() => Plays(AvatarOf(annasId), "cheersBegin"));
        ben.Tap(CheersButton);
        anna.WaitsUntil(() => Plays(AvatarOf(bensId), "cheersSuccess"));
        ben.WaitsUntil(() => Plays(AvatarOf(annasId), "cheersSuccess"));
        anna.IsFreeInRoom();

        // Ben is away for a minute, and then his line breaks: he misses nothing, and she notices nothing.
        var bensAvatar = AvatarOf(bensId);
        ben.Minimises(true);
        anna.TapField(new Vector3(-2, 0, 2));
        anna.Says("席を外したの？");
        anna.Idles(60);
        ben.Minimises(false);
        ben.AgreesWithServer();
        ben.BreakSocket();
        anna.Server.With(account => ChatLog.Of(account, EChatType.Club)!.Say(account, "聞こえる？"));
        anna.TapField(new Vector3(-2, 0, 5));
        BothAgree();
        // One line was said while he was away and one while his connection was broken. Exactly two
        // means that neither is missing and neither came twice.
        ben.WaitsUntil(() => Visit.ChatLogManager.CurrentChat.GetLogList().Count(line => line.Name == "ヒューゴ") == 2);
        anna.WaitsUntil(() => AvatarOf(bensId) == bensAvatar);

        ben.Tap(HomeButton);
        ben.IsAtHome();
        anna.WaitsUntil(() => AvatarOf(bensId) == null);
        anna.AgreesWithServer();
        anna.SeesNo("ベン");

        // Compares each game with the server in turn, so the two games agree with each other by
        // way of it.
        void BothAgree()
        {
            anna.AgreesWithServer();
            ben.AgreesWithServer();
        }
    }
}
