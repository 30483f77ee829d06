using System.Reflection;

namespace Vantrel.Server.Storage;

/// <summary>A thing of which the store keeps rows.</summary>
internal interface IKept;

/// <summary>
/// The name under which players' stores know a class, for one that has been renamed. Properties have JsonPropertyName for that,
/// and the members of an enum JsonStringEnumMemberName.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
internal sealed class StoredAsAttribute(string name) : Attribute
{
    public string Name => name;
}

internal static class StoredName
{
    public static string Of(Type type) => type.GetCustomAttribute<StoredAsAttribute>()?.Name ?? type.Name;
}
