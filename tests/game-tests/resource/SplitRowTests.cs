using TarloEngine;

namespace Tarlo.GameTests.Resource;

/// <summary>A row that lies in a file of its own.</summary>
public sealed class SplitRowTests : IDisposable
{
    private const int _type = 901;

    private sealed class IsleConfig : BaseConfig
    {
        public int height;

        public static void load(int id, SMap<int, BaseConfig?> rows, Action<BaseConfig?> callback) => toLoadSplit(_type, "isle", id, rows, callback);
        public static BaseConfig? get(int id, SMap<int, BaseConfig?> rows) => toGetSync(_type, "isle", id, rows);
    }

    private sealed class IsleReader : ConfigReadData
    {
        public override BaseConfig? readBytesOneSplit(int type, BytesReadStream stream) =>
            type == _type ? new IsleConfig { height = stream.readInt() } : null;
    }

    private sealed class Factory : GameFactoryControl
    {
        public override ConfigReadData createConfigReadData() => new IsleReader();
    }

    private readonly ShippedWorld _world = new();
    private readonly SMap<int, BaseConfig?> _rows = new();

    public SplitRowTests()
    {
        GameC.factory = new Factory();
        GameC.config = new ConfigControl();
        GameC.config.preInit();
        _world.write("config/isle/7.bin", write(version: null));
        _world.write("config/isle/8.bin", write(version: 5));
        _world.ship();
        _world.start();
    }

    public void Dispose()
    {
        _world.Dispose();
        (GameC.factory, GameC.config) = (null!, null!);
    }

    private static byte[] write(int? version)
    {
        var stream = new BytesWriteStream();
        if (version == null)
            GameC.config.writeSplitConfigVersion(stream);
        else
            stream.writeVersion(version.Value);
        stream.writeInt(320);
        stream.compress();
        return stream.getByteArray();
    }

    [Fact]
    public void ARowIsLoadedOnceAndThenKnown()
    {
        _world.load("config/isle/7.bin");
        BaseConfig? got = null;
        IsleConfig.load(7, _rows, row => got = row);
        Assert.True(_world.host.runUntil(() => got != null));
        Assert.Equal(320, ((IsleConfig)got!).height);
        Assert.Same(got, IsleConfig.get(7, _rows));
        Assert.Equal(320, ((IsleConfig)GameC.config.getSplitConfigSync(_type, "isle", "7")!).height);
    }

    [Fact]
    public void AFileOfAnotherVersionIsToldAndNotRead()
    {
        _world.load("config/isle/8.bin");
        IsleConfig.load(8, _rows, _ => Assert.Fail("was read"));
        _world.host.run(100);
        Assert.Contains("config结构版本不对", _world.log.errors);
    }
}
