/*
 * Times work that the game repeats often: writing and reading records, ticking timers, dispatching
 * and pooling events, and making the save's text. Each class sets the engine's way beside a plain
 * equivalent, which is the baseline. The classes that go through the global game objects build an
 * ArenaGame in setup and dispose it in cleanup. RecordForms needs no game, only one record and a
 * stream that it uses again and again.
 */
using System.IO.Compression;
using BenchmarkDotNet.Attributes;
using Tarlo.Arena;
using TarloData;
using TarloEngine;

namespace Tarlo.Benchmarks;

[Data(9001)]
public partial class TenFields : BaseData
{
    /// <summary>
    /// The values differ in size on purpose of the forms: 200 is too large for a signed byte,
    /// 70,000 for 16 bits and 1L &lt;&lt; 40 for 32 bits. The text has four letters but takes 12
    /// bytes in UTF-8.
    /// </summary>
    public int a = 1, b = 200, c = 70_000, d = -5;
    public long e = 1L << 40;
    public float f = 1.5f;
    public bool g = true;
    public string h = "灵匣物语";
    public int i = 9;
    public long j = 12;
}

/// <summary>A record written and read again in both its forms, against the library's own writer and reader. Writing alone makes no garbage.</summary>
[Config(typeof(SideBySide))]
public class RecordForms
{
    private readonly TenFields _record = new();
    /// <summary>
    /// Shared by the three engine benchmarks, so each of them clears it first. Otherwise records
    /// would pile up behind one another and the stream would keep growing.
    /// </summary>
    private readonly BytesWriteStream _stream = new();

    [Benchmark]
    public void write()
    {
        _stream.clear();
        _record.writeBytesSimple(_stream);
    }

    [Benchmark]
    public void simple()
    {
        _stream.clear();
        _record.writeBytesSimple(_stream);
        new TenFields().readBytesSimple(new BytesReadStream(_stream.getByteArray()));
    }

    [Benchmark]
    public void full()
    {
        _stream.clear();
        _record.writeBytesFull(_stream);
        new TenFields().readBytesFull(new BytesReadStream(_stream.getByteArray()));
    }

    [Benchmark(Baseline = true)]
    public void library()
    {
        using var memory = new MemoryStream();
        using var writer = new BinaryWriter(memory);
        // Nothing but the order identifies a field, so the reader below must follow it exactly.
        // The record takes 54 bytes: 20 for five ints, 16 for two longs, 4 for the float, 1 for
        // the bool and 13 for the text with its length.
        writer.Write(_record.a);
        writer.Write(_record.b);
        writer.Write(_record.c);
        writer.Write(_record.d);
        writer.Write(_record.e);
        writer.Write(_record.f);
        writer.Write(_record.g);
        writer.Write(_record.h);
        writer.Write(_record.i);
        writer.Write(_record.j);
        // Writing left the position at the end, where the first read would throw for lack of
        // bytes.
        memory.Position = 0;
        using var reader = new BinaryReader(memory);
        // C# runs the assignments of an object initializer in the order they are written, so the
        // reads match the writes.
        _ = new TenFields
        {
            a = reader.ReadInt32(), b = reader.ReadInt32(), c = reader.ReadInt32(), d = reader.ReadInt32(), e = reader.ReadInt64(),
            f = reader.ReadSingle(), g = reader.ReadBoolean(), h = reader.ReadString(), i = reader.ReadInt32(), j = reader.ReadInt64(),
        };
    }
}

/// <summary>One frame of the timers with 200 frame callbacks and 1,000 waiting time-outs, against plain loops over arrays.</summary>
[Config(typeof(SideBySide))]
public class TimerTick
{
    private readonly Action<int>[] _frames = new Action<int>[200];
    private readonly int[] _waiting = new int[1000];
    private ArenaGame _game = null!;
    private TimeDriver _driver = null!;
    private int _calls;

    [GlobalSetup]
    public void setUp()
    {
        _game = new ArenaGame();
        TimeDriver.restart();
        // Taken only after the restart, so that the callbacks below go to the driver that is in
        // place from then on.
        _driver = TimeDriver.instance;
        // The same delegates go to the driver and into the array, so both benchmarks run identical
        // callbacks.
        for (int i = 0; i < _frames.Length; i++)
            _driver.setFrame(_frames[i] = delay => _calls += delay);
        // Fills the baseline's array within the call. At 1 per tick, 1,073,741,823 ticks must pass
        // before a time-out is due, so all 1,000 keep waiting.
        for (int i = 0; i < _waiting.Length; i++)
            _driver.setTimeOut(() => _calls++, _waiting[i] = int.MaxValue / 2);
    }

    [GlobalCleanup]
    public void end() => _game.Dispose();

    [Benchmark]
    public void tick() => _driver.tick(1);

    [Benchmark(Baseline = true)]
    public void loops()
    {
        foreach (Action<int> frame in _frames)
            frame(1);
        for (int i = 0; i < _waiting.Length; i++)
            if (--_waiting[i] <= 0)
                _calls++;
    }
}

/// <summary>An event that goes past one handler in each of its stages, against three direct calls. It makes no garbage.</summary>
[Config(typeof(SideBySide))]
public class EventDispatch
{
    private ArenaGame _game = null!;
    private int _calls;

    [GlobalSetup]
    public void setUp()
    {
        _game = new ArenaGame();
        // The same handler listens on all three controls, so one event going past them costs three
        // calls, as many as the baseline makes.
        foreach (BaseSystemEventControl stage in new BaseSystemEventControl[] { GameC.sys, GameC.scene, GameC.fgui })
            stage.addListener(EnumSysEvent.adventureRoomFadeOut, handle);
    }

    [GlobalCleanup]
    public void end() => _game.Dispose();

    private void handle(BaseSystemEvt? evt) => _calls++;

    [Benchmark]
    public void dispatch() => EventAdventureRoomFadeOutData.create().dispatch();

    [Benchmark(Baseline = true)]
    public void calls()
    {
        handle(null);
        handle(null);
        handle(null);
    }
}

/// <summary>An event taken from its pool, sent past nobody and given back, against a new object each time.</summary>
[Config(typeof(SideBySide))]
public class EventPool
{
    private ArenaGame _game = null!;

    [GlobalSetup]
    public void setUp() => _game = new ArenaGame();

    [GlobalCleanup]
    public void end() => _game.Dispose();

    [Benchmark]
    public void pooled() => EventSpriteRestData.create(1, 2, 3, 4).dispatch();

    /// <summary>
    /// Returning the object lets it escape, so the JIT cannot remove the allocation that is being
    /// measured.
    /// </summary>
    [Benchmark(Baseline = true)]
    public object made() => new EventSpriteRestData { spriteId = 1, stateId = 2, duration = 3, value = 4 };
}

/// <summary>The text of a late game's save, which is made between two frames, against what the worker then does with it.</summary>
[Config(typeof(SideBySide))]
public class SaveText
{
    private ArenaGame _game = null!;
    private byte[] _text = [];

    [GlobalSetup]
    public void setUp()
    {
        _game = new ArenaGame();
        LateSave.fill();
        // An own copy, made once, so that compress is timed without the making of the text.
        _text = GameC.player.getSaveText().ToArray();
    }

    [GlobalCleanup]
    public void end() => _game.Dispose();

    [Benchmark]
    public int text() => GameC.player.getSaveText().Length;

    [Benchmark(Baseline = true)]
    public long compress()
    {
        using var memory = new MemoryStream();
        // Disposing the compressor writes its last bytes, so the block must close before the
        // length is read. The argument true leaves the memory stream open for that.
        using (var zip = new ZLibStream(memory, CompressionLevel.Optimal, true))
            zip.Write(_text);
        return memory.Length;
    }
}
