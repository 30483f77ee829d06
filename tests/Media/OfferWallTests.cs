/*
 * Plays the part of the offer service and checks what KivethManager asks of it and tells its
 * listeners. Wall records each command; a test then calls Answer, which runs the callback that
 * came with that command, and this can lead the manager to send its next one. The answers must
 * therefore follow the order of the commands.
 */
using Vantrel.Media;

namespace Vantrel.Tests.Media;

public sealed class OfferWallTests : IDisposable
{
    private readonly Wall mWall = new();
    private readonly TestGame mGame;

    public OfferWallTests() => mGame = new TestGame(new Platform { Services = new DeviceServices { OfferWall = mWall } });

    private static KivethManager Offers => KivethManager.Instance;

    public void Dispose() => mGame.Dispose();

    [Fact]
    public void AConnectionTellsWhoPlaysAndWhatIsOffered()
    {
        var heard = new List<string>();
        KivethManager.connetSuccessDelegate += () => heard.Add("connected");
        KivethManager.widgetStatusDelegate += isAvailable => heard.Add($"widget {isAvailable}");
        KivethManager.widgetDelegate += result => heard.Add($"{result}");
        // Without a connection this sends no command to open an offer, as the list checked below
        // shows.
        Offers.OpenOffer();
        Offers.Connect("me");
        mWall.Answer("connect", "900");
        mWall.IsConnected = true;
        mWall.Answer("commit", "700");
        mWall.Answer("getWidgetStatus", "900", ("isWidgetAvailable", "1"));
        Assert.Equal("setDebugMode connect setGUID commit getWidgetStatus", mWall.Said("isConnect"));
        // A second name does not replace the first: the widget is still opened for "me".
        Offers.Connect("somebody else");
        Offers.ShowWidget();
        Assert.Equal("me", mWall.Calls.Last(call => call.Command == "startWidgetView").Arguments[0]);
        mWall.Answer("startWidgetView", "900");
        Assert.True(Offers.IsWidgetOpen && Offers.IsWidgetAvailable);
        // 903 reports a close, while the unknown 12345 counts as a failure; neither leaves the
        // widget open.
        mWall.Answer("startWidgetView", "903");
        mWall.Answer("startWidgetView", "12345");
        Assert.False(Offers.IsWidgetOpen);
        Assert.Equal(["connected", "widget True", "Success", "Close", "Failure"], heard);
    }

    [Theory]
    [InlineData(1000, "11 180 415")]
    [InlineData(600, "10 340 380")]
    public void TheBannerFitsBelowTheMenuButton(int width, string expected)
    {
        mWall.IsConnected = true;
        Offers.OpenBanner(new Area(0, 0, width, 1800), 1000, 1920, 1.5f, new Area(0, 0, 116, 52), 98);
        Assert.Equal(expected, string.Join(' ', mWall.Calls.Single(call => call.Command == "getBannerView").Arguments.Take(3)));
    }

    private sealed class Wall : QuietService
    {
        public bool IsConnected { get; set; }

        /// <summary>
        /// The base call records the command. The result is a boxed true or false and never null,
        /// and it is true only for "isConnect" while connected.
        /// </summary>
        public override object? Call(string command, params object?[] arguments)
        {
            base.Call(command, arguments);
            return command == "isConnect" && IsConnected;
        }

        public string Said(string without) =>
            string.Join(' ', Calls.Select(call => call.Command).Where(command => command != without));

        /// <summary>
        /// The callback is the last argument of the latest call of that command, so one call can be
        /// answered several times. If the command was never sent, Last throws and the test fails.
        /// </summary>
        public void Answer(string command, string result, params (string Name, string Value)[] more) =>
            ((KivethCallback)Calls.Last(call => call.Command == command).Arguments[^1]!)(
                more.Append(("result", result)).ToDictionary(pair => pair.Item1, pair => pair.Item2)
            );
    }
}
