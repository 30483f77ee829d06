using Microsoft.AspNetCore.Builder;
using Microsoft.Extensions.FileProviders;

namespace Vantrel.Server;

/// <summary>Hands out the files of the content folder as they lie there.</summary>
internal static class ContentFiles
{
    public static void UseFolder(this IApplicationBuilder app, string folder)
    {
        if (!Directory.Exists(folder)) return;
        app.UseStaticFiles(new StaticFileOptions
        {
            FileProvider = new PhysicalFileProvider(folder),
            ServeUnknownFileTypes = true,
            OnPrepareResponse = answer => answer.Context.Response.Headers.CacheControl = "no-cache",
        });
    }

    /// <summary>The version of the asset bundles is the name of their newest folder.</summary>
    public static string Version(string contentFolder)
    {
        string bundles = Path.Combine(contentFolder, "assetbundle");
        if (!Directory.Exists(bundles)) return "1";
        return Directory.GetDirectories(bundles)
            .Select(folder => int.TryParse(Path.GetFileName(folder), out int version) ? version : 1)
            .Append(1).Max().ToString();
    }
}
