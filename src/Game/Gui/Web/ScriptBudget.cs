/*
 * Charges the scripts of a page for what they use, across all runs. Spend adds the text's length,
 * takes a baseline and runs the script; each Check meanwhile adds what the thread has used since
 * the last one. The totals are not set back, so once IsExhausted is true it stays so.
 */
using Jint.Runtime;

namespace Vantrel.Gui;

/// <summary>What all scripts of a page may take together: text, steps, memory and the processor's time.</summary>
internal sealed class ScriptBudget(TimeSpan longestTime) : Jint.Constraint
{
    public const long MostMemory = 4 << 20;

    private const int MostCharacters = 32_000;
    private const int MostSteps = 200_000;

    private bool mIsSpending;
    private long mCharacters;
    private int mSteps;
    private long mMemory;
    private TimeSpan mTime;
    private (long Allocated, TimeSpan Worked) mLast;

    public bool IsExhausted { get; private set; }

    private static (long Allocated, TimeSpan Worked) Now => (GC.GetAllocatedBytesForCurrentThread(), ThreadTime.Worked);

    public void Spend(int characters, Action run)
    {
        mCharacters += characters;
        mIsSpending = true;
        // A fresh baseline keeps what the thread did between two runs off the bill.
        mLast = Now;
        try
        {
            // Stops a text that is too long before any of it runs.
            Check();
            run();
            Check();
        }
        catch (MemoryLimitExceededException)
        {
            // The engine's own memory limit bypasses Check, so it is noted here.
            IsExhausted = true;
            throw;
        }
        finally
        {
            mIsSpending = false;
        }
    }

    public override void Check()
    {
        if (!mIsSpending)
            return;
        var now = Now;
        mMemory += now.Allocated - mLast.Allocated;
        mTime += now.Worked - mLast.Worked;
        mLast = now;
        IsExhausted |= ++mSteps > MostSteps || mCharacters > MostCharacters || mMemory > MostMemory || mTime > longestTime;
        if (IsExhausted)
            throw new TimeoutException("The scripts of the page have used up their budget.");
    }

    /// <summary>The engine calls this before each script, but the budget is the page's.</summary>
    public override void Reset() { }
}
