using Microsoft.AspNetCore.Builder;
using Microsoft.Extensions.FileProviders;

namespace Vantrel.Server.Net;

/// <summary>Hands out the files of the content folder as they lie there.</summary>
internal static class ContentFiles
{
    public static void UseFolder(this IApplicationBuilder app, string folder)
    {
        if (!Directory.Exists(folder))
            return;
        app.UseStaticFiles(
            new StaticFileOptions
            {
                FileProvider = new PhysicalFileProvider(folder),
                ServeUnknownFileTypes = true,
                OnPrepareResponse = answer => answer.Context.Response.Headers.CacheControl = "no-cache",
            }
        );
    }

    /// <summary>Does something before a list of files is handed out, and so before anybody asks for what is in it.</summary>
    public static IApplicationBuilder BeforeLists(this IApplicationBuilder app, Action action) =>
        app.Use(
            (context, next) =>
            {
                string path = context.Request.Path.Value ?? "";
                if (
                    path.EndsWith("/Android/Android", StringComparison.Ordinal)
                    || path.EndsWith(".json", StringComparison.Ordinal)
                )
                    action();
                return next(context);
            }
        );

    /// <summary>The version of the asset bundles is the name of their newest folder.</summary>
    public static string Version(string bundles)
    {
        if (!Directory.Exists(bundles))
            return "1";
        return Directory
            .GetDirectories(bundles)
            .Select(folder => int.TryParse(Path.GetFileName(folder), out int version) ? version : 1)
            .Append(1)
            .Max()
            .ToString();
    }
}
