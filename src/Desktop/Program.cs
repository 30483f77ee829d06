/*
 * Runs one session from the command line and turns its outcome into an exit code. Help and a
 * finished game give 0; the failures caught below print their reason and give 2. Exceptions of
 * other types are not caught here.
 */
using System.Runtime.InteropServices;
using Vantrel.Desktop;
using Vantrel.Runtime;
using Vantrel.Runtime.Device;

try
{
    var options = Options.Parse(args);
    if (options.WantsHelp)
    {
        Console.Write(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "help.txt")));
        return 0;
    }
    Play(options);
    return 0;
}
catch (UsageException error)
{
    return Refuse($"{error.Message} ./play --help lists all options.");
}
catch (Exception error) when (error is NoDisplayException or FatalException or ContentException)
{
    return Refuse(error.Message);
}
catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidDataException)
{
    return Refuse($"The game cannot use its data folder: {error.Message}");
}

static void Play(Options options)
{
    using var session = new Session(options);
    // Disposal runs backwards, so the signal handlers are gone before the session is.
    using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, EndWell);
    using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, EndWell);
    using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, EndWell);
    session.Window.Run(session.Game);

    void EndWell(PosixSignalContext signal)
    {
        // Without this the signal would end the process at once, and the session would not be
        // disposed.
        signal.Cancel = true;
        session.Game.RequestQuit();
    }
}

static int Refuse(string reason)
{
    Terminal.Tell(reason);
    return 2;
}
