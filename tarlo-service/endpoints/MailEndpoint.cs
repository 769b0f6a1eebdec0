using Tarlo.Service.Settings;
using TarloEngine;

namespace Tarlo.Service.Endpoints;

internal static class MailEndpoint
{
    public static void map(GameRoutes game, ListFile<MailList> mails, Func<long> clock) =>
        game.map<CLEmailRequestData>(CLHttpServerRequest.proto_email, call => new CleMailResponseDataData
        {
            // Games ask only for what is newer than their newest, so one that is left out is lost, also when this clock was wrong. They hide
            // what has expired, but not what is pinned. In seconds: a mail that lasts for ever would leave the range of milliseconds.
            data = [.. mails.read().mails.Where(mail => mail.id > call.request.eid && (mail.is_top < 1 || mail.expire_time > clock() / 1000))],
        });
}
