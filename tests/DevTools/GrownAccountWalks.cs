using Vantrel.Server.Accounts;
using Vantrel.Startup;
using Vantrel.Tests.Server;
using Vantrel.Tests.Startup;

namespace Vantrel.Tests.DevTools;

/// <summary>An account that has long left the tutorial is set back into it.</summary>
public sealed class GrownAccountWalks
{
    /// <summary>He is set to each step in turn, starts anew there and plays until the server has a later one.</summary>
    [Theory]
    [InlineData(false, ETutorialProgress.OP0, ETutorialProgress.OP100)]
    [InlineData(false, ETutorialProgress.TU000, ETutorialProgress.TU200)]
    [InlineData(true, ETutorialProgress.OP90, ETutorialProgress.TU200)]
    public void HeGoesOnFromEveryStepAndGetsNothingTwice(bool hasEndedTheStory, ETutorialProgress first, ETutorialProgress last)
    {
        using var player = Player.Start("veteran");
        player.Server.With(account =>
        {
            account.Strong();
            if (hasEndedTheStory)
                account.SkipTo(questId: 0);
        });
        var owned = Owned(player);
        foreach (int step in Enum.GetValues<ETutorialProgress>().Where(step => step >= first && step <= last).Cast<int>())
        {
            player.Server.With(account => account.Player.Progress = step);
            player.KillAndRestart(goesIn: false);
            new Newcomer(player).PlaysTo(step + 1);
        }
        Assert.Equal(owned, Owned(player));
    }

    private static (int, int) Owned(Player player) =>
        player.Server.With(account => (account.Get<Dolls>().All.Count, account.Get<Films>().All.Count));
}
