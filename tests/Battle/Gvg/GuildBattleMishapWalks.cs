using System.Runtime.CompilerServices;
using Vantrel.Battle.Gvg;
using Vantrel.DevTools;
using Vantrel.Records;
using static Vantrel.Battle.BattleManager;
using static Vantrel.Tests.Battle.GuildBattleSteps;

namespace Vantrel.Tests.Battle;

public class GuildBattleMishapWalks
{
    /// <summary>
    /// The tables below take in every value by Enum.GetValues. A new one also needs a case in
    /// Suffer, which has no default, or its tests would run with no mishap at all.
    /// </summary>
    public enum Mishap
    {
        BrokenSocket,
        CutLine,
        Pause,
        Kill,
    }

    /// <summary>
    /// Eight states times four mishaps make 32 cases.
    /// </summary>
    public static MatrixTheoryData<EStateType, Mishap> Cases { get; } =
        new(
            [
                EStateType.None,
                EStateType.DuelPrepare,
                EStateType.DuelCore,
                EStateType.DuelEnd,
                EStateType.CoreAttackStartPrepare,
                EStateType.CoreAttackStart,
                EStateType.CoreAttack,
                EStateType.CoreAttackEnd,
            ],
            Enum.GetValues<Mishap>()
        );

    /// <param name="state">None is the line-up.</param>
    [Theory, MemberData(nameof(Cases))]
    public void AfterAMishapNothingCountsTwiceAndHeCanAttackAgain(EStateType state, Mishap mishap)
    {
        using var player = Player.InGuildBattle();
        player.StillsTheComputer();
        player.LetsStandInPlay();
        // The core states are reached only when nobody of the other side is in front. The side is
        // emptied once the loop runs, as the battle must be there for it.
        if ((state & EStateType.Core) != 0)
        {
            player.Awaits(EStateType.BattleLoop);
            player.EmptiesTheOtherSide();
        }
        player.Awaits(state, within: 120);
        // Has to be said before the mishap, because the downloads fail while the line is cut.
        if (mishap == Mishap.CutLine && state == EStateType.DuelPrepare)
            LosesModels(player);

        Suffer(player, mishap);
        if (mishap == Mishap.Kill)
            player.Reaches(GvgBattleSceneManager.SceneName);
        player.LetsStandInPlay();

        int before = player.OnServer((_, me) => me.Score);
        // The first rise may still come from the attack that was disturbed. Only the second, after
        // a return to the loop, shows that he can attack again.
        player.WaitsUntil(() => player.OnServer((_, me) => me.Score) > before, within: 120);
        player.Awaits(EStateType.BattleLoop, within: 120);
        int scored = player.OnServer((_, me) => me.Score);
        player.WaitsUntil(() => player.OnServer((_, me) => me.Score) > scored, within: 120);
        GameManager.Instance.Object.Get<StandIn>()!.Enabled = false;
        player.Awaits(EStateType.BattleLoop, within: 120);
        player.Idles(6);

        player.HasTheServersScores();
        Assert.Equal(player.OnServer((_, me) => me.Bp), Game.OwnPlayer.GetComponent<GvgLocalPlayerComponent>().Bp);
        int asked = player.Packages.Count(code => code == NetworkOpCode.Uplink_Battle_NormalAttack);
        // A repeated request must not count twice on the server, so its count can't exceed the
        // packages sent, and at least one attack must have counted.
        Assert.InRange(player.OnServer((_, me) => me.Attacks + me.Shots), 1, asked);
        SeesEverybodyAsTheServerHasHim(player);
    }

    public static MatrixTheoryData<bool, Mishap> Breaks { get; } = new([true, false], Enum.GetValues<Mishap>());

    /// <summary>The duel is decided, and the server has not heard of it yet.</summary>
    [Theory, MemberData(nameof(Breaks))]
    public void AfterAMishapInADuelsBreakTheGameAndTheServerAgreeOnWhoStands(bool wins, Mishap mishap)
    {
        using var player = InStillBattle();
        player.Learns(
            (battle, me) =>
            {
                // The losing side is left with one doll at 1 hit point and the rest at 0, so the
                // duel is decided quickly. When he is to win, this goes for all members of the
                // other side; otherwise only for him.
                foreach (var loser in wins ? battle.Against(me).Members : [me])
                foreach (var (index, doll) in loser.Dolls.Index())
                    doll.Hp = index == 0 ? 1 : 0;
            }
        );
        StandIn.Attack(StandIn.ChooseDolls());
        player.Awaits(EStateType.DuelCore);
        // Kept before the mishap, since the battle's own data may be replaced or gone when the
        // score is checked.
        var counted = DuelData.DuelCoreInfo!.AttackerResultData;
        // Turned on only now, so that the duel stays in its core until the result above has been
        // taken.
        Game.IsLocalPlayerAutoEnabled = true;
        player.Awaits(EStateType.DuelBreak);

        Suffer(player, mishap);
        player.Awaits(EStateType.BattleLoop, within: 120);
        player.Idles(6);

        // A kill loses the result, because the server hadn't heard of it, so nothing is scored.
        // After the other mishaps the upload still arrives, and its points count once.
        Assert.Equal(mishap == Mishap.Kill ? 0 : counted.TotalGvgPoint, player.OnServer((_, me) => me.Score));
        player.HasTheServersScores();
        SeesEverybodyAsTheServerHasHim(player);
        player.LetsStandInPlay();
        player.Awaits(EStateType.DuelCore, within: 120);
    }

    /// <param name="state">The loop is met in its last second; after it there is no socket any more.</param>
    [Theory]
    [InlineData(EStateType.BattleLoop, Mishap.BrokenSocket)]
    [InlineData(EStateType.BattleLoop, Mishap.CutLine)]
    [InlineData(EStateType.BattleLoop, Mishap.Pause)]
    [InlineData(EStateType.BattleFinish, Mishap.CutLine)]
    [InlineData(EStateType.BattleFinish, Mishap.Pause)]
    public void AfterAMishapAtTheFinishHeStillGetsOutOfTheStadium(EStateType state, Mishap mishap)
    {
        using var player = InStillBattle(beginning: "veteran");
        // Leaves three seconds: with 600 remaining, 597 pass at once.
        player.LetPass(TimeSpan.FromSeconds(Game.RemainBattleTime - 3));
        player.WaitsUntil(() => Game.IsOutOfTime);
        player.Awaits(state);

        // Suffer can't be used here. It waits for the retry button, but at this point the cut line
        // brings a dialog that can only be closed.
        if (mishap == Mishap.CutLine && state == EStateType.BattleLoop)
        {
            player.CutConnection();
            player.Sees("閉じる");
            player.MendConnection();
        }
        else
            Suffer(player, mishap);

        // Either the battle has already been left, or it is abandoned and still there behind a
        // dialog, which must then be closed to reach the club menu.
        player.WaitsUntil(() => Game is null or { IsAbandoned: true }, within: 60);
        if (Game != null)
            player.Tap("閉じる");
        player.Reaches("MenuClub");
    }

    [Fact]
    public void WhoIsKilledAtTheFinishOfALeagueBattleFindsItsResultInTheArena()
    {
        using var player = Player.Start("veteran");
        player.Tap("mcAreaArena");
        player.Tap("出場する");
        player.Sees("タクティクス");
        player.LetPass(TimeSpan.FromSeconds(Game.RemainBattleTime - 3));
        player.Awaits(EStateType.BattleFinish);
        // Read before the kill, as the battle object doesn't outlive the game.
        int score = Game.OwnTeam.Score;

        player.KillAndRestart();
        // Gives the battle time to end on the server without him.
        player.LetPass(TimeSpan.FromMinutes(5));
        player.Tap("mcAreaArena");

        player.Sees("mcScoreAlly/score", $"{score}");
    }

    /// <summary>
    /// The state classes are given by name, and the test compares these names with the type name of
    /// the current state.
    /// </summary>
    public static MatrixTheoryData<string, Mishap> Beginnings { get; } =
        new(
            [
                nameof(GvgBattleManager.State_InitializeNetwork),
                nameof(GvgBattleManager.State_InitializeStaticData),
                nameof(GvgBattleManager.State_InitializeDynamicData),
                nameof(GvgBattleManager.State_BattleStart),
                nameof(GvgBattleManager.State_BattleLoop),
            ],
            Enum.GetValues<Mishap>()
        );

    [Theory, MemberData(nameof(Beginnings))]
    public void AfterAMishapOnTheWayInHeCanAttack(string state, Mishap mishap)
    {
        using var player = Player.Start();
        GvgBattleSceneManager.Enter(1);
        // Game is null until the scene has created it. The null then differs from the name, and
        // the wait goes on.
        player.WaitsUntil(() => Game?._StateMachine.CurrentState.GetType().Name == state);
        if (mishap == Mishap.CutLine && state == nameof(GvgBattleManager.State_InitializeStaticData))
            LosesModels(player);

        Suffer(player, mishap);
        // Unlike a kill in the running battle above, the test enters again by itself here.
        if (mishap == Mishap.Kill)
            GvgBattleSceneManager.Enter(1);

        player.Awaits(EStateType.BattleLoop);
        player.StillsTheComputer();
        player.LetsStandInPlay();
        player.Awaits(EStateType.DuelCore);
    }

    [Fact]
    public void AfterAPauseInADuelItsUploadIsAnsweredAtOnce()
    {
        using var player = InStillBattle();
        StandIn.Attack(StandIn.ChooseDolls());
        player.Awaits(EStateType.DuelCore);
        Suffer(player, Mishap.Pause);
        Game.IsLocalPlayerAutoEnabled = true;
        player.Awaits(EStateType.DuelEnd);
        // At the end of the duel the game must no longer be waiting for the data it asks for on
        // resuming.
        Assert.False(Game.IsWaitResume);
    }

    [Fact]
    public void AnAttackWhoseAnswerIsLostIsPaidOnceAndStillFought()
    {
        using var player = InStillBattle();
        var dolls = StandIn.ChooseDolls();
        // Set before the attack, or the answer could arrive before it is to be lost.
        player.LosePackage(Ops.Downlink_Battle_PlayNormalAttack);
        StandIn.Attack(dolls);
        player.Awaits(EStateType.DuelCore);
        // The fight begins only after the request has been repeated. Had the server charged the
        // repeat too, the cost of the dolls would be missing twice from the 100.
        Assert.Equal(100 - dolls.Sum(GvgBattleConfigUtility.CalculateBpCost), player.OnServer((_, me) => me.Bp));
    }

    [Fact]
    public void ALateAnswerDoesNotCoverWhatADuelHasEarned()
    {
        using var player = InStillBattle();
        player.LosePackage(Ops.Downlink_Battle_NormalAttackResultDataSelf);
        StandIn.Attack(StandIn.ChooseDolls());
        player.Awaits(EStateType.DuelCore);
        Game.IsLocalPlayerAutoEnabled = true;
        player.Awaits(EStateType.DuelEnd);

        // The points must be on screen while the notice of a running connection is not. That
        // notice may come only afterwards, while the lost answer is still awaited.
        player.Glimpses("GET POINT", after: 1);
        Assert.Empty(new Sight().Showing("通信中"));
        player.Sees("通信中");
    }

    [Fact]
    public void ABattleThatIsLeftWhileItAsksForAnUpdateDoesNotSilenceTheNext()
    {
        using var player = InStillBattle();
        // The battle is left with this request unanswered. If the game still took it as pending,
        // the next battle would not send its own.
        GvgBattleManager.Server!.Uplink_RequestDynamicData(UpdateReason.Resumed);
        global::Menu.CommonUtility.GoTo("MenuMain");
        player.Reaches("MenuMain");
        Assert.Equal(0, player.OpenSockets);
        // Only packages after this count are searched, so the request of the first battle can't
        // satisfy the check.
        int before = player.Packages.Count;

        GvgBattleSceneManager.Enter(1);
        player.Awaits(EStateType.BattleLoop);
        player.WaitsUntil(() => player.Packages.Skip(before).Contains(NetworkOpCode.Uplink_Battle_RequestDynamicData));
    }

    [Fact]
    public void ABattleThatIsLeftInADuelIsForgottenWithItsModels()
    {
        using var player = InStillBattle();
        StandIn.Attack(StandIn.ChooseDolls());
        player.Awaits(EStateType.DuelCore);
        // Taken during the duel, while its characters exist.
        var watched = WatchBattle();

        global::Menu.CommonUtility.GoTo("MenuMain");
        player.Reaches("MenuMain");
        player.Idles(2);
        player.Picture("home");
        // Forces a full collection, so that what is still alive afterwards is held by a reference
        // and not merely uncollected.
        GC.GetTotalMemory(forceFullCollection: true);

        // The target of a collected object is null and is dropped by OfType, so whatever remains
        // has been kept alive.
        Assert.Empty(watched.Select(weak => weak.Target).OfType<object>());
    }

    /// <summary>
    /// Kept out of line so that no local or temporary of the caller's frame holds the battle or its
    /// characters, which would keep them from being collected.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static List<WeakReference> WatchBattle() =>
        [
            new(Game),
            .. Game
                .OpponentTeam.CharacterList.Concat(DuelData.DuelTargetDollList)
                .Select(one => new WeakReference(one.gameObject)),
        ];

    private static void SeesEverybodyAsTheServerHasHim(Player player)
    {
        foreach (var member in Game.TeamList.SelectMany(team => team.CharacterList))
        {
            // Read in one call, so that both values belong to the same moment on the server.
            var (isInFront, hp) = player.OnServer(
                (battle, _) => (battle.Find(member._CharacterId.Id)!.IsInFront, battle.Find(member._CharacterId.Id)!.Hp)
            );
            // The server's isInFront is expected twice, since a member in front must also be
            // visible and one in the back row must not.
            Assert.Equal((isInFront, isInFront, hp), (member.IsForward(), member.IsVisible, DuelBeginInfo.HpOf(member)));
        }
    }

    /// <summary>The battle goes without those that are being downloaded just then.</summary>
    private static void LosesModels(Player player) => player.Provokes("is missing");

    /// <summary>
    /// Each case includes the steps back to a working connection, but the callers still have to
    /// wait for the state they need.
    /// </summary>
    private static void Suffer(Player player, Mishap mishap)
    {
        switch (mishap)
        {
            case Mishap.BrokenSocket:
                player.BreakSocket();
                break;
            case Mishap.CutLine:
                player.CutConnection();
                // The button appears only after the game has given up by itself, hence the long
                // wait. The line is mended before the tap, so that the retry can succeed.
                player.Sees("リトライ", within: 90);
                player.MendConnection();
                player.Tap("リトライ");
                break;
            case Mishap.Pause:
                player.LetPass(TimeSpan.FromSeconds(25));
                break;
            case Mishap.Kill:
                player.KillAndRestart();
                break;
        }
    }
}
