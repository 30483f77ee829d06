/*
 * Turns content nodes into typed values and sets them on the members of objects. Fill goes through
 * the fields of a node and calls Read for each; Read picks a reader by the kind of the node, and
 * that reader by the type asked for. Lists, tables and objects come back to Read or Fill for what
 * they hold, so the nesting of the text is followed by recursion. The scope goes along for
 * references and for the object that new components join. Failed conversions are reported at the
 * node that caused them.
 */
using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Text.Json;

namespace Vantrel.Runtime;

/// <summary>Reads a value as the type of the field asks that it is meant for.</summary>
internal sealed class ValueReader(ContentLibrary library, ContentClasses classes)
{
    /// <summary>Sets the authored members of an object from fields of their names.</summary>
    public void Fill(object owner, ContentNode node, ContentScope scope)
    {
        // A component written as its class name alone has no fields, and stays as it was created
        // or as its template left it.
        if (!node.IsObject)
            return;
        // Components written inside this one's fields are to join the same object.
        if (owner is Component component)
            scope = scope with { Home = component.Object };
        foreach (var (name, value) in node.Fields)
        {
            // The class was chosen from "t" before the object came here.
            if (name == "t")
                continue;
            // Tested before the members are looked up, so on a component "off" always means
            // Enabled, turned round.
            if (name == "off" && owner is Component part)
            {
                part.Enabled = !value.IsTrue;
                continue;
            }
            // Owner and member go along so that ReadObject can change the object the member
            // already holds.
            if (AuthoredMember.Of(owner.GetType(), name) is { } member)
                member.Set(owner, Read(value, member.Type, scope, owner, member));
            else if (!UnreadAttribute.Names(owner.GetType(), name))
            {
                // A name that UnreadAttribute knows is passed over in silence; any other unknown
                // one stops the reading, so that a misspelt field is noticed.
                string known = string.Join(", ", AuthoredMember.NamesOf(owner.GetType()));
                throw value.Error($"{owner.GetType().Name} has no field '{name}', only {known}.");
            }
        }
    }

    public object? Read(ContentNode node, Type type, ContentScope scope, object? owner = null, AuthoredMember? member = null)
    {
        // A nullable type is read as the type beneath it, int? as int.
        type = Nullable.GetUnderlyingType(type) ?? type;
        try
        {
            return node.Kind switch
            {
                JsonTokenType.Null when !type.IsValueType => null,
                JsonTokenType.True or JsonTokenType.False when type == typeof(bool) => node.IsTrue,
                JsonTokenType.String => ReadText(node, type, scope),
                JsonTokenType.Number => ReadNumber(node, type),
                JsonTokenType.StartArray => ReadList(node, type, scope),
                JsonTokenType.StartObject => ReadObject(node, type, scope, owner, member),
                _ => throw Unfit(node, type),
            };
        }
        catch (Exception error) when (error is FormatException or OverflowException or InvalidCastException or ArgumentException)
        {
            // Conversions further down may simply throw: 300 for a byte overflows and is reported
            // here with its place in the content.
            throw node.Error(error.Message);
        }
    }

    public static object Create(Type type, ContentNode place)
    {
        // Interfaces count as abstract too, so both need a class named in the content.
        if (type.IsAbstract)
            throw place.Error($"{type.Name} needs a class of its kind as \"t\".");
        return NewInstance.Of<object>(type);
    }

    private object? ReadText(ContentNode node, Type type, ContentScope scope)
    {
        string text = node.Text;
        if (type == typeof(string))
            return text;
        if (text.StartsWith('@'))
            return Reference(node, type, scope);
        if (text.StartsWith("res:", StringComparison.Ordinal))
            return library.Find(text[4..], type) ?? throw node.Error($"There is no {type.Name} '{text[4..]}'.");
        // "#open" becomes the key that NameHash gives for "open"; a text without the sign goes on
        // to int.Parse.
        if (type == typeof(int) && text.StartsWith('#'))
            return NameHash.Key(text[1..]);
        if (type == typeof(Curve) && text == "linear")
            return Curve.Linear(0, 0, 1, 1);
        // Upper and lower case are alike, and TryParse also takes several names with commas
        // between them, as for flags.
        if (type.IsEnum)
            return Enum.TryParse(type, text, ignoreCase: true, out var member)
                ? member
                : throw node.Error($"{type.Name} has no '{text}', only {string.Join(", ", Enum.GetNames(type))}.");
        return Parse(node, type);
    }

    private static object? ReadNumber(ContentNode node, Type type)
    {
        // The number is not checked against the names of the enum.
        if (type.IsEnum)
            return Enum.ToObject(type, long.Parse(node.Text, CultureInfo.InvariantCulture));
        if (type.IsPrimitive && type != typeof(bool))
            return Convert.ChangeType(node.Text, type, CultureInfo.InvariantCulture);
        // One number stands for all axes: 2 gives (2, 2, 2), which suits an even scale.
        if (type == typeof(Vector3))
            return new Vector3(Number(node));
        if (type == typeof(Vector2))
            return new Vector2(Number(node));
        return Parse(node, type);
    }

    // A type that can read itself from text does so, as colours and ids.
    private static object? Parse(ContentNode node, Type type)
    {
        var parse =
            type.GetMethod("Parse", BindingFlags.Static | BindingFlags.Public, [typeof(string)]) ?? throw Unfit(node, type);
        // Without DoNotWrapExceptions a FormatException would arrive inside a
        // TargetInvocationException, and the catch in Read would miss it.
        return parse.Invoke(null, BindingFlags.DoNotWrapExceptions, null, [node.Text], CultureInfo.InvariantCulture);
    }

    private static object Reference(ContentNode node, Type type, ContentScope scope)
    {
        var (path, name) = node.Text.LastIndexOf(':') is >= 0 and var cut
            ? (node.Text[1..cut], node.Text[(cut + 1)..])
            : (node.Text[1..], null);
        var thing = scope.Find(path) ?? throw node.Error($"There is no object '{path}'.");
        if (type == typeof(SceneObject))
            return thing;
        // The first component that fits is taken. The type may be a base class or an interface,
        // but a written name must be that of the exact class.
        return thing.Components.FirstOrDefault(part =>
                type.IsInstanceOfType(part) && (name == null || part.GetType().Name == name)
            ) ?? throw node.Error($"'{path}' has no {name ?? type.Name}.");
    }

    private object ReadList(ContentNode node, Type type, ContentScope scope)
    {
        if (type == typeof(Vector3))
            return new Vector3(Numbers(node, 3));
        // A rotation is written as three Euler angles, not as the four parts of a quaternion.
        if (type == typeof(Quaternion))
            return Rotations.Euler(new Vector3(Numbers(node, 3)));
        if (type == typeof(Vector2))
            return new Vector2(Numbers(node, 2));
        if (type == typeof(Vector4))
            return new Vector4(Numbers(node, 4));
        // A curve is read as the list of its keys, by way of the generic list below.
        if (type == typeof(Curve))
            return new Curve((List<CurveKey>)ReadList(node, typeof(List<CurveKey>), scope));
        if (type.IsArray && type.GetElementType() is { } element)
        {
            var array = Array.CreateInstance(element, node.Items.Count);
            // Items are read without an owner, so an object in a list is always made anew.
            for (int i = 0; i < array.Length; i++)
                array.SetValue(Read(node.Items[i], element, scope), i);
            return array;
        }
        if (typeof(IList).IsAssignableFrom(type) && type.IsGenericType)
        {
            var list = NewInstance.Of<IList>(type);
            foreach (var item in node.Items)
                list.Add(Read(item, type.GetGenericArguments()[0], scope));
            return list;
        }
        return InOrder(node, type, scope);
    }

    /// <summary>A small value may be written as the list of its members.</summary>
    private object InOrder(ContentNode node, Type type, ContentScope scope)
    {
        var members = AuthoredMember.Of(type);
        // Fewer values than members are allowed: two values for three members set the first two,
        // and the third keeps what the constructor gave it. More are refused.
        if (!type.IsDefined(typeof(AuthoredAttribute), true) || node.Items.Count > members.Length)
            throw Unfit(node, type);
        // Held as object, so that a struct stays in one box while its members are set.
        var made = Create(type, node);
        for (int i = 0; i < node.Items.Count; i++)
            members[i].Set(made, Read(node.Items[i], members[i].Type, scope));
        return made;
    }

    private object ReadObject(ContentNode node, Type type, ContentScope scope, object? owner, AuthoredMember? member)
    {
        if (type.IsGenericType && typeof(IDictionary).IsAssignableFrom(type))
            return ReadTable(node, type, scope);
        bool isComponent = typeof(Component).IsAssignableFrom(type);
        if (!isComponent && !type.IsDefined(typeof(AuthoredAttribute), true))
            throw Unfit(node, type);
        // Unless a class is named, what the member holds already is only changed.
        bool isNew = isComponent || type.IsValueType || node["t"] != null;
        // Null when the member is empty or there is no owner, as for items of a list; then an
        // object is created below.
        var present = isNew || owner == null ? null : member?.Get(owner);
        var made = present ?? (node["t"] is { } name ? Create(classes.Find(name.Text, type, name), name) : Create(type, node));
        // Added before it is filled, since Fill takes the next Home from the component's object.
        // Without a Home there is nothing to carry it, and the value is refused.
        if (made is Component component)
            (scope.Home ?? throw Unfit(node, type)).Add(component);
        Fill(made, node, scope);
        return made;
    }

    private IDictionary ReadTable(ContentNode node, Type type, ContentScope scope)
    {
        var types = type.GetGenericArguments();
        var table = NewInstance.Of<IDictionary>(type);
        // Keys are text in the content and are converted: "3" becomes 3 for a table by int. If two
        // become the same key, as "1" and "01" do, Add throws and Read reports it.
        foreach (var (key, value) in node.Fields)
            table.Add(
                types[0] == typeof(string) ? key : Convert.ChangeType(key, types[0], CultureInfo.InvariantCulture),
                Read(value, types[1], scope)
            );
        return table;
    }

    /// <summary>
    /// The count must match exactly; missing numbers are not filled up with zeros.
    /// </summary>
    private static float[] Numbers(ContentNode node, int count) =>
        node.Items.Count == count
            ? [.. node.Items.Select(Number)]
            : throw node.Error($"{count} numbers are needed here, not {node.Items.Count}.");

    /// <summary>
    /// A number in quotes is text and is refused.
    /// </summary>
    private static float Number(ContentNode node) =>
        node.Kind == JsonTokenType.Number
            ? float.Parse(node.Text, CultureInfo.InvariantCulture)
            : throw node.Error("A number is needed here.");

    private static ContentException Unfit(ContentNode node, Type type) => node.Error($"This cannot be read as {type.Name}.");
}
