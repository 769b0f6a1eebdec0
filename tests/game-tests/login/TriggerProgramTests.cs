/*
 * Puts trigger programs into a copy of the packed game and watches what the running game does with
 * them. pack turns rows into the bytes of a program file, packageWith adds that file to a package,
 * and the tests then read the game's log. They cover a program that runs, a package that has none,
 * and damaged files, after which the town must still open.
 */
using Tarlo.Packer.Shipping;
using Tarlo.Toolkit;
using TarloGame;
using static TarloEngine.TriggerFunctionType;
using static Tarlo.Tests.TriggerCode;

namespace Tarlo.Tests;

/// <summary>Programs that are shipped with the game run beside it; without any it stays as it is.</summary>
public sealed class TriggerProgramTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("programs").FullName;

    public void Dispose() => Directory.Delete(_folder, true);

    /// <summary>The game's own package with a file of programs.</summary>
    private string packageWith(byte[] programs)
    {
        // Can be called once in a test, because the copy doesn't overwrite files.
        string package = _folder + "/package";
        foreach (string source in Directory.GetFiles(RunningGame.packed, "*", SearchOption.AllDirectories))
        {
            string target = Path.Combine(package, Path.GetRelativePath(RunningGame.packed, source));
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            File.Copy(source, target);
        }
        File.WriteAllBytes(Path.Combine(package, TarloGlobal.triggersPath), programs);
        string listPath = Path.Combine(package, TarloGlobal.versionInfoPath);
        VersionSaveData list = VersionSaveData.read(new BytesReadStream(File.ReadAllBytes(listPath)))!;
        // The file is entered in the version list with its length, beside all that the list
        // already held; a file that merely lay in the folder would not be in it.
        File.WriteAllBytes(listPath, ResourceLists.writeVersionList(new Versions(), list.resourceDic.Select(file => (file.name, file.size)).Append((TarloGlobal.triggersPath, programs.Length)), false));
        return package;
    }

    /// <summary>
    /// The number of rows comes first, then the rows one after the other.
    /// </summary>
    private static byte[] pack(params TriggerConfigData[] rows)
    {
        var stream = new BytesWriteStream();
        stream.writeLen(rows.Length);
        foreach (TriggerConfigData row in rows)
            row.writeBytesSimple(stream);
        return stream.getByteArray();
    }

    /// <summary>
    /// When the game starts, it goes three times through the same steps: add 1 to "round", print
    /// it, wait 1000. Nothing sets "round" before that, and the first line still says 1, so an
    /// unset number counts as 0.
    /// </summary>
    private static readonly byte[] _threeRounds = pack(trigger(1, OnGameStart, call(ForLoop, 3, new[]
    {
        call(SetSVar, "round", call(Add1Int, call(GetSInt, "round"))),
        print(call(AddStr, "round ", call(ConvertInt2Str, call(GetSInt, "round")))),
        call(Wait, 1000),
    })));

    [Fact]
    public void AProgramRunsBesideTheGame()
    {
        using var game = new RunningGame(_folder + "/data", packageWith(_threeRounds)).enter();
        var times = new List<long>();
        for (int round = 1; round <= 3; round++)
        {
            game.waitFor(() => game.log.lines.Any(line => line.text == $"round {round} groupType:2 groupID:1"));
            times.Add(Ctrl.getTimer());
        }
        // Three rounds give two gaps. Each is at least the wait of 1000; the 50 above it leave
        // room for the frames in which the line is printed and noticed.
        Assert.All([times[1] - times[0], times[2] - times[1]], time => Assert.InRange(time, 1000, 1050));
        Assert.Empty(game.errors);
    }

    [Fact]
    public void WithoutProgramsNothingIsSaidOfThem()
    {
        using var game = new RunningGame(_folder + "/data").enter();
        openTown(game);
        Assert.DoesNotContain(game.log.lines, line => line.text.Contains("trigger", StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>
    /// No bytes at all, ten bytes that are no program file, one without its last byte, one cut
    /// after 20 bytes, and a whole one with a byte too many: what is left over after the last row
    /// counts as damage too.
    /// </summary>
    public static TheoryData<byte[]> damagedFiles => [[], [0x46, 1, 2, 3, 4, 5, 6, 7, 8, 9], _threeRounds[..^1], _threeRounds[..20], [.. _threeRounds, 0x80]];

    [Theory]
    [MemberData(nameof(damagedFiles), DisableDiscoveryEnumeration = true)]
    public void ADamagedFileIsToldOnceAndTheGameGoesOn(byte[] programs)
    {
        using var game = new RunningGame(_folder + "/data", packageWith(programs)).enter();
        // Single fails on none as well as on two, so the damage is told exactly once, and the line
        // has to name the file.
        Assert.Contains(TarloGlobal.triggersPath, Assert.Single(game.errors));
        openTown(game);
    }

    /// <summary>
    /// Shows that the game can still be played: it opens the town's screen and waits for its
    /// navigation.
    /// </summary>
    private static void openTown(RunningGame game)
    {
        UISceneLogic.show(null);
        game.waitFor(() => Hand.sees("UIScene/UINavigation"));
    }
}
