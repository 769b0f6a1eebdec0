using Tarlo.Service.Settings;
using TarloEngine;

namespace Tarlo.Service.Endpoints;

internal static class ConfigEndpoint
{
    public static void map(GameRoutes game, ListFile<ServiceSettings> settings) =>
        game.mapRaw<CLGameConfigRequestData>(CLHttpServerRequest.proto_game_config, _ =>
        {
            var now = settings.read();
            return new { code = 0, message = "", now.doVerify, now.channelArr, now.auditVersionDict };
        });
}
