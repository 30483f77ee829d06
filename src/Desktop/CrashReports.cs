using System.Text;
using Vantrel.Runtime;

namespace Vantrel.Desktop;

/// <summary>
/// Keeps what was known when the game broke down in a file of the player's own folder. The last ten stay. A native library
/// leaves no time to write anything, so each report is there from the start, and a game that ends well takes its own away.
/// </summary>
internal sealed class CrashReports : QuietService, IDisposable
{
    private const int Kept = 10;
    private const string Silence = "The game ended without a word: it was killed, or a native library broke down.";

    private readonly string mFile;
    private readonly Dictionary<string, string> mExtras = [];
    private string mEnd = Silence;

    public CrashReports(string dataFolder)
    {
        string folder = Path.Combine(dataFolder, "crashes");
        mFile = Path.Combine(folder, $"{DateTime.UtcNow:yyyyMMdd-HHmmss-fff}.txt");
        Write();
        foreach (string old in Directory.GetFiles(folder, "*.txt").Order().SkipLast(Kept))
            Delete(old);
        AppDomain.CurrentDomain.UnhandledException += WriteError;
    }

    public override object? Call(string command, params object?[] arguments)
    {
        // setExtra brings the name of its value along; any other command is the name itself.
        var (name, value) = arguments is [var first, var second] ? ($"{first}", second) : (command, arguments[0]);
        lock (mExtras)
            mExtras[name] = $"{value}";
        Write();
        return base.Call(command, arguments);
    }

    /// <summary>Notes that the game stands still, and what each of its threads is doing.</summary>
    public void NoteStandstill()
    {
        mEnd = $"The game stood still at {DateTime.UtcNow:u}. What its threads did lies beside this report.";
        Write();
        ThreadReport.Write(ThreadsOf(mFile));
    }

    public void Dispose()
    {
        AppDomain.CurrentDomain.UnhandledException -= WriteError;
        Delete(mFile);
    }

    private static string ThreadsOf(string report) => Path.ChangeExtension(report, null);

    private static void Delete(string report)
    {
        File.Delete(report);
        File.Delete(ThreadsOf(report) + ThreadReport.Extension);
    }

    private void WriteError(object sender, UnhandledExceptionEventArgs crash)
    {
        mEnd = $"{crash.ExceptionObject}";
        Write();
    }

    private void Write()
    {
        lock (mExtras)
        {
            var text = new StringBuilder($"{DateTime.UtcNow:u}\n");
            foreach (var (name, value) in mExtras)
                text.Append($"{name}: {value}\n");
            text.Append($"\n{mEnd}\n");
            try
            {
                using var file = new DiskFiles().Create(mFile);
                file.Write(Encoding.UTF8.GetBytes($"{text}"));
            }
            catch (IOException)
            {
                // A full disk is no reason to end the game.
            }
        }
    }
}
