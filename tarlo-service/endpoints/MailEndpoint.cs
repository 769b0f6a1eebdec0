using Tarlo.Service.Settings;
using TarloEngine;

namespace Tarlo.Service.Endpoints;

internal static class MailEndpoint
{
    public static void map(GameRoutes game, ListFile<MailList> mails, Func<long> clock) =>
        game.map<CLEmailRequestData>(CLHttpServerRequest.proto_email, call => new CleMailResponseDataData
        {
            data = [.. mails.read().mails.Where(mail => mail.id > call.request.eid && mail.expire_time * 1000 > clock())],
        });
}
