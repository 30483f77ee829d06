namespace Vantrel.Engine;

/// <summary>A value that can be replaced for a while and brought back, and that tells when it really changes.</summary>
public class RecordableObject<T>(T initialValue)
{
    private T mCurrentValue = initialValue;
    private readonly Stack<T> mValueStack = new();
    public Action<T>? OnValueChangedCallback;

    /// <summary>Writing the value also forgets everything that was pushed.</summary>
    public T Value
    {
        get => mCurrentValue;
        set
        {
            mValueStack.Clear();
            Change(value);
        }
    }

    /// <summary>Always off: the values tell nothing of their changes.</summary>
    public bool IsDebugEnable
    {
        get => false;
        set { }
    }

    public virtual void PushValue(T value)
    {
        mValueStack.Push(mCurrentValue);
        Change(value);
    }

    public virtual void PopValue()
    {
        if (mValueStack.TryPop(out var saved))
            Change(saved);
    }

    /// <summary>Takes back one pushed value, also from under later ones; one that is gone already changes nothing.</summary>
    public void PopValue(T own)
    {
        if (EqualityComparer<T>.Default.Equals(mCurrentValue, own))
        {
            PopValue();
            return;
        }
        var saved = mValueStack.ToList(); // the latest first
        if (!saved.Remove(own))
            return;
        mValueStack.Clear();
        for (int i = saved.Count - 1; i >= 0; i--)
            mValueStack.Push(saved[i]);
    }

    private void Change(T value)
    {
        bool differs = !EqualityComparer<T>.Default.Equals(mCurrentValue, value);
        mCurrentValue = value;
        if (differs)
            OnValueChangedCallback?.Invoke(value);
    }
}
