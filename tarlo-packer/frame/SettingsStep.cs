using System.Text.Json;
using System.Text.RegularExpressions;
using Tarlo.Packer.Shipping;
using TarloEngine;

namespace Tarlo.Packer;

/// <summary>The launcher's settings, and what players have.</summary>
public sealed partial class SettingsStep : IPackStep
{
    public IEnumerable<PackOutput> plan(ContentTree content, List<Problem> problems)
    {
        checkVersions(content, problems);
        if (File.Exists(content.released))
            JsonFile.check<Released>(content.nameOf(content.released), File.ReadAllBytes(content.released), problems);
        string path = content.settings, name = content.nameOf(path);
        if (!File.Exists(path))
        {
            // A sample of screens has neither tables nor settings.
            if (Directory.Exists(Path.Combine(content.content, "tables")))
                problems.Add(new Problem(name, 1, "the file is missing"));
            return [];
        }
        byte[] bytes = File.ReadAllBytes(path);
        if (JsonFile.check<LocalSettingData>(name, bytes, problems))
            foreach ((string key, string fault) in findFaults(bytes))
                problems.Add(new Problem(name, lineOf(bytes, key), $"{key}: {fault}"));
        return [PackOutput.of("setting.json", "settings", bytes)];
    }

    private static IEnumerable<(string key, string fault)> findFaults(byte[] bytes)
    {
        LocalSettingData settings = Json.read<LocalSettingData>(bytes)!;
        if (!Version().IsMatch(settings.gameVersion))
            yield return (nameof(settings.gameVersion), "must be numbers like 0.1.0");
        if (!Folder().IsMatch(settings.channel))
            yield return (nameof(settings.channel), "must be a word of letters and digits; it is part of the content server's addresses");
        if (!JsonDocument.Parse(bytes).RootElement.TryGetProperty(nameof(settings.privacy), out _))
            yield return (nameof(settings.privacy), "must be there; true asks new players for the privacy agreement");
        foreach ((string key, string address) in new[]
            {
                (nameof(settings.serverHttpURL), settings.serverHttpURL), (nameof(settings.cdnURL), settings.cdnURL), (nameof(settings.biURL), settings.biURL),
                (nameof(settings.tsUrl), settings.tsUrl), (nameof(settings.channelGameUrl), settings.channelGameUrl),
            })
            if (address != "" && !(Uri.TryCreate(address, UriKind.Absolute, out Uri? uri) && uri.Scheme is "http" or "https"))
                yield return (key, "must be an address that begins with http:// or https://, or empty");
    }

    private static void checkVersions(ContentTree content, List<Problem> problems)
    {
        if (!File.Exists(content.versions))
            return;
        string name = content.nameOf(content.versions);
        byte[] bytes = File.ReadAllBytes(content.versions);
        if (!JsonFile.check<Versions>(name, bytes, problems))
            return;
        Versions versions = Versions.read(content.versions);
        if (versions.leastAppVersion > versions.appVersion)
            problems.Add(new Problem(name, lineOf(bytes, nameof(versions.leastAppVersion)), $"leastAppVersion: is above appVersion, {versions.appVersion}, so that every player would be sent away"));
        if (versions.leastResourceVersion > versions.resourceVersion)
            problems.Add(new Problem(name, lineOf(bytes, nameof(versions.leastResourceVersion)), $"leastResourceVersion: is above resourceVersion, {versions.resourceVersion}, which nobody can have"));
    }

    private static int lineOf(ReadOnlySpan<byte> bytes, string key) => 1 + bytes[..Math.Max(0, bytes.IndexOf(System.Text.Encoding.UTF8.GetBytes($"\"{key}\"")))].Count((byte)'\n');

    [GeneratedRegex(@"^\d+(\.\d+){1,3}$")]
    private static partial Regex Version();

    [GeneratedRegex("^[A-Za-z0-9_-]+$")]
    private static partial Regex Folder();
}
