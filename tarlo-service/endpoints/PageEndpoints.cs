using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace Tarlo.Service.Endpoints;

/// <summary>The legal pages, which the service carries with it.</summary>
internal static class PageEndpoints
{
    public static void map(IEndpointRouteBuilder routes)
    {
        foreach (string page in new[] { "privacyNew.html", "eulaNew.html" })
            routes.MapGet("/game/" + page, context => send(context, page));
    }

    private static async Task send(HttpContext context, string page)
    {
        await using var stream = typeof(PageEndpoints).Assembly.GetManifestResourceStream("pages/" + page)!;
        context.Response.ContentType = "text/html; charset=utf-8";
        await stream.CopyToAsync(context.Response.Body, context.RequestAborted);
    }
}
