using Vantrel.Tests;
using Xunit.Runner.InProc.SystemConsole;

switch (args)
{
    case ["pictures", .. var rest]:
        Album.Shelf = Path.GetFullPath("artifacts/pictures");
        string[] chosen = rest is [[not '-', ..] name, .. var more] ? ["-method", $"*{name}*", .. more] : rest;
        // There is one window at a time.
        return await ConsoleRunner.Run(["-parallelMode", "none", "-class", "*Walks", .. chosen]);
    case ["tapper", .. var rest]:
        try
        {
            return new TapperRun(Console.Out).Play(TapperOptions.Parse(rest)) == 0 ? 0 : 1;
        }
        catch (FormatException error)
        {
            Console.Error.WriteLine(error.Message);
            return 2;
        }
    default:
        return await ConsoleRunner.Run(args);
}
