using System.Globalization;
using Vantrel.Runtime;
using Vantrel.Server;

namespace Vantrel.Desktop;

/// <summary>What the game has saved for its player.</summary>
internal static class Saves
{
    private const string Login = "Vantrel.bin";
    private const string Key = "Vantrel.key";

    /// <summary>Half of a player is no new one. Who began anew without a word would lose the other half too.</summary>
    public static void DemandWhole(string folder, string? serverFolder)
    {
        string? lost =
            !Has(Login) && Has(Key) ? $"The login is gone from {folder}: there is no {Login}."
            : Has(Login) && serverFolder != null && !SampleServer.HasStore(serverFolder)
                ? $"The players' store is gone from {serverFolder}."
            : null;
        if (lost != null)
            throw new FatalException($"{lost} Put it back, or start with --new-player to begin a new player.");

        bool Has(string file) => new SafeFile(new DiskFiles(), Path.Combine(folder, file)).Exists;
    }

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
