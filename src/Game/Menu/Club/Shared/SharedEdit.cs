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

    /// <summary>Takes in what is new in the store. False if his changes would replace some of it, and he has not agreed.</summary>
    public bool TakeInOthers(bool mayReplace)
    {
        var latest = read();
        var values = own();
        for (int i = 0; i < values.Length; i++)
        {
            if (Equals(values[i], mSaved[i]))
                values[i] = latest[i];
            else if (!mayReplace && !Equals(latest[i], mSaved[i]) && !Equals(latest[i], values[i]))
                return false;
        }
        mSaved = latest;
        show(values);
        return true;
    }
}
