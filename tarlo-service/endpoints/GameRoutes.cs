using System.Text.Json;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using TarloEngine;

namespace Tarlo.Service.Endpoints;

/// <summary>A request of the game whose signature was right.</summary>
internal sealed record GameCall<TRequest>(HttpContext context, string uid, TRequest request);

/// <summary>The signed requests: each is a record in and a record out.</summary>
internal sealed class GameRoutes(IEndpointRouteBuilder routes, SignedRequest signed)
{
    public void map<TRequest>(string path, Func<GameCall<TRequest>, CLBaseResponseData> answer) =>
        mapRaw<TRequest>(path, answer);

    /// <summary>For replies that pass on JSON as it was stored.</summary>
    public void mapRaw<TRequest>(string path, Func<GameCall<TRequest>, object> answer) =>
        routes.MapPost(path, async context =>
        {
            var (uid, body) = await signed.read(context);
            await Reply.write(context, answer(new GameCall<TRequest>(context, uid, parse<TRequest>(body))));
        });

    private static TRequest parse<TRequest>(string body)
    {
        try
        {
            return JsonSerializer.Deserialize<TRequest>(body, Reply.json) ?? throw malformed();
        }
        catch (JsonException)
        {
            throw malformed();
        }
    }

    private static RefusedException malformed() => new(400, "malformed request");
}
