/*
 * Spreads its share of one result over several hits in the command's duration. OnBegin plays the
 * first hit, OnUpdate the next ones as progress passes their marks, and OnEnd whatever is left.
 * Each goes through PlayHit to the base class's PlayDamage, which calls back into CalculateDamage
 * for the amount. One sum is kept per run and another in the thread's shared data, across
 * commands.
 */
using GameEngine.SharedData;
using Vantrel.Battle;

namespace Vantrel.Cutscene;

/// <summary>
/// Shows a share of a result as several hits. The last hit of the thread's last such command makes the sum exact.
/// </summary>
[Unread("mInterval")]
public sealed class PlayDevidedDamageEffect : PlayDamageEffect
{
    public static new readonly string StaticName = "Battle/Play Devided Damage Effect";

    private const float DamageRandomRange = 0.05f;
    private const float OffsetRandomRange = 100;

    [Authored]
    private float mDamageRate;

    [Authored]
    private int mCount = 1;

    [Authored]
    private bool mIsRandomizePosition;

    /// <summary>
    /// Only a command with this set settles the result with the ledger and plays the art effects.
    /// </summary>
    [Authored]
    private bool mIsLastDamage;

    public override string Name => StaticName;
    public override bool IsInstantCommand => false;

    public override RuntimeData_CommandBase CreateRuntimeData(Thread thread) => new PrivateRuntimeData();

    protected override void OnBegin(Thread thread, RuntimeData_CommandBase data)
    {
        var run = (PrivateRuntimeData)data;
        run.BeginTime = App.Clock.Time;
        run.LastTime = run.BeginTime;
        run.EndTime = run.BeginTime + DurationInFrames.time;
        run.ProcessedDamage = 0;
        PlayHit(thread, run, 1);
    }

    protected override void OnUpdate(Thread thread, RuntimeData_CommandBase data)
    {
        var run = (PrivateRuntimeData)data;
        // With four hits they fall due at progress 0, 0.25, 0.5 and 0.75. At most one plays per
        // update; the cast prevents an integer division that would give 0.
        if (run.ProcessedCount < mCount && run.Progress >= (float)run.ProcessedCount / mCount)
            PlayHit(thread, run, run.ProcessedCount + 1);
    }

    protected override void OnEnd(Thread thread, RuntimeData_CommandBase data)
    {
        var run = (PrivateRuntimeData)data;
        // Jumping to the last number merges the hits not yet played into one that carries their
        // whole remainder.
        if (run.ProcessedCount < mCount)
            PlayHit(thread, run, mCount);
    }

    // The sums are kept as damage counts, healing below zero, so that the parts of a heal add up as well.
    protected override int CalculateDamage(Thread thread, RuntimeData_CommandBase data, IDamageResultData result)
    {
        var run = (PrivateRuntimeData)data;
        int shown = thread.GetSharedData(SharedDataKey.DevidedProcessedDamage, 0);
        int share = (int)(result.Damage * mDamageRate);
        // For Damage 1000, rate 0.5 and four hits the share is 500, and each early hit is 125
        // varied to between 118 and 131. If three of them sum to 375, the fourth is 125; in the
        // last command it is instead 1000 less all that the thread has shown, which absorbs
        // rounding and randomness.
        int damage =
            run.ProcessedCount < mCount
                ? (int)(share / mCount * (1 + ShowRandom.Source.Float(-DamageRandomRange, DamageRandomRange)))
            : mIsLastDamage ? result.Damage - shown
            : share - run.ProcessedDamage;
        run.ProcessedDamage += damage;
        thread.RegistSharedData(SharedDataKey.DevidedProcessedDamage, shown + damage);
        return damage;
    }

    protected override void PlayDamageStatusIcon(
        Thread thread,
        RuntimeData_CommandBase data,
        int damage,
        Transform? point,
        EGuiDamageEffectType damageEffectType
    ) =>
        PlayNumber(
            damage,
            point,
            damageEffectType,
            mIsRandomizePosition ? Offset + new Vector3(Scatter(), Scatter(), 0) : Offset
        );

    private static float Scatter() => ShowRandom.Source.Float(-OffsetRandomRange, OffsetRandomRange);

    private void PlayHit(Thread thread, PrivateRuntimeData run, int number)
    {
        // Has to be set before PlayDamage, because CalculateDamage reads it to tell the final hit
        // from the early ones.
        run.ProcessedCount = number;
        bool isLast = mIsLastDamage && number >= mCount;
        PlayDamage(thread, run, isLast);
        if (isLast)
            PlayArtEffect(thread);
    }

    private sealed class PrivateRuntimeData : GradualRuntimeData
    {
        public int ProcessedDamage;
        public int ProcessedCount;
        public float LastTime;
    }
}
