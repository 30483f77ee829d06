using System.Diagnostics;
using Jint.Runtime;

namespace Vantrel.Gui;

/// <summary>What all scripts of a page may take together: text, steps, memory and the game's time.</summary>
internal sealed class ScriptBudget : Jint.Constraint
{
    public const long MostMemory = 4 << 20;

    private const int MostCharacters = 32_000;
    private const int MostSteps = 200_000;

    // The steps end a loop long before this. It leaves room for the first script on a slow machine.
    private static readonly TimeSpan sLongestTime = TimeSpan.FromSeconds(3);

    private readonly Stopwatch mTime = new();
    private long mCharacters;
    private int mSteps;
    private long mMemory;
    private long mLastAllocated;

    public bool IsExhausted { get; private set; }

    public void Spend(int characters, Action run)
    {
        mCharacters += characters;
        mLastAllocated = GC.GetAllocatedBytesForCurrentThread();
        mTime.Start();
        try
        {
            Check();
            run();
            Check();
        }
        catch (MemoryLimitExceededException)
        {
            IsExhausted = true;
            throw;
        }
        finally
        {
            mTime.Stop();
        }
    }

    public override void Check()
    {
        if (!mTime.IsRunning) return;
        long allocated = GC.GetAllocatedBytesForCurrentThread();
        mMemory += allocated - mLastAllocated;
        mLastAllocated = allocated;
        IsExhausted |= ++mSteps > MostSteps || mCharacters > MostCharacters || mMemory > MostMemory || mTime.Elapsed > sLongestTime;
        if (IsExhausted) throw new TimeoutException("The scripts of the page have used up their budget.");
    }

    /// <summary>The engine calls this before each script, but the budget is the page's.</summary>
    public override void Reset() { }
}
