namespace Menu;

/// <summary>
/// Settings that several officers may edit at once. Each saves only what he has changed himself; the rest stays as others have
/// saved it meanwhile.
/// </summary>
/// <param name="read">What the store has.</param>
/// <param name="own">What the window shows.</param>
/// <param name="show">Shows it in the window.</param>
public sealed class SharedEdit<T>(Func<T[]> read, Func<T[]> own, Action<T[]> show)
{
    private T[] mSaved = [];

    /// <summary>Begins with what the store has.</summary>
    public void Begin()
    {
        mSaved = read();
        show(mSaved);
    }

    /// <summary>Takes in what is new in the store. True if his changes would replace some of it.</summary>
    public bool TakeInOthers()
    {
        var before = mSaved;
        var values = own();
        bool isReplacing = false;
        mSaved = read();
        for (int i = 0; i < values.Length; i++)
        {
            if (Equals(values[i], before[i]))
                values[i] = mSaved[i];
            else if (!Equals(mSaved[i], before[i]) && !Equals(mSaved[i], values[i]))
                isReplacing = true;
        }
        show(values);
        return isReplacing;
    }
}
