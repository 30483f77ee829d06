using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Vantrel.Server.Net;

/// <summary>Gives the HTML for the query of a page's address, or none if that names nothing.</summary>
internal delegate string? PageWriter(IQueryCollection query);

/// <summary>Hands out the pages that features write.</summary>
internal static class WrittenPages
{
    public static IApplicationBuilder UseWrittenPages(this IApplicationBuilder app, Api api) =>
        app.Use(
            (context, next) =>
            {
                if (api.FindPage(context.Request.Path.Value ?? "")?.Invoke(context.Request.Query) is not { } html)
                    return next(context);
                context.Response.ContentType = "text/html; charset=utf-8";
                context.Response.Headers.CacheControl = "no-cache";
                return context.Response.WriteAsync(html);
            }
        );
}
