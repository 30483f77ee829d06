namespace Vantrel.Runtime;

/// <summary>Makes objects of types that only content knows.</summary>
internal static class NewInstance
{
    public static T Of<T>(Type type)
        where T : class =>
        Activator.CreateInstance(type, nonPublic: true) as T
        ?? throw new InvalidOperationException($"{type.Name} is no {typeof(T).Name}.");
}
