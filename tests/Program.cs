/*
 * Checks the content first and ends with code 3 on a fault, then lets the first argument choose
 * what runs. Picture walks, the journey and plain test runs return the runner's own code. The
 * tapper and reach commands add up failures and return 0 or 1, and arguments that are not
 * understood give 2.
 */
using Vantrel.Tests;
using Vantrel.Tests.Journey;
using Xunit.Runner.InProc.SystemConsole;

if (ContentCheck.Fault() is { } fault)
{
    Console.Error.WriteLine(fault);
    return 3;
}

switch (args)
{
    case ["pictures", .. var rest]:
        Album.Shelf = Path.GetFullPath("artifacts/pictures");
        // A first word without a dash is taken as part of a method name: "Shop -x" becomes
        // "-explicit on -method *Shop* -x". Anything else goes to the runner unchanged.
        string[] chosen = rest is [[not '-', ..] name, .. var more] ? ["-explicit", "on", "-method", $"*{name}*", .. more] : rest;
        // There is one window at a time.
        return await ConsoleRunner.Run(["-parallelMode", "none", "-class", "*Walks", .. chosen]);
    case ["journey", .. var rest]:
        if (rest is ["--seed", var text] && int.TryParse(text, out int seed))
            JourneyWalks.Seed = seed;
        else if (rest is not [])
        {
            Console.Error.WriteLine($"'{string.Join(' ', rest)}' is not understood: ./test journey [--seed N]");
            return 2;
        }
        return await ConsoleRunner.Run(["-class", "*JourneyWalks", "-explicit", "on", "-noColor"]);
    case [("tapper" or "reach") and var command, .. var rest]:
        try
        {
            var options = TapperOptions.Parse(rest);
            // Counting starts before the tapper plays and is told after the walks, so it spans
            // both.
            Coverage.Begin();
            int failures = new TapperRun(Console.Out).Play(options);
            // The walks come last, as their runner ends the program ten seconds later.
            if (command == "reach")
                failures += await ConsoleRunner.Run(["-explicit", "on", "-class", "*Walks", "-noColor"]);
            Coverage.Tell(Console.Out);
            return failures == 0 ? 0 : 1;
        }
        catch (FormatException error)
        {
            Console.Error.WriteLine(error.Message);
            return 2;
        }
    default:
        return await ConsoleRunner.Run(args);
}
