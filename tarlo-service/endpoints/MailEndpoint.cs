using Tarlo.Service.Settings;
using TarloEngine;

namespace Tarlo.Service.Endpoints;

internal static class MailEndpoint
{
    public static void map(GameRoutes game, ListFile<MailList> mails, Func<long> clock) =>
        game.map<CLEmailRequestData>(CLHttpServerRequest.proto_email, call => new CleMailResponseDataData
        {
            // In seconds: a mail that lasts for ever would leave the range of milliseconds.
            data = [.. mails.read().mails.Where(mail => mail.id > call.request.eid && mail.expire_time > clock() / 1000)],
        });
}
