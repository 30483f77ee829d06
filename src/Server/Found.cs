namespace Vantrel.Server;

/// <summary>Finds the server's classes by their type, so that a new feature adds files and edits no list.</summary>
internal static class Found
{
    /// <summary>One of every class that is a <typeparamref name="T"/>, in the order of their names.</summary>
    public static IEnumerable<T> All<T>() =>
        Types<T>().OrderBy(type => type.Name, StringComparer.Ordinal).Select(type => Activator.CreateInstance(type)).Cast<T>();

    public static IEnumerable<Type> Types<T>() =>
        typeof(Found).Assembly.GetTypes().Where(type => !type.IsAbstract && type.IsAssignableTo(typeof(T)));
}
