using Vantrel.Tests;
using Xunit.Runner.InProc.SystemConsole;

if (args is not ["pictures", .. var rest]) return await ConsoleRunner.Run(args);

Album.Shelf = Path.GetFullPath("artifacts/pictures");
// There is one window at a time.
return await ConsoleRunner.Run(["-parallelMode", "none", "-class", "*Walks", .. rest is [[not '-', ..] name, .. var more] ? ["-method", $"*{name}*", .. more] : rest]);
