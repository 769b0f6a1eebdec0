using System.Runtime.CompilerServices;
using Tarlo.Host;
using Tarlo.Toolkit;

namespace Tarlo.Tests;

/// <summary>
/// Every file that the game keeps or has fetched, damaged in every way: two starts later, and one more after the cause has gone,
/// the player is in the game with all that they had.
/// </summary>
public sealed class DamageTests(KeptWorld world) : IClassFixture<KeptWorld>
{
    private static readonly string[] _files =
    [
        "player_3/offlinePlayer.bin", "player_3/offlinePlayer.bin.start", "localSave.bin", "preferences.json", "devices/" + KeptWorld.device,
        "resource/versionInfo.bin", "resource/files.txt", "resource/bundleInfo.bin", "resource/" + SmallUpdate.bundle, "resource/" + SmallUpdate.font,
    ];

    private static readonly Dictionary<string, Func<string, IDisposable?>> _damages = new()
    {
        ["missing"] = path => remove(path),
        ["empty"] = path => rewrite(path, _ => []),
        ["cut"] = path => rewrite(path, bytes => bytes[..(bytes.Length * 2 / 3)]),
        ["altered"] = path => rewrite(path, bytes =>
        {
            bytes[bytes.Length / 2] ^= 4;
            return bytes;
        }),
        ["random"] = path => rewrite(path, bytes =>
        {
            new Random(1).NextBytes(bytes);
            return bytes;
        }),
        ["locked"] = path => new FileStream(path, FileMode.Open, FileAccess.ReadWrite, FileShare.None),
        ["a folder"] = path =>
        {
            File.Delete(path);
            return new Folders(path);
        },
        [_notWritable] = path => new Folders(path + ".tmp", path + ".copy.tmp"),
    };

    private const string _notWritable = "not writable";

    public static TheoryData<string> damages => [.. _damages.Keys];

    /// <summary>Shipped files are only read.</summary>
    public static TheoryData<string> shippedDamages => [.. _damages.Keys.Where(name => name != _notWritable)];

    [Theory]
    [MemberData(nameof(damages))]
    public void WhateverIsDamagedThePlayerGoesOn(string damage)
    {
        foreach (string file in _files)
        {
            string data = world.makeData();
            IDisposable? cause = _damages[damage](data + "/" + file);
            play(data, file);
            play(data, file);
            if (cause == null)
                continue;
            cause.Dispose();
            play(data, file);
        }
    }

    [Fact]
    public void AFolderFromBeforeThereWereCopiesIsTakenOver()
    {
        string data = world.makeData();
        string[] copies = Directory.GetFiles(data, "*.copy", SearchOption.AllDirectories);
        Array.ForEach(copies, File.Delete);
        play(data, "");
        play(data, "");
        Assert.Empty(Directory.GetFiles(data, "*.bad", SearchOption.AllDirectories));
        Assert.True(File.Exists(data + "/player_3/offlinePlayer.bin.copy"));
    }

    /// <summary>A newer save is refused; of these the player can do without, and they stay beside.</summary>
    [Theory]
    [InlineData("localSave.bin")]
    [InlineData("resource/versionInfo.bin")]
    public void AFileOfANewerProgramKeepsNobodyOut(string file)
    {
        string data = world.makeData(), path = data + "/" + file;
        byte[] bytes = File.ReadAllBytes(path);
        // The last byte of the format's version.
        bytes[3]++;
        new KeptFile(path, _ => true).write(bytes, out _);
        for (int start = 0; start < 2; start++)
            using (new RunningGame(data, world.package).enter())
                Assert.Equal(KeptWorld.videos, GPlayer.data.user.adData.recordData.totalCount);
        Assert.Equal(bytes, File.ReadAllBytes(path + ".bad"));
    }

    private static readonly string[] _shipped =
        [FileDigests.LIST, "setting.json", "config.bin", "automatic_fgui/Start_fui.bytes", "automatic_fgui_texture/Start/Start_logo.png", "fonts/vaultkin-main.otf", SmallUpdate.bundle];

    /// <summary>Nothing can take a shipped file's place, but the player reads what to do, also where the first screen's own files are the broken ones.</summary>
    [Theory]
    [MemberData(nameof(shippedDamages))]
    public void ADamagedShippedFileIsToldWithAWayOut(string damage)
    {
        foreach (string file in _shipped)
        {
            byte[] whole = File.ReadAllBytes(world.package + "/" + file);
            IDisposable? cause = _damages[damage](world.package + "/" + file);
            using var host = new HeadlessMachine(packageFolder: world.package, console: new HostConsole(TextWriter.Null, TextWriter.Null));
            StageDriver.attach(host.machine);
            Font.unregistAll();
            string told = "";
            bool isStarted = false;
            host.window.onTold = text => told = text;
            new SceneObject().add(new StartCheck(() => isStarted = true));
            Assert.True(host.runUntil(() => isStarted || host.machine.ended || Hand.reaches("StartPanel/first")), file);
            if (!host.machine.ended)
            {
                told = Hand.read("StartPanel/question");
                Hand.tap("StartPanel/first");
                host.frame();
            }
            cause?.Dispose();
            File.WriteAllBytes(world.package + "/" + file, whole);
            Assert.Equal((file, false, true), (file, isStarted, host.machine.ended));
            Assert.Contains("请重新安装游戏", told);
        }
    }

    private void play(string data, string file, [CallerLineNumber] int line = 0)
    {
        using var game = new RunningGame(data, world.package);
        for (int frame = 0; !game.isRunning; frame++)
        {
            Assert.True(frame < 100_000 && game.message == "", $"{file}, line {line}: \"{game.message}\" {string.Join('\n', game.errors)}");
            game.host.frame();
            Thread.Yield();
        }
        Assert.Equal((file, KeptWorld.videos, KeptWorld.volume), (file, GPlayer.data.user.adData.recordData.totalCount, MainC.audio.musicVolume));
        bool isLoaded = false;
        LoadControl.loadOne(KeptWorld.inBundle, () => isLoaded = true);
        Assert.True(game.host.runUntil(() => isLoaded) && LoadControl.getResource(KeptWorld.inBundle) != null, file);
    }

    private static IDisposable? remove(string path)
    {
        File.Delete(path);
        return null;
    }

    private static IDisposable? rewrite(string path, Func<byte[], byte[]> change)
    {
        File.WriteAllBytes(path, change(File.ReadAllBytes(path)));
        return null;
    }

    /// <summary>Folders in the places of files, until they are taken away. The game may have put them aside.</summary>
    private sealed class Folders : IDisposable
    {
        private readonly string[] _paths;

        public Folders(params string[] paths)
        {
            _paths = paths;
            Array.ForEach(paths, path => Directory.CreateDirectory(path + "/full"));
        }

        public void Dispose() => Array.ForEach(Array.FindAll(_paths, Directory.Exists), path => Directory.Delete(path, true));
    }
}
