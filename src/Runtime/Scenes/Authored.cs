using System.Collections.Concurrent;
using System.Reflection;

namespace Vantrel.Runtime;

/// <summary>
/// Marks what content files may set. Copies of an object carry it over; everything else starts afresh in them.
/// On a class it says that content files write the class out in place.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class AuthoredAttribute : Attribute;

/// <summary>One field or property that content files may set.</summary>
public sealed class AuthoredMember
{
    private static readonly ConcurrentDictionary<Type, AuthoredMember[]> sByType = new();
    private readonly MemberInfo mMember;

    private AuthoredMember(MemberInfo member) => mMember = member;

    public string Name => mMember.Name;
    public Type Type => mMember is FieldInfo plain ? plain.FieldType : ((PropertyInfo)mMember).PropertyType;

    /// <summary>The authored members of a type, those of its base classes first.</summary>
    public static AuthoredMember[] Of(Type type) => sByType.GetOrAdd(type, Find);

    public object? Get(object owner) =>
        mMember is FieldInfo plain ? plain.GetValue(owner) : ((PropertyInfo)mMember).GetValue(owner);

    public void Set(object owner, object? value)
    {
        if (mMember is FieldInfo plain) plain.SetValue(owner, value);
        else ((PropertyInfo)mMember).SetValue(owner, value);
    }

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
