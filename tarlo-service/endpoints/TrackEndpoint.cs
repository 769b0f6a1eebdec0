using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Tarlo.Service.Host;

namespace Tarlo.Service.Endpoints;

/// <summary>Reports of crashes and of what players do: one line each.</summary>
internal static partial class TrackEndpoint
{
    public static void map(IEndpointRouteBuilder routes, ServiceLog log) =>
        routes.MapGet("/logstores/{store}/track", context =>
        {
            log.write(withoutIds(context.Request.QueryString.Value ?? ""));
            context.Response.StatusCode = StatusCodes.Status200OK;
            return Task.CompletedTask;
        });

    /// <summary>Who knows a player's id can act as that player: the log holds a digest, which still tells players apart. Errors name ids, too.</summary>
    private static string withoutIds(string query) => Id().Replace(query, static id => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(id.Value)))[..12]);

    [GeneratedRegex("(?<=[?&](?:__saveDid|__saveUuid|userId|uid|_?did)=)[^&]+|[0-9a-f]{32}", RegexOptions.IgnoreCase)]
    private static partial Regex Id();
}
