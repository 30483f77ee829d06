/*
 * Gathers the Markdown files below five folders and the README, reads link and picture targets out
 * of them by regex, and fails with a list of those that lead to neither file nor folder, seen from
 * the guide's own folder.
 */
using System.Text.RegularExpressions;

namespace Vantrel.Tests;

public partial class GuideTests
{
    [Fact]
    public void EveryLinkAndPictureOfAGuideLeadsToAFile()
    {
        string[] folders = ["bench", "content", "docs", "src", "tests"];
        var guides = folders
            .SelectMany(folder => Directory.GetFiles(Checkout.PathOf(folder), "*.md", SearchOption.AllDirectories))
            .Append(Checkout.PathOf("README.md"));

        var broken =
            from guide in guides
            from link in Link().Matches(File.ReadAllText(guide))
            let target = Path.Combine(Path.GetDirectoryName(guide)!, link.Groups[1].Value)
            where !Path.Exists(target)
            select $"{guide}: {link.Groups[1]}";

        Assert.Empty(broken);
    }

    /// <summary>
    /// A colon ends the match without success, so web addresses are passed over; `a.md#b` is
    /// checked as `a.md`.
    /// </summary>
    [GeneratedRegex("""(?:\]\(|src=")([\w./-]+)[)#"]""")]
    private static partial Regex Link();
}
