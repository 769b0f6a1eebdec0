using System.Text.Json;
using System.Text.Json.Nodes;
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
    private static readonly JsonSerializerOptions _strict = new(Reply.json) { AllowDuplicateProperties = false };

    public void map<TRequest>(string path, Func<GameCall<TRequest>, CLBaseResponseData> answer, int maxBody = SignedRequest.MAX_BODY) =>
        mapRaw<TRequest>(path, answer, maxBody);

    /// <summary>For replies that pass on JSON as it was stored.</summary>
    public void mapRaw<TRequest>(string path, Func<GameCall<TRequest>, object> answer, int maxBody = SignedRequest.MAX_BODY) =>
        routes.MapPost(path, async context =>
        {
            var (uid, body) = await signed.read(context, maxBody);
            await Reply.write(context, answer(new GameCall<TRequest>(context, uid, parse<TRequest>(body))));
        });

    private static TRequest parse<TRequest>(string body)
    {
        try
        {
            TRequest request = JsonSerializer.Deserialize<TRequest>(body, _strict) ?? throw malformed();
            // Nodes read their texts only when they are asked for: a broken one must show now.
            (request as JsonNode)?.ToJsonString(_strict);
            return request;
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or ArgumentException)
        {
            throw malformed();
        }
    }

    private static RefusedException malformed() => new(400, "malformed request");
}
