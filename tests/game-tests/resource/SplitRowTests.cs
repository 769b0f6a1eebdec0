namespace Tarlo.Tests;

/// <summary>A row that lies in a file of its own.</summary>
public sealed class SplitRowTests : IDisposable
{
    private const int _type = 901;

    private sealed class IsleConfig : BaseConfig
    {
        public int height;

        public static void load(int id, SMap<int, BaseConfig> rows, Action<BaseConfig?> callback) => toLoadSplit(_type, "isle", id, rows, callback);
        public static BaseConfig? get(int id, SMap<int, BaseConfig> rows) => toGetSync(_type, "isle", id, rows);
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
    private readonly SMap<int, BaseConfig> _rows = new();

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

    private BaseConfig? load(int id)
    {
        int answers = 0;
        BaseConfig? got = null;
        IsleConfig.load(id, _rows, row =>
        {
            got = row;
            answers++;
        });
        for (int i = 0; i < 2000 && answers == 0; i++)
        {
            _world.host.frame();
            Thread.Sleep(1);
        }
        Assert.Equal(1, answers);
        return got;
    }

    [Fact]
    public void ARowIsLoadedOnceAndThenKnown()
    {
        Assert.Null(IsleConfig.get(7, _rows));
        BaseConfig? got = load(7);
        Assert.Equal(320, ((IsleConfig)got!).height);
        Assert.Same(got, IsleConfig.get(7, _rows));
        Assert.Same(got, load(7));
    }

    [Fact]
    public void WhatCantBeReadIsAnsweredToo()
    {
        Assert.Null(load(8));
        Assert.Contains("config结构版本不对", _world.log.errors);
        Assert.Null(load(9));
    }
}
