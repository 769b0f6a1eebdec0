using System.Diagnostics;
using Tarlo.Service.Host;

namespace Tarlo.Tests;

/// <summary>One player's folder through many deaths. Before some starts an old program has written the save, before others an update waits.</summary>
internal sealed class KilledPlayer(string root, int seed)
{
    // From the very start of the process into some seconds of play.
    private const int _longestLife = 2500;
    private const byte _oldSave = 0x40 + PlayerData.VERSION - 1;

    private readonly Random _random = new(seed);
    private readonly string _folder = root + "/player" + seed;
    private int _kept, _version = 1, _played = 1;

    public List<string> faults { get; } = [];
    public int kills { get; private set; }
    public int killsWhilePlaying { get; private set; }
    public int upgrades { get; private set; }
    public int updates { get; private set; }

    private string data => _folder + "/data";
    private string package => root + "/package";

    public async Task live(int times)
    {
        Directory.CreateDirectory(_folder + "/cdn");
        await using OnlineService service = await OnlineService.startAsync(new ServiceOptions
        {
            dataFolder = _folder + "/service",
            contentFolder = _folder + "/cdn",
            keys = ServiceKeys.read(package + "/setting.json"),
        });
        while (kills < times)
        {
            if (_random.Next(3) == 0)
                makeOld();
            if (_random.Next(3) == 0)
                SmallUpdate.publish(_folder + "/cdn", package, ++_version, "desktop");
            await play(service.address, _random.Next(_longestLife));
            kills++;
        }
        // Whatever the last one has left, the next start finds.
        await play(service.address, null);
    }

    /// <summary>Lets the game run for a while, or until it has told what it found, and kills it.</summary>
    private async Task play(string service, int? life)
    {
        using Process game = Process.Start(new ProcessStartInfo("dotnet", [typeof(KilledPlayer).Assembly.Location, "play", data, package, service])
        {
            RedirectStandardOutput = true,
        })!;
        bool isPlaying = false;
        Task death = life is { } milliseconds ? Task.Delay(milliseconds).ContinueWith(_ => game.Kill()) : Task.CompletedTask;
        while (await game.StandardOutput.ReadLineAsync() is { } line)
        {
            string[] words = line.Split(' ');
            switch (words[0])
            {
                case "kept":
                    _kept = int.Parse(words[1]);
                    break;
                case "found":
                    isPlaying = true;
                    updates += _played == _version ? 0 : 1;
                    _played = _version;
                    if (words[1..4].Any(found => int.Parse(found) < _kept) || int.Parse(words[4]) != _version)
                        faults.Add($"player {seed}, kill {kills}: {_kept} was kept, version {_version} offered: {line}");
                    if (life == null)
                        game.Kill();
                    break;
                default:
                    faults.Add($"player {seed}, kill {kills}: {line}");
                    break;
            }
        }
        await death;
        await game.WaitForExitAsync();
        if (isPlaying)
            killsWhilePlaying++;
    }

    /// <summary>Makes the save one of an older program, which wrote no second copy.</summary>
    private void makeOld()
    {
        string save = data + "/player_3/offlinePlayer.bin";
        if (!File.Exists(save))
            return;
        byte[] bytes = File.ReadAllBytes(save);
        bytes[0] = _oldSave;
        File.WriteAllBytes(save, bytes);
        File.Delete(save + ".copy");
        upgrades++;
    }
}
