/*
 * Sorts effects into three lists by EffectType and caches what they add up to in one parameter
 * object. A change in a list runs the handler hooked up in the constructor, which sets a dirty
 * flag; reading EffectedParameter then resets and refills only the dirty half. An effect whose own
 * numbers change raises no flag, so changes have to go through the lists.
 */
using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>A character's status effects of one duration. What they add up to is worked out again only after a change.</summary>
public class StatusInfo
{
    private readonly StatusEffectList_UpDown mUpDownList = new();
    private readonly StatusEffectList_Good mGoodList = new();
    private readonly StatusEffectList_Bad mBadList = new();
    /// <summary>
    /// Handed in by the caller and refilled in place, so each read returns the same object. A
    /// reference kept from earlier is brought up to date only when EffectedParameter is read again.
    /// </summary>
    private readonly StatusEffectParameter mEffectedParameter;
    private bool mIsDirtyUpDown;
    /// <summary>
    /// One flag for two lists, because good effects and ailments both write to GoodBadParameter.
    /// </summary>
    private bool mIsDirtyGoodBad;

    public StatusInfo(StatusEffectParameter parameter)
    {
        mEffectedParameter = parameter;
        // Hooked up first, so listeners added later with += run after the flag is set and get
        // fresh sums from EffectedParameter.
        mUpDownList.OnStatusEffectChangedCallback += () => mIsDirtyUpDown = true;
        mGoodList.OnStatusEffectChangedCallback += () => mIsDirtyGoodBad = true;
        mBadList.OnStatusEffectChangedCallback += () => mIsDirtyGoodBad = true;
    }

    public bool IsDirty => mIsDirtyUpDown || mIsDirtyGoodBad;

    public int UpDownStatusCount => mUpDownList.List.Count;
    public int UpStatusCount => GetStatusCount(EStatusEffectType.StatusUp);
    public int DownStatusCount => GetStatusCount(EStatusEffectType.StatusDown);
    public int GoodStatusCount => GetStatusCount(EStatusEffectType.StatusGood);
    public int BadStatusCount => GetStatusCount(EStatusEffectType.StatusBad);

    public StatusEffectParameter EffectedParameter
    {
        get
        {
            if (IsDirty)
                UpdateParameter();
            return mEffectedParameter;
        }
    }

    /// <summary>
    /// Use += here, which reads the handlers and writes them back with one more. A plain assignment
    /// would drop the constructor's handler, and the sums would no longer follow this list. The
    /// same holds for the good and bad callbacks.
    /// </summary>
    public Action? OnUpDownStatusEffectChangedCallback
    {
        get => mUpDownList.OnStatusEffectChangedCallback;
        set => mUpDownList.OnStatusEffectChangedCallback = value;
    }

    public Action? OnGoodStatusEffectChangedCallback
    {
        get => mGoodList.OnStatusEffectChangedCallback;
        set => mGoodList.OnStatusEffectChangedCallback = value;
    }

    public Action? OnBadStatusEffectChangedCallback
    {
        get => mBadList.OnStatusEffectChangedCallback;
        set => mBadList.OnStatusEffectChangedCallback = value;
    }

    /// <summary>
    /// An effect whose type has no list, such as None, is passed over without an error.
    /// </summary>
    public void Add(StatusEffectBase effect) => ListOf(effect.EffectType)?.AddInternal(effect);

    public void Remove(StatusEffectBase effect) => ListOf(effect.EffectType)?.RemoveInternal(effect);

    public bool RemoveByEffectType(EStatusEffectType type) => ListOf(type)?.RemoveByEffectType(type) ?? false;

    public void Clear()
    {
        // Clearing a list calls its listeners and sets its flag, so the parameter and the flags
        // are reset afterwards. A listener of the first list runs while the other two are still
        // full.
        mUpDownList.Clear();
        mGoodList.Clear();
        mBadList.Clear();
        mEffectedParameter.Reset();
        mIsDirtyUpDown = false;
        mIsDirtyGoodBad = false;
    }

    public List<StatusEffectBase> GetStatusEffectList() => [.. mUpDownList.List, .. mGoodList.List, .. mBadList.List];

    /// <summary>
    /// Appends in the same order as GetStatusEffectList without emptying the target, so a caller
    /// that reuses a list must clear it first.
    /// </summary>
    public void CopyTo(List<StatusEffectBase> effects)
    {
        effects.AddRange(mUpDownList.List);
        effects.AddRange(mGoodList.List);
        effects.AddRange(mBadList.List);
    }

    /// <summary>Adds the good effects of a class to a list. Every normal attack asks for some.</summary>
    public void GetGoodStatusEffectList<T>(List<T> found)
        where T : StatusEffectBase
    {
        // Indexing avoids the enumerator that foreach over an IReadOnlyList would allocate.
        // Matches are appended to what found already has.
        for (int i = 0; i < mGoodList.List.Count; i++)
            if (mGoodList.List[i] is T effect)
                found.Add(effect);
    }

    public bool CheckStatusEffectList(EArtEffectId[] ids) =>
        HasAny(mUpDownList, ids) || HasAny(mGoodList, ids) || HasAny(mBadList, ids);

    public int GetStatusCount(EStatusEffectType type)
    {
        int count = 0;
        // Raising and lowering effects lie in one list, so the type is checked again below: Up,
        // Down, Up gives 2 for StatusUp and 1 for StatusDown. A type without a list gives 0.
        var list = ListOf(type)?.List ?? [];
        for (int i = 0; i < list.Count; i++)
            if (list[i].EffectType == type)
                count++;
        return count;
    }

    private StatusEffectList? ListOf(EStatusEffectType type) =>
        type switch
        {
            EStatusEffectType.StatusUp or EStatusEffectType.StatusDown => mUpDownList,
            EStatusEffectType.StatusGood => mGoodList,
            EStatusEffectType.StatusBad => mBadList,
            _ => null,
        };

    private void UpdateParameter()
    {
        if (mIsDirtyUpDown)
        {
            mEffectedParameter.UpDownParameter.Reset();
            mUpDownList.Apply(mEffectedParameter);
        }
        if (mIsDirtyGoodBad)
        {
            // Both lists add to this half, so a change in either means emptying it and applying
            // both. Without the reset, effects already counted would be added a second time.
            mEffectedParameter.GoodBadParameter.Reset();
            mGoodList.Apply(mEffectedParameter);
            mBadList.Apply(mEffectedParameter);
        }
        // Lowered only after the work is done: if an effect's Apply throws, the flags stay up and
        // the next read starts over from a reset.
        mIsDirtyUpDown = false;
        mIsDirtyGoodBad = false;
    }

    private static bool HasAny(StatusEffectList effects, EArtEffectId[] ids)
    {
        for (int i = 0; i < effects.List.Count; i++)
            if (Array.IndexOf(ids, effects.List[i].ArtEffectId) >= 0)
                return true;
        return false;
    }
}
