/*
 * Supplies tests with the world tables from the content folder beside the test binaries: one World
 * shared for reading, a copy of the files for tests that alter them, and a World loaded with a
 * single cell changed.
 */
using Vantrel.Server.Worlds;

namespace Vantrel.Tests.Server;

/// <summary>The real tables, for tests that need no server.</summary>
internal static class SampleWorld
{
    public static string ContentFolder => Path.Combine(AppContext.BaseDirectory, "content");

    public static World Tables { get; } = World.Load(ContentFolder);

    /// <summary>
    /// Subfolders are kept, and the target must not hold these files yet, because File.Copy refuses
    /// to overwrite.
    /// </summary>
    public static void CopyTo(string folder)
    {
        foreach (string file in Directory.GetFiles(ContentFolder, "*.tsv", SearchOption.AllDirectories))
        {
            string copy = Path.Combine(folder, Path.GetRelativePath(ContentFolder, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }

    /// <summary>The same tables but for one cell, for what the sample never comes to.</summary>
    public static World With(string table, string key, string column, string value)
    {
        var folder = Directory.CreateTempSubdirectory("vantrel-world-");
        try
        {
            CopyTo(folder.FullName);
            string file = folder.GetFiles(table, SearchOption.AllDirectories).Single().FullName;
            // Comment lines go first, so that rows[0] is the header.
            var rows = File.ReadLines(file).Where(line => !line.StartsWith('#')).Select(line => line.Split('\t')).ToList();
            int changed = rows.FindIndex(row => row[0] == key);
            // The row is rebuilt along the header, so cells left out at its end become empty ones
            // and the changed column may lie beyond them.
            rows[changed] = [.. rows[0].Select((name, i) => name == column ? value : rows[changed].ElementAtOrDefault(i) ?? "")];
            File.WriteAllLines(file, rows.Select(row => string.Join('\t', row)));
            return World.Load(folder.FullName);
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }
}
