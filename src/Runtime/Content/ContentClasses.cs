using System.Collections.Concurrent;
using System.Reflection;

namespace Vantrel.Runtime;

/// <summary>Finds the classes that content files name, in the engine layer and in the game's own assemblies.</summary>
internal sealed class ContentClasses(params IEnumerable<Assembly> assemblies)
{
    private static readonly ConcurrentDictionary<Assembly, ILookup<string, Type>> sByAssembly = new();

    private readonly Assembly[] mAssemblies = [.. assemblies.Prepend(typeof(ContentClasses).Assembly).Distinct()];

    /// <summary>The class of a simple name; a name that several classes share needs their namespace as well.</summary>
    public Type Find(string name, Type kind, ContentNode place)
    {
        string simple = name[(name.LastIndexOf('.') + 1)..];
        var found = mAssemblies
            .SelectMany(assembly => sByAssembly.GetOrAdd(assembly, Index)[simple])
            .Where(type =>
                kind.IsAssignableFrom(type)
                && IsWritable(type)
                && (simple == name || $".{type.FullName}".EndsWith($".{name}", StringComparison.Ordinal))
            )
            .ToList();
        return found.Count switch
        {
            1 => found[0],
            0 => throw place.Error($"There is no {(kind == typeof(object) ? "class" : kind.Name)} '{name}'."),
            _ => throw place.Error($"'{name}' may be {string.Join(" or ", found.Select(type => type.FullName))}."),
        };
    }

    private static bool IsWritable(Type type) =>
        type.IsAssignableTo(typeof(Component))
        || type.IsDefined(typeof(AuthoredAttribute), true)
        || AuthoredMember.Of(type).Length > 0;

    private static ILookup<string, Type> Index(Assembly assembly) =>
        assembly.GetTypes().Where(type => !type.IsAbstract && !type.IsGenericTypeDefinition).ToLookup(type => type.Name);
}
