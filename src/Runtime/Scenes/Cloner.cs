/*
 * Copies a scene object in two passes that share one map from originals to copies. CopyTree first
 * makes the objects and components, then CopyData fills in their authored members, so a reference
 * even to a later sibling finds its copy in the map. CopyValue decides whether a value is looked
 * up, copied deeply or shared.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Vantrel.Runtime;

/// <summary>Copies an object with everything below it; references inside the copy lead to the copy.</summary>
internal sealed class Cloner
{
    private readonly Dictionary<object, object> mCopies = new(ReferenceEqualityComparer.Instance);

    public static SceneObject Clone(SceneObject original, SceneObject? parent)
    {
        var cloner = new Cloner();
        App.Scenes.Lifecycle.Assemble(() =>
        {
            // Only the root is renamed: "Hero" becomes "Hero(Clone)", while its children keep
            // their names.
            cloner.CopyTree(original, parent).Name = original.Name + "(Clone)";
            cloner.CopyData(original);
        });
        return (SceneObject)cloner.mCopies[original];
    }

    private SceneObject CopyTree(SceneObject original, SceneObject? parent)
    {
        var copy = new SceneObject(original.Name, parent) { Tag = original.Tag, Layer = original.Layer };
        mCopies[original] = copy;
        mCopies[original.Transform] = copy.Transform;
        copy.SetActive(original.ActiveSelf);
        foreach (var component in original.Components)
        {
            // The new object has its own transform, mapped above, so none is added here.
            if (component is Transform || !component.IsAlive)
                continue;
            var twin = NewInstance.Of<Component>(component.GetType());
            // Set before the twin has an object, so the setter refreshes nothing yet.
            twin.Enabled = component.Enabled;
            mCopies[component] = copy.Add(twin);
        }
        foreach (var child in original.Transform.Children)
            if (child.Object.IsAlive)
                CopyTree(child.Object, copy);
        return copy;
    }

    private void CopyData(SceneObject original)
    {
        // Components that CopyTree skipped as destroyed have no entry and are passed over.
        foreach (var component in original.Components)
            if (mCopies.TryGetValue(component, out var copy))
                CopyMembers(component, copy);
        foreach (var child in original.Transform.Children)
            if (child.Object.IsAlive)
                CopyData(child.Object);
    }

    private void CopyMembers(object from, object to)
    {
        foreach (var member in AuthoredMember.Of(from.GetType()))
            member.Set(to, CopyValue(member.Get(from)));
    }

    [return: NotNullIfNotNull(nameof(value))]
    private object? CopyValue(object? value)
    {
        if (value == null || value is string || value.GetType().IsPrimitive)
            return value;
        if (mCopies.TryGetValue(value, out var copy))
            return copy;
        var type = value.GetType();
        if (value is Array array)
            return CopyArray(array);
        if (value is IDictionary dictionary)
            return CopyDictionary(dictionary);
        if (value is IList list)
            return CopyList(list);
        // Values of unmarked types, such as a Texture, are shared with the original.
        if (!type.IsDefined(typeof(AuthoredAttribute), true))
            return value;
        var made = NewInstance.Of<object>(type);
        // Entered before its members are copied, so that a cycle ends at the lookup above and two
        // members with the same object still share one copy. Each boxed struct is a new object, so
        // an entry would never be found again.
        if (!type.IsValueType)
            mCopies[value] = made;
        CopyMembers(value, made);
        return made;
    }

    private Array CopyArray(Array from)
    {
        // Cloning keeps the element type and length; the loop then replaces the shallow elements.
        var to = (Array)from.Clone();
        for (int i = 0; i < to.Length; i++)
            to.SetValue(CopyValue(from.GetValue(i)), i);
        return to;
    }

    private IList CopyList(IList from)
    {
        var to = NewInstance.Of<IList>(from.GetType());
        for (int i = 0; i < from.Count; i++)
            to.Add(CopyValue(from[i]));
        return to;
    }

    private IDictionary CopyDictionary(IDictionary from)
    {
        var to = NewInstance.Of<IDictionary>(from.GetType());
        // Keys are copied too, so a component of the tree used as key becomes its twin.
        foreach (DictionaryEntry entry in from)
            to.Add(CopyValue(entry.Key), CopyValue(entry.Value));
        return to;
    }
}
