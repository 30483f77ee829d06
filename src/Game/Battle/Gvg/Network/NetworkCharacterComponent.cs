/*
 * Applies the server's timed updates to one character in two parts, each with its own last time.
 * UpdateDynamicData passes on the unlockable part at once; the rest waits in mLocks while a lock
 * is held, and Unlock hands it on. Both Apply methods refuse a time that is not later than their
 * last, so late data cannot undo newer data.
 */
using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

/// <summary>Takes a character's part of the server's updates, and ignores what is older than what it has.</summary>
public abstract class NetworkCharacterComponent(BattleCharacter character)
    : BattleCharacterComponent(character),
        ILockableDynamicData,
        INullComponent
{
    private readonly LockList<LockedInfo> mLocks = new();
    /// <summary>
    /// Separate times, because this part may lag behind the other during a lock. Both start at 0,
    /// so an update at time 0 is not applied.
    /// </summary>
    private float mLastLockableDynamicUpdateTime;
    private float mLastUnlockableDynamicUpdateTime;

    public static BattleCharacterComponent Null(BattleCharacter character) => new NetworkCharacterComponent_Null(character);

    public abstract void InitializeDynamicData(float time, DynamicBattleCharacterData data);

    public void UpdateDynamicData(float time, DynamicBattleCharacterData data)
    {
        ApplyUnlockable(time, data);
        // With time 5 waiting, an update of time 4 is dropped and one of time 6 takes its place.
        if (!mLocks.IsLocked)
            ApplyLockable(time, data);
        else if (time > (mLocks.Newest?.Time ?? 0))
            mLocks.Newest = new(time, data);
    }

    public void Lock(object key) => mLocks.Lock(key);

    public void Unlock(object key)
    {
        // Say 5 waits with lock A and 6 with the later lock B. Unlocking A applies 5, then B
        // applies 6; in the other order 5 is refused as too old.
        if (mLocks.Unlock(key) is { } held)
            ApplyLockable(held.Time, held.Data);
    }

    /// <summary>What may change at any time.</summary>
    protected virtual void UpdateDynamicDataUnlockable(float time, DynamicBattleCharacterData data) { }

    protected abstract void UpdateDynamicDataInternal(float time, DynamicBattleCharacterData data);

    private void ApplyUnlockable(float time, DynamicBattleCharacterData data)
    {
        if (time <= mLastUnlockableDynamicUpdateTime)
            return;
        UpdateDynamicDataUnlockable(time, data);
        mLastUnlockableDynamicUpdateTime = time;
    }

    private void ApplyLockable(float time, DynamicBattleCharacterData data)
    {
        if (time <= mLastLockableDynamicUpdateTime)
            return;
        UpdateDynamicDataInternal(time, data);
        mLastLockableDynamicUpdateTime = time;
    }

    private sealed record LockedInfo(float Time, DynamicBattleCharacterData Data);

    private sealed class NetworkCharacterComponent_Null(BattleCharacter character) : NetworkCharacterComponent(character)
    {
        public override bool IsNull => true;

        public override void InitializeDynamicData(float time, DynamicBattleCharacterData data) { }

        protected override void UpdateDynamicDataInternal(float time, DynamicBattleCharacterData data) { }
    }
}
