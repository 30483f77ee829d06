/*
 * Puts the battle screen under strain: random taps with broken sockets, double taps, removal while
 * popups are open, and limits on allocated memory. The tests enter a battle through Player, bring
 * the screen into the state in question and then count requests, leftover widgets or bytes. The
 * memory tests call the measured code directly between two readings of the thread's allocation
 * counter, so that frames drawn by the player helper stay out of the count.
 */
using Vantrel.Battle;
using Vantrel.Battle.Gvg;
using Vantrel.Battle.Gvg.Gui;
using Vantrel.Gui;
using Vantrel.Records;
using static Vantrel.Tests.Battle.GuildBattleSteps;

namespace Vantrel.Tests.Battle;

public class GuildHudEnduranceWalks
{
    /// <summary>For <c>./test tapper --after InTheStadium</c> too.</summary>
    [Fact]
    public void InTheStadium()
    {
        using var player = Player.InGuildBattle("hard", "veteran");
        player.SkipsTo(0);
        player.Sees("mcAttackBtn");
    }

    [Theory]
    [InlineData("easy", 1)]
    [InlineData("hard", 2)]
    public void TheScreenStandsTheTapperAndBrokenSocketsToTheEnd(string kind, int seed)
    {
        // The same seed feeds the battle and the tapper, so that a failing case can be played
        // again.
        using var player = Player.InGuildBattle(kind, "veteran", seed);
        var tapper = new Tapper(player, seed);
        bool hasSeenOptions = false;
        // The options are open only now and then, so every look is checked and the result kept.
        // The assertion at the end shows that the tapping got that far.
        player.Watch.Looked += sight => hasSeenOptions |= sight.Named("mcPopupOption").Any();
        while (tapper.Taps < 300)
        {
            // Taps can lead out to the menu or the battle can end; once nothing is loading or
            // moving there, he goes back in.
            if (!Sight.IsLoading && Tapper.IsAtRest && !Sight.IsBusy && Sight.Scene.StartsWith("Menu"))
                GvgBattleSceneManager.Enter(1);
            if (tapper.Taps % 40 == 39)
                player.BreakSocket();
            if (tapper.Taps % 20 == 0)
                player.LetPass(TimeSpan.FromSeconds(15));
            // Asks for one tap more at a time, which lets the checks above run between taps:
            // sockets break at 39, 79 and so on, and 15 seconds pass at 0, 20, 40.
            tapper.Play(tapper.Taps + 1);
        }
        Assert.True(hasSeenOptions);
    }

    [Theory]
    [InlineData("mcSelectBtn00/mcIconBtn", "mcAttackBtn", NetworkOpCode.Uplink_Battle_NormalAttack)]
    [InlineData("mcRecoveryBtn", "mcBPRecoveryBtn", NetworkOpCode.Uplink_Battle_UseBpRecoveryItem)]
    [InlineData("mcRecoveryBtn", "mcMoveBtn", NetworkOpCode.Uplink_Battle_RequestChangeFormation)]
    [InlineData("mcTcticsBtn", "txtTacticsName", NetworkOpCode.Uplink_Battle_TacticsSkill)]
    public void ADoubleTapSendsOneRequest(string first, string button, NetworkOpCode request)
    {
        using var player = InStillBattle("easy", "veteran");
        player.Learns(
            (_, me) =>
            {
                // Half the Bp pays for an attack and still leaves room for a drink, which full Bp
                // would forbid; full Tp pays for the tactic.
                me.Bp = 50;
                me.Tp = 100;
            }
        );
        player.Tap(first);
        player.Sees(button);
        player.Idles(0.2f);
        // Found once, because the button may be gone after the first tap and the second must still
        // land on the same spot.
        var place = new Sight().ToTouch(button)!.Value.Place;
        player.Tap(place);
        player.Tap(place);
        player.Idles(1);
        Assert.Equal(1, player.Sent(request));
    }

    [Fact]
    public void TheScreenTakesAllOfItselfWithIt()
    {
        using var player = InStillBattle("easy", "veteran");
        var backKey = ServiceLocator.Require<InputManager>()._SpecialKeyManager.BackKey.PressedCallback;
        var before = backKey.Value;
        player.AttacksWith(0);
        player.Tap("mcSkillBtnAll");
        Overlay.OpenMenu();
        // Stops the battle's updates before its screen is taken away beneath it.
        Game.ForceDisableUpdate();
        ServiceLocator.UnregisterService<BattleGui>();

        var stage = ServiceLocator.Require<GuiManager>();
        Widget[] layers =
        [
            stage.Root_Untouchable3d,
            stage.Root_Background,
            stage.Root_Hud,
            stage.Root_CutIn,
            stage.Root_Adventure,
            stage.Root_Popup,
        ];
        Assert.Empty(layers.SelectMany(layer => Enumerable.Range(0, layer.GetChildCount()).Select(layer.GetChildAtIndex)));
        Assert.Equal(before, backKey.Value);
    }

    [Fact]
    public void ChangingToALongLogBuildsNoMoreThanToAShortOne()
    {
        using var player = InStillBattle();
        var board = Overlay.FrontWidget.Bind<FrameImage>("mcLog/mcLogBoard");
        player.Tap("mcOpenCloseBtn");
        long few = CostOfChangingTo(1000, 20);
        long many = CostOfChangingTo(1020, 1980);
        player.Sees("2999行目");
        Assert.InRange(many, 0, few + 4096);

        long CostOfChangingTo(int firstId, int moreLines)
        {
            // Away from the full list while lines are added, so that the measured click has to
            // show them.
            player.Tap("mcBattleRecordButtonSelf");
            AddsLogLines(firstId, moreLines);
            var tab = board.Bind<ButtonWidget>("mcBattleRecordButtonAll");
            long before = GC.GetAllocatedBytesForCurrentThread();
            tab.OnButtonClickedCallback!(tab);
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
    }

    [Fact]
    public void SortingTheNamesAllocatesNothing()
    {
        using var player = InStillBattle();
        var names = player.Finds<AvatarInfo3dRoot>();
        // The first pass may allocate; only the second is measured.
        names.Update();
        // Mirrors and shifts the camera, so that the order changes and the second pass has
        // something to sort.
        Camera.RequireMain().Transform.Position *= new Vector3(-3, 1, 0.6f);
        long before = GC.GetAllocatedBytesForCurrentThread();
        names.Update();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        float[] scales =
        [
            .. Enumerable.Range(0, names.GetChildCount()).Select(index => MathF.Round(names.GetChildAtIndex(index)!.Scale.X, 3)),
        ];
        // Children must stand from the smallest scale to the largest; rounding lets nearly equal
        // ones pass.
        Assert.Equal(scales.Order(), scales);
    }
}
