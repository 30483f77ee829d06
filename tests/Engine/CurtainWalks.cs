/*
 * Moves through four menus with a deliberately slow atlas and checks that the loading curtain
 * never uncovers an unfinished picture. Two callbacks of LoadingManager keep isLifting true while
 * the curtain fades, and Look, called by TimerManager, notes in that time whether the screen is
 * whole.
 */
using Vantrel.Runtime.Audio;

namespace Vantrel.Tests.Engine;

public class CurtainWalks
{
    [Fact]
    public void TheCurtainLiftsOnlyOnWholePicturesHoweverSlowThePaintersAre()
    {
        using var player = Player.InWindow(new NullGraphicsDevice { IsVisible = true }, new SilentOutput(), "ready", seed: 1);
        player.GoIn();
        var seen = new List<bool>();
        bool isLifting = false;
        var loading = ServiceLocator.Require<LoadingManager>();
        loading.OnFadeOutStartPermanentCallback += () => isLifting = true;
        loading.OnFadeOutFinishPermanentCallback += () => isLifting = false;
        ServiceLocator.Require<TimerManager>().RegisterPermanentUpdate(Look, EUpdateFrequency.Frequency_1);

        App.Clips.DrawWith(
            new SlowAtlas(),
            () =>
            {
                player.Tap("mcFooter/mcQuestBtn");
                player.Reaches("MenuQuest");
                player.Tap("mcFooter/mcPartyBtn");
                player.Reaches("MenuDoll");
                player.Tap("mcFooter/mcGachaBtn");
                player.Reaches("MenuGacha");
                player.Tap("mcFooter/mcHomeBtn");
                player.Reaches("MenuMain");
            }
        );
        // Without this check the next one would also pass if Look had noted nothing at all.
        Assert.NotEmpty(seen);
        Assert.DoesNotContain(false, seen);

        void Look()
        {
            // A picture may be unfinished as long as the curtain covers it, so only uncovered
            // moments are noted.
            if (isLifting && !App.Screen.IsCovered)
                seen.Add(App.Screen.IsWhole);
        }
    }
}
