using Vantrel.Assets;
using Vantrel.Server.Menu;
using Vantrel.Tests.Server;

namespace Vantrel.Tests;

/// <summary>Reads the tables and the content before the first test, as a mistake in them would fail hundreds.</summary>
internal static class ContentCheck
{
    /// <returns>The mistakes, a line each, or null.</returns>
    public static string? Fault()
    {
        try
        {
            string? missing = MissingBanner();
            TestServer.PackContent();
            return missing;
        }
        catch (TypeInitializationException error) when (error.InnerException is InvalidDataException fault)
        {
            return fault.Message;
        }
        catch (ContentException fault)
        {
            return "content/" + fault.Message;
        }
    }

    /// <summary>Every player sees the home screen, so there a missing picture would fail them all.</summary>
    private static string? MissingBanner()
    {
        const string pictures = "Menu/Home/pictures.json";
        var there = ContentPack
            .Read(SampleWorld.ContentFolder, Path.Combine(SampleWorld.ContentFolder, pictures))
            .Paths.ToHashSet();
        var missing = SampleWorld
            .Tables.All<Banner>()
            .Select(banner => banner.Id)
            .Concat(SampleWorld.Tables.All<Festival>().Select(festival => festival.Banner))
            .Select(id => AssetKind.BannerS.Of(id, "open"))
            .Where(path => !there.Contains(path))
            .Select(path => $"content/{pictures} lacks {path}, the picture of a banner.")
            .ToList();
        return missing.Count == 0 ? null : string.Join('\n', missing);
    }
}
