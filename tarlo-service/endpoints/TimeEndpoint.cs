using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Tarlo.Service.Host;
using TarloEngine;

namespace Tarlo.Service.Endpoints;

internal static class TimeEndpoint
{
    public static void map(IEndpointRouteBuilder routes, ServiceOptions options) =>
        routes.MapGet(LocalSetting.timePath, context => context.Response.WriteAsync($"{{\"t\":{options.clock()}}}"));
}
