using System.Text.RegularExpressions;

namespace Vantrel.Runtime.Clips;

/// <summary>
/// Helps to write clip libraries: what a screen looks for and does not find is made on the spot and noted down in the
/// library's file, so that walking through a new screen leaves its first draft there.
/// </summary>
public sealed partial class ClipSketch(string folder)
{
    private const string Ending = ".swf:";
    private const int Step = 44;

    /// <summary>Makes a child of a kind, such as btn or text; none where the clip has no file to note it in.</summary>
    public DisplayObject? Add(MovieClip owner, string name, string kind)
    {
        if (owner.Linkage.Split(Ending) is not [var library, var path])
            return null;
        int y = owner.ChildCount * Step;
        var made = Make(owner, name, kind);
        (made.Name, made.X, made.Y) = (name, 20, y);
        owner.AddChild(made);
        // What one screen misses in a common button is no matter of all the others.
        if (library != LibraryFile.BaseName)
            Note(library, path.Split('/'), $"{name} {kind} 20,{y}{(kind == "text" ? $" 400x36 \"{name}\" .onPaper" : "")}");
        return made;
    }

    private static DisplayObject Make(MovieClip owner, string name, string kind)
    {
        if (kind is "clip" or "slot")
            return owner.MakeClip(new Symbol { Path = $"{owner.Linkage}/{name}" });
        if (kind != "text")
            return owner.MakeClip(App.Clips.Find($"{LibraryFile.BaseName}{Ending}{kind}"));
        var field = owner.MakeTextField(new TextStyle(), 400, 36);
        field.Text = name;
        return field;
    }

    // The line goes to the end of the symbol, or of the clip in it that the path names.
    private void Note(string library, string[] path, string text)
    {
        var file = new ClipFiles(folder).PathOf(library) ?? Path.Combine(folder, library + ".mcl");
        var lines = File.Exists(file) ? File.ReadAllLines(file).ToList() : [];
        int at = lines.FindIndex(line => line.StartsWith($"sym {path[0]} ") || line == $"sym {path[0]}");
        if (at < 0)
        {
            lines.Add("");
            lines.Add($"sym {path[0]} frames=10");
            at = lines.Count - 1;
        }
        foreach (var name in path.Skip(1))
            if (FindBelow(lines, at, name) is >= 0 and var found)
                at = found;
        if (FindBelow(lines, at, FirstWord().Match(text).Value) >= 0)
            return;
        lines.Insert(End(lines, at), new string(' ', Indent(lines[at]) + 2) + text);
        File.WriteAllLines(file, lines);
    }

    private static int FindBelow(List<string> lines, int start, string name) =>
        lines.FindIndex(start + 1, End(lines, start) - start - 1, line => FirstWord().Match(line).Value == name);

    private static int End(List<string> lines, int start)
    {
        int end = start + 1;
        while (end < lines.Count && lines[end].Trim() != "" && Indent(lines[end]) > Indent(lines[start]))
            end++;
        return end;
    }

    private static int Indent(string line) => line.Length - line.TrimStart().Length;

    [GeneratedRegex(@"\S+")]
    private static partial Regex FirstWord();
}
