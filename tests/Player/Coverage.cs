using System.Collections.Concurrent;
using System.Text.RegularExpressions;
using Vantrel.Records;
using Vantrel.Runtime.Clips;

namespace Vantrel.Tests;

/// <summary>Keeps what all players of this process have come across, and tells what none of them has.</summary>
internal static partial class Coverage
{
    /// <summary>These are never on the stage themselves: they only lend their text fields to a list.</summary>
    private static readonly string[] sLenders = ["AdvBase.swf:mcTxt", "Archive.swf:mc00PopupTxt_Island"];

    private static ConcurrentDictionary<string, bool>? sReached;

    public static void Begin() => sReached = [];

    public static void Note(Sight sight)
    {
        if (sReached == null)
            return;
        foreach (var thing in sight.Things)
            if (thing.Object is MovieClip { Linkage: var linkage } && !linkage.Contains('/'))
                Note(linkage);
    }

    public static void Note(NetworkOpCode package) => Note($"{package}");

    public static void Note(string name)
    {
        if (sReached?.ContainsKey(name) == false)
            sReached[name] = true;
    }

    public static void Tell(TextWriter output)
    {
        Tell(output, "symbols shown", Symbols().Except(sLenders));
        Tell(output, "calls made", Declared<ApiCall>(typeof(Calls)).Select(call => call.Path));
        Tell(output, "packages sent", Declared<Op>(typeof(Ops)).Select(op => $"{op}"));
    }

    /// <summary>
    /// The names of symbols that the game asks for. The pieces that these are drawn from have plain ones, as itemCell.
    /// </summary>
    [GeneratedRegex("^(mc|gvg_|[A-Z])")]
    private static partial Regex AskedFor { get; }

    private static void Tell(TextWriter output, string what, IEnumerable<string> wanted)
    {
        string[] all = [.. wanted.Distinct().Order(StringComparer.Ordinal)];
        string[] never = [.. all.Except(sReached!.Keys)];
        output.WriteLine($"{all.Length - never.Length} of {all.Length} {what}");
        if (never.Length > 0)
            output.WriteLine($"  never: {string.Join(' ', never)}");
    }

    /// <summary>Movies are never on the stage, only their pictures.</summary>
    private static IEnumerable<string> Symbols()
    {
        var library = new ClipLibrary(Platform.ReadClipFile, new Log(_ => { }));
        return from name in ClipFiles.Installed.Names
            where name != "Movies"
            from line in library.Load(name)!.Symbols
            where AskedFor.IsMatch(line.Words[1])
            select $"{name}.swf:{line.Words[1]}";
    }

    private static IEnumerable<T> Declared<T>(Type list) => list.GetFields().Select(field => field.GetValue(null)).OfType<T>();
}
