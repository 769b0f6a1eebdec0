using System.Net;
using System.Text.Json;
using System.Text.Json.Nodes;
using Tarlo.Service.Host;
using TarloEngine;

namespace Tarlo.Tests;

/// <summary>A running service over a data folder of its own, and requests signed as the game signs them.</summary>
public sealed class ServiceFixture : IAsyncDisposable
{
    public static readonly ServiceKeys keys = new(12345678, 87654321);

    private readonly HttpClient _client = new();
    private OnlineService _service = null!;

    public string folder { get; } = Directory.CreateTempSubdirectory("service").FullName;
    public long now { get; set; } = 1_800_000_000_000;
    public string address => _service.address;

    /// <summary>Where other machines find its duels.</summary>
    public IPEndPoint? duelPlace { get; private init; }

    public static async Task<ServiceFixture> startAsync(IPEndPoint? duelPlace = null)
    {
        var fixture = new ServiceFixture { duelPlace = duelPlace };
        await fixture.restartAsync();
        return fixture;
    }

    /// <param name="between">Runs while the service doesn't.</param>
    public async Task restartAsync(Action? between = null)
    {
        if (_service != null)
            await _service.DisposeAsync();
        between?.Invoke();
        _service = await OnlineService.startAsync(new ServiceOptions { duelPlace = duelPlace, dataFolder = folder, contentFolder = folder, keys = keys, clock = () => now, timer = () => now });
    }

    public Task<string> get(string path) => _client.GetStringAsync(path.StartsWith("http") ? path : address + path);

    public Task<JsonObject> post(string path, string uid, object request, Func<string, string>? spoil = null, Action<CloudHeader>? change = null) => postText(path, uid, JsonSerializer.Serialize(request), spoil, change);

    public async Task<JsonObject> postText(string path, string uid, string body, Func<string, string>? spoil = null, Action<CloudHeader>? change = null)
    {
        var header = new CloudHeader { uid = uid, did = "device", ts = (now / 1000).ToString(), rd = "12345678" };
        header.sig = header.signatureOf(body, keys.sign);
        change?.Invoke(header);
        string text = JsonSerializer.Serialize(header, new JsonSerializerOptions { IncludeFields = true });
        using var message = new HttpRequestMessage(HttpMethod.Post, path.StartsWith("http") ? path : address + path) { Content = new StringContent(spoil?.Invoke(body) ?? body) };
        message.Headers.Add(CloudHeader.NAME, XXTEA.EncryptToBase64String(text, CloudHeader.genKey(keys.header)));
        using var answer = await _client.SendAsync(message);
        return (JsonObject)JsonNode.Parse(await answer.Content.ReadAsStringAsync())!;
    }

    public async ValueTask DisposeAsync()
    {
        await _service.DisposeAsync();
        _client.Dispose();
        Directory.Delete(folder, true);
    }
}
