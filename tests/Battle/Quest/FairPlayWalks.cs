/*
 * Plays quest battles through the screen, as a player would, and watches for what must not happen.
 * One walk taps at random until the battle is over while callbacks assert that no chain, burst or
 * skill starts out of turn. The others count the drawn characters, the memory allocated while
 * waiting, and the battles still alive after leaving. Entering, waiting and the view of the battle
 * come from Hand.
 */
using Vantrel.Battle;
using Vantrel.Battle.ActionCommand;
using static Vantrel.Tests.Battle.Hand;

namespace Vantrel.Tests.Battle;

/// <summary>The screen stands any tap, costs nothing while it waits, and leaves nothing behind.</summary>
public class FairPlayWalks
{
    [Theory]
    [InlineData(Proving.SampleFight, 1)]
    [InlineData(Proving.Change, 2)]
    public void RandomTapsNeverActOutOfTurn(int quest, int seed)
    {
        using var player = Enter(quest, seed: seed);
        var random = new Rng(seed);
        var battle = Fight;
        // Holds what has been done in which turn. Add returns false for an entry already there, so
        // one assertion catches both an action out of turn and a second chain, or the same skill
        // twice, within a turn.
        HashSet<(int Turn, object Action)> done = [];
        ServiceLocator.Require<ActionCommandManager>().OnEnterCommandListCallback += command =>
        {
            if (command is Command_NormalAttack_List)
                Assert.True(LocalSide.HasTheTurn && done.Add((battle.Turn, "chain")));
            if (command is Command_BurstAttack or Command_VantrelSkill)
                Assert.True(LocalSide.HasTheTurn);
        };
        foreach (var skills in battle.Dolls.Select(doll => doll.GetComponent<SkillComponent>()))
            skills.OnTriggeredCallback += (_, index) =>
                Assert.True(LocalSide.HasTheTurn && done.Add((battle.Turn, (skills, index))));

        for (int taps = 0; !IsOver; taps++)
        {
            Assert.True(taps < 3000, "The battle does not end.");
            player.Idles(random.Float(0.03f, 0.3f), isNoted: false);
            // The button that confirms a retreat is left out, since a tap on it would end the walk
            // early. What can be touched is looked up anew for each tap, because the last one may
            // have changed the screen.
            var targets = new Sight()
                .Touchables()
                .Where(target => !target.Thing.Path.EndsWith("mcPopupVerify/mcRetireBtn"))
                .ToList();
            if (targets.Count == 0 || random.Int(0, 12) == 0)
                player.Press(Key.Escape, atOnce: true);
            else if (!IsOver)
                player.Tap(random.OneOf(targets));
        }
    }

    /// <summary>For ./test tapper --after InABattle.</summary>
    [Fact]
    public void InABattle()
    {
        using var player = Player.InQuest(Proving.SampleFight);
        player.AwaitTurn();
        Assert.Equal(Fight.Dolls.Count + Fight.Enemies.Count, Boxes.Count());
    }

    [Fact]
    public void WaitingForThePlayerAllocatesNothing()
    {
        Assert.SkipWhen(Album.Shelf != null, "What puts the drawing off between two pictures allocates.");
        using var player = Enter(Proving.TrainingGround);
        player.AwaitTurn();
        // Lets the start of the turn pass first, so that only steady waiting is measured.
        player.Idles(4);
        Assert.Equal(
            0,
            Allocated.By(() =>
            {
                for (int frame = 0; frame < 30; frame++)
                    GameRuntime.Current.Step();
            })
        );
    }

    [Fact]
    public void BattlesInARowLeaveNothingBehind()
    {
        using var player = Player.Start("veteran");
        List<WeakReference> battles = [];
        for (int i = 0; i < 4; i++)
        {
            player.Begin(Proving.SampleFight);
            battles.Add(Watched());
            player.Tap("mcSkillBtnAll");
            player.Tap("mcPinoPnl01");
            player.Tap("mcMenuButton");
            player.Tap("リタイア");
            player.Tap("リタイアする");
            player.Reaches("MenuQuest");
        }
        // The last battle is left out of the check because something may still refer to it; the
        // three before it must be gone.
        GC.Collect();
        Assert.DoesNotContain(battles.SkipLast(1), battle => battle.IsAlive);

        // The overlay is read inside a function of its own, so that no local variable of the test
        // keeps the battle alive.
        static WeakReference Watched() => new(Overlay);
    }
}
