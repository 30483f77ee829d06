using Menu;
using Vantrel.Gui;
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Menu;

namespace Vantrel.Tests.Menu;

/// <summary>What the walks of the home screen have in common.</summary>
internal static class HomeSteps
{
    public const string Enter = "mcEnterBtn";
    public const string Yes = "mcGreenBtn";
    public const string No = "mcMain/mcRedBtn";

    private const int MostOpenWindows = 6;

    private static MainTop? Top => ServiceLocator.Get<global::Menu.MyPageResourcesManager>()?.MainTopUi as MainTop;

    public static bool IsAwake =>
        !Sight.IsLoading && Top is { IsVisible: true } top && top.Bind<ButtonWidget>("mcPresentBox/mcPresent").IsButtonEnabled;

    public static int Badge(string box) => Top!.Bind<BadgeWidget>($"{box}/mcBadge").CurrentBadgeCount;

    /// <summary>A record that the sample server would never send.</summary>
    public static byte[] Written(BinarizedDataGenerator record)
    {
        var writer = new ByteBufferWriter();
        record.Generate(writer);
        return writer.Buffer;
    }

    extension(Player player)
    {
        public int Sent(string call) => player.Calls.Count(path => path.EndsWith('/' + call));

        public int Owns(string item) => player.Server.With(account => account.Count(item));

        public void IsAtHome() => player.WaitsUntil(() => IsAwake);

        /// <summary>
        /// Closes the lists and windows that are open, until he can reach one of these buttons, and tells which.
        /// </summary>
        public string BacksOutTo(params string[] buttons)
        {
            for (int windows = 0; windows < MostOpenWindows; windows++)
            {
                player.Idles(1, isNoted: false);
                player.WaitsUntil(() => !Sight.IsLoading && new Sight().Touchables().Any());
                if (Array.Find(buttons, button => new Sight().ToTouch(button) != null) is { } reached)
                    return reached;
                player.Escape();
            }
            return buttons[0];
        }

        /// <summary>Lets the server change something, and comes home anew.</summary>
        public void ComesBackTo(Action<ServerAccount> change)
        {
            player.IsAtHome();
            player.Server.With(change);
            player.Tap("mcFooter/mcHomeBtn");
            player.Reaches("MenuMain");
        }

        /// <summary>Turns the pages of the small banners until he sees one of them; none if it is not there.</summary>
        /// <param name="isWanted">Judges what <see cref="MainCarouselWidget"/> lists.</param>
        public Vector2? FindsBanner(Predicate<object> isWanted)
        {
            var carousel = player.Finds<MainCarouselWidget>();
            if (carousel.ItemList.FirstOrDefault(item => isWanted(item.Reference)) is not { } banner)
                return null;
            for (int page = 0; page < carousel.PageCount; page++)
            {
                if (banner.ReferenceItemWidget?.Middle().X is > 0 and < Screen.ReferenceWidth)
                    break;
                player.Flick("mcBannerPageArea", Way.Left);
                player.Idles(1);
            }
            return banner.ReferenceItemWidget?.Middle();
        }

        public Vector2 BannerTo(DestinationType destination) =>
            player.FindsBanner(item => item is BannerItem banner && banner.MissionArea == (int)destination).GetValueOrDefault();

        public void SeesBadgesCountTheirLists()
        {
            (int, int, int) Lists() =>
                player.Server.With(account =>
                    (
                        Math.Min(account.Get<Presents>().All.Count, Presents.Limit),
                        account.Get<Letters>().Waiting,
                        account.Get<Missions>().Listed.Count(account.Get<Missions>().IsCleared)
                    )
                );
            player.Idles(0.5f);
            Assert.Equal(Lists(), (Badge("mcPresentBox"), Badge("mcLettertBox"), Badge("mcMission")));
        }
    }
}
