using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Tarlo.Service.Host;

namespace Tarlo.Service.Endpoints;

/// <summary>Reports of crashes and of what players do: one line each.</summary>
internal static class TrackEndpoint
{
    public static void map(IEndpointRouteBuilder routes, ServiceLog log) =>
        routes.MapGet("/logstores/{store}/track", context =>
        {
            log.write(context.Request.QueryString.Value ?? "");
            context.Response.StatusCode = StatusCodes.Status200OK;
            return Task.CompletedTask;
        });
}
