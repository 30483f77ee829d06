/*
 * Runs two builds at once in a real shell, in a temporary folder with a copy of the setup script,
 * and checks that its alone function keeps them apart.
 */
using System.Diagnostics;

namespace Vantrel.Tests.Startup;

/// <summary>What <c>./play</c> and <c>./test</c> share before they start anything.</summary>
public sealed class BuildTests
{
    [Fact]
    public void TwoThatBuildAtOnceTakeTurns()
    {
        var folder = Directory.CreateTempSubdirectory();
        try
        {
            File.Copy(Checkout.PathOf(".ci/setup"), Path.Combine(folder.CreateSubdirectory(".ci").FullName, "setup"));
            // The half second keeps the first inside while the second arrives.
            const string build = "source .ci/setup; alone sh -c 'echo begins >>log; sleep 0.5; echo ends >>log'";
            string all = $"({build}) & ({build}) & wait; cat log";
            var start = new ProcessStartInfo("bash", ["-c", all])
            {
                WorkingDirectory = folder.FullName,
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            };
            using var shell = Process.Start(start)!;
            // If they overlapped, two begins would stand together.
            Assert.Equal("begins\nends\nbegins\nends\n", shell.StandardOutput.ReadToEnd());
            // Just one of them had to wait, and says so.
            Assert.Single(
                shell.StandardError.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries),
                line => line.Contains("waiting")
            );
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }
}
