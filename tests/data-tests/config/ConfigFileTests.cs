using TarloData;

namespace Tarlo.Tests;

public class ConfigFileTests
{
    /// <summary>One table, AchievementType, with the row 1 and empty texts.</summary>
    private static readonly byte[] _sample = Convert.FromHexString("0000000110986503" + "81" + "20A1" + "8182" + "41808080");

    private static GConfigReadData read(byte[] bytes)
    {
        var stream = new BytesReadStream(bytes);
        Assert.True(stream.checkVersion(TarloGlobal.configVersion));
        var reader = new GConfigReadData();
        Assert.True(reader.checkConfigVersion(stream.readInt()));
        reader.readBytes(stream);
        return reader;
    }

    [Fact]
    public void a_file_is_read_published_and_written_back_byte_by_byte()
    {
        read(_sample).setToConfig();
        Assert.Equal(1, GAchievementTypeConfig.getG(1)!.id);
        Assert.All(new[] { -1, 0, 2 }, id => Assert.Null(GAchievementTypeConfig.getG(id)));

        var stream = new BytesWriteStream();
        GAchievementTypeConfig.getG(1)!.writeBytesSimple(stream);
        Assert.Equal(_sample[^4..], stream.getByteArray());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void a_file_that_is_cut_short_anywhere_is_refused(bool needError)
    {
        using var log = new LogCapture { needError = needError };
        // Before this the loader's checks of the versions end the reading.
        for (int length = 8; length < _sample.Length; length++)
            Assert.ThrowsAny<Exception>(() => read(_sample[..length]));
    }

    [Theory]
    [InlineData("20A1", "20A0", "an id that no table has")]
    [InlineData("8182", "FF82", "more rows than bytes")]
    [InlineData("818241", "818242", "an id outside its table")]
    [InlineData("41808080", "41FF8080", "a text longer than the file")]
    [InlineData("8120A1", "8220A1", "more tables than there are")]
    public void a_damaged_file_is_refused(string whole, string damaged, string what)
    {
        using var log = new LogCapture { needError = false };
        byte[] bytes = Convert.FromHexString(Convert.ToHexString(_sample).Replace(whole, damaged));
        Assert.NotEqual(_sample, bytes);
        Assert.True(Record.Exception(() => read(bytes)) is InvalidDataException, what);
    }

    [Fact]
    public void a_file_without_tables_changes_nothing()
    {
        read(_sample).setToConfig();
        read([.. _sample[..8], 0x80]).setToConfig();
        Assert.NotNull(GAchievementTypeConfig.getG(1));
    }

    [Fact]
    public void the_code_of_another_export_is_refused() =>
        Assert.All(new[] { 9987330, 9987332 }, version => Assert.False(new GConfigReadData().checkConfigVersion(version)));

    [Fact]
    public void tables_keep_the_place_of_rows_that_a_merge_brings()
    {
        GAchievementTypeConfig[] old = [new() { id = 0, name = "a" }, new() { id = 1, name = "b" }];
        GAchievementTypeConfig.setGDic(old);
        GAchievementTypeConfig.addGDic([null, new() { id = 1, name = "new" }, new() { id = 2 }]);
        Assert.Equal(["a", "new"], GAchievementTypeConfig.getGDic().Select(row => row!.name));
    }

    [Fact]
    public void resource_ids_come_from_names_but_not_from_addresses_of_packages()
    {
        var asked = new List<string>();
        var find = ResourceNames.find;
        ResourceNames.find = name =>
        {
            asked.Add(name);
            return 7;
        };
        try
        {
            var row = new GElementTypeConfig { iconUrl = "ui://Common/element-fire", hitSoundEffectUrl = "sound/hit_fire.mp3" };
            row.refresh();
            Assert.Equal((-1, 7, -1), (row.iconUrlT, row.hitSoundEffectUrlT, row.recoverSoundEffectUrlT));
            Assert.Equal(["sound/hit_fire.mp3"], asked);
        }
        finally
        {
            ResourceNames.find = find;
        }
    }
}
