/*
 * Checks which notification commands reach the device when a player leaves, returns or gets a
 * device token. QuietService takes the place of the device's push service and keeps each command
 * with its arguments in Calls, which the tests read back. The constructor loads the root scene and
 * steps the game, so that the managers can be found before a test asks for them.
 */
using GameEngine.SharedData;
using Vantrel.Media;
using Vantrel.Records;

namespace Vantrel.Tests.Media;

public sealed class NotificationTests : IDisposable
{
    private readonly QuietService mPush = new();
    private readonly SteppedTime mTime = new();
    private readonly TestGame mGame;

    public NotificationTests()
    {
        mGame = new TestGame(
            new Platform
            {
                Time = mTime,
                Services = new DeviceServices
                {
                    Push = mPush,
                    Settings = new Dictionary<string, string> { ["PushAppId"] = "app", ["PushSecretKey"] = "key" },
                },
                Scenes = new SceneTable { [RootScene.Name] = RootScene.Build },
            }
        );
        App.Scenes.Load(RootScene.Name);
        mGame.Step(3);
    }

    private static LocalNotificationManager Reminders => ServiceLocator.Require<LocalNotificationManager>();

    public void Dispose() => mGame.Dispose();

    /// <summary>The reminders that the device got: number and minutes until it is due.</summary>
    private string Scheduled() =>
        string.Join(
            ' ',
            mPush
                .Calls.Where(call => call.Command == "registerLocalPush")
                .Select(call =>
                    $"{call.Arguments[0]}:{((long)call.Arguments[2]! - Zettik.ConvertUnixTime(App.Clock.Now)) / 60000.0:0}"
                )
        );

    /// <summary>
    /// Five missing points give a reminder after 5 minutes, and a battle in 3600 seconds gives one
    /// after 59, a minute ahead. Full points or no battle give none, and a wish of 0 silences only
    /// the reminder for points.
    /// </summary>
    [Theory]
    [InlineData(95, 100, GvgState.Ready, 3600, 1, "0:5 1:59")]
    [InlineData(100, 100, GvgState.None, 3600, 1, "")]
    [InlineData(95, 100, GvgState.Ready, 3600, 0, "1:59")]
    public void WhoLeavesIsRemindedOfWhatHeWants(int ap, int most, GvgState battle, int seconds, int wantsAp, string expected)
    {
        ServiceLocator.Require<SharedDataManager>().SaveData.Set(SharedDataKey.SaveData.Push_recoveryAp, wantsAp);
        Reminders.SetNoticeInfoApMax(ap, most);
        Reminders.SetNoticeInfoGvg(battle, seconds);
        mGame.Runtime.Pause(true);
        Assert.Equal(expected, Scheduled());
        // The commands from leaving are dropped, so that only those from the return are counted
        // below.
        mPush.Calls.Clear();
        mGame.Runtime.Pause(false);
        mGame.Step();
        // Both numbers are cancelled on return, even in the case where nothing was scheduled.
        Assert.Equal(
            [0, 1],
            mPush.Calls.Where(call => call.Command == "unregisterLocalPush").Select(call => (int)call.Arguments[0]!)
        );
    }

    [Fact]
    public void TheDeviceIsRegisteredWithEveryTokenWhileThatIsWanted()
    {
        ZettikManager.InitializeZettik("", "me", true);
        // No token has come yet, so the wish to register sends nothing to the device.
        ZettikManager.DeviceRegist();
        Assert.DoesNotContain(mPush.Calls, call => call.Command == "registDevice");
        new SceneObject("handler").Add<ZettikHandler>();
        mGame.Step();
        mPush.OnMessage!("OnDeviceTokenReceived", "t1");
        mPush.OnMessage("OnDeviceTokenReceived", "t2");
        Assert.Equal(
            ["t1 app key me ", "t2 app key me "],
            mPush.Calls.Where(call => call.Command == "registDevice").Select(call => string.Join(' ', call.Arguments))
        );
        mPush.OnMessage("OnRemoteNotificationReceived", """{"mid": "m7"}""");
        mPush.OnMessage("OnRemoteNotificationReceived", "[]");
        mPush.OnMessage("OnRemoteNotificationReceived", "{broken");
        // Only the first message carries a "mid". A list instead of an object, and text that is
        // not JSON, must neither be counted nor throw.
        Assert.Equal("m7", mPush.Calls.Single(call => call.Command == "sendMessageCounter").Arguments[0]);
        ZettikManager.DeviceUnregist();
        mPush.OnMessage("OnDeviceTokenReceived", "t3");
        // The count stays at 2, because t3 came after the wish was withdrawn.
        Assert.Equal(2, mPush.Calls.Count(call => call.Command == "registDevice"));
    }
}
