namespace Vantrel.Engine;

/// <summary>Callbacks that run together every so many frames, the first time on the first frame.</summary>
public class UpdateWithFrequency(int frequency)
{
    /// <summary>These stay when the scene changes.</summary>
    public Action? OnPermanantUpdateCallback;
    public Action? OnUpdateCallback;
    public Action? OnLateUpdateCallback;
    public readonly int Frequency = frequency;
    private int mCounter = -1;

    public void Update()
    {
        mCounter = (mCounter + 1) % Frequency;
        if (mCounter != 0)
            return;
        Multicast.Raise(OnUpdateCallback);
        Multicast.Raise(OnPermanantUpdateCallback);
    }

    public void LateUpdate()
    {
        if (mCounter == 0)
            Multicast.Raise(OnLateUpdateCallback);
    }

    public void ClearUpdateCallbacks()
    {
        OnUpdateCallback = null;
        OnLateUpdateCallback = null;
    }
}
