using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Tarlo.Service.Host;
using TarloEngine;

namespace Tarlo.Service.Endpoints;

/// <summary>Takes in the game's requests: only those signed with the game's key pass.</summary>
internal sealed class SignedRequest(ServiceKeys keys, Func<long> clock)
{
    /// <summary>The largest is a save; that of a month takes some ten thousand bytes.</summary>
    public const int MAX_BODY = 1024 * 1024;

    /// <summary>Seconds that a request's time may differ from the service's: an old one that somebody has kept is worth nothing.</summary>
    private const long _maxAge = 24 * 60 * 60;

    private readonly string _headerKey = CloudHeader.genKey(keys.header);

    /// <summary>Who asks, and the body.</summary>
    public async Task<(string uid, string body)> read(HttpContext context, int maxBody)
    {
        // The header first: who can't write one sends no large bodies.
        CloudHeader header = decipher(context.Request.Headers[CloudHeader.NAME].ToString());
        if (context.Request.ContentLength > maxBody)
            throw new RefusedException(413, "body too large");
        // A body in chunks doesn't tell its length.
        if (context.Features.Get<IHttpMaxRequestBodySizeFeature>() is { IsReadOnly: false } limit)
            limit.MaxRequestBodySize = maxBody;
        using var reader = new StreamReader(context.Request.Body, new UTF8Encoding(false));
        string body = await reader.ReadToEndAsync(context.RequestAborted);
        byte[] expected = Encoding.ASCII.GetBytes(header.signatureOf(body, keys.sign));
        if (!CryptographicOperations.FixedTimeEquals(expected, Encoding.UTF8.GetBytes(header.sig ?? "")))
            throw unsigned();
        if (!long.TryParse(header.ts, NumberStyles.None, CultureInfo.InvariantCulture, out long time) || Math.Abs(clock() / 1000 - time) > _maxAge)
            throw new RefusedException(401, "the request's time isn't the service's");
        return (header.uid ?? "", body);
    }

    private CloudHeader decipher(string text)
    {
        try
        {
            return JsonSerializer.Deserialize<CloudHeader>(XXTEA.DecryptBase64StringToString(text, _headerKey), Reply.json) ?? throw unsigned();
        }
        catch (Exception e) when (e is FormatException or JsonException)
        {
            throw unsigned();
        }
    }

    private static RefusedException unsigned() => new(401, "bad signature");
}
