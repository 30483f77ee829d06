using Menu;
using Vantrel.Records;
using Vantrel.Runtime.Audio;

namespace Vantrel.Tests.Engine;

public class CurtainWalks
{
    private static Player AtHome()
    {
        var player = Player.InWindow(new NullGraphicsDevice { IsVisible = true }, new SilentOutput(), "ready", seed: 1);
        player.GoIn();
        return player;
    }

    [Fact]
    public void TheCurtainLiftsOnlyOnWholePicturesHoweverSlowThePaintersAre()
    {
        using var player = AtHome();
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
        Assert.NotEmpty(seen);
        Assert.DoesNotContain(false, seen);

        void Look()
        {
            if (isLifting && !App.Screen.IsCovered)
                seen.Add(App.Screen.IsWhole);
        }
    }

    [Fact]
    public void AFigureStaysUntilThePictureThatTakesItsPlaceIsPainted()
    {
        using var player = AtHome();
        player.ToTheMall(DestinationType.MenuMall_Top);
        var clerk = ServiceLocator.Require<MallCutSceneManager>().GetCutSceneModel("Mall5");
        var counter = ServiceLocator.Require<ExchangeManager>().exchangeTopWidget;
        var seen = new List<(bool IsPainted, bool Stands)>();
        App.Clips.DrawWith(
            new SlowAtlas(),
            () =>
            {
                player.Tap("mcExchangeIconTop");
                while (seen.Count < 30)
                {
                    player.Idles(1 / 30f, isNoted: false);
                    if (counter.IsVisible)
                        seen.Add((App.Screen.IsWhole, clerk.ActiveSelf));
                }
            }
        );
        Assert.Contains((false, true), seen);
        Assert.All(seen, frame => Assert.NotEqual(frame.IsPainted, frame.Stands));
    }
}
