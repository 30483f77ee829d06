using System.Globalization;
using Vantrel.Runtime;

namespace Vantrel.Desktop;

/// <summary>What the game has saved for its player.</summary>
internal static class Saves
{
    /// <summary>Puts the saves aside, so that the next start finds no player. Moved back, they bring the old one back.</summary>
    public static void SetAside(string folder)
    {
        string[] files = [.. Directory.GetFiles(folder).Where(file => Path.GetFileName(file) != DataFolder.LockFile)];
        if (files.Length == 0)
            return;
        string aside = Path.Combine(
            folder,
            "players",
            DateTime.Now.ToString("yyyy-MM-dd_HH-mm-ss", CultureInfo.InvariantCulture)
        );
        DiskFiles.MakeFolder(aside);
        foreach (string file in files)
            File.Move(file, Path.Combine(aside, Path.GetFileName(file)), overwrite: true);
    }
}
