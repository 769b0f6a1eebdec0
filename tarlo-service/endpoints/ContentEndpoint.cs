using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.FileProviders;
using Microsoft.Extensions.FileProviders.Physical;

namespace Tarlo.Service.Endpoints;

/// <summary>The published content that installed games update themselves from.</summary>
internal static class ContentEndpoint
{
    private const string _path = "/cdn", _versions = "/clientVersion.bin";

    public static void map(WebApplication app, string? folder)
    {
        if (folder != null && Directory.Exists(folder))
            app.UseStaticFiles(new StaticFileOptions
            {
                FileProvider = new PhysicalFileProvider(folder, ExclusionFilters.Sensitive),
                RequestPath = _path,
                // Bundles and lists have endings that no web server knows.
                ServeUnknownFileTypes = true,
            });
        // Each game asks for its versions at the start. That none are published is an answer, not an error.
        app.MapWhen(static context => context.Request.Path is { Value: { } path } && path.StartsWith(_path, StringComparison.Ordinal) && path.EndsWith(_versions, StringComparison.Ordinal),
            static none => none.Run(static context =>
            {
                context.Response.StatusCode = StatusCodes.Status204NoContent;
                return Task.CompletedTask;
            }));
    }
}
