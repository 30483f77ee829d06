using System.Text;
using Vantrel.Runtime;

namespace Vantrel.Desktop;

/// <summary>Keeps what was known when the game broke down in a file of the player's own folder. The last ten stay.</summary>
internal sealed class CrashReports : QuietService, IDisposable
{
    private const int Kept = 10;

    private readonly string mFolder;
    private readonly Dictionary<string, string> mExtras = [];

    public CrashReports(string dataFolder)
    {
        mFolder = Path.Combine(dataFolder, "crashes");
        AppDomain.CurrentDomain.UnhandledException += Write;
    }

    public override object? Call(string command, params object?[] arguments)
    {
        // setExtra brings the name of its value along; any other command is the name itself.
        var (name, value) = arguments is [var first, var second] ? ($"{first}", second) : (command, arguments[0]);
        lock (mExtras)
            mExtras[name] = $"{value}";
        return base.Call(command, arguments);
    }

    public void Dispose() => AppDomain.CurrentDomain.UnhandledException -= Write;

    private void Write(object sender, UnhandledExceptionEventArgs crash)
    {
        var text = new StringBuilder();
        lock (mExtras)
            foreach (var (name, value) in mExtras)
                text.AppendLine($"{name}: {value}");
        new DiskFiles().Write(
            Path.Combine(mFolder, $"{DateTime.UtcNow:yyyyMMdd-HHmmss-fff}.txt"),
            Encoding.UTF8.GetBytes($"{text}\n{crash.ExceptionObject}\n")
        );
        foreach (string old in Directory.GetFiles(mFolder).Order().SkipLast(Kept))
            File.Delete(old);
    }
}
