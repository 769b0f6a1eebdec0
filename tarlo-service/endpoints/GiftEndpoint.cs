using System.Text.Json;
using Tarlo.Service.Host;
using Tarlo.Service.Settings;
using TarloEngine;

namespace Tarlo.Service.Endpoints;

internal static class GiftEndpoint
{
    public static void map(GameRoutes game, ListFile<GiftList> gifts, ServiceKeys keys) =>
        game.map<CLReceivePackRequestData>(CLHttpServerRequest.proto_receivePack, call =>
        {
            string asked = CLReceivePackRequestData.getForm(call.request.code);
            (string? code, List<ReceivePackData>? contents) = gifts.read().codes.FirstOrDefault(entry => CLReceivePackRequestData.getForm(entry.Key) == asked);
            if (code == null)
                throw new RefusedException(404, "no such code");
            string text = JsonSerializer.Serialize(contents, Reply.json);
            // Again and again: the first answer may have been lost. The game takes each code once.
            return new CLReceivePackResponseDataData { data = XXTEA.EncryptToBase64String(text, CloudHeader.genKey(keys.header)) };
        });
}
