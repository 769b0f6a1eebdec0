/*
 * Measures the configuration tables twice: reading the whole packed file, and finding one row
 * after the tables have been installed. Tables.read does the reading for both classes, and
 * TableAccess then calls setToConfig so that rows can be found by id.
 */
using BenchmarkDotNet.Attributes;
using TarloData;
using TarloEngine;

namespace Tarlo.Benchmarks;

/// <summary>Reading all tables, against inflating the same file and copying its bytes once. Aim: under ten times as long.</summary>
[Config(typeof(SideBySide))]
public class TableReading
{
    /// <summary>
    /// Loaded when the object is made, so no disk access falls into the measured time.
    /// </summary>
    private readonly byte[] _file = File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "package", TarloGlobal.configPath));

    [Benchmark(Baseline = true)]
    public byte[] inflateAndCopy() => (byte[])BytesUtils.uncompressByteArr(_file, 0, _file.Length).Clone();

    [Benchmark]
    public GConfigReadData read() => Tables.read(_file);
}

/// <summary>A row by its id, against a plain array.</summary>
[Config(typeof(SideBySide))]
public class TableAccess
{
    private const int _species = 101;

    /// <summary>
    /// One longer than the id, so that 101 is the last valid index; the other places stay null.
    /// </summary>
    private readonly GSpriteInfoConfig[] _array = new GSpriteInfoConfig[_species + 1];

    [GlobalSetup]
    public void setUp()
    {
        Tables.read(File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "package", TarloGlobal.configPath))).setToConfig();
        _array[_species] = GSpriteInfoConfig.getG(_species)!;
    }

    [Benchmark(Baseline = true)]
    public GSpriteInfoConfig array() => _array[_species];

    [Benchmark]
    public GSpriteInfoConfig? getG() => GSpriteInfoConfig.getG(_species);
}

internal static class Tables
{
    /// <summary>
    /// The order follows the stream: it must be inflated before the version can be checked, and the
    /// int after that is read only to move on to the tables.
    /// </summary>
    public static GConfigReadData read(byte[] file)
    {
        var stream = new BytesReadStream(file);
        stream.unCompress();
        stream.checkVersion(TarloGlobal.configVersion);
        stream.readInt();
        var reader = new GConfigReadData();
        reader.readBytes(stream);
        return reader;
    }
}
