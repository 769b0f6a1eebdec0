namespace Tarlo.Tests;

/// <summary>The game starts or says why not, whatever it finds on disk.</summary>
public sealed class BrokenFileTests : IDisposable
{
    private static readonly byte[] _rubbish = [0x46, 1, 2, 3, 4, 5, 6, 7, 8, 9];

    private readonly string _folder = Directory.CreateTempSubdirectory("broken").FullName;

    private string data => _folder + "/data";
    private string save => data + "/player_3/offlinePlayer.bin";
    private string restored => data + "/new_player_3/offlinePlayer.bin";

    public void Dispose() => Directory.Delete(_folder, true);

    // ---- shipped files ----

    private string packageWith(string file, byte[] bytes)
    {
        string package = _folder + "/package";
        foreach (string source in Directory.GetFiles(RunningGame.packed, "*", SearchOption.AllDirectories))
        {
            string name = Path.GetRelativePath(RunningGame.packed, source).Replace('\\', '/');
            if (name.Contains('/') && !name.Contains("Start") && !name.StartsWith("fonts"))
                continue;
            string target = Path.Combine(package, name);
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            File.Copy(source, target);
        }
        write(package + "/" + file, bytes);
        return package;
    }

    private static void write(string path, byte[] bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, bytes);
    }

    [Fact]
    public void BrokenSettingsLeaveTheDefaults()
    {
        using var game = new RunningGame(data, packageWith("setting.json", _rubbish));
        game.enter();
        Assert.Equal("0.0.0", LocalSetting.config.gameVersion);
    }

    /// <summary>The game's tables without a byte of their first row: each field after it is another one's.</summary>
    private static byte[] makeForeignTables()
    {
        byte[] packed = File.ReadAllBytes(RunningGame.packed + "/config.bin");
        byte[] tables = BytesUtils.uncompressByteArr(packed, 0, packed.Length);
        byte[] foreign = [.. tables[..20], .. tables[21..]];
        return BytesUtils.compressByteArr(foreign, 0, foreign.Length);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TablesThatDoNotFitEndTheStartWithATextAndFewLines(bool areForeign)
    {
        using var game = new RunningGame(data, packageWith("config.bin", areForeign ? makeForeignTables() : _rubbish));
        Assert.Equal("加载配置出错，请重新安装游戏", game.waitForText());
        Assert.InRange(game.errors.Count(), 1, 3);
        RunningGame.answer();
        game.waitFor(() => game.host.machine.ended);
        Assert.False(File.Exists(save));
    }

    [Fact]
    public void ABrokenLocalSaveIsReplaced()
    {
        write(data + "/localSave.bin", _rubbish);
        using var game = new RunningGame(data);
        game.enter();
    }

    // ---- the player's save ----

    /// <summary>A save of this device; its number of watched videos tells it from others.</summary>
    private byte[] makeSave(int mark)
    {
        using (var game = new RunningGame(data))
        {
            game.enter();
            GPlayer.data.user.adData.recordData.totalCount = mark;
        }
        byte[] bytes = File.ReadAllBytes(save);
        Directory.Delete(data + "/player_3", true);
        return bytes;
    }

    private void startsWith(int mark, bool isNew)
    {
        using var game = new RunningGame(data);
        game.enter();
        Assert.Equal((mark, isNew), (GPlayer.data.user.adData.recordData.totalCount, GameOfflineControl.isNewPlayer));
    }

    private void isRefused(string text, byte[] bytes)
    {
        using (var game = new RunningGame(data))
        {
            game.waitFor(() => game.sees("did:"));
            Assert.Contains(text, game.message);
            Assert.False(game.isRunning);
            game.host.run(5000);
        }
        Assert.Equal(bytes, File.ReadAllBytes(save));
    }

    [Fact]
    public void NothingOnDiskMakesANewPlayer() => startsWith(0, true);

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AWholeUnfinishedWriteIsTheSave(bool hasEmptyFile)
    {
        write(save + ".tmp", makeSave(5));
        if (hasEmptyFile)
            write(save, []);
        startsWith(5, false);
    }

    [Fact]
    public void AHalfUnfinishedWriteIsPutAside()
    {
        byte[] half = makeSave(5)[..200];
        write(save + ".tmp", half);
        startsWith(0, true);
        Assert.Equal(half, File.ReadAllBytes(save + ".tmp.bad"));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(200)]
    public void WithNothingToRestoreThePlayerMayStartAnewAndTheFileStaysBeside(int length)
    {
        byte[] stump = makeSave(5)[..length];
        write(save, stump);
        using (var game = new RunningGame(data))
        {
            game.waitFor(() => game.sees("重新开始"));
            RunningGame.answer();
            game.waitFor(() => game.isRunning);
            Assert.True(GameOfflineControl.isNewPlayer);
        }
        Assert.Equal(stump, File.ReadAllBytes(save + ".bad"));
        startsWith(0, false);
    }

    [Fact]
    public void TheSaveOfTheLastGoodStartTakesABrokenOnesPlace()
    {
        write(save, makeSave(5));
        startsWith(5, false);
        byte[] broken = File.ReadAllBytes(save);
        broken[broken.Length / 2] ^= 1;
        write(save, broken);
        File.Delete(save + ".copy");
        using (var game = new RunningGame(data))
        {
            game.waitFor(() => game.sees("可以恢复"));
            RunningGame.answer();
            game.waitFor(() => game.isRunning);
            Assert.Equal(5, GPlayer.data.user.adData.recordData.totalCount);
        }
        Assert.Equal(broken, File.ReadAllBytes(save + ".bad"));
    }

    private string[] unfinished => [save + ".tmp", save + ".copy.tmp"];

    /// <summary>Folders in the unfinished files' places let every write fail.</summary>
    private void blockWrites()
    {
        Assert.True(ThreadControl.waitForWorkers(10_000));
        Array.ForEach(unfinished, path => Directory.CreateDirectory(path + "/full"));
    }

    [Fact]
    public void APlayerIsToldOnceThatNothingCanBeSaved()
    {
        using var game = new RunningGame(data);
        game.enter();
        game.host.run(3000);
        blockWrites();
        game.waitFor(() => game.sees("无法保存进度"));
        RunningGame.answer();
        game.host.run(6000);
        Assert.False(game.sees("无法保存进度"));
    }

    [Fact]
    public void AtTheExitAPlayerCanStillMakeRoomForTheSave()
    {
        int told = 0;
        using (var game = new RunningGame(data))
        {
            game.enter();
            game.host.run(3000);
            blockWrites();
            GPlayer.data.user.adData.recordData.totalCount = 7;
            game.host.window.onTold = text =>
            {
                told++;
                Assert.Contains("无法保存进度", text);
                Array.ForEach(unfinished, path => Directory.Delete(path, true));
            };
        }
        Assert.Equal(1, told);
        startsWith(7, false);
    }

    [Theory]
    [InlineData(0.5)]
    [InlineData(0.99)]
    public void ASaveThatCannotBeReadIsRefusedAndStays(double share)
    {
        byte[] bytes = makeSave(5);
        bytes = bytes[..(int)(bytes.Length * share)];
        write(save, bytes);
        isRefused("存档读取错误", bytes);
    }

    [Fact]
    public void ANewerSaveIsRefusedAndStays()
    {
        byte[] bytes = makeSave(5);
        bytes[0]++;
        write(save, bytes);
        isRefused("客户端版本低于存档要求版本", bytes);
    }

    [Fact]
    public void ASaveOfAnotherDeviceIsRefused()
    {
        byte[] bytes = makeSave(5);
        Array.ForEach(["preferences.json", "preferences.json.copy"], name => File.Delete(data + "/" + name));
        Directory.Delete(data + "/devices", true);
        write(save, bytes);
        isRefused("存档读取错误", bytes);
    }

    [Fact]
    public void ARestoredSaveTakesTheRealOnesPlace()
    {
        byte[] other = makeSave(5);
        write(save, makeSave(6));
        write(restored, other);
        startsWith(5, false);
        Assert.False(File.Exists(restored));
    }

    [Fact]
    public void ABrokenRestoredSaveIsPutAside()
    {
        byte[] half = makeSave(5)[..300];
        write(save, makeSave(6));
        write(restored, half);
        startsWith(6, false);
        Assert.Equal(half, File.ReadAllBytes(restored + ".bad"));
    }
}
