using System.Security.Cryptography;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Tarlo.Service.Storage;
using TarloEngine;

namespace Tarlo.Service.Endpoints;

/// <summary>
/// Cloud saves: an image is kept under a random address, and a player's record names the addresses.
/// The record is the game's own; the service stores it without looking inside, apart from these addresses.
/// </summary>
internal static class ArchiveEndpoints
{
    private const string _folder = "/archive/";

    public static void map(IEndpointRouteBuilder routes, GameRoutes game, ServiceDatabase database, Func<long> clock)
    {
        game.map<CLUploadRequestData>(CLHttpServerRequest.proto_upload, call =>
        {
            // A new address each time: until the record names the new image, the old one must stay what it was.
            string id = RandomNumberGenerator.GetHexString(32, true);
            database.saveArchive(call.uid, id, call.request.body ?? throw new RefusedException(400, "no save"), clock());
            return new SaveResponseData { url = host(call.context) + _folder + id };
        });
        routes.MapGet(_folder + "{id}", async context =>
        {
            string? image = database.findArchive((string)context.Request.RouteValues["id"]!);
            if (image == null)
                context.Response.StatusCode = StatusCodes.Status404NotFound;
            else
                await context.Response.WriteAsync(image, context.RequestAborted);
        });

        game.map<JsonObject>(CLHttpServerRequest.proto_put_user_info, call =>
        {
            if (call.request["data"] is not JsonObject record)
                throw new RefusedException(400, "no record");
            var named = rewriteAddresses(record, shorten);
            // Another upload of the same account may have taken its place meanwhile.
            if (!database.saveUser(call.uid, record.ToJsonString(Reply.json), named))
                throw new RefusedException(404, "no such save");
            return new CLBaseResponseData();
        });
        game.mapRaw<CLBaseRequestData>(CLHttpServerRequest.proto_get_user_info, call =>
        {
            var (number, text) = database.findUser(call.uid) ?? throw new RefusedException(404, "no record");
            var record = (JsonObject)JsonNode.Parse(text)!;
            rewriteAddresses(record, address => address.StartsWith(_folder, StringComparison.Ordinal) ? host(call.context) + address : address);
            return new { code = 0, message = "", uid = number, data = record };
        });

        foreach (string path in new[] { CLHttpServerRequest.proto_check_archive, CLHttpServerRequest.proto_submit_archive })
            game.map<CLBaseRequestData>(path, _ => throw new RefusedException(404, "no such code"));
    }

    private static string host(HttpContext context) => context.Request.Scheme + "://" + context.Request.Host;

    /// <summary>The service may answer elsewhere tomorrow, so its own addresses are stored as paths.</summary>
    private static string shorten(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.AbsolutePath.StartsWith(_folder, StringComparison.Ordinal)
            ? uri.AbsolutePath
            : address;

    /// <summary>Replaces the addresses in the record and answers the images that they name.</summary>
    private static List<string> rewriteAddresses(JsonObject record, Func<string, string> rewrite)
    {
        var images = new List<string>();
        if (record["archivePlayerUrls"] is not JsonObject addresses)
            return images;
        foreach (string player in addresses.Select(entry => entry.Key).ToList())
        {
            if (addresses[player] is not JsonValue value || !value.TryGetValue(out string? address))
                continue;
            address = rewrite(address);
            addresses[player] = address;
            if (address.StartsWith(_folder, StringComparison.Ordinal))
                images.Add(address[_folder.Length..]);
        }
        return images;
    }
}
