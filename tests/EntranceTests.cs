/*
 * Compares the source code with tables in two guides. One test reads the table of entrances and
 * the order of the shared folders, compiles a project in memory with Roslyn and lists the uses of
 * types that are out of reach. The other compares the namespace of each file with the one given
 * for its folder. Both gather their faults before asserting, so one run names them together. The
 * nested Project holds the compiled code and the rules for who may use what.
 */
using System.Text.RegularExpressions;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Vantrel.Tests;

/// <summary>
/// Holds the code to docs/entrances.md, which says by which types each feature may be used from outside, and to the order of the
/// shared folders in docs/architecture.md.
/// </summary>
public class EntranceTests
{
    private const string Guide = "docs/entrances.md";
    private const string Architecture = "docs/architecture.md";

    [Theory]
    [InlineData("Game", 1)]
    [InlineData("Server", 2)]
    public void AFeatureIsReachedOnlyThroughItsEntrance(string project, int column)
    {
        // The first cell of a row may name several folders, which then share one place in the
        // order.
        var code = new Project(project, ReadEntrances(column), [.. ReadFolders(project).Select(cells => cells[0])]);
        // A file that uses a type many times yields the same line many times, so repeats are
        // dropped.
        string[] faults = [.. code.UnknownEntrances(), .. code.Trespasses().Distinct().Order()];
        Assert.True(
            faults is [],
            $"Use an entrance of {Guide}, or move what is shared down in the order of {Architecture}:\n{string.Join('\n', faults)}"
        );
    }

    [Theory]
    [InlineData("Game")]
    [InlineData("Server")]
    public void AFoldersFilesShareItsNamespaces(string project)
    {
        // What lies in no folder has the project's own.
        var namespaces = ReadFolders(project)
            .SelectMany(cells => cells[0].Select(folder => (Folder: folder + "/", Names: cells[1])))
            .Append((Folder: "", Names: [$"Vantrel.{project}"]))
            .ToArray();
        string root = Checkout.PathOf($"src/{project}");
        // The longest matching folder decides, so a nested folder overrides the one around it; the
        // row with the empty folder matches any path, without which MaxBy would throw for a file
        // in no folder. In a folder, the first name of its row may be extended, so a row with A
        // allows A.B, while a file outside the folders needs the exact name. A file without a
        // namespace line yields an empty name and is reported.
        var faults =
            from path in Directory.GetFiles(root, "*.cs", SearchOption.AllDirectories)
            let file = Path.GetRelativePath(root, path).Replace('\\', '/')
            let folder = namespaces
                .Where(row => file.StartsWith(row.Folder, StringComparison.Ordinal))
                .MaxBy(row => row.Folder.Length)
            let name = Regex.Match(File.ReadAllText(path), "^namespace (.+);", RegexOptions.Multiline).Groups[1].Value
            where
                !folder.Names.Contains(name)
                && (folder.Folder == "" || !name.StartsWith(folder.Names[0] + '.', StringComparison.Ordinal))
            select $"{file} is in {name}";
        Assert.Empty(faults);
    }

    /// <summary>
    /// Cells count from 0 because the leading bar of a row is cut off: 0 is the feature, and the
    /// column picks the project. A feature listed twice makes ToDictionary throw.
    /// </summary>
    private static Dictionary<string, string[]> ReadEntrances(int column) =>
        ReadTable(Guide, "| Feature").ToDictionary(cells => cells[0][0], cells => cells[column]);

    private static IEnumerable<string[][]> ReadFolders(string project) => ReadTable(Architecture, $"| Folder in `src/{project}`");

    /// <summary>The names in each cell of the table with this head.</summary>
    private static IEnumerable<string[][]> ReadTable(string guide, string head) =>
        from line in File.ReadLines(Checkout.PathOf(guide))
            .SkipWhile(line => !line.StartsWith(head, StringComparison.Ordinal))
            .Skip(2)
            .TakeWhile(line => line != "")
        select line[1..].Split('|').Select(NamesIn).ToArray();

    /// <summary>
    /// Takes just the names in backticks, so a cell may also hold plain words; a cell without any
    /// gives an empty array.
    /// </summary>
    private static string[] NamesIn(string cell) => [.. Regex.Matches(cell, "`(.+?)`").Select(name => name.Groups[1].Value)];

    /// <param name="entrances">By the folder of their feature.</param>
    /// <param name="order">The shared folders, those first that may use the others, after the features.</param>
    private sealed class Project(string name, Dictionary<string, string[]> entrances, string[][] order)
    {
        private readonly CSharpCompilation mCode = Compile(name);
        /// <summary>
        /// Also keeps null for a file in no folder, so that the search is not repeated.
        /// </summary>
        private readonly Dictionary<SyntaxTree, string?> mFolders = [];

        /// <summary>
        /// Finds names in the guide that the feature no longer declares, so that a renamed or moved
        /// type cannot leave a dead row behind.
        /// </summary>
        public IEnumerable<string> UnknownEntrances()
        {
            var declared = Declarations().ToHashSet();
            return from feature in entrances
                from type in feature.Value
                where !declared.Contains((feature.Key, type))
                select $"{feature.Key} has no {type}";
        }

        public IEnumerable<string> Trespasses()
        {
            // Binding is slow, so only those words are looked up that might be out of reach.
            var owners = Declarations().ToLookup(declared => declared.Name, declared => declared.Folder);
            foreach (var file in mCode.SyntaxTrees)
            {
                var model = mCode.GetSemanticModel(file);
                foreach (var word in file.GetRoot().DescendantNodes().OfType<SimpleNameSyntax>())
                {
                    // A word that no folder declares has no owners, and All is true for an empty
                    // group, so names from libraries and local variables drop out here.
                    if (IsAddress(word) || owners[word.Identifier.Text].All(owner => MayUse(file, owner, word.Identifier.Text)))
                        continue;
                    // The word may merely share its text with a type, for example as a property;
                    // only the bound symbol tells.
                    if (TypeBehind(model.GetSymbolInfo(word).Symbol) is not { } type)
                        continue;
                    // A class in several folders belongs to each of them.
                    var homes = type.Locations.Select(part => part.SourceTree == null ? null : FolderOf(part.SourceTree));
                    // One part within reach is enough to allow the use. A null home, for a type
                    // from a library or from a file in no folder, also rules out a fault. The
                    // check is on the outermost type, so naming that type as an entrance opens its
                    // nested types and extension methods too.
                    if (homes.All(home => home != null && !MayUse(file, home, type.Name)))
                        yield return $"{file.FilePath} uses {type.Name} of {homes.First()}";
                }
            }
        }

        private static CSharpCompilation Compile(string name)
        {
            string folder = Checkout.PathOf($"src/{name}");
            // The build writes the global usings here, so the project must have been built before.
            // Without them, many names would not bind and their uses would go unnoticed.
            string built = Checkout.PathOf($"artifacts/obj/{name}");
            var paths = Directory
                .GetFiles(folder, "*.cs", SearchOption.AllDirectories)
                .Concat(Directory.GetFiles(built, "*.GlobalUsings.g.cs", SearchOption.AllDirectories));
            // Paths become relative to the project and use forward slashes, the form in which
            // folders are compared. The generated files then start with "../" and belong to no
            // folder.
            var files = paths.Select(path => CSharpSyntaxTree.ParseText(File.ReadAllText(path), path: Shortened(path)));
            // The assemblies this test process runs with serve as references. The two projects'
            // own are left out, so that names bind to the parsed source and not to its built copy.
            var libraries = ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!)
                .Split(Path.PathSeparator)
                .Where(path => Path.GetFileName(path) is not ("Vantrel.Game.dll" or "Vantrel.Server.dll"));
            return CSharpCompilation.Create(name, files, libraries.Select(path => MetadataReference.CreateFromFile(path)));

            string Shortened(string path) => Path.GetRelativePath(folder, path).Replace('\\', '/');
        }

        /// <summary>The outermost type around a type or an extension method.</summary>
        private static ISymbol? TypeBehind(ISymbol? symbol)
        {
            // Other members are passed over, since reaching them takes a type that is checked by
            // itself. An extension method names no type at the call, so it is traced to its static
            // class.
            if (symbol is not (INamedTypeSymbol or IMethodSymbol { IsExtensionMethod: true }))
                return null;
            while (symbol.ContainingType != null)
                symbol = symbol.ContainingType;
            return symbol;
        }

        /// <summary>
        /// An extension method is declared under its own name, because that is the word found at
        /// its call. The pattern asks for "this" as the sole modifier of the first parameter.
        /// </summary>
        private static string? NameOf(SyntaxNode node) =>
            node switch
            {
                BaseTypeDeclarationSyntax type => type.Identifier.Text,
                MethodDeclarationSyntax { ParameterList.Parameters: [{ Modifiers: [{ Text: "this" }] }, ..] } extension =>
                    extension.Identifier.Text,
                _ => null,
            };

        /// <summary>Whoever leads to a screen names its scene, and no more.</summary>
        private static bool IsAddress(SimpleNameSyntax word)
        {
            // In A.B.SceneName the word B is the right end of A.B, and it is the parent of this
            // whole expression that names SceneName. In B.SceneName the word's own parent does.
            var name =
                word.Parent is MemberAccessExpressionSyntax qualified && qualified.Name == word ? qualified : (SyntaxNode)word;
            return name.Parent is MemberAccessExpressionSyntax { Name.Identifier.Text: "SceneName" };
        }

        /// <summary>
        /// The slash keeps a folder from matching another that merely begins with the same letters.
        /// </summary>
        private static bool LiesIn(SyntaxTree file, string folder) =>
            file.FilePath.StartsWith(folder + "/", StringComparison.Ordinal);

        /// <summary>
        /// The walk yields a method but does not go into it, which saves time and still finds
        /// extension methods. Files in no folder declare nothing here.
        /// </summary>
        private IEnumerable<(string Folder, string Name)> Declarations() =>
            from file in mCode.SyntaxTrees
            let folder = FolderOf(file)
            where folder != null
            from node in file.GetRoot().DescendantNodes(node => node is not BaseMethodDeclarationSyntax)
            let declared = NameOf(node)
            where declared != null
            select (folder, declared);

        /// <summary>The feature or shared folder of a file.</summary>
        private string? FolderOf(SyntaxTree file)
        {
            if (!mFolders.TryGetValue(file, out string? folder))
            {
                // Features come first, so a feature inside a shared folder counts as a feature and
                // is held to its entrances.
                folder = Longest(entrances.Keys) ?? Longest(order.SelectMany(row => row));
                mFolders[file] = folder;
            }
            return folder;

            // MaxBy gives null for an empty sequence of strings, which lets the search go on to
            // the shared folders.
            string? Longest(IEnumerable<string> folders) => folders.Where(name => LiesIn(file, name)).MaxBy(name => name.Length);
        }

        /// <summary>
        /// A feature is open only through its listed types, while a shared folder is open to files
        /// at the same place or earlier. With the order A, B, C, a file in A may use C (0 &lt;= 2),
        /// but one in C may not use A (2 &lt;= 0 fails). DevTools may use everything.
        /// </summary>
        private bool MayUse(SyntaxTree file, string folder, string type) =>
            LiesIn(file, folder)
            || LiesIn(file, "DevTools")
            || (entrances.TryGetValue(folder, out var open) ? open.Contains(type) : PlaceOf(FolderOf(file)) <= PlaceOf(folder));

        /// <summary>
        /// A feature, or no folder at all, is not in the order and gets -1, which comes before the
        /// first place; such files may therefore use any shared folder.
        /// </summary>
        private int PlaceOf(string? folder) => Array.FindIndex(order, row => row.Contains(folder));
    }
}
