using System.Text.Json;

namespace Tarlo.Service.Host;

/// <summary>The keys that game and service share, from the game's settings file.</summary>
public sealed record ServiceKeys(long sign, long header)
{
    /// <exception cref="InvalidDataException">The file holds no keys; the message says which file.</exception>
    public static ServiceKeys read(string settingsFile)
    {
        try
        {
            using var settings = JsonDocument.Parse(File.ReadAllBytes(settingsFile));
            var keys = settings.RootElement.GetProperty("keys");
            return new ServiceKeys(keys.GetProperty("sign").GetInt64(), keys.GetProperty("header").GetInt64());
        }
        catch (Exception e) when (e is IOException or JsonException or KeyNotFoundException or InvalidOperationException or FormatException)
        {
            throw new InvalidDataException($"{settingsFile} holds no \"keys\" with \"sign\" and \"header\": {e.Message}", e);
        }
    }
}
