/*
 * Keeps effects in the order they were added and tells listeners about changes. Adding and
 * removing alter the list first, then announce the single effect, then the general change, so a
 * listener sees the new contents. Apply lets the effects write themselves into a parameter set in
 * list order; it resets nothing, so the caller must do that beforehand. The subclasses only narrow
 * the types accepted.
 */
namespace Vantrel.Battle;

/// <summary>Status effects in the order in which they came, and word of every change.</summary>
public class StatusEffectList
{
    private List<StatusEffectBase> mList = [];

    public Action? OnStatusEffectChangedCallback;
    public Action<StatusEffectBase>? OnStatusEffectEnabledCallback;
    public Action<StatusEffectBase>? OnStatusEffectDisabledCallback;

    public IReadOnlyList<StatusEffectBase> List => mList;

    public void AddInternal(StatusEffectBase effect)
    {
        mList.Add(effect);
        OnStatusEffectEnabledCallback?.Invoke(effect);
        OnStatusEffectChangedCallback?.Invoke();
    }

    public void RemoveInternal(StatusEffectBase effect)
    {
        mList.Remove(effect);
        OnStatusEffectDisabledCallback?.Invoke(effect);
        OnStatusEffectChangedCallback?.Invoke();
    }

    /// <summary>False when no effect is of that type.</summary>
    public bool RemoveByEffectType(EStatusEffectType type)
    {
        var removed = mList.FindAll(effect => effect.EffectType == type);
        if (removed.Count == 0)
            return false;
        // Builds a new list instead of shrinking the old one, so a List reference taken earlier
        // still shows the removed effects. With Up, Down, Up and type StatusDown, the two Up
        // effects stay in order and one effect is announced as disabled.
        mList = mList.FindAll(effect => effect.EffectType != type);
        foreach (var effect in removed)
            OnStatusEffectDisabledCallback?.Invoke(effect);
        OnStatusEffectChangedCallback?.Invoke();
        return true;
    }

    public void Clear()
    {
        mList.Clear();
        OnStatusEffectChangedCallback?.Invoke();
    }

    public void Apply(StatusEffectParameter parameter)
    {
        // An effect's Apply must not add to or clear this list, since a List changed during
        // foreach throws InvalidOperationException.
        foreach (var effect in mList)
            effect.Apply(parameter);
    }
}

/// <summary>Effects that raise or lower a value.</summary>
public class StatusEffectList_UpDown : StatusEffectList
{
    public void Add(StatusEffect_UpDown effect) => AddInternal(effect);

    public void Remove(StatusEffect_UpDown effect) => RemoveInternal(effect);
}

/// <summary>Effects that do their bearer good in other ways.</summary>
public class StatusEffectList_Good : StatusEffectList
{
    public void Add(StatusEffectGoodBase effect) => AddInternal(effect);

    public void Remove(StatusEffectGoodBase effect) => RemoveInternal(effect);
}

/// <summary>Ailments.</summary>
public class StatusEffectList_Bad : StatusEffectList
{
    public void Add(StatusEffectBadBase effect) => AddInternal(effect);

    public void Remove(StatusEffectBadBase effect) => RemoveInternal(effect);
}
