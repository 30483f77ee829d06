using System.Collections.Concurrent;
using System.Reflection;

namespace Vantrel.Runtime;

/// <summary>The moments at which a component may act; each has a method of the same name in <see cref="Component"/>.</summary>
[Flags]
public enum Hooks
{
    None = 0,
    Wake = 1 << 0,
    OnEnable = 1 << 1,
    Start = 1 << 2,
    FixedUpdate = 1 << 3,
    Update = 1 << 4,
    Animate = 1 << 5,
    LateUpdate = 1 << 6,
    OnDisable = 1 << 7,
    OnDestroy = 1 << 8,
    OnPause = 1 << 9,
    OnFocus = 1 << 10,
    OnQuit = 1 << 11,
    OnLowMemory = 1 << 12,
}

internal static class HookTable
{
    private static readonly ConcurrentDictionary<Type, Hooks> sByType = new();

    /// <summary>The hooks that a class of components overrides, so that no frame calls the empty ones.</summary>
    public static Hooks Of(Type type) => sByType.GetOrAdd(type, Find);

    private static Hooks Find(Type type)
    {
        const BindingFlags any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        var found = Hooks.None;
        foreach (var hook in Enum.GetValues<Hooks>())
        {
            if (hook == Hooks.None)
                continue;
            var method = type.GetMethods(any)
                .First(m => m.Name == hook.ToString() && m.GetBaseDefinition().DeclaringType == typeof(Component));
            if (method.DeclaringType != typeof(Component))
                found |= hook;
        }
        return found;
    }
}
