using System.Collections.Concurrent;
using System.Reflection;
using System.Text.Json;

namespace Vantrel.Runtime;

/// <summary>
/// Marks what content files may set. Copies of an object carry it over; everything else starts afresh in them.
/// On a class it says that content files write the class out in place.
/// </summary>
/// <param name="name">A second name by which content files may set the member.</param>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class AuthoredAttribute(string? name = null) : Attribute
{
    public string? Name { get; } = name;
}

/// <summary>Names fields that content files hold for their editor. Nothing in the game reads them.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class UnreadAttribute(params string[] names) : Attribute
{
    public static bool Names(Type? type, string field)
    {
        for (; type != null; type = type.BaseType)
            if (type.GetCustomAttribute<UnreadAttribute>(false)?.Contains(field) == true)
                return true;
        return false;
    }

    private bool Contains(string field) => Array.IndexOf(names, field) >= 0;
}

/// <summary>One field or property that content files may set.</summary>
public sealed class AuthoredMember
{
    private static readonly ConcurrentDictionary<Type, AuthoredMember[]> sByType = new();

    private readonly MemberInfo mMember;
    private readonly string? mOtherName;

    private AuthoredMember(MemberInfo member)
    {
        mMember = member;
        mOtherName = member.GetCustomAttribute<AuthoredAttribute>(false)?.Name;
    }

    public string Name => mMember.Name;
    public Type Type => mMember is FieldInfo plain ? plain.FieldType : ((PropertyInfo)mMember).PropertyType;

    /// <summary>The authored members of a type, those of its base classes first.</summary>
    public static AuthoredMember[] Of(Type type) => sByType.GetOrAdd(type, Find);

    /// <summary>
    /// The member that content files call by a name: its own, its second one, or its own without the m of fields.
    /// Case does not matter.
    /// </summary>
    public static AuthoredMember? Of(Type type, string name)
    {
        var members = Of(type);
        return Array.Find(members, member => member.Name == name || member.mOtherName == name)
            ?? Array.Find(members, member => PlainName(member.Name).Equals(PlainName(name), StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>The names by which content files call the members of a type.</summary>
    public static IEnumerable<string> NamesOf(Type type) =>
        Of(type).Select(member => member.mOtherName ?? JsonNamingPolicy.CamelCase.ConvertName(PlainName(member.Name)));

    public object? Get(object owner) =>
        mMember is FieldInfo plain ? plain.GetValue(owner) : ((PropertyInfo)mMember).GetValue(owner);

    public void Set(object owner, object? value)
    {
        if (mMember is FieldInfo plain)
            plain.SetValue(owner, value);
        else
            ((PropertyInfo)mMember).SetValue(owner, value);
    }

    private static string PlainName(string name) =>
        name.StartsWith("m_", StringComparison.Ordinal) ? name[2..]
        : name.Length > 1 && name[0] == 'm' && char.IsUpper(name[1]) ? name[1..]
        : name;

    private static AuthoredMember[] Find(Type type)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var inherited = type.BaseType == null || type.BaseType == typeof(object) ? [] : Of(type.BaseType);
        var declared = type.GetMembers(own)
            .Where(member => member is FieldInfo or PropertyInfo && member.IsDefined(typeof(AuthoredAttribute), false))
            .OrderBy(member => member.MetadataToken)
            .Select(member => new AuthoredMember(member));
        return [.. inherited, .. declared];
    }
}
