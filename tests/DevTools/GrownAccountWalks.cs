using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;
using Vantrel.Tests.Server;
using Vantrel.Tests.Startup;
using static Vantrel.Engine.ETutorialProgress;

namespace Vantrel.Tests.DevTools;

/// <summary>An account that has long left the tutorial is set back into it.</summary>
public sealed class GrownAccountWalks
{
    /// <summary>He starts anew at each step in turn, and plays until the server has a later one.</summary>
    [Theory]
    [InlineData(OP0, OP100), InlineData(TU000, TU200)]
    public void HeGoesOnFromEveryStepAndGetsNothingTwice(ETutorialProgress first, ETutorialProgress last)
    {
        using var player = Player.Start("veteran");
        var before = player.Server.With(account => Gifts(account.Strong()));
        foreach (var step in Enum.GetValues<ETutorialProgress>().Where(step => step >= first && step <= last))
            SetBack(player, step).PlaysTo((int)step + 1);
        Assert.Equal(before, player.Server.With(Gifts));
    }

    /// <summary>The lessons point at the next quest of the main story, whatever that is for him.</summary>
    [Theory]
    [InlineData("battle"), InlineData("tale"), InlineData("none")]
    public void HeComesToTheEndWhereverHeStandsInTheStory(string next)
    {
        using var player = Player.Start("veteran");
        player.Server.With(account =>
        {
            var ahead = account.World.All<MainQuest>().Except(account.Get<Voyage>().Cleared);
            account.Strong().SkipTo(next == "none" ? 0 : ahead.First(step => step.IsTale == (next == "tale")).Id);
        });
        SetBack(player, TU010).PlaysTo((int)Finished);
    }

    private static Newcomer SetBack(Player player, ETutorialProgress step)
    {
        player.Server.With(account => account.Player.Progress = (int)step);
        player.KillAndRestart(goesIn: false);
        return new Newcomer(player);
    }

    /// <summary>What the tutorial's draw would add to. The quests that he clears on the way are new to him, and pay.</summary>
    private static (int Dolls, int Drawn) Gifts(ServerAccount account) =>
        (account.Get<Dolls>().All.Count, account.Get<Vantrel.Server.Menu.Draws>().History.Count);
}
