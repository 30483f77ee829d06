namespace Vantrel.Net;

/// <summary>Holds the speed of the game and the best guess of the server's clock.</summary>
public class TimeManager : IService
{
    private const int PauseKey = -1;

    private readonly Dictionary<int, float> mTimeScaleDictionary = [];
    private float mLastAccessedClientTime;

    /// <summary>What the server's clock shows now. Game rules go by it and never by the clock of the device.</summary>
    public DateTime PredictedServerTime { get; set; }

    public bool IsPause
    {
        get => mTimeScaleDictionary[PauseKey] == 0;
        set => UpdateTimeScale(PauseKey, value ? 0 : 1);
    }

    public void OnRegisteredByServiceLocator()
    {
        ResetTimeScale();
        RegisterUpdateEvent();
    }

    public void OnUnregisteredByServiceLocator() => UnregisterUpdateEvent();

    /// <summary>Adds a factor to the speed of the game and returns its key.</summary>
    public int AppendTimeScale(float scale)
    {
        int key = mTimeScaleDictionary.Count;
        while (mTimeScaleDictionary.ContainsKey(key))
            key = unchecked(key * 13 + 221);
        UpdateTimeScale(key, scale);
        return key;
    }

    public void UpdateTimeScale(int key, float scale)
    {
        mTimeScaleDictionary[key] = scale;
        FlushTimeScale();
    }

    public float GetTimeScale(int key) => mTimeScaleDictionary[key];

    public void RemoveTimeScale(int key)
    {
        mTimeScaleDictionary.Remove(key);
        FlushTimeScale();
    }

    /// <summary>Gives the game the speed that all factors make together.</summary>
    public void FlushTimeScale()
    {
        float product = 1;
        foreach (float scale in mTimeScaleDictionary.Values)
            product *= scale;
        App.Clock.TimeScale = product;
    }

    /// <summary>Forgets every factor. The game keeps its speed until the next change.</summary>
    public void ResetTimeScale()
    {
        mTimeScaleDictionary.Clear();
        mTimeScaleDictionary.Add(PauseKey, 1);
    }

    public void RegisterUpdateEvent()
    {
        ServiceLocator.Require<TimerManager>().RegisterPermanentUpdate(UpdatePredictedServerTime, EUpdateFrequency.Frequency_1);
        HttpRequest.OnHttpReceiveCallback += OnHttpReceived;
    }

    public void UnregisterUpdateEvent()
    {
        ServiceLocator.Get<TimerManager>()?.UnregisterPermananetUpdate(UpdatePredictedServerTime);
        HttpRequest.OnHttpReceiveCallback -= OnHttpReceived;
    }

    public void UpdatePredictedServerTime()
    {
        float passed = App.Clock.Unscaled - mLastAccessedClientTime;
        PredictedServerTime = HttpRequest.LastAccessedServerTime.AddMilliseconds(Math.Round(passed * 1000.0));
    }

    public void OnHttpReceived(bool isOk, int downloadedBytes)
    {
        if (isOk && downloadedBytes > 0)
            mLastAccessedClientTime = App.Clock.Unscaled;
    }
}
