namespace Vantrel.Engine;

/// <summary>When an event reaches its listeners: with the next update of its group, or at once.</summary>
public enum EEventCallType
{
    Update = 0,
    Synchronously = 1,
}

/// <summary>Carries the battles' events to whoever listens, grouped by an integer tag.</summary>
public class EventSystem
{
    private readonly Dictionary<int, Item> mListenerDictionary = [];

    public int ListenerCount => mListenerDictionary.Values.Sum(group => group.ListenerCount);

    /// <summary>The rate counts only for the first listener of a tag: one delivery every rate + 1 updates.</summary>
    public void AddListener(EventListenerBase listener, int updateRate)
    {
        if (!mListenerDictionary.TryGetValue(listener.Tag, out var group))
        {
            group = new Item(updateRate);
            mListenerDictionary[listener.Tag] = group;
        }
        group.AddListenner(listener);
    }

    public void RemoveListener(EventListenerBase listener)
    {
        if (mListenerDictionary.TryGetValue(listener.Tag, out var group))
            group.RemoveListener(listener);
    }

    /// <summary>An event whose tag nobody ever listened to is lost.</summary>
    public void PostEvnet(EventBase posted, EEventCallType callType)
    {
        if (mListenerDictionary.TryGetValue(posted.Tag, out var group))
            group.AddEvent(posted, callType);
    }

    public void Update()
    {
        foreach (var group in mListenerDictionary.Values.ToArray())
            group.Update();
    }

    /// <summary>The listeners and the waiting events of one tag.</summary>
    public class Item(int updateRate)
    {
        private readonly List<EventListenerBase> mListenerList = [];
        private readonly List<EventBase> mEventList = [];
        public readonly int DefaultUpdateRate = updateRate;
        public int CurrentUpdateRate = updateRate;
        private int mUpdateCount;

        public int ListenerCount => mListenerList.Count;

        public void AddListenner(EventListenerBase listener)
        {
            if (mListenerList.Contains(listener))
                App.Log.Write("there has same listener already been registered");
            else
                mListenerList.Add(listener);
        }

        public void RemoveListener(EventListenerBase listener) => mListenerList.Remove(listener);

        public void AddEvent(EventBase posted, EEventCallType callType)
        {
            if (callType == EEventCallType.Update)
                mEventList.Add(posted);
            else
                DispatchEvent(posted);
        }

        /// <summary>Walks the living list: who removes itself while called hides the next listener once.</summary>
        public void DispatchEvent(EventBase posted)
        {
            for (int i = 0; i < mListenerList.Count; i++)
                mListenerList[i].CatchEvent(posted);
        }

        public void Update()
        {
            if (mUpdateCount++ < CurrentUpdateRate)
                return;
            mUpdateCount = 0;
            for (int i = 0; i < mEventList.Count; i++)
                DispatchEvent(mEventList[i]);
            mEventList.Clear();
        }
    }
}
