/*
 * Compares the names under which players' data is stored with a checked-in list, so that a rename
 * cannot silently cut players off from their data. Lines walks from the root types through the
 * types of their properties and writes one line for each, and Names splits such lines into single
 * names. The two sets must be equal, so a new name fails the test just as a lost one does.
 */
using System.Reflection;
using System.Text.Json.Serialization;
using Vantrel.Server;
using Vantrel.Server.Accounts;
using Vantrel.Server.Storage;

namespace Vantrel.Tests.Server;

/// <summary>Players' stores hold the names of classes, properties and enum members.</summary>
public class StoredNameTests
{
    private const string List = "tests/Server/stored-names.txt";

    [Fact]
    public void NoStoredNameChangesOrGoesUnnoticed()
    {
        string[] listed = File.ReadAllLines(Checkout.PathOf(List));
        var known = listed.SelectMany(Names).ToHashSet();
        // Ordinal order does not depend on the machine's culture, so the lines offered for the
        // list come out the same everywhere.
        string[] lines = [.. Lines().Order(StringComparer.Ordinal)];
        var present = lines.SelectMany(Names).ToHashSet();

        Assert.True(
            known.SetEquals(present),
            $"""
            Gone: {string.Join(", ", known.Except(present))}
            Players would lose what they have under these names. Give a renamed class [StoredAs("OldName")], a property
            [JsonPropertyName("OldName")] and an enum's member [JsonStringEnumMemberName("OldName")].
            New: {string.Join(", ", present.Except(known))}
            Once nothing is gone that is still needed, {List} lacks these lines:
            {string.Join('\n', lines.Except(listed))}
            """
        );
    }

    /// <summary>
    /// \"Club: Id Members\" becomes \"Club.Id\" and \"Club.Members\"; a line without names stands
    /// for itself. The order of names in a line therefore does not matter.
    /// </summary>
    private static IEnumerable<string> Names(string line) =>
        line.Split(": ") is [var owner, var names] ? names.Split(' ').Select(name => $"{owner}.{name}") : [line];

    private static IEnumerable<string> Lines()
    {
        var waiting = new Queue<Type>([typeof(ServerAccount), .. Found.Types<IKept>(), .. Found.Types<IDue>()]);
        var met = waiting.ToHashSet();
        while (waiting.TryDequeue(out var type))
        {
            // ServerAccount is listed by its name alone, and an enum has members instead of parts.
            var parts = type == typeof(ServerAccount) || type.IsEnum ? [] : StoredForm.PartsOf(type);
            // Add is false for a type already met, so each is queued once from here and types that
            // refer to each other do not loop.
            foreach (var inner in parts.SelectMany(part => Inner(part.Type)).Where(met.Add))
                waiting.Enqueue(inner);
            string names = string.Join(' ', type.IsEnum ? Members(type) : parts.Select(part => part.Name));
            yield return names == "" ? StoredName.Of(type) : $"{StoredName.Of(type)}: {names}";
        }
    }

    /// <summary>
    /// The name in the attribute wins over the member's own, since that is the one stored.
    /// </summary>
    private static IEnumerable<string> Members(Type type) =>
        from name in Enum.GetNames(type)
        select type.GetField(name)!.GetCustomAttribute<JsonStringEnumMemberNameAttribute>()?.Name ?? name;

    /// <summary>The types of this program in an array, a list, a dictionary or a type that may be null.</summary>
    private static IEnumerable<Type> Inner(Type type) =>
        type.IsArray ? Inner(type.GetElementType()!)
        : type.IsGenericType ? type.GetGenericArguments().SelectMany(Inner)
        : type.Namespace!.StartsWith("Vantrel", StringComparison.Ordinal) ? [type]
        : [];
}
