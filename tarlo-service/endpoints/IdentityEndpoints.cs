using System.Globalization;
using Tarlo.Service.Settings;
using Tarlo.Service.Storage;
using TarloEngine;

namespace Tarlo.Service.Endpoints;

/// <summary>Real-name checks. Of name and number only the answer is kept: of age or not.</summary>
internal static class IdentityEndpoints
{
    private const int _ok = 0, _failed = 2;

    public static void map(GameRoutes game, ServiceDatabase database, ListFile<ServiceSettings> settings, Func<long> clock)
    {
        game.map<CLRealNameRequestData>(CLHttpServerRequest.proto_realName, call =>
        {
            if (!tryReadBirth(call.request.card, out var birth))
                return new CLRealNameResponseData { state = _failed };
            var today = DateOnly.FromDateTime(DateTimeOffset.FromUnixTimeMilliseconds(clock()).ToOffset(TimeSpan.FromHours(8)).DateTime);
            var identity = new Identity(Guid.NewGuid().ToString("N"), birth.AddYears(18) <= today);
            database.saveIdentity(call.uid, identity);
            return answer(identity);
        });
        game.map<CLBaseRequestData>(CLHttpServerRequest.proto_idStatus, call =>
            database.findIdentity(call.uid) is { } identity ? answer(identity) : new CLRealNameResponseData { state = _failed });
        game.map<CLAntiAddictRequestData>(CLHttpServerRequest.proto_antiAddict, _ =>
        {
            string refusal = settings.read().minorsRefusal;
            return new CLAntiAddictResponseData { state = refusal == "" ? _ok : _failed, desc = refusal };
        });
    }

    private static CLRealNameResponseData answer(Identity identity) =>
        new() { state = _ok, adult = identity.adult ? 1 : 0, cid = identity.token };

    /// <summary>Numbers of 18 digits hold the whole birth date, those of 15 its last six digits.</summary>
    private static bool tryReadBirth(string? card, out DateOnly birth)
    {
        string text = card?.Length switch
        {
            18 => card.Substring(6, 8),
            15 => "19" + card.Substring(6, 6),
            _ => "",
        };
        return DateOnly.TryParseExact(text, "yyyyMMdd", CultureInfo.InvariantCulture, DateTimeStyles.None, out birth);
    }
}
