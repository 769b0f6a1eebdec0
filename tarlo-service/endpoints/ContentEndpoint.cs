using Microsoft.AspNetCore.Builder;
using Microsoft.Extensions.FileProviders;
using Microsoft.Extensions.FileProviders.Physical;

namespace Tarlo.Service.Endpoints;

/// <summary>The published content that installed games update themselves from.</summary>
internal static class ContentEndpoint
{
    public static void map(WebApplication app, string? folder)
    {
        if (folder == null || !Directory.Exists(folder))
            return;
        app.UseStaticFiles(new StaticFileOptions
        {
            FileProvider = new PhysicalFileProvider(folder, ExclusionFilters.Sensitive),
            RequestPath = "/cdn",
            // Bundles and lists have endings that no web server knows.
            ServeUnknownFileTypes = true,
        });
    }
}
