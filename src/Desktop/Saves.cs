using System.Globalization;

namespace Vantrel.Desktop;

/// <summary>What the game has saved for its player.</summary>
internal static class Saves
{
    // The key belongs to this device, and the secrets in old and new saves are locked with it.
    private const string KeyFiles = ".key";

    /// <summary>Puts the saves aside, so that the next start finds no player. Moved back, they bring the old one back.</summary>
    public static void SetAside(string folder)
    {
        string[] files = [.. Directory.GetFiles(folder).Where(file => Path.GetExtension(file) != KeyFiles)];
        if (files.Length == 0) return;
        string aside = Path.Combine(folder, "players", DateTime.Now.ToString("yyyy-MM-dd_HH-mm-ss", CultureInfo.InvariantCulture));
        Directory.CreateDirectory(aside);
        foreach (string file in files) File.Move(file, Path.Combine(aside, Path.GetFileName(file)), overwrite: true);
    }
}
