namespace Vantrel.Battle;

public partial class BattleCharacter
{
    // Each component is held under its own class and under each base class but the common one.
    private readonly Dictionary<Type, BattleCharacterComponent> mComponentDictionary = [];

    /// <summary>
    /// The component of a class; for one that the character lacks, a stand-in that does nothing. A class without a stand-in of
    /// its own gives none then: ask with <see cref="FindComponent{T}"/> where that can be.
    /// </summary>
    public T GetComponent<T>()
        where T : BattleCharacterComponent
    {
        if (mComponentDictionary.TryGetValue(typeof(T), out var found))
            return (T)found;
        if (NullOf<T>(this) is not T standIn)
            return null!;
        // Held under the common class, it is destroyed like any other, but never found in place of a real component.
        AddOrReplaceComponent(typeof(BattleCharacterComponent), standIn);
        return standIn;
    }

    /// <summary>The component of a class, or none.</summary>
    public T? FindComponent<T>()
        where T : BattleCharacterComponent => mComponentDictionary.TryGetValue(typeof(T), out var found) ? (T)found : null;

    /// <summary>Adds a component; any other that shares one of its classes goes.</summary>
    public void AddOrReplaceComponent<T>(T component)
        where T : BattleCharacterComponent => AddOrReplaceComponent(typeof(T), component);

    public void AddOrReplaceComponent(Type type, BattleCharacterComponent component)
    {
        Type? key = type;
        do
        {
            RemoveComponent(key);
            mComponentDictionary.Add(key, component);
            key = key.BaseType;
        } while (key?.IsSubclassOf(typeof(BattleCharacterComponent)) == true);
    }

    /// <summary>Destroys the component that is held under a class.</summary>
    public void RemoveComponent(Type type)
    {
        if (!mComponentDictionary.TryGetValue(type, out var component))
            return;
        component.Destroy();
        foreach (var (key, held) in mComponentDictionary)
            if (held == component)
                mComponentDictionary.Remove(key);
    }

    public void DestroyComponent()
    {
        while (mComponentDictionary.Count > 0)
            RemoveComponent(mComponentDictionary.Keys.First());
    }

    private static BattleCharacterComponent? NullOf<T>(BattleCharacter character)
        where T : INullComponent => T.Null(character);
}
