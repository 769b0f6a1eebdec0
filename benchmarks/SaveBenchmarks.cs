using System.Text.Json;
using System.Text.Json.Serialization;
using BenchmarkDotNet.Attributes;
using Tarlo.Arena;
using TarloData;
using TarloEngine;

namespace Tarlo.Benchmarks;

/// <summary>
/// The text of a late game's save, made every two seconds between two frames, beside the library's writer with generated code.
/// The library knows no maps of ours: it writes them as lists, without their keys.
/// </summary>
[Config(typeof(SideBySide))]
public class SaveWriters
{
    private ArenaGame _game = null!;

    [GlobalSetup]
    public void setUp()
    {
        _game = new ArenaGame();
        LateSave.fill();
        Console.WriteLine($"// ours: {ours().Length} letters, the library's: {library().Length}");
    }

    [GlobalCleanup]
    public void end() => _game.Dispose();

    [Benchmark]
    public string ours() => Json.toText(GPlayer.data);

    [Benchmark(Baseline = true)]
    public string library() => JsonSerializer.Serialize(GPlayer.data, LibraryForm.Default.PlayerData);
}

[JsonSourceGenerationOptions(IncludeFields = true, IgnoreReadOnlyProperties = true, NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals)]
[JsonSerializable(typeof(PlayerData))]
internal sealed partial class LibraryForm : JsonSerializerContext;
