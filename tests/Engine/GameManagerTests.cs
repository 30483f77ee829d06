/*
 * Starts the whole game on a simulated Platform and checks what GameManager sets up, keeps running
 * and closes. Device describes the platform; Start loads the root scene on it and steps one frame,
 * after which the services can be asked for through ServiceLocator. Disposing the TestGame quits
 * the game, which runs the quit callback and unregisters the services. A Platform used for two
 * games carries the saved data from one to the other.
 */
using GameEngine.SharedData;

namespace Vantrel.Tests.Engine;

public class GameManagerTests
{
    private static Platform Device(int width = 640, int height = 1136) =>
        new()
        {
            ScreenWidth = width,
            ScreenHeight = height,
            Scenes = new SceneTable { [RootScene.Name] = RootScene.Build },
        };

    /// <summary>
    /// One frame has already run when the game is handed out, so the frames a test steps come on
    /// top of it.
    /// </summary>
    private static TestGame Start(Platform platform)
    {
        var game = new TestGame(platform);
        App.Scenes.Load(RootScene.Name);
        game.Step();
        return game;
    }

    [Fact]
    public void TheServicesStartInOrderTickAndCloseAgain()
    {
        var closed = new List<string>();
        int ticks = 0;
        // The block ends before the asserts because closing the game is what fills the list.
        using (var game = Start(Device()))
        {
            ServiceLocator.OnServiceUnregisteredCallback += service => closed.Add(service.GetType().Name);
            ServiceLocator.Require<TimerManager>().RegisterUpdate(() => ticks++, EUpdateFrequency.Frequency_1);
            // Quitting may still write shared data, since SharedDataManager is the last service to
            // close.
            GameManager.Instance.OnApplicationQuitCallback += () =>
                ServiceLocator.Require<SharedDataManager>().SaveData.Set(5, ticks);
            game.Step(3);
        }
        Assert.Equal(3, ticks);
        Assert.Equal(
            [
                "BusyIcon",
                "CommonPopupWidget_20x4",
                "CommonPopupWidget",
                "SpacerManager",
                "InputManager",
                "GuiManager",
                "GameObjectCacheService",
                "WebViewManager",
                "WidgetPool",
                "BusyIconManager",
                "ThumbnailRenderer",
                "AccountManager_Vantrel",
                "LocalNotificationManager",
                "Clipboard",
                "LocalizationManager",
                "Manager",
                "SoundManager",
                "LoadingManager",
                "ResourceManager",
                "AssetBundleManager",
                "TimeManager",
                "TimerManager",
                "SimpleJobManager",
                "SharedDataManager",
            ],
            closed
        );
    }

    [Fact]
    public void AnIdleGameAllocatesNothing()
    {
        using var game = Start(Device());
        // The remainder spreads the thousand timers over the frequencies from 0 to Number - 1.
        for (int i = 0; i < 1000; i++)
            ServiceLocator
                .Require<TimerManager>()
                .RegisterUpdate(() => { }, (EUpdateFrequency)(i % (int)EUpdateFrequency.Number));
        // Whatever is allocated once while the game warms up falls into these 700 frames; the 600
        // after them are the ones measured.
        game.Step(700);
        Assert.Equal(0, Allocated.By(() => game.Step(600)));
    }

    [Fact]
    public void OnlyTheFirstRunWritesTheOptionsOfANewPlayer()
    {
        var platform = Device();
        using (Start(platform))
        {
            var options = ServiceLocator.Require<SharedDataManager>().SaveData;
            Assert.Equal(
                (1, 1, 1f),
                (
                    options.Get(SharedDataKey.CameraViewIndex, 0),
                    options.Get(SharedDataKey.IsEnableMiniCutin, 0),
                    options.Get(SharedDataKey.VoiceVolume, 0f)
                )
            );
            // Differs from the default of 1, so the second run would show it if the defaults were
            // written again.
            options.Set(SharedDataKey.VoiceVolume, 0.5f);
        }
        // The same platform as before, so this game finds the save of the first one.
        using (Start(platform))
            Assert.Equal(0.5f, ServiceLocator.Require<SharedDataManager>().SaveData.Get(SharedDataKey.VoiceVolume, 0f));
    }

    /// <summary>
    /// The width is brought down to 640 and the height follows with its fraction dropped: 1920 *
    /// 640 / 1080 = 1137.8 gives 1137. A screen that is 640 wide stays as it is.
    /// </summary>
    [Theory]
    [InlineData(1080, 1920, 640, 1137)]
    [InlineData(640, 960, 640, 960)]
    public void ThePictureIsNoLargerThanNeeded(int width, int height, int newWidth, int newHeight)
    {
        using var game = Start(Device(width, height));
        Assert.Equal(new Vector2(newWidth, newHeight), GameConfig.ScreenSize);
        Assert.Equal((newWidth, newHeight), (App.Screen.Width, App.Screen.Height));
        // The size of the device itself stays readable after the picture has shrunk.
        Assert.Equal(
            (width, height),
            (GameManager.Instance.ScreenWidthBeforeInitialize, GameManager.Instance.ScreenHeightBeforeInitialize)
        );
        Assert.Equal(height, GameManager.Instance.ScreenSafeAreaBeforeInitialize.Height);
    }

    [Fact]
    public void TheMainCameraComesBackFromWhereverItWasLeft()
    {
        using var game = Start(Device());
        // Held before the camera is moved, renamed and switched off, because the reset must bring
        // back this very object and not a new camera.
        var camera = Camera.Main!.Object;
        camera.Transform.SetParent(null);
        camera.Name = "battle";
        camera.SetActive(false);
        GameManager.Instance.ResetMainCamera();
        Assert.Same(camera, Camera.Main?.Object);
        Assert.Equal("/GameManager/MainCamera", $"{camera}");
    }

    [Fact]
    public void BackgroundJobsRunInOrderAndAFailureEndsNothing()
    {
        // The second job throws on purpose, so this platform is told to survive errors.
        using var game = Start(new Platform { Scenes = Device().Scenes, SurvivesErrors = true });
        var order = new List<int>();
        using var done = new ManualResetEventSlim();
        VantrelAsyncUtility.RunAsyncTask_Thread(() => order.Add(1));
        VantrelAsyncUtility.RunAsyncTask_Thread(() => throw new InvalidOperationException());
        VantrelAsyncUtility.RunAsyncTask_Thread(() => order.Add(2));
        // Jobs run one after the other, so once this last one sets the event the list is complete
        // and can be read.
        VantrelAsyncUtility.RunAsyncTask_Thread(done.Set);
        Assert.True(done.Wait(TimeSpan.FromSeconds(20), TestContext.Current.CancellationToken));
        Assert.Equal([1, 2], order);
    }

    [Fact]
    public void ARoutineOfTheRootStopsByItsOwnBody()
    {
        using var game = Start(Device());
        int steps = 0;
        System.Collections.IEnumerator Count()
        {
            while (true)
            {
                steps++;
                yield return null;
            }
        }
        // Stopping goes by the enumerator, so one object is kept for both calls; a second Count()
        // would be another routine.
        var routine = Count();
        VantrelAsyncUtility.RunAsyncTask_Coroutine(routine);
        game.Step(2);
        VantrelAsyncUtility.StopAsyncTask_Coroutine(routine);
        game.Step(2);
        // One step comes at the start and one in each of the first two frames; the two frames
        // after the stop add none.
        Assert.Equal(3, steps);
    }
}
