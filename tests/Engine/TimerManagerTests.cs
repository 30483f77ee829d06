/*
 * Drives a timer manager by hand, frame by frame, and counts or logs the callbacks it runs. The
 * constructor passes two delegate fields by reference, the manager hooks itself into them, and
 * Frames invokes them as a game loop would. This leaves the number of frames wholly to the test.
 * The tests cover the rhythm of the lists, actions for one tick, clearing, errors and memory use.
 */
using Vantrel.Localize;

namespace Vantrel.Tests.Engine;

public class TimerManagerTests
{
    private readonly List<string> mCalls = [];
    private Action? mUpdate;
    private Action? mLateUpdate;
    private readonly TimerManager mTimer;

    public TimerManagerTests() => mTimer = new TimerManager(ref mUpdate, ref mLateUpdate);

    /// <summary>
    /// Update comes before late update in a frame, an order on which the expected logs rest.
    /// </summary>
    private void Frames(int count)
    {
        for (int i = 0; i < count; i++)
        {
            mUpdate!();
            mLateUpdate!();
        }
    }

    [Theory]
    [InlineData(EUpdateFrequency.Frequency_1, 601)]
    [InlineData(EUpdateFrequency.Frequency_2, 301)]
    [InlineData(EUpdateFrequency.Frequency_5, 121)]
    [InlineData(EUpdateFrequency.Frequency_10, 61)]
    [InlineData(EUpdateFrequency.Frequency_30, 21)]
    [InlineData(EUpdateFrequency.Frequency_60, 11)]
    [InlineData(EUpdateFrequency.Frequency_120, 6)]
    [InlineData(EUpdateFrequency.Frequency_300, 3)]
    [InlineData(EUpdateFrequency.Frequency_600, 2)]
    public void AListFiresOnItsFirstFrameAndThenInItsRhythm(EUpdateFrequency frequency, int timesIn601Frames)
    {
        using var game = new TestGame();
        int updates = 0;
        int lateUpdates = 0;
        mTimer.RegisterUpdate(() => updates++, frequency);
        mTimer.RegisterLateUpdate(() => lateUpdates++, frequency);
        Frames(1);
        Assert.Equal((1, 1), (updates, lateUpdates));
        Frames(600);
        // The first frame counts as a hit, then one follows in each period: with a period of 5,
        // that is 1 + 600 / 5 = 121.
        Assert.Equal((timesIn601Frames, timesIn601Frames), (updates, lateUpdates));
    }

    [Fact]
    public void AnActionQueuedDuringATickWaitsForTheNext()
    {
        using var game = new TestGame();
        int runs = 0;
        // Queues itself again while it runs. Were the new action taken in the same tick, the tick
        // would never end.
        void Again()
        {
            runs++;
            mTimer.RegisterOneTick(Again);
        }
        mTimer.RegisterOneTick(Again);
        Frames(3);
        Assert.Equal(3, runs);
        // The third run has left one more action in the queue, which would otherwise run in the
        // next frame.
        mTimer.ClearOneTick();
        Frames(1);
        Assert.Equal(3, runs);
    }

    [Fact]
    public void ASceneChangeDropsAllButPermanentCallbacks()
    {
        using var game = new TestGame();
        mTimer.RegisterPermanentUpdate(() => mCalls.Add("permanent"), EUpdateFrequency.Frequency_1);
        mTimer.RegisterUpdate(() => mCalls.Add("scene"), EUpdateFrequency.Frequency_1);
        mTimer.RegisterLateUpdate(() => mCalls.Add("late"), EUpdateFrequency.Frequency_1);
        Frames(1);
        mTimer.ClearOnUpdateCallbacks();
        Frames(1);
        // In the first frame the scene's callback runs before the permanent one, although it was
        // registered later. After clearing, only the permanent one is left.
        Assert.Equal(["scene", "permanent", "late", "permanent"], mCalls);
    }

    [Fact]
    public void AFailingActionRunsOnceAndStopsNoOther()
    {
        // The setting lets the frame go on after the exception, which would otherwise end the
        // test.
        using var game = new TestGame(new Platform { SurvivesErrors = true });
        mTimer.RegisterOneTick(() =>
        {
            mCalls.Add("bad");
            throw new InvalidOperationException();
        });
        mTimer.RegisterOneTick(() => mCalls.Add("good"));
        Frames(4);
        Assert.Equal(["bad", "good"], mCalls);
    }

    [Fact]
    public void AThousandIdleCallbacksAndLookUpsCostNoMemory()
    {
        using var game = new TestGame();
        ServiceLocator.RegisterService(mTimer);
        var texts = new LocalizationManager();
        texts.Initialize(new LocalizeDataFactory_Vantrel());
        for (int i = 0; i < 1000; i++)
            mTimer.RegisterUpdate(
                () =>
                {
                    ServiceLocator.Get<TimerManager>();
                    texts.GetString(LocalizeCategory.Lobby, LobbyLocalizeKey.Move);
                },
                EUpdateFrequency.Frequency_1
            );
        // Warms up first, so that memory taken once, such as for caches filled on first use, is
        // not measured.
        Frames(100);
        Assert.Equal(0, Allocated.By(() => Frames(10)));
    }
}
